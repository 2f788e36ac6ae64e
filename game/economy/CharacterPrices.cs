namespace Game;

/// <summary>What characters cost while nobody is on offer.</summary>
internal static class CharacterPrices
{
    /// <summary>By the number of the model. Whoever changes one changes what he costs on offer, too: `server/settings/WeeklyOffers.cs`.</summary>
    internal static readonly int[] Usual = [0, 50000, 100000, 1000000, 2000000, 75000, 20000, 100000, 250000, 500000, 150000, 30000, 200000];
}

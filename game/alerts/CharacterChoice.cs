namespace Game;

/// <summary>
/// The character that is shown in one of the three places of the dialog. Each place chooses from four
/// neighbours in the ring of the menu. The further right the place is, the more expensive they are.
/// </summary>
internal readonly record struct CharacterChoice(int Model, int Price, bool IsOwned)
{
    private const int CandidatesPerPlace = 4;

    /// <summary>Chooses a character at random. Characters with a special offer come first, then those that the player doesn't own.</summary>
    /// <param name="slot">The place, from 0 on the left to 2 on the right.</param>
    /// <param name="owned">The characters that the player owns, as "1~0~0~…" by the number of the model.</param>
    /// <param name="offered">The numbers of the models with a special offer.</param>
    /// <param name="prices">The prices of these offers, in the same order.</param>
    internal static CharacterChoice Choose(int slot, string owned, List<int> offered, List<int> prices, Draw draw)
    {
        int[] isOwned = OwnedCharacters.Read(owned);
        int[] places = [.. Enumerable.Range(slot * CandidatesPerPlace + 1, CandidatesPerPlace)];
        int[] open = [.. places.Where(place => isOwned[place] == 0).Select(static place => OwnedCharacters.ModelByPosition[place])];
        int[] onOffer = [.. offered.Where(open.Contains)];

        if (onOffer.Length > 0)
        {
            int model = onOffer[draw(0, onOffer.Length)];
            return new(model, prices[offered.IndexOf(model)], false);
        }
        int[] choice = open.Length > 0 ? open : [.. places.Select(static place => OwnedCharacters.ModelByPosition[place])];
        int drawn = choice[draw(0, choice.Length)];
        return new(drawn, CharacterPrices.Normal[drawn], open.Length == 0);
    }
}

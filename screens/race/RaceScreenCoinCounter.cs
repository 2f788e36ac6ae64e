namespace Game;

/// <summary>Coin counter of the race screens. It counts the reward for a new league only after the lobby has animated it.</summary>
public sealed class RaceScreenCoinCounter : CurrencyCounter
{
    protected override int Amount => RaceManager.PlayerLeague.DisplayedCoinCount;
}

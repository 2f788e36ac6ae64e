namespace Game;

/// <summary>
/// The prize of a spinning lucky wheel. It is stored in the player's files until the player gets it, so that it isn't lost if the game ends.
/// </summary>
internal sealed class UnpaidWheelPrize
{
    /// <summary>The prize of a spin that was interrupted by the end of the last game, or null.</summary>
    public WheelPrize? PrizePaidAtGameStart { get; private set; }

    /// <summary>Stores the prize when the spin begins.</summary>
    public void Save(int wheelFieldIndex) => SaveData.Set(Constants.UnpaidWheelPrizeKey, wheelFieldIndex + 1);

    /// <summary>Gives the player the stored prize, and returns it. Returns null if there is none.</summary>
    public WheelPrize? PayOut()
    {
        int fieldIndex = SaveData.Get(Constants.UnpaidWheelPrizeKey, 0) - 1;
        if (fieldIndex < 0 || fieldIndex >= LuckyWheelRules.Prizes.Length) return null;
        WheelPrize prize = LuckyWheelRules.Prizes[fieldIndex];
        SaveData.SaveTogether(() =>
        {
            SaveData.Set(Constants.UnpaidWheelPrizeKey, 0);
            Wallet.Add(prize.Currency, prize.Amount);
        });
        return prize;
    }

    /// <summary>Gives the player the prize of a spin that was interrupted by the end of the last game.</summary>
    public void PayOutAtGameStart() => PrizePaidAtGameStart = PayOut();
}

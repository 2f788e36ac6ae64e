using System.Globalization;

namespace Game;

// What the player pays for a race: the entry fee of the league. A beginner's first races are free.
public sealed partial class PlayerLeague
{
    // What the player has paid for the last race. It is refunded if the race can't begin.
    private (int Coins, bool HasUsedFreeRace) lastEntryPayment;

    /// <summary>The entry fee of each league, in coins. The server can change it.</summary>
    internal int[] EntryFeesByLeague { get; set; } = [100, 250, 300, 300, 400, 400, 500, 500, 500];

    /// <summary>The entry fee for a race in the player's league, in coins.</summary>
    internal int EntryFee => GetEntryFee(CurrentLeagueIndex);

    internal string EntryFeeText => Texts.EntryFeeTemplate.Replace("99", EntryFee.ToString(CultureInfo.InvariantCulture), StringComparison.Ordinal);

    internal int GetEntryFee(int leagueIndex) => EntryFeesByLeague[League.GetLeagueIndexForFeesAndRewards(leagueIndex)];

    /// <summary>The coins that the player lacks for the entry fee. Null if the player can pay, or has a free race.</summary>
    internal int? MissingCoinsForEntryFee =>
        FreeRacesLeft == 0 && Wallet.GetMissingAmount(Currency.Coin, EntryFee) is > 0 and var missingCoins ? missingCoins : null;

    // ---- Free races

    /// <summary>How many races the player can still join without an entry fee.</summary>
    internal int FreeRacesLeft { get; private set; }

    /// <param name="initialFreeRaceCount">The number of free races of a new player.</param>
    internal void LoadFreeRaceCount(int initialFreeRaceCount)
    {
        bool isBeginner = CurrentLeagueIndex == 0 && CurrentLeagueLevel <= 1;
        FreeRacesLeft = isBeginner ? SaveData.Get(Constants.RemainingFreeRaceCountKey, initialFreeRaceCount) : 0;
    }

    internal void SaveFreeRaceCount(int freeRaceCount)
    {
        SaveData.Set(Constants.RemainingFreeRaceCountKey, FreeRacesLeft = freeRaceCount);
        SaveData.Save();
    }

    // ---- Payment

    /// <summary>Called when the search for a race begins. The player pays only when the race begins, so there is nothing to refund until then.</summary>
    internal void ResetEntryPayment() => lastEntryPayment = default;

    /// <summary>Pays for a race that begins now: one free race if the player has any left, otherwise coins.</summary>
    internal void PayForRace()
    {
        int coinsBefore = Wallet.GetAmount(Currency.Coin);
        bool hasFreeRace = FreeRacesLeft > 0;
        if (hasFreeRace) SaveFreeRaceCount(FreeRacesLeft - 1);
        else PayEntryFee();
        lastEntryPayment = (coinsBefore - Wallet.GetAmount(Currency.Coin), hasFreeRace);
    }

    internal void PayEntryFee()
    {
        Wallet.Remove(Currency.Coin, EntryFee);
        SaveData.Save();
    }

    internal void RefundRace()
    {
        if (lastEntryPayment.HasUsedFreeRace) SaveFreeRaceCount(FreeRacesLeft + 1);
        else SaveData.SaveTogether(() => Wallet.Add(Currency.Coin, lastEntryPayment.Coins));
    }
}

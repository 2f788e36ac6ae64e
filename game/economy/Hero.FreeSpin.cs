using static Game.Constants;

namespace Game;

// Lucky wheel: counts the player's spins. A player without spins gets a free one a day after the last spin.
public sealed partial class Hero
{
    public int SpinCount;
    public double LastSpinTime;

    internal void AddSpins(int count)
    {
        SpinCount = SaveData.GetInstance().Get(SpinCountKey, SpinCount) + count;
        SaveData.GetInstance().Set(SpinCountKey, SpinCount);
    }

    /// <summary>Removes spins, and restarts the 24 hours until the next free spin.</summary>
    internal void RemoveSpins(int count)
    {
        SpinCount = Math.Max(0, SpinCount - count);
        SaveData.GetInstance().Set(SpinCountKey, SpinCount);
        RestartFreeSpinDelay();
        IsLuckyWheelNew = false;
        SaveData.GetInstance().Set(LuckyWheelHandHintKey, 1);
        SaveData.GetInstance().Save();
    }

    /// <summary>Adds the free spin if it is due, and lets the home screen show this.</summary>
    internal void AddFreeSpinIfDue()
    {
        bool isSpinDue = SpinCount <= 0 && GetSecondsSinceLastSpin() >= SecondsPerDay;
        if (!isSpinDue)
        {
            GameView.IsFreeSpinAnimating = false;
            return;
        }
        AddSpins(1);
        RestartFreeSpinDelay();
        SaveData.GetInstance().Save();
        if (GameView.IsPurchaseDialogOpen) return;
        GameView.HomeScreen?.AnnounceNewSpin();
        GameView.IsFreeSpinAnimating = true;
    }

    /// <summary>Returns the time until the next free spin as text. Adds the spin if it is due.</summary>
    internal string GetTimeUntilFreeSpin()
    {
        long secondsWaited = GetSecondsSinceLastSpin();
        if (secondsWaited >= SecondsPerDay) AddFreeSpinIfDue();
        return RemainingTime.FormatRestOf24Hours(secondsWaited, " : ");
    }

    internal long GetSecondsSinceLastSpin() =>
        (long)StoredTime.GetElapsedTime(ref LastSpinTime, CurrentTime.GetSeconds(), LastSpinTimeKey);

    private void RestartFreeSpinDelay() =>
        StoredTime.SetToCurrentTime(ref LastSpinTime, CurrentTime.GetSeconds(), LastSpinTimeKey);
}

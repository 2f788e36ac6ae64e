using static Game.Constants;

namespace Game;

/// <summary>The player's spins for the lucky wheel. A player without spins gets a free one a day after the last spin.</summary>
internal sealed partial class WheelSpins
{
    private int count;
    private double lastSpinTime;
    private bool isWheelNew = true, isFreeSpinAnnounced;

    public int Count => count;

    /// <summary>Whether the home screen marks the button of the wheel, because the player hasn't used the wheel yet.</summary>
    public bool IsWheelNew => isWheelNew;

    /// <summary>Whether the home screen shows a new free spin with an animation, or has shown it since the last run.</summary>
    public bool IsFreeSpinAnnounced => isFreeSpinAnnounced;

    private static SaveData Store => SaveData.GetInstance();

    /// <summary>Reads the player's spins at the start of the game. Missing values are stored with their initial value.</summary>
    public void Load()
    {
        count = Store.GetOrAdd(SpinCountKey, 0);
        lastSpinTime = Store.GetOrAdd(LastSpinTimeKey, 0.0);
        isWheelNew = Store.GetOrAdd(LuckyWheelHandHintKey, 0) == 0;
    }

    public void Add(int addedCount)
    {
        count = Store.Get(SpinCountKey, count) + addedCount;
        Store.Set(SpinCountKey, count);
    }

    /// <summary>Removes spins, and restarts the 24 hours until the next free spin.</summary>
    public void Remove(int removedCount)
    {
        count = Math.Max(0, count - removedCount);
        Store.Set(SpinCountKey, count);
        RestartFreeSpinDelay();
        isWheelNew = false;
        Store.Set(LuckyWheelHandHintKey, 1);
        Store.Save();
    }

    /// <summary>Marks the wheel as new on the home screen until the next spin, or removes the mark.</summary>
    public void ShowWheelAsNew(bool isNew) => isWheelNew = isNew;

    public void OnRunShown() => isFreeSpinAnnounced = false;

    // ---- The free spin

    /// <summary>Adds the free spin if it is due, and lets the home screen show this.</summary>
    public void AddFreeSpinIfDue()
    {
        bool isSpinDue = count <= 0 && GetSecondsSinceLastSpin() >= SecondsPerDay;
        if (!isSpinDue)
        {
            isFreeSpinAnnounced = false;
            return;
        }
        Add(1);
        RestartFreeSpinDelay();
        Store.Save();
        if (GameView.IsPurchaseDialogOpen) return;
        GameView.HomeScreen?.AnnounceNewSpin();
        isFreeSpinAnnounced = true;
    }

    /// <summary>Returns the time until the next free spin as text. Adds the spin if it is due.</summary>
    public string GetTimeUntilFreeSpin()
    {
        long secondsWaited = GetSecondsSinceLastSpin();
        if (secondsWaited >= SecondsPerDay) AddFreeSpinIfDue();
        return RemainingTime.FormatRestOf24Hours(secondsWaited, " : ");
    }

    public long GetSecondsSinceLastSpin() => (long)StoredTime.GetElapsedTime(ref lastSpinTime, CurrentTime.GetSecondsSince2017(), LastSpinTimeKey);

    private void RestartFreeSpinDelay() => StoredTime.SetToCurrentTime(ref lastSpinTime, CurrentTime.GetSecondsSince2017(), LastSpinTimeKey);
}

using static Game.Constants;

namespace Game;

/// <summary>The player's spins for the lucky wheel. A player without spins gets a free one a day after the last spin.</summary>
internal sealed class WheelSpins
{
    private double lastSpinTime;

    public int Count { get; private set; }

    /// <summary>Whether the home screen marks the button of the wheel, because the player hasn't used the wheel yet.</summary>
    public bool IsWheelMarkedAsNew { get; private set; } = true;

    /// <summary>Whether the home screen shows a new free spin with an animation, or has shown it since the last run.</summary>
    public bool IsFreeSpinAnnounced { get; set; }

    /// <summary>Reads the player's spins at the start of the game. Missing values are stored with their initial value.</summary>
    public void Load()
    {
        Count = SaveData.GetOrAdd(WheelSpinCountKey, 0);
        lastSpinTime = SaveData.GetOrAdd(LastWheelSpinTimeKey, 0.0);
        IsWheelMarkedAsNew = SaveData.GetOrAdd(HasSpunLuckyWheelKey, 0) == 0;
    }

    public void Add(int addedCount)
    {
        Count = SaveData.Get(WheelSpinCountKey, Count) + addedCount;
        SaveData.Set(WheelSpinCountKey, Count);
    }

    /// <summary>Removes spins, and restarts the 24 hours until the next free spin.</summary>
    public void Remove(int removedCount)
    {
        Count = Math.Max(0, Count - removedCount);
        SaveData.Set(WheelSpinCountKey, Count);
        RestartFreeSpinDelay();
        IsWheelMarkedAsNew = false;
        SaveData.Set(HasSpunLuckyWheelKey, 1);
        SaveData.Save();
    }

    /// <summary>Marks the wheel as new on the home screen until the next spin, or removes the mark.</summary>
    public void SetWheelMarkedAsNew(bool isMarkedAsNew) => IsWheelMarkedAsNew = isMarkedAsNew;

    public void OnRunScreenShown() => IsFreeSpinAnnounced = false;

    // ---- The free spin

    public event Action? FreeSpinAdded;

    /// <summary>Adds the free spin if it is due, and lets the home screen show this.</summary>
    public void AddFreeSpinIfDue()
    {
        bool isSpinDue = Count <= 0 && GetSecondsSinceLastSpin() >= SecondsPerDay;
        if (!isSpinDue)
        {
            IsFreeSpinAnnounced = false;
            return;
        }
        Add(1);
        RestartFreeSpinDelay();
        SaveData.Save();
        FreeSpinAdded?.Invoke();
    }

    /// <summary>Adds the free spin if it is due. Returns the time until the next one as text.</summary>
    public string AddDueSpinAndFormatRemainingTime()
    {
        long secondsWaited = GetSecondsSinceLastSpin();
        if (secondsWaited >= SecondsPerDay) AddFreeSpinIfDue();
        return RemainingTime.FormatRestOf24Hours(secondsWaited, " : ");
    }

    public long GetSecondsSinceLastSpin() => (long)StoredTime.GetElapsedTime(ref lastSpinTime, CurrentTime.GetSecondsSince2017(), LastWheelSpinTimeKey);

    private void RestartFreeSpinDelay() => StoredTime.SetToCurrentTime(ref lastSpinTime, CurrentTime.GetSecondsSince2017(), LastWheelSpinTimeKey);
}

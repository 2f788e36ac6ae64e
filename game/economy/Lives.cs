using Engine;

namespace Game;

/// <summary>Manages the player's lives, and adds one at regular intervals until the player has the normal number again.</summary>
public sealed class Lives
{
    // Times are stored in seconds since this date, as floats that are accurate to about half a minute.
    private readonly DateTime referenceDate = new(2016, 10, 3, 0, 0, 0, DateTimeKind.Utc);

    private int normalLifeCount, lifeCountAfterAdding;
    private float lifeIntervalSeconds, lastLifeAddedTime;
    private string lifeCountKey, lifeCountAfterAddingKey, lastLifeAddedTimeKey;

    /// <summary>The exact value of <see cref="lastLifeAddedTime"/>, without which the countdown would jump. It is lost when the game ends.</summary>
    private long exactLastLifeAddedTime;

    public Lives(int normalLifeCount, float lifeIntervalMinutes, string lifeCountKey, string lastLifeAddedTimeKey)
    {
        this.lifeCountKey = lifeCountKey;
        this.lastLifeAddedTimeKey = lastLifeAddedTimeKey;
        lifeCountAfterAddingKey = lifeCountKey + "Tot";
        this.normalLifeCount = normalLifeCount;
        LifeCount = PreferenceStore.Get(lifeCountKey, normalLifeCount);
        lifeIntervalSeconds = lifeIntervalMinutes * 60;
        lastLifeAddedTime = LoadLastLifeAddedTime();
        lifeCountAfterAdding = LoadLifeCountAfterAdding();
    }

    internal int LifeCount { get; private set; }
    internal bool HasLife => LifeCount > 0;
    internal bool HasAllLives => LifeCount >= normalLifeCount;

    private static SaveData PreferenceStore => SaveData.GetInstance();

    internal long GetSecondsSinceReferenceDate() => (long)(Clock.UtcNow - referenceDate).TotalSeconds;

    private int LoadLifeCountAfterAdding() => PreferenceStore.Get(lifeCountAfterAddingKey, normalLifeCount);
    private float LoadLastLifeAddedTime() => PreferenceStore.Get(lastLifeAddedTimeKey, (float)GetSecondsSinceReferenceDate());

    /// <summary>Returns the seconds until the next life is added. Only valid while lives are missing.</summary>
    internal long GetSecondsUntilNextLife() => (int)lifeIntervalSeconds - GetSecondsSinceLastLife(GetSecondsSinceReferenceDate());

    // The result is never negative, although the rounded time of the last life may lie slightly in the future.
    private long GetSecondsSinceLastLife(long currentTime)
    {
        bool isExactTimeKnown = (float)exactLastLifeAddedTime == lastLifeAddedTime;
        return Math.Max(0, currentTime - (isExactTimeKnown ? exactLastLifeAddedTime : (long)lastLifeAddedTime));
    }

    private void SetExactLastLifeAddedTime(long time)
    {
        exactLastLifeAddedTime = time;
        lastLifeAddedTime = time;
    }

    /// <summary>Adds the lives that are due. Called in every frame, on every screen.</summary>
    internal void AddDueLives()
    {
        if (HasAllLives) return;

        long currentTime = GetSecondsSinceReferenceDate();
        StoredTime.GetElapsedTime(ref lastLifeAddedTime, currentTime, lastLifeAddedTimeKey);
        long elapsedSeconds = GetSecondsSinceLastLife(currentTime);
        int dueLives = (int)(elapsedSeconds / lifeIntervalSeconds);
        if (dueLives <= 0) return;

        LifeCount = Math.Min(normalLifeCount, LifeCount + dueLives);
        SetExactLastLifeAddedTime(currentTime - (long)(elapsedSeconds % lifeIntervalSeconds));
        Save();
    }

    internal void RemoveLives(int count)
    {
        if (LifeCount == normalLifeCount) SetExactLastLifeAddedTime(GetSecondsSinceReferenceDate());
        LifeCount = Math.Max(0, LifeCount - count);
        Save();
    }

    /// <summary>Adds lives, even if the player then has more than the normal number.</summary>
    internal void AddLives(int count)
    {
        LifeCount += count;
        lifeCountAfterAdding = LifeCount;
        Save();
    }

    /// <summary>Restarts the countdown to the next life.</summary>
    internal void RestartCountdown()
    {
        SetExactLastLifeAddedTime(GetSecondsSinceReferenceDate());
        Save();
    }

    private void Save()
    {
        PreferenceStore.Set(lifeCountKey, LifeCount);
        PreferenceStore.Set(lastLifeAddedTimeKey, lastLifeAddedTime);
        PreferenceStore.Set(lifeCountAfterAddingKey, lifeCountAfterAdding);
        PreferenceStore.Save();
    }
}

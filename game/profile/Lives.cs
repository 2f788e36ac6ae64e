using Engine;

namespace Game;

/// <summary>Manages the player's lives, and adds one at regular intervals until the player has the normal number again.</summary>
public sealed class Lives
{
    // Times are stored in seconds since this date, as floats that are accurate to about half a minute.
    private readonly DateTime epoch = new(2016, 10, 3, 0, 0, 0, DateTimeKind.Utc);

    private int normalLifeCount, lifeCountAfterLastAddition;
    private float lifeIntervalSeconds, lastLifeAddedTime;
    private string lifeCountKey, lifeCountAfterLastAdditionKey, lastLifeAddedTimeKey;

    /// <summary>The exact value of <see cref="lastLifeAddedTime"/>, without which the countdown would jump. It is lost when the game ends.</summary>
    private long exactLastLifeAddedTime;

    public Lives(int normalLifeCount, float lifeIntervalMinutes, string lifeCountKey, string lastLifeAddedTimeKey)
    {
        this.lifeCountKey = lifeCountKey;
        this.lastLifeAddedTimeKey = lastLifeAddedTimeKey;
        lifeCountAfterLastAdditionKey = lifeCountKey + "Tot";
        this.normalLifeCount = normalLifeCount;
        LifeCount = SaveData.Get(lifeCountKey, normalLifeCount);
        lifeIntervalSeconds = lifeIntervalMinutes * 60;
        lastLifeAddedTime = LoadLastLifeAddedTime();
        lifeCountAfterLastAddition = LoadLifeCountAfterLastAddition();
    }

    internal int LifeCount { get; private set; }
    internal bool HasLife => LifeCount > 0;
    internal bool HasAllLives => LifeCount >= normalLifeCount;

    internal long GetSecondsSinceEpoch() => (long)(Clock.UtcNow - epoch).TotalSeconds;

    private int LoadLifeCountAfterLastAddition() => SaveData.Get(lifeCountAfterLastAdditionKey, normalLifeCount);
    private float LoadLastLifeAddedTime() => SaveData.Get(lastLifeAddedTimeKey, (float)GetSecondsSinceEpoch());

    /// <summary>Returns the seconds until the next life is added. Only valid while lives are missing.</summary>
    internal long GetSecondsUntilNextLife() => (int)lifeIntervalSeconds - GetSecondsSinceLastLife(GetSecondsSinceEpoch());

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

        long currentTime = GetSecondsSinceEpoch();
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
        if (LifeCount == normalLifeCount) SetExactLastLifeAddedTime(GetSecondsSinceEpoch());
        LifeCount = Math.Max(0, LifeCount - count);
        Save();
    }

    /// <summary>Adds lives, even if the player then has more than the normal number.</summary>
    internal void AddLives(int count)
    {
        LifeCount += count;
        lifeCountAfterLastAddition = LifeCount;
        Save();
    }

    /// <summary>Restarts the countdown to the next life.</summary>
    internal void RestartLifeCountdown()
    {
        SetExactLastLifeAddedTime(GetSecondsSinceEpoch());
        Save();
    }

    private void Save()
    {
        SaveData.Set(lifeCountKey, LifeCount);
        SaveData.Set(lastLifeAddedTimeKey, lastLifeAddedTime);
        SaveData.Set(lifeCountAfterLastAdditionKey, lifeCountAfterLastAddition);
        SaveData.Save();
    }
}

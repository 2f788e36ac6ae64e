using Engine;

namespace Game;

/// <summary>Manages the player's lives, and adds one at regular intervals until the player has the normal number again.</summary>
public sealed class Lives
{
    /// <summary>The number of lives up to which new ones are added.</summary>
    internal const int NormalLifeCount = 25;

    internal const float MinutesPerNewLife = 3;

    // Times are stored in seconds since this date, as floats that are accurate to about half a minute.
    private readonly DateTime october2016 = new(2016, 10, 3, 0, 0, 0, DateTimeKind.Utc);

    private readonly int normalLifeCount;
    private readonly float secondsPerNewLife;
    private readonly string lifeCountKey, lifeCountAfterLastAdditionKey, lastLifeAddedTimeKey;

    private int lifeCountAfterLastAddition;
    private float lastLifeAddedTime;

    /// <summary>The exact value of <see cref="lastLifeAddedTime"/>, without which the countdown would jump. It is lost when the game ends.</summary>
    private long exactLastLifeAddedTime;

    public Lives(int normalLifeCount, float minutesPerNewLife, string lifeCountKey, string lastLifeAddedTimeKey)
    {
        this.lifeCountKey = lifeCountKey;
        this.lastLifeAddedTimeKey = lastLifeAddedTimeKey;
        lifeCountAfterLastAdditionKey = lifeCountKey + "Tot";
        this.normalLifeCount = normalLifeCount;
        LifeCount = SaveData.Get(lifeCountKey, normalLifeCount);
        secondsPerNewLife = minutesPerNewLife * 60;
        lastLifeAddedTime = LoadLastLifeAddedTime();
        lifeCountAfterLastAddition = LoadLifeCountAfterLastAddition();
    }

    internal int LifeCount { get; private set; }
    internal bool HasLife => LifeCount > 0;
    internal bool IsFull => LifeCount >= normalLifeCount;

    internal long GetSecondsSinceOctober2016() => (long)(Clock.UtcNow - october2016).TotalSeconds;

    private int LoadLifeCountAfterLastAddition() => SaveData.Get(lifeCountAfterLastAdditionKey, normalLifeCount);
    private float LoadLastLifeAddedTime() => SaveData.Get(lastLifeAddedTimeKey, (float)GetSecondsSinceOctober2016());

    /// <summary>Returns the seconds until the next life is added. Only valid while lives are missing.</summary>
    internal long GetSecondsUntilNextLife() => (int)secondsPerNewLife - GetSecondsSinceLastAddedLife(GetSecondsSinceOctober2016());

    // The result is never negative, although the rounded time of the last life may lie slightly in the future.
    private long GetSecondsSinceLastAddedLife(long currentTime)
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
        if (IsFull) return;

        long currentTime = GetSecondsSinceOctober2016();
        StoredTime.GetElapsedTime(ref lastLifeAddedTime, currentTime, lastLifeAddedTimeKey);
        long elapsedSeconds = GetSecondsSinceLastAddedLife(currentTime);
        int dueLives = (int)(elapsedSeconds / secondsPerNewLife);
        if (dueLives <= 0) return;

        LifeCount = Math.Min(normalLifeCount, LifeCount + dueLives);
        SetExactLastLifeAddedTime(currentTime - (long)(elapsedSeconds % secondsPerNewLife));
        Save();
    }

    internal void RemoveLives(int count)
    {
        if (LifeCount == normalLifeCount) SetExactLastLifeAddedTime(GetSecondsSinceOctober2016());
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
        SetExactLastLifeAddedTime(GetSecondsSinceOctober2016());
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

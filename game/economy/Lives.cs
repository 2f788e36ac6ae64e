using Engine;

namespace Game;

/// <summary>Manages the player's lives, and adds one at regular intervals until the player has the normal number again.</summary>
public sealed partial class Lives
{
    // Times are stored in seconds since this date, as floats that are accurate to about half a minute.
    private readonly DateTime referenceDate = new(2016, 10, 3, 0, 0, 0, DateTimeKind.Utc);

    public int NormalLifeCount, LifeCount;
    public float LastLifeAddedTime;
    public string LifeCountKey;

    private int lifeCountAfterAdding;
    private float lifeIntervalSeconds;
    private string lifeCountAfterAddingKey, lastLifeAddedTimeKey;

    /// <summary>The exact value of <see cref="LastLifeAddedTime"/>, without which the countdown would jump. It is lost when the game ends.</summary>
    private long exactLastLifeAddedTime;

    public Lives(int normalLifeCount, float lifeIntervalMinutes, string lifeCountKey, string lastLifeAddedTimeKey)
    {
        LifeCountKey = lifeCountKey;
        this.lastLifeAddedTimeKey = lastLifeAddedTimeKey;
        lifeCountAfterAddingKey = lifeCountKey + "Tot";
        NormalLifeCount = normalLifeCount;
        LifeCount = PreferenceStore.Get(LifeCountKey, normalLifeCount);
        lifeIntervalSeconds = lifeIntervalMinutes * 60;
        LastLifeAddedTime = LoadLastLifeAddedTime();
        lifeCountAfterAdding = LoadLifeCountAfterAdding();
    }

    internal bool HasLife => LifeCount > 0;

    private static SaveData PreferenceStore => SaveData.GetInstance();

    internal long GetSecondsSinceReferenceDate() => (long)(Clock.UtcNow - referenceDate).TotalSeconds;

    private int LoadLifeCountAfterAdding() => PreferenceStore.Get(lifeCountAfterAddingKey, NormalLifeCount);
    private float LoadLastLifeAddedTime() => PreferenceStore.Get(lastLifeAddedTimeKey, (float)GetSecondsSinceReferenceDate());

    /// <summary>Returns the seconds until the next life is added. Only valid while lives are missing.</summary>
    internal long GetSecondsUntilNextLife() => (int)lifeIntervalSeconds - GetSecondsSinceLastLife(GetSecondsSinceReferenceDate());

    // The result is never negative, although the rounded time of the last life may lie slightly in the future.
    private long GetSecondsSinceLastLife(long currentTime)
    {
        bool isExactTimeKnown = (float)exactLastLifeAddedTime == LastLifeAddedTime;
        return Math.Max(0, currentTime - (isExactTimeKnown ? exactLastLifeAddedTime : (long)LastLifeAddedTime));
    }

    private void SetExactLastLifeAddedTime(long time)
    {
        exactLastLifeAddedTime = time;
        LastLifeAddedTime = time;
    }

    /// <summary>Adds the lives that are due. Called in every frame, on every screen.</summary>
    internal void AddDueLives()
    {
        if (LifeCount >= NormalLifeCount) return;

        long currentTime = GetSecondsSinceReferenceDate();
        StoredTime.GetElapsedTime(ref LastLifeAddedTime, currentTime, lastLifeAddedTimeKey);
        long elapsedSeconds = GetSecondsSinceLastLife(currentTime);
        int dueLives = (int)(elapsedSeconds / lifeIntervalSeconds);
        if (dueLives <= 0) return;

        LifeCount = Math.Min(NormalLifeCount, LifeCount + dueLives);
        SetExactLastLifeAddedTime(currentTime - (long)(elapsedSeconds % lifeIntervalSeconds));
        Save();
    }

    internal void RemoveLives(int count)
    {
        if (LifeCount == NormalLifeCount) SetExactLastLifeAddedTime(GetSecondsSinceReferenceDate());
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
        PreferenceStore.Set(LifeCountKey, LifeCount);
        PreferenceStore.Set(lastLifeAddedTimeKey, LastLifeAddedTime);
        PreferenceStore.Set(lifeCountAfterAddingKey, lifeCountAfterAdding);
        PreferenceStore.Save();
    }
}

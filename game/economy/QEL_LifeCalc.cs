using Engine;

namespace Game;

/// <summary>Manages the player's lives, and adds one at regular intervals until the player has the normal number again.</summary>
public sealed partial class QEL_LifeCalc
{
    // Times are stored in seconds since this date, as floats that are accurate to about half a minute.
    public readonly DateTime referenceDateTime = new(2016, 10, 3, 0, 0, 0, DateTimeKind.Utc);

    public int nTotGivenLifeCount, nTotLifeCount, nCurLifeCount;
    public float fLife_ReSpawn_Interval, fLastLifeAddedTime;
    public string CURRENTLIFECOUNT, LASTLIFEADDEDTIME, TOTALLIFECOUNT;

    /// <summary>The exact value of <see cref="fLastLifeAddedTime"/>, without which the countdown would jump. It is lost when the game ends.</summary>
    private long exactLastLifeAddedTime;

    public QEL_LifeCalc(int TotalLifeCount, float lifeIntervalInMinutes, string currentLifeKey, string lastlifeAddedTimeKey)
    {
        CURRENTLIFECOUNT = currentLifeKey;
        LASTLIFEADDEDTIME = lastlifeAddedTimeKey;
        TOTALLIFECOUNT = currentLifeKey + "Tot";
        nTotGivenLifeCount = TotalLifeCount;
        nCurLifeCount = PreferenceStore._Get(CURRENTLIFECOUNT, TotalLifeCount);
        fLife_ReSpawn_Interval = lifeIntervalInMinutes * 60;
        fLastLifeAddedTime = getLastlifeAddedTime();
        nTotLifeCount = getTotalLifeCount();
    }

    private static QEL_Preference PreferenceStore => QEL_Preference.getInstance();

    public long getSeconds_sinceReferenceTime() => (long)(Clock.UtcNow - referenceDateTime).TotalSeconds;

    public int getTotalLifeCount() => PreferenceStore._Get(TOTALLIFECOUNT, nTotGivenLifeCount);
    public float getLastlifeAddedTime() => PreferenceStore._Get(LASTLIFEADDEDTIME, (float)getSeconds_sinceReferenceTime());

    /// <summary>Returns the seconds until the next life is added. Only valid while lives are missing.</summary>
    public long getRemainingTimeFrLifeAdding() => (int)fLife_ReSpawn_Interval - GetSecondsSinceLastLife(getSeconds_sinceReferenceTime());

    // The result is never negative, although the rounded time of the last life may lie slightly in the future.
    private long GetSecondsSinceLastLife(long currentTime)
    {
        bool isExactTimeKnown = (float)exactLastLifeAddedTime == fLastLifeAddedTime;
        return Math.Max(0, currentTime - (isExactTimeKnown ? exactLastLifeAddedTime : (long)fLastLifeAddedTime));
    }

    private void SetExactLastLifeAddedTime(long time)
    {
        exactLastLifeAddedTime = time;
        fLastLifeAddedTime = time;
    }

    /// <summary>Adds the lives that are due. Called in every frame, on every screen.</summary>
    public void lifeAddingProcessCalc()
    {
        if (nCurLifeCount >= nTotGivenLifeCount) return;

        long currentTime = getSeconds_sinceReferenceTime();
        StoredTime.GetElapsedTime(ref fLastLifeAddedTime, currentTime, LASTLIFEADDEDTIME);
        long elapsedSeconds = GetSecondsSinceLastLife(currentTime);
        int dueLives = (int)(elapsedSeconds / fLife_ReSpawn_Interval);
        if (dueLives <= 0) return;

        nCurLifeCount = Math.Min(nTotGivenLifeCount, nCurLifeCount + dueLives);
        SetExactLastLifeAddedTime(currentTime - (long)(elapsedSeconds % fLife_ReSpawn_Interval));
        saveDatas();
    }

    public void decreaseLifeCount(int count)
    {
        if (nCurLifeCount == nTotGivenLifeCount) SetExactLastLifeAddedTime(getSeconds_sinceReferenceTime());
        nCurLifeCount = Math.Max(0, nCurLifeCount - count);
        saveDatas();
    }

    /// <summary>Adds lives, even if the player then has more than the normal number.</summary>
    public void forceAddLifeCount(int count)
    {
        nCurLifeCount += count;
        nTotLifeCount = nCurLifeCount;
        saveDatas();
    }

    /// <summary>Restarts the countdown to the next life.</summary>
    public void setLastLifeAddedTime()
    {
        SetExactLastLifeAddedTime(getSeconds_sinceReferenceTime());
        saveDatas();
    }

    private void saveDatas()
    {
        PreferenceStore._Set(CURRENTLIFECOUNT, nCurLifeCount);
        PreferenceStore._Set(LASTLIFEADDEDTIME, fLastLifeAddedTime);
        PreferenceStore._Set(TOTALLIFECOUNT, nTotLifeCount);
        PreferenceStore._SaveAll();
    }
}

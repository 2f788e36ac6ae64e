using Engine;

namespace Game;

/// <summary>The player's lives. One comes back every three minutes until he has 25; gifts go beyond that.</summary>
public sealed partial class QEL_LifeCalc
{
    // Moments are kept to seven digits, as they are stored: that is a grid of about half a minute.
    public readonly DateTime referenceDateTime = new(2016, 10, 3, 0, 0, 0, DateTimeKind.Utc);

    public int nTotGivenLifeCount, nTotLifeCount, nCurLifeCount;
    public float fLife_ReSpawn_Interval, fLastLifeAddedTime;
    public string CURRENTLIFECOUNT, LASTLIFEADDEDTIME, TOTALLIFECOUNT;

    /// <summary>The last moment to the second, until the game ends: a countdown must not jump by half a minute.</summary>
    private long lastAdded;

    public QEL_LifeCalc(int TotalLifeCount, float lifeIntervalInMinutes, string currentLifeKey, string lastlifeAddedTimeKey)
    {
        (CURRENTLIFECOUNT, LASTLIFEADDEDTIME, TOTALLIFECOUNT) = (currentLifeKey, lastlifeAddedTimeKey, currentLifeKey + "Tot");
        nTotGivenLifeCount = TotalLifeCount;
        nCurLifeCount = Store._Get(CURRENTLIFECOUNT, TotalLifeCount);
        fLife_ReSpawn_Interval = lifeIntervalInMinutes * 60;
        fLastLifeAddedTime = getLastlifeAddedTime();
        nTotLifeCount = getTotalLifeCount();
    }

    private static QEL_Preference Store => QEL_Preference.getInstance();

    public long getSeconds_sinceReferenceTime() => (long)(Clock.UtcNow - referenceDateTime).TotalSeconds;

    public int getTotalLifeCount() => Store._Get(TOTALLIFECOUNT, nTotGivenLifeCount);
    public float getLastlifeAddedTime() => Store._Get(LASTLIFEADDEDTIME, (float)getSeconds_sinceReferenceTime());

    /// <summary>Seconds until the next life comes back, while some are missing.</summary>
    public long getRemainingTimeFrLifeAdding() => (int)fLife_ReSpawn_Interval - waited(getSeconds_sinceReferenceTime());

    // Rounded, the stored moment may lie a little ahead.
    private long waited(long now) => Math.Max(0, now - ((float)lastAdded == fLastLifeAddedTime ? lastAdded : (long)fLastLifeAddedTime));

    private void beginWait(long at) => fLastLifeAddedTime = lastAdded = at;

    /// <summary>Gives back the lives whose time has come. Runs in every frame, on every screen.</summary>
    public void lifeAddingProcessCalc()
    {
        if (nCurLifeCount >= nTotGivenLifeCount) return;

        long now = getSeconds_sinceReferenceTime();
        StoredMoment.Ago(ref fLastLifeAddedTime, now, LASTLIFEADDEDTIME);
        long since = waited(now);
        int due = (int)(since / fLife_ReSpawn_Interval);
        if (due <= 0) return;

        nCurLifeCount = Math.Min(nTotGivenLifeCount, nCurLifeCount + due);
        beginWait(now - (long)(since % fLife_ReSpawn_Interval));
        saveDatas();
    }

    public void decreaseLifeCount(int count)
    {
        if (nCurLifeCount == nTotGivenLifeCount) beginWait(getSeconds_sinceReferenceTime());
        nCurLifeCount = Math.Max(0, nCurLifeCount - count);
        saveDatas();
    }

    /// <summary>Adds lives beyond any limit: rewards, gifts, a life given back.</summary>
    public void forceAddLifeCount(int count)
    {
        nCurLifeCount += count;
        nTotLifeCount = nCurLifeCount;
        saveDatas();
    }

    /// <summary>The wait for the next life begins anew.</summary>
    public void setLastLifeAddedTime()
    {
        beginWait(getSeconds_sinceReferenceTime());
        saveDatas();
    }

    private void saveDatas()
    {
        Store._Set(CURRENTLIFECOUNT, nCurLifeCount);
        Store._Set(LASTLIFEADDEDTIME, fLastLifeAddedTime);
        Store._Set(TOTALLIFECOUNT, nTotLifeCount);
        Store._SaveAll();
    }
}

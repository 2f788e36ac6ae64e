namespace Game;

public sealed partial class Lives
{
    public int getCurrentLifeCount() => lifeCount;
    public int getTotalGivenLifeCount() => normalLifeCount;
    public int getRemainingLifeCount() => normalLifeCount - lifeCount;
    public float getEachLife_RespawnInterval() => lifeIntervalSeconds;
    public void addLifeCount(int count)
    {
        lifeCount = Math.Min(normalLifeCount, lifeCount + count);
        Save();
    }

    public void CloudUpdateLifeCount() => lifeCount = PreferenceStore.Get(lifeCountKey, lifeCount);

    // ---- economy/Lives.cs

    public DateTime referenceDateTime => referenceDate;
    public ref int nTotGivenLifeCount => ref normalLifeCount;
    public ref int nTotLifeCount => ref lifeCountAfterAdding;
    public ref int nCurLifeCount => ref lifeCount;
    public ref float fLife_ReSpawn_Interval => ref lifeIntervalSeconds;
    public ref float fLastLifeAddedTime => ref lastLifeAddedTime;
    public ref string CURRENTLIFECOUNT => ref lifeCountKey;
    public ref string LASTLIFEADDEDTIME => ref lastLifeAddedTimeKey;
    public ref string TOTALLIFECOUNT => ref lifeCountAfterAddingKey;
    public long getSeconds_sinceReferenceTime() => GetSecondsSinceReferenceDate();
    public int getTotalLifeCount() => LoadLifeCountAfterAdding();
    public float getLastlifeAddedTime() => LoadLastLifeAddedTime();
    public long getRemainingTimeFrLifeAdding() => GetSecondsUntilNextLife();
    public void lifeAddingProcessCalc() => AddDueLives();
    public void decreaseLifeCount(int count) => RemoveLives(count);
    public void forceAddLifeCount(int count) => AddLives(count);
    public void setLastLifeAddedTime() => RestartCountdown();
}

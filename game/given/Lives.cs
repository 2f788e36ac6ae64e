namespace Game;

public sealed partial class Lives
{
    public int getCurrentLifeCount() => LifeCount;
    public int getTotalGivenLifeCount() => NormalLifeCount;
    public int getRemainingLifeCount() => NormalLifeCount - LifeCount;
    public float getEachLife_RespawnInterval() => lifeIntervalSeconds;
    public void addLifeCount(int count)
    {
        LifeCount = Math.Min(NormalLifeCount, LifeCount + count);
        Save();
    }

    public void CloudUpdateLifeCount() => LifeCount = PreferenceStore.Get(LifeCountKey, LifeCount);

    // ---- economy/Lives.cs

    public DateTime referenceDateTime => referenceDate;
    public ref int nTotGivenLifeCount => ref NormalLifeCount;
    public ref int nTotLifeCount => ref lifeCountAfterAdding;
    public ref int nCurLifeCount => ref LifeCount;
    public ref float fLife_ReSpawn_Interval => ref lifeIntervalSeconds;
    public ref float fLastLifeAddedTime => ref LastLifeAddedTime;
    public ref string CURRENTLIFECOUNT => ref LifeCountKey;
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

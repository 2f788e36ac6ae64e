namespace Game;

public sealed partial class QEL_LifeCalc
{
    public int getCurrentLifeCount() => nCurLifeCount;
    public int getTotalGivenLifeCount() => nTotGivenLifeCount;
    public int getRemainingLifeCount() => nTotGivenLifeCount - nCurLifeCount;
    public float getEachLife_RespawnInterval() => fLife_ReSpawn_Interval;
    public void addLifeCount(int count)
    {
        nCurLifeCount = Math.Min(nTotGivenLifeCount, nCurLifeCount + count);
        saveDatas();
    }

    public void CloudUpdateLifeCount() => nCurLifeCount = PreferenceStore._Get(CURRENTLIFECOUNT, nCurLifeCount);
}

using Engine;

namespace Game;

/// <summary>The level map.</summary>
[Awaited]
public sealed class MapAPI
{
    public const string kUNLOCKLEVELPOINT = "unlocklevelpointkey";

    /// <summary>How many levels the map shows as open.</summary>
    public int nBtnUnlockedCnt;

    public int getUnlockedLevel() => 1;
    public void insertLevelStarData(int level, int stars) { }
}

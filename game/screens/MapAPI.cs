using Engine;

namespace Game;

/// <summary>The level map.</summary>
[Awaited]
public sealed class MapAPI
{
    public const string kUNLOCKLEVELPOINT = "unlocklevelpointkey";

    public int getUnlockedLevel() => 1;
    public void insertLevelStarData(int level, int stars) { }
}

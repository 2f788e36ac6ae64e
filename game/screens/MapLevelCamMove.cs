using Engine;

namespace Game;

/// <summary>Flies the camera along the level map.</summary>
[Awaited]
public sealed class MapLevelCamMove
{
    public void setCameraStartPos() { }
    public void checkLateUpdate() { }
}

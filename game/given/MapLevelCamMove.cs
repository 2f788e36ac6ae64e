namespace Game;

public sealed partial class MapLevelCamMove
{
    /// <summary>The segment of the path above which the camera is.</summary>
    public int idx => cameraPathPosition.SegmentIndex;
}

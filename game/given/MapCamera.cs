namespace Game;

public sealed partial class MapCamera
{
    /// <summary>The segment of the path above which the camera is.</summary>
    public int idx => cameraPathPosition.SegmentIndex;

    // ---- screens/map/MapCamera.cs

    public static ref bool bMapScreenStartAnim => ref IsCameraFlyingIn;
    public ref int nUnlockedLevel => ref UnlockedLevel;
    public void setCameraStartPos() => FlyCameraIn();
    public void checkLateUpdate() => UpdateCamera();
    public int getCurrButtonIndex() => GetReachedLevel();
    public void updateTravesDistance() => UpdateCameraPathDistance();
}

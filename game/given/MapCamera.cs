namespace Game;

public sealed partial class MapCamera
{
    private static readonly MapCamera unused = new();

    /// <summary>The segment of the path above which the camera is.</summary>
    public int idx => cameraPathPosition.SegmentIndex;

    // ---- screens/map/MapCamera.cs

    public static ref bool bMapScreenStartAnim => ref (Hero.Current.CameraControl?.MapCamera ?? unused).isFlyingIn;
    public ref int nUnlockedLevel => ref unlockedLevel;
    public void setCameraStartPos() => FlyCameraIn();
    public void checkLateUpdate() => UpdateCamera();
    public int getCurrButtonIndex() => GetReachedLevel();
    public void updateTravesDistance() => ReportPassedPoint();
}

namespace Game;

public partial class CameraControl
{
    // ---- run/CameraControl.cs

    public ref FollowCamera? pCamFollow => ref FollowCamera;
    public ref MapCamera? pMapCamMove => ref MapCamera;
    public ref bool bSetPos => ref isCameraOnMap;
    public void _Start() => CreateCameras();
}

using System.Runtime.CompilerServices;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

public static class GivenCameraControl
{
    extension(CameraControl control)
    {
        // ---- town/CameraControl.cs

        public ref FollowCamera? pCamFollow => ref control.FollowCamera;
        public ref MapCamera? pMapCamMove => ref control.MapCamera;
        public ref bool bSetPos => ref Private.isCameraOnMap(control);
        public void _Start() => control.CreateCameras();
    }

    private static class Private
    {
        [UnsafeAccessor(Field)] public static extern ref bool isCameraOnMap(CameraControl owner);
    }
}

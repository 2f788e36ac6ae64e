/*
 * Forwards to the CameraControl for the follow camera and to the current game's Screens for the
 * map camera, which is therefore shared rather than kept per control.
 */
using System.Runtime.CompilerServices;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

public static class GivenCameraControl
{
    extension(CameraControl control)
    {
        // ---- town/CameraControl.cs

        public ref FollowCamera? pCamFollow => ref control.FollowCamera;
        public ref MapCamera? pMapCamMove => ref PelloranGame.CurrentOrUnused.Screens.MapCamera!;
        // Needs a MapCamera, so use it after _Start has created one.
        public ref bool bSetPos => ref Private.isCameraOnMap(PelloranGame.CurrentOrUnused.Screens.MapCamera);
        public void _Start()
        {
            control.CreateFollowCamera();
            // Replaces the map camera, so an object reference taken earlier still points to the
            // former one.
            PelloranGame.Current.Screens.MapCamera = new(control.Object, PelloranGame.Current.Profile.MapProgress, PelloranGame.Current.Screens);
        }
    }

    private static class Private
    {
        [UnsafeAccessor(Field)] public static extern ref bool isCameraOnMap(MapCamera owner);
    }
}

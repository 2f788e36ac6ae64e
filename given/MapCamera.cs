/*
 * Exposes private state and methods of MapCamera under a second set of names. Instance members act
 * on the camera they are called on, while the fly-in flag is static and looks up the current
 * town's map camera at each access. Field members return refs, so assigning to them changes the
 * camera itself.
 */
using System.Runtime.CompilerServices;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

public static class GivenMapCamera
{
    extension(MapCamera camera)
    {
        /// <summary>The segment of the path above which the camera is.</summary>
        public int idx => Private.cameraPathPosition(camera).SegmentIndex;

        // ---- screens/map/MapCamera.cs

        public static ref bool bMapScreenStartAnim => ref Private.IsFlyingIn((PelloranGame.CurrentOrUnused.Town.CameraControl?.MapCamera ?? unused));
        public ref int nUnlockedLevel => ref Private.unlockedLevel(camera);
        public void setCameraStartPos() => camera.FlyCameraIn();
        public void checkLateUpdate() => camera.UpdateCamera();
        public int getCurrButtonIndex() => Private.GetReachedLevel(camera);
        public void updateTravesDistance() => Private.ReportPassedPoint(camera);
    }

    /// <summary>
    /// Receives the fly-in flag when the town has no camera control or no map camera, so that
    /// access neither throws nor touches a real camera. It is built from nulls, so use nothing on
    /// it that needs those arguments.
    /// </summary>
    private static readonly MapCamera unused = new(null!, null!, null!);

    private static class Private
    {
        [UnsafeAccessor(Field)] public static extern ref MapPathPosition cameraPathPosition(MapCamera owner);
        [UnsafeAccessor(Method)] public static extern int GetReachedLevel(MapCamera owner);
        [UnsafeAccessor(Field, Name = "<IsFlyingIn>k__BackingField")] public static extern ref bool IsFlyingIn(MapCamera owner);
        [UnsafeAccessor(Method)] public static extern void ReportPassedPoint(MapCamera owner);
        [UnsafeAccessor(Field)] public static extern ref int unlockedLevel(MapCamera owner);
    }
}

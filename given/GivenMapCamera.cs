/*
 * Offers a second set of names for the state and steps of MapCamera. The extension members hold no
 * logic of their own: they forward to public methods, or through the accessors in Private to
 * private members. Values returned by reference are the camera's own fields, so an assignment
 * changes the camera.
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

        public static ref bool bMapScreenStartAnim => ref Private.IsFlyingToLastChosenLevel(PelloranGame.CurrentOrUnused.Screens.MapCamera ?? unused);
        public ref int nUnlockedLevel => ref Private.highestUnlockedLevel(camera);
        public void setCameraStartPos() => camera.StartFlightToLastChosenLevel();
        public void checkLateUpdate() => camera.MoveCameraForFrame();
        public int getCurrButtonIndex() => Private.GetHighestReachedLevel(camera);
        public void updateTravesDistance() => Private.ReportPassedPathPoint(camera);
    }

    /// <summary>
    /// Takes the reads and writes of bMapScreenStartAnim while the screens have no map camera. A
    /// ref property must refer to some variable and cannot return null.
    /// </summary>
    private static readonly MapCamera unused = new(null!, null!, null!);

    private static class Private
    {
        [UnsafeAccessor(Field)] public static extern ref MapPathPosition cameraPathPosition(MapCamera owner);
        [UnsafeAccessor(Method)] public static extern int GetHighestReachedLevel(MapCamera owner);
        [UnsafeAccessor(Field, Name = "<IsFlyingToLastChosenLevel>k__BackingField")] public static extern ref bool IsFlyingToLastChosenLevel(MapCamera owner);
        [UnsafeAccessor(Method)] public static extern void ReportPassedPathPoint(MapCamera owner);
        [UnsafeAccessor(Field)] public static extern ref int highestUnlockedLevel(MapCamera owner);
    }
}

using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// Moves the camera of the level map along the path: at first automatically to the level that the player chose last, then by dragging and swiping.
/// </summary>
public sealed class MapCamera
{
    private const float CameraHeight = 1, CameraTargetHeight = 0.62f, CameraOutwardDistance = 1.25f, DragSpeed = 0.75f;
    // An automatic movement of the camera ends a little past a point of the path, by this fraction of the next segment.
    private const float StopFractionPastPathPoint = 0.03f;

    // When the map opens, the camera flies along the path. The flight begins and ends this many points before the sign of the level.
    private const int FlightStartPointsBeforeSign = 4, FlightEndPointsBeforeSign = 2;

    /// <summary>Whether the map has just opened, and the camera is still flying to the level that the player chose last.</summary>
    public bool IsFlyingIn { get; private set; } = true;

    private int unlockedLevel;
    private MapPathPosition cameraPathPosition;
    private int? targetPathPointIndex;
    private KineticScroll fling;
    private bool isFlingBackward, isMapTouched;

    // The y position where the current touch began or last turned, the two latest y positions, and the start time of the touch. The positions are in
    // pixels from the top of the screen.
    private float dragStartY, lastTouchY, secondLastTouchY, touchStartTime;

    private readonly SceneObject cameraObject;
    private readonly MapProgress progress;
    private readonly Screens screens;

    internal MapCamera(SceneObject cameraObject, MapProgress progress, Screens screens) =>
        (this.cameraObject, this.progress, this.screens) = (cameraObject, progress, screens);

    private LevelMap Map => screens.Map;

    internal void OnMapOpened() => IsFlyingIn = true;

    internal void FlyCameraIn()
    {
        unlockedLevel = progress.HighestUnlockedLevel;
        int chosenLevel = Math.Min(progress.LastChosenLevel, unlockedLevel); // the stored level may be locked
        isMapTouched = false;
        IsFlyingIn = true;
        cameraPathPosition = Map.Path.GetPositionBeforeLevel(chosenLevel, FlightStartPointsBeforeSign);
        StartCameraTravelToLevel(chosenLevel);
        ReportPassedPoint();

        // The camera doesn't follow a character, so nothing in front of one has to be drawn transparent.
        cameraObject.Get<Camera>()!.SubjectPosition = null;
        PlaceCamera();
    }

    internal void UpdateCamera()
    {
        float framesAt60Fps = Clock.DeltaTime * 60;
        if (!IsFlyingIn && Map.AcceptsInput) ProcessTouches(framesAt60Fps);
        else
        {
            fling = default;
            isMapTouched = false;
        }
        if (targetPathPointIndex is { } pointIndex) MoveCameraTowardsPoint(pointIndex, framesAt60Fps);
        IsFlyingIn &= targetPathPointIndex is not null;
        PlaceCamera();
    }

    // ---- Touches

    private void ProcessTouches(float framesAt60Fps)
    {
        for (int i = 0; i < Input.Touches.Count; i++) ProcessTouch(Input.Touches[i], framesAt60Fps);
        if (Map.IsSignPressed) fling = default;
        if (fling.IsMoving)
        {
            float step = GetCameraStepLength(fling.Speed) * framesAt60Fps;
            fling = TryMoveCamera(isFlingBackward ? -step : step) ? fling.GetSlowedDown(framesAt60Fps) : default;
        }
    }

    private void ProcessTouch(Touch touch, float framesAt60Fps)
    {
        float y = Screen.Height - touch.Position.Y;
        // A touch that began while the map ignored touches is treated as a new one.
        if (touch.Phase == TouchPhase.Began || !isMapTouched)
        {
            isMapTouched = true;
            fling = default;
            targetPathPointIndex = null;
            touchStartTime = Clock.SceneSeconds;
            dragStartY = lastTouchY = secondLastTouchY = y;
        }
        switch (touch.Phase)
        {
            case TouchPhase.Moved when y != lastTouchY:
                DragCamera(dragStartY - y, framesAt60Fps);
                // After a change of direction, the length of the drag is measured from the turning point.
                if ((lastTouchY - secondLastTouchY) * (y - lastTouchY) < 0) dragStartY = lastTouchY;
                secondLastTouchY = lastTouchY;
                lastTouchY = y;
                break;
            case TouchPhase.Ended:
                float upwardPixels = dragStartY - y;
                fling = KineticScroll.FromSwipe(upwardPixels / Screen.Height, Clock.SceneSeconds - touchStartTime);
                isFlingBackward = upwardPixels > 0;
                isMapTouched = false;
                break;
            case TouchPhase.Cancelled:
                isMapTouched = false;
                break;
        }
    }

    // Moves the camera towards higher levels if the finger moves down, and towards lower levels if it moves up.
    private void DragCamera(float upwardPixels, float framesAt60Fps)
    {
        if (upwardPixels == 0 || Map.IsSignPressed) return;
        float step = GetCameraStepLength(DragSpeed) * framesAt60Fps;
        TryMoveCamera(upwardPixels > 0 ? -step : step);
    }

    // ---- Automatic movement: when the map opens, and when the player selects a level with keys or the wheel

    /// <summary>Starts a movement of the camera that ends two points before the sign of a level, so that the player sees the sign well.</summary>
    internal void StartCameraTravelToLevel(int level)
    {
        fling = default;
        targetPathPointIndex = Math.Max(0, level - FlightEndPointsBeforeSign);
    }

    /// <summary>The level whose sign the player sees best. It is two points ahead of the camera.</summary>
    internal int LevelInView => Map.Path.CountPassedPoints(cameraPathPosition) + FlightEndPointsBeforeSign;

    private void MoveCameraTowardsPoint(int pointIndex, float framesAt60Fps)
    {
        float segmentLength = Map.Path.GetSegmentLength(cameraPathPosition.SegmentIndex);
        float passedFraction = cameraPathPosition.DistanceInSegment / segmentLength;
        float remainingPoints = pointIndex + StopFractionPastPathPoint - Map.Path.CountPassedPoints(cameraPathPosition) - passedFraction;
        float maxStep = IsFlyingIn ? 0.08f : 0.3f;
        float step = Math.Clamp(remainingPoints * 0.12f, -maxStep, maxStep) * framesAt60Fps * segmentLength;
        if (MathF.Abs(remainingPoints) < 0.02f || !TryMoveCamera(step)) targetPathPointIndex = null;
    }

    // ---- Movement along the path

    private float GetCameraStepLength(float speed) => (speed + Map.Path.GetSegmentLength(cameraPathPosition.SegmentIndex) * Clock.DeltaTime) * 0.1f;

    /// <summary>The highest level that the camera has reached.</summary>
    private int GetReachedLevel() => Map.Path.GetLevel(cameraPathPosition.Lap, Math.Max(0, cameraPathPosition.SegmentIndex - 1));

    // Moves the camera along the path. Returns false if it can't move, because it is at the beginning of the path or at the highest unlocked level.
    private bool TryMoveCamera(float distance)
    {
        if (distance > 0 && GetReachedLevel() >= unlockedLevel - 1) return false;

        MapPathPosition previousPosition = cameraPathPosition;
        cameraPathPosition = Map.Path.GetPositionAfterMove(cameraPathPosition, distance);
        if ((cameraPathPosition.Lap, cameraPathPosition.SegmentIndex) != (previousPosition.Lap, previousPosition.SegmentIndex))
            ReportPassedPoint();
        return cameraPathPosition != previousPosition;
    }

    private void ReportPassedPoint() => Map.OnCameraMoved(Map.Path.GetDistanceToPassedPoint(cameraPathPosition));

    // Places the camera above the path. In a bend, it is on the outer side, because the signs would hide each other otherwise.
    private void PlaceCamera()
    {
        MapPath path = Map.Path;
        Vector3 middleOfBend = (path.GetWorldPosition(cameraPathPosition, -1) + path.GetWorldPosition(cameraPathPosition, 3)) / 2;
        Vector3 outwards = path.GetWorldPosition(cameraPathPosition, 1) - middleOfBend;
        cameraObject.Position = path.GetWorldPosition(cameraPathPosition) + CameraOutwardDistance * outwards + new Vector3(0, CameraHeight, 0);
        Vector3 pointAhead = (path.GetWorldPosition(cameraPathPosition, 2) + path.GetWorldPosition(cameraPathPosition, 3)) / 2;
        cameraObject.LookAt(pointAhead + new Vector3(0, CameraTargetHeight, 0));
    }
}

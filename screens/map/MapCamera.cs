using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// Moves the camera of the level map along the path: at first automatically to the level that the player chose last, then by dragging and swiping.
/// </summary>
public sealed partial class MapCamera
{
    private const float CameraHeight = 1, LookAtPointHeight = 0.62f, CameraOutwardDistance = 1.25f, CameraSpeedWhileDragging = 0.75f;
    // An automatic movement of the camera ends a little past a point of the path, by this fraction of the next segment.
    private const float StopFractionPastPathPoint = 0.03f;

    // When the map opens, the camera flies along the path. The flight begins and ends this many points before the sign of the level.
    private const int FlightStartPointsBeforeSign = 4, FlightEndPointsBeforeSign = 2;

    /// <summary>Whether the map has just opened, and the camera is still flying to the level that the player chose last.</summary>
    public bool IsFlyingToLastChosenLevel { get; private set; } = true;

    /// <summary>Whether the camera has been placed on the map since the map was opened.</summary>
    private bool isCameraOnMap;

    private int highestUnlockedLevel;
    private MapPathPosition cameraPathPosition;
    private int? targetPathPointIndex;
    private KineticScroll fling;
    private bool isFlingBackward, isMapTouched;

    // The y position where the current touch began or last turned, and the two latest y positions, in pixels from the top of the screen.
    private float dragStartPixelY, lastTouchPixelY, secondLastTouchPixelY;
    private double touchStartTime;

    private readonly SceneObject cameraObject;
    private readonly MapProgress progress;
    private readonly Screens screens;

    internal MapCamera(SceneObject cameraObject, MapProgress mapProgress, Screens screens) =>
        (this.cameraObject, this.progress, this.screens) = (cameraObject, mapProgress, screens);

    private LevelMap LevelMap => screens.LevelMap;

    internal void OnMapOpened() => IsFlyingToLastChosenLevel = true;

    /// <summary>Moves the camera for one frame if the map is open, unless a dialog about missing lives covers it.</summary>
    internal void Update()
    {
        if (screens.CurrentScreen != GameScreen.Map) isCameraOnMap = false;
        else if (!screens.LivesDialog.IsVisible && !screens.AskFriendsDialog.IsVisible)
        {
            if (!isCameraOnMap) StartFlightToLastChosenLevel();
            isCameraOnMap = true;
            MoveCameraForFrame();
        }
    }

    internal void StartFlightToLastChosenLevel()
    {
        highestUnlockedLevel = progress.HighestUnlockedLevel;
        int chosenLevel = Math.Min(progress.LastChosenLevel, highestUnlockedLevel); // the stored level may be locked
        isMapTouched = false;
        IsFlyingToLastChosenLevel = true;
        cameraPathPosition = LevelMap.Path.GetPositionBeforeLevel(chosenLevel, FlightStartPointsBeforeSign);
        StartCameraTravelToLevel(chosenLevel);
        ReportPassedPathPoint();

        // The camera doesn't follow a character, so nothing in front of one has to be drawn transparent.
        cameraObject.Get<Camera>()!.SubjectPosition = null;
        PlaceCamera();
    }

    internal void MoveCameraForFrame()
    {
        float framesAt60Fps = Clock.DeltaTime * 60;
        if (!IsFlyingToLastChosenLevel && LevelMap.AcceptsInput) FollowTouchesAndFling(framesAt60Fps);
        else
        {
            fling = default;
            isMapTouched = false;
        }
        if (targetPathPointIndex is { } pointIndex) MoveCameraTowardsPoint(pointIndex, framesAt60Fps);
        IsFlyingToLastChosenLevel &= targetPathPointIndex is not null;
        PlaceCamera();
    }

    // ---- Touches

    private void FollowTouchesAndFling(float elapsedFramesAt60Fps)
    {
        for (int i = 0; i < Input.Touches.Count; i++) FollowTouch(Input.Touches[i], elapsedFramesAt60Fps);
        if (LevelMap.IsSignPressed) fling = default;
        if (fling.IsMoving)
        {
            float step = GetCameraStepLengthAt60Fps(fling.Speed) * elapsedFramesAt60Fps;
            fling = TryMoveCameraAlongPath(isFlingBackward ? -step : step) ? fling.GetSlowedDown(elapsedFramesAt60Fps) : default;
        }
    }

    private void FollowTouch(Touch touch, float elapsedFramesAt60Fps)
    {
        float y = Screen.Height - touch.Position.Y;
        // A touch that began while the map ignored touches is treated as a new one.
        if (touch.Phase == TouchPhase.Began || !isMapTouched)
        {
            isMapTouched = true;
            fling = default;
            targetPathPointIndex = null;
            touchStartTime = Clock.SceneTime;
            dragStartPixelY = lastTouchPixelY = secondLastTouchPixelY = y;
        }
        switch (touch.Phase)
        {
            case TouchPhase.Moved when y != lastTouchPixelY:
                DragCamera(dragStartPixelY - y, elapsedFramesAt60Fps);
                // After a change of direction, the length of the drag is measured from the turning point.
                if ((lastTouchPixelY - secondLastTouchPixelY) * (y - lastTouchPixelY) < 0) dragStartPixelY = lastTouchPixelY;
                secondLastTouchPixelY = lastTouchPixelY;
                lastTouchPixelY = y;
                break;
            case TouchPhase.Ended:
                float upwardPixels = dragStartPixelY - y;
                // A fast swipe may begin and end in the same frame. Its duration would then be zero.
                fling = KineticScroll.FromSwipe(upwardPixels / Screen.Height, Math.Max((float)(Clock.SceneTime - touchStartTime), Clock.DeltaTime));
                isFlingBackward = upwardPixels > 0;
                isMapTouched = false;
                break;
            case TouchPhase.Cancelled:
                isMapTouched = false;
                break;
        }
    }

    // Moves the camera towards higher levels if the finger moves down, and towards lower levels if it moves up.
    private void DragCamera(float upwardDragPixels, float elapsedFramesAt60Fps)
    {
        if (upwardDragPixels == 0 || LevelMap.IsSignPressed) return;
        float step = GetCameraStepLengthAt60Fps(CameraSpeedWhileDragging) * elapsedFramesAt60Fps;
        TryMoveCameraAlongPath(upwardDragPixels > 0 ? -step : step);
    }

    // ---- Automatic movement: when the map opens, and when the player selects a level with keys or the wheel

    /// <summary>Starts a movement of the camera that ends two points before the sign of a level, so that the player sees the sign well.</summary>
    internal void StartCameraTravelToLevel(int levelNumber)
    {
        fling = default;
        targetPathPointIndex = Math.Max(0, levelNumber - FlightEndPointsBeforeSign);
    }

    /// <summary>The level whose sign the player sees best. It is two points ahead of the camera.</summary>
    internal int LevelInView => LevelMap.Path.CountPassedPoints(cameraPathPosition) + FlightEndPointsBeforeSign;

    private void MoveCameraTowardsPoint(int targetPointIndex, float elapsedFramesAt60Fps)
    {
        float segmentLength = LevelMap.Path.GetSegmentLength(cameraPathPosition.SegmentIndex);
        float passedFraction = cameraPathPosition.DistanceInSegment / segmentLength;
        float remainingPoints = targetPointIndex + StopFractionPastPathPoint
            - LevelMap.Path.CountPassedPoints(cameraPathPosition) - passedFraction;
        float maxStep = IsFlyingToLastChosenLevel ? 0.08f : 0.3f;
        float step = Math.Clamp(remainingPoints * 0.12f, -maxStep, maxStep) * elapsedFramesAt60Fps * segmentLength;
        if (MathF.Abs(remainingPoints) < 0.02f || !TryMoveCameraAlongPath(step)) targetPathPointIndex = null;
    }

    // ---- Movement along the path

    private float GetCameraStepLengthAt60Fps(float speed) =>
        (speed + LevelMap.Path.GetSegmentLength(cameraPathPosition.SegmentIndex) * Constants.ReferenceFrameSeconds) * 0.1f;

    /// <summary>The highest level that the camera has reached.</summary>
    private int GetHighestReachedLevel() =>
        LevelMap.Path.GetLevelShownBySign(cameraPathPosition.Lap, Math.Max(0, cameraPathPosition.SegmentIndex - 1));

    // Moves the camera along the path. Returns false if it can't move, because it is at the beginning of the path or at the highest unlocked level.
    private bool TryMoveCameraAlongPath(float distance)
    {
        if (distance > 0 && GetHighestReachedLevel() >= highestUnlockedLevel - 1) return false;

        MapPathPosition previousPosition = cameraPathPosition;
        cameraPathPosition = LevelMap.Path.GetPositionAfterMove(cameraPathPosition, distance);
        if ((cameraPathPosition.Lap, cameraPathPosition.SegmentIndex) != (previousPosition.Lap, previousPosition.SegmentIndex))
            ReportPassedPathPoint();
        return cameraPathPosition != previousPosition;
    }

    private void ReportPassedPathPoint() => LevelMap.OnCameraMoved(LevelMap.Path.GetDistanceToPassedPoint(cameraPathPosition));

    // Places the camera above the path. In a bend, it is on the outer side, because the signs would hide each other otherwise.
    private void PlaceCamera()
    {
        MapPath path = LevelMap.Path;
        Vector3 middleOfBend = (path.GetWorldPosition(cameraPathPosition, -1) + path.GetWorldPosition(cameraPathPosition, 3)) / 2;
        Vector3 outwards = path.GetWorldPosition(cameraPathPosition, 1) - middleOfBend;
        cameraObject.Position = path.GetWorldPosition(cameraPathPosition) + CameraOutwardDistance * outwards + new Vector3(0, CameraHeight, 0);
        Vector3 pointAhead = (path.GetWorldPosition(cameraPathPosition, 2) + path.GetWorldPosition(cameraPathPosition, 3)) / 2;
        cameraObject.LookAt(pointAhead + new Vector3(0, LookAtPointHeight, 0));
    }
}

using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// Moves the camera of the level map above the path. It begins with a short flight to the level that was chosen last.
/// After that the player moves the map by dragging and swiping, but never beyond the highest unlocked level.
/// </summary>
public sealed partial class MapLevelCamMove
{
    private const float CameraHeight = 1, CameraTargetHeight = 0.62f, CameraOutwardDistance = 1.25f, DragSpeed = 0.75f;
    private const float StopFractionBehindPoint = 0.03f; // how far behind a point the camera stops, as a fraction of the segment that begins there
    private const int FlightStartPointsBefore = 4, FlightEndPointsBefore = 2; // how many points before the sign of a level the flight begins and ends

    /// <summary>Whether the flight to the last chosen level, with which the map opens, is still in progress.</summary>
    public static bool bMapScreenStartAnim = true;

    public int nUnlockedLevel;

    private MapPosition cameraPosition;
    private int? targetPointIndex;
    private KineticScroll fling;
    private bool isFlingBackward, isTouched;

    // The current touch: the position where it began or changed its direction, the last position, the one before
    // it, and the time when the touch began. Positions are in pixels from the top of the screen.
    private float touchBegenY, prevTouchY, pPrevY, fStartTime;

    private static MapAPI Map => QEL_GameView.pMapObj;

    private static SceneObject CameraObject => QEL_GameView.pHero._MainCam;

    public void setCameraStartPos()
    {
        nUnlockedLevel = Map.getUnlockedLevel();
        int chosenLevel = Math.Min(Map.getCurrentClickedBtnPosIdx(), nUnlockedLevel); // the stored level may be locked
        isTouched = false;
        bMapScreenStartAnim = true;
        cameraPosition = Map.Path.GetPositionBeforeLevel(chosenLevel, FlightStartPointsBefore);
        StartTravelToLevel(chosenLevel);
        updateTravesDistance();

        CameraObject.Get<Camera>()!.SubjectPosition = null; // the camera doesn't follow a character, so nothing in front of one has to be drawn transparent
        PlaceCamera();
    }

    public void checkLateUpdate()
    {
        float framesAt60Fps = Clock.DeltaTime * 60;
        if (!bMapScreenStartAnim && QEL_GameView.MapAcceptsInput) ProcessTouches(framesAt60Fps);
        else
        {
            fling = default;
            isTouched = false;
        }
        if (targetPointIndex is { } pointIndex) MoveTowardsPoint(pointIndex, framesAt60Fps);
        bMapScreenStartAnim &= targetPointIndex is not null;
        PlaceCamera();
    }

    // ---- Touches

    private void ProcessTouches(float framesAt60Fps)
    {
        for (int i = 0; i < Input.Touches.Count; i++) ProcessTouch(Input.Touches[i], framesAt60Fps);
        if (Map.bButtonClick) fling = default;
        if (fling.IsMoving)
        {
            float step = GetStepPerFrame(fling.Speed) * framesAt60Fps;
            fling = TryMoveCamera(isFlingBackward ? -step : step) ? fling.GetSlowedDown(framesAt60Fps) : default;
        }
    }

    private void ProcessTouch(Touch touch, float framesAt60Fps)
    {
        float y = Screen.Height - touch.Position.Y;
        // A touch that began on a dialog or during the opening flight is treated as if it began now.
        if (touch.Phase == TouchPhase.Began || !isTouched)
        {
            isTouched = true;
            fling = default;
            targetPointIndex = null;
            fStartTime = QEL_Hero.GameTime;
            touchBegenY = prevTouchY = pPrevY = y;
        }
        switch (touch.Phase)
        {
            case TouchPhase.Moved when y != prevTouchY:
                DragCamera(touchBegenY - y, framesAt60Fps);
                // If the finger has changed its direction, the distance is measured from the turning point.
                if ((prevTouchY - pPrevY) * (y - prevTouchY) < 0) touchBegenY = prevTouchY;
                pPrevY = prevTouchY;
                prevTouchY = y;
                break;
            case TouchPhase.Ended:
                float upwardPixels = touchBegenY - y;
                fling = KineticScroll.FromSwipe(upwardPixels / Screen.Height, QEL_Hero.GameTime - fStartTime);
                isFlingBackward = upwardPixels > 0;
                isTouched = false;
                break;
            case TouchPhase.Cancelled:
                isTouched = false;
                break;
        }
    }

    // Dragging downwards moves the camera towards higher levels. The distance is positive if the finger has moved upwards.
    private void DragCamera(float upwardPixels, float framesAt60Fps)
    {
        if (upwardPixels == 0 || Map.bButtonClick) return;
        float step = GetStepPerFrame(DragSpeed) * framesAt60Fps;
        TryMoveCamera(upwardPixels > 0 ? -step : step);
    }

    // ---- Automatic movement: when the map opens, and when the player selects a level with keys or the wheel

    /// <summary>Lets the camera travel until the sign of this level is the second visible one.</summary>
    internal void StartTravelToLevel(int level)
    {
        fling = default;
        targetPointIndex = Math.Max(0, level - FlightEndPointsBefore);
    }

    /// <summary>The level whose sign is the second visible one.</summary>
    internal int LevelInView => Map.Path.CountPassedPoints(cameraPosition) + FlightEndPointsBefore;

    private void MoveTowardsPoint(int pointIndex, float framesAt60Fps)
    {
        float segmentLength = Map.Path.GetSegmentLength(cameraPosition.Segment);
        float remainingPoints = pointIndex + StopFractionBehindPoint - Map.Path.CountPassedPoints(cameraPosition) - cameraPosition.DistanceInSegment / segmentLength;
        float maxStep = bMapScreenStartAnim ? 0.08f : 0.3f;
        float step = Math.Clamp(remainingPoints * 0.12f, -maxStep, maxStep) * framesAt60Fps * segmentLength;
        if (MathF.Abs(remainingPoints) < 0.02f || !TryMoveCamera(step)) targetPointIndex = null;
    }

    // ---- Movement along the path

    private float GetStepPerFrame(float speed) => (speed + Map.Path.GetSegmentLength(cameraPosition.Segment) * Clock.DeltaTime) * 0.1f;

    /// <summary>The highest level that the camera has reached.</summary>
    public int getCurrButtonIndex() => Map.Path.GetLevel(cameraPosition.Lap, Math.Max(0, cameraPosition.Segment - 1));

    // Moves the camera along the path. Returns false if it has reached the beginning of the path or the highest unlocked level.
    private bool TryMoveCamera(float distance)
    {
        if (distance > 0 && getCurrButtonIndex() >= nUnlockedLevel - 1) return false;

        MapPosition previousPosition = cameraPosition;
        cameraPosition = Map.Path.GetPositionAfterMove(cameraPosition, distance);
        if ((cameraPosition.Lap, cameraPosition.Segment) != (previousPosition.Lap, previousPosition.Segment))
        {
            Map.direction = distance > 0 ? 1 : -1;
            updateTravesDistance();
        }
        return cameraPosition != previousPosition;
    }

    /// <summary>Updates the distance that the camera has travelled, and the signs around it.</summary>
    public void updateTravesDistance()
    {
        Map.fCameraTravesDistance = Map.Path.GetDistanceToPassedPoint(cameraPosition);
        Map.processPlaceObjectsDetails();
    }

    // Places the camera above the path. In bends it is on the outer side of the path, because from the middle the signs would hide each other.
    private void PlaceCamera()
    {
        MapPath path = Map.Path;
        Vector3 middleOfBend = (path.GetWorldPosition(cameraPosition, -1) + path.GetWorldPosition(cameraPosition, 3)) / 2;
        Vector3 outwards = path.GetWorldPosition(cameraPosition, 1) - middleOfBend;
        CameraObject.Position = path.GetWorldPosition(cameraPosition) + CameraOutwardDistance * outwards + new Vector3(0, CameraHeight, 0);
        CameraObject.LookAt((path.GetWorldPosition(cameraPosition, 2) + path.GetWorldPosition(cameraPosition, 3)) / 2 + new Vector3(0, CameraTargetHeight, 0));
    }
}

using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// Moves the camera of the level map above the path. It begins with a short flight to the level that was chosen last.
/// After that the player moves the map by dragging and swiping, but never beyond the highest unlocked level.
/// </summary>
public sealed partial class MapLevelCamMove
{
    private const float Height = 1, TargetHeight = 0.62f, OutwardDistance = 1.25f, DragSpeed = 0.75f;
    private const float StopOffset = 0.03f; // how far behind a point the camera stops, as a fraction of the segment that begins there
    private const int FlightStartPoints = 4, FlightEndPoints = 2; // how many points before the sign of a level the flight begins and ends

    /// <summary>Whether the flight to the last chosen level, with which the map opens, is still in progress.</summary>
    public static bool bMapScreenStartAnim = true;

    public int nUnlockedLevel;

    private MapPosition position;
    private int? travelTarget;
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
        int chosen = Math.Min(Map.getCurrentClickedBtnPosIdx(), nUnlockedLevel); // the stored level may be locked
        isTouched = false;
        bMapScreenStartAnim = true;
        position = Map.Path.PositionBefore(chosen, FlightStartPoints);
        TravelTo(chosen);
        updateTravesDistance();

        CameraObject.Get<Camera>()!.Subject = null; // the camera doesn't follow a character, so nothing in front of one has to be drawn transparent
        place();
    }

    public void checkLateUpdate()
    {
        float sixtieths = Clock.DeltaTime * 60;
        if (!bMapScreenStartAnim && QEL_GameView.MapAcceptsInput) processTouches(sixtieths);
        else
        {
            fling = default;
            isTouched = false;
        }
        if (travelTarget is { } point) moveToTarget(point, sixtieths);
        bMapScreenStartAnim &= travelTarget is not null;
        place();
    }

    // ---- Touches

    private void processTouches(float sixtieths)
    {
        for (int i = 0; i < Input.Touches.Count; i++) ProcessTouch(Input.Touches[i], sixtieths);
        if (Map.bButtonClick) fling = default;
        if (fling.IsMoving)
        {
            float step = getStep(fling.Speed) * sixtieths;
            fling = move(isFlingBackward ? -step : step) ? fling.SlowDown(sixtieths) : default;
        }
    }

    private void ProcessTouch(Touch touch, float sixtieths)
    {
        float y = Screen.Height - touch.Position.Y;
        // A touch that began on a dialog or during the opening flight is treated as if it began now.
        if (touch.Phase == TouchPhase.Began || !isTouched)
        {
            isTouched = true;
            fling = default;
            travelTarget = null;
            fStartTime = QEL_Hero.Now;
            touchBegenY = prevTouchY = pPrevY = y;
        }
        switch (touch.Phase)
        {
            case TouchPhase.Moved when y != prevTouchY:
                drag(touchBegenY - y, sixtieths);
                // If the finger has changed its direction, the distance is measured from the turning point.
                if ((prevTouchY - pPrevY) * (y - prevTouchY) < 0) touchBegenY = prevTouchY;
                pPrevY = prevTouchY;
                prevTouchY = y;
                break;
            case TouchPhase.Ended:
                float distance = touchBegenY - y;
                fling = KineticScroll.FromSwipe(distance / Screen.Height, QEL_Hero.Now - fStartTime);
                isFlingBackward = distance > 0;
                isTouched = false;
                break;
            case TouchPhase.Cancelled:
                isTouched = false;
                break;
        }
    }

    // Dragging downwards moves the camera towards higher levels. The distance is positive if the finger has moved upwards.
    private void drag(float distance, float sixtieths)
    {
        if (distance == 0 || Map.bButtonClick) return;
        float step = getStep(DragSpeed) * sixtieths;
        move(distance > 0 ? -step : step);
    }

    // ---- Automatic movement: when the map opens, and when the player selects a level with keys or the wheel

    /// <summary>Lets the camera travel until the sign of this level is the second visible one.</summary>
    internal void TravelTo(int level)
    {
        fling = default;
        travelTarget = Math.Max(0, level - FlightEndPoints);
    }

    /// <summary>The level whose sign is the second visible one.</summary>
    internal int LevelInView => Map.Path.CountPassedPoints(position) + FlightEndPoints;

    private void moveToTarget(int point, float sixtieths)
    {
        float segmentLength = Map.Path.SegmentLength(position.Segment);
        float remaining = point + StopOffset - Map.Path.CountPassedPoints(position) - position.DistanceInSegment / segmentLength;
        float fastest = bMapScreenStartAnim ? 0.08f : 0.3f;
        float step = Math.Clamp(remaining * 0.12f, -fastest, fastest) * sixtieths * segmentLength;
        if (MathF.Abs(remaining) < 0.02f || !move(step)) travelTarget = null;
    }

    // ---- Movement along the path

    private float getStep(float speed) => (speed + Map.Path.SegmentLength(position.Segment) * Clock.DeltaTime) * 0.1f;

    /// <summary>The highest level that the camera has reached.</summary>
    public int getCurrButtonIndex() => Map.Path.LevelAt(position.Lap, Math.Max(0, position.Segment - 1));

    // Moves the camera along the path. Returns false if it has reached the beginning of the path or the highest unlocked level.
    private bool move(float distance)
    {
        if (distance > 0 && getCurrButtonIndex() >= nUnlockedLevel - 1) return false;

        MapPosition before = position;
        position = Map.Path.Move(position, distance);
        if ((position.Lap, position.Segment) != (before.Lap, before.Segment))
        {
            Map.direction = distance > 0 ? 1 : -1;
            updateTravesDistance();
        }
        return position != before;
    }

    /// <summary>Updates the distance that the camera has travelled, and the signs around it.</summary>
    public void updateTravesDistance()
    {
        Map.fCameraTravesDistance = Map.Path.DistanceTo(position);
        Map.processPlaceObjectsDetails();
    }

    // Places the camera above the path. In bends it is on the outer side of the path, because from the middle the signs would hide each other.
    private void place()
    {
        MapPath path = Map.Path;
        Vector3 middleOfBend = (path.ToWorld(position, -1) + path.ToWorld(position, 3)) / 2;
        Vector3 outwards = path.ToWorld(position, 1) - middleOfBend;
        CameraObject.Position = path.ToWorld(position) + OutwardDistance * outwards + new Vector3(0, Height, 0);
        CameraObject.LookAt((path.ToWorld(position, 2) + path.ToWorld(position, 3)) / 2 + new Vector3(0, TargetHeight, 0));
    }
}

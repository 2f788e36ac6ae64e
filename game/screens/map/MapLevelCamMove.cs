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
    private const float StopOffset = 0.03f; // where the camera stops behind a point, as a part of the segment that begins there
    private const int FlightStartPoints = 4, FlightEndPoints = 2;

    /// <summary>Whether the flight at the beginning is still going on.</summary>
    public static bool bMapScreenStartAnim = true;

    public int nUnlockedLevel;

    private MapPosition position;
    private int? travelTarget;
    private KineticScroll fling;
    private bool isFlingBackward, isTouched;

    // The touch: where it began or changed its direction, its last two positions, and when it began.
    // Positions are measured from the top of the screen.
    private float touchBegenY, prevTouchY, pPrevY, fStartTime;

    private static MapAPI Map => QEL_GameView.pMapObj;

    private static SceneObject CameraObject => QEL_GameView.pHero._MainCam;

    public void setCameraStartPos()
    {
        nUnlockedLevel = Map.getUnlockedLevel();
        int chosen = Math.Min(Map.getCurrentClickedBtnPosIdx(), nUnlockedLevel); // the stored level may be locked
        (isTouched, bMapScreenStartAnim) = (false, true);
        position = Map.Path.PositionBefore(chosen, FlightStartPoints);
        TravelTo(chosen);
        updateTravesDistance();

        CameraObject.Get<Camera>()!.Subject = null; // the camera follows nobody, so nothing has to be drawn transparent
        place();
    }

    public void checkLateUpdate()
    {
        float sixtieths = Clock.DeltaTime * 60;
        if (!bMapScreenStartAnim && QEL_GameView.MapAcceptsInput) processTouches(sixtieths);
        else (fling, isTouched) = (default, false);
        if (travelTarget is { } point) moveToTarget(point, sixtieths);
        bMapScreenStartAnim &= travelTarget is not null;
        place();
    }

    // ---- Touches

    private void processTouches(float sixtieths)
    {
        for (int i = 0; i < Input.Touches.Count; i++) processTouches(Input.Touches[i], sixtieths);
        if (Map.bButtonClick) fling = default;
        if (fling.IsMoving)
        {
            float step = getStep(fling.Speed) * sixtieths;
            fling = move(isFlingBackward ? -step : step) ? fling.SlowDown(sixtieths) : default;
        }
    }

    private void processTouches(Touch touch, float sixtieths)
    {
        float y = Screen.Height - touch.Position.Y;
        // A touch that began on a dialog or during the flight is treated as if it began now.
        if (touch.Phase == TouchPhase.Began || !isTouched)
        {
            (fling, travelTarget, fStartTime, isTouched) = (default, null, QEL_Hero.Now, true);
            touchBegenY = prevTouchY = pPrevY = y;
        }
        switch (touch.Phase)
        {
            case TouchPhase.Moved when y != prevTouchY:
                drag(touchBegenY - y, sixtieths);
                // If the finger changes its direction, the distance is measured from there.
                if ((prevTouchY - pPrevY) * (y - prevTouchY) < 0) touchBegenY = prevTouchY;
                (pPrevY, prevTouchY) = (prevTouchY, y);
                break;
            case TouchPhase.Ended:
                float distance = touchBegenY - y;
                (fling, isFlingBackward, isTouched) = (KineticScroll.FromSwipe(distance / Screen.Height, QEL_Hero.Now - fStartTime), distance > 0, false);
                break;
            case TouchPhase.Cancelled:
                isTouched = false;
                break;
        }
    }

    // Dragging downwards moves the camera forwards.
    private void drag(float distance, float sixtieths)
    {
        if (distance == 0 || Map.bButtonClick) return;
        float step = getStep(DragSpeed) * sixtieths;
        move(distance > 0 ? -step : step);
    }

    // ---- Automatic movement: when the map opens, and when the player selects a level with keys or the wheel

    /// <summary>Moves the camera until the sign of this level is the second one in the picture.</summary>
    internal void TravelTo(int level) => (fling, travelTarget) = (default, Math.Max(0, level - FlightEndPoints));

    /// <summary>The level whose sign is the second one in the picture.</summary>
    internal int LevelInView => Map.Path.CountPassedPoints(position) + FlightEndPoints;

    private void moveToTarget(int point, float sixtieths)
    {
        float remaining = point + StopOffset - Map.Path.CountPassedPoints(position) - position.DistanceInSegment / Map.Path.SegmentLength(position.Segment);
        float fastest = bMapScreenStartAnim ? 0.08f : 0.3f;
        float step = Math.Clamp(remaining * 0.12f, -fastest, fastest) * sixtieths * Map.Path.SegmentLength(position.Segment);
        if (MathF.Abs(remaining) < 0.02f || !move(step)) travelTarget = null;
    }

    // ---- Movement along the path

    private float getStep(float speed) => (speed + Map.Path.SegmentLength(position.Segment) * Clock.DeltaTime) * 0.1f;

    /// <summary>The highest level that the camera has reached.</summary>
    public int getCurrButtonIndex() => Map.Path.LevelAt(position.Lap, Math.Max(0, position.Segment - 1));

    // Moves the camera along the path. Returns false if it can't go any further.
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

    /// <summary>Stores how far the camera has moved, and updates the signs around it.</summary>
    public void updateTravesDistance()
    {
        Map.fCameraTravesDistance = Map.Path.DistanceTo(position);
        Map.processPlaceObjectsDetails();
    }

    // In bends the camera is on the outer side of the path. From there the signs are side by side, while from the middle they would hide each other.
    private void place()
    {
        MapPath way = Map.Path;
        Vector3 outwards = way.ToWorld(position, 1) - (way.ToWorld(position, -1) + way.ToWorld(position, 3)) / 2;
        CameraObject.Position = way.ToWorld(position) + OutwardDistance * outwards + new Vector3(0, Height, 0);
        CameraObject.LookAt((way.ToWorld(position, 2) + way.ToWorld(position, 3)) / 2 + new Vector3(0, TargetHeight, 0));
    }
}

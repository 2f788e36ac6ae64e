using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// Moves the camera of the level map above the path. It begins with a short flight to the level that was chosen last.
/// After that the player moves the map by dragging and swiping, but never beyond the highest unlocked level.
/// </summary>
public sealed partial class MapLevelCamMove
{
    private const float Height = 1, LooksAt = 0.62f, Wide = 1.25f, DragSpeed = 0.75f;
    private const float StopsBehind = 0.03f; // where the camera stops behind a point, as a part of the segment that begins there
    private const int FlightBegins = 4, FlightEnds = 2;

    /// <summary>Whether the flight at the beginning is still going on.</summary>
    public static bool bMapScreenStartAnim = true;

    public int nUnlockedLevel;

    private MapSpot spot;
    private int? travelsTo;
    private Fling fling;
    private bool pushedBack, held;

    // The touch: where it began or changed its direction, its last two positions, and when it began.
    // Positions are measured from the top of the screen.
    private float touchBegenY, prevTouchY, pPrevY, fStartTime;

    private static MapAPI Map => QEL_GameView.pMapObj;

    private static SceneObject Eye => QEL_GameView.pHero._MainCam;

    public void setCameraStartPos()
    {
        nUnlockedLevel = Map.getUnlockedLevel();
        int chosen = Math.Min(Map.getCurrentClickedBtnPosIdx(), nUnlockedLevel); // the stored level may be locked
        (held, bMapScreenStartAnim) = (false, true);
        spot = Map.Way.Before(chosen, FlightBegins);
        TravelTo(chosen);
        updateTravesDistance();

        Eye.Get<Camera>()!.Subject = null; // the camera follows nobody, so nothing has to be drawn transparent
        place();
    }

    public void checkLateUpdate()
    {
        float sixtieths = Clock.Frame * 60;
        if (!bMapScreenStartAnim && QEL_GameView.MapListens) follow(sixtieths);
        else (fling, held) = (default, false);
        if (travelsTo is { } point) travel(point, sixtieths);
        bMapScreenStartAnim &= travelsTo is not null;
        place();
    }

    // ---- Touches

    private void follow(float sixtieths)
    {
        for (int i = 0; i < Input.Touches.Count; i++) follow(Input.Touches[i], sixtieths);
        if (Map.bButtonClick) fling = default;
        if (fling.Glides)
        {
            float step = stepAt(fling.Speed) * sixtieths;
            fling = move(pushedBack ? -step : step) ? fling.After(sixtieths) : default;
        }
    }

    private void follow(Touch touch, float sixtieths)
    {
        float y = Screen.Height - touch.Position.Y;
        // A touch that began on a dialog or during the flight is treated as if it began now.
        if (touch.Phase == TouchPhase.Began || !held)
        {
            (fling, travelsTo, fStartTime, held) = (default, null, QEL_Hero.Now, true);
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
                (fling, pushedBack, held) = (Fling.Of(distance / Screen.Height, QEL_Hero.Now - fStartTime), distance > 0, false);
                break;
            case TouchPhase.Cancelled:
                held = false;
                break;
        }
    }

    // Dragging downwards moves the camera forwards.
    private void drag(float distance, float sixtieths)
    {
        if (distance == 0 || Map.bButtonClick) return;
        float step = stepAt(DragSpeed) * sixtieths;
        move(distance > 0 ? -step : step);
    }

    // ---- Automatic movement: when the map opens, and when the player selects a level with keys or the wheel

    /// <summary>Moves the camera until the sign of this level is the second one in the picture.</summary>
    internal void TravelTo(int level) => (fling, travelsTo) = (default, Math.Max(0, level - FlightEnds));

    /// <summary>The level whose sign is the second one in the picture.</summary>
    internal int Ahead => Map.Way.PointsBehind(spot) + FlightEnds;

    private void travel(int point, float sixtieths)
    {
        float remaining = point + StopsBehind - Map.Way.PointsBehind(spot) - spot.Beyond / Map.Way.Long(spot.Segment);
        float fastest = bMapScreenStartAnim ? 0.08f : 0.3f;
        float step = Math.Clamp(remaining * 0.12f, -fastest, fastest) * sixtieths * Map.Way.Long(spot.Segment);
        if (MathF.Abs(remaining) < 0.02f || !move(step)) travelsTo = null;
    }

    // ---- Movement along the path

    private float stepAt(float speed) => (speed + Map.Way.Long(spot.Segment) * Clock.Frame) * 0.1f;

    /// <summary>The highest level that the camera has reached.</summary>
    public int getCurrButtonIndex() => Map.Way.LevelAt(spot.Lap, Math.Max(0, spot.Segment - 1));

    // Moves the camera along the path. Returns false if it can't go any further.
    private bool move(float distance)
    {
        if (distance > 0 && getCurrButtonIndex() >= nUnlockedLevel - 1) return false;

        MapSpot before = spot;
        spot = Map.Way.Go(spot, distance);
        if ((spot.Lap, spot.Segment) != (before.Lap, before.Segment))
        {
            Map.direction = distance > 0 ? 1 : -1;
            updateTravesDistance();
        }
        return spot != before;
    }

    /// <summary>Stores how far the camera has moved, and updates the signs around it.</summary>
    public void updateTravesDistance()
    {
        Map.fCameraTravesDistance = Map.Way.Travelled(spot);
        Map.processPlaceObjectsDetails();
    }

    // In bends the camera is on the outer side of the path. From there the signs are side by side, while from the middle they would hide each other.
    private void place()
    {
        MapWay way = Map.Way;
        Vector3 outwards = way.Place(spot, 1) - (way.Place(spot, -1) + way.Place(spot, 3)) / 2;
        Eye.Position = way.Place(spot) + Wide * outwards + new Vector3(0, Height, 0);
        Eye.LookAt((way.Place(spot, 2) + way.Place(spot, 3)) / 2 + new Vector3(0, LooksAt, 0));
    }
}

using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// The camera of the level map. It rides above the way: a short flight to the level that was chosen last, then where the
/// player drags or pushes it, never beyond the highest open level.
/// </summary>
public sealed partial class MapLevelCamMove
{
    private const float Height = 1, LooksAt = 0.62f, Wide = 1.25f, DragSpeed = 0.75f;
    private const float StopsBehind = 0.03f; // a point of the way, in the stretch that begins there
    private const int FlightBegins = 4, FlightEnds = 2;

    /// <summary>The flight at the beginning.</summary>
    public static bool bMapScreenStartAnim = true;

    public int nUnlockedLevel;

    private MapSpot spot;
    private int? travelsTo;
    private Fling fling;
    private bool pushedBack, held;

    // The finger: where it began or turned, and the last two places, all from the top of the screen.
    private float touchBegenY, prevTouchY, pPrevY, fStartTime;

    private static MapAPI Map => QEL_GameView.pMapObj;

    private static SceneObject Eye => QEL_GameView.pHero._MainCam;

    public void setCameraStartPos()
    {
        nUnlockedLevel = Map.getUnlockedLevel();
        int chosen = Math.Min(Map.getCurrentClickedBtnPosIdx(), nUnlockedLevel); // the store may name a level that is closed
        (held, bMapScreenStartAnim) = (false, true);
        spot = Map.Way.Before(chosen, FlightBegins);
        TravelTo(chosen);
        updateTravesDistance();

        Eye.Get<Camera>()!.Subject = null; // nobody is followed, so nothing is in the way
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

    // ---- The player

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
        // Who came down on a card, or while the camera flew, begins here.
        if (touch.Phase == TouchPhase.Began || !held)
        {
            (fling, travelsTo, fStartTime, held) = (default, null, QEL_Hero.Now, true);
            touchBegenY = prevTouchY = pPrevY = y;
        }
        switch (touch.Phase)
        {
            case TouchPhase.Moved when y != prevTouchY:
                drag(touchBegenY - y, sixtieths);
                // Where it turns round, its way begins anew.
                if ((prevTouchY - pPrevY) * (y - prevTouchY) < 0) touchBegenY = prevTouchY;
                (pPrevY, prevTouchY) = (prevTouchY, y);
                break;
            case TouchPhase.Ended:
                float way = touchBegenY - y;
                (fling, pushedBack, held) = (Fling.Of(way / Screen.Height, QEL_Hero.Now - fStartTime), way > 0, false);
                break;
            case TouchPhase.Cancelled:
                held = false;
                break;
        }
    }

    // Downwards draws the town nearer.
    private void drag(float way, float sixtieths)
    {
        if (way == 0 || Map.bButtonClick) return;
        float step = stepAt(DragSpeed) * sixtieths;
        move(way > 0 ? -step : step);
    }

    // ---- By itself: when the map opens, and by keys or wheel

    /// <summary>On to where that level stands second in the picture.</summary>
    internal void TravelTo(int level) => (fling, travelsTo) = (default, Math.Max(0, level - FlightEnds));

    /// <summary>The level that stands second in the picture.</summary>
    internal int Ahead => Map.Way.PointsBehind(spot) + FlightEnds;

    private void travel(int point, float sixtieths)
    {
        float left = point + StopsBehind - Map.Way.PointsBehind(spot) - spot.Beyond / Map.Way.Long(spot.Segment);
        float fastest = bMapScreenStartAnim ? 0.08f : 0.3f;
        float step = Math.Clamp(left * 0.12f, -fastest, fastest) * sixtieths * Map.Way.Long(spot.Segment);
        if (MathF.Abs(left) < 0.02f || !move(step)) travelsTo = null;
    }

    // ---- The way

    private float stepAt(float speed) => (speed + Map.Way.Long(spot.Segment) * Clock.Frame) * 0.1f;

    /// <summary>The highest level that the camera has reached.</summary>
    public int getCurrButtonIndex() => Map.Way.LevelAt(spot.Lap, Math.Max(0, spot.Segment - 1));

    // False where the way ends for now.
    private bool move(float way)
    {
        if (way > 0 && getCurrButtonIndex() >= nUnlockedLevel - 1) return false;

        MapSpot before = spot;
        spot = Map.Way.Go(spot, way);
        if ((spot.Lap, spot.Segment) != (before.Lap, before.Segment))
        {
            Map.direction = way > 0 ? 1 : -1;
            updateTravesDistance();
        }
        return spot != before;
    }

    /// <summary>Tells the map how far the camera has come, so that it shows the signs there.</summary>
    public void updateTravesDistance()
    {
        Map.fCameraTravesDistance = Map.Way.Travelled(spot);
        Map.processPlaceObjectsDetails();
    }

    // It rides wide round bends. From there the signs stand side by side, which from the middle hide each other.
    private void place()
    {
        MapWay way = Map.Way;
        Vector3 outwards = way.Place(spot, 1) - (way.Place(spot, -1) + way.Place(spot, 3)) / 2;
        Eye.Position = way.Place(spot) + Wide * outwards + new Vector3(0, Height, 0);
        Eye.LookAt((way.Place(spot, 2) + way.Place(spot, 3)) / 2 + new Vector3(0, LooksAt, 0));
    }
}

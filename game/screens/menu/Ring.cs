using Engine;

namespace Game;

/// <summary>
/// The ring of characters and the eye that goes round it: a finger drags it, a push carries it one place on,
/// an arrow turns it by one, a tap calls whoever stands there, and it always comes to rest on somebody.
/// </summary>
public sealed class Ring
{
    public const float First = 270, Spacing = 20;

    private const int Places = 13;
    private const float DegreesPerPixel = 0.065f, PushPixelsPerSecond = 700, ArrowTurnsPerSecond = 1.5f;

    // A finger that taps is never quite still.
    private const float TapPixels = 15;

    // Of what is left of the way, so much more with every sixtieth of a second.
    private const float PushGrows = 0.05f, RestGrows = 0.065f;

    private float began, beganAt;
    private bool dragging, pushed, leftArea;

    /// <summary>Degrees on the eye's circle. The first character stands at <see cref="First"/>.</summary>
    public float Angle { get; set; } = First;

    /// <summary>Where a finger took hold of it.</summary>
    public float Grip { get; set; } = First;

    /// <summary>Where a push carries it.</summary>
    public float PushedTo { get; set; }

    /// <summary>How much of what is left of the way it goes in the next sixtieth of a second.</summary>
    public float Part { get; set; }

    /// <summary>An arrow turns the ring. Fingers wait meanwhile.</summary>
    public bool Turning { get; set; }

    public float TurnsFrom { get; set; }
    public float TurnsTo { get; set; }
    public float TurnBegan { get; set; }

    public static float Last => AngleOf(Places - 1);

    public static float AngleOf(int place) => First + Spacing * place;

    /// <summary>Who stands nearest to the middle.</summary>
    public static int PlaceAt(float angle) => (int)MathF.Round((angle - First) / Spacing);

    /// <summary>How much larger than life he is there: the nearer to the middle, the larger.</summary>
    public static float? SizeAt(float angle, int centre)
    {
        const float Reach = 18, Growth = 0.18f;
        float away = MathF.Abs(angle - AngleOf(centre));
        return away > Reach ? null : 1 + (1 - away / Reach) * Growth;
    }

    /// <summary>An arrow has called somebody, and another one still stands in the middle.</summary>
    public bool Calls => Turning && PlaceAt(TurnsTo) != PlaceAt(Angle);

    /// <summary>So many places further to the left or to the right than it turns already, unless there is none.</summary>
    public bool TurnBy(int places, float now)
    {
        int from = PlaceAt(Turning ? TurnsTo : Angle), to = Math.Clamp(from + places, 0, Places - 1);
        if (to == from) return false;
        (TurnsFrom, TurnsTo, TurnBegan, Turning) = (Angle, AngleOf(to), now, true);
        dragging = pushed = false; // a finger on an arrow means nobody behind it
        return true;
    }

    /// <summary>One frame. The finger's phase stays the last one until another finger comes. True when it has tapped, not dragged.</summary>
    public bool Step(TouchPhase phase, float x, bool inArea, float now, float seconds)
    {
        bool tapped = phase == TouchPhase.Ended && inArea && dragging && MathF.Abs(began - x) < TapPixels;
        if (Turning) turn(now);
        else follow(phase, x, inArea, now, seconds * 60);
        Angle = Math.Clamp(Angle, First, Last);
        return tapped;
    }

    /// <summary>Stands before one of them at once.</summary>
    public void StandBefore(int place)
    {
        Angle = AngleOf(place);
        Turning = dragging = pushed = false;
        Part = 0;
    }

    private void turn(float now)
    {
        float gone = Math.Min(1, (now - TurnBegan) * ArrowTurnsPerSecond);
        Angle = TurnsFrom + (TurnsTo - TurnsFrom) * gone;
        Turning = gone < 1;
        Part = 0;
    }

    private void follow(TouchPhase phase, float x, bool inArea, float now, float sixtieths)
    {
        if (phase is TouchPhase.Ended or TouchPhase.Cancelled)
        {
            if (dragging) letGo(x, now, pushes: phase == TouchPhase.Ended);
            comeToRest(sixtieths);
            return;
        }
        // A finger that comes from outside or goes there turns nothing any more.
        leftArea = !inArea || leftArea && phase != TouchPhase.Began;
        if (leftArea) return;

        if (phase == TouchPhase.Began) (began, beganAt, Grip, dragging, pushed, Part) = (x, now, Angle, true, false, 0);
        else if (phase == TouchPhase.Moved && dragging) Angle = Grip + (began - x) * DegreesPerPixel;
    }

    private void letGo(float x, float now, bool pushes)
    {
        float seconds = now - beganAt, speed = seconds > 0 ? MathF.Abs(began - x) / seconds : 0;
        (dragging, pushed, Part) = (false, pushes && speed > PushPixelsPerSecond, 0);
        PushedTo = Angle + Spacing * MathF.Sign(began - x);
    }

    private void comeToRest(float sixtieths)
    {
        Angle += ((pushed ? PushedTo : AngleOf(PlaceAt(Angle))) - Angle) * Math.Min(1, Part);
        Part += sixtieths * (pushed ? PushGrows : RestGrows);
        if (pushed && Part > 1) (pushed, Part) = (false, 0);
    }
}

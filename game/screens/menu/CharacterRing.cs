using Engine;

namespace Game;

/// <summary>
/// Controls how the ring of characters in the menu turns, by moving the camera round it. Dragging turns the ring with the finger. A swipe or
/// an arrow button turns it by one character, and a tap brings a character to the front. The ring always stops with a character in front.
/// </summary>
public sealed class Ring
{
    public const float FirstAngle = 270, AngleSpacing = 20;

    private const int CharacterCount = 13;
    private const float DegreesPerPixel = 0.065f, SwipePixelsPerSecond = 700, ArrowTurnsPerSecond = 1.5f;

    // A touch that moves by less than this counts as a tap, because a finger is never completely still.
    private const float MaxTapPixels = 15;

    // How much TurnFraction increases in 1/60 s: after a swipe, and after a drag.
    private const float SwipeFractionStep = 0.05f, RestFractionStep = 0.065f;

    private float touchX, touchTime;
    private bool isDragging, wasSwiped, hasLeftArea;

    /// <summary>The position of the camera on its circle, in degrees. At FirstCharacterAngle, the first character is in front.</summary>
    public float Angle { get; set; } = FirstAngle;

    /// <summary>The angle of the ring when a finger touched it.</summary>
    public float AngleAtTouch { get; set; } = FirstAngle;

    /// <summary>The angle to which a swipe turns the ring.</summary>
    public float SwipeTarget { get; set; }

    /// <summary>The fraction of the remaining angle by which the ring turns in the next frame. Values above 1 count as 1.</summary>
    public float TurnFraction { get; set; }

    /// <summary>Whether the ring is turning because of an arrow button, a key or a tap. Touches have no effect until it has stopped.</summary>
    public bool IsTurning { get; set; }

    public float TurnStart { get; set; }
    public float TurnTarget { get; set; }
    public float TurnStartTime { get; set; }

    public static float LastAngle => AngleOf(CharacterCount - 1);

    public static float AngleOf(int place) => FirstAngle + AngleSpacing * place;

    /// <summary>Returns the index of the character that is nearest to this angle of the camera.</summary>
    public static int PositionAt(float angle) => (int)MathF.Round((angle - FirstAngle) / AngleSpacing);

    /// <summary>Returns the scale of a character near the front, which is largest exactly in front. Null if the character is too far away.</summary>
    public static float? ScaleAt(float angle, int centre)
    {
        const float Reach = 18, Growth = 0.18f;
        float distance = MathF.Abs(angle - AngleOf(centre));
        return distance > Reach ? null : 1 + (1 - distance / Reach) * Growth;
    }

    /// <summary>Whether the ring is turning to a character that isn't in front yet.</summary>
    public bool IsTurningToOther => IsTurning && PositionAt(TurnTarget) != PositionAt(Angle);

    /// <summary>
    /// Turns the ring by a number of characters. If it is already turning, they are counted from the character at which it will stop.
    /// Returns false if there is no further character in that direction.
    /// </summary>
    public bool TurnBy(int places, float now)
    {
        int from = PositionAt(IsTurning ? TurnTarget : Angle), to = Math.Clamp(from + places, 0, CharacterCount - 1);
        if (to == from) return false;
        IsTurning = true;
        TurnStart = Angle;
        TurnTarget = AngleOf(to);
        TurnStartTime = now;
        isDragging = wasSwiped = false; // a touch on an arrow button must not also drag the ring behind it
        return true;
    }

    /// <summary>
    /// Updates the ring for one frame. The phase is that of the last touch, even if the touch ended long ago.
    /// Returns whether a tap has ended in this frame.
    /// </summary>
    public bool Update(TouchPhase phase, float x, bool inArea, float now, float seconds)
    {
        bool tapped = phase == TouchPhase.Ended && inArea && isDragging && MathF.Abs(touchX - x) < MaxTapPixels;
        if (IsTurning) updateTurn(now);
        else followTouch(phase, x, inArea, now, seconds * 60);
        Angle = Math.Clamp(Angle, FirstAngle, LastAngle);
        return tapped;
    }

    /// <summary>Puts a character in front without an animation.</summary>
    public void SetFront(int place)
    {
        Angle = AngleOf(place);
        IsTurning = isDragging = wasSwiped = false;
        TurnFraction = 0;
    }

    private void updateTurn(float now)
    {
        float progress = Math.Min(1, (now - TurnStartTime) * ArrowTurnsPerSecond);
        Angle = TurnStart + (TurnTarget - TurnStart) * progress;
        IsTurning = progress < 1;
        TurnFraction = 0;
    }

    private void followTouch(TouchPhase phase, float x, bool inArea, float now, float sixtieths)
    {
        if (phase is TouchPhase.Ended or TouchPhase.Cancelled)
        {
            if (isDragging) endDrag(x, now, isSwipe: phase == TouchPhase.Ended);
            comeToRest(sixtieths);
            return;
        }
        // A touch that begins outside the area or leaves it has no further effect.
        hasLeftArea = !inArea || hasLeftArea && phase != TouchPhase.Began;
        if (hasLeftArea) return;

        if (phase == TouchPhase.Began) beginDrag(x, now);
        else if (phase == TouchPhase.Moved && isDragging) Angle = AngleAtTouch + (touchX - x) * DegreesPerPixel;
    }

    private void beginDrag(float x, float now)
    {
        isDragging = true;
        wasSwiped = false;
        touchX = x;
        touchTime = now;
        AngleAtTouch = Angle;
        TurnFraction = 0;
    }

    private void endDrag(float x, float now, bool isSwipe)
    {
        float seconds = now - touchTime;
        float pixelsPerSecond = seconds > 0 ? MathF.Abs(touchX - x) / seconds : 0;
        isDragging = false;
        wasSwiped = isSwipe && pixelsPerSecond > SwipePixelsPerSecond;
        TurnFraction = 0;
        SwipeTarget = Angle + AngleSpacing * MathF.Sign(touchX - x);
    }

    private void comeToRest(float sixtieths)
    {
        float targetAngle = wasSwiped ? SwipeTarget : AngleOf(PositionAt(Angle));
        Angle += (targetAngle - Angle) * Math.Min(1, TurnFraction);
        TurnFraction += sixtieths * (wasSwiped ? SwipeFractionStep : RestFractionStep);
        if (wasSwiped && TurnFraction > 1)
        {
            wasSwiped = false;
            TurnFraction = 0;
        }
    }
}

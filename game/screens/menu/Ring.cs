using Engine;

namespace Game;

/// <summary>
/// Controls the ring of characters, round which the camera moves. A finger drags the ring, a swipe turns it by one character, and
/// so does an arrow. A tap brings a character to the front. The ring always comes to rest with a character in front.
/// </summary>
public sealed class Ring
{
    public const float FirstAngle = 270, AngleSpacing = 20;

    private const int CharacterCount = 13;
    private const float DegreesPerPixel = 0.065f, SwipePixelsPerSecond = 700, ArrowTurnsPerSecond = 1.5f;

    // A tap may move by this many pixels, because a finger is never completely still.
    private const float MaxTapPixels = 15;

    // How much TurnFraction grows in 1/60 s: after a swipe, and when the ring comes to rest.
    private const float SwipeFractionStep = 0.05f, RestFractionStep = 0.065f;

    private float touchX, touchTime;
    private bool isDragging, wasSwiped, hasLeftArea;

    /// <summary>The position of the camera on its circle, in degrees. The first character is at <see cref="FirstAngle"/>.</summary>
    public float Angle { get; set; } = FirstAngle;

    /// <summary>The angle of the ring when a finger touched it.</summary>
    public float AngleAtTouch { get; set; } = FirstAngle;

    /// <summary>The angle to which a swipe turns the ring.</summary>
    public float SwipeTarget { get; set; }

    /// <summary>Which part of the remaining angle the ring turns in the next frame. From 1 on, it is the whole angle.</summary>
    public float TurnFraction { get; set; }

    /// <summary>Whether an arrow, a key or a tap is turning the ring. Touches have no effect meanwhile.</summary>
    public bool IsTurning { get; set; }

    public float TurnStart { get; set; }
    public float TurnTarget { get; set; }
    public float TurnStartTime { get; set; }

    public static float LastAngle => AngleOf(CharacterCount - 1);

    public static float AngleOf(int place) => FirstAngle + AngleSpacing * place;

    /// <summary>Returns the position of the character that is nearest to the front.</summary>
    public static int PositionAt(float angle) => (int)MathF.Round((angle - FirstAngle) / AngleSpacing);

    /// <summary>Returns the scale of a character near the front, who is largest in the middle. Null if he is too far away.</summary>
    public static float? ScaleAt(float angle, int centre)
    {
        const float Reach = 18, Growth = 0.18f;
        float distance = MathF.Abs(angle - AngleOf(centre));
        return distance > Reach ? null : 1 + (1 - distance / Reach) * Growth;
    }

    /// <summary>Whether the ring is turning to another character than the one who is in front now.</summary>
    public bool IsTurningToOther => IsTurning && PositionAt(TurnTarget) != PositionAt(Angle);

    /// <summary>
    /// Turns the ring by some characters, counted from where the current turn ends. Returns false if there are no more in that direction.
    /// </summary>
    public bool TurnBy(int places, float now)
    {
        int from = PositionAt(IsTurning ? TurnTarget : Angle), to = Math.Clamp(from + places, 0, CharacterCount - 1);
        if (to == from) return false;
        (TurnStart, TurnTarget, TurnStartTime, IsTurning) = (Angle, AngleOf(to), now, true);
        isDragging = wasSwiped = false; // a touch on an arrow must not drag the character behind it
        return true;
    }

    /// <summary>
    /// Updates the ring for one frame. The phase is that of the last touch, even if it is long over.
    /// Returns true if the touch was a tap and not a drag.
    /// </summary>
    public bool Update(TouchPhase phase, float x, bool inArea, float now, float seconds)
    {
        bool tapped = phase == TouchPhase.Ended && inArea && isDragging && MathF.Abs(touchX - x) < MaxTapPixels;
        if (IsTurning) updateTurn(now);
        else followTouch(phase, x, inArea, now, seconds * 60);
        Angle = Math.Clamp(Angle, FirstAngle, LastAngle);
        return tapped;
    }

    /// <summary>Puts a character in front at once.</summary>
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
        // A touch that begins outside the area or leaves it has no effect any more.
        hasLeftArea = !inArea || hasLeftArea && phase != TouchPhase.Began;
        if (hasLeftArea) return;

        if (phase == TouchPhase.Began) (touchX, touchTime, AngleAtTouch, isDragging, wasSwiped, TurnFraction) = (x, now, Angle, true, false, 0);
        else if (phase == TouchPhase.Moved && isDragging) Angle = AngleAtTouch + (touchX - x) * DegreesPerPixel;
    }

    private void endDrag(float x, float now, bool isSwipe)
    {
        float seconds = now - touchTime, speed = seconds > 0 ? MathF.Abs(touchX - x) / seconds : 0;
        (isDragging, wasSwiped, TurnFraction) = (false, isSwipe && speed > SwipePixelsPerSecond, 0);
        SwipeTarget = Angle + AngleSpacing * MathF.Sign(touchX - x);
    }

    private void comeToRest(float sixtieths)
    {
        Angle += ((wasSwiped ? SwipeTarget : AngleOf(PositionAt(Angle))) - Angle) * Math.Min(1, TurnFraction);
        TurnFraction += sixtieths * (wasSwiped ? SwipeFractionStep : RestFractionStep);
        if (wasSwiped && TurnFraction > 1) (wasSwiped, TurnFraction) = (false, 0);
    }
}

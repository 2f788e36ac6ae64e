using Engine;

namespace Game;

/// <summary>
/// Controls how the ring of characters in the character menu turns. The characters stand still, and the camera moves round them. Dragging turns the
/// ring with the finger. A swipe or an arrow button turns it by one character, and a tap on a character brings it to the front. The ring always
/// stops with a character in front. Each character has an index in the ring, and the index of the first one is 0.
/// </summary>
public sealed class CharacterRing
{
    public const float FirstCharacterAngle = 270, DegreesBetweenCharacters = 20;

    private const int CharacterCount = 13;
    private const float DegreesPerPixel = 0.065f, MinSwipePixelsPerSecond = 700, ArrowTurnsPerSecond = 1.5f;

    // If a touch moves by less than this, it is a tap and not a drag, because a finger is never completely still.
    private const float MaxTapMovementPixels = 15;

    // TurnFraction increases by one of these values in each 1/60 s, after a swipe or after a drag.
    private const float SwipeFractionPerFrame = 0.05f, RestFractionPerFrame = 0.065f;

    private float touchStartX, touchStartTime;
    private bool isDragging, wasSwiped, hasTouchLeftArea;

    /// <summary>The position of the camera on its circle round the ring, in degrees. It determines which character is in front.</summary>
    public float Angle { get; set; } = FirstCharacterAngle;

    /// <summary>The position of the camera at the beginning of the current or last drag.</summary>
    public float AngleAtTouch { get; set; } = FirstCharacterAngle;

    /// <summary>The position to which a swipe moves the camera.</summary>
    public float SwipeTargetAngle { get; set; }

    /// <summary>After a touch, the camera moves by this fraction of the remaining angle in the next frame. Values above 1 count as 1.</summary>
    public float TurnFraction { get; set; }

    /// <summary>Whether the ring is turning because of an arrow button, a key or a tap. Touches have no effect until it has stopped.</summary>
    public bool IsTurningAutomatically { get; set; }

    public float TurnStartAngle { get; set; }
    public float TurnTargetAngle { get; set; }
    public float TurnStartTime { get; set; }

    public static float LastCharacterAngle => GetCharacterAngle(CharacterCount - 1);

    public static float GetCharacterAngle(int ringIndex) => FirstCharacterAngle + DegreesBetweenCharacters * ringIndex;

    /// <summary>Returns the index of the character that is in front, or nearest to the front, at a position of the camera.</summary>
    public static int GetNearestCharacterIndex(float angle) => (int)MathF.Round((angle - FirstCharacterAngle) / DegreesBetweenCharacters);

    /// <summary>
    /// Returns the scale of a character. It grows towards the front of the ring. Returns null if the character is too far from the front.
    /// </summary>
    public static float? GetCharacterScale(float angle, int ringIndex)
    {
        const float Reach = 18, Growth = 0.18f;
        float distance = MathF.Abs(angle - GetCharacterAngle(ringIndex));
        return distance > Reach ? null : 1 + (1 - distance / Reach) * Growth;
    }

    /// <summary>Whether the ring is turning to a character that isn't in front yet.</summary>
    public bool IsTurningToAnotherCharacter => IsTurningAutomatically && GetNearestCharacterIndex(TurnTargetAngle) != GetNearestCharacterIndex(Angle);

    /// <summary>
    /// Turns the ring by a number of characters, or back if the number is negative. If the ring is already turning, counts from the character at
    /// which it will stop. Returns false if there is no other character in that direction.
    /// </summary>
    public bool TryTurnByCharacters(int steps, float now)
    {
        int startIndex = GetNearestCharacterIndex(IsTurningAutomatically ? TurnTargetAngle : Angle);
        int targetIndex = Math.Clamp(startIndex + steps, 0, CharacterCount - 1);
        if (targetIndex == startIndex) return false;
        IsTurningAutomatically = true;
        TurnStartAngle = Angle;
        TurnTargetAngle = GetCharacterAngle(targetIndex);
        TurnStartTime = now;
        isDragging = wasSwiped = false; // a touch on an arrow button must not also drag the ring behind it
        return true;
    }

    /// <summary>
    /// Updates the ring for one frame, and returns whether the player has tapped it in this frame. The given phase and position are those of the last
    /// touch, even if it ended long ago.
    /// </summary>
    public bool UpdateAndDetectTap(TouchPhase phase, float x, bool isInDragArea, float now, float elapsedSeconds)
    {
        bool hasTapEnded = phase == TouchPhase.Ended && isInDragArea && isDragging && MathF.Abs(touchStartX - x) < MaxTapMovementPixels;
        if (IsTurningAutomatically) ContinueAutomaticTurn(now);
        else FollowTouch(phase, x, isInDragArea, now, elapsedSeconds * 60);
        Angle = Math.Clamp(Angle, FirstCharacterAngle, LastCharacterAngle);
        return hasTapEnded;
    }

    /// <summary>Puts a character in front without an animation.</summary>
    public void SetFrontCharacter(int ringIndex)
    {
        Angle = GetCharacterAngle(ringIndex);
        IsTurningAutomatically = isDragging = wasSwiped = false;
        TurnFraction = 0;
    }

    private void ContinueAutomaticTurn(float now)
    {
        float progress = Math.Min(1, (now - TurnStartTime) * ArrowTurnsPerSecond);
        Angle = TurnStartAngle + (TurnTargetAngle - TurnStartAngle) * progress;
        IsTurningAutomatically = progress < 1;
        TurnFraction = 0;
    }

    private void FollowTouch(TouchPhase phase, float x, bool isInDragArea, float now, float framesAt60Fps)
    {
        if (phase is TouchPhase.Ended or TouchPhase.Cancelled)
        {
            if (isDragging) EndDrag(x, now, canBeSwipe: phase == TouchPhase.Ended);
            TurnToRestingAngle(framesAt60Fps);
            return;
        }
        // If a touch begins outside the area of the ring, or leaves it, the rest of the touch is ignored.
        hasTouchLeftArea = !isInDragArea || hasTouchLeftArea && phase != TouchPhase.Began;
        if (hasTouchLeftArea) return;

        if (phase == TouchPhase.Began) BeginDrag(x, now);
        else if (phase == TouchPhase.Moved && isDragging) Angle = AngleAtTouch + (touchStartX - x) * DegreesPerPixel;
    }

    private void BeginDrag(float x, float now)
    {
        isDragging = true;
        wasSwiped = false;
        touchStartX = x;
        touchStartTime = now;
        AngleAtTouch = Angle;
        TurnFraction = 0;
    }

    private void EndDrag(float x, float now, bool canBeSwipe)
    {
        float seconds = now - touchStartTime;
        float pixelsPerSecond = seconds > 0 ? MathF.Abs(touchStartX - x) / seconds : 0;
        isDragging = false;
        wasSwiped = canBeSwipe && pixelsPerSecond > MinSwipePixelsPerSecond;
        TurnFraction = 0;
        SwipeTargetAngle = Angle + DegreesBetweenCharacters * MathF.Sign(touchStartX - x);
    }

    private void TurnToRestingAngle(float framesAt60Fps)
    {
        float targetAngle = wasSwiped ? SwipeTargetAngle : GetCharacterAngle(GetNearestCharacterIndex(Angle));
        Angle += (targetAngle - Angle) * Math.Min(1, TurnFraction);
        TurnFraction += framesAt60Fps * (wasSwiped ? SwipeFractionPerFrame : RestFractionPerFrame);
        if (wasSwiped && TurnFraction > 1)
        {
            wasSwiped = false;
            TurnFraction = 0;
        }
    }
}

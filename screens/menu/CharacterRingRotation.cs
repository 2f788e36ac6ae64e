using Engine;

namespace Game;

/// <summary>
/// Turns the ring of characters in the character menu. The characters stand still, and the camera moves round them. The ring always stops with a
/// character in front.
/// </summary>
public sealed class CharacterRingRotation
{
    public const float FirstCharacterAngleDegrees = 270, DegreesBetweenCharacters = 20;

    private const int CharacterCount = 13;
    private const float CameraDegreesPerDragPixel = 0.065f, MinSwipePixelsPerSecond = 700, AutomaticTurnsPerSecond = 1.5f;

    // A touch that moves less than this is a tap and not a drag, because a finger is never completely still.
    private const float MaxTapMovementPixels = 15;

    // The increase of turnedFractionInNextFrame in each 1/60 s, after a swipe or after a drag.
    private const float TurnFractionIncreaseAfterSwipe = 0.05f, TurnFractionIncreaseAfterDrag = 0.065f;

    private float touchStartX;
    private double touchStartTime;
    private bool isDragging, wasSwiped, hasTouchLeftArea;

    // The camera angle at the beginning of the current or last drag, and the one to which a swipe turns the ring.
    private float cameraAngleAtDragStart = FirstCharacterAngleDegrees, swipeTargetAngle;

    // The fraction of the remaining angle by which the camera moves in the next frame, after a touch. Values above 1 count as 1.
    private float turnedFractionInNextFrame;

    private float automaticTurnStartAngle, automaticTurnTargetAngle;
    private double automaticTurnStartTime;

    /// <summary>The position of the camera on its circle round the ring, in degrees. It determines which character is in front.</summary>
    public float CameraAngleDegrees { get; private set; } = FirstCharacterAngleDegrees;

    /// <summary>Whether the ring is turning because of an arrow button, a key or a tap. Touches have no effect until it has stopped.</summary>
    public bool IsTurningAutomatically { get; private set; }

    public static float LastCharacterAngleDegrees => GetCharacterAngleDegrees(CharacterCount - 1);

    public static float GetCharacterAngleDegrees(int characterIndex) => FirstCharacterAngleDegrees + DegreesBetweenCharacters * characterIndex;

    /// <summary>Returns the index of the character that is nearest to the front at a camera angle.</summary>
    public static int GetNearestCharacterIndex(float cameraAngleDegrees) =>
        (int)MathF.Round((cameraAngleDegrees - FirstCharacterAngleDegrees) / DegreesBetweenCharacters);

    /// <summary>
    /// Returns the scale of a character, which grows towards the front of the ring. Returns null if the character is too far from the front.
    /// </summary>
    public static float? GetCharacterScale(float cameraAngleDegrees, int characterIndex)
    {
        const float ScaledAngleRange = 18, MaxGrowth = 0.18f;
        float angleToFront = MathF.Abs(cameraAngleDegrees - GetCharacterAngleDegrees(characterIndex));
        return angleToFront > ScaledAngleRange ? null : 1 + (1 - angleToFront / ScaledAngleRange) * MaxGrowth;
    }

    /// <summary>Whether the ring is turning to a character that isn't in front yet.</summary>
    public bool IsTurningToAnotherCharacter =>
        IsTurningAutomatically && GetNearestCharacterIndex(automaticTurnTargetAngle) != GetNearestCharacterIndex(CameraAngleDegrees);

    /// <summary>
    /// Turns the ring by a number of characters, or back if it is negative. Returns false if there is no other character in that direction.
    /// </summary>
    public bool TryTurnByCharacters(int characterSteps, double currentTime)
    {
        int startIndex = GetNearestCharacterIndex(IsTurningAutomatically ? automaticTurnTargetAngle : CameraAngleDegrees);
        int targetIndex = Math.Clamp(startIndex + characterSteps, 0, CharacterCount - 1);
        if (targetIndex == startIndex) return false;
        IsTurningAutomatically = true;
        automaticTurnStartAngle = CameraAngleDegrees;
        automaticTurnTargetAngle = GetCharacterAngleDegrees(targetIndex);
        automaticTurnStartTime = currentTime;
        isDragging = wasSwiped = false; // a touch on an arrow button must not also drag the ring behind it
        return true;
    }

    /// <summary>Updates the ring for one frame, and returns whether the player has tapped it. The given touch may have ended long ago.</summary>
    public bool UpdateAndDetectTap(TouchPhase touchPhase, float touchX, bool isInDragArea, double currentTime, float elapsedSeconds)
    {
        bool hasTapEnded = touchPhase == TouchPhase.Ended && isInDragArea && isDragging && MathF.Abs(touchStartX - touchX) < MaxTapMovementPixels;
        if (IsTurningAutomatically) ContinueAutomaticTurn(currentTime);
        else FollowTouch(touchPhase, touchX, isInDragArea, currentTime, elapsedSeconds);
        CameraAngleDegrees = Math.Clamp(CameraAngleDegrees, FirstCharacterAngleDegrees, LastCharacterAngleDegrees);
        return hasTapEnded;
    }

    /// <summary>Puts a character in front without an animation.</summary>
    public void SetFrontCharacter(int characterIndex)
    {
        CameraAngleDegrees = GetCharacterAngleDegrees(characterIndex);
        IsTurningAutomatically = isDragging = wasSwiped = false;
        turnedFractionInNextFrame = 0;
    }

    private void ContinueAutomaticTurn(double currentTime)
    {
        float progress = Math.Min(1, (float)(currentTime - automaticTurnStartTime) * AutomaticTurnsPerSecond);
        CameraAngleDegrees = automaticTurnStartAngle + (automaticTurnTargetAngle - automaticTurnStartAngle) * progress;
        IsTurningAutomatically = progress < 1;
        turnedFractionInNextFrame = 0;
    }

    private void FollowTouch(TouchPhase touchPhase, float touchX, bool isInDragArea, double currentTime, float elapsedSeconds)
    {
        if (touchPhase is TouchPhase.Ended or TouchPhase.Cancelled)
        {
            // A fast swipe may begin and end in the same frame. Its duration would then be zero.
            if (isDragging) EndDrag(touchX, Math.Max((float)(currentTime - touchStartTime), elapsedSeconds), canBeSwipe: touchPhase == TouchPhase.Ended);
            TurnToNearestCharacter(elapsedSeconds * 60);
            return;
        }
        // Ignore touches that begin outside the ring, and the rest of a touch that has left it.
        hasTouchLeftArea = !isInDragArea || hasTouchLeftArea && touchPhase != TouchPhase.Began;
        if (hasTouchLeftArea) return;

        if (touchPhase == TouchPhase.Began) BeginDrag(touchX, currentTime);
        else if (touchPhase == TouchPhase.Moved && isDragging)
            CameraAngleDegrees = cameraAngleAtDragStart + (touchStartX - touchX) * CameraDegreesPerDragPixel;
    }

    private void BeginDrag(float touchX, double currentTime)
    {
        isDragging = true;
        wasSwiped = false;
        touchStartX = touchX;
        touchStartTime = currentTime;
        cameraAngleAtDragStart = CameraAngleDegrees;
        turnedFractionInNextFrame = 0;
    }

    private void EndDrag(float touchX, float dragSeconds, bool canBeSwipe)
    {
        float pixelsPerSecond = dragSeconds > 0 ? MathF.Abs(touchStartX - touchX) / dragSeconds : 0;
        isDragging = false;
        wasSwiped = canBeSwipe && pixelsPerSecond > MinSwipePixelsPerSecond;
        turnedFractionInNextFrame = 0;
        swipeTargetAngle = CameraAngleDegrees + DegreesBetweenCharacters * MathF.Sign(touchStartX - touchX);
    }

    private void TurnToNearestCharacter(float elapsedFramesAt60Fps)
    {
        float targetAngle = wasSwiped ? swipeTargetAngle : GetCharacterAngleDegrees(GetNearestCharacterIndex(CameraAngleDegrees));
        CameraAngleDegrees += (targetAngle - CameraAngleDegrees) * Math.Min(1, turnedFractionInNextFrame);
        turnedFractionInNextFrame += elapsedFramesAt60Fps * (wasSwiped ? TurnFractionIncreaseAfterSwipe : TurnFractionIncreaseAfterDrag);
        if (wasSwiped && turnedFractionInNextFrame > 1)
        {
            wasSwiped = false;
            turnedFractionInNextFrame = 0;
        }
    }
}

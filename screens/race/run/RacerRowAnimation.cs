using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// The row with a racer's name and score. It moves up or down when the racer's rank changes. Only the y coordinate of the positions is used.
/// </summary>
internal sealed class RacerRowAnimation
{
    /// <summary>The time that a row takes to move to its new place.</summary>
    internal const float MoveDurationSeconds = 1;

    private const float MoveAsideDurationSeconds = 0.22f, FadeInSeconds = 0.25f;

    private Vector3 position, startPosition, targetPosition;
    private float elapsedSeconds, durationSeconds = MoveDurationSeconds;

    /// <summary>How far the row moves to the right while it passes other rows.</summary>
    private float maxOvertakingOffsetX;

    public bool IsMoving { get; private set; }
    public float CurrentY => position.Y;
    public float StartY => startPosition.Y;
    public float TargetY => targetPosition.Y;

    /// <summary>How far the row has moved to the right to pass other rows.</summary>
    public float OvertakingOffsetX => IsMoving ? maxOvertakingOffsetX * GetMoveAsideFraction(elapsedSeconds) : 0;

    /// <summary>The opacity while the row appears on the result screen.</summary>
    public float Opacity => IsMoving ? elapsedSeconds / FadeInSeconds : 1;

    // ---- Events

    public void PlaceAt(float y) => position.Y = startPosition.Y = targetPosition.Y = y;

    public void StartMove(float targetY)
    {
        if (IsMoving && targetPosition.Y == targetY) return;
        startPosition.Y = position.Y;
        targetPosition.Y = targetY;
        IsMoving = true;
        elapsedSeconds = Math.Min(elapsedSeconds, 0); // keeps a negative time, which is the delay before the row drops
        durationSeconds = MoveDurationSeconds;
    }

    /// <summary>Sets how far the row moves to the right while it passes other rows. Has no effect on a row that is already moving.</summary>
    public void SetOvertakingOffset(float offsetX)
    {
        if (elapsedSeconds == 0) maxOvertakingOffsetX = offsetX;
    }

    /// <summary>Lets the row appear at <paramref name="startY"/> after a delay, and drop from there to its place.</summary>
    public void StartDrop(float startY, float delaySeconds)
    {
        position.Y = startPosition.Y = startY;
        IsMoving = true;
        elapsedSeconds = -delaySeconds;
        durationSeconds = MoveDurationSeconds;
    }

    /// <summary>Adapts the positions to another distance between the rows. The height <paramref name="topY"/> stays the same.</summary>
    public void ScaleRowDistances(float spacingFactor, float topY)
    {
        position.Y = ScaleY(position.Y);
        startPosition.Y = ScaleY(startPosition.Y);
        targetPosition.Y = ScaleY(targetPosition.Y);

        float ScaleY(float y) => topY - (topY - y) * spacingFactor;
    }

    public void MoveToTargetAtOnce() => position.Y = targetPosition.Y;

    // ---- Each frame

    /// <summary>Moves the row by one frame. Returns true if it has reached its place.</summary>
    /// <param name="movesAside">Whether the row first moves aside, then up or down, and then back, so that it can pass others.</param>
    public bool UpdateMoveAndCheckEnd(bool movesAside)
    {
        elapsedSeconds += Clock.DeltaTime;
        if (elapsedSeconds >= durationSeconds)
        {
            EndMove();
            return true;
        }
        float delay = movesAside ? MoveAsideDurationSeconds : 0, duration = MoveDurationSeconds - 2 * delay;
        float time = Math.Clamp(elapsedSeconds - delay, 0, duration);
        position.Y = EasingFunctions.InterpolateLinearly(time, startPosition.Y, targetPosition.Y, duration);
        return false;
    }

    /// <summary>Drops the row by one frame. Returns whether it has just begun to drop.</summary>
    public bool UpdateDropAndCheckStart()
    {
        bool wasWaiting = elapsedSeconds < 0;
        elapsedSeconds += Clock.DeltaTime;
        bool hasJustBegun = wasWaiting && elapsedSeconds >= 0;
        if (elapsedSeconds >= durationSeconds) EndMove();
        else position.Y = EasingFunctions.EaseOutBounce(Math.Max(0, elapsedSeconds), startPosition.Y, targetPosition.Y, durationSeconds);
        return hasJustBegun;
    }

    private void EndMove()
    {
        PlaceAt(targetPosition.Y);
        IsMoving = false;
        elapsedSeconds = 0;
    }

    /// <summary>Returns how far a row has moved aside: 0 at the beginning and at the end of its move, 1 in between.</summary>
    internal static float GetMoveAsideFraction(float elapsedMoveSeconds)
    {
        float secondsFromStartOrEnd = Math.Min(elapsedMoveSeconds, MoveDurationSeconds - elapsedMoveSeconds);
        return Math.Clamp(secondsFromStartOrEnd / MoveAsideDurationSeconds, 0, 1);
    }
}

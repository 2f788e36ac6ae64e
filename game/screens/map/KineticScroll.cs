namespace Game;

/// <summary>Kinetic scrolling: after a swipe the map continues to move and slows down.</summary>
public readonly record struct KineticScroll(float Speed)
{
    private const float MaxScrollSpeed = 2, SpeedFactor = 0.75f, Deceleration = 0.018f;

    public bool IsMoving => Speed > 0;

    /// <summary>
    /// Calculates the speed from the length of the swipe, as a part of the screen height, and its
    /// duration. If the duration is 0, the map doesn't move on.
    /// </summary>
    public static KineticScroll FromSwipe(float distance, float seconds) => new(seconds > 0 ? Math.Min(MathF.Abs(distance) / seconds * SpeedFactor, MaxScrollSpeed) : 0);

    public KineticScroll SlowDown(float sixtieths) => new(Math.Max(0, Speed - Deceleration * sixtieths));
}

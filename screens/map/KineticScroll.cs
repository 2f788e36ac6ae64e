namespace Game;

/// <summary>Kinetic scrolling: after a swipe, the level map continues to move and slows down. The speed is never negative.</summary>
public readonly record struct KineticScroll(float Speed)
{
    private const float MaxSpeed = 2, SwipeSpeedFactor = 0.75f;
    private const float SpeedLossPerFrameAt60Fps = 0.018f; // how much the speed decreases in 1/60 s

    public bool IsMoving => Speed > 0;

    /// <summary>Calculates the speed of the map after a swipe. The length of the swipe is a fraction of the screen height.</summary>
    public static KineticScroll FromSwipe(float swipeFractionOfScreenHeight, float swipeSeconds)
    {
        if (swipeSeconds <= 0) return new(0);
        return new(Math.Min(MathF.Abs(swipeFractionOfScreenHeight) / swipeSeconds * SwipeSpeedFactor, MaxSpeed));
    }

    public KineticScroll GetSlowedDown(float elapsedFramesAt60Fps) => new(Math.Max(0, Speed - SpeedLossPerFrameAt60Fps * elapsedFramesAt60Fps));
}

namespace Game;

/// <summary>A map that was pushed and let go: it glides on and slows down.</summary>
public readonly record struct Fling(float Speed)
{
    private const float Most = 2, Share = 0.75f, SlowsBy = 0.018f;

    public bool Glides => Speed > 0;

    /// <summary>From the finger's way, as a part of the screen's height, and its time. Who lets go at once has not pushed.</summary>
    public static Fling Of(float way, float seconds) => new(seconds > 0 ? Math.Min(MathF.Abs(way) / seconds * Share, Most) : 0);

    public Fling After(float sixtieths) => new(Math.Max(0, Speed - SlowsBy * sixtieths));
}

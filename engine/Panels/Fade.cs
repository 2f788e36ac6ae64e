namespace Engine;

/// <summary>
/// From one screen to the next: the last picture stays for a moment and fades away over the new one. It is nothing but a
/// picture, so what has come answers at once, and whatever else comes meanwhile fades in from what is seen then.
/// </summary>
public static class Fade
{
    private const float Seconds = 0.15f;

    // The first picture of a screen can take a while. What follows it is still seen to fade.
    private const float LongestStep = 1 / 30f;

    private static float left;

    /// <summary>Another screen may come at any time: the window has to know what it shows.</summary>
    public static bool Awaited { get; set; }

    /// <summary>How much of the last picture shows through this one. That one held its share of the one before it.</summary>
    public static float Share { get; private set; }

    /// <summary>In this frame the whole screen changes.</summary>
    public static void Begin() => left = Seconds;

    internal static void Step()
    {
        float before = left;
        left = Math.Max(0, left - Math.Min(Clock.RealFrame, LongestStep));
        Share = left > 0 ? left / before : 0;
    }

    internal static void Fresh() => (left, Share, Awaited) = (0, 0, false);
}

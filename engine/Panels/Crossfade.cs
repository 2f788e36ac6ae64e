namespace Engine;

/// <summary>
/// Crossfade between two screens: the last picture stays for a moment and fades out over the new screen. Only a picture remains of the old screen,
/// so the new one reacts at once. If the screen changes again meanwhile, a new fade begins with what is visible then.
/// </summary>
public static class Crossfade
{
    private const float Seconds = 0.15f;

    // The first frame of a screen can take long. It counts as this at most, so that the fade is still visible in the following ones.
    private const float LongestStep = 1 / 30f;

    private static float remaining;

    /// <summary>Whether the screen may change at any time. The window then keeps a copy of its last picture.</summary>
    public static bool ScreenMayChange { get; set; }

    /// <summary>The opacity with which the last frame is drawn over this one. The last frame contains the one before it, with its own opacity.</summary>
    public static float Share { get; private set; }

    /// <summary>Begins a fade. Called in the frame in which the whole screen changes.</summary>
    public static void Begin() => remaining = Seconds;

    internal static void Step()
    {
        float before = remaining;
        remaining = Math.Max(0, remaining - Math.Min(Clock.RealDelta, LongestStep));
        Share = remaining > 0 ? remaining / before : 0;
    }

    internal static void Reset() => (remaining, Share, ScreenMayChange) = (0, 0, false);
}

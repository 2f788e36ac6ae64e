namespace Engine;

/// <summary>
/// Crossfade between two screens: the last picture stays for a moment and fades out over the new screen. Only a picture remains of the old screen,
/// so the new one reacts at once. If the screen changes again meanwhile, a new fade begins with what is visible then.
/// </summary>
public static class Crossfade
{
    private const float FadeSeconds = 0.15f;

    // The first frame of a screen can take long. It counts as this at most, so that the fade is still visible in the following ones.
    private const float MaxStepSeconds = 1 / 30f;

    private static float remainingSeconds;

    /// <summary>Whether the screen may change at any time. The window then keeps a copy of its last picture.</summary>
    public static bool ScreenMayChange { get; set; }

    /// <summary>The opacity with which the last frame is drawn over this one. The last frame contains the one before it, with its own opacity.</summary>
    public static float Opacity { get; private set; }

    /// <summary>Begins a fade. Called in the frame in which the whole screen changes.</summary>
    public static void Begin() => remainingSeconds = FadeSeconds;

    internal static void Step()
    {
        float before = remainingSeconds;
        remainingSeconds = Math.Max(0, remainingSeconds - Math.Min(Clock.RealDeltaTime, MaxStepSeconds));
        Opacity = remainingSeconds > 0 ? remainingSeconds / before : 0;
    }

    internal static void Reset() => (remainingSeconds, Opacity, ScreenMayChange) = (0, 0, false);
}

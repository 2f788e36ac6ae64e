namespace Engine;

/// <summary>
/// Crossfade between two screens: a picture of the old screen fades out over the new one, which already reacts to the player. If the screen changes
/// again during the fade, a new fade begins with a picture of the mixture that is visible at that moment.
/// </summary>
public static class Crossfade
{
    private const float FadeSeconds = 0.15f;

    // A longer frame counts as this many seconds. The first frame of a screen can take long, and the fade would otherwise end in it.
    private const float MaxFrameSeconds = 1 / 30f;

    private static float remainingFadeSeconds;

    /// <summary>Whether the screen may change at any time. The window then keeps a copy of the last frame, which is needed for the fade.</summary>
    public static bool ScreenMayChange { get; set; }

    /// <summary>
    /// The opacity with which a copy of the previous frame is drawn over this one. Because that frame contains its own predecessor in the same way,
    /// the old screen fades out gradually.
    /// </summary>
    public static float Opacity { get; private set; }

    /// <summary>Begins a fade. Must be called in the same frame in which the screen changes.</summary>
    public static void BeginFade() => remainingFadeSeconds = FadeSeconds;

    internal static void UpdateOpacity()
    {
        float oldRemainingFadeSeconds = remainingFadeSeconds;
        remainingFadeSeconds = Math.Max(0, remainingFadeSeconds - Math.Min(Clock.RealDeltaTime, MaxFrameSeconds));
        Opacity = remainingFadeSeconds > 0 ? remainingFadeSeconds / oldRemainingFadeSeconds : 0;
    }

    internal static void Reset()
    {
        remainingFadeSeconds = 0;
        Opacity = 0;
        ScreenMayChange = false;
    }
}

namespace Engine;

/// <summary>Crossfade between two screens: the old screen fades out over the new one, which already accepts input.</summary>
public static class Crossfade
{
    private const float FadeSeconds = 0.15f;

    // The maximum time by which one frame advances the fade. Otherwise the slow first frame of a new screen would end it.
    private const float MaxFadeStepSeconds = 1 / 30f;

    private static float remainingFadeSeconds;

    /// <summary>Whether a fade may begin at any time, so that the window has to keep a copy of the last frame.</summary>
    public static bool CanFadeBeginAnyTime { get; set; }

    /// <summary>
    /// The opacity with which the previous frame is drawn over the current one. Repeated in every frame, this fades out the old screen.
    /// </summary>
    public static float PreviousScreenOpacity { get; private set; }

    /// <summary>Begins a fade. Must be called in the same frame in which the screen changes.</summary>
    public static void BeginFade() => remainingFadeSeconds = FadeSeconds;

    internal static void UpdateOpacity()
    {
        float oldRemainingFadeSeconds = remainingFadeSeconds;
        remainingFadeSeconds = Math.Max(0, remainingFadeSeconds - Math.Min(Clock.RealDeltaTime, MaxFadeStepSeconds));
        PreviousScreenOpacity = remainingFadeSeconds > 0 ? remainingFadeSeconds / oldRemainingFadeSeconds : 0;
    }

    internal static void CancelFade()
    {
        remainingFadeSeconds = 0;
        PreviousScreenOpacity = 0;
        CanFadeBeginAnyTime = false;
    }
}

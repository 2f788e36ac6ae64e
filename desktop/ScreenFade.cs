using Engine;

namespace Desktop;

/// <summary>Fades from the previous screen to a new one (<see cref="Crossfade"/>), by drawing a copy of the previous screen over it.</summary>
internal sealed class ScreenFade(FullWindowQuad fullWindowQuad)
{
    // The window isn't copied more often than this while nothing fades, because copying takes time.
    private const double MinFrameCopyIntervalSeconds = 0.1;

    // An older copy isn't shown, because the player has seen something else since then, for example a run.
    private const double MaxFrameCopyAgeSeconds = 0.25;

    private readonly Screenshot screenshot = new();
    private double lastFrameCopyTime = double.NegativeInfinity;

    private double FrameCopyAgeSeconds => Clock.ForegroundTime - lastFrameCopyTime;

    internal void DrawPreviousScreen()
    {
        if (Crossfade.PreviousScreenOpacity > 0 && FrameCopyAgeSeconds < MaxFrameCopyAgeSeconds)
            fullWindowQuad.DrawTexture(screenshot.TextureId, Crossfade.PreviousScreenOpacity);
    }

    /// <summary>Copies the present frame if a new copy is needed.</summary>
    internal void CaptureFrameIfNeeded()
    {
        if (Crossfade.PreviousScreenOpacity == 0 && (!Crossfade.CanFadeBeginAnyTime || FrameCopyAgeSeconds < MinFrameCopyIntervalSeconds)) return;
        screenshot.CaptureFrame();
        lastFrameCopyTime = Clock.ForegroundTime;
    }
}

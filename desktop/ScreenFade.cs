using Engine;

namespace Desktop;

/// <summary>Keeps a copy of the last frame of the window, and draws it over a new screen while it fades out (<see cref="Crossfade"/>).</summary>
internal sealed class ScreenFade(FullWindowQuad fullWindowQuad)
{
    // The seconds between two copies while nothing fades. A copy takes time, and the player doesn't notice if it is slightly old.
    private const double CopyIntervalSeconds = 0.1;

    // An older copy isn't shown any more, because the player has seen something else since then, for example a run.
    private const double MaxCopyAgeSeconds = 0.25;

    private readonly Screenshot screenshot = new();
    private double lastCopyTime = double.NegativeInfinity;

    private double CopyAgeSeconds => Clock.ForegroundTime - lastCopyTime;

    internal void Draw()
    {
        if (Crossfade.Opacity > 0 && CopyAgeSeconds < MaxCopyAgeSeconds) fullWindowQuad.Draw(screenshot.TextureId, Crossfade.Opacity);
    }

    /// <summary>Copies the present frame if a new copy is needed.</summary>
    internal void CaptureFrameIfNeeded()
    {
        if (Crossfade.Opacity == 0 && (!Crossfade.ScreenMayChange || CopyAgeSeconds < CopyIntervalSeconds)) return;
        screenshot.Take();
        lastCopyTime = Clock.ForegroundTime;
    }
}

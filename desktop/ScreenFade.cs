using Engine;

namespace Desktop;

/// <summary>Keeps a copy of the last frame of the whole window, and fades it out over a new screen.</summary>
internal sealed class ScreenFade(FullWindowQuad window)
{
    // Seconds between two copies while nothing fades. Each copy takes time, and nobody notices if it is slightly old.
    private const double CopyInterval = 0.1;

    // A copy that is older than this isn't used, because the player has seen something else since then, for example a run.
    private const double MaxAge = 0.25;

    private readonly Screenshot screenshot = new();
    private double copiedAt = double.NegativeInfinity;

    private double Age => Clock.ForegroundTime - copiedAt;

    internal void Draw()
    {
        if (Crossfade.Opacity > 0 && Age < MaxAge) window.Draw(screenshot.Texture, Crossfade.Opacity);
    }

    /// <summary>Copies the present frame, if a new copy is needed.</summary>
    internal void Capture()
    {
        if (Crossfade.Opacity == 0 && (!Crossfade.ScreenMayChange || Age < CopyInterval)) return;
        screenshot.Take();
        copiedAt = Clock.ForegroundTime;
    }
}

using Engine;

namespace Desktop;

/// <summary>Keeps a copy of the last frame of the window, and draws it over a new screen while it fades out (<see cref="Crossfade"/>).</summary>
internal sealed class ScreenFade(FullWindowQuad window)
{
    // The seconds between two copies while nothing fades. A copy takes time, and the player doesn't notice if it is slightly old.
    private const double CopyInterval = 0.1;

    // The age in seconds from which on a copy isn't used any more, because the player has seen something else since then, for example a run.
    private const double MaxAge = 0.25;

    private readonly Screenshot screenshot = new();
    private double copiedAt = double.NegativeInfinity;

    private double Age => Clock.ForegroundTime - copiedAt;

    internal void Draw()
    {
        if (Crossfade.Opacity > 0 && Age < MaxAge) window.Draw(screenshot.Texture, Crossfade.Opacity);
    }

    /// <summary>Copies the present frame if a new copy is needed.</summary>
    internal void Capture()
    {
        if (Crossfade.Opacity == 0 && (!Crossfade.ScreenMayChange || Age < CopyInterval)) return;
        screenshot.Take();
        copiedAt = Clock.ForegroundTime;
    }
}

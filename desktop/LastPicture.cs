using Engine;

namespace Desktop;

/// <summary>What the window showed a moment ago, with all that lies beside the game's picture. It fades away over another screen.</summary>
internal sealed class LastPicture(WholeWindow window)
{
    // Each copy costs a little, and nobody sees how old it is: while nothing fades, a few a second are enough.
    private const double Rarely = 0.1;

    // An older picture, such as one from before a run, isn't what he saw last: then nothing fades.
    private const double Oldest = 0.25;

    private readonly Screenshot screenshot = new();
    private double shown = double.NegativeInfinity;

    private double Age => Clock.Watched - shown;

    internal void FadeOver()
    {
        if (Fade.Share > 0 && Age < Oldest) window.Cover(screenshot.Picture, Fade.Share);
    }

    /// <summary>Keeps what the window shows now.</summary>
    internal void Keep()
    {
        if (Fade.Share == 0 && (!Fade.Awaited || Age < Rarely)) return;
        screenshot.Take();
        shown = Clock.Watched;
    }
}

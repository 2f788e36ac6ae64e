using System.Numerics;
using Engine;
using Raylib_cs;

namespace Desktop;

/// <summary>What the window showed a moment ago, with all that lies beside the game's picture. It fades away over another screen.</summary>
internal sealed class LastPicture
{
    // Each copy costs a little, and nobody sees how old it is: while nothing fades, a few a second are enough.
    private const double Rarely = 0.1;

    // But a picture from before a run is none that he still sees.
    private const double Oldest = 0.25;

    private readonly Quads quads = new(1);
    private readonly Developed developed = new();
    private double shown = double.NegativeInfinity;

    internal Shader Shader { get; } = new("flat", "fade");

    internal void FadeOver()
    {
        double age = Clock.Watched - shown;
        if (Fade.Share > 0 && age < Oldest)
        {
            Shader.Use();
            Shader.Set("sight", Matrix4x4.CreateOrthographicOffCenter(0, 1, 0, 1, -1, 1));
            quads.Add(developed.Picture, Corner(0, 0), Corner(1, 0), Corner(1, 1), Corner(0, 1));
            quads.Draw();
        }
        if (Fade.Share == 0 && (!Fade.Awaited || age < Rarely)) return;
        developed.Take();
        shown = Clock.Watched;
    }

    private static Quads.Point Corner(float x, float y) => new(new(x, y, 0), new(x, y), new Engine.Color(1, 1, 1, Fade.Share).Bytes);
}

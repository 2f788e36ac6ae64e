using System.Numerics;
using Engine;
using Raylib_cs;

namespace Desktop;

/// <summary>What the window showed a frame ago, with all that lies beside the game's picture. It fades away over another screen.</summary>
internal sealed class LastPicture
{
    // A picture from long before is none that the player still sees.
    private const float MostFrames = 2.5f;

    private readonly Quads quads = new(1);
    private readonly Developed developed = new();
    private double shown;

    internal Shader Shader { get; } = new("flat", "fade");

    internal void FadeOver()
    {
        Area window = new(0, 0, Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
        if (Fade.Share > 0 && Clock.Watched - shown < MostFrames * Clock.RealFrame)
        {
            Rlgl.Viewport(0, 0, window.Width, window.Height);
            Shader.Use();
            Shader.Set("sight", Matrix4x4.CreateOrthographicOffCenter(0, 1, 0, 1, -1, 1));
            quads.Add(developed.Picture, Corner(0, 0), Corner(1, 0), Corner(1, 1), Corner(0, 1));
            quads.Draw();
        }
        if (!Fade.Awaited) return;
        developed.Take(window);
        shown = Clock.Watched;
    }

    private static Quads.Point Corner(float x, float y) => new(new(x, y, 0), new(x, y), new Engine.Color(1, 1, 1, Fade.Share).Bytes);
}

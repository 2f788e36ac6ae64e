using Raylib_cs;
using static Raylib_cs.Raylib;

namespace Desktop;

/// <summary>A copy of the present frame of the window.</summary>
internal sealed class Screenshot
{
    private RenderTexture2D copy;

    /// <summary>The number of the texture with the copy.</summary>
    internal uint Texture => copy.Texture.Id;
    internal uint Framebuffer => copy.Id;

    internal void Take()
    {
        (int width, int height) = (GetRenderWidth(), GetRenderHeight());
        if (copy.Texture.Width != width || copy.Texture.Height != height)
        {
            if (copy.Id != 0) UnloadRenderTexture(copy);
            copy = LoadRenderTexture(width, height);
        }
        OpenGl.Copy(0, copy.Id, width, height);
    }
}

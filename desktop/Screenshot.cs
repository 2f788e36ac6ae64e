using Raylib_cs;
using static Raylib_cs.Raylib;

namespace Desktop;

/// <summary>A copy of a frame of the window, as a texture on the graphics card.</summary>
internal sealed class Screenshot
{
    private RenderTexture2D copy;

    /// <summary>The OpenGL id of the texture.</summary>
    internal uint Texture => copy.Texture.Id;

    /// <summary>The OpenGL id of the framebuffer to which the texture belongs.</summary>
    internal uint Framebuffer => copy.Id;

    /// <summary>Copies the present frame.</summary>
    internal void Take()
    {
        int width = GetRenderWidth(), height = GetRenderHeight();
        if (copy.Texture.Width != width || copy.Texture.Height != height)
        {
            if (copy.Id != 0) UnloadRenderTexture(copy);
            copy = LoadRenderTexture(width, height);
        }
        OpenGl.Copy(0, copy.Id, width, height);
    }
}

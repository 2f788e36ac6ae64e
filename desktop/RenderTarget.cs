using Raylib_cs;
using static Raylib_cs.Raylib;

namespace Desktop;

/// <summary>
/// What the game draws into before its picture comes into the window. On a card it keeps several samples of each pixel, which
/// smooths all edges (MSAA); the window can't, for it is asked for before anybody knows who draws. A processor would need
/// three times as long for that: it draws straight into the window, or fewer points, which are stretched.
/// </summary>
internal sealed class RenderTarget(WholeWindow window, bool inSoftware)
{
    private const int Samples = 4;

    private RenderTexture2D target;
    private uint colors, depth;

    /// <summary>The processor draws. What must stay sharp comes after the town is in the window.</summary>
    internal bool InSoftware { get; } = inSoftware;

    /// <summary>So many points are drawn for each one of the window's width, and of its height.</summary>
    internal float Sharpness { get; set; } = 1;

    private bool Direct => InSoftware && Sharpness == 1;

    /// <summary>All that is drawn from now on comes into this picture.</summary>
    internal void Begin()
    {
        (int width, int height) = ((int)(GetRenderWidth() * Sharpness), (int)(GetRenderHeight() * Sharpness));
        Rlgl.Viewport(0, 0, width, height);
        if (Direct) return;

        if (target.Texture.Width != width || target.Texture.Height != height) Resize(width, height);
        Rlgl.EnableFramebuffer(target.Id);
        Rlgl.ClearColor(0, 0, 0, 255);
        Rlgl.ClearScreenBuffers();
    }

    /// <summary>Brings the picture into the window, where drawing goes on.</summary>
    internal void Show()
    {
        if (Direct) return;
        if (!InSoftware)
        {
            OpenGl.Copy(target.Id, 0, target.Texture.Width, target.Texture.Height);
            return;
        }
        Rlgl.DisableFramebuffer();
        Rlgl.Viewport(0, 0, GetRenderWidth(), GetRenderHeight());
        window.Cover(target.Texture.Id);
    }

    private void Resize(int width, int height)
    {
        if (InSoftware)
        {
            if (target.Id != 0) UnloadRenderTexture(target);
            target = LoadRenderTexture(width, height);
            SetTextureFilter(target.Texture, TextureFilter.Bilinear);
            return;
        }
        if (target.Id == 0)
        {
            target.Id = Rlgl.LoadFramebuffer();
            (colors, depth) = (Rlgl.LoadTextureDepth(width, height, true), Rlgl.LoadTextureDepth(width, height, true));
        }
        (target.Texture.Width, target.Texture.Height) = (width, height);
        OpenGl.Store(colors, Samples, OpenGl.Rgba8, width, height);
        OpenGl.Store(depth, Samples, OpenGl.Depth24, width, height);
        Rlgl.FramebufferAttach(target.Id, colors, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Renderbuffer, 0);
        Rlgl.FramebufferAttach(target.Id, depth, FramebufferAttachType.Depth, FramebufferAttachTextureType.Renderbuffer, 0);
    }
}

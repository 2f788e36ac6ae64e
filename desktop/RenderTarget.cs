using Raylib_cs;
using static Raylib_cs.Raylib;

namespace Desktop;

/// <summary>
/// The framebuffer into which the game draws before the result is copied to the window. With a graphics card it has several samples per pixel, which
/// smooths all edges (MSAA). The window itself can't have them, because it is created before it is known whether there is a graphics card.
/// Software rendering would take three times as long with them, so it draws directly into the window, or in a lower resolution that is scaled up.
/// </summary>
internal sealed class RenderTarget(FullWindowQuad window, bool inSoftware)
{
    private const int SampleCount = 4;

    private RenderTexture2D target;
    private uint colorBuffer, depthBuffer;

    /// <summary>Whether the processor draws. Panels must then be drawn after <see cref="CopyToWindow"/>, so that they have the full resolution.</summary>
    internal bool IsSoftwareRendering { get; } = inSoftware;

    /// <summary>The resolution, as a fraction of the window's width and height.</summary>
    internal float ResolutionScale { get; set; } = 1;

    private bool DrawsDirectly => IsSoftwareRendering && ResolutionScale == 1;

    /// <summary>Redirects all drawing to this target.</summary>
    internal void Begin()
    {
        (int width, int height) = ((int)(GetRenderWidth() * ResolutionScale), (int)(GetRenderHeight() * ResolutionScale));
        Rlgl.Viewport(0, 0, width, height);
        if (DrawsDirectly) return;

        if (target.Texture.Width != width || target.Texture.Height != height) Resize(width, height);
        Rlgl.EnableFramebuffer(target.Id);
        Rlgl.ClearColor(0, 0, 0, 255);
        Rlgl.ClearScreenBuffers();
    }

    /// <summary>Copies the result to the window. Everything that follows is drawn directly into the window.</summary>
    internal void CopyToWindow()
    {
        if (DrawsDirectly) return;
        if (!IsSoftwareRendering)
        {
            OpenGl.Copy(target.Id, 0, target.Texture.Width, target.Texture.Height);
            return;
        }
        Rlgl.DisableFramebuffer();
        Rlgl.Viewport(0, 0, GetRenderWidth(), GetRenderHeight());
        window.Draw(target.Texture.Id);
    }

    private void Resize(int width, int height)
    {
        if (IsSoftwareRendering)
        {
            if (target.Id != 0) UnloadRenderTexture(target);
            target = LoadRenderTexture(width, height);
            SetTextureFilter(target.Texture, TextureFilter.Bilinear);
            return;
        }
        if (target.Id == 0)
        {
            target.Id = Rlgl.LoadFramebuffer();
            (colorBuffer, depthBuffer) = (Rlgl.LoadTextureDepth(width, height, true), Rlgl.LoadTextureDepth(width, height, true));
        }
        (target.Texture.Width, target.Texture.Height) = (width, height);
        OpenGl.AllocateRenderbuffer(colorBuffer, SampleCount, OpenGl.Rgba8, width, height);
        OpenGl.AllocateRenderbuffer(depthBuffer, SampleCount, OpenGl.Depth24, width, height);
        Rlgl.FramebufferAttach(target.Id, colorBuffer, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Renderbuffer, 0);
        Rlgl.FramebufferAttach(target.Id, depthBuffer, FramebufferAttachType.Depth, FramebufferAttachTextureType.Renderbuffer, 0);
    }
}

using System.Numerics;
using Raylib_cs;
using static Raylib_cs.Raylib;

namespace Desktop;

/// <summary>
/// The framebuffer into which the scene is drawn before it is copied to the window. With a graphics card, it smooths all edges (MSAA). With software
/// rendering this would be too slow, so the edges of the town are smoothed while the scene is copied. On slow machines, the scene has a lower resolution.
/// </summary>
internal sealed class RenderTarget(FullWindowQuad fullWindowQuad, bool isSoftwareRendering)
{
    // The window's own framebuffer can't smooth edges, because it is created before the game knows whether there is a graphics card.
    private const int SamplesPerPixel = 4;

    // With software rendering, the town is drawn with fewer pixels, which saves more time than the smoothing takes.
    private const float SmoothedResolutionFactor = 0.87f;

    private RenderTexture2D framebuffer;
    private uint colorBufferId, depthBufferId;
    private bool smoothsEdges;

    /// <summary>
    /// Whether the processor draws everything. Panels must then be drawn after <see cref="CopyToWindow"/>, so that they have the full resolution.
    /// </summary>
    internal bool IsSoftwareRendering { get; } = isSoftwareRendering;

    /// <summary>The resolution of the scene without smoothed edges, as a fraction of the window's width and height.</summary>
    internal float ResolutionScale { get; set; } = 1;

    /// <summary>The resolution of the scene, as a fraction of the window's width and height.</summary>
    internal float ActualResolutionScale => smoothsEdges ? ResolutionScale * SmoothedResolutionFactor : ResolutionScale;

    /// <summary>The height of the scene in pixels.</summary>
    internal int Height => (int)(GetRenderHeight() * ActualResolutionScale);

    private int Width => (int)(GetRenderWidth() * ActualResolutionScale);

    private bool DrawsDirectlyIntoWindow => IsSoftwareRendering && ActualResolutionScale == 1;

    /// <summary>Redirects all drawing to this target.</summary>
    /// <param name="showsTown">Whether the town is visible. In other scenes, smoothing would make texts hard to read.</param>
    internal void BeginDrawing(bool showsTown = true)
    {
        smoothsEdges = IsSoftwareRendering && showsTown;
        int width = Width, height = Height;
        Rlgl.Viewport(0, 0, width, height);
        if (DrawsDirectlyIntoWindow) return;

        if (framebuffer.Texture.Width != width || framebuffer.Texture.Height != height) Resize(width, height);
        Rlgl.EnableFramebuffer(framebuffer.Id);
        Rlgl.ClearColor(0, 0, 0, 255);
        Rlgl.ClearScreenBuffers();
    }

    /// <summary>Sets the area to which drawing is limited while the scissor test is enabled. Its coordinates are from -1 to 1.</summary>
    internal void SetScissorArea(Vector2 low, Vector2 high)
    {
        var size = new Vector2(Width, Height);
        Vector2 lowPixel = GetPixel(low), highPixel = GetPixel(high) + Vector2.One;
        Rlgl.Scissor((int)lowPixel.X, (int)lowPixel.Y, (int)highPixel.X - (int)lowPixel.X, (int)highPixel.Y - (int)lowPixel.Y);

        Vector2 GetPixel(Vector2 point) => Vector2.Clamp((point + Vector2.One) / 2, Vector2.Zero, Vector2.One) * size;
    }

    /// <summary>Copies the picture to the window. Everything after this call is drawn directly into the window.</summary>
    internal void CopyToWindow()
    {
        if (DrawsDirectlyIntoWindow) return;
        if (!IsSoftwareRendering)
        {
            OpenGl.CopyFramebuffer(framebuffer.Id, 0, framebuffer.Texture.Width, framebuffer.Texture.Height);
            return;
        }
        Rlgl.DisableFramebuffer();
        Rlgl.Viewport(0, 0, GetRenderWidth(), GetRenderHeight());
        // The picture is opaque, and blending would take longer.
        Rlgl.DisableColorBlend();
        if (smoothsEdges) fullWindowQuad.DrawSmoothedTexture(framebuffer.Texture.Id);
        else fullWindowQuad.DrawTexture(framebuffer.Texture.Id);
        Rlgl.EnableColorBlend();
    }

    private void Resize(int width, int height)
    {
        if (IsSoftwareRendering)
        {
            if (framebuffer.Id != 0) UnloadRenderTexture(framebuffer);
            framebuffer = LoadRenderTexture(width, height);
            SetTextureFilter(framebuffer.Texture, TextureFilter.Bilinear);
            SetTextureWrap(framebuffer.Texture, TextureWrap.Clamp); // otherwise the opposite edge of the window would shine through at each edge
            return;
        }
        if (framebuffer.Id == 0)
        {
            framebuffer.Id = Rlgl.LoadFramebuffer();
            // LoadTextureDepth is only used to create empty renderbuffers. Their format is set below.
            colorBufferId = Rlgl.LoadTextureDepth(width, height, true);
            depthBufferId = Rlgl.LoadTextureDepth(width, height, true);
        }
        framebuffer.Texture.Width = width;
        framebuffer.Texture.Height = height;
        OpenGl.AllocateRenderbuffer(colorBufferId, SamplesPerPixel, OpenGl.Rgba8Format, width, height);
        OpenGl.AllocateRenderbuffer(depthBufferId, SamplesPerPixel, OpenGl.Depth24Format, width, height);
        Rlgl.FramebufferAttach(framebuffer.Id, colorBufferId, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Renderbuffer, 0);
        Rlgl.FramebufferAttach(framebuffer.Id, depthBufferId, FramebufferAttachType.Depth, FramebufferAttachTextureType.Renderbuffer, 0);
    }
}

using Raylib_cs;
using static Raylib_cs.Raylib;

namespace Desktop;

/// <summary>A copy of a frame of the window, as a texture on the graphics card.</summary>
internal sealed class Screenshot
{
    private RenderTexture2D renderTexture;

    internal uint TextureId => renderTexture.Texture.Id;

    internal uint FramebufferId => renderTexture.Id;

    internal void CaptureFrame()
    {
        int width = GetRenderWidth(), height = GetRenderHeight();
        if (renderTexture.Texture.Width != width || renderTexture.Texture.Height != height)
        {
            if (renderTexture.Id != 0) UnloadRenderTexture(renderTexture);
            renderTexture = LoadRenderTexture(width, height);
        }
        OpenGl.CopyFramebuffer(0, renderTexture.Id, width, height);
    }
}

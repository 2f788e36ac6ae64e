using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;
using static Raylib_cs.Raylib;

namespace Desktop;

/// <summary>A copy of what the window shows. The window keeps several samples of each pixel; they run together on the way.</summary>
internal sealed partial class Developed
{
    private const int Reading = 0x8CA8, Drawing = 0x8CA9, Colors = 0x4000;

    private RenderTexture2D copy;

    /// <summary>The card's number for the copy.</summary>
    internal uint Picture => copy.Texture.Id;
    internal uint Frame => copy.Id;

    internal void Take()
    {
        (int width, int height) = (GetRenderWidth(), GetRenderHeight());
        if (copy.Texture.Width != width || copy.Texture.Height != height)
        {
            if (copy.Id != 0) UnloadRenderTexture(copy);
            copy = LoadRenderTexture(width, height);
        }
        Rlgl.BindFramebuffer(Reading, 0);
        Rlgl.BindFramebuffer(Drawing, copy.Id);
        rlBlitFramebuffer(0, 0, width, height, 0, 0, width, height, Colors);
        Rlgl.BindFramebuffer(Drawing, 0);
    }

    // Raylib-cs 7.0.2 declares it without its values.
    [LibraryImport(Raylib.NativeLibName)]
    [UnmanagedCallConv(CallConvs = [typeof(CallConvCdecl)])]
    private static partial void rlBlitFramebuffer(
        int left, int bottom, int right, int top, int toLeft, int toBottom, int toRight, int toTop, int what);
}

using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Desktop;

/// <summary>What the window library leaves out of OpenGL. There must be a window first.</summary>
internal static unsafe partial class OpenGl
{
    private const int Reading = 0x8CA8, Drawing = 0x8CA9, Colors = 0x4000, Renderer = 0x1F01, Renderbuffer = 0x8D41, MostSamples = 0x8D57;

    internal const int Rgba8 = 0x8058, Depth24 = 0x81A6;

    private static readonly string[] processors =
        ["llvmpipe", "softpipe", "swiftshader", "software rasterizer", "software renderer", "basic render"];

    /// <summary>There is no graphics card: the processor draws (software rendering).</summary>
    internal static bool InSoftware()
    {
        string? name = Marshal.PtrToStringUTF8(((delegate* unmanaged<int, nint>)Find("glGetString"))(Renderer));
        return name is not null && processors.Any(processor => name.Contains(processor, StringComparison.OrdinalIgnoreCase));
    }

    /// <summary>Gives a renderbuffer several samples for each pixel, or as many as there can be: some virtual machines have one.</summary>
    internal static void Store(uint buffer, int samples, int format, int width, int height)
    {
        int most;
        ((delegate* unmanaged<int, int*, void>)Find("glGetIntegerv"))(MostSamples, &most);
        var bind = (delegate* unmanaged<int, uint, void>)Find("glBindRenderbuffer");
        bind(Renderbuffer, buffer);
        ((delegate* unmanaged<int, int, int, int, int, void>)Find("glRenderbufferStorageMultisample"))(Renderbuffer, Math.Min(samples, most), format, width, height);
        bind(Renderbuffer, 0);
    }

    /// <summary>Copies one framebuffer, 0 being the window, into another of the same size. Several samples of a pixel become one.</summary>
    internal static void Copy(uint from, uint to, int width, int height)
    {
        Rlgl.BindFramebuffer(Reading, from);
        Rlgl.BindFramebuffer(Drawing, to);
        rlBlitFramebuffer(0, 0, width, height, 0, 0, width, height, Colors);
        Rlgl.DisableFramebuffer();
    }

    // Windows has the oldest functions in its library, and asks the card's driver for the others.
    private static nint Find(string name)
    {
        nint library = NativeLibrary.Load(OperatingSystem.IsWindows() ? "opengl32.dll"
            : OperatingSystem.IsMacOS() ? "/System/Library/Frameworks/OpenGL.framework/OpenGL" : "libGL.so.1");
        if (NativeLibrary.TryGetExport(library, name, out nint found)) return found;
        nint text = Marshal.StringToCoTaskMemUTF8(name);
        found = ((delegate* unmanaged<nint, nint>)NativeLibrary.GetExport(library, "wglGetProcAddress"))(text);
        Marshal.FreeCoTaskMem(text);
        return found;
    }

    // Raylib-cs 7.0.2 declares it without its values.
    [LibraryImport(Raylib.NativeLibName)]
    [UnmanagedCallConv(CallConvs = [typeof(CallConvCdecl)])]
    private static partial void rlBlitFramebuffer(
        int left, int bottom, int right, int top, int toLeft, int toBottom, int toRight, int toTop, int what);
}

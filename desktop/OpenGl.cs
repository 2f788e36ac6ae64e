using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Desktop;

/// <summary>Calls functions of OpenGL that the window library doesn't provide. This only works after the window has been opened.</summary>
internal static unsafe partial class OpenGl
{
    private const int ReadFramebufferTarget = 0x8CA8, DrawFramebufferTarget = 0x8CA9, ColorBufferBit = 0x4000, RenderbufferTarget = 0x8D41;
    private const int Texture2DTarget = 0x0DE1, MaxMipmapLevelParameter = 0x813D, RgbaPixels = 0x1908, UnsignedByteType = 0x1401;
    private const int RendererNameQuery = 0x1F01, VersionQuery = 0x1F02, MaxSamplesQuery = 0x8D57, SamplesQuery = 0x80A9;

    internal const int Rgba8Format = 0x8058, Depth24Format = 0x81A6;

    private static readonly string[] softwareRendererNames =
        ["llvmpipe", "softpipe", "swiftshader", "software rasterizer", "software renderer", "basic render"];

    private static readonly delegate* unmanaged<void> flush = (delegate* unmanaged<void>)FindFunctionAddress("glFlush");

    /// <summary>The graphics card and the version of its driver, for the log.</summary>
    internal static string DriverDescription => $"{GetText(RendererNameQuery)}, OpenGL {GetText(VersionQuery)}";

    /// <summary>Whether the processor draws everything, because there is no graphics card (software rendering).</summary>
    internal static bool IsSoftwareRendering()
    {
        string? name = GetText(RendererNameQuery);
        return name is not null && softwareRendererNames.Any(renderer => name.Contains(renderer, StringComparison.OrdinalIgnoreCase));
    }

    /// <summary>Begins to execute all previous drawing commands, without waiting for them.</summary>
    internal static void Flush() => flush();

    /// <summary>Creates a texture. Its pixels are followed by those of its mipmaps, down to the smallest one. Returns the OpenGL id.</summary>
    internal static uint CreateTexture(byte* pixels, int width, int height, int levelCount)
    {
        uint textureId;
        ((delegate* unmanaged<int, uint*, void>)FindFunctionAddress("glGenTextures"))(1, &textureId);
        // Must be called first. Otherwise drivers allocate memory without mipmaps, and keep it beside the final texture until that is drawn.
        LimitMipmapLevel(textureId, levelCount - 1);
        var uploadLevel = (delegate* unmanaged<int, int, int, int, int, int, int, int, byte*, void>)FindFunctionAddress("glTexImage2D");
        Rlgl.EnableTexture(textureId);
        for (int level = 0; level < levelCount; level++)
        {
            uploadLevel(Texture2DTarget, level, Rgba8Format, width, height, 0, RgbaPixels, UnsignedByteType, pixels);
            pixels += 4 * width * height;
            (width, height) = (Math.Max(1, width / 2), Math.Max(1, height / 2));
        }
        Rlgl.DisableTexture();
        return textureId;
    }

    /// <summary>
    /// Sets the smallest mipmap with which a texture is drawn. Level 0 is the texture itself, and each level has half the size of the previous one.
    /// </summary>
    internal static void LimitMipmapLevel(uint textureId, int maxLevel)
    {
        Rlgl.EnableTexture(textureId);
        ((delegate* unmanaged<int, int, int, void>)FindFunctionAddress("glTexParameteri"))(Texture2DTarget, MaxMipmapLevelParameter, maxLevel);
        Rlgl.DisableTexture();
    }

    /// <summary>
    /// Allocates a renderbuffer with several samples per pixel, or with fewer if the driver doesn't support so many. Must be called while drawing to the
    /// window.
    /// </summary>
    internal static void AllocateRenderbuffer(uint renderbufferId, int samplesPerPixel, int format, int width, int height)
    {
        int maxSamples, windowSamples;
        var getInteger = (delegate* unmanaged<int, int*, void>)FindFunctionAddress("glGetIntegerv");
        getInteger(MaxSamplesQuery, &maxSamples);
        // The player can force antialiasing for all windows in the settings of the driver. The renderbuffer must then have as many samples as the window,
        // because it couldn't be copied to the window otherwise.
        getInteger(SamplesQuery, &windowSamples);
        if (windowSamples > 0) samplesPerPixel = windowSamples;

        var bindRenderbuffer = (delegate* unmanaged<int, uint, void>)FindFunctionAddress("glBindRenderbuffer");
        var allocate = (delegate* unmanaged<int, int, int, int, int, void>)FindFunctionAddress("glRenderbufferStorageMultisample");
        bindRenderbuffer(RenderbufferTarget, renderbufferId);
        allocate(RenderbufferTarget, Math.Min(samplesPerPixel, maxSamples), format, width, height);
        bindRenderbuffer(RenderbufferTarget, 0);
    }

    /// <summary>Copies a framebuffer to another one of the same size, and merges the samples of each pixel. Framebuffer 0 is the window.</summary>
    internal static void CopyFramebuffer(uint sourceFramebufferId, uint targetFramebufferId, int width, int height)
    {
        Rlgl.BindFramebuffer(ReadFramebufferTarget, sourceFramebufferId);
        Rlgl.BindFramebuffer(DrawFramebufferTarget, targetFramebufferId);
        BlitFramebuffer(0, 0, width, height, 0, 0, width, height, ColorBufferBit);
        Rlgl.DisableFramebuffer();
    }

    private static string? GetText(int query) =>
        Marshal.PtrToStringUTF8(((delegate* unmanaged<int, nint>)FindFunctionAddress("glGetString"))(query));

    // Returns the address of an OpenGL function. On Windows, only the graphics driver provides the newer functions.
    private static nint FindFunctionAddress(string functionName)
    {
        nint library = NativeLibrary.Load(OperatingSystem.IsWindows() ? "opengl32.dll"
            : OperatingSystem.IsMacOS() ? "/System/Library/Frameworks/OpenGL.framework/OpenGL" : "libGL.so.1");
        if (NativeLibrary.TryGetExport(library, functionName, out nint found)) return found;
        nint nativeName = Marshal.StringToCoTaskMemUTF8(functionName);
        found = ((delegate* unmanaged<nint, nint>)NativeLibrary.GetExport(library, "wglGetProcAddress"))(nativeName);
        Marshal.FreeCoTaskMem(nativeName);
        return found;
    }

    // The function is imported here, because Raylib-cs 7.0.2 declares it without its parameters.
    [LibraryImport(Raylib.NativeLibName, EntryPoint = "rlBlitFramebuffer")]
    [UnmanagedCallConv(CallConvs = [typeof(CallConvCdecl)])]
    private static partial void BlitFramebuffer(
        int sourceLeft, int sourceBottom, int sourceRight, int sourceTop, int targetLeft, int targetBottom, int targetRight, int targetTop, int bufferMask);
}

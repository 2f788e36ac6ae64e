using System.Collections.Concurrent;
using System.Numerics;
using System.Runtime.CompilerServices;
using Engine;
using Raylib_cs;

namespace Desktop;

/// <summary>
/// A picture's texture on the graphics card. Its alpha is premultiplied, so that soft edges don't show the colours of invisible pixels.
/// </summary>
internal sealed unsafe class GpuTexture
{
    private static readonly ConcurrentQueue<uint> unusedTextureIds = new();
    private static readonly ConcurrentDictionary<Picture, Lazy<(byte[] Pixels, int LevelCount)>> mipmapsByPicture = new();

    // The smallest mipmap of nine-slice pictures without anisotropic filtering. Smaller ones would blur the borders. The corners are shrunk to about a
    // quarter in the smallest window, which is the size of this mipmap.
    private const int MaxNineSliceMipmapLevel = 2;

    private readonly uint textureId;
    private int uploadedPixelVersion;

    private GpuTexture(Picture picture, bool isTiled)
    {
        uploadedPixelVersion = picture.PixelVersion;
        picture.MarkRowsUploaded();
        (byte[] pixels, int levelCount) = mipmapsByPicture.TryRemove(picture, out var mipmaps) ? mipmaps.Value : CreateMipmaps(picture);
        fixed (byte* start = pixels)
            textureId = OpenGl.CreateTexture(start, picture.Width, picture.Height, levelCount);
        int wrapMode = isTiled ? Rlgl.TEXTURE_WRAP_REPEAT : Rlgl.TEXTURE_WRAP_CLAMP;
        Rlgl.TextureParameters(textureId, Rlgl.TEXTURE_WRAP_S, wrapMode);
        Rlgl.TextureParameters(textureId, Rlgl.TEXTURE_WRAP_T, wrapMode);
        Rlgl.TextureParameters(textureId, Rlgl.TEXTURE_MAG_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
        Rlgl.TextureParameters(textureId, Rlgl.TEXTURE_MIN_FILTER, Rlgl.TEXTURE_FILTER_MIP_LINEAR);
        // Anisotropic filtering keeps the borders of nine-slice pictures sharp when they are shrunk in one direction only. Text looks worse with this
        // filtering.
        if (picture.IsNineSlice && UsesAnisotropicFiltering) Rlgl.TextureParameters(textureId, Rlgl.TEXTURE_FILTER_ANISOTROPIC, 8);
        else if (picture.IsNineSlice) OpenGl.LimitMipmapLevel(textureId, MaxNineSliceMipmapLevel);
        picture.FreePixels();
    }

    /// <summary>Creates the mipmaps of a picture in advance, so that the main thread only has to upload them. Can be called on any thread.</summary>
    internal static void PrepareMipmaps(Picture picture)
    {
        if (picture.GpuData is null) _ = mipmapsByPicture.GetOrAdd(picture, static p => new(() => CreateMipmaps(p))).Value;
    }

    /// <summary>
    /// Whether nine-slice pictures are drawn with anisotropic filtering. With software rendering, it would take about half of the time for drawing the panels.
    /// </summary>
    internal static bool UsesAnisotropicFiltering { get; set; } = true;

    ~GpuTexture() => unusedTextureIds.Enqueue(textureId);

    /// <summary>
    /// Returns the OpenGL id of a picture's texture, after creating or updating it if necessary. Without a picture, the texture is white.
    /// </summary>
    /// <param name="isTiled">Whether a new texture is repeated beyond its edges.</param>
    internal static uint GetTextureId(Picture? picture, bool isTiled = false)
    {
        if (picture is null || picture.Width == 0) return Rlgl.GetTextureIdDefault();
        var texture = (GpuTexture)(picture.GpuData ??= new GpuTexture(picture, isTiled));
        if (texture.uploadedPixelVersion != picture.PixelVersion) texture.UploadChangedPixels(picture);
        return texture.textureId;
    }

    internal static void DeleteUnusedTextures()
    {
        while (unusedTextureIds.TryDequeue(out uint id)) Rlgl.UnloadTexture(id);
    }

    private void UploadChangedPixels(Picture picture)
    {
        uploadedPixelVersion = picture.PixelVersion;
        (int firstRow, int endRow) = picture.RowsToUpload;
        picture.MarkRowsUploaded();
        int bytesPerRow = 4 * picture.Width;
        fixed (byte* start = PremultiplyAlpha(picture.Pixels.AsSpan(firstRow * bytesPerRow, (endRow - firstRow) * bytesPerRow)))
            Rlgl.UpdateTexture(textureId, 0, firstRow, picture.Width, endRow - firstRow, PixelFormat.UncompressedR8G8B8A8, start);
        int mipmapCount = 1; // set by the next call, but not used
        Rlgl.GenTextureMipmaps(textureId, picture.Width, picture.Height, PixelFormat.UncompressedR8G8B8A8, &mipmapCount);
    }

    // Returns the pixels of a picture and of all its mipmaps, down to a single pixel. OpenGL doesn't create them, because this would delay the first
    // frame on machines without a graphics card.
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static (byte[] Pixels, int LevelCount) CreateMipmaps(Picture picture)
    {
        int width = picture.Width, height = picture.Height;
        int length = 0, levelCount = 1 + BitOperations.Log2((uint)Math.Max(width, height));
        for (int level = 0; level < levelCount; level++) length += 4 * Math.Max(1, width >> level) * Math.Max(1, height >> level);
        byte[] pixels = new byte[length];
        PremultiplyAlpha(picture.Pixels).CopyTo(pixels, 0);

        int levelStart = 0, target = 4 * width * height;
        while (width > 1 || height > 1)
        {
            // The offsets in bytes to the next pixel on the right and below, or 0 if there is none.
            int right = width > 1 ? 4 : 0, below = height > 1 ? 4 * width : 0;
            int nextWidth = Math.Max(1, width / 2), nextHeight = Math.Max(1, height / 2), nextLevelStart = target;
            for (int y = 0; y < nextHeight; y++)
            {
                int source = levelStart + 2 * y * below;
                for (int x = 0; x < nextWidth; x++, source += 2 * right)
                    for (int i = source; i < source + 4; i++)
                        pixels[target++] = (byte)((pixels[i] + pixels[i + right] + pixels[i + below] + pixels[i + right + below] + 2) / 4);
            }
            levelStart = nextLevelStart;
            width = nextWidth;
            height = nextHeight;
        }
        return (pixels, levelCount);
    }

    // Returns a copy of the pixels with premultiplied alpha. Optimized from the start, because it is called too rarely for the runtime to optimize it
    // later.
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static byte[] PremultiplyAlpha(ReadOnlySpan<byte> originalPixels)
    {
        byte[] pixels = originalPixels.ToArray();
        for (int i = 0; i < pixels.Length; i += 4)
        {
            int alpha = pixels[i + 3];
            if (alpha == 255) continue;
            for (int color = i; color < i + 3; color++) pixels[color] = (byte)((pixels[color] * alpha + 127) / 255);
        }
        return pixels;
    }
}

using System.Collections.Concurrent;
using System.Numerics;
using System.Runtime.CompilerServices;
using Engine;
using Raylib_cs;

namespace Desktop;

/// <summary>The texture of a picture on the graphics card. Its colours have premultiplied alpha, so that soft edges have no wrong colours.</summary>
internal sealed unsafe class GpuTexture
{
    private static readonly ConcurrentQueue<uint> unused = new();
    private static readonly ConcurrentDictionary<Picture, (byte[], int)> prepared = new();

    private readonly uint id;
    private int version;

    private GpuTexture(Picture picture, bool tiles)
    {
        version = picture.Version;
        picture.MarkUploaded();
        (byte[] pixels, int levels) = prepared.TryRemove(picture, out var ready) ? ready : CreateMipmaps(picture);
        fixed (byte* start = pixels)
            id = Rlgl.LoadTexture(start, picture.Width, picture.Height, PixelFormat.UncompressedR8G8B8A8, levels);
        int edge = tiles ? Rlgl.TEXTURE_WRAP_REPEAT : Rlgl.TEXTURE_WRAP_CLAMP;
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_WRAP_S, edge);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_WRAP_T, edge);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_MAG_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_MIN_FILTER, Rlgl.TEXTURE_FILTER_MIP_LINEAR);
        // Nine-slice pictures are often shrunk in one direction only. Without this filter their borders would be read from a smaller, blurred mipmap.
        // Text looks better without it.
        if (picture.IsNineSlice) Rlgl.TextureParameters(id, Rlgl.TEXTURE_FILTER_ANISOTROPIC, 8);
        picture.FreePixels();
    }

    /// <summary>Creates the mipmaps of a picture in advance, so that only the upload remains. Can be called on any thread.</summary>
    internal static void Prepare(Picture picture) => prepared.GetOrAdd(picture, CreateMipmaps);

    ~GpuTexture() => unused.Enqueue(id);

    /// <summary>Returns the number of the texture for a picture, which is created if necessary. Without a picture it is a white texture.</summary>
    internal static uint GetTexture(Picture? picture, bool tiles = false)
    {
        if (picture is null || picture.Width == 0) return Rlgl.GetTextureIdDefault();
        var texture = (GpuTexture)(picture.GpuData ??= new GpuTexture(picture, tiles));
        if (texture.version != picture.Version) texture.UpdatePixels(picture);
        return texture.id;
    }

    internal static void DeleteUnused()
    {
        while (unused.TryDequeue(out uint id)) Rlgl.UnloadTexture(id);
    }

    private void UpdatePixels(Picture picture)
    {
        version = picture.Version;
        (int from, int to) = picture.ChangedRows;
        picture.MarkUploaded();
        int row = 4 * picture.Width;
        fixed (byte* start = Premultiply(picture.Pixels.AsSpan(from * row, (to - from) * row)))
            Rlgl.UpdateTexture(id, 0, from, picture.Width, to - from, PixelFormat.UncompressedR8G8B8A8, start);
        int steps = 1;
        Rlgl.GenTextureMipmaps(id, picture.Width, picture.Height, PixelFormat.UncompressedR8G8B8A8, &steps);
    }

    // Returns the pixels of the picture and all its mipmaps, down to a single pixel. OpenGL could create them too, but without a graphics card that
    // takes long the first time, and would delay the first frame of the game.
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static (byte[] Pixels, int Levels) CreateMipmaps(Picture picture)
    {
        (int width, int height) = (picture.Width, picture.Height);
        int length = 0, levels = 1 + BitOperations.Log2((uint)Math.Max(width, height));
        for (int level = 0; level < levels; level++) length += 4 * Math.Max(1, width >> level) * Math.Max(1, height >> level);
        byte[] all = new byte[length];
        Premultiply(picture.Pixels).CopyTo(all, 0);

        int from = 0, to = 4 * width * height;
        while (width > 1 || height > 1)
        {
            // The offsets of the next pixel to the right and of the one below.
            int right = width > 1 ? 4 : 0, below = height > 1 ? 4 * width : 0;
            (int nextWidth, int nextHeight) = (Math.Max(1, width / 2), Math.Max(1, height / 2));
            int begin = to;
            for (int y = 0; y < nextHeight; y++)
            {
                int at = from + 2 * y * below;
                for (int x = 0; x < nextWidth; x++, at += 2 * right)
                    for (int part = at; part < at + 4; part++)
                        all[to++] = (byte)((all[part] + all[part + right] + all[part + below] + all[part + right + below] + 2) / 4);
            }
            (from, width, height) = (begin, nextWidth, nextHeight);
        }
        return (all, levels);
    }

    // Optimized from the start, because the method runs only once per picture and the runtime would recognize this loop as important too late.
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static byte[] Premultiply(ReadOnlySpan<byte> picture)
    {
        byte[] pixels = picture.ToArray();
        for (int i = 0; i < pixels.Length; i += 4)
        {
            int alpha = pixels[i + 3];
            if (alpha == 255) continue;
            for (int part = i; part < i + 3; part++) pixels[part] = (byte)((pixels[part] * alpha + 127) / 255);
        }
        return pixels;
    }
}

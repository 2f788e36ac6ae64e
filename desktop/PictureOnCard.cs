using System.Collections.Concurrent;
using System.Numerics;
using System.Runtime.CompilerServices;
using Engine;
using Raylib_cs;

namespace Desktop;

/// <summary>A picture in the memory of the graphics card (a texture), its colours multiplied by their cover so that soft edges stay clean.</summary>
internal sealed unsafe class PictureOnCard
{
    private static readonly ConcurrentQueue<uint> unused = new();
    private static readonly ConcurrentDictionary<Picture, (byte[], int)> prepared = new();

    private readonly uint id;
    private int version;

    private PictureOnCard(Picture picture, bool tiles)
    {
        version = picture.Version;
        picture.Taken();
        (byte[] pixels, int sizes) = prepared.TryRemove(picture, out var there) ? there : Shrunk(picture);
        fixed (byte* start = pixels)
            id = Rlgl.LoadTexture(start, picture.Width, picture.Height, PixelFormat.UncompressedR8G8B8A8, sizes);
        int edge = tiles ? Rlgl.TEXTURE_WRAP_REPEAT : Rlgl.TEXTURE_WRAP_CLAMP;
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_WRAP_S, edge);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_WRAP_T, edge);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_MAG_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_MIN_FILTER, Rlgl.TEXTURE_FILTER_MIP_LINEAR);
        // Squeezed in one direction alone, its rims would be read from a smaller, blurred copy. Letters look best without this.
        if (picture.Stretches) Rlgl.TextureParameters(id, Rlgl.TEXTURE_FILTER_ANISOTROPIC, 8);
        picture.Forget();
    }

    /// <summary>Does what can be done without the card, on any thread.</summary>
    internal static void Prepare(Picture picture) => prepared.GetOrAdd(picture, Shrunk);

    ~PictureOnCard() => unused.Enqueue(id);

    /// <summary>The card's number for a picture; plain white where there is none.</summary>
    internal static uint Of(Picture? picture, bool tiles = false)
    {
        if (picture is null || picture.Width == 0) return Rlgl.GetTextureIdDefault();
        var there = (PictureOnCard)(picture.OnCard ??= new PictureOnCard(picture, tiles));
        if (there.version != picture.Version) there.Renew(picture);
        return there.id;
    }

    internal static void Tidy()
    {
        while (unused.TryDequeue(out uint id)) Rlgl.UnloadTexture(id);
    }

    private void Renew(Picture picture)
    {
        version = picture.Version;
        (int from, int to) = picture.ChangedRows;
        picture.Taken();
        int row = 4 * picture.Width;
        fixed (byte* start = Covered(picture.Pixels.AsSpan(from * row, (to - from) * row)))
            Rlgl.UpdateTexture(id, 0, from, picture.Width, to - from, PixelFormat.UncompressedR8G8B8A8, start);
        int steps = 1;
        Rlgl.GenTextureMipmaps(id, picture.Width, picture.Height, PixelFormat.UncompressedR8G8B8A8, &steps);
    }

    // The picture, then itself at half the size, and so on down to a point. A machine without a graphics card takes long to
    // do that for the first time, and the first picture of the game waits for it.
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static (byte[] Pixels, int Sizes) Shrunk(Picture picture)
    {
        (int width, int height) = (picture.Width, picture.Height);
        int room = 0, sizes = 1 + BitOperations.Log2((uint)Math.Max(width, height));
        for (int size = 0; size < sizes; size++) room += 4 * Math.Max(1, width >> size) * Math.Max(1, height >> size);
        byte[] all = new byte[room];
        Covered(picture.Pixels).CopyTo(all, 0);

        int from = 0, to = 4 * width * height;
        while (width > 1 || height > 1)
        {
            // The way to the next point to the right, and to the next one below.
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
        return (all, sizes);
    }

    // Runs once a picture, so the runtime would find out too late that this loop matters.
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static byte[] Covered(ReadOnlySpan<byte> picture)
    {
        byte[] pixels = picture.ToArray();
        for (int i = 0; i < pixels.Length; i += 4)
        {
            int cover = pixels[i + 3];
            if (cover == 255) continue;
            for (int part = i; part < i + 3; part++) pixels[part] = (byte)((pixels[part] * cover + 127) / 255);
        }
        return pixels;
    }
}

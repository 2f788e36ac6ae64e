using System.Collections.Concurrent;
using System.Runtime.CompilerServices;
using Engine;
using Raylib_cs;

namespace Desktop;

/// <summary>A picture in the memory of the graphics card, its colours multiplied by their cover so that soft edges stay clean.</summary>
internal sealed unsafe class PictureOnCard
{
    private static readonly ConcurrentQueue<uint> unused = new();

    private readonly uint id;
    private int version;

    private PictureOnCard(Picture picture, bool tiles)
    {
        version = picture.Version;
        byte[] pixels = Covered(picture);
        fixed (byte* start = pixels)
            id = Rlgl.LoadTexture(start, picture.Width, picture.Height, PixelFormat.UncompressedR8G8B8A8, 1);
        int steps = 1;
        Rlgl.GenTextureMipmaps(id, picture.Width, picture.Height, PixelFormat.UncompressedR8G8B8A8, &steps);
        int edge = tiles ? Rlgl.TEXTURE_WRAP_REPEAT : Rlgl.TEXTURE_WRAP_CLAMP;
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_WRAP_S, edge);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_WRAP_T, edge);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_MAG_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_MIN_FILTER, Rlgl.TEXTURE_FILTER_MIP_LINEAR);
        picture.Forget();
    }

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
        fixed (byte* start = Covered(picture))
            Rlgl.UpdateTexture(id, 0, 0, picture.Width, picture.Height, PixelFormat.UncompressedR8G8B8A8, start);
        int steps = 1;
        Rlgl.GenTextureMipmaps(id, picture.Width, picture.Height, PixelFormat.UncompressedR8G8B8A8, &steps);
    }

    // Pictures are sent when they are seen first: no time to find out that this loop matters.
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static byte[] Covered(Picture picture)
    {
        byte[] pixels = (byte[])picture.Pixels.Clone();
        for (int i = 0; i < pixels.Length; i += 4)
        {
            int cover = pixels[i + 3];
            if (cover == 255) continue;
            for (int part = i; part < i + 3; part++) pixels[part] = (byte)((pixels[part] * cover + 127) / 255);
        }
        return pixels;
    }
}

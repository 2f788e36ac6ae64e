using SkiaSharp;

namespace Engine;

/// <summary>A picture. Its pixels are only read from the file when they are needed.</summary>
public sealed class Picture
{
    // A file of 3 MB can contain a picture of 20,000 × 20,000 pixels, which would fill the memory.
    private const int MaxPixelCount = 32 << 20;

    private readonly string? filePath;
    private byte[]? pixels;

    internal Picture(string filePath)
    {
        this.filePath = filePath;
        Name = Path.GetFileNameWithoutExtension(filePath);
        using SKCodec? codec = SKCodec.Create(filePath);
        if (codec is null) Log.Error($"{filePath} contains no picture");
        else
        {
            Width = codec.Info.Width;
            Height = codec.Info.Height;
        }
    }

    /// <summary>Creates a picture from pixels: four bytes each, red first, rows from the top.</summary>
    public Picture(string name, int width, int height, byte[] pixels)
    {
        Name = name;
        Width = width;
        Height = height;
        this.pixels = pixels;
    }

    /// <summary>A single white pixel, for bars, lines and areas of one colour.</summary>
    public static Picture WhitePixel { get; } = new("white", 1, 1, [255, 255, 255, 255]);

    public string Name { get; }
    public int Width { get; private set; }
    public int Height { get; private set; }

    /// <summary>Increases when the pixels change, so that the window uploads them to the graphics card again.</summary>
    public int PixelVersion { get; private set; }

    /// <summary>The range of rows that the window has to upload again. The end is exclusive.</summary>
    public (int From, int To) RowsToUpload { get; private set; }

    /// <summary>Whether panels stretch the middle of the picture (nine-slice scaling).</summary>
    public bool IsNineSlice { get; internal set; }

    /// <summary>The data of this picture on the graphics card. Managed by the window.</summary>
    public object? GpuData { get; set; }

    /// <summary>Four bytes for each pixel, red first, rows from the top, with straight alpha (not premultiplied).</summary>
    public byte[] Pixels => pixels ??= ReadPixels();

    /// <summary>Marks rows as changed, up to but not including the end row.</summary>
    public void MarkRowsChanged(int firstRow, int exclusiveEndRow)
    {
        (int changedFrom, int changedTo) = RowsToUpload;
        RowsToUpload = changedFrom == changedTo
            ? (firstRow, exclusiveEndRow) : (Math.Min(changedFrom, firstRow), Math.Max(changedTo, exclusiveEndRow));
        PixelVersion++;
    }

    /// <summary>Clears <see cref="RowsToUpload"/> after the window has uploaded the pixels.</summary>
    public void MarkRowsUploaded() => RowsToUpload = default;

    /// <summary>Frees the pixels after they have been sent to the graphics card. They can be read again from the file.</summary>
    public void FreePixels()
    {
        if (filePath is not null) pixels = null;
    }

    /// <summary>Decodes PNG or JPEG data. Returns null if it contains no picture.</summary>
    public static Picture? Decode(string name, byte[] encodedBytes) =>
        DecodePixels(encodedBytes) is { } decoded ? new(name, decoded.Width, decoded.Height, decoded.Pixels) : null;

    private byte[] ReadPixels() =>
        DecodePixels(File.ReadAllBytes(filePath!)) is { } decoded ? decoded.Pixels : new byte[Width * Height * 4];

    private static (int Width, int Height, byte[] Pixels)? DecodePixels(byte[] encodedBytes)
    {
        using var stream = new SKMemoryStream(encodedBytes);
        using SKCodec? codec = SKCodec.Create(stream);
        if (codec is null || (long)codec.Info.Width * codec.Info.Height > MaxPixelCount) return null;
        var info = new SKImageInfo(codec.Info.Width, codec.Info.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        byte[] pixels = new byte[info.BytesSize];
        unsafe
        {
            fixed (byte* start = pixels) codec.GetPixels(info, (nint)start);
        }
        return (info.Width, info.Height, pixels);
    }
}

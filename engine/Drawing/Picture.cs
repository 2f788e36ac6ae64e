using SkiaSharp;

namespace Engine;

/// <summary>A picture, read when somebody wants to see it. Its size is known before.</summary>
public sealed class Picture
{
    private readonly string? file;
    private byte[]? pixels;

    internal Picture(string file)
    {
        this.file = file;
        Name = Path.GetFileNameWithoutExtension(file);
        using SKCodec? codec = SKCodec.Create(file);
        if (codec is null) Log.Error($"{file} holds no picture");
        else (Width, Height) = (codec.Info.Width, codec.Info.Height);
    }

    /// <summary>A picture made by code: four bytes a pixel, red first, rows from the top.</summary>
    public Picture(string name, int width, int height, byte[] pixels) =>
        (Name, Width, Height, this.pixels) = (name, width, height, pixels);

    /// <summary>One white point: for bars, lines and grounds of one colour.</summary>
    public static Picture White { get; } = new("white", 1, 1, [255, 255, 255, 255]);

    public string Name { get; }
    public int Width { get; private set; }
    public int Height { get; private set; }

    /// <summary>Rises when the pixels change, so that the window sends them to the graphics card again.</summary>
    public int Version { get; private set; }

    /// <summary>The rows that have changed since the window took them, and the one behind them.</summary>
    public (int From, int To) ChangedRows { get; private set; }

    /// <summary>Panels draw its middle wider or narrower than it is.</summary>
    public bool Stretches { get; internal set; }

    /// <summary>What the window keeps for this picture.</summary>
    public object? OnCard { get; set; }

    /// <summary>Four bytes a pixel, red first, rows from the top, colours not multiplied by the cover.</summary>
    public byte[] Pixels => pixels ??= Decode();

    /// <summary>Some rows of the pixels have been written anew.</summary>
    public void Changed(int from, int to)
    {
        (int first, int end) = ChangedRows;
        ChangedRows = first == end ? (from, to) : (Math.Min(first, from), Math.Max(end, to));
        Version++;
    }

    /// <summary>The window has them now.</summary>
    public void Taken() => ChangedRows = default;

    /// <summary>Gives the memory back once the card has the picture. It can be read again.</summary>
    public void Forget()
    {
        if (file is not null) pixels = null;
    }

    /// <summary>A picture from PNG or JPEG data, or null where it holds none.</summary>
    public static Picture? Decode(string name, byte[] data) =>
        Full(data) is { } full ? new(name, full.Width, full.Height, full.Pixels) : null;

    private byte[] Decode() =>
        Full(System.IO.File.ReadAllBytes(file!)) is { } full ? full.Pixels : new byte[Width * Height * 4];

    private static (int Width, int Height, byte[] Pixels)? Full(byte[] data)
    {
        using var stream = new SKMemoryStream(data);
        using SKCodec? codec = SKCodec.Create(stream);
        if (codec is null) return null;
        var wanted = new SKImageInfo(codec.Info.Width, codec.Info.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        byte[] pixels = new byte[wanted.BytesSize];
        unsafe
        {
            fixed (byte* start = pixels) codec.GetPixels(wanted, (nint)start);
        }
        return (wanted.Width, wanted.Height, pixels);
    }
}

using System.Buffers.Binary;
using NVorbis;

namespace Engine;

/// <summary>A sound file.</summary>
public sealed class SoundClip
{
    private readonly Lazy<double> duration;

    public SoundClip(string file)
    {
        FilePath = file;
        duration = new(() => ReadDuration(file));
    }

    public string FilePath { get; }
    public string Name => Path.GetFileNameWithoutExtension(FilePath);

    /// <summary>The duration in seconds, read from the file when it is first needed. 0 for a damaged file.</summary>
    public double Duration => duration.Value;

    private static double ReadDuration(string file)
    {
        try
        {
            if (file.EndsWith(".wav", StringComparison.OrdinalIgnoreCase)) return ReadWaveDuration(file);
            using var ogg = new VorbisReader(file);
            return ogg.TotalTime.TotalSeconds;
        }
        catch (Exception exception) when (exception is IOException or ArgumentException or InvalidDataException)
        {
            Log.Error($"sound {file}", exception);
            return 0;
        }
    }

    // The file consists of "RIFF", its size, "WAVE", and chunks of four letters, size and content. "fmt " contains the bytes per second, "data" the
    // samples.
    private static double ReadWaveDuration(string file)
    {
        using FileStream stream = System.IO.File.OpenRead(file);
        Span<byte> head = stackalloc byte[12];
        stream.ReadExactly(head);
        if (!head.StartsWith("RIFF"u8)) throw new InvalidDataException("no WAVE file");

        double bytesPerSecond = 0;
        Span<byte> chunk = stackalloc byte[8], format = stackalloc byte[16];
        while (true)
        {
            stream.ReadExactly(chunk);
            uint size = BinaryPrimitives.ReadUInt32LittleEndian(chunk[4..]);
            if (chunk.StartsWith("data"u8) && bytesPerSecond > 0)
                return Math.Min(size, stream.Length - stream.Position) / bytesPerSecond;

            long next = stream.Position + size + (size & 1);
            if (chunk.StartsWith("fmt "u8))
            {
                stream.ReadExactly(format);
                bytesPerSecond = BinaryPrimitives.ReadUInt32LittleEndian(format[8..]);
            }
            stream.Position = next;
        }
    }
}

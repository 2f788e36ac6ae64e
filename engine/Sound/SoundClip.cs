using System.Buffers.Binary;
using NVorbis;

namespace Engine;

/// <summary>A sound file.</summary>
public sealed class SoundClip
{
    private readonly Lazy<double> lazyDurationSeconds;

    public SoundClip(string filePath)
    {
        FilePath = filePath;
        lazyDurationSeconds = new(() => ReadDurationSeconds(filePath));
    }

    public string FilePath { get; }
    public string Name => Path.GetFileNameWithoutExtension(FilePath);

    /// <summary>The duration in seconds, read from the file when it is first needed. 0 for a damaged file.</summary>
    public double DurationSeconds => lazyDurationSeconds.Value;

    private static double ReadDurationSeconds(string filePath)
    {
        try
        {
            if (filePath.EndsWith(".wav", StringComparison.OrdinalIgnoreCase)) return ReadWaveDurationSeconds(filePath);
            using var ogg = new VorbisReader(filePath);
            return ogg.TotalTime.TotalSeconds;
        }
        catch (Exception exception) when (exception is IOException or ArgumentException or InvalidDataException)
        {
            Log.Error($"sound {filePath}", exception);
            return 0;
        }
    }

    // After a header, the file consists of chunks with a name of four letters, a size and a content. "fmt " contains the bytes per second, "data" the
    // samples.
    private static double ReadWaveDurationSeconds(string filePath)
    {
        using FileStream stream = File.OpenRead(filePath);
        Span<byte> fileHeader = stackalloc byte[12];
        stream.ReadExactly(fileHeader);
        if (!fileHeader.StartsWith("RIFF"u8)) throw new InvalidDataException("no WAVE file");

        double bytesPerSecond = 0;
        Span<byte> chunkHeader = stackalloc byte[8], format = stackalloc byte[16];
        while (true)
        {
            stream.ReadExactly(chunkHeader);
            uint chunkSize = BinaryPrimitives.ReadUInt32LittleEndian(chunkHeader[4..]);
            if (chunkHeader.StartsWith("data"u8) && bytesPerSecond > 0)
                return Math.Min(chunkSize, stream.Length - stream.Position) / bytesPerSecond;

            long nextChunkPosition = stream.Position + chunkSize + (chunkSize & 1);
            if (chunkHeader.StartsWith("fmt "u8))
            {
                stream.ReadExactly(format);
                bytesPerSecond = BinaryPrimitives.ReadUInt32LittleEndian(format[8..]);
            }
            stream.Position = nextChunkPosition;
        }
    }
}

using System.Globalization;

namespace Serve;

/// <summary>
/// Appends the usage statistics of players who have agreed to it to a text file: one event per line, without the player's identity.
/// When the file is full, it is renamed, and a new one is started. Only one renamed file is kept.
/// </summary>
internal sealed class UsageEvents(string file, long longest = 16 << 20)
{
    private const int MaxEventsAtOnce = 100, MaxLineLength = 200;

    private readonly SerialQueue queue = new();

    internal Task Add(string events)
    {
        string day = DateTime.UtcNow.ToString("yyyy-MM-dd", CultureInfo.InvariantCulture);
        IEnumerable<string> lines = events.Split('\n').Take(MaxEventsAtOnce)
            .Select(static line => string.Concat(line.Take(MaxLineLength).Where(static letter => !char.IsControl(letter))).Trim())
            .Where(static line => line.Length > 0).Select(line => $"{day} {line}");
        return queue.StartNew(() =>
        {
            if (File.Exists(file) && new FileInfo(file).Length > longest)
                File.Move(file, file + ".old", overwrite: true);
            File.AppendAllLines(file, lines);
        });
    }
}

using System.Globalization;
using System.Text;

namespace Serve;

/// <summary>
/// Appends the usage statistics of players who have agreed to it to a text file: one event per line, without the player's identity.
/// When the file is full, it is renamed, and a new one is started. Only one renamed file is kept.
/// </summary>
internal sealed class UsageEventsFile(string eventsFile, long maxFileBytes = 16 << 20)
{
    private const int MaxEventsPerRequest = 100, MaxLineLength = 200;

    private readonly SerialQueue writeQueue = new();

    internal Task AddEvents(string eventLines)
    {
        string date = DateTime.UtcNow.ToString("yyyy-MM-dd", CultureInfo.InvariantCulture);
        IEnumerable<string> lines = eventLines.Split('\n').Take(MaxEventsPerRequest)
            .Select(static line => string.Concat(line.Take(MaxLineLength).Where(static letter => !char.IsControl(letter))).Trim())
            .Where(static line => line.Length > 0).Select(line => $"{date} {line}");
        return writeQueue.StartNew(() =>
        {
            if (File.Exists(eventsFile) && new FileInfo(eventsFile).Length > maxFileBytes)
                File.Move(eventsFile, eventsFile + ".old", overwrite: true);
            // The default encoding would throw an exception if the maximum length cuts an emoji in half.
            File.AppendAllLines(eventsFile, lines, new UTF8Encoding());
        });
    }
}

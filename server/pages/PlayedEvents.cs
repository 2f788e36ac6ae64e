using System.Globalization;

namespace Serve;

/// <summary>What players who agreed to it have done, one line an event and nobody's name beside it. A full file makes room for the next one.</summary>
internal sealed class PlayedEvents(string file, long longest = 16 << 20)
{
    private const int MostAtOnce = 100, LongestLine = 200;

    private readonly InTurn turn = new();

    internal Task Add(string events)
    {
        string day = DateTime.UtcNow.ToString("yyyy-MM-dd", CultureInfo.InvariantCulture);
        IEnumerable<string> lines = events.Split('\n').Take(MostAtOnce)
            .Select(static line => string.Concat(line.Take(LongestLine).Where(static letter => !char.IsControl(letter))).Trim())
            .Where(static line => line.Length > 0).Select(line => $"{day} {line}");
        return turn.StartNew(() =>
        {
            if (File.Exists(file) && new FileInfo(file).Length > longest) File.Move(file, file + ".old", overwrite: true);
            File.AppendAllLines(file, lines);
        });
    }
}

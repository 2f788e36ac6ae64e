using System.Globalization;
using Microsoft.AspNetCore.Http;

namespace Serve;

/// <summary>What players write to those who run the server, in a text file.</summary>
internal sealed class Feedback(string file)
{
    private const int LongestFile = 4 << 20;
    private const int LongestText = 4000;

    private readonly Lock turn = new();

    internal void Add(IFormCollection form)
    {
        // It comes escaped once more than the form needs.
        string text = Cut(Uri.UnescapeDataString(form["fdbk"].ToString()), LongestText);
        if (string.IsNullOrWhiteSpace(text)) return;
        string entry = string.Create(CultureInfo.InvariantCulture, $"{DateTime.UtcNow:yyyy-MM-dd HH:mm} version {Cut(form["versn"].ToString(), 20)}, {Cut(form["os"].ToString(), 80)}\n{text}\n\n");
        lock (turn)
            if (!File.Exists(file) || new FileInfo(file).Length < LongestFile) File.AppendAllText(file, entry);
    }

    private static string Cut(string text, int length) =>
        string.Concat(text.Take(length).Where(static letter => !char.IsControl(letter) || letter == '\n')).Trim();
}

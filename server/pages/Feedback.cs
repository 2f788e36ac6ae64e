using System.Globalization;
using Microsoft.AspNetCore.Http;

namespace Serve;

/// <summary>What players write to those who run the server, a line each in a text file.</summary>
internal sealed class Feedback(string file)
{
    private const int LongestFile = 4 << 20;
    private const int LongestText = 4000;

    private readonly Lock turn = new();

    /// <summary>From the game. It comes escaped once more than the form needs.</summary>
    internal void Add(IFormCollection form)
    {
        string text = Cut(Uri.UnescapeDataString(form["fdbk"].ToString()), LongestText);
        if (text.Length > 0) Write($"{Cut(form["dID"].ToString(), 20)}: version {Cut(form["versn"].ToString(), 20)}, {Cut(form["os"].ToString(), 80)}, {Cut(form["model"].ToString(), 40)}", text);
    }

    /// <summary>From the page: one to five stars, and perhaps a word.</summary>
    internal void Rate(IFormCollection form)
    {
        if (int.TryParse(form["stars"], CultureInfo.InvariantCulture, out int stars) && stars is >= 1 and <= 5)
            Write(string.Create(CultureInfo.InvariantCulture, $"{stars} of 5 stars"), Cut(form["text"].ToString(), LongestText));
    }

    private void Write(string about, string text)
    {
        string entry = string.Create(CultureInfo.InvariantCulture, $"{DateTime.UtcNow:yyyy-MM-dd HH:mm} {about}: {text}\n");
        lock (turn)
            if (!File.Exists(file) || new FileInfo(file).Length < LongestFile) File.AppendAllText(file, entry);
    }

    private static string Cut(string text, int length) =>
        string.Concat(text.Take(length).Select(static letter => char.IsControl(letter) ? ' ' : letter)).Trim();
}

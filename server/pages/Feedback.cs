using System.Globalization;
using Microsoft.AspNetCore.Http;

namespace Serve;

/// <summary>Appends the players' feedback to a text file, which is for the owner of the server. Each entry is one line.</summary>
internal sealed class Feedback(string file)
{
    private const int LongestFile = 4 << 20;
    private const int LongestText = 4000;

    private readonly SerialQueue queue = new();

    /// <summary>Adds feedback from the game, which escapes the text once more than the form requires.</summary>
    internal Task Add(IFormCollection form)
    {
        string text = Cut(Uri.UnescapeDataString(form["fdbk"].ToString()), LongestText);
        return text.Length == 0 ? Task.CompletedTask : Write($"{Cut(form["dID"].ToString(), 20)}: version {Cut(form["versn"].ToString(), 20)}, {Cut(form["os"].ToString(), 80)}, {Cut(form["model"].ToString(), 40)}", text);
    }

    /// <summary>Adds a rating from the web page: one to five stars, and optionally a text.</summary>
    internal Task Rate(IFormCollection form) =>
        int.TryParse(form["stars"], CultureInfo.InvariantCulture, out int stars) && stars is >= 1 and <= 5
            ? Write(string.Create(CultureInfo.InvariantCulture, $"{stars} of 5 stars"), Cut(form["text"].ToString(), LongestText)) : Task.CompletedTask;

    private Task Write(string about, string text)
    {
        string entry = string.Create(CultureInfo.InvariantCulture, $"{DateTime.UtcNow:yyyy-MM-dd HH:mm} {about}: {text}\n");
        return queue.StartNew(() =>
        {
            if (!File.Exists(file) || new FileInfo(file).Length < LongestFile) File.AppendAllText(file, entry);
        });
    }

    private static string Cut(string text, int length) =>
        string.Concat(text.Take(length).Select(static letter => char.IsControl(letter) ? ' ' : letter)).Trim();
}

using System.Globalization;
using System.Text;
using Microsoft.AspNetCore.Http;

namespace Serve;

/// <summary>
/// Appends the players' feedback to a text file for the owner of the server. Each entry is one line. The methods throw an exception if the feedback can't
/// be stored, and <see cref="StorageErrorHandler"/> informs the player and the owner.
/// </summary>
internal sealed class FeedbackFile(string feedbackFile)
{
    private const int MaxFileBytes = 4 << 20;
    private const int MaxTextLength = 4000;

    private readonly SerialQueue writeQueue = new();

    internal string FilePath => feedbackFile;

    /// <summary>Adds feedback from the game. The text is unescaped once more, because the game escapes it before it creates the form.</summary>
    internal Task AddGameFeedback(IFormCollection form)
    {
        string text = Truncate(Uri.UnescapeDataString(form["fdbk"].ToString()), MaxTextLength);
        if (text.Length == 0) return Task.CompletedTask;

        string deviceId = Truncate(form["dID"].ToString(), 20), version = Truncate(form["versn"].ToString(), 20);
        string system = Truncate(form["os"].ToString(), 80), model = Truncate(form["model"].ToString(), 40);
        return AppendEntry($"{deviceId}: version {version}, {system}, {model}", text);
    }

    /// <summary>Adds a rating from the web page: one to five stars, and optionally a text.</summary>
    internal Task AddRating(IFormCollection form)
    {
        if (!int.TryParse(form["stars"], CultureInfo.InvariantCulture, out int starCount) || starCount is < 1 or > 5) return Task.CompletedTask;
        return AppendEntry(string.Create(CultureInfo.InvariantCulture, $"{starCount} of 5 stars"), Truncate(form["text"].ToString(), MaxTextLength));
    }

    private Task AppendEntry(string source, string text)
    {
        string entry = string.Create(CultureInfo.InvariantCulture, $"{DateTime.UtcNow:yyyy-MM-dd HH:mm} {source}: {text}\n");
        return writeQueue.StartNew(() =>
        {
            using FileStream file = new(feedbackFile, FileMode.Append, FileAccess.Write, FileShare.Read, bufferSize: 0);
            long previousLength = file.Length;
            // The size is limited, because strangers could otherwise fill the disk.
            if (previousLength >= MaxFileBytes)
                throw new IOException($"{feedbackFile} has reached its maximum size. Rename or delete it to receive feedback again");
            try { file.Write(Encoding.UTF8.GetBytes(entry)); }
            catch (IOException)
            {
                // The disk is full. Remove the half-written entry, so that the next one begins on its own line.
                file.SetLength(previousLength);
                throw;
            }
        });
    }

    private static string Truncate(string text, int maxLength) =>
        string.Concat(text.Take(maxLength).Select(static letter => char.IsControl(letter) ? ' ' : letter)).Trim();
}

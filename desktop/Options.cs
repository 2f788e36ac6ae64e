using System.Globalization;
using Engine;

namespace Desktop;

/// <summary>The options on the game's command line.</summary>
internal sealed class Options
{
    internal const string Known = "--data DIR, --size WxH, --mute, --server ADDRESS, --link ADDRESS";

    internal string? Data { get; private set; }
    internal (int Width, int Height)? Size { get; set; }
    internal bool Mute { get; private set; }

    /// <summary>Play at somebody's server; a link that he has sent is its address too. Else the game brings its own.</summary>
    internal ServerAddress? Server { get; private set; }

    /// <summary>The same as it was written: a friend's link also makes him a friend.</summary>
    internal string? Link { get; private set; }

    /// <summary>The timer of the reminders has started it.</summary>
    internal bool Reminds { get; private set; }

    /// <summary>The code of the reminder that has led the player here; 0: none.</summary>
    internal int Reminder { get; set; }

    /// <summary>Ends after so many frames, for measurements.</summary>
    internal int? Frames { get; private set; }

    internal static Options Read(string[] words)
    {
        var options = new Options();
        for (int i = 0; i < words.Length; i++)
        {
            string Next() => ++i < words.Length ? words[i] : throw new ArgumentException($"{words[^1]} needs a value");
            switch (words[i])
            {
                case "--data": options.Data = Next() is { Length: > 0 } folder ? folder : throw new ArgumentException("--data needs the name of a folder"); break;
                case "--size": options.Size = Pair(Next()); break;
                case "--mute": options.Mute = true; break;
                case "--server" or "--link": options.Server = Address(options.Link = Next()); break;
                case "--remind": options.Reminds = true; break;
                case "--notify": options.Reminder = int.Parse(Next(), CultureInfo.InvariantCulture); break;
                case "--frames": options.Frames = int.Parse(Next(), CultureInfo.InvariantCulture); break;
                default: throw new ArgumentException($"unknown option {words[i]}; known are {Known}");
            }
        }
        return options;
    }

    private static ServerAddress Address(string text) =>
        ServerAddress.Read(text) ?? throw new ArgumentException($"'{text}' is no safe address of a server, such as https://FINGERPRINT@HOST:PORT");

    internal static (int Width, int Height) Pair(string text) =>
        text.Split('x') is [var width, var height]
            ? (Math.Max(320, int.Parse(width, CultureInfo.InvariantCulture)), Math.Max(480, int.Parse(height, CultureInfo.InvariantCulture)))
            : throw new ArgumentException($"'{text}' is no size such as 640x960");
}

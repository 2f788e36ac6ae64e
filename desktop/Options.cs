using System.Globalization;
using Engine;

namespace Desktop;

/// <summary>The options on the game's command line.</summary>
internal sealed class Options
{
    internal const string HelpText = """
        Starts the game.
          --size WxH         the size of the window, such as 640x960
          --mute             no sound
          --data DIR         the folder for the player's files
          --server ADDRESS   the server on which to play with others (./serve shows its address)
          --link LINK        the invitation link of a friend: plays on the same server and adds the friend
        """;

    /// <summary>The folder for the player's files, or null for the default folder.</summary>
    internal string? DataFolder { get; private set; }

    /// <summary>The size of the window, or null to restore the size of the last start.</summary>
    internal (int Width, int Height)? WindowSize { get; set; }
    internal bool IsMuted { get; private set; }

    /// <summary>The server on which the player wants to play, or null if the game has to start its own.</summary>
    internal ServerAddress? Server { get; private set; }

    /// <summary>The server address or invitation link from the command line, or null.</summary>
    internal string? ServerAddressText { get; private set; }

    /// <summary>Whether a timer of the system has started the game to show a reminder.</summary>
    internal bool WasStartedByReminderTimer { get; private set; }

    /// <summary>The number of frames after which the game exits, or null to play normally. Used for measurements.</summary>
    internal int? FramesUntilExit { get; private set; }

    internal static Options Parse(string[] arguments)
    {
        var options = new Options();
        for (int i = 0; i < arguments.Length; i++)
        {
            // Another option isn't a value. Otherwise `--data --mute` would create a folder "--mute", in which the player has no progress.
            string GetNextValue() => i + 1 < arguments.Length && !arguments[i + 1].StartsWith("--", StringComparison.Ordinal)
                ? arguments[++i] : throw new ArgumentException($"{arguments[i]} needs a value");
            switch (arguments[i])
            {
                case "--data":
                    options.DataFolder = GetNextValue();
                    if (options.DataFolder.Length == 0) throw new ArgumentException("--data needs the name of a folder");
                    break;
                case "--size": options.WindowSize = ParseWindowSize(GetNextValue()); break;
                case "--mute": options.IsMuted = true; break;
                case "--server" or "--link": options.Server = ParseServerAddress(options.ServerAddressText = GetNextValue()); break;
                case "--remind": options.WasStartedByReminderTimer = true; break;
                case "--frames": options.FramesUntilExit = int.Parse(GetNextValue(), CultureInfo.InvariantCulture); break;
                default: throw new ArgumentException($"Unknown option {arguments[i]}. --help lists the options.");
            }
        }
        return options;
    }

    private static ServerAddress ParseServerAddress(string text) =>
        ServerAddress.Parse(text) ?? throw new ArgumentException(
            $"'{text}' is neither a secure server address, such as https://FINGERPRINT@HOST:PORT, "
            + "nor an invitation link, such as https://HOST:PORT/l/CODE#FINGERPRINT");

    internal static (int Width, int Height) ParseWindowSize(string text)
    {
        if (text.Split('x') is not [var widthText, var heightText]
            || !int.TryParse(widthText, NumberStyles.None, CultureInfo.InvariantCulture, out int width)
            || !int.TryParse(heightText, NumberStyles.None, CultureInfo.InvariantCulture, out int height))
            throw new ArgumentException($"'{text}' is not a size such as 640x960");
        return (Math.Max(Window.MinWidth, width), Math.Max(Window.MinHeight, height));
    }
}

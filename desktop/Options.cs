using System.Globalization;
using System.Numerics;

namespace Desktop;

/// <summary>What stands behind the program's name when it is started.</summary>
internal sealed class Options
{
    internal string? Data { get; private set; }
    internal (int Width, int Height)? Size { get; private set; }

    /// <summary>A window that is wider than the picture in it.</summary>
    internal (int Width, int Height)? Around { get; private set; }
    internal bool Mute { get; private set; }

    /// <summary>Ends after so many frames, for measurements.</summary>
    internal int? Frames { get; private set; }

    /// <summary>Play by a script, or show things, and save pictures into this folder.</summary>
    internal string? Pictures { get; private set; }
    internal string? Script { get; private set; }
    internal List<string> Shown { get; } = [];
    internal Vector3? From { get; private set; }
    internal Vector3? To { get; private set; }
    internal float? FieldOfView { get; private set; }
    internal float Seconds { get; private set; } = 0.1f;

    internal static Options Read(string[] words)
    {
        var options = new Options();
        for (int i = 0; i < words.Length; i++)
        {
            string Next() => ++i < words.Length ? words[i] : throw new ArgumentException($"{words[^1]} needs a value");
            float Number() => float.Parse(Next(), CultureInfo.InvariantCulture);
            switch (words[i])
            {
                case "--data": options.Data = Next(); break;
                case "--size": options.Size = Pair(Next()); break;
                case "--around": options.Around = Pair(Next()); break;
                case "--mute": options.Mute = true; break;
                case "--frames": options.Frames = (int)Number(); break;
                case "--pictures": options.Pictures = Next(); break;
                case "--script": options.Script = Next(); break;
                case "--show": options.Shown.Add(Next()); break;
                case "--from": options.From = Point(Next()); break;
                case "--to": options.To = Point(Next()); break;
                case "--fov": options.FieldOfView = Number(); break;
                case "--after": options.Seconds = Number(); break;
                default: throw new ArgumentException($"unknown option {words[i]}; known are --data DIR, --size WxH, --mute");
            }
        }
        return options;
    }

    private static (int, int) Pair(string text) =>
        text.Split('x') is [var width, var height]
            ? (Math.Max(320, int.Parse(width, CultureInfo.InvariantCulture)), Math.Max(480, int.Parse(height, CultureInfo.InvariantCulture)))
            : throw new ArgumentException($"'{text}' is no size such as 640x960");

    private static Vector3 Point(string text) =>
        text.Split(',') is [var x, var y, var z]
            ? new(float.Parse(x, CultureInfo.InvariantCulture), float.Parse(y, CultureInfo.InvariantCulture), float.Parse(z, CultureInfo.InvariantCulture))
            : throw new ArgumentException($"'{text}' is no point such as 0,1,-2");
}

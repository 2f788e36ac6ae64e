using System.Globalization;
using System.Numerics;
using Desktop;

namespace Filming;

/// <summary>What to take pictures of, from where, and in which window.</summary>
internal sealed class Wishes
{
    /// <summary>The folder for the pictures.</summary>
    internal string Folder { get; private set; } = "";

    /// <summary>Played line by line.</summary>
    internal string? Script { get; private set; }

    /// <summary>Things, scenes and panels to be shown alone.</summary>
    internal List<string> Shown { get; } = [];
    internal Vector3? From { get; private set; }
    internal Vector3? To { get; private set; }
    internal float? FieldOfView { get; private set; }
    internal float Seconds { get; private set; } = 0.1f;

    internal string? Data { get; private set; }

    /// <summary>The file that gets what a player would hear.</summary>
    internal string? Sound { get; private set; }

    /// <summary>Where to play; without one there are no others.</summary>
    internal string? Server { get; private set; }
    internal (int Width, int Height) Size { get; private set; } = (640, 960); // never where the player last had his window

    internal static Wishes Read(string[] words)
    {
        var wishes = new Wishes();
        for (int i = 0; i < words.Length; i++)
        {
            string Next() => ++i < words.Length ? words[i] : throw new ArgumentException($"{words[^1]} needs a value");
            float Number() => float.Parse(Next(), CultureInfo.InvariantCulture);
            switch (words[i])
            {
                case "--data": wishes.Data = Next(); break;
                case "--server": wishes.Server = Next(); break;
                case "--size": wishes.Size = Options.Pair(Next()); break;
                case "--script": wishes.Script = Next(); break;
                case "--sound": wishes.Sound = Next(); break;
                case "--show": wishes.Shown.Add(Next()); break;
                case "--from": wishes.From = Point(Next()); break;
                case "--to": wishes.To = Point(Next()); break;
                case "--fov": wishes.FieldOfView = Number(); break;
                case "--after": wishes.Seconds = Number(); break;
                default: wishes.Folder = words[i]; break;
            }
        }
        return wishes;
    }

    private static Vector3 Point(string text) =>
        text.Split(',') is [var x, var y, var z]
            ? new(float.Parse(x, CultureInfo.InvariantCulture), float.Parse(y, CultureInfo.InvariantCulture), float.Parse(z, CultureInfo.InvariantCulture))
            : throw new ArgumentException($"'{text}' is no point such as 0,1,-2");
}

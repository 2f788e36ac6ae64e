using System.Globalization;
using System.Numerics;
using Desktop;

namespace Filming;

/// <summary>The command line options for taking pictures.</summary>
internal sealed class FilmingOptions
{
    /// <summary>The folder in which the pictures are saved.</summary>
    internal string Folder { get; private set; } = "";

    /// <summary>The file with the script, or null.</summary>
    internal string? Script { get; private set; }

    /// <summary>The paths of objects, scenes and panels that are shown alone.</summary>
    internal List<string> Shown { get; } = [];
    internal Vector3? From { get; private set; }
    internal Vector3? To { get; private set; }
    internal float? FieldOfView { get; private set; }
    internal float Seconds { get; private set; } = 0.1f;

    internal string? Data { get; private set; }

    /// <summary>The file in which the sound is saved, or null.</summary>
    internal string? Sound { get; private set; }

    /// <summary>The address of the server, or null to play without other players.</summary>
    internal string? Server { get; private set; }
    internal (int Width, int Height) Size { get; private set; } = (640, 960); // a fixed size, instead of the saved one of the player's window

    internal static FilmingOptions Read(string[] arguments)
    {
        var wishes = new FilmingOptions();
        for (int i = 0; i < arguments.Length; i++)
        {
            string Next() => ++i < arguments.Length ? arguments[i] : throw new ArgumentException($"{arguments[^1]} needs a value");
            float Number() => float.Parse(Next(), CultureInfo.InvariantCulture);
            switch (arguments[i])
            {
                case "--data": wishes.Data = Next(); break;
                case "--server": wishes.Server = Next(); break;
                case "--size": wishes.Size = Options.ParseSize(Next()); break;
                case "--script": wishes.Script = Next(); break;
                case "--sound": wishes.Sound = Next(); break;
                case "--show": wishes.Shown.Add(Next()); break;
                case "--from": wishes.From = Point(Next()); break;
                case "--to": wishes.To = Point(Next()); break;
                case "--fov": wishes.FieldOfView = Number(); break;
                case "--after": wishes.Seconds = Number(); break;
                default: wishes.Folder = arguments[i]; break;
            }
        }
        return wishes;
    }

    private static Vector3 Point(string text) =>
        text.Split(',') is [var x, var y, var z]
            ? new(float.Parse(x, CultureInfo.InvariantCulture), float.Parse(y, CultureInfo.InvariantCulture), float.Parse(z, CultureInfo.InvariantCulture))
            : throw new ArgumentException($"'{text}' is not a point such as 0,1,-2");
}

using System.Globalization;
using System.Numerics;
using Desktop;

namespace Filming;

/// <summary>The command line options for taking pictures.</summary>
internal sealed class FilmingOptions
{
    /// <summary>The folder in which the pictures are saved.</summary>
    internal string OutputFolder { get; private set; } = "";

    /// <summary>The file with the script, or null.</summary>
    internal string? ScriptPath { get; private set; }

    /// <summary>The paths of objects, scenes and panels that are shown alone.</summary>
    internal List<string> ShownPaths { get; } = [];

    // The position and target of the camera, for objects that are shown alone. By default the whole object is visible.
    internal Vector3? CameraPosition { get; private set; }
    internal Vector3? CameraTarget { get; private set; }
    internal float? FieldOfView { get; private set; }

    /// <summary>How long the game plays before an object is photographed.</summary>
    internal float SecondsBeforePicture { get; private set; } = 0.1f;

    /// <summary>The folder with the player's files, or null to use the folder of the installed game.</summary>
    internal string? DataFolder { get; private set; }

    /// <summary>The file in which the sound is saved, or null.</summary>
    internal string? SoundPath { get; private set; }

    /// <summary>The address of the server, or null to play without other players.</summary>
    internal string? ServerAddress { get; private set; }

    internal (int Width, int Height) WindowSize { get; private set; } = (640, 960); // a fixed size, instead of the saved one of the player's window

    internal static FilmingOptions Parse(string[] arguments)
    {
        var options = new FilmingOptions();
        for (int i = 0; i < arguments.Length; i++)
        {
            string ReadValue() => ++i < arguments.Length ? arguments[i] : throw new ArgumentException($"{arguments[^1]} needs a value");
            float ReadNumber() => float.Parse(ReadValue(), CultureInfo.InvariantCulture);
            switch (arguments[i])
            {
                case "--data": options.DataFolder = ReadValue(); break;
                case "--server": options.ServerAddress = ReadValue(); break;
                case "--size": options.WindowSize = Options.ParseWindowSize(ReadValue()); break;
                case "--script": options.ScriptPath = ReadValue(); break;
                case "--sound": options.SoundPath = ReadValue(); break;
                case "--show": options.ShownPaths.Add(ReadValue()); break;
                case "--from": options.CameraPosition = ParsePoint(ReadValue()); break;
                case "--to": options.CameraTarget = ParsePoint(ReadValue()); break;
                case "--fov": options.FieldOfView = ReadNumber(); break;
                case "--after": options.SecondsBeforePicture = ReadNumber(); break;
                default: options.OutputFolder = arguments[i]; break;
            }
        }
        return options;
    }

    private static Vector3 ParsePoint(string text) =>
        text.Split(',') is [var x, var y, var z]
            ? new(float.Parse(x, CultureInfo.InvariantCulture), float.Parse(y, CultureInfo.InvariantCulture), float.Parse(z, CultureInfo.InvariantCulture))
            : throw new ArgumentException($"'{text}' is not a point such as 0,1,-2");
}

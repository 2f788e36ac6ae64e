using System.Globalization;

namespace Game;

/// <summary>A version number of the game, such as 1.10.0. It always has three whole numbers.</summary>
public readonly record struct GameVersion(int Major, int Minor, int Patch)
{
    public static GameVersion? Read(string text) =>
        text.Trim().Split('.') is [var major, var minor, var patch] && whole(major, out int a) && whole(minor, out int b) && whole(patch, out int c)
            ? new(a, b, c) : null;

    public static bool IsNewer(string known, string installed) => Read(known) is var (a, b, c) && Read(installed) is var (x, y, z) && (a, b, c).CompareTo((x, y, z)) > 0;

    private static bool whole(string text, out int number) => int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out number);
}

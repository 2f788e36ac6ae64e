using System.Globalization;
using Engine;

namespace Game;

/// <summary>A version number of the game, such as 1.10.0. It always has three whole numbers.</summary>
public readonly record struct GameVersion(int Major, int Minor, int Patch)
{
    /// <summary>The version number of this game.</summary>
    internal static string InstalledVersionText => typeof(GameVersion).Assembly.GetName().Version!.ToString(3);

    public static GameVersion? ParseVersionOrNull(string text)
    {
        if (text.Trim().Split('.') is not [var majorText, var minorText, var patchText]) return null;
        return TryParseNumber(majorText, out int major) && TryParseNumber(minorText, out int minor) && TryParseNumber(patchText, out int patch)
            ? new(major, minor, patch)
            : null;
    }

    /// <summary>Whether a version is newer than the installed one. Returns false if one of the texts isn't a version number.</summary>
    public static bool IsNewer(string version, string installedVersion)
    {
        if (ParseVersionOrNull(version) is not { } first || ParseVersionOrNull(installedVersion) is not { } second) return false;
        return (first.Major, first.Minor, first.Patch).CompareTo((second.Major, second.Minor, second.Patch)) > 0;
    }

    /// <summary>Stores the version number that the server has sent, if it is valid.</summary>
    internal static IEnumerator<Wait> StoreNewestVersion(WebReply versionRequest)
    {
        yield return versionRequest.WaitUntilDone;
        string newest = versionRequest.IsSuccess && versionRequest.Text.Trim() is var text && text != "0" ? text : InstalledVersionText;
        if (!versionRequest.IsSuccess || ParseVersionOrNull(newest) is not var (major, minor, patch)) yield break;
        SaveData.Set(ScreenConstants.NewestGameVersionKey, $"{major}.{minor}.{patch}");
        SaveData.Save();
    }

    private static bool TryParseNumber(string text, out int number) =>
        int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out number);
}

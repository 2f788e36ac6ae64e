using System.Globalization;

namespace Game;

/// <summary>Reads server settings that make single levels or the chase easier or harder.</summary>
internal static class RemoteDifficulty
{
    /// <summary>Returns what a factor adds to the hero's speed.</summary>
    public static float SpeedChange(int factor) => Math.Clamp(factor, -10, 10) * (factor < 0 ? 0.07f : 0.1f);

    /// <summary>
    /// Reads the changes of single levels. "3,2~10,-1" changes the third level by 2 and the tenth
    /// by −1. The returned levels count from 0. Stops at the first entry that can't be read.
    /// </summary>
    public static IEnumerable<(int Level, int Factor)> ParseMissions(string text)
    {
        if (!text.Contains(',', StringComparison.Ordinal)) yield break;
        foreach (string entry in text.Split('~'))
        {
            if (entry.Split(',') is not [var level, var factor, ..] || !TableCell.TryParseInt(level, out int number) || !TableCell.TryParseInt(factor, out int change)) yield break;
            if (number > 0) yield return (number - 1, change);
        }
    }

    /// <summary>Reads a factor of the chase. Returns false if the text isn't a number or the number is below 0.</summary>
    public static bool TryParseFactor(string text, out float factor) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out factor) && float.IsFinite(factor) && factor >= 0;
}

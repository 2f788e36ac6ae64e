using System.Globalization;

namespace Game;

/// <summary>Parses the remote settings that make single levels or the chase easier or harder.</summary>
internal static class RemoteDifficulty
{
    /// <summary>Returns by how much the factor of a level changes the hero's speed.</summary>
    public static float GetSpeedChange(int levelFactor) => Math.Clamp(levelFactor, -10, 10) * (levelFactor < 0 ? 0.07f : 0.1f);

    /// <summary>
    /// Parses the factors of single levels. "3,2~10,-1" contains the factor 2 for the third level and −1 for the tenth.
    /// Returns the indices of the levels, which begin at 0. Stops at the first entry that can't be read.
    /// </summary>
    public static IEnumerable<(int LevelIndex, int Factor)> ParseLevelFactors(string text)
    {
        if (!text.Contains(',', StringComparison.Ordinal)) yield break;
        foreach (string entry in text.Split('~'))
        {
            if (entry.Split(',') is not [var levelText, var factorText, ..]) yield break;
            if (!TableCell.TryParseInt(levelText, out int levelNumber) || !TableCell.TryParseInt(factorText, out int factor)) yield break;
            if (levelNumber > 0) yield return (levelNumber - 1, factor);
        }
    }

    /// <summary>Parses a factor for the chase. Returns false if the text isn't a number, or if the number is below 0.</summary>
    public static bool TryParseFactor(string text, out float factor) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out factor) && float.IsFinite(factor) && factor >= 0;
}

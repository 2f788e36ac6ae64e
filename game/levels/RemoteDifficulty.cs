using System.Globalization;

namespace Game;

/// <summary>Parses the remote settings that make single levels or the chase easier or harder.</summary>
internal static class RemoteDifficulty
{
    /// <summary>Returns the given factor of the remote settings. Returns 1 in a race, because not all racers may have received the settings.</summary>
    public static float GetFactorOrOneInRace(float factor) => Hero.IsInRace ? 1 : factor;

    /// <summary>Converts the difficulty factor of a level to a change of the hero's speed.</summary>
    public static float GetSpeedChange(int levelFactor) => Math.Clamp(levelFactor, -10, 10) * (levelFactor < 0 ? 0.07f : 0.1f);

    /// <summary>
    /// Parses the difficulty factors of levels. "3,2~10,-1" contains the factor 2 for the third level and −1 for the tenth. Stops at the first
    /// invalid entry.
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

    /// <summary>Parses a factor for the chase, which must not be negative.</summary>
    public static bool TryParseFactor(string text, out float factor) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out factor) && float.IsFinite(factor) && factor >= 0;
}

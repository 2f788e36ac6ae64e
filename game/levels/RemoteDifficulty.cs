using System.Globalization;

namespace Game;

/// <summary>Numbers by which single levels, and the chase, can be made easier or harder from afar.</summary>
internal static class RemoteDifficulty
{
    /// <summary>What a factor adds to the hero's speed.</summary>
    public static float Speed(int factor) => Math.Clamp(factor, -10, 10) * (factor < 0 ? 0.07f : 0.1f);

    /// <summary>"3,2~10,-1": the third level by 2, the tenth by −1. Levels count from 0 behind this. Ends at the first entry that cannot be read.</summary>
    public static IEnumerable<(int Level, int Factor)> Missions(string text)
    {
        if (!text.Contains(',', StringComparison.Ordinal)) yield break;
        foreach (string entry in text.Split('~'))
        {
            if (entry.Split(',') is not [var level, var factor, ..] || !Tables.Whole(level, out int number) || !Tables.Whole(factor, out int by)) yield break;
            if (number > 0) yield return (number - 1, by);
        }
    }

    /// <summary>A factor of the chase. One below 0 is none.</summary>
    public static bool Factor(string text, out float factor) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out factor) && float.IsFinite(factor) && factor >= 0;
}

using System.Globalization;

namespace Game;

/// <summary>The remote settings that make single levels or the chase easier or harder.</summary>
internal sealed class RemoteDifficulty(Robbers robbers)
{
    private readonly List<int> adjustedLevelIndices = [], difficultyStepsOfLevels = []; // by how many steps each of these levels is harder

    // The factors for the chase don't apply to races, because not all racers may have received the settings.
    private float heroSpeedFactorInChase = 1, obstacleFactorInChase = 1, throwableGapFactorInChase = 1;

    /// <summary>Multiplies the hero's speed in the chase.</summary>
    public float HeroSpeedFactorInChase => heroSpeedFactorInChase;

    /// <summary>Multiplies the number of obstacles in the chase.</summary>
    public float ObstacleFactorInChase => obstacleFactorInChase;

    /// <summary>Multiplies the distance between balls and bottles in the chase.</summary>
    public float ThrowableGapFactorInChase => throwableGapFactorInChase;

    /// <summary>The number of additional hits that a robber withstands in the chase.</summary>
    public int ExtraHitsPerRobberInChase { get; private set; } = 2;

    /// <summary>Returns by how many steps a level is harder, or null if the remote settings don't change it. Lessons are never changed.</summary>
    public int? FindDifficultySteps(int levelIndex)
    {
        if (levelIndex < Lesson.LessonCount) return null;
        int index = adjustedLevelIndices.IndexOf(levelIndex);
        return index >= 0 ? difficultyStepsOfLevels[index] : null;
    }

    /// <summary>Adds the levels of this text to the adjusted levels (<see cref="ParseDifficultySteps"/>).</summary>
    public void ReadDifficultySteps(string text)
    {
        foreach (var (level, steps) in ParseDifficultySteps(text))
        {
            adjustedLevelIndices.Add(level);
            difficultyStepsOfLevels.Add(steps);
        }
    }

    /// <summary>
    /// Reads the difficulty of the chase, a text such as "1~1~1~2": the factors for the hero's speed, the number of obstacles and the distance
    /// between balls and bottles, and the number of additional hits.
    /// </summary>
    public void ReadChaseFactors(string text)
    {
        if (text.Length == 0) return;

        // Ignore the first invalid part and all parts after it.
        string[] parts = text.Split('~');
        if (!TryParseChaseFactor(parts[0], ref heroSpeedFactorInChase)) return;
        if (parts.Length > 1 && !TryParseChaseFactor(parts[1], ref obstacleFactorInChase)) return;
        if (parts.Length > 2 && !TryParseChaseFactor(parts[2], ref throwableGapFactorInChase)) return;
        if (parts.Length > 3)
        {
            if (!TableCell.TryParseInt(parts[3], out int hits) || hits < 0) return;
            ExtraHitsPerRobberInChase = hits;
        }
        robbers.CalculateRequiredHits(ExtraHitsPerRobberInChase);
    }

    // Parses a factor for the chase, which must not be negative. Doesn't change the old one if the text is invalid.
    private static bool TryParseChaseFactor(string text, ref float factor)
    {
        if (!float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float newFactor)) return false;
        if (!float.IsFinite(newFactor) || newFactor < 0) return false;
        factor = newFactor;
        return true;
    }

    /// <summary>Converts the number of steps by which a level is harder to a change of the hero's speed.</summary>
    public static float GetHeroSpeedChange(int difficultySteps) => Math.Clamp(difficultySteps, -10, 10) * (difficultySteps < 0 ? 0.07f : 0.1f);

    /// <summary>
    /// Parses by how many steps levels are harder. "3,2~10,-1" makes the third level two steps harder, and the tenth one step easier. Stops at the
    /// first invalid entry.
    /// </summary>
    public static IEnumerable<(int LevelIndex, int DifficultySteps)> ParseDifficultySteps(string text)
    {
        if (!text.Contains(',', StringComparison.Ordinal)) yield break;
        foreach (string entry in text.Split('~'))
        {
            if (entry.Split(',') is not [var levelText, var stepsText, ..]) yield break;
            if (!TableCell.TryParseInt(levelText, out int levelNumber) || !TableCell.TryParseInt(stepsText, out int steps)) yield break;
            if (levelNumber > 0) yield return (levelNumber - 1, steps);
        }
    }
}

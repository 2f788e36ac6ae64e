namespace Game;

// Reads the remote settings that make the chase or single levels harder or easier.
public sealed partial class GameView
{
    /// <summary>
    /// Reads the difficulty of the chase from a text such as "1~1~1~2": the factors for the hero's speed, the number of obstacles and the distance
    /// between balls and bottles, and the number of additional hits that a robber withstands.
    /// </summary>
    internal static void ApplyChaseDifficulty()
    {
        string text = GetRemoteText("chase_factor");
        if (text.Length == 0) return;

        // Ignore the first invalid part and all parts after it.
        string[] parts = text.Split('~');
        if (!RemoteDifficulty.TryParseFactor(parts[0], out float speed)) return;
        ChaseSpeedFactor = speed;
        if (parts.Length > 1)
        {
            if (!RemoteDifficulty.TryParseFactor(parts[1], out float obstacles)) return;
            ChaseObstacleFactor = obstacles;
        }
        if (parts.Length > 2)
        {
            if (!RemoteDifficulty.TryParseFactor(parts[2], out float distance)) return;
            ChaseThrowableGapFactor = distance;
        }
        if (parts.Length > 3)
        {
            if (!TableCell.TryParseInt(parts[3], out int hits) || hits < 0) return;
            ChaseExtraHits = hits;
        }
        Hero.Robbers.CalculateRequiredHits();
    }

    /// <summary>Reads the difficulty of single levels. "3,2~10,-1" makes the third level harder by 2 and the tenth easier by 1.</summary>
    private static void ApplyLevelDifficulty()
    {
        foreach (var (level, factor) in RemoteDifficulty.ParseLevelFactors(GetRemoteText("mission_difficulty")))
        {
            AdjustedLevels.Add(level);
            AdjustedLevelFactors.Add(factor);
        }
    }
}

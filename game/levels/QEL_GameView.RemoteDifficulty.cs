namespace Game;

// Called whenever values have come from afar.
public sealed partial class QEL_GameView
{
    /// <summary>"1~1~1~2": speed, obstacles, balls and bottles of the chase, and how many hits more each robber takes.</summary>
    public static void AssignChaseDiffFactorFromRemote()
    {
        string text = FireBaseGetStringValue("chase_factor");
        if (text.Length == 0) return;

        // The first part that cannot be read ends it; what stands before it holds.
        string[] parts = text.Split('~');
        if (!RemoteDifficulty.Factor(parts[0], out float speed)) return;
        chaseSpeedFactor = speed;
        if (parts.Length > 1)
        {
            if (!RemoteDifficulty.Factor(parts[1], out float obstacles)) return;
            chaseObstacleFactor = obstacles;
        }
        if (parts.Length > 2)
        {
            if (!RemoteDifficulty.Factor(parts[2], out float distance)) return;
            chaseBallBottleDistFactor = distance;
        }
        if (parts.Length > 3)
        {
            if (!Tables.Whole(parts[3], out int hits) || hits < 0) return;
            chaseAdditionBallBottle = hits;
        }
        QEL_Hero.countHitsToFall();
    }

    /// <summary>"3,2~10,-1": the third level harder by 2, the tenth easier by 1.</summary>
    public static void AssignMissionDiffFactorFromRemote()
    {
        foreach (var (level, factor) in RemoteDifficulty.Missions(FireBaseGetStringValue("mission_difficulty")))
        {
            difficultyLevels.Add(level);
            difficultyFactor.Add(factor);
        }
    }
}

namespace Game;

/// <summary>Makes single levels easier or harder if the remote settings contain a factor for them. The stored levels stay unchanged.</summary>
internal sealed class LevelDifficulty(Run run)
{
    /// <summary>
    /// The factor that is applied to a level, and how it changes the hero's speed. The factor is null if the remote settings contain none.
    /// </summary>
    private (int LevelIndex, int? Factor, float SpeedChange)? appliedDifficulty;

    /// <summary>Returns the factor of a level, or null if the remote settings contain none.</summary>
    public static int? FindDifficultyFactor(int levelIndex) =>
        levelIndex < Lesson.LessonCount ? null : PelloranGame.Current.Levels.RemoteDifficulty.FindLevelFactor(levelIndex);

    /// <summary>Changes how many obstacles appear in the current mission.</summary>
    public void ApplyToObstacleFrequency()
    {
        int? obstacleFactor = run.IsRace || run.IsDailyChallenge ? null : FindDifficultyFactor(run.LevelIndex);
        appliedDifficulty = (run.LevelIndex, obstacleFactor, 0);
        if (obstacleFactor is not null) ChangeObstacleFrequency(run.LevelIndex, run.Mission, obstacleFactor.Value);
    }

    /// <summary>Changes the hero's speed in the current mission.</summary>
    public void ApplyToHeroSpeed()
    {
        if (appliedDifficulty is not { Factor: { } obstacleFactor } change) return;

        float speedChange = RemoteDifficulty.GetHeroSpeedChange(obstacleFactor);
        run.Speed.IncreaseSpeed(speedIncrease: speedChange);
        appliedDifficulty = change with { SpeedChange = speedChange };
    }

    /// <summary>Removes the effect of the remote settings from a level before it is stored.</summary>
    public void RevertDifficulty(int levelIndex, Mission level)
    {
        int? obstacleFactor;
        float speedChange;
        if (appliedDifficulty is { } change && change.LevelIndex == levelIndex)
        {
            obstacleFactor = change.Factor;
            speedChange = change.SpeedChange;
            // A level can be stored twice after a run. Make sure that the change isn't reverted twice.
            appliedDifficulty = (levelIndex, null, 0);
        }
        else
        {
            obstacleFactor = FindDifficultyFactor(levelIndex);
            speedChange = obstacleFactor is null ? 0 : RemoteDifficulty.GetHeroSpeedChange(obstacleFactor.Value);
        }

        run.Speed.IncreaseSpeed(speedIncrease: -speedChange);
        if (obstacleFactor is not null) ChangeObstacleFrequency(levelIndex, level, -(long)obstacleFactor.Value);
    }

    private void ChangeObstacleFrequency(int levelIndex, Mission level, long obstacleFactor)
    {
        if (levelIndex < run.Levels.LevelSequence.FirstLevelCount) run.Levels.LevelGenerator.AdjustStarterLevel(level, obstacleFactor);
        else run.Levels.LevelGenerator.AdjustLevel(level, obstacleFactor);
    }
}

namespace Game;

/// <summary>
/// Makes the level of a run easier or harder if the remote settings contain a factor for it. The level is stored without this change, but a number of
/// obstacles that was cut off at its limit isn't restored exactly, and the level gets a new word and new items.
/// </summary>
internal sealed class RemoteLevelAdjustment(Run run)
{
    /// <summary>
    /// The factor that is applied to a level, and how it changes the hero's speed. The factor is null if the remote settings contain none.
    /// </summary>
    private (int LevelIndex, int? Factor, float SpeedChange)? appliedAdjustment;

    private Levels Levels => run.Levels;

    /// <summary>Changes how many obstacles appear in the current mission.</summary>
    public void ApplyToObstacleFrequency()
    {
        int? obstacleFactor = run.IsRace || run.IsDailyChallenge ? null : Levels.RemoteDifficulty.FindDifficultyFactor(run.LevelIndex);
        appliedAdjustment = (run.LevelIndex, obstacleFactor, 0);
        if (obstacleFactor is not null) ChangeObstacleFrequency(run.LevelIndex, run.Mission, obstacleFactor.Value);
    }

    /// <summary>Changes the hero's speed in the current mission.</summary>
    public void ApplyToHeroSpeed()
    {
        if (appliedAdjustment is not { Factor: { } obstacleFactor } change) return;

        float speedChange = RemoteDifficulty.GetHeroSpeedChange(obstacleFactor);
        run.Speed.IncreaseSpeed(speedIncrease: speedChange);
        appliedAdjustment = change with { SpeedChange = speedChange };
    }

    /// <summary>Removes the effect of the remote settings from a level. Must be called before the level is stored.</summary>
    public void RevertAdjustment(int levelIndex, Mission level)
    {
        int? obstacleFactor;
        float speedChange;
        if (appliedAdjustment is { } change && change.LevelIndex == levelIndex)
        {
            obstacleFactor = change.Factor;
            speedChange = change.SpeedChange;
            // A level can be stored twice after a run. Make sure that the change isn't reverted twice.
            appliedAdjustment = (levelIndex, null, 0);
        }
        else
        {
            obstacleFactor = Levels.RemoteDifficulty.FindDifficultyFactor(levelIndex);
            speedChange = obstacleFactor is null ? 0 : RemoteDifficulty.GetHeroSpeedChange(obstacleFactor.Value);
        }

        run.Speed.IncreaseSpeed(speedIncrease: -speedChange);
        if (obstacleFactor is not null) ChangeObstacleFrequency(levelIndex, level, -(long)obstacleFactor.Value);
    }

    private void ChangeObstacleFrequency(int levelIndex, Mission level, long obstacleFactor)
    {
        if (levelIndex < Levels.LevelSequence.PredefinedLevelCount) Levels.LevelGenerator.ChangeObstaclesOfStarterLevel(level, obstacleFactor);
        else Levels.LevelGenerator.ChangeObstaclesOfGeneratedLevel(level, obstacleFactor);
    }
}

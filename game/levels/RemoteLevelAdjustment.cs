namespace Game;

/// <summary>
/// Makes the level of a run easier or harder if the remote settings contain difficulty steps for it. The level is stored without this change, but a
/// number of obstacles that was cut off at its limit isn't restored exactly, and the level gets a new word and new items.
/// </summary>
internal sealed class RemoteLevelAdjustment(Run run)
{
    /// <summary>
    /// By how many steps a level is harder, and how this changes the hero's speed. The number of steps is null if the remote settings contain none.
    /// </summary>
    private (int LevelIndex, int? DifficultySteps, float SpeedChange)? appliedAdjustment;

    private Levels Levels => run.Levels;

    /// <summary>Changes how many obstacles appear in the current mission.</summary>
    public void ApplyToObstacleFrequency()
    {
        int? difficultySteps = run.IsRace || run.IsDailyChallenge ? null : Levels.RemoteDifficulty.FindDifficultySteps(run.LevelIndex);
        appliedAdjustment = (run.LevelIndex, difficultySteps, 0);
        if (difficultySteps is not null) ChangeObstacleFrequency(run.LevelIndex, run.Mission, difficultySteps.Value);
    }

    /// <summary>Changes the hero's speed in the current mission.</summary>
    public void ApplyToHeroSpeed()
    {
        if (appliedAdjustment is not { DifficultySteps: { } difficultySteps } change) return;

        float speedChange = RemoteDifficulty.GetHeroSpeedChange(difficultySteps);
        run.Speed.IncreaseSpeed(speedIncrease: speedChange);
        appliedAdjustment = change with { SpeedChange = speedChange };
    }

    /// <summary>Removes the effect of the remote settings from a level. Must be called before the level is stored.</summary>
    public void RevertAdjustment(int levelIndex, Mission level)
    {
        int? difficultySteps;
        float speedChange;
        if (appliedAdjustment is { } change && change.LevelIndex == levelIndex)
        {
            difficultySteps = change.DifficultySteps;
            speedChange = change.SpeedChange;
            // A level can be stored twice after a run. Make sure that the change isn't reverted twice.
            appliedAdjustment = (levelIndex, null, 0);
        }
        else
        {
            difficultySteps = Levels.RemoteDifficulty.FindDifficultySteps(levelIndex);
            speedChange = difficultySteps is null ? 0 : RemoteDifficulty.GetHeroSpeedChange(difficultySteps.Value);
        }

        run.Speed.IncreaseSpeed(speedIncrease: -speedChange);
        if (difficultySteps is not null) ChangeObstacleFrequency(levelIndex, level, -(long)difficultySteps.Value);
    }

    private void ChangeObstacleFrequency(int levelIndex, Mission level, long difficultySteps)
    {
        if (levelIndex < Levels.LevelSequence.PredefinedLevelCount) Levels.LevelGenerator.ChangeObstaclesOfPredefinedLevel(level, difficultySteps);
        else Levels.LevelGenerator.ChangeObstaclesOfGeneratedLevel(level, difficultySteps);
    }
}

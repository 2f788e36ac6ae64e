namespace Game;

/// <summary>Makes single levels easier or harder if the remote settings contain a factor for them. The stored levels don't change.</summary>
internal sealed class LevelDifficulty(Hero hero)
{
    /// <summary>
    /// The factor that is applied to a level, and how it changes the hero's speed. The factor is null if the remote settings contain none.
    /// </summary>
    private (int LevelIndex, int? Factor, float SpeedChange)? applied;

    /// <summary>Returns the factor of a level, or null if the remote settings contain none.</summary>
    public static int? FindFactor(int levelIndex) =>
        levelIndex < Lesson.Count ? null : GameView.Hero.RemoteDifficulty.FindLevelFactor(levelIndex);

    /// <summary>Changes how many obstacles appear in the current mission.</summary>
    public void ApplyToObstacles()
    {
        int? factor = Hero.IsInRace || hero.IsInDailyChallenge ? null : FindFactor(hero.LevelIndex);
        applied = (hero.LevelIndex, factor, 0);
        if (factor is not null) ChangeObstacleFrequency(hero.LevelIndex, hero.Mission, factor.Value);
    }

    /// <summary>Changes the hero's speed in the current mission.</summary>
    public void ApplyToSpeed()
    {
        if (applied is not { Factor: { } factor } change) return;

        float speedChange = RemoteDifficulty.GetSpeedChange(factor);
        hero.Speed.Increase(speedIncrease: speedChange);
        applied = change with { SpeedChange = speedChange };
    }

    /// <summary>Removes the effect of the remote settings from a level before it is stored.</summary>
    public void Revert(int levelIndex, Mission level)
    {
        int? factor;
        float speedChange;
        if (applied is { } change && change.LevelIndex == levelIndex)
        {
            factor = change.Factor;
            speedChange = change.SpeedChange;
            // A level can be stored twice after a run. Make sure that the change isn't reverted twice.
            applied = (levelIndex, null, 0);
        }
        else
        {
            factor = FindFactor(levelIndex);
            speedChange = factor is null ? 0 : RemoteDifficulty.GetSpeedChange(factor.Value);
        }

        hero.Speed.Increase(speedIncrease: -speedChange);
        if (factor is not null) ChangeObstacleFrequency(levelIndex, level, -(long)factor.Value);
    }

    private void ChangeObstacleFrequency(int levelIndex, Mission level, long factor)
    {
        if (levelIndex < hero.LevelSequence.FirstLevelCount) hero.LevelGenerator.AdjustStarterLevel(level, factor);
        else hero.LevelGenerator.AdjustLevel(level, factor);
    }
}

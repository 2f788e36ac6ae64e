namespace Game;

// Remote settings that make single levels easier or harder. The stored levels don't change.
public sealed partial class Hero
{
    // The difficulty factor from the remote settings that is applied to a level, and how it changes the hero's speed. Factor is null if the level has
    // none.
    private (int LevelIndex, int? Factor, float SpeedChange)? appliedRemoteDifficulty;

    private int? FindRemoteDifficultyFactor(int levelIndex)
    {
        if (levelIndex < Lesson.Count) return null;
        int index = GameView.AdjustedLevels.IndexOf(levelIndex);
        return index >= 0 ? GameView.AdjustedLevelFactors[index] : null;
    }

    private void ApplyRemoteDifficulty()
    {
        int? factor = IsInRace || IsInDailyChallenge ? null : FindRemoteDifficultyFactor(LevelIndex);
        appliedRemoteDifficulty = (LevelIndex, factor, 0);
        if (factor is null) return;

        ChangeObstacleFrequency(LevelIndex, Mission, factor.Value);
    }

    private void ChangeObstacleFrequency(int levelIndex, Mission level, long factor)
    {
        if (levelIndex < FirstLevelKinds.GetLength(0)) LevelGenerator.AdjustStarterLevel(level, factor);
        else LevelGenerator.AdjustLevel(level, factor);
    }

    private void ApplyRemoteSpeedChange()
    {
        if (appliedRemoteDifficulty is not { Factor: { } factor } change) return;

        float speedChange = RemoteDifficulty.GetSpeedChange(factor);
        IncreaseHeroSpeed(speedIncrease: speedChange);
        appliedRemoteDifficulty = change with { SpeedChange = speedChange };
    }

    // Removes the effect of the remote settings from a level before it is stored.
    private void RevertRemoteDifficulty(int levelIndex, Mission level)
    {
        int? factor;
        float speedChange;
        if (appliedRemoteDifficulty is { } change && change.LevelIndex == levelIndex)
        {
            factor = change.Factor;
            speedChange = change.SpeedChange;
            // A level can be stored twice after a run. Make sure that the change isn't reverted twice.
            appliedRemoteDifficulty = (levelIndex, null, 0);
        }
        else
        {
            factor = FindRemoteDifficultyFactor(levelIndex);
            speedChange = factor is null ? 0 : RemoteDifficulty.GetSpeedChange(factor.Value);
        }

        IncreaseHeroSpeed(speedIncrease: -speedChange);
        if (factor is not null) ChangeObstacleFrequency(levelIndex, level, -(long)factor.Value);
    }
}

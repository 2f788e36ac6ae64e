namespace Game;

// Makes single levels easier or harder, as long as the remote settings contain a factor for them. The stored levels don't change.
public sealed partial class QEL_Hero
{
    // The factor that has been applied to the current mission, or null if there is none for it, and the change of the hero's speed that it caused.
    private (int LevelIndex, int? Factor, float SpeedChange)? appliedRemoteChange;

    // Returns the factor for a level, or null if the remote settings contain none.
    private int? remoteFactor(int level)
    {
        if (level < nTutorialLevelCount) return null;
        int index = QEL_GameView.difficultyLevels.IndexOf(level);
        return index >= 0 ? QEL_GameView.difficultyFactor[index] : null;
    }

    private void applyRemoteDifficulty()
    {
        int? factor = Racing || InDailyChallenge ? null : remoteFactor(nMissionID);
        appliedRemoteChange = (nMissionID, factor, 0);
        if (factor is null) return;

        if (nMissionID < nPreDefinedMissionLevelInfo.GetLength(0))
        {
            pQEL_LevGenerator.RegenerateStarterLevelsWithRemoteValues(nMissionID, pMissionData, factor.Value);
            return;
        }
        (int kind, int variant) = missionOf(nMissionID);
        pQEL_LevGenerator.RegenerateLevelsWithRemoteValues(nMissionID, pMissionData, factor.Value, kind, variant);
    }

    private void applyRemoteSpeed()
    {
        if (appliedRemoteChange is not { Factor: { } factor } change) return;

        float speedChange = RemoteDifficulty.SpeedChange(factor);
        increaseRunSpeed(by: speedChange);
        appliedRemoteChange = change with { SpeedChange = speedChange };
    }

    // Reverts the change of a level before the level is stored.
    private void revertRemoteDifficulty(int level, QEL_Missions mission)
    {
        int? factor;
        float speedChange;
        if (appliedRemoteChange is { } change && change.LevelIndex == level)
        {
            factor = change.Factor;
            speedChange = change.SpeedChange;
            // A level can be stored twice after a run. The second time there is nothing left to revert.
            appliedRemoteChange = (level, null, 0);
        }
        else
        {
            factor = remoteFactor(level);
            speedChange = factor is null ? 0 : RemoteDifficulty.SpeedChange(factor.Value);
        }

        increaseRunSpeed(by: -speedChange);
        if (factor is null) return;
        if (level < nPreDefinedMissionLevelInfo.GetLength(0)) pQEL_LevGenerator.ResetStarterLevelsWithRemoteValues(mission, factor.Value);
        else pQEL_LevGenerator.ResetLevelsWithRemoteValues(mission, factor.Value);
    }
}

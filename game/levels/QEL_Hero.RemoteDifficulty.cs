namespace Game;

// Makes single levels easier or harder, as long as the server settings contain a factor for them. The stored levels don't change.
public sealed partial class QEL_Hero
{
    // The change that has been applied to the current mission.
    private (int Level, int? Factor, float Speed)? appliedRemoteChange;

    private int? remoteFactor(int level) =>
        level >= nTutorialLevelCount && QEL_GameView.difficultyLevels.IndexOf(level) is >= 0 and var at ? QEL_GameView.difficultyFactor[at] : null;

    private void applyRemoteDifficulty()
    {
        int? factor = Racing || InDailyChallenge ? null : remoteFactor(nMissionID);
        appliedRemoteChange = (nMissionID, factor, 0);
        if (factor is not { } change) return;

        if (nMissionID < nPreDefinedMissionLevelInfo.GetLength(0)) pQEL_LevGenerator.RegenerateStarterLevelsWithRemoteValues(nMissionID, pMissionData, change);
        else
        {
            (int kind, int variant) = missionOf(nMissionID);
            pQEL_LevGenerator.RegenerateLevelsWithRemoteValues(nMissionID, pMissionData, change, kind, variant);
        }
    }

    private void applyRemoteSpeed()
    {
        if (appliedRemoteChange is not { Factor: { } factor } shift) return;

        float speed = RemoteDifficulty.SpeedChange(factor);
        increaseRunSpeed(by: speed);
        appliedRemoteChange = shift with { Speed = speed };
    }

    // Reverts the change before the level is stored. This happens only once, because a level can be stored twice after a run.
    private void revertRemoteDifficulty(int level, QEL_Missions mission)
    {
        (int? factor, float speed) = appliedRemoteChange is { } shift && shift.Level == level
            ? (shift.Factor, shift.Speed)
            : remoteFactor(level) is { } listed ? (listed, RemoteDifficulty.SpeedChange(listed)) : (null, 0);
        if (appliedRemoteChange?.Level == level) appliedRemoteChange = (level, null, 0);

        increaseRunSpeed(by: -speed);
        if (factor is not { } change) return;
        if (level < nPreDefinedMissionLevelInfo.GetLength(0)) pQEL_LevGenerator.ResetStarterLevelsWithRemoteValues(mission, change);
        else pQEL_LevGenerator.ResetLevelsWithRemoteValues(mission, change);
    }
}

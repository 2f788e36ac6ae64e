namespace Game;

// Single levels can be made easier or harder from afar, for as long as the factor stands there: the stored level stays as it was.
public sealed partial class QEL_Hero
{
    // What the set-up of the present mission has applied.
    private (int Level, int? Factor, float Speed)? remoteShift;

    private int? remoteFactor(int level) =>
        level >= nTutorialLevelCount && QEL_GameView.difficultyLevels.IndexOf(level) is >= 0 and var at ? QEL_GameView.difficultyFactor[at] : null;

    private void applyRemoteDifficulty()
    {
        int? factor = Racing || InDailyChallenge ? null : remoteFactor(nMissionID);
        remoteShift = (nMissionID, factor, 0);
        if (factor is not { } by) return;

        if (nMissionID < nPreDefinedMissionLevelInfo.GetLength(0)) pQEL_LevGenerator.RegenerateStarterLevelsWithRemoteValues(nMissionID, pMissionData, by);
        else
        {
            (int kind, int variant) = missionOf(nMissionID);
            pQEL_LevGenerator.RegenerateLevelsWithRemoteValues(nMissionID, pMissionData, by, kind, variant);
        }
    }

    private void applyRemoteSpeed()
    {
        if (remoteShift is not { Factor: { } factor } shift) return;

        float speed = RemoteDifficulty.Speed(factor);
        runFaster(by: speed);
        remoteShift = shift with { Speed = speed };
    }

    // Once: a level can be stored twice after one run.
    private void takeBackRemoteDifficulty(int level, QEL_Missions mission)
    {
        (int? factor, float speed) = remoteShift is { } shift && shift.Level == level
            ? (shift.Factor, shift.Speed)
            : remoteFactor(level) is { } listed ? (listed, RemoteDifficulty.Speed(listed)) : (null, 0);
        if (remoteShift?.Level == level) remoteShift = (level, null, 0);

        runFaster(by: -speed);
        if (factor is not { } by) return;
        if (level < nPreDefinedMissionLevelInfo.GetLength(0)) pQEL_LevGenerator.ResetStarterLevelsWithRemoteValues(mission, by);
        else pQEL_LevGenerator.ResetLevelsWithRemoteValues(mission, by);
    }
}

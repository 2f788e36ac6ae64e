namespace Game;

public sealed partial class QEL_Hero
{
    /// <summary>Returns the speed factor of a level that the player meets for the first time.</summary>
    public float Mission_Spd_Adjustments(int curMissionID) =>
        curMissionID < nTutorialLevelCount && !QEL_GameView.bDailyChallenge
            ? QEL_Constants.fDiffSpd_CurVal_Mission
            : MissionSpeed.GetNextFactor(findStoredLevel(curMissionID - 1), findStoredLevel(curMissionID - 2));

    public float Mission_Spd_Adjustments_DecOnRetry(int retryCount, float curFactor) => MissionSpeed.FactorAfterFailures(retryCount, curFactor);

    private QEL_Missions? findStoredLevel(int level) => retrive_Saved_LevelData(level, (int)SavingDataType.SDT_LevelInfo);
}

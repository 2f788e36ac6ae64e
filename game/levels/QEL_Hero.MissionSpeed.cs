namespace Game;

public sealed partial class QEL_Hero
{
    /// <summary>Returns the speed factor of a level that the player meets for the first time.</summary>
    public float Mission_Spd_Adjustments(int curMissionID) =>
        curMissionID < nTutorialLevelCount && !QEL_GameView.bDailyChallenge
            ? QEL_Constants.fDiffSpd_CurVal_Mission
            : MissionSpeed.Next(stored(curMissionID - 1), stored(curMissionID - 2));

    public float Mission_Spd_Adjustments_DecOnRetry(int retryCount, float curFactor) => MissionSpeed.AfterFailures(retryCount, curFactor);

    private QEL_Missions? stored(int level) => retrive_Saved_LevelData(level, (int)SavingDataType.SDT_LevelInfo);
}

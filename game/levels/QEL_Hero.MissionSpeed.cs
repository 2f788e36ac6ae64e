namespace Game;

public sealed partial class QEL_Hero
{
    /// <summary>Returns the factor for the hero's speed in a level that the player plays for the first time.</summary>
    public float Mission_Spd_Adjustments(int curMissionID) =>
        curMissionID < nTutorialLevelCount && !QEL_GameView.bDailyChallenge
            ? QEL_Constants.fDiffSpd_CurVal_Mission
            : MissionSpeed.GetNextSpeedFactor(FindStoredLevel(curMissionID - 1), FindStoredLevel(curMissionID - 2));

    /// <summary>Returns the factor for the hero's speed in a level that the player has failed before.</summary>
    public float Mission_Spd_Adjustments_DecOnRetry(int retryCount, float curFactor) => MissionSpeed.GetFactorAfterFailures(retryCount, curFactor);

    private QEL_Missions? FindStoredLevel(int levelIndex) => retrive_Saved_LevelData(levelIndex, (int)SavingDataType.SDT_LevelInfo);
}

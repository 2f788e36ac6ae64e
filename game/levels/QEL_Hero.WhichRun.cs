namespace Game;

// The kind of the current run. Other code should use these properties instead of the fields behind them.
public sealed partial class QEL_Hero
{
    // The first five chases and the first ten levels never cost a life.
    internal const int ChasesWithoutLifeLoss = 5, MissionsWithoutLifeLoss = 10;

    internal const int LastRobberIndex = 9;

    /// <summary>Whether this is an endless chase, alone or in a race.</summary>
    internal bool IsInChase => nGameMode == (int)GameModeType.GMT_EndlessRun;

    /// <summary>Whether this is a level of the map, a daily challenge or a race with a mission.</summary>
    internal bool IsInMission => nGameMode == (int)GameModeType.GMT_Missions;

    internal static bool IsInDailyChallenge => QEL_GameView.bDailyChallenge;

    internal static bool IsInRace => QEL_GameView.RaceData.bMultiPlayerMode;

    /// <summary>Whether this is a level of the map, including the lessons.</summary>
    internal bool IsInMapLevel => IsInMission && !IsInDailyChallenge && !IsInRace;

    /// <summary>Whether this is one of the first five levels, which teach the game.</summary>
    internal bool IsInLesson => IsInMapLevel && nMissionID < nTutorialLevelCount;

    /// <summary>The kind of the current mission. Not valid in a chase.</summary>
    internal MissionTypes CurrentMissionType => (MissionTypes)pMissionData.nMissionType;

    internal bool IsMissionOfType(MissionTypes missionType) => IsInMission && CurrentMissionType == missionType;

    /// <summary>The action that the current challenge asks for, for example to jump. Null if the run isn't a challenge.</summary>
    internal ChallengesTypes? CurrentChallenge =>
        IsMissionOfType(MissionTypes.MT_Challenges) ? (ChallengesTypes)pMissionData.nChallengesInnerItemType : null;

    /// <summary>Whether the goal of the mission is to collect coins.</summary>
    internal bool IsCoinMission => IsMissionOfType(MissionTypes.MT_Collection) && pMissionData.nCollectionInnerItemType == (int)CollectionItemTypes.Coins;

    /// <summary>The kind of the current run as a value, for code that should not depend on this class.</summary>
    internal RunKind CurrentRunKind => new()
    {
        IsChase = IsInChase, IsMission = IsInMission, IsRace = IsInRace, IsDailyChallenge = IsInDailyChallenge, IsLesson = IsInLesson,
        MissionType = CurrentMissionType, ChallengeType = (ChallengesTypes)pMissionData.nChallengesInnerItemType,
        CollectionItem = (CollectionItemTypes)pMissionData.nCollectionInnerItemType,
        LevelIndex = nMissionID, FailedRunCount = pMissionData.nRetryCount, RobberIndex = nAIPlayerIndex,
    };

    /// <summary>Whether the current robber is the last one of a chase. Races have no last robber.</summary>
    internal bool IsLastRobber => IsInChase && !IsInRace && nAIPlayerIndex == LastRobberIndex;

    /// <summary>Whether losing or leaving this run can cost a life.</summary>
    internal bool FailureCostsLife => IsInChase
        ? nChaseTotAttemps >= ChasesWithoutLifeLoss
        : IsInMission && !IsInDailyChallenge && nMissionID >= MissionsWithoutLifeLoss;

    /// <summary>Whether losing the run at this moment costs a life. The first half minute is free.</summary>
    internal bool FailureCostsLifeNow => FailureCostsLife && SecondsRun >= QEL_Constants.LIFE_DECREASE_MIN_TIME;

    /// <summary>Whether the hero is running, without a pause, fall or catch.</summary>
    internal static bool IsRunActive => bStrtButton && !bPauseButton && bRobbingSceneFinished && !bGameOver && !bLevelUp;
}

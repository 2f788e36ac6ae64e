namespace Game;

// The kind of the current run. Other code should use these properties instead of the fields from which they are calculated.
public sealed partial class QEL_Hero
{
    // The first five chases and the first ten levels never cost a life.
    internal const int FreeChases = 5, FreeMissions = 10;

    internal const int LastRobber = 9;

    /// <summary>Whether this is an endless chase, alone or in a race.</summary>
    internal bool IsChase => nGameMode == (int)GameModeType.GMT_EndlessRun;

    /// <summary>Whether this is a level of the map, a daily challenge or a race with a mission.</summary>
    internal bool OnMission => nGameMode == (int)GameModeType.GMT_Missions;

    internal static bool InDailyChallenge => QEL_GameView.bDailyChallenge;

    internal static bool Racing => QEL_GameView.Race.bMultiPlayerMode;

    /// <summary>Whether this is a level of the map, including the lessons.</summary>
    internal bool OnMap => OnMission && !InDailyChallenge && !Racing;

    /// <summary>Whether this is one of the first five levels, which teach the game.</summary>
    internal bool InLesson => OnMap && nMissionID < nTutorialLevelCount;

    /// <summary>The kind of the current mission. In a chase it has no meaning.</summary>
    internal MissionTypes Mission => (MissionTypes)pMissionData.nMissionType;

    internal bool IsOnMission(MissionTypes kind) => OnMission && Mission == kind;

    /// <summary>Whether the goal of the mission is to collect coins.</summary>
    internal bool CollectsCoins => IsOnMission(MissionTypes.MT_Collection) && pMissionData.nCollectionInnerItemType == (int)CollectionItemTypes.Coins;

    /// <summary>All these properties as one value, for code that should not depend on this class.</summary>
    internal RunKind Kind => new()
    {
        IsChase = IsChase, OnMission = OnMission, Racing = Racing, InDailyChallenge = InDailyChallenge, InLesson = InLesson,
        Mission = Mission, Challenge = (ChallengesTypes)pMissionData.nChallengesInnerItemType,
        Item = (CollectionItemTypes)pMissionData.nCollectionInnerItemType,
        Level = nMissionID, Failures = pMissionData.nRetryCount, RobberIndex = nAIPlayerIndex,
    };

    /// <summary>Whether this robber is the last one of a chase. In a race, there is always another one until the time is up.</summary>
    internal bool IsLastRobber => IsChase && !Racing && nAIPlayerIndex == LastRobber;

    /// <summary>Whether losing or leaving this run costs a life.</summary>
    internal bool CostsLife => IsChase ? nChaseTotAttemps >= FreeChases : OnMission && nMissionID >= FreeMissions;

    /// <summary>Whether the hero is running: the run has begun, and no pause, fall or catch interrupts it.</summary>
    internal static bool IsRunActive => bStrtButton && !bPauseButton && bRobbingSceneFinished && !bGameOver && !bLevelUp;
}

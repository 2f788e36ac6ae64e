namespace Game;

// The kind of the current run. Other code should use these properties, not the values behind them.
public sealed partial class QEL_Hero
{
    /// <summary>The number of chases and levels that never cost a life. Chases do from the sixth attempt on, missions from level 11 on.</summary>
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

    /// <summary>The kind of the current mission. It has no meaning in a chase, whose record is empty.</summary>
    internal MissionTypes Mission => (MissionTypes)pMissionData.nMissionType;

    internal bool IsOnMission(MissionTypes kind) => OnMission && Mission == kind;

    /// <summary>Whether the mission asks for coins. Then they count as items.</summary>
    internal bool CollectsCoins => IsOnMission(MissionTypes.MT_Collection) && pMissionData.nCollectionInnerItemType == (int)CollectionItemTypes.Coins;

    /// <summary>All these properties as one value, for code that works without the hero.</summary>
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

namespace Game;

// Which kind of run is on. Ask here, not the numbers behind it.
public sealed partial class QEL_Hero
{
    /// <summary>The lives store charges chases from the sixth attempt on, missions from level 11 on.</summary>
    internal const int FreeChases = 5, FreeMissions = 10;

    internal const int LastRobber = 9;

    /// <summary>An endless chase, alone or in a race.</summary>
    internal bool Chasing => nGameMode == (int)GameModeType.GMT_EndlessRun;

    /// <summary>A level of the map, a daily challenge or a race with a mission.</summary>
    internal bool OnMission => nGameMode == (int)GameModeType.GMT_Missions;

    internal static bool InDailyChallenge => QEL_GameView.bDailyChallenge;

    internal static bool Racing => QEL_GameView.Race.bMultiPlayerMode;

    /// <summary>A level of the map, lessons included.</summary>
    internal bool OnMap => OnMission && !InDailyChallenge && !Racing;

    /// <summary>One of the first five levels, which teach the game.</summary>
    internal bool InLesson => OnMap && nMissionID < nTutorialLevelCount;

    /// <summary>What the current record asks for. A chase has an empty one.</summary>
    internal MissionTypes Mission => (MissionTypes)pMissionData.nMissionType;

    internal bool Doing(MissionTypes kind) => OnMission && Mission == kind;

    /// <summary>Coins are what this mission collects: they count as items.</summary>
    internal bool CollectsCoins => Doing(MissionTypes.MT_Collection) && pMissionData.nCollectionInnerItemType == (int)CollectionItemTypes.Coins;

    /// <summary>All this as one value, for what is thought out beside the hero.</summary>
    internal RunKind Kind => new()
    {
        Chasing = Chasing, OnMission = OnMission, Racing = Racing, InDailyChallenge = InDailyChallenge, InLesson = InLesson,
        Mission = Mission, Challenge = (ChallengesTypes)pMissionData.nChallengesInnerItemType,
        Item = (CollectionItemTypes)pMissionData.nCollectionInnerItemType,
        Level = nMissionID, Failures = pMissionData.nRetryCount, Robber = nAIPlayerIndex,
    };

    /// <summary>Nobody comes for the bag after this one. A race goes on until its time is up.</summary>
    internal bool ChasesLastRobber => Chasing && !Racing && nAIPlayerIndex == LastRobber;

    /// <summary>To fail this run, or to leave it, costs a life.</summary>
    internal bool CostsLife => Chasing ? nChaseTotAttemps >= FreeChases : OnMission && nMissionID >= FreeMissions;

    /// <summary>He runs: neither a pause, nor a fall, nor a catch holds the street still.</summary>
    internal static bool RunActive => bStrtButton && !bPauseButton && bRobbingSceneFinished && !bGameOver && !bLevelUp;
}

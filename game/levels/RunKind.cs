namespace Game;

/// <summary>The kind of the current run, for code that should not depend on <see cref="QEL_Hero"/>.</summary>
internal readonly record struct RunKind
{
    public bool IsChase { get; init; }
    public bool IsMission { get; init; }
    public bool IsRace { get; init; }
    public bool IsDailyChallenge { get; init; }
    public bool IsLesson { get; init; }

    /// <summary>The kind of mission. Like the next two properties, it is only valid in missions, not in a chase.</summary>
    public MissionTypes MissionType { get; init; }
    public ChallengesTypes ChallengeType { get; init; }
    public CollectionItemTypes CollectionItem { get; init; }

    public int LevelIndex { get; init; }

    /// <summary>How often the player has failed this level before winning it for the first time.</summary>
    public int FailedRunCount { get; init; }

    /// <summary>The index of the current robber in a chase, starting at 0.</summary>
    public int RobberIndex { get; init; }

    public bool IsSingleChase => IsChase && !IsRace;

    /// <summary>Whether this level teaches the player something. A win there always gets the best score.</summary>
    public bool IsTutorial => IsLesson || IsMission && !IsRace && !IsDailyChallenge && LevelIndex == QEL_Constants.nBB_Demo_LevelID;

    public bool IsMissionOfType(MissionTypes missionType) => IsMission && MissionType == missionType;

    public bool IsCoinMission => IsMissionOfType(MissionTypes.MT_Collection) && CollectionItem == CollectionItemTypes.Coins;

    /// <summary>Whether the goal is a number of hits with balls or bottles. Always false in races, which have a time limit instead.</summary>
    public bool IsWonByHits =>
        !IsRace && !IsLesson && IsMissionOfType(MissionTypes.MT_Challenges) && ChallengeType is ChallengesTypes.CT_Kick or ChallengesTypes.CT_Throw;

    /// <summary>Whether balls (CT_Kick) or bottles (CT_Throw) are placed at regular distances.</summary>
    public bool HasThrowables(ChallengesTypes kickOrThrow) =>
        IsChase || IsMissionOfType(MissionTypes.MT_Catching) || IsMissionOfType(MissionTypes.MT_Challenges) && ChallengeType == kickOrThrow;

    public bool HasHealthItems => IsChase || MissionType switch
    {
        MissionTypes.MT_Collection or MissionTypes.MT_MultipleCollection => false,
        MissionTypes.MT_Challenges => ChallengeType is not (ChallengesTypes.CT_Jump or ChallengesTypes.CT_Slide),
        _ => true,
    };

    /// <summary>
    /// Whether this kind of object may appear on the streets. In missions, balls and bottles only appear if there is a robber whom they can hit.
    /// </summary>
    public bool AllowsObjectKind(Collision_Based_Anim_Type objectKind)
    {
        if (!IsMission || !SpawnWeights.IsThrowable(objectKind)) return true;
        return MissionType switch
        {
            MissionTypes.MT_Collection or MissionTypes.MT_WordFinding or MissionTypes.MT_BringBackHere or MissionTypes.MT_MultipleCollection => false,
            MissionTypes.MT_Challenges => objectKind == SpawnWeights.GetRequiredObstacleKind(ChallengeType),
            _ => true,
        };
    }
}

namespace Game;

/// <summary>The kind of the current run, for code that should not depend on <see cref="Run"/>.</summary>
internal readonly record struct RunKind
{
    public bool IsChase { get; init; }
    public bool IsMission { get; init; }
    public bool IsRace { get; init; }
    public bool IsDailyChallenge { get; init; }
    public bool IsLesson { get; init; }

    /// <summary>The kind of the mission. Only valid in missions, like ChallengeType and CollectionItem, and not in a chase.</summary>
    public MissionType MissionType { get; init; }
    public ChallengeType ChallengeType { get; init; }
    public CollectionItemType CollectionItem { get; init; }

    public int LevelIndex { get; init; }

    /// <summary>How often the player has failed this level before winning it for the first time.</summary>
    public int FailedRunCount { get; init; }

    /// <summary>The index of the current robber in a chase, starting at 0.</summary>
    public int RobberIndex { get; init; }

    public bool IsChaseOutsideRace => IsChase && !IsRace;

    /// <summary>Whether this level teaches the player something. A win there always gets the best score.</summary>
    public bool IsTutorial => IsLesson || IsMission && !IsRace && !IsDailyChallenge && LevelIndex == Constants.BringBackLessonLevelIndex;

    public bool IsMissionOfType(MissionType missionType) => IsMission && MissionType == missionType;

    public bool IsCoinMission => IsMissionOfType(MissionType.Collection) && CollectionItem == CollectionItemType.Coin;

    /// <summary>Whether the goal is a number of hits with balls or bottles. Always false in races, which have a time limit instead.</summary>
    public bool IsWonByHits =>
        !IsRace && !IsLesson && IsMissionOfType(MissionType.Challenge) && ChallengeType is ChallengeType.Kick or ChallengeType.Throw;

    /// <summary>Whether balls (Kick) or bottles (Throw) are placed at regular distances.</summary>
    public bool HasThrowables(ChallengeType kickOrThrow) =>
        IsChase || IsMissionOfType(MissionType.Catch) || IsMissionOfType(MissionType.Challenge) && ChallengeType == kickOrThrow;

    public bool HasHealthItems => IsChase || MissionType switch
    {
        MissionType.Collection or MissionType.MultipleCollection => false,
        MissionType.Challenge => ChallengeType is not (ChallengeType.Jump or ChallengeType.Slide),
        _ => true,
    };

    /// <summary>
    /// Whether this kind of object may appear on the streets. In missions, balls and bottles only appear if there is a robber whom they can hit.
    /// </summary>
    public bool AllowsObjectKind(StreetObjectKind objectKind)
    {
        if (!IsMission || !objectKind.IsThrowable()) return true;
        return MissionType switch
        {
            MissionType.Collection or MissionType.Word or MissionType.BringBack or MissionType.MultipleCollection => false,
            MissionType.Challenge => objectKind == SpawnWeights.GetRequiredObstacleKind(ChallengeType),
            _ => true,
        };
    }
}

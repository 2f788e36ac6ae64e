namespace Game;

/// <summary>
/// The kind of a run: a chase, a level of the map, a daily challenge or a race. The mode and the level are known before the run starts,
/// and stay the same. <see cref="Run.Kind"/> adds details of the mission, which is loaded later, and the current robber, who changes during a chase.
/// </summary>
internal readonly record struct RunKind
{
    // ---- Known before the run starts

    /// <summary>A chase outside of races.</summary>
    public static RunKind Chase => new() { Mode = RunMode.Chase, LevelIndex = -1 };

    public static RunKind ForMapLevel(int levelIndex) => new() { Mode = RunMode.Mission, LevelIndex = levelIndex };

    public static RunKind ForDailyChallenge(int challengeIndex) =>
        new() { Mode = RunMode.Mission, IsDailyChallenge = true, LevelIndex = challengeIndex };

    /// <param name="mode">Whether all racers chase robbers or play a mission.</param>
    /// <param name="levelIndex">The index of the race level.</param>
    public static RunKind ForRace(RunMode mode, int levelIndex) => new() { Mode = mode, IsRace = true, LevelIndex = levelIndex };

    public RunMode Mode { get; init; }
    public bool IsRace { get; init; }
    public bool IsDailyChallenge { get; init; }

    /// <summary>The index of the map level, daily challenge or race level. It is −1 in a chase outside of races.</summary>
    public int LevelIndex { get; init; }

    /// <summary>Whether this is an endless chase, alone or in a race.</summary>
    public bool IsChase => Mode == RunMode.Chase;

    /// <summary>Whether this is a level of the map, a daily challenge or a race with a mission.</summary>
    public bool IsMission => Mode == RunMode.Mission;

    public bool IsChaseOutsideRace => IsChase && !IsRace;

    /// <summary>Whether this is a level of the map, including the lessons.</summary>
    public bool IsMapLevel => IsMission && !IsDailyChallenge && !IsRace;

    /// <summary>Whether this is one of the first five levels, which teach the game.</summary>
    public bool IsLesson => IsMapLevel && LevelIndex < Lesson.LessonCount;

    /// <summary>
    /// Whether this is the first level in which the hero brings an item to the companion. The game then explains the small map.
    /// </summary>
    public bool IsBringBackLesson => IsMapLevel && LevelIndex == Constants.BringBackLessonLevelIndex;

    /// <summary>Whether this level teaches the player something. A win there always gets the best score.</summary>
    public bool IsTutorial => IsLesson || IsBringBackLesson;

    // ---- Details of the run

    /// <summary>The kind of the mission. Only valid in missions, like ChallengeType and CollectionItem, and not in a chase.</summary>
    public MissionType MissionType { get; init; }
    public ChallengeType ChallengeType { get; init; }
    public CollectionItemType CollectionItem { get; init; }

    /// <summary>How often the player has failed this level before winning it for the first time.</summary>
    public int FailedRunCount { get; init; }

    /// <summary>The index of the current robber in a chase, starting at 0.</summary>
    public int RobberIndex { get; init; }

    public bool IsMissionOfType(MissionType missionType) => IsMission && MissionType == missionType;

    public bool IsCoinMission => IsMissionOfType(MissionType.Collection) && CollectionItem == CollectionItemType.Coin;

    /// <summary>Whether the goal is a number of hits with balls or bottles. Always false in races, which have a time limit instead.</summary>
    public bool IsWonByHits =>
        !IsRace && !IsLesson && IsMissionOfType(MissionType.Challenge) && ChallengeType is ChallengeType.Kick or ChallengeType.Throw;

    /// <summary>Whether balls (Kick) or bottles (Throw) are placed at regular distances.</summary>
    public bool HasRegularThrowables(ChallengeType kickOrThrow) =>
        IsChase || IsMissionOfType(MissionType.Catch) || IsMissionOfType(MissionType.Challenge) && ChallengeType == kickOrThrow;

    public bool HasHealthItems => IsChase || MissionType switch
    {
        MissionType.Collection or MissionType.MultipleCollection => false,
        MissionType.Challenge => ChallengeType is not (ChallengeType.Jump or ChallengeType.Slide),
        _ => true,
    };

    /// <summary>
    /// Whether single objects of this kind may appear on the streets. In missions, balls and bottles only appear if there is a robber whom they can hit.
    /// The pattern with bottles also appears in other missions.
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

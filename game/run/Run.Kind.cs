namespace Game;

// The kind of the run: what the player has to do, and in which level.
internal sealed partial class Run
{
    private readonly RunKind kind;

    /// <inheritdoc cref="RunKind"/>
    internal RunKind Kind => kind with
    {
        MissionType = MissionType,
        ChallengeType = Mission.ChallengeType,
        CollectionItem = Mission.CollectionItemType,
        FailedRunCount = Mission.FailedRunCount,
        RobberIndex = RobberIndex,
    };

    public RunMode Mode => kind.Mode;

    /// <inheritdoc cref="RunKind.LevelIndex"/>
    public int LevelIndex => kind.LevelIndex;

    /// <inheritdoc cref="RunKind.IsChase"/>
    internal bool IsChase => kind.IsChase;

    /// <inheritdoc cref="RunKind.IsMission"/>
    internal bool IsMission => kind.IsMission;

    internal bool IsDailyChallenge => kind.IsDailyChallenge;

    /// <summary>
    /// Whether the run belongs to a race. Remains true after the race; <see cref="CurrentRace.IsInRace"/> says whether the player is still running it.
    /// </summary>
    internal bool IsRace => kind.IsRace;

    /// <inheritdoc cref="RunKind.IsMapLevel"/>
    internal bool IsMapLevel => kind.IsMapLevel;

    /// <inheritdoc cref="RunKind.IsLesson"/>
    internal bool IsLesson => kind.IsLesson;

    /// <summary>Whether this is one of the two lessons in which the hero has to hit the robber, with bottles or with balls.</summary>
    internal bool IsHitLesson => IsLesson && LevelIndex is Lesson.ThrowLevelIndex or Lesson.KickLevelIndex;

    /// <inheritdoc cref="RunKind.IsBringBackLesson"/>
    internal bool IsBringBackLesson => kind.IsBringBackLesson;

    // ---- The mission

    /// <summary>The data of the current mission. In a chase, it is empty.</summary>
    public Mission Mission { get; private set; } = new();

    /// <summary>Uses the data of a mission that has been loaded or created for this run.</summary>
    internal void SetMission(Mission mission) => Mission = mission;

    /// <summary>The kind of the current mission. Not valid in a chase.</summary>
    internal MissionType MissionType => Mission.Type;

    internal bool IsMissionOfType(MissionType missionType) => IsMission && MissionType == missionType;

    /// <summary>The action that the current challenge asks for, for example to jump. Null if the run isn't a challenge.</summary>
    internal ChallengeType? Challenge =>
        IsMissionOfType(MissionType.Challenge) ? Mission.ChallengeType : null;

    /// <summary>Whether the goal of the mission is to collect coins.</summary>
    internal bool IsCoinMission => IsMissionOfType(MissionType.Collection) && Mission.CollectionItemType == CollectionItemType.Coin;
}

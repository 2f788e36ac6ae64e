namespace Game;

// The kind of the run: what the player has to do, and in which level.
internal sealed partial class Run
{
    public RunMode Mode { get; private set; }

    /// <summary>Whether the run repeats the last one, so that the robber begins at the same place.</summary>
    internal bool IsRestart { get; private set; }

    /// <summary>The index of the level, daily challenge or race level. It is −1 in a chase.</summary>
    public int LevelIndex { get; private set; }

    /// <summary>The data of the current mission. In a chase, it is empty.</summary>
    public Mission Mission { get; private set; } = new();

    /// <summary>Uses the data of a mission that has been loaded or created for this run.</summary>
    internal void UseMission(Mission mission) => Mission = mission;

    /// <summary>Whether this is an endless chase, alone or in a race.</summary>
    internal bool IsChase => Mode == RunMode.Chase;

    /// <summary>Whether this is a level of the map, a daily challenge or a race with a mission.</summary>
    internal bool IsMission => Mode == RunMode.Mission;

    internal bool IsDailyChallenge => Levels.DailyChallenges.IsPlayingChallenge;

    internal bool IsRace => CurrentRace.IsInRace;

    /// <summary>Whether this is a level of the map, including the lessons.</summary>
    internal bool IsMapLevel => IsMission && !IsDailyChallenge && !IsRace;

    /// <summary>Whether this is one of the first five levels, which teach the game.</summary>
    internal bool IsLesson => IsMapLevel && LevelIndex < Lesson.LessonCount;

    /// <summary>Whether this is one of the two lessons in which the hero has to hit the robber, with bottles or with balls.</summary>
    internal bool IsHitLesson => IsLesson && LevelIndex is Lesson.ThrowLevelIndex or Lesson.KickLevelIndex;

    /// <summary>Whether the run has the screen <see cref="GameScreen.InLesson"/>. The last lesson is played like other missions.</summary>
    internal bool HasLessonScreen => IsLesson && LevelIndex != Lesson.CoinsLevelIndex;

    /// <summary>
    /// Whether the current mission is the first one in which the hero brings an item to the heroine. The game then explains the small map.
    /// </summary>
    internal bool IsBringBackLesson => IsMapLevel && LevelIndex == Constants.BringBackLessonLevelIndex;

    /// <summary>The kind of the current mission. Not valid in a chase.</summary>
    internal MissionType MissionType => Mission.Type;

    internal bool IsMissionOfType(MissionType missionType) => IsMission && MissionType == missionType;

    /// <summary>The action that the current challenge asks for, for example to jump. Null if the run isn't a challenge.</summary>
    internal ChallengeType? Challenge =>
        IsMissionOfType(MissionType.Challenge) ? Mission.ChallengeType : null;

    /// <summary>Whether the goal of the mission is to collect coins.</summary>
    internal bool IsCoinMission => IsMissionOfType(MissionType.Collection) && Mission.CollectionItemType == CollectionItemType.Coin;

    /// <summary>The kind of the current run as a value, for code that should not depend on this class.</summary>
    internal RunKind Kind => new()
    {
        IsChase = IsChase, IsMission = IsMission, IsRace = IsRace, IsDailyChallenge = IsDailyChallenge, IsLesson = IsLesson,
        MissionType = MissionType, ChallengeType = Mission.ChallengeType,
        CollectionItem = Mission.CollectionItemType,
        LevelIndex = LevelIndex, FailedRunCount = Mission.FailedRunCount, RobberIndex = RobberIndex,
    };

    // ---- The robber

    public bool HasRobber { get; private set; }

    /// <inheritdoc cref="Robbers.Current"/>
    internal Robber Robber => Town.Robbers.Current;

    /// <inheritdoc cref="Robbers.CurrentIndex"/>
    internal int RobberIndex => Town.Robbers.CurrentIndex;

    /// <summary>The rank of the robber in a chase: 1 for the first, 10 for the last.</summary>
    internal int RobberRank => RobberIndex + 1;

    /// <summary>Whether the current robber is the last one of a chase. Races have no last robber.</summary>
    internal bool IsLastRobber => IsChase && !IsRace && RobberIndex == Robbers.LastIndex;
}

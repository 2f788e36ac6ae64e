using Engine;

namespace Game;

// What everybody asks about the current run: its phase and its kind.
public sealed partial class Hero
{
    /// <summary>Whether a run has begun, and the player hasn't left it yet.</summary>
    internal bool HasRunStarted { get; private set; }

    /// <summary>Whether the player has closed the dialog with the goal of the mission. Also true if there is no such dialog.</summary>
    internal bool IsMissionDialogClosed { get; private set; }

    internal static bool IsRunPaused => Physics.IsPaused;
    internal bool IsRunOver => CurrentRun.IsOver;

    /// <summary>Whether the hero is running, without a pause, fall or catch.</summary>
    internal bool IsRunActive => HasRunStarted && !IsRunPaused && Robbery.IsOver && !IsRunOver && !CurrentRun.IsRobberCaught;

    internal RunPhase Phase
    {
        get
        {
            if (!HasRunStarted) return RunPhase.None;
            if (!IsMissionDialogClosed) return RunPhase.MissionDialog;
            return Robbery.IsOver ? CurrentRun.Phase : RunPhase.Robbery;
        }
    }

    // ---- The kind of the run

    public RunMode RunMode { get; private set; }

    /// <summary>The index of the level, daily challenge or race level.</summary>
    public int LevelIndex { get; private set; }

    /// <summary>The data of the current mission. In a chase, it is empty.</summary>
    public Mission Mission { get; private set; } = null!;

    /// <summary>Whether this is an endless chase, alone or in a race.</summary>
    internal bool IsInChase => RunMode == RunMode.Chase;

    /// <summary>Whether this is a level of the map, a daily challenge or a race with a mission.</summary>
    internal bool IsInMission => RunMode == RunMode.Mission;

    internal bool IsInDailyChallenge => DailyChallenges.IsPlaying;

    internal static bool IsInRace => GameView.CurrentRace.IsInRace;

    /// <summary>Whether this is a level of the map, including the lessons.</summary>
    internal bool IsInMapLevel => IsInMission && !IsInDailyChallenge && !IsInRace;

    /// <summary>Whether this is one of the first five levels, which teach the game.</summary>
    internal bool IsInLesson => IsInMapLevel && LevelIndex < Lesson.LessonCount;

    /// <summary>
    /// Whether the current mission is the first one in which the hero brings an item to the heroine. The game then explains the small map.
    /// </summary>
    internal bool IsBringBackLesson => IsInMapLevel && LevelIndex == Constants.BringBackLessonIndex;

    /// <summary>The kind of the current mission. Not valid in a chase.</summary>
    internal MissionType CurrentMissionType => Mission.Type;

    internal bool IsMissionOfType(MissionType missionType) => IsInMission && CurrentMissionType == missionType;

    /// <summary>The action that the current challenge asks for, for example to jump. Null if the run isn't a challenge.</summary>
    internal ChallengeType? CurrentChallenge =>
        IsMissionOfType(MissionType.Challenge) ? Mission.ChallengeType : null;

    /// <summary>Whether the goal of the mission is to collect coins.</summary>
    internal bool IsCoinMission => IsMissionOfType(MissionType.Collection) && Mission.CollectionItemType == CollectionItemType.Coin;

    /// <summary>The kind of the current run as a value, for code that should not depend on this class.</summary>
    internal RunKind CurrentRunKind => new()
    {
        IsChase = IsInChase, IsMission = IsInMission, IsRace = IsInRace, IsDailyChallenge = IsInDailyChallenge, IsLesson = IsInLesson,
        MissionType = CurrentMissionType, ChallengeType = Mission.ChallengeType,
        CollectionItem = Mission.CollectionItemType,
        LevelIndex = LevelIndex, FailedRunCount = Mission.FailedRunCount, RobberIndex = RobberIndex,
    };

    // ---- The robber

    internal const int LastRobberIndex = 9;

    public bool HasRobber { get; private set; }

    /// <inheritdoc cref="Robbers.Current"/>
    internal Robber Robber => Robbers.Current;

    /// <inheritdoc cref="Robbers.CurrentIndex"/>
    internal int RobberIndex => Robbers.CurrentIndex;

    /// <summary>The rank of the robber in a chase: 1 for the first, 10 for the last.</summary>
    internal int RobberRank => RobberIndex + 1;

    /// <summary>Whether the current robber is the last one of a chase. Races have no last robber.</summary>
    internal bool IsLastRobber => IsInChase && !IsInRace && RobberIndex == LastRobberIndex;

    // ---- Lives

    internal const float MinSecondsToLoseLife = 30; // a run that fails earlier costs no life

    // The first five chases and the first ten levels never cost a life.
    internal const int ChasesWithoutLifeLoss = 5, MissionsWithoutLifeLoss = 10;

    /// <summary>Whether losing or leaving this run can cost a life.</summary>
    internal bool FailureCostsLife => !IsInDailyChallenge
        && (IsInChase ? Records.ChaseCount >= ChasesWithoutLifeLoss : IsInMission && LevelIndex >= MissionsWithoutLifeLoss);

    /// <summary>Whether losing the run at this moment costs a life. Losing in the first half minute costs no life.</summary>
    internal bool FailureCostsLifeNow => FailureCostsLife && CurrentRun.SecondsRun >= MinSecondsToLoseLife;
}

namespace Game;

// The kind of the current run. Other code should use these properties instead of the fields behind them.
public sealed partial class Hero
{
    internal const float MinSecondsToLoseLife = 30; // a run that fails earlier costs no life

    // The first five chases and the first ten levels never cost a life.
    internal const int ChasesWithoutLifeLoss = 5, MissionsWithoutLifeLoss = 10;

    internal const int LastRobberIndex = 9;

    /// <summary>Whether this is an endless chase, alone or in a race.</summary>
    internal bool IsInChase => RunMode == RunMode.Chase;

    /// <summary>Whether this is a level of the map, a daily challenge or a race with a mission.</summary>
    internal bool IsInMission => RunMode == RunMode.Mission;

    internal bool IsInDailyChallenge => DailyChallenges.IsPlaying;

    internal static bool IsInRace => GameView.RaceData.IsInRace;

    /// <summary>Whether this is a level of the map, including the lessons.</summary>
    internal bool IsInMapLevel => IsInMission && !IsInDailyChallenge && !IsInRace;

    /// <summary>Whether this is one of the first five levels, which teach the game.</summary>
    internal bool IsInLesson => IsInMapLevel && LevelIndex < Lesson.Count;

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

    /// <summary>Whether the current robber is the last one of a chase. Races have no last robber.</summary>
    internal bool IsLastRobber => IsInChase && !IsInRace && RobberIndex == LastRobberIndex;

    /// <summary>Whether losing or leaving this run can cost a life.</summary>
    internal bool FailureCostsLife => !IsInDailyChallenge
        && (IsInChase ? Records.ChaseCount >= ChasesWithoutLifeLoss : IsInMission && LevelIndex >= MissionsWithoutLifeLoss);

    /// <summary>Whether losing the run at this moment costs a life. The first half minute is free.</summary>
    internal bool FailureCostsLifeNow => FailureCostsLife && CurrentRun.SecondsRun >= MinSecondsToLoseLife;

    /// <summary>Whether the hero is running, without a pause, fall or catch.</summary>
    internal bool IsRunActive => HasRunStarted && !IsRunPaused && Robbery.IsOver && !IsRunOver && !CurrentRun.IsRobberCaught;
}

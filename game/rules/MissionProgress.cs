using static Game.MissionType;

namespace Game;

/// <summary>
/// The player's progress in a mission. Ends the run when the mission is won or lost, by the rules in <see cref="MissionGoal"/>. Each mission has its own
/// instance.
/// </summary>
internal sealed class MissionProgress(Run run)
{
    private const double WarningSecondsBeforeTimeLimit = 3;
    private const float WarningMetersBeforeDistanceLimit = 30;

    private int kickOrThrowCount, passedObjectCount, passedMissingLetterCount;

    // For each kind of item: how many items the hero has collected, and how many he has passed, collected or not.
    private readonly int[] collectedItemCountsByKind = new int[3], passedItemCountsByKind = new int[3];

    // For each kind of item: how many items the hero had passed before he had collected enough items of this kind.
    private readonly int[] passedItemCountsUntilKindCompleted = new int[3];

    // How many more items and obstacles than the target the hero may pass, as a fraction of the target.
    private readonly float missableItemFraction = 0.2f, missableObstacleFraction = 0.5f;

    public MissionProgress(Run run, Mission mission) : this(run)
    {
        missableItemFraction = Math.Max(0, mission.MissableItemFraction);
        missableObstacleFraction = Math.Max(0, mission.MissableObstacleFraction);
    }

    // ---- Progress

    /// <summary>The player's progress towards the goal, for example the number of collected items or successful jumps.</summary>
    public int ProgressTowardsTarget { get; private set; }

    /// <summary>Returns the number of collected items of one kind, in missions that ask for several kinds.</summary>
    public int GetCollectedItemCount(int itemKindIndex) => collectedItemCountsByKind[itemKindIndex];

    /// <summary>Counts collected items, a jump, a slide or a hit for which the mission asks.</summary>
    public void AddProgressTowardsTarget(int count = 1) => ProgressTowardsTarget += count;

    /// <summary>Counts a collected item, in missions that ask for several kinds.</summary>
    public void CountCollectedItem(int itemKindIndex) => collectedItemCountsByKind[itemKindIndex]++;

    /// <summary>Counts a kick or throw in a challenge, whether or not it hits anything.</summary>
    public void CountKickOrThrow() => kickOrThrowCount++;

    /// <summary>The number of items and obstacles that the hero has passed, if the mission asks for them.</summary>
    internal int PassedObjectCount => passedObjectCount;

    /// <summary>Counts an item or obstacle that the hero has passed.</summary>
    public void CountPassedObject() => passedObjectCount++;

    /// <summary>Counts a missing letter of the word that the hero has passed.</summary>
    public void CountPassedMissingLetter() => passedMissingLetterCount++;

    /// <summary>Counts an item that the hero has passed, in missions that ask for several kinds.</summary>
    public void CountPassedItem(int itemKindIndex)
    {
        passedItemCountsByKind[itemKindIndex]++;
        int targetCount = run.Mission.GetItemDetail(itemKindIndex, ItemDetail.Target);
        if (collectedItemCountsByKind[itemKindIndex] <= targetCount) passedItemCountsUntilKindCompleted[itemKindIndex]++;
    }

    /// <summary>The remaining time of a mission in which the robber has to be caught in time.</summary>
    public int SecondsLeftToCatchRobber => (int)Math.Max(run.StartTime - run.Time + run.Mission.Target, 0);

    /// <summary>Resets the number of collected coins after the player has received them, so that they are paid only once.</summary>
    public void ResetPaidCoins() => ProgressTowardsTarget = 0;

    /// <summary>Returns up to 35000 points for the performance in the mission.</summary>
    public float CalculatePerformancePoints()
    {
        var result = new MissionResult(passedObjectCount, passedMissingLetterCount, passedItemCountsUntilKindCompleted,
            run.ElapsedRunSeconds, run.DistanceRun, run.Energy.Level, run.BringBackMission.ItemDistanceFromStart);
        return MissionScore.CalculatePerformancePoints(run.Mission, result, missableItemFraction, missableObstacleFraction);
    }

    private ProgressSnapshot Progress => new(
        ProgressTowardsTarget, passedObjectCount, kickOrThrowCount, collectedItemCountsByKind, passedItemCountsByKind,
        run.ElapsedRunSeconds, run.Hero.Path.DistanceRun * Constants.DisplayedMetersPerUnit);

    // ---- The end of the mission

    /// <summary>
    /// Whether the player has made all jumps, slides or hits that a challenge asks for, or all hits in a lesson. The mission can't be lost any more,
    /// and ends when no ball or bottle is flying, because a flying one may hit too. Never true in a race, which continues until its time is up.
    /// </summary>
    public bool IsChallengeTargetReached =>
        run.IsMission && !run.IsRace && (run.MissionType == Challenge || run.IsHitLesson) && ProgressTowardsTarget >= run.Mission.Target;

    /// <summary>Ends the run if the mission is won or lost.</summary>
    public void EndRunIfWonOrLost()
    {
        if (!run.IsGoalUnreachable) EndRunIfMissionLost();
        if (run.IsOver) return;

        bool isWon = run.MissionType switch
        {
            Word => run.WordMission.IsComplete,
            BringBack => run.BringBackMission.UpdateAndCheckIfWon(),
            _ when IsChallengeTargetReached => !run.Kicks.IsKickedBallFlying && !run.Throws.IsThrownObjectFlying,
            _ => MissionGoal.IsTargetReached(run.Mission, Progress),
        };
        if (run.MissionType is Word or BringBack) run.Energy.Update(); // without energy, the run is lost
        if (isWon && !run.IsOver) run.RunEnd.EndMissionWithWin();
    }

    /// <summary>Updates the time that is left, and ends the run if the mission can't be won any more.</summary>
    private void EndRunIfMissionLost()
    {
        if (run.RobberCatch.IsInProgress || IsChallengeTargetReached) return;

        ProgressSnapshot progress = Progress;
        MissionType type = run.MissionType;
        if (type == Word) run.WordMission.UpdateSecondsLeft(progress.SecondsRun);
        if (type == BringBack) run.BringBackMission.UpdateSecondsLeft(progress.SecondsRun);
        WarnIfLimitIsNear(progress);
        double timeLimitSeconds = type == Word ? run.WordMission.SecondsToFindWord : run.BringBackMission.TimeLimitSeconds;
        bool hasLessonTimeLimit = run.IsLesson && run.LevelIndex > Lesson.ChaseLevelIndex; // the very first lesson has no time limit
        MissionLoss loss = MissionGoal.GetLoss(
            run.Mission, hasLessonTimeLimit, timeLimitSeconds, progress, missableItemFraction, missableObstacleFraction);
        switch (loss)
        {
            case MissionLoss.AtGate:
                run.LoseAtNextGate();
                break;
            case MissionLoss.TimeUp:
                run.RunEnd.LoseRunWithMessage(LossReason.TimeUp);
                break;
            case MissionLoss.TooFar:
                run.RunEnd.LoseRunWithMessage(LossReason.RobberEscaped);
                break;
        }
    }

    /// <summary>Lets the remaining time or distance blink on the display.</summary>
    public Warning LimitWarning { get; } = new();

    /// <summary>Shows a warning shortly before the time or distance limit of a catching mission.</summary>
    private void WarnIfLimitIsNear(in ProgressSnapshot progress)
    {
        if (run.MissionType != Catch || LimitWarning.IsActive) return;
        Mission mission = run.Mission;
        bool isLimitNear = mission.CatchingMode switch
        {
            CatchingMode.Time => progress.SecondsRun > mission.Target - WarningSecondsBeforeTimeLimit,
            CatchingMode.Distance => progress.MetersRun > mission.Target - WarningMetersBeforeDistanceLimit,
            _ => false,
        };
        if (isLimitNear) LimitWarning.Start();
    }
}

using Engine;
using static Game.MissionType;

namespace Game;

/// <summary>
/// The player's progress in a mission. Decides in each frame whether the mission is won or lost. Each mission has its own instance.
/// </summary>
internal sealed class MissionRun(Hero hero)
{
    private const double TimeWarningSeconds = 3;
    private const float DistanceWarningMeters = 30;

    private int kickOrThrowCount, passedCount, passedLetterCount;

    // For each kind of item: how many items the hero has collected, and how many he has passed, collected or not.
    private int[] collectedCountsByKind = new int[3], passedCountsByKind = new int[3];

    // For each kind of item: how many items the hero had passed before he had collected enough items of this kind.
    private int[] passedCountsUntilTarget = new int[3];

    // How many more items and obstacles than the target the hero may pass, as a fraction of the target.
    private float missableItemFraction = 0.2f, missableObstacleFraction = 0.5f;

    public MissionRun(Hero hero, Mission mission) : this(hero)
    {
        missableItemFraction = Math.Max(0, mission.MissableItemFraction);
        missableObstacleFraction = Math.Max(0, mission.MissableObstacleFraction);
    }

    // ---- Progress

    /// <summary>The player's progress towards the goal, for example the number of collected items or successful jumps.</summary>
    public int AchievedCount { get; private set; }

    /// <summary>Returns the number of collected items of one kind, in missions that ask for several kinds.</summary>
    public int GetCollectedCount(int kindIndex) => collectedCountsByKind[kindIndex];

    /// <summary>Counts collected items, a jump, a slide or a hit for which the mission asks.</summary>
    public void CountAchieved(int count = 1) => AchievedCount += count;

    /// <summary>Counts a collected item, in missions that ask for several kinds.</summary>
    public void CountCollectedItem(int kindIndex) => collectedCountsByKind[kindIndex]++;

    /// <summary>Counts a kick or throw in a challenge, whether or not it hits anything.</summary>
    public void CountKickOrThrow() => kickOrThrowCount++;

    /// <summary>Counts an item or obstacle that the hero has passed.</summary>
    public void CountPassedObject() => passedCount++;

    /// <summary>Counts a missing letter of the word that the hero has passed.</summary>
    public void CountPassedLetter() => passedLetterCount++;

    /// <summary>Counts an item that the hero has passed, in missions that ask for several kinds.</summary>
    public void CountPassedItem(int kindIndex)
    {
        passedCountsByKind[kindIndex]++;
        if (collectedCountsByKind[kindIndex] <= hero.Mission.GetItemDetail(kindIndex, ItemDetail.Target)) passedCountsUntilTarget[kindIndex]++;
    }

    /// <summary>The remaining time of a mission in which the robber has to be caught in time.</summary>
    public int CatchSecondsLeft => (int)Math.Max(hero.CurrentRun.StartTime - Clock.SceneTime + hero.Mission.Target, 0);

    /// <summary>Resets the number of collected coins after the player has received them, so that they are paid only once.</summary>
    public void MarkCoinsPaid() => AchievedCount = 0;

    /// <summary>Returns up to 35000 points for the performance in the mission.</summary>
    public float CalculatePerformancePoints()
    {
        var result = new MissionResult(passedCount, passedLetterCount, passedCountsUntilTarget,
            hero.CurrentRun.SecondsRun, hero.CurrentRun.DistanceRun, hero.Energy.Level, hero.BringBackMission.ItemDistanceFromStart);
        return MissionScore.CalculatePerformancePoints(hero.Mission, result, missableItemFraction, missableObstacleFraction);
    }

    private MissionProgress Progress => new(AchievedCount, passedCount, kickOrThrowCount, collectedCountsByKind, passedCountsByKind,
        hero.CurrentRun.SecondsRun, hero.HeroPath.DistanceRun * Constants.DisplayedMetersPerUnit);

    // ---- The end of the mission

    /// <summary>
    /// Whether the player has made all hits that the mission asks for. The mission can't be lost any more, and ends when no ball or bottle is flying,
    /// because a flying one may hit too.
    /// </summary>
    public bool HasHitEnough =>
        hero.IsInMission && (hero.CurrentMissionType == Challenge || hero.IsInLesson && hero.LevelIndex is Lesson.ThrowIndex or Lesson.KickIndex)
            && AchievedCount >= hero.Mission.Target;

    /// <summary>Ends the run if the mission is won or lost.</summary>
    public void EndRunIfDecided()
    {
        if (!hero.CurrentRun.IsLostByRules) CheckLoss();
        if (hero.IsRunOver) return;

        bool isWon = hero.CurrentMissionType switch
        {
            Word => TryFinishWord(),
            BringBack => hero.BringBackMission.TryFinish(),
            _ when HasHitEnough => !hero.Kicks.IsKickedBallFlying && !hero.Throws.IsThrownObjectFlying,
            Challenge => false,
            _ => MissionGoal.IsTargetReached(hero.Mission, Progress),
        };
        if (isWon) hero.RunEnd.EndMissionWithWin();
    }

    /// <summary>Updates the hero's energy, and returns whether the word is complete.</summary>
    private bool TryFinishWord()
    {
        bool isComplete = hero.WordMission.IsComplete;
        hero.Energy.Update();
        return isComplete && !hero.IsRunOver;
    }

    /// <summary>Updates the time that is left, and ends the run if the mission can't be won any more.</summary>
    private void CheckLoss()
    {
        if (hero.RobberCatch.IsInProgress || HasHitEnough) return;

        MissionProgress progress = Progress;
        MissionType type = hero.CurrentMissionType;
        if (type == Word) hero.WordMission.UpdateTime(progress.SecondsRun);
        if (type == BringBack) hero.BringBackMission.UpdateTime(progress.SecondsRun);
        WarnNearLimit(progress);
        double timeLimitSeconds = type == Word ? hero.WordMission.LimitSeconds : hero.BringBackMission.TimeLimitSeconds;
        bool hasLessonTimeLimit = hero.IsInLesson && hero.LevelIndex > Lesson.ChaseIndex; // the very first lesson has no time limit
        MissionLoss loss = MissionGoal.GetLoss(
            hero.Mission, hasLessonTimeLimit, timeLimitSeconds, progress, missableItemFraction, missableObstacleFraction);
        switch (loss)
        {
            case MissionLoss.AtGate:
                hero.CurrentRun.LoseAtNextGate();
                break;
            case MissionLoss.TimeUp:
                hero.RunEnd.LoseRunWithMessage(Texts.TimeUp);
                break;
            case MissionLoss.TooFar:
                hero.RunEnd.LoseRunWithMessage(Texts.RobberEscaped);
                break;
        }
    }

    /// <summary>Lets the remaining time or distance blink on the display.</summary>
    public BlinkingWarning LimitWarning { get; } = new();

    /// <summary>Shows a warning shortly before the time or distance limit of a catching mission.</summary>
    private void WarnNearLimit(in MissionProgress progress)
    {
        if (hero.CurrentMissionType != Catch || LimitWarning.IsActive) return;
        Mission mission = hero.Mission;
        bool isLimitNear = mission.CatchingMode switch
        {
            CatchingMode.Time => progress.SecondsRun > mission.Target - TimeWarningSeconds,
            CatchingMode.Distance => progress.MetersRun > mission.Target - DistanceWarningMeters,
            _ => false,
        };
        if (isLimitNear) LimitWarning.Start();
    }
}

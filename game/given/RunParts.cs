/*
 * Opens the state of a run (its outcome, score, end and continuation) to other classes by
 * reference to the private fields. Flags and times can thus be set from outside, and the run's own
 * methods see the new value at their next read. The one step with logic of its own is
 * ApplyImportedScore, which merges a best score from the cloud.
 */
namespace Game;

// The state and the methods to which given members of other classes forward. Tests and tools use some of them too.
internal sealed partial class CurrentRun
{
    internal ref double StartTimeState => ref startTime;
    internal ref bool IsOverState => ref isOver;
    internal ref bool bLevelUp => ref isRobberCaught;
    internal ref bool bLevelFailed => ref isLossFinal;
    internal ref bool IsMissionWonState => ref isMissionWon;
    internal ref bool bMissionManualEnding => ref isLostByRules;
    /// <summary>
    /// Belongs to the moment after a catch: it tells whether the chase has been continued since.
    /// </summary>
    internal ref bool bLevelUpButtonPressed => ref hasContinuedAfterCatch;
    internal ref bool IsNextRobberComingState => ref isNextRobberComing;
    internal ref bool IsLastRobberCaughtState => ref isLastRobberCaught;
}

internal sealed partial class RunScore
{
    internal ref int CurrentPoints => ref points;
    internal ref int CurrentStarCount => ref starCount;
    internal ref int CurrentCoinCount => ref coinCount;
    internal ref int PendingCoinPoints => ref pendingCoinPoints;
    internal ref string CurrentDisplayedPoints => ref displayedPoints;
    internal ref float LastDisplayTime => ref lastDisplayTime;
    internal ref float DisplayIntervalSeconds => ref displayIntervalSeconds;
    internal ref int PreviousBestScore => ref previousBestScore;
    internal void UnlockAchievementsForStars(int previousStarCount, int newStarCount) => UnlockStarAchievements(previousStarCount, newStarCount);

    partial void ApplyImportedScore()
    {
        // Only levels below the saved count have a score in the cloud. The larger score wins, so
        // an import can't lower the best one: 1200 here and 1500 there give 1500, while 900 there
        // leaves 1200.
        int levelIndex = hero.LevelIndex;
        if (levelIndex < CloudData.nHighScoreSavedMsnCount) previousBestScore = Math.Max(previousBestScore, CloudData.LevelHighScoreReturn(levelIndex));
    }
}

internal sealed partial class RunEnd
{
    internal ref string LossReasonState => ref lossReason;
    internal ref bool IsLossReasonShownState => ref isLossReasonShown;
}

internal sealed partial class RunContinuation
{
    internal ref float PauseStartTime => ref pauseStartTime;
    internal ref float ReviveOfferStartTime => ref reviveOfferStartTime;
    internal ref float ReviveCountdownStartTime => ref reviveCountdownStartTime;
    internal ref float ReviveTimerStartTimeState => ref reviveTimerStartTime;
    internal ref bool IsRevivingState => ref isReviving;
    internal ref bool IsResumingState => ref isResuming;
}

using Engine;

namespace Game;

// The phase of a run. All code may read these flags, and the phase is calculated from them. They are written only
// in this file, by one method for each event. Code that ends a run in a new way has to call one of these methods.
public sealed partial class QEL_Hero
{
    public static bool bStrtButton; // a run has begun
    public static bool bMissionIntro; // the dialog with the mission's goal is closed
    public static bool bRobbingSceneFinished; // the robbery is over, or there is none
    public static bool bAIplayerStart; // the robber is fleeing

    public static bool bGameOver; // the run has ended
    public static bool bLevelUp; // the run has ended with a catch
    public static bool bLevelFailed; // the loss is final, but not counted yet

    public bool bMissionCompleted; // the mission is won
    public bool bMissionManualEnding; // the mission is lost by its rules, so that the hero can't be revived

    public bool bLevelUpButtonPressed; // the player continues after a catch
    public bool bNextAIPlayerGonnaPickPurse; // another robber then comes for the bag
    public bool b10thEnemyCaught; // the last robber is caught, so that no other one comes for the bag

    /// <summary>Whether the run is paused, together with its characters and everything that flies.</summary>
    public static bool bPauseButton
    {
        get => Physics.IsPaused;
        set => Physics.IsPaused = value;
    }

    internal RunPhase Phase =>
        !bStrtButton ? RunPhase.None
        : !bMissionIntro ? RunPhase.MissionDialog
        : !bRobbingSceneFinished ? RunPhase.Robbery
        : bNextAIPlayerGonnaPickPurse ? RunPhase.NextRobber
        : !bGameOver ? RunPhase.Running
        : isAIplayerAvailable && bLevelUp ? bLevelUpButtonPressed ? RunPhase.BagComesBack : RunPhase.Caught
        : OnMission && bMissionCompleted ? RunPhase.Won
        : RunPhase.Lost;

    // ---- The run begins

    /// <summary>Clears the result of the last run.</summary>
    private void clearPhase()
    {
        bPauseButton = bGameOver = bLevelUp = bLevelFailed = bMissionCompleted = bMissionManualEnding = false;
        bNextAIPlayerGonnaPickPurse = bLevelUpButtonPressed = b10thEnemyCaught = bBagMovingInCurve = false;
        runEnd = default;
        QEL_AnimStatesCntrler.FinalAnimation = FinalAnimation.Pending;
    }

    /// <summary>Starts a run: at once, or when the player has closed the dialog of the mission.</summary>
    internal static void start(bool card) => (bStrtButton, bPauseButton, bMissionIntro) = (true, false, !card);

    internal static void closeMissionDialog() => bMissionIntro = true;

    /// <summary>Sets whether the robber has the bag and flees. False for a new robber.</summary>
    internal static void setRobberFleeing(bool flees) => bAIplayerStart = flees;

    /// <summary>Ends the robbery: the hero follows the robber. Most missions begin in this state.</summary>
    internal static void endRobbery() => bRobbingSceneFinished = bAIplayerStart = true;

    // ---- The run ends

    /// <summary>When the run ended, and after what distance. The cheers, offers and dialogs that follow don't count.</summary>
    private (double At, float Way) runEnd;

    /// <summary>How long the hero has run, in seconds.</summary>
    internal double SecondsRun => (bGameOver && runEnd.At >= RunStartTime ? runEnd.At : Clock.SceneTime) - RunStartTime;

    /// <summary>The time at which the run began. It is moved on by each pause, so that pauses don't count.</summary>
    internal double RunStartTime => IsChase ? dChaseModeStrtTime : dMissionStrtTime;

    private float DistanceRun => bGameOver ? runEnd.Way : PlayerObj.fTotDistTraveled;

    private void markRunEnded()
    {
        if (!bGameOver) runEnd = (Clock.SceneTime, PlayerObj.fTotDistTraveled);
        bGameOver = true;
    }

    private void win()
    {
        markRunEnded();
        (bMissionCompleted, bMissionManualEnding) = (true, false);
    }

    private void catchRobber()
    {
        markRunEnded();
        bLevelUp = true;
        if (IsOnMission(MissionTypes.MT_Challenges)) bMissionManualEnding = true;
    }

    private void winChase() => b10thEnemyCaught = true;

    /// <summary>Cancels a catch that didn't succeed.</summary>
    private static void cancelCatch() => bLevelUp = false;

    /// <summary>Ends the run with a loss. If the rules have ended it, the hero can't be revived.</summary>
    private void lose(bool byRules)
    {
        markRunEnded();
        bMissionManualEnding |= byRules;
    }

    /// <summary>Called when the goal can't be reached any more. The run is lost when the hero arrives at the next gate.</summary>
    private void loseAtGate() => bMissionManualEnding = true;

    /// <summary>Called when the hero has caught a robber whom he was only meant to hit. The mission is lost.</summary>
    private static void loseByCatch() => (bLevelFailed, bLevelUp) = (true, false);

    /// <summary>Called when the player has read the reason for the loss. A hero who has only run out of energy can be revived.</summary>
    internal void acknowledgeLoss()
    {
        QEL_AnimStatesCntrler.FinalAnimation = FinalAnimation.HeroDone;
        if (PlayerObj.nEnergyMeter <= 0) bMissionManualEnding = false;
    }

    /// <summary>Called when the hero isn't revived, because the player declines it or it isn't possible. The loss is final.</summary>
    internal static void giveUp()
    {
        bLevelFailed = true;
        QEL_AnimStatesCntrler.FinalAnimation = FinalAnimation.Pending;
    }

    /// <summary>Called when the loss is counted, so that it is counted only once.</summary>
    private static void markLossCounted() => bLevelFailed = false;

    // ---- The run stops or continues

    private static void setPauseFlag(bool held) => bPauseButton = held;

    private static void getUp()
    {
        bGameOver = bPauseButton = false;
        QEL_AnimStatesCntrler.FinalAnimation = FinalAnimation.Pending;
    }

    internal void goOnAfterCatch() => bLevelUpButtonPressed = true;

    private void sendNextRobber()
    {
        dChaseModeStrtTime = Clock.SceneTime - SecondsRun;
        bPauseButton = bGameOver = bLevelUp = bLevelUpButtonPressed = false;
        QEL_AnimStatesCntrler.FinalAnimation = FinalAnimation.Pending;
        bNextAIPlayerGonnaPickPurse = true;
    }

    private void followNextRobber() => bNextAIPlayerGonnaPickPurse = bBagMovingInCurve = false;

    // ---- The player leaves the run

    internal static void leaveRun() => bStrtButton = bPauseButton = false;

    internal static void leaveResult()
    {
        leaveRun();
        bRobbingSceneFinished = false;
    }

    /// <summary>Restores the state before the robbery, for the home square.</summary>
    private static void undoRobbery()
    {
        leaveResult();
        bAIplayerStart = bBagInHeroinHand = bCamStartFollow = false;
    }
}

using Engine;

namespace Game;

// The phase of a run. It is calculated from the flags below. Only the methods in this file may change these flags. There is one method for each
// event, such as a catch or a fall.
public sealed partial class QEL_Hero
{
    public static bool bStrtButton; // a run has begun and the player hasn't left it yet
    public static bool bMissionIntro; // the dialog with the mission's goal has been closed, or there is none
    public static bool bRobbingSceneFinished; // the robbery is over, or there is none
    public static bool bAIplayerStart; // the robber is fleeing

    public static bool bGameOver; // the run has ended
    public static bool bLevelUp; // the run has ended with a catch
    public static bool bLevelFailed; // the loss is final, but its result is not shown yet

    public bool bMissionCompleted; // the mission is won
    public bool bMissionManualEnding; // the mission is lost by its rules, so that the hero can't be revived

    public bool bLevelUpButtonPressed; // the player continues after a catch
    public bool bNextAIPlayerGonnaPickPurse; // after a catch, another robber comes for the bag
    public bool b10thEnemyCaught; // the last robber is caught, so that no other one comes for the bag

    /// <summary>Whether the run is paused.</summary>
    public static bool bPauseButton
    {
        get => Physics.IsPaused;
        set => Physics.IsPaused = value;
    }

    internal RunPhase Phase
    {
        get
        {
            if (!bStrtButton) return RunPhase.None;
            if (!bMissionIntro) return RunPhase.MissionDialog;
            if (!bRobbingSceneFinished) return RunPhase.Robbery;
            if (bNextAIPlayerGonnaPickPurse) return RunPhase.NextRobber;
            if (!bGameOver) return RunPhase.Running;
            if (isAIplayerAvailable && bLevelUp) return bLevelUpButtonPressed ? RunPhase.BagComesBack : RunPhase.Caught;
            return IsInMission && bMissionCompleted ? RunPhase.Won : RunPhase.Lost;
        }
    }

    // ---- The run begins

    /// <summary>Clears the result of the last run.</summary>
    private void ResetPhase()
    {
        bPauseButton = bGameOver = bLevelUp = bLevelFailed = bMissionCompleted = bMissionManualEnding = false;
        bNextAIPlayerGonnaPickPurse = bLevelUpButtonPressed = b10thEnemyCaught = bBagMovingInCurve = false;
        runEnd = default;
        QEL_AnimStatesCntrler.FinalAnimation = FinalAnimationState.Pending;
    }

    /// <summary>Starts a run. If there is a mission dialog, the hero waits until the player has closed it.</summary>
    internal static void StartRun(bool hasMissionDialog)
    {
        bStrtButton = true;
        bPauseButton = false;
        bMissionIntro = !hasMissionDialog;
    }

    internal static void CloseMissionDialog() => bMissionIntro = true;

    /// <summary>Sets whether the robber has the bag and flees.</summary>
    internal static void SetRobberFleeing(bool isFleeing) => bAIplayerStart = isFleeing;

    /// <summary>Ends the robbery, so that the hero follows the robber. Missions without a robbery call this method at once.</summary>
    internal static void EndRobbery() => bRobbingSceneFinished = bAIplayerStart = true;

    // ---- The run ends

    /// <summary>When the run ended, and how far the hero had run until then.</summary>
    private (double Time, float Distance) runEnd;

    /// <summary>How long the hero has run, in seconds.</summary>
    internal double SecondsRun => (bGameOver && runEnd.Time >= RunStartTime ? runEnd.Time : Clock.SceneTime) - RunStartTime;

    /// <summary>The start time of the run. The length of each pause is added, so that pauses don't count.</summary>
    internal double RunStartTime
    {
        get => IsInChase ? dChaseModeStrtTime : dMissionStrtTime;
        private set
        {
            if (IsInChase) dChaseModeStrtTime = value;
            else dMissionStrtTime = value;
        }
    }

    private float DistanceRun => bGameOver ? runEnd.Distance : PlayerObj.fTotDistTraveled;

    private void MarkRunEnded()
    {
        if (!bGameOver) runEnd = (Clock.SceneTime, PlayerObj.fTotDistTraveled);
        bGameOver = true;
    }

    private void WinMission()
    {
        MarkRunEnded();
        bMissionCompleted = true;
        bMissionManualEnding = false;
    }

    private void EndRunWithCatch()
    {
        MarkRunEnded();
        bLevelUp = true;
        if (IsMissionOfType(MissionTypes.MT_Challenges)) bMissionManualEnding = true;
    }

    private void MarkLastRobberCaught() => b10thEnemyCaught = true;

    /// <summary>Cancels a catch that has already begun, because the robber has escaped or the hero falls into a pit.</summary>
    private static void CancelCatch() => bLevelUp = false;

    /// <summary>Ends the run with a loss. Some losses forbid a revive, for example when the time is up.</summary>
    private void LoseRun(bool forbidsRevive)
    {
        MarkRunEnded();
        bMissionManualEnding |= forbidsRevive;
    }

    /// <summary>Ends a mission whose goal can't be reached any more. The next gate closes and stops the hero.</summary>
    private void LoseAtNextGate() => bMissionManualEnding = true;

    /// <summary>Ends a mission with a loss, because the hero has caught the robber before reaching the goal.</summary>
    private static void LoseMissionByCatch()
    {
        bLevelFailed = true;
        bLevelUp = false;
    }

    /// <summary>Continues after the player has read why the run is lost. Without energy, the hero can now be revived.</summary>
    internal void AcknowledgeLoss()
    {
        QEL_AnimStatesCntrler.FinalAnimation = FinalAnimationState.HeroFinished;
        if (PlayerObj.nEnergyMeter <= 0) bMissionManualEnding = false;
    }

    /// <summary>Makes the loss final. The hero can't be revived any more.</summary>
    internal static void MakeLossFinal()
    {
        bLevelFailed = true;
        QEL_AnimStatesCntrler.FinalAnimation = FinalAnimationState.Pending;
    }

    /// <summary>Makes sure that the result of the loss is shown only once.</summary>
    private static void MarkLossResultShown() => bLevelFailed = false;

    // ---- The run stops or continues

    private static void SetPauseFlag(bool isPaused) => bPauseButton = isPaused;

    private static void ContinueAfterRevive()
    {
        bGameOver = bPauseButton = false;
        QEL_AnimStatesCntrler.FinalAnimation = FinalAnimationState.Pending;
    }

    internal void ContinueAfterCatch() => bLevelUpButtonPressed = true;

    private void SendNextRobber()
    {
        RunStartTime = Clock.SceneTime - SecondsRun;
        bPauseButton = bGameOver = bLevelUp = bLevelUpButtonPressed = false;
        QEL_AnimStatesCntrler.FinalAnimation = FinalAnimationState.Pending;
        bNextAIPlayerGonnaPickPurse = true;
    }

    private void StartChasingNextRobber() => bNextAIPlayerGonnaPickPurse = bBagMovingInCurve = false;

    // ---- The player leaves the run

    internal static void LeaveRun() => bStrtButton = bPauseButton = false;

    internal static void LeaveResultScreen()
    {
        LeaveRun();
        bRobbingSceneFinished = false;
    }

    /// <summary>Restores the state before the robbery.</summary>
    private static void ResetRobbery()
    {
        LeaveResultScreen();
        bAIplayerStart = bBagInHeroinHand = bCamStartFollow = false;
    }
}

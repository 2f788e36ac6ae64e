using Engine;

namespace Game;

// The phase of a run. It is calculated from the flags below. Only the methods in this file may change these flags. There is one method for each
// event, such as a catch or a fall.
public sealed partial class Hero
{
    internal bool HasRunStarted; // until the player leaves the run
    internal bool IsMissionDialogClosed; // also true if there is no such dialog
    internal bool IsRobberyOver; // also true if there is none
    internal bool IsRobberFleeing;

    internal bool IsRunOver;
    internal bool IsRobberCaught; // the run has ended with a catch
    internal bool IsLossFinal; // the loss is final, but its result is not shown yet

    public bool IsMissionWon;
    public bool IsLostByRules; // the hero can't be revived

    public bool HasContinuedAfterCatch;
    public bool IsNextRobberComing; // for the bag that the caught robber has thrown back
    public bool IsLastRobberCaught;

    /// <summary>Whether the run is paused.</summary>
    internal static bool IsRunPaused
    {
        get => Physics.IsPaused;
        set => Physics.IsPaused = value;
    }

    internal RunPhase Phase
    {
        get
        {
            if (!HasRunStarted) return RunPhase.None;
            if (!IsMissionDialogClosed) return RunPhase.MissionDialog;
            if (!IsRobberyOver) return RunPhase.Robbery;
            if (IsNextRobberComing) return RunPhase.NextRobber;
            if (!IsRunOver) return RunPhase.Running;
            if (HasRobber && IsRobberCaught) return HasContinuedAfterCatch ? RunPhase.BagComesBack : RunPhase.Caught;
            return IsInMission && IsMissionWon ? RunPhase.Won : RunPhase.Lost;
        }
    }

    // ---- The run begins

    /// <summary>Clears the result of the last run.</summary>
    private void ResetPhase()
    {
        IsRunPaused = IsRunOver = IsRobberCaught = IsLossFinal = IsMissionWon = IsLostByRules = false;
        IsNextRobberComing = HasContinuedAfterCatch = IsLastRobberCaught = false;
        runEnd = default;
        AnimationControl.AwaitFinalAnimation();
    }

    /// <summary>Starts a run. If there is a mission dialog, the hero waits until the player has closed it.</summary>
    internal void StartRun(bool hasMissionDialog)
    {
        HasRunStarted = true;
        IsRunPaused = false;
        IsMissionDialogClosed = !hasMissionDialog;
    }

    internal void CloseMissionDialog() => IsMissionDialogClosed = true;

    /// <summary>Sets whether the robber has the bag and flees.</summary>
    internal void SetRobberFleeing(bool isFleeing) => IsRobberFleeing = isFleeing;

    /// <summary>Ends the robbery, so that the hero follows the robber. Missions without a robbery call this method at once.</summary>
    internal void EndRobbery() => IsRobberyOver = IsRobberFleeing = true;

    // ---- The run ends

    /// <summary>When the run ended, and how far the hero had run until then.</summary>
    private (double Time, float Distance) runEnd;

    /// <summary>How long the hero has run, in seconds.</summary>
    internal double SecondsRun => (IsRunOver && runEnd.Time >= RunStartTime ? runEnd.Time : Clock.SceneTime) - RunStartTime;

    /// <summary>The start time of the run. The length of each pause is added, so that pauses don't count.</summary>
    internal double RunStartTime;

    internal float DistanceRun => IsRunOver ? runEnd.Distance : HeroPath.DistanceRun;

    private void MarkRunEnded()
    {
        if (!IsRunOver) runEnd = (Clock.SceneTime, HeroPath.DistanceRun);
        IsRunOver = true;
    }

    internal void WinMission()
    {
        MarkRunEnded();
        IsMissionWon = true;
        IsLostByRules = false;
    }

    internal void EndRunWithCatch()
    {
        MarkRunEnded();
        IsRobberCaught = true;
        if (IsMissionOfType(MissionType.Challenge)) IsLostByRules = true;
    }

    internal void MarkLastRobberCaught() => IsLastRobberCaught = true;

    /// <summary>Cancels a catch that has already begun, because the robber has escaped or the hero falls into a pit.</summary>
    internal void CancelCatch() => IsRobberCaught = false;

    /// <summary>Ends the run with a loss. Some losses forbid a revive, for example when the time is up.</summary>
    internal void LoseRun(bool forbidsRevive)
    {
        MarkRunEnded();
        IsLostByRules |= forbidsRevive;
    }

    /// <summary>Ends a mission whose goal can't be reached any more. The next gate closes and stops the hero.</summary>
    internal void LoseAtNextGate() => IsLostByRules = true;

    /// <summary>Ends a mission with a loss, because the hero has caught the robber before reaching the goal.</summary>
    internal void LoseMissionByCatch()
    {
        IsLossFinal = true;
        IsRobberCaught = false;
    }

    /// <summary>Continues after the player has read why the run is lost. Without energy, the hero can now be revived.</summary>
    internal void AcknowledgeLoss()
    {
        AnimationControl.EndFinalAnimation();
        if (Energy.Level <= 0) IsLostByRules = false;
    }

    /// <summary>Makes the loss final. The hero can't be revived any more.</summary>
    internal void MakeLossFinal()
    {
        IsLossFinal = true;
        AnimationControl.AwaitFinalAnimation();
    }

    /// <summary>Makes sure that the result of the loss is shown only once.</summary>
    internal void MarkLossResultShown() => IsLossFinal = false;

    // ---- The run stops or continues

    internal static void SetPauseFlag(bool isPaused) => IsRunPaused = isPaused;

    internal void ContinueAfterRevive()
    {
        IsRunOver = IsRunPaused = false;
        AnimationControl.AwaitFinalAnimation();
    }

    internal void ContinueAfterCatch() => HasContinuedAfterCatch = true;

    internal void SendNextRobber()
    {
        RunStartTime = Clock.SceneTime - SecondsRun;
        IsRunPaused = IsRunOver = IsRobberCaught = HasContinuedAfterCatch = false;
        AnimationControl.AwaitFinalAnimation();
        IsNextRobberComing = true;
    }

    internal void StartChasingNextRobber() => IsNextRobberComing = false;

    // ---- The player leaves the run

    internal void LeaveRun() => HasRunStarted = IsRunPaused = false;

    internal void LeaveResultScreen()
    {
        LeaveRun();
        IsRobberyOver = false;
    }
}

using Engine;

namespace Game;

/// <summary>
/// How far the current run has come, and how it has ended. Each run has its own instance. There is one method for each event, such as a catch or a
/// fall.
/// </summary>
internal sealed class CurrentRun(Run run)
{
    private double startTime;
    private (double Time, float Distance) end; // when the run ended, and how far the hero had run until then

    public bool IsOver { get; private set; }

    /// <summary>Whether the run has ended with a catch.</summary>
    public bool IsRobberCaught { get; private set; }

    /// <summary>Whether the loss is final, but its result is not shown yet.</summary>
    public bool IsLossFinal { get; private set; }

    public bool IsMissionWon { get; private set; }

    /// <summary>Whether the hero can't be revived.</summary>
    public bool IsLostByRules { get; private set; }

    public bool HasContinuedAfterCatch { get; private set; }

    /// <summary>Whether the next robber runs to the bag that the caught robber has thrown back.</summary>
    public bool IsNextRobberComing { get; private set; }

    public bool IsLastRobberCaught { get; private set; }

    /// <summary>The phase of the run after the robbery.</summary>
    public RunPhase Phase
    {
        get
        {
            if (IsNextRobberComing) return RunPhase.NextRobber;
            if (!IsOver) return RunPhase.Running;
            if (run.HasRobber && IsRobberCaught) return HasContinuedAfterCatch ? RunPhase.BagComesBack : RunPhase.Caught;
            return run.IsMission && IsMissionWon ? RunPhase.Won : RunPhase.Lost;
        }
    }

    // ---- Time and distance

    /// <summary>The start time of the run. The length of each pause is added, so that pauses don't count.</summary>
    public double StartTime
    {
        get => startTime;
        init => startTime = value;
    }

    /// <summary>How long the hero has run, in seconds.</summary>
    public double SecondsRun => (IsOver && end.Time >= startTime ? end.Time : Clock.SceneTime) - startTime;

    public float DistanceRun => IsOver ? end.Distance : run.Hero.Path.DistanceRun;

    /// <summary>Starts to count the time when the mission dialog has closed. The second in which it closes counts.</summary>
    public void RestartTime() => startTime = Clock.SceneSeconds - 1;

    public void ShiftTimers(float pauseSeconds) => startTime += pauseSeconds;

    // ---- The run ends

    private void MarkEnded()
    {
        if (!IsOver) end = (Clock.SceneTime, run.Hero.Path.DistanceRun);
        IsOver = true;
    }

    public void WinMission()
    {
        MarkEnded();
        IsMissionWon = true;
        IsLostByRules = false;
    }

    public void EndRunWithCatch()
    {
        MarkEnded();
        IsRobberCaught = true;
        if (run.IsMissionOfType(MissionType.Challenge)) IsLostByRules = true;
    }

    public void MarkLastRobberCaught() => IsLastRobberCaught = true;

    /// <summary>Cancels a catch that has already begun, because the robber has escaped or the hero falls into a pit.</summary>
    public void CancelCatch() => IsRobberCaught = false;

    /// <summary>Ends the run with a loss. Some losses forbid a revive, for example when the time is up.</summary>
    public void LoseRun(bool forbidsRevive)
    {
        MarkEnded();
        IsLostByRules |= forbidsRevive;
    }

    /// <summary>Ends a mission whose goal can't be reached any more. The next gate closes and stops the hero.</summary>
    public void LoseAtNextGate() => IsLostByRules = true;

    /// <summary>Ends a mission with a loss, because the hero has caught the robber before reaching the goal.</summary>
    public void LoseMissionByCatch()
    {
        IsLossFinal = true;
        IsRobberCaught = false;
    }

    /// <summary>Continues after the player has read why the run is lost. Without energy, the hero can now be revived.</summary>
    public void AcknowledgeLoss()
    {
        run.Hero.AnimationControl.EndFinalAnimation();
        if (run.Energy.Level <= 0) IsLostByRules = false;
    }

    /// <summary>Makes the loss final. The hero can't be revived any more.</summary>
    public void MakeLossFinal()
    {
        IsLossFinal = true;
        run.Hero.AnimationControl.AwaitFinalAnimation();
    }

    /// <summary>Makes sure that the result of the loss is shown only once.</summary>
    public void MarkLossResultShown() => IsLossFinal = false;

    // ---- The run continues

    public void ContinueAfterRevive()
    {
        IsOver = Physics.IsPaused = false;
        run.Hero.AnimationControl.AwaitFinalAnimation();
    }

    public void ContinueAfterCatch() => HasContinuedAfterCatch = true;

    public void SendNextRobber()
    {
        startTime = Clock.SceneTime - SecondsRun;
        Physics.IsPaused = IsOver = IsRobberCaught = HasContinuedAfterCatch = false;
        run.Hero.AnimationControl.AwaitFinalAnimation();
        IsNextRobberComing = true;
    }

    public void StartChasingNextRobber() => IsNextRobberComing = false;
}

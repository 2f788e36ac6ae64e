using Engine;

namespace Game;

/// <summary>
/// How far the current run has come, and how it has ended. Each run has its own instance. There is one method for each event, such as a catch or a
/// fall.
/// </summary>
internal sealed partial class CurrentRun(Hero hero)
{
    private double startTime;
    private (double Time, float Distance) end; // when the run ended, and how far the hero had run until then

    private bool isOver, isRobberCaught, isLossFinal, isMissionWon, isLostByRules;
    private bool hasContinuedAfterCatch, isNextRobberComing, isLastRobberCaught;

    public bool IsOver => isOver;

    /// <summary>Whether the run has ended with a catch.</summary>
    public bool IsRobberCaught => isRobberCaught;

    /// <summary>Whether the loss is final, but its result is not shown yet.</summary>
    public bool IsLossFinal => isLossFinal;

    public bool IsMissionWon => isMissionWon;

    /// <summary>Whether the hero can't be revived.</summary>
    public bool IsLostByRules => isLostByRules;

    public bool HasContinuedAfterCatch => hasContinuedAfterCatch;

    /// <summary>Whether the next robber runs to the bag that the caught robber has thrown back.</summary>
    public bool IsNextRobberComing => isNextRobberComing;

    public bool IsLastRobberCaught => isLastRobberCaught;

    /// <summary>The phase of the run after the robbery.</summary>
    public RunPhase Phase
    {
        get
        {
            if (isNextRobberComing) return RunPhase.NextRobber;
            if (!isOver) return RunPhase.Running;
            if (hero.HasRobber && isRobberCaught) return hasContinuedAfterCatch ? RunPhase.BagComesBack : RunPhase.Caught;
            return hero.IsInMission && isMissionWon ? RunPhase.Won : RunPhase.Lost;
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
    public double SecondsRun => (isOver && end.Time >= startTime ? end.Time : Clock.SceneTime) - startTime;

    public float DistanceRun => isOver ? end.Distance : hero.HeroPath.DistanceRun;

    /// <summary>Starts to count the time when the mission dialog has closed. The second in which it closes counts.</summary>
    public void RestartTime() => startTime = Hero.GameTime - 1;

    public void ShiftTimers(float pauseSeconds) => startTime += pauseSeconds;

    // ---- The run ends

    private void MarkEnded()
    {
        if (!isOver) end = (Clock.SceneTime, hero.HeroPath.DistanceRun);
        isOver = true;
    }

    public void WinMission()
    {
        MarkEnded();
        isMissionWon = true;
        isLostByRules = false;
    }

    public void EndRunWithCatch()
    {
        MarkEnded();
        isRobberCaught = true;
        if (hero.IsMissionOfType(MissionType.Challenge)) isLostByRules = true;
    }

    public void MarkLastRobberCaught() => isLastRobberCaught = true;

    /// <summary>Cancels a catch that has already begun, because the robber has escaped or the hero falls into a pit.</summary>
    public void CancelCatch() => isRobberCaught = false;

    /// <summary>Ends the run with a loss. Some losses forbid a revive, for example when the time is up.</summary>
    public void LoseRun(bool forbidsRevive)
    {
        MarkEnded();
        isLostByRules |= forbidsRevive;
    }

    /// <summary>Ends a mission whose goal can't be reached any more. The next gate closes and stops the hero.</summary>
    public void LoseAtNextGate() => isLostByRules = true;

    /// <summary>Ends a mission with a loss, because the hero has caught the robber before reaching the goal.</summary>
    public void LoseMissionByCatch()
    {
        isLossFinal = true;
        isRobberCaught = false;
    }

    /// <summary>Continues after the player has read why the run is lost. Without energy, the hero can now be revived.</summary>
    public void AcknowledgeLoss()
    {
        hero.AnimationControl.EndFinalAnimation();
        if (hero.Energy.Level <= 0) isLostByRules = false;
    }

    /// <summary>Makes the loss final. The hero can't be revived any more.</summary>
    public void MakeLossFinal()
    {
        isLossFinal = true;
        hero.AnimationControl.AwaitFinalAnimation();
    }

    /// <summary>Makes sure that the result of the loss is shown only once.</summary>
    public void MarkLossResultShown() => isLossFinal = false;

    // ---- The run continues

    public void ContinueAfterRevive()
    {
        isOver = Physics.IsPaused = false;
        hero.AnimationControl.AwaitFinalAnimation();
    }

    public void ContinueAfterCatch() => hasContinuedAfterCatch = true;

    public void SendNextRobber()
    {
        startTime = Clock.SceneTime - SecondsRun;
        Physics.IsPaused = isOver = isRobberCaught = hasContinuedAfterCatch = false;
        hero.AnimationControl.AwaitFinalAnimation();
        isNextRobberComing = true;
    }

    public void StartChasingNextRobber() => isNextRobberComing = false;
}

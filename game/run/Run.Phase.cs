using Engine;

namespace Game;

// How far the run has come, and how it has ended. Only the methods of this file change the phase and the stage of a loss. Those whose
// name begins with "Enter" neither animate nor show anything. Their callers do, such as RunEnd, HeroFalls, RobberCatch and HeroRevive.
internal sealed partial class Run
{
    private RunPhase phase;
    private double startTime = Clock.SceneTime;
    private (double Time, float Distance) end; // when the run ended, and how far the hero had run until then

    /// <summary>The phase of the run, or <see cref="RunPhase.None"/> before it starts and after the player has left it.</summary>
    internal RunPhase Phase => HasStarted ? phase : RunPhase.None;

    /// <summary>Whether the run has started, and the player hasn't left it yet.</summary>
    internal bool HasStarted { get; private set; }

    /// <summary>Whether the player has closed the dialog with the goal of the mission. Also true if there is no such dialog.</summary>
    internal bool IsMissionDialogClosed => phase is not (RunPhase.None or RunPhase.MissionDialog);

    internal bool IsPaused => Physics.IsPaused;

    /// <summary>Pauses or continues everything that moves on the streets, and the clock of the run.</summary>
    internal void SetPaused(bool isPaused)
    {
        Physics.IsPaused = isPaused;
        if (isPaused) RunClock.Pause();
        else RunClock.Continue();
    }

    /// <summary>Whether the run is in progress, without a pause, and neither the robbery nor the end of the run is shown.</summary>
    internal bool IsActive => HasStarted && !IsPaused && !IsOver && Robbery.IsOver;

    // ---- The outcome. It remains after the player has left the run.

    /// <summary>Whether the run has ended. A lost run can continue with a revive, and a chase with the next robber.</summary>
    internal bool IsOver => phase is RunPhase.Won or RunPhase.Lost || IsRobberCaught;

    internal bool IsMissionWon => phase == RunPhase.Won;

    internal bool IsRobberCaught => phase is RunPhase.Caught or RunPhase.BagComesBack;

    /// <summary>Whether the hero has caught the last robber of a chase.</summary>
    internal bool IsLastRobberCaught { get; private set; }

    /// <summary>
    /// Whether the goal can't be reached any more, for example because the time is up. The hero then can't be revived. If he is still running, the next
    /// gate stops him. Without energy, this is only true until the message about it closes. The hero can be revived afterwards.
    /// </summary>
    internal bool IsGoalUnreachable { get; private set; }

    /// <summary>How far the end of a lost run has come. <see cref="RunEnd"/> waits in each stage until the next one can begin.</summary>
    internal LossStage LossStage { get; private set; }

    /// <summary>Whether the player has accepted a revive, and the countdown is running.</summary>
    internal bool IsReviving => LossStage == LossStage.Reviving;

    // ---- Time and distance

    /// <summary>The clock of the run, for objects that need nothing else of the run.</summary>
    internal RunClock RunClock { get; } = new();

    /// <summary>
    /// The time in seconds, which stands still while the run is paused. All timers of the run use it, so that a pause delays them. Before the first
    /// pause, it equals <see cref="Clock.SceneTime"/>.
    /// </summary>
    internal double Time => RunClock.Time;

    /// <summary><see cref="Time"/> as a smaller type, which is precise enough for most timers.</summary>
    internal float TimeAsFloat => (float)Time;

    /// <summary>The value of <see cref="Time"/> when the run started. The length of each revive is added, so that revives don't count.</summary>
    internal double StartTime => startTime;

    /// <summary>How long the hero has run, in seconds.</summary>
    internal double ElapsedRunSeconds => (IsOver && end.Time >= startTime ? end.Time : Time) - startTime;

    internal float DistanceRun => IsOver ? end.Distance : Hero.Path.DistanceRun;

    /// <summary>Shifts the start time by the length of a revive, so that the revive doesn't count.</summary>
    internal void ShiftStartTime(float reviveSeconds) => startTime += reviveSeconds;

    // ---- The run begins

    /// <summary>Starts the run. If there is a mission dialog, the hero waits until the player has closed it.</summary>
    internal void Start(bool hasMissionDialog)
    {
        HasStarted = true;
        phase = hasMissionDialog ? RunPhase.MissionDialog : PhaseAfterMissionDialog;
    }

    private RunPhase PhaseAfterMissionDialog => Robbery.IsOver ? RunPhase.Running : RunPhase.Robbery;

    /// <summary>Begins the run after the player has closed the mission dialog. The second in which the dialog closes counts.</summary>
    internal void CloseMissionDialog()
    {
        phase = PhaseAfterMissionDialog;
        startTime = TimeAsFloat - 1;
    }

    /// <summary>Lets the hero follow the robber, because the robbery is over.</summary>
    internal void FollowRobber()
    {
        phase = RunPhase.Running;
        Report(RunEvent.RobberyOver);
    }

    /// <summary>Leaves the run: removes the robber with the bag, and creates a new robbery, so that the home square can show the scene before it.</summary>
    internal void Leave()
    {
        HasStarted = false;
        Robbery = new(this);
        RemoveRobber();
        Town.StolenBag.Remove();
        SetPaused(false);
    }

    // ---- The run ends

    private void EndRun(RunPhase finalPhase)
    {
        if (!IsOver) end = (Time, Hero.Path.DistanceRun);
        phase = finalPhase;
    }

    /// <summary>
    /// Ends the run with a win. <see cref="RunEnd.EndMissionWithWin"/> also lets the hero cheer, after which the result appears.
    /// </summary>
    internal void EnterWonPhase()
    {
        EndRun(RunPhase.Won);
        IsGoalUnreachable = false;
    }

    /// <summary>Ends the run with a catch. In a challenge, a catch is a loss, because the hero can't reach the goal any more.</summary>
    internal void EnterCaughtPhase()
    {
        EndRun(RunPhase.Caught);
        if (IsMissionOfType(MissionType.Challenge)) IsGoalUnreachable = true;
    }

    internal void MarkLastRobberCaught() => IsLastRobberCaught = true;

    /// <summary>Ends the run with a loss, unless it has already ended. Some losses forbid a revive, for example when the time is up.</summary>
    internal void EnterLostPhase(bool forbidsRevive)
    {
        if (!IsOver) EndRun(RunPhase.Lost);
        IsGoalUnreachable |= forbidsRevive;
    }

    /// <summary>Ends a mission whose goal can't be reached any more. The next gate closes and stops the hero.</summary>
    internal void LoseAtNextGate() => IsGoalUnreachable = true;

    /// <summary>Ends a mission with a loss, because the hero has caught the robber before reaching the goal.</summary>
    internal void LoseMissionByCatch()
    {
        phase = RunPhase.Lost;
        MakeLossFinal();
    }

    // ---- The stages of a loss

    /// <summary>Waits until the player has read why the run is lost.</summary>
    internal void EnterReasonShownStage() => LossStage = LossStage.ReasonShown;

    /// <summary>Continues after the player has read why the run is lost. Without energy, the hero can now be revived.</summary>
    internal void AcknowledgeLoss()
    {
        if (LossStage == LossStage.ReasonShown) LossStage = LossStage.Initial;
        RunEnd.MarkFinalAnimationEnded();
        if (Energy.Level <= 0) IsGoalUnreachable = false;
    }

    /// <summary>Gives the player the choice to revive the hero, for the first time or after the message about missing keys.</summary>
    internal void EnterReviveOfferedStage() => LossStage = LossStage.ReviveOffered;

    /// <summary>Interrupts the offer of a revive, because the player has too few keys.</summary>
    internal void EnterKeysMissingStage() => LossStage = LossStage.KeysMissing;

    /// <summary>Makes the run wait for the countdown after which the revived hero runs again.</summary>
    internal void EnterRevivingStage() => LossStage = LossStage.Reviving;

    /// <summary>Makes the loss final. The hero can't be revived any more.</summary>
    internal void MakeLossFinal() => LossStage = LossStage.Final;

    /// <summary>Makes sure that the result of the loss is shown only once.</summary>
    internal void MarkLossResultShown() => LossStage = LossStage.ResultShown;

    // ---- The run continues

    internal void ContinueAfterRevive()
    {
        phase = RunPhase.Running;
        LossStage = LossStage.Initial;
        SetPaused(false);
        RunEnd.SetFinalAnimationPending();
    }

    /// <summary>Continues a chase after a catch: the caught robber throws the bag back.</summary>
    internal void ContinueAfterCatch() => phase = RunPhase.BagComesBack;

    /// <summary>Lets the next robber run to the bag. The time since the catch doesn't count.</summary>
    internal void SendNextRobber()
    {
        startTime = Time - ElapsedRunSeconds;
        phase = RunPhase.NextRobber;
        SetPaused(false);
        RunEnd.SetFinalAnimationPending();
    }

    internal void ChaseNextRobber() => phase = RunPhase.Running;
}

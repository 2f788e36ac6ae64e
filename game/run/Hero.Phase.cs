using Engine;

namespace Game;

// What everybody asks about the current run: whether it is in progress, and in which phase it is.
public sealed partial class Hero
{
    /// <summary>Whether a run has begun, and the player hasn't left it yet.</summary>
    internal bool HasRunStarted { get; private set; }

    /// <summary>Whether the player has closed the dialog with the goal of the mission. Also true if there is no such dialog.</summary>
    internal bool IsMissionDialogClosed { get; private set; }

    internal static bool IsRunPaused => Physics.IsPaused;
    internal bool IsRunOver => CurrentRun.IsOver;

    internal RunPhase Phase
    {
        get
        {
            if (!HasRunStarted) return RunPhase.None;
            if (!IsMissionDialogClosed) return RunPhase.MissionDialog;
            return Robbery.IsOver ? CurrentRun.Phase : RunPhase.Robbery;
        }
    }

    /// <summary>Starts a run. If there is a mission dialog, the hero waits until the player has closed it.</summary>
    internal void StartRun(bool hasMissionDialog)
    {
        HasRunStarted = true;
        IsMissionDialogClosed = !hasMissionDialog;
        Physics.IsPaused = false;
    }

    internal void CloseMissionDialog() => IsMissionDialogClosed = true;

    internal void LeaveRun() => HasRunStarted = Physics.IsPaused = false;
}

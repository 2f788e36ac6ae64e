using Game;
using Tests.Run;

namespace Tests.Results;

/// <summary>Base class of tests that open the result of a run.</summary>
public abstract class ResultGame : TownGame
{
    /// <summary>Starts a chase, and waits until the hero follows the robber.</summary>
    protected static void StartChase()
    {
        RunStarter.StartChase();
        while (!Run.Robbery.IsOver) StepFrames();
    }

    /// <summary>Lets the player win the current mission, and waits for the result.</summary>
    protected static void WinRun()
    {
        Run.RunEnd.EndMissionWithWin();
        WaitForResult();
    }

    /// <summary>Lets the player lose the current run without a fall, and waits for the result.</summary>
    protected static void LoseRun(bool isOutOfEnergy = false)
    {
        Run.RunEnd.LoseRunWithMessage(isOutOfEnergy ? LossReason.OutOfEnergy : LossReason.TimeUp);
        WaitForResult();
    }

    private static void WaitForResult()
    {
        while (!Screens.IsRunResultShown) StepFrames();
        StepFrames();
    }
}

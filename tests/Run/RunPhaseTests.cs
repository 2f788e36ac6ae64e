using Game;
using static Game.RunPhase;

namespace Tests.Run;

public sealed class RunPhaseTests : ScreenGame
{
    private readonly List<RunPhase> phases = [];
    private readonly List<double> phaseStartSeconds = []; // the run time in seconds when each phase began

    private void PlayUntil(Func<bool> isFinished)
    {
        var bot = new SkilledBot(Game);
        while (!isFinished())
        {
            ProtectHero();
            bot.PlayFrame();
            StepFrames();
            if (phases.LastOrDefault() == Run.Phase) continue;
            phases.Add(Run.Phase);
            phaseStartSeconds.Add(Run.ElapsedRunSeconds);
        }
    }

    [Fact]
    public void Chase_continues_after_a_catch_and_ends_with_a_fall()
    {
        OpenHomeScreen();
        RunStarter.StartChase();
        PlayUntil(() => phases.Contains(NextRobber) && Run.Phase == Running);
        Run.Falls.LoseRunByFall(FallAnimation.Bumping);
        PlayUntil(static () => Screens.CurrentScreen == GameScreen.GameOver);
        Screens.OpenHomeScreen();
        Assert.Equal([RunPhase.Robbery, Running, Caught, BagComesBack, NextRobber, Running, Lost], phases);
        Assert.Equal(phaseStartSeconds[2], phaseStartSeconds[4], 0.1); // a catch doesn't count as run time
        Assert.Equal(None, Run.Phase);
    }

    [Fact]
    public void Mission_begins_normally_after_a_run_that_was_left_between_two_robbers()
    {
        OpenHomeScreen();
        RunStarter.StartChase();
        while (!Run.IsActive) StepFrames();
        Run.EnterCaughtPhase();
        Run.ContinueAfterCatch();
        Run.SendNextRobber();
        Screens.OpenHomeScreen(); // as after a race whose connection broke
        RunStarter.StartMission(8);
        PlayUntil(static () => Screens.CurrentScreen == GameScreen.MissionWon);
        Assert.Equal([MissionDialog, Running, Won], phases);
        Assert.Equal(phaseStartSeconds[2], Run.ElapsedRunSeconds, 0.1); // nor does the final animation
    }
}

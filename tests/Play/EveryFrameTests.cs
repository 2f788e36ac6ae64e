using System.Numerics;
using Engine;
using Game;

namespace Tests.Play;

/// <summary>
/// Lets a simulated player run for some minutes. The hero takes speed power-ups, runs out of energy and is revived. Checks in each frame what must hold
/// in every run: the hero runs, and neither the hero nor the robber teleports.
/// </summary>
public sealed class EveryFrameTests : ScreenGame
{
    private const int FramesBetweenEvents = 15 * 60;

    [Theory]
    [InlineData(null)]
    [InlineData(1)]
    public void Hero_keeps_running_and_nobody_teleports_in_a_chase_or_daily_challenge(int? challengeIndex)
    {
        OpenHomeScreen();
        UnlockAllKindsOfRuns();
        Levels.DailyChallenges.TryLoadIfUnlocked();
        RunStarter.Start(challengeIndex is { } index ? RunKind.ForDailyChallenge(index) : RunKind.Chase);
        Game.Run run = Run;
        SkilledBot bot = new(Game, seed: 1);
        double standingSeconds = 0;
        for (int frame = 1; frame < 16 * FramesBetweenEvents && Screens.CurrentScreen is not (GameScreen.MissionWon or GameScreen.GameOver); frame++)
        {
            bot.PlayFrame();
            if (frame % FramesBetweenEvents == 0 && run.IsActive)
            {
                if (frame % (2 * FramesBetweenEvents) == 0) HeroEnergy = 0;
                else run.ActivePowerUps.Start(PowerUpKind.SpeedUp);
            }
            if (Screens.CurrentScreen == GameScreen.Revive)
            {
                SetAmount(Currency.Key, 1000);
                Screens.ReviveOfferDialog.ReviveWithKeys();
            }
            bool wasRunning = run.IsActive && run.Phase == RunPhase.Running; // the next robber of a chase runs very fast until he has the bag
            Vector3 heroPosition = Hero.Model.Position, robberPosition = run.Robber.Model?.Position ?? default;
            StepFrames();
            if (!wasRunning || !run.IsActive) continue;

            float heroDistance = Vector3.Distance(heroPosition, Hero.Model.Position);
            standingSeconds = heroDistance < 0.3f * Hero.Path.BaseSpeed * FrameSeconds ? standingSeconds + FrameSeconds : 0;
            Assert.True(standingSeconds < 1, $"the hero doesn't run after {frame * FrameSeconds:0} s");
            Assert.True(heroDistance < 0.25f, $"the hero teleports after {frame * FrameSeconds:0} s");
            if (run.HasRobber && robberPosition != default)
                Assert.True(Vector3.Distance(robberPosition, run.Robber.Model!.Position) < 0.35f, $"the robber teleports after {frame * FrameSeconds:0} s");
        }
    }
}

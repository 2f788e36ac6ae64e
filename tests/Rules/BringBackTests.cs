using System.Numerics;
using Engine;
using Game;
using Tests.Run;

namespace Tests.Rules;

public sealed class BringBackTests : TownGame
{
    [Theory]
    [InlineData(false, Lane.Middle)]
    [InlineData(false, Lane.Right)]
    [InlineData(true, Lane.Middle)]
    public void Companion_stays_in_the_picture_while_the_hero_cheers(bool comesFromOtherEnd, float lane)
    {
        OpenHomeScreen();
        Screen.FitToWindow(9 / 16f);
        StartRun(new() { Type = MissionType.BringBack, StarCount = -1, HeroStartEnergy = 100, BringBackItemDistance = 40 });
        Run.BringBackMission.TakeLostItem();
        while (Run.ElapsedRunSeconds < 10)
        {
            ClearStreets();
            StepSeconds(1);
        }
        Game.PlaceHeroOnStreet(Run.Mission.StartStreetIndex, comesFromOtherEnd);
        PlaceHeroInLane(lane);
        ClearStreets();
        while (Run.Phase == RunPhase.Running) StepFrames();

        while (Screens.CurrentScreen != GameScreen.MissionWon)
        {
            Assert.Equal(RunPhase.Won, Run.Phase);
            Vector3 feet = Camera.Main!.WorldToScreen(Town.Companion.Model!.Position);
            Assert.True(feet.Z > 0, "the companion is behind the camera");
            Assert.InRange(feet.X, 0, Screen.Width);
            StepFrames();
        }
    }
}

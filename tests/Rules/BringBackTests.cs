using System.Numerics;
using Engine;
using Game;
using Tests.Run;

namespace Tests.Rules;

public sealed class BringBackTests : TownGame
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Companion_waits_to_the_right_in_front_of_the_hero(bool isReversed)
    {
        const int streetWithBends = 21;
        OpenHomeScreen();
        Levels.PlayedLevels.Store(PlainLevel, new()
        {
            Type = MissionType.BringBack, StarCount = -1, BringBackItemDistance = 40, SpeedFactor = 1,
            StartStreetIndex = streetWithBends, IsStartStreetReversed = isReversed,
            StartWaypointNumber = isReversed ? Hero.Path.WaypointCounts[streetWithBends] - 7 : 7,
        });
        Game.StartMissionWithoutDialog(PlainLevel);
        Vector3 position = Hero.Model.WorldToLocal(Town.Companion.Model!.Position);
        Assert.Equal((0.25f, 0.3f), (MathF.Round(position.X, 2), MathF.Round(position.Z, 2)));
    }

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

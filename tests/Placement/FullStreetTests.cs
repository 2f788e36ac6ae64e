using Engine;
using Game;
using Tests.Run;

namespace Tests.Placement;

/// <summary>Plays on streets that are filled during the run.</summary>
public sealed class FullStreetTests : TownGame
{
    private static readonly Mission levelWithAllObjects = new()
    {
        Type = MissionType.Catch, Target = 10_000, StarCount = -1, HeroStartEnergy = 100,
        BuildingSiteStreetPercent = 50, BuildingSitePercent = 50, ObstaclePercent = 50, CoinPercent = 100,
        PowerUpPercent = 100, HelpfulPowerUpFactor = 5, HarmfulPowerUpFactor = 5, ThrowableWeightFactor = 1, SpeedFactor = 1,
    };

    [Theory]
    [InlineData(3.5f)]
    [InlineData(5f)]
    [InlineData(6.2f)]
    public void Simulated_player_finds_a_way_through_all_obstacles(float speed)
    {
        OpenHomeScreen();
        StartRun(levelWithAllObjects);
        var bot = new SkilledBot(Game);
        RunnerPath heroPath = Hero.Path;
        for (int frameIndex = 0; frameIndex < 60 * 60 * 3; frameIndex++)
        {
            Run.Speed.SetSpeed(speed);
            HeroEnergy = 1;
            bot.PlayFrame();
            StepFrames();
            Assert.False(Run.IsOver,
                $"the hero fell on street {heroPath.CurrentStreetIndex}, {heroPath.DistanceOnStreet:f1} after its start, in lane {Run.Lanes.LaneOffset:f1}");
        }
        Assert.True(heroPath.DistanceRun > 400, "the hero stands still");
    }

    [Fact]
    public void Coins_to_collect_keep_their_spin_speed_when_streets_are_refilled()
    {
        OpenHomeScreen();
        List<StreetObject> coins = [.. Enumerable.Range(0, 5).Select(static distance => new StreetObject { Position = new(distance, 0, 0) })];
        float[] spinSpeeds = GetSpinSpeeds();
        Assert.Equal(coins.Count, spinSpeeds.Length);
        Assert.Equal(spinSpeeds, GetSpinSpeeds());

        float[] GetSpinSpeeds()
        {
            Town.ShownPickups.HideMissionItems();
            Town.ShownPickups.ShowMissionItems(coins, Run.PowerUps.CoinValue);
            Town.ShownPickups.VaryMissionCoinRotationSpeeds();
            return [.. Scene.FindAllTagged(Constants.CoinTag).Where(static coin => coin.Name == "MissionCoins").OrderBy(static coin => coin.Position.X)
                .Select(static coin => coin.Get<PickupRotation>()!.RotateSpeed)];
        }
    }
}

/*
 * Plays real runs in the town and checks what shows only while streets are refilled: that there is
 * a way through the obstacles, and that coins and items are drawn steadily and above the road. The
 * long tests start a run with one shared mission and let a bot decide before each frame is
 * stepped. The shorter ones show pickups directly through Town.ShownPickups and read them back
 * from the scene. Long loops end with a check that something was really tested.
 */
using System.Numerics;
using Engine;
using Game;
using Tests.Run;

namespace Tests.Placement;

/// <summary>Plays on streets that are filled during the run.</summary>
public sealed class FullStreetTests : TownGame
{
    /// <summary>
    /// Mixes building sites, obstacles, coins and power-ups, so that the different kinds of
    /// placement meet on the same streets.
    /// </summary>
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
        // These are 10,800 frames, or three minutes at 60 frames a second.
        for (int frameIndex = 0; frameIndex < 60 * 60 * 3; frameIndex++)
        {
            // Speed and energy are set again in every frame. The run keeps the speed of the test
            // case, and lost energy does not add up until it ends the run.
            Run.Speed.SetSpeed(speed);
            HeroEnergy = 1;
            bot.PlayFrame();
            StepFrames();
            Assert.False(Run.IsOver,
                $"the hero fell on street {heroPath.CurrentStreetIndex}, {heroPath.DistanceOnStreet:f1} after its start, in lane {Run.Lanes.LaneOffset:f1}");
        }
        // A hero who does not move never falls, so the loop alone would pass. Even at 3.5 units a
        // second, three minutes are worth 630 units, well above 400.
        Assert.True(heroPath.DistanceRun > 400, "the hero stands still");
    }

    [Fact]
    public void Coins_never_jump_up_or_down_when_streets_are_refilled_or_a_pause_ends()
    {
        OpenHomeScreen();
        StartRun(levelWithAllObjects);
        var bot = new SkilledBot(Game);
        // Holds the heights of the previous frame by position. The up and down movement is in
        // HeightOffset and not in the position, so a coin keeps its key while it moves.
        Dictionary<Vector3, float> heights = [];
        int comparisonCount = 0;
        for (int frameIndex = 0; frameIndex < 60 * 30; frameIndex++)
        {
            if (frameIndex == 60 * 10)
            {
                // The heights from before the pause are kept, so the first comparison afterwards
                // spans the whole pause. The movement must go on from where it stopped.
                PauseDialogControl.OpenPauseDialog();
                StepSeconds(0.7);
                PauseDialogControl.StartResumeCountdown();
            }
            HeroEnergy = 1;
            bot.PlayFrame();
            StepFrames();
            // ToDictionary throws on a duplicate key, so two visible coins at the same position
            // fail the test too.
            Dictionary<Vector3, float> newHeights = MeshRenderer.VisibleRenderers
                .Where(static renderer => renderer.BlobShadowWidth == 0 && renderer.Object.Tag == Constants.CoinTag && renderer.Object.Position.Y > 0)
                .ToDictionary(static renderer => renderer.Object.Position, static renderer => renderer.HeightOffset);
            foreach ((Vector3 position, float height) in newHeights)
            {
                // A coin that has just appeared has no earlier height and is skipped.
                if (!heights.TryGetValue(position, out float previousHeight)) continue;
                Assert.True(MathF.Abs(height - previousHeight) < 0.02f, $"the coin at {position} jumps in frame {frameIndex}");
                comparisonCount++;
            }
            heights = newHeights;
        }
        Assert.True(comparisonCount > 1000, "there are no coins");
    }

    [Fact]
    public void Coins_to_collect_keep_their_spin_speed_when_streets_are_refilled()
    {
        OpenHomeScreen();
        // The coins differ only in x, which GetSpinSpeeds uses to sort them. Equal places in both
        // arrays therefore belong to the same coin.
        List<StreetObject> coins = [.. Enumerable.Range(0, 5).Select(static distance => new StreetObject { Position = new(distance, 0, 0) })];
        float[] spinSpeeds = GetSpinSpeeds();
        Assert.Equal(coins.Count, spinSpeeds.Length);
        Assert.Equal(spinSpeeds, GetSpinSpeeds());

        float[] GetSpinSpeeds()
        {
            // Coins from an earlier call must be hidden first, or the second array would be longer
            // than the first.
            Town.ShownPickups.HideMissionItems();
            Town.ShownPickups.ShowMissionItems(coins, Run.ActivePowerUps.CoinValue);
            Town.ShownPickups.VaryMissionCoinRotationSpeeds();
            return [.. Scene.FindAllTagged(Constants.CoinTag).Where(static coin => coin.Name == "MissionCoins").OrderBy(static coin => coin.Position.X)
                .Select(static coin => coin.Get<PickupRotation>()!.RotateSpeed)];
        }
    }

    [Fact]
    public void Items_and_letters_under_an_obstacle_are_drawn_above_the_road()
    {
        const float acceptedDepth = 0.03f; // a coin may touch the road when it moves down
        OpenHomeScreen();
        StartRun(levelWithAllObjects);
        // One item of each type is shown. No position is given, so they all lie at the origin, and
        // the helper below finds them by that.
        Town.ShownPickups.ShowMissionItems([.. Enum.GetValues<CollectionItemType>().Select(static kind => new StreetObject { Id = (int)kind })], coinValue: 1);
        AssertDrawnAboveRoad(Enum.GetValues<CollectionItemType>().Length);
        Town.ShownPickups.ShowLetters([new()]);
        // The letter lies at the origin as well. A count of 1 is right only if the mission items
        // are no longer visible by then.
        AssertDrawnAboveRoad(1);

        static void AssertDrawnAboveRoad(int expectedCount)
        {
            MeshRenderer[] renderers = [.. MeshRenderer.VisibleRenderers.Where(static renderer =>
                renderer.BlobShadowWidth == 0 && renderer.Object.Get<ShownStreetObject>()?.Record.Position == Vector3.Zero)];
            Assert.Equal(expectedCount, renderers.Length);
            // The items move while they are shown, so their lowest point is checked over 60 frames
            // and not just once. DrawTransform is used because it describes the mesh as it is
            // drawn.
            for (int frameIndex = 0; frameIndex < 60; frameIndex++)
            {
                StepFrames();
                Assert.All(renderers, static renderer =>
                    Assert.True(renderer.Mesh!.GetWorldBounds(renderer.DrawTransform).Low.Y > -acceptedDepth, renderer.Object.Name));
            }
        }
    }
}

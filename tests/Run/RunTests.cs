using System.Numerics;
using Engine;
using Game;

namespace Tests.Run;

public sealed class RunTests : TownGame
{
    [Fact]
    public void Hero_runs_through_the_whole_town_with_random_swipes()
    {
        OpenHomeScreen();
        StartRun();
        var random = new SeededRandom(7);
        var visitedStreets = new HashSet<int>();
        Vector3 lastPosition = Hero.Model.Position;
        int stillFrames = 0;
        for (int frame = 0; frame < 60 * 60 * 40; frame++)
        {
            if (random.Next(0, 40) == 0) Input.ReleaseKey((Key)random.Next(0, 4));
            StepFrames();
            RunnerPath heroPath = Hero.Path;
            visitedStreets.Add(heroPath.CurrentStreetIndex);
            Vector3 position = Hero.Model.Position;
            stillFrames = position == lastPosition ? stillFrames + 1 : 0;

            string moment = $"from {lastPosition} to {position} on street {heroPath.CurrentStreetIndex} after {heroPath.PreviousStreetIndex}";
            float maxDistanceFromStreet = heroPath.IsInJunction || heroPath.HasReachedStreetEnd ? 2 : 0.65f; // junctions are wider
            Assert.True(Vector3.Distance(lastPosition, position) < 0.2f, $"the hero jumped {moment}");
            Assert.True(GetDistanceFromStreets(heroPath, position) < maxDistanceFromStreet, $"the hero left the streets {moment}");
            Assert.True(Town.StreetModels.Streets[heroPath.CurrentStreetIndex].IsVisible, $"there is no street below the hero {moment}");
            Assert.True(stillFrames < 10, $"the hero stands still {moment}");

            lastPosition = position;
            if (!Run.IsOver) continue;
            StartRun();
            lastPosition = Hero.Model.Position;
            stillFrames = 0;
        }
        Assert.True(visitedStreets.Count > 30, $"only {visitedStreets.Count} streets");
    }

    [Fact]
    public void Hero_starts_slowly_from_the_first_step()
    {
        OpenHomeScreen();
        Game.StartMissionWithoutDialog(PlainLevel);
        Vector3 startPosition = Hero.Model.Position;
        StepFrames();
        Assert.InRange(Vector3.Distance(startPosition, Hero.Model.Position), 0, 0.02f);
    }

    // Returns the distance between a position and the nearer one of the current and the previous street.
    internal static float GetDistanceFromStreets(RunnerPath heroPath, Vector3 position)
    {
        float nearest = float.MaxValue;
        foreach (int street in (int[])[heroPath.CurrentStreetIndex, Math.Max(heroPath.PreviousStreetIndex, 0)])
            for (int i = 1; i < heroPath.WaypointCounts[street]; i++)
            {
                Vector3 segmentStart = heroPath.GetWaypoint(street, i - 1), segment = heroPath.GetWaypoint(street, i) - segmentStart;
                float fraction = Math.Clamp(Vector3.Dot(position - segmentStart, segment) / segment.LengthSquared(), 0, 1);
                nearest = Math.Min(nearest, Vector3.Distance(position, segmentStart + fraction * segment));
            }
        return nearest;
    }

    [Fact]
    public void Ball_comes_to_rest_on_the_street()
    {
        OpenHomeScreen();
        Body ball = CreateComponent<Body>(position: Hero.Model.Position + Vector3.UnitY);
        StepSeconds(5);
        Assert.Equal(0.04f, ball.Object.Position.Y, 3);
    }

    [Theory]
    [InlineData(MissionType.None)]
    [InlineData(MissionType.Word)]
    public void Most_frames_of_a_run_allocate_nothing(MissionType missionType)
    {
        OpenHomeScreen();
        StartRun(new Mission
        {
            Type = missionType, Target = -1, StarCount = -1, HeroStartEnergy = 100, RobberStartEnergy = 100, SpeedFactor = 0.9f,
            Word = "TOWN", LettersPer20Meters = 4, MissingLetterPercent = 55,
        });
        StepSeconds(1);
        long[] allocatedBytes = new long[120];
        for (int frame = 0; frame < allocatedBytes.Length; frame++)
        {
            long bytesBefore = GC.GetAllocatedBytesForCurrentThread();
            Frame.Step(FrameSeconds);
            allocatedBytes[frame] = GC.GetAllocatedBytesForCurrentThread() - bytesBefore;
        }
        Array.Sort(allocatedBytes);
        Assert.Equal((missionType, true, 0), (Run.MissionType, Run.IsActive, allocatedBytes[allocatedBytes.Length / 2]));
    }

    [Fact]
    public void Building_sites_appear_only_when_a_run_needs_them()
    {
        OpenHomeScreen();
        Assert.All(["Scaffold_01", "SandHeap_03", "BrokenWall29"], static site => Assert.Null(Scene.Find(site)));
        Assert.NotNull(Scene.Find("StaticObjects/Pit_00_1Cap"));
    }
}

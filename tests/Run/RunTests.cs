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
        var dice = new SeededRandom(7);
        var visited = new HashSet<int>();
        Vector3 last = Hero.player.Position;
        int still = 0;
        for (int frame = 0; frame < 60 * 60 * 40; frame++)
        {
            if (dice.Next(0, 40) == 0) Input.ReleaseKey((Key)dice.Next(0, 4));
            Step();
            QEL_PathInfo p = Hero.PlayerObj;
            visited.Add(p.currentPathIndex);
            Vector3 now = Hero.player.Position;
            still = now == last ? still + 1 : 0;
            string? error = Vector3.Distance(last, now) >= 0.2f ? "the hero jumped"
                : FromStreets(p, now) >= (p.bMovingFinishdInPath || p.bTotalTarReached ? 2 : 0.65f) ? "the hero left the streets"
                : !p.pStreets[p.currentPathIndex].IsVisible ? "there is no street below the hero"
                : still >= 10 ? "the hero stands still" : null;
            Assert.True(error is null, error is null ? "" : $"{error} from {last} to {now} on street {p.currentPathIndex} after {p.prevPathIndex}");

            last = now;
            if (!QEL_Hero.bGameOver) continue;
            StartRun();
            (last, still) = (Hero.player.Position, 0);
        }
        Assert.True(visited.Count > 30, $"only {visited.Count} streets");
    }

    [Fact]
    public void Hero_starts_slowly_from_the_first_step()
    {
        OpenHomeScreen();
        Hero.StartMissionWithoutDialog(PlainLevel);
        Vector3 from = Hero.player.Position;
        Step();
        Assert.InRange(Vector3.Distance(from, Hero.player.Position), 0, 0.02f);
    }

    [Theory]
    [InlineData("703", 22)]
    [InlineData("1901", null)]
    public void Hero_carries_only_objects_that_can_be_thrown(string name, int? size)
    {
        OpenHomeScreen();
        StartRun();
        var thing = new SceneObject(name);
        QEL_ObjPlacing.dynObjList.Add(thing);
        QEL_Objects.PickedObj_InstanceID = QEL_ObjPlacing.dynObjList.Count - 1;
        QEL_Hero.bThrwObjPicked = true;
        Step();
        Assert.Equal(size is not null, QEL_Hero.bThrwObjPicked);
        if (size is { } number) Assert.Equal((new Vector3(number), true), (thing.LocalScale, Vector3.Distance(thing.Position, Hero.player.Position) < 0.6f));
    }

    // Returns the distance between a position and the nearer one of the current and the previous street.
    internal static float FromStreets(QEL_PathInfo p, Vector3 place)
    {
        float nearest = float.MaxValue;
        foreach (int street in (int[])[p.currentPathIndex, Math.Max(p.prevPathIndex, 0)])
            for (int i = 1; i < p.pointCount[street]; i++)
            {
                Vector3 from = p.GetWaypoint(street, i - 1), way = p.GetWaypoint(street, i) - from;
                float part = Math.Clamp(Vector3.Dot(place - from, way) / way.LengthSquared(), 0, 1);
                nearest = Math.Min(nearest, Vector3.Distance(place, from + part * way));
            }
        return nearest;
    }

    [Fact]
    public void Ball_comes_to_rest_on_the_street()
    {
        OpenHomeScreen();
        Body ball = Add<Body>(at: Hero.player.Position + Vector3.UnitY);
        StepSeconds(5);
        Assert.Equal(0.04f, ball.Object.Position.Y, 3);
    }

    [Fact]
    public void Building_sites_appear_only_when_a_run_needs_them()
    {
        OpenHomeScreen();
        Assert.All(["Scaffold_01", "SandHeap_03", "BrokenWall29"], static site => Assert.Null(Scene.Find(site)));
        Assert.NotNull(Scene.Find("StaticObjects/Pit_00_1Cap"));
    }
}

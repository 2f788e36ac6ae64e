using System.Numerics;
using Engine;
using Game;

namespace Tests.Run;

public sealed class RunTests : TownGame
{
    [Fact]
    public void He_runs_through_the_whole_town_under_random_swipes()
    {
        ComeHome();
        SetOff();
        var dice = new Dice(7);
        var visited = new HashSet<int>();
        Vector3 last = Hero.player.Position;
        for (int frame = 0; frame < 60 * 60 * 10; frame++)
        {
            if (dice.Next(0, 40) == 0) Input.Release((Key)dice.Next(0, 4));
            Step();
            visited.Add(Hero.PlayerObj.currentPathIndex);
            Vector3 now = Hero.player.Position;
            Assert.True(Vector3.Distance(last, now) < 0.2f, $"he jumped from {last} to {now} on street {Hero.PlayerObj.currentPathIndex}");
            last = now;
            if (QEL_Hero.bGameOver) { SetOff(); last = Hero.player.Position; }
        }
        Assert.True(visited.Count > 20, $"only {visited.Count} streets");
    }

    [Fact]
    public void A_ball_comes_to_rest_on_the_street()
    {
        ComeHome();
        Body ball = Add<Body>(at: Hero.player.Position + Vector3.UnitY);
        StepSeconds(5);
        Assert.Equal(0.04f, ball.Object.Position.Y, 3);
    }
}

using Game;
using Tests.Run;

namespace Tests.Play;

public sealed class SecondStartTests : TownGame
{
    [Fact]
    public void Second_start_continues_with_the_stored_progress()
    {
        OpenHomeScreen();
        for (int chase = 0; chase < 2; chase++) Town.Robbers.CountChase(3);
        CloseGame();
        OpenHomeScreen();
        Assert.Equal(10, Town.Robbers.Statistics.Count);
        Assert.Equal(2, Town.Robbers.Statistics[3].ChaseCount);
        StartRun();
        StepSeconds(30);
        Assert.NotEqual(25, Hero.Path.CurrentStreetIndex);
    }
}

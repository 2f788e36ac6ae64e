namespace Tests.Run;

public sealed class SecondStartTests : TownGame
{
    [Fact]
    public void Second_start_continues_with_the_stored_progress()
    {
        OpenHomeScreen();
        Hero.RobberStatistics[3].ChaseCount = 2;
        Hero.SaveRobberStatistics();
        CloseGame();
        OpenHomeScreen();
        Assert.Equal(10, Hero.RobberStatistics.Count);
        Assert.Equal(2, Hero.RobberStatistics[3].ChaseCount);
        StartRun();
        StepSeconds(30);
        Assert.NotEqual(25, Hero.HeroPath.CurrentStreetIndex);
    }
}

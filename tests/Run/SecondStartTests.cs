namespace Tests.Run;

public sealed class SecondStartTests : TownGame
{
    [Fact]
    public void Second_start_continues_with_the_stored_progress()
    {
        OpenHomeScreen();
        Hero.Robbers.Statistics[3].ChaseCount = 2;
        Hero.save_CaugthDetails();
        CloseGame();
        OpenHomeScreen();
        Assert.Equal(10, Hero.Robbers.Statistics.Count);
        Assert.Equal(2, Hero.Robbers.Statistics[3].ChaseCount);
        StartRun();
        StepSeconds(30);
        Assert.NotEqual(25, Hero.HeroPath.CurrentStreetIndex);
    }
}

namespace Tests.Run;

public sealed class SecondStartTests : TownGame
{
    [Fact]
    public void Second_start_continues_with_the_stored_progress()
    {
        OpenHomeScreen();
        Town.Robbers.Statistics[3].ChaseCount = 2;
        Game.save_CaugthDetails();
        CloseGame();
        OpenHomeScreen();
        Assert.Equal(10, Town.Robbers.Statistics.Count);
        Assert.Equal(2, Town.Robbers.Statistics[3].ChaseCount);
        StartRun();
        StepSeconds(30);
        Assert.NotEqual(25, Hero.Path.CurrentStreetIndex);
    }
}

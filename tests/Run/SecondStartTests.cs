using Engine;
using Game;

namespace Tests.Run;

public sealed class SecondStartTests : TownGame
{
    [Fact]
    public void Second_start_continues_with_the_stored_progress()
    {
        OpenHomeScreen();
        Hero.pQEL_CaughtDet[3].nAttempts = 2;
        Hero.save_CaugthDetails();
        CloseGame();
        OpenHomeScreen();
        Assert.Equal(10, Hero.pQEL_CaughtDet.Count);
        Assert.Equal(2, Hero.pQEL_CaughtDet[3].nAttempts);
        StartRun();
        StepSeconds(30);
        Assert.NotEqual(25, Hero.PlayerObj.currentPathIndex);
    }
}

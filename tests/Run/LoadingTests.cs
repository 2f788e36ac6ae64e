using Engine;
using Game;

namespace Tests.Run;

public sealed class LoadingTests : TestGame
{
    [Fact]
    public void Its_picture_stays_until_the_town_has_started_however_slow_the_disk_is()
    {
        Start.Open();
        Step();
        LoadingScreen screen = Scene.Any<LoadingScreen>()!;
        StepSeconds(0.3);
        SceneLoad? load = screen.async;
        Assert.NotNull(load);
        while (!QEL_GameView.Ready)
        {
            Assert.False(screen.Gone);
            Thread.Sleep(1);
            Step();
        }
        Assert.Same(load, screen.async);
        StepSeconds(4);
        Assert.True(screen.Gone);
        Assert.Null(Scene.Find("Loading Camera"));
    }
}

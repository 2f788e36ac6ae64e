/*
 * Starts the rain with ChangeScreen, checks that a raindrop is visible and moves within 0.1
 * seconds, and that changing the sky to day hides it.
 */
using Engine;
using Tests.Run;

namespace Tests.Given;

public sealed class WeatherTests : TownGame
{
    [Fact]
    public void Rain_falls_until_the_sun_comes_out()
    {
        OpenHomeScreen();
        Game.ChangeScreen();
        SceneObject raindrop = Scene.Find("RainCanvas")!.FindChild("Rain/RainDrop5 (5)")!;
        float heightBefore = raindrop.Get<Widget>()!.Object.Position.Y;
        StepSeconds(0.1);
        Assert.True(raindrop.IsVisible);
        Assert.NotEqual(heightBefore, raindrop.Position.Y);
        Game.SkyBoxChangeToDay();
        Assert.False(raindrop.IsVisible);
    }
}

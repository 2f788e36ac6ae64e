/*
 * Checks that a raindrop is visible and moving shortly after the hero changes the screen, and
 * hidden as soon as the sky changes to day.
 */
using Engine;
using Tests.Run;

namespace Tests.Characters;

public sealed class WeatherTests : TownGame
{
    [Fact]
    public void Rain_falls_until_the_sun_comes_out()
    {
        OpenHomeScreen();
        SceneObject rain = Scene.Find("RainCanvas")!, drop = rain.FindChild("Rain/RainDrop5 (5)")!;
        Hero.ChangeScreen();
        float height = drop.Get<Widget>()!.Object.Position.Y;
        StepSeconds(0.1);
        Assert.True(drop.IsVisible);
        Assert.NotEqual(height, drop.Position.Y);
        Hero.SkyBoxChangeToDay();
        Assert.False(drop.IsVisible);
    }
}

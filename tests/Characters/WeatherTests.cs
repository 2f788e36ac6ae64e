using Engine;
using Tests.Run;

namespace Tests.Characters;

public sealed class WeatherTests : TownGame
{
    [Fact]
    public void Rain_falls_until_the_sun_comes_out()
    {
        ComeHome();
        SceneObject rain = Scene.Find("RainCanvas")!, drop = rain.Child("Rain/RainDrop5 (5)")!;
        Hero.ChangeScreen();
        float height = drop.Get<Widget>()!.Object.Position.Y;
        StepSeconds(0.1);
        Assert.True(drop.Visible);
        Assert.NotEqual(height, drop.Position.Y);
        Hero.SkyBoxChangeToDay();
        Assert.False(drop.Visible);
    }
}

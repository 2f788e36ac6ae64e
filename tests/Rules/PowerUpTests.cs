using Engine;
using Game;

namespace Tests.Rules;

public sealed class PowerUpTests : RulesGame
{
    // Upgrades don't prolong the shield in a race. The hero flickers before the end of the shield, so its end has to be known.
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Upgraded_shield_ends_at_the_announced_time(bool isRace)
    {
        OpenHomeScreen();
        for (int level = 0; level < 3; level++) BuyUpgrade(UpgradeKind.Shield);
        if (isRace) StartTestRace();
        else BeginMission();

        Run.ActivePowerUps.Start(PowerUpKind.Shield);
        float startTime = Clock.SceneSeconds, announcedEndTime = Run.ActivePowerUps.ShieldEndTime;
        while (Run.ActivePowerUps.HasShield)
        {
            StepFrames();
            Run.ActivePowerUps.Update();
        }
        Assert.Equal(announcedEndTime, Clock.SceneSeconds, 0.05f);
        Assert.Equal(isRace, Clock.SceneSeconds - startTime < 10.1f);
    }

    private static void StartTestRace()
    {
        RaceManager.Lobby.Open();
        Screens.TestRaceLevel = 1;
        RaceManager.StartTestRace();
        while (Screens.CurrentScreen != GameScreen.InRun) StepFrames();
    }

    [Theory]
    [InlineData(PowerUpKind.SpeedUp, 1)]
    [InlineData(PowerUpKind.SlowDown, 3)]
    public void Speed_changes_back_when_the_icon_of_the_power_up_disappears(PowerUpKind kind, int count)
    {
        OpenHomeScreen();
        BeginMission();
        float normalSpeed = Hero.Path.Speed;
        for (int i = 0; i < count; i++) Run.ActivePowerUps.Start(kind);
        Assert.NotEqual(normalSpeed, Hero.Path.Speed);
        Assert.Single(Run.ActivePowerUps.InOrderTaken); // several of a kind have one icon

        while (Run.ActivePowerUps.InOrderTaken.Any(powerUp => powerUp.Kind == kind))
        {
            ProtectHero();
            StepFrames();
        }
        Assert.False(Run.ActivePowerUps.IsHeroSpeedChanged);
        Assert.Equal(normalSpeed, Hero.Path.Speed, 0.05f * normalSpeed);
    }

    [Fact]
    public void Icon_of_a_fourth_power_up_flies_to_the_other_icons()
    {
        OpenHomeScreen();
        BeginMission();
        PowerUpKind[] kinds = [PowerUpKind.SlowDown, PowerUpKind.Magnet, PowerUpKind.DoubleCoins, PowerUpKind.Shield];
        foreach (PowerUpKind kind in kinds) Run.ActivePowerUps.Start(kind);

        Assert.Equal(PowerUpDisplay.GetFlightTarget(2), PowerUpDisplay.GetFlightTarget(3));
    }
}

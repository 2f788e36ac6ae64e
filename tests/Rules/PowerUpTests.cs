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
        BeginMission();
        Hero.Upgrades.Levels[(int)UpgradeKind.Shield] = 3;
        Hero.Upgrades.ApplyEffects();
        if (isRace) GameView.CurrentRace.BeginRace(seed: 1);

        Hero.PowerUps.Start(PowerUpKind.Shield);
        float startTime = Hero.GameTime, announcedEndTime = Hero.PowerUps.ShieldEndTime;
        while (Hero.PowerUps.HasShield)
        {
            StepFrames();
            Hero.PowerUps.Update();
        }
        Assert.Equal(announcedEndTime, Hero.GameTime, 0.05f);
        Assert.Equal(isRace, Hero.GameTime - startTime < 10.1f);
    }

    [Theory]
    [InlineData(PowerUpKind.SpeedUp, 1)]
    [InlineData(PowerUpKind.SlowDown, 3)]
    public void Speed_changes_back_when_the_icon_of_the_power_up_disappears(PowerUpKind kind, int count)
    {
        OpenHomeScreen();
        BeginMission();
        float normalSpeed = Hero.HeroPath.Speed;
        for (int i = 0; i < count; i++) Hero.PowerUps.Start(kind);
        Assert.NotEqual(normalSpeed, Hero.HeroPath.Speed);

        while (Hero.PowerUps.Icons.Count > 0)
        {
            ProtectHero();
            StepFrames();
        }
        Assert.False(Hero.PowerUps.IsSpeedChanged);
        Assert.Equal(normalSpeed, Hero.HeroPath.Speed, 0.05f * normalSpeed);
    }
}

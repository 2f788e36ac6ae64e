using Engine;
using Game;

namespace Tests.Profile;

public sealed class UpgradeTests : ScreenGame
{
    [Theory]
    [InlineData(0, 4, 3)]      // bottles
    [InlineData(2, 5, 0.12)]   // small health item: 5 % without upgrades, and 7 % more
    [InlineData(3, 1, 0.12)]
    [InlineData(5, 4, 67.5)]
    [InlineData(7, 7, 10)]     // there is no level 7, the highest one counts
    public void Bought_upgrade_takes_effect_from_the_next_start_on(int upgradeIndex, int level, double expectedEffect)
    {
        SaveData.Set(Upgrade.All[upgradeIndex].LevelKey, level);
        OpenHomeScreen();

        Assert.Equal(expectedEffect, GetCurrentEffect(upgradeIndex), 1e-5);
    }

    private static double GetCurrentEffect(int upgradeIndex) => upgradeIndex switch
    {
        0 => Profile.OwnedUpgrades.BottleSpawnWeightFactor,
        1 => Profile.OwnedUpgrades.BallSpawnWeightFactor,
        2 => Profile.OwnedUpgrades.SmallHealthItemEnergy,
        3 => Profile.OwnedUpgrades.HealthKitEnergy,
        4 => Profile.OwnedUpgrades.ChaseScoreFactor,
        5 => Profile.OwnedUpgrades.DoubleCoinsSeconds,
        6 => Profile.OwnedUpgrades.TripleCoinsSeconds,
        7 => Profile.OwnedUpgrades.MagnetSeconds,
        8 => Profile.OwnedUpgrades.ShieldSeconds,
        _ => throw new NotImplementedException($"what does upgrade {upgradeIndex} change?"),
    };

    [Fact]
    public void Shop_describes_the_real_effect_of_each_upgrade_level()
    {
        OpenHomeScreen();
        for (int upgradeIndex = 0; upgradeIndex < Upgrade.All.Length; upgradeIndex++)
        {
            Upgrade upgrade = Upgrade.All[upgradeIndex];
            Assert.True(upgrade.EffectsByLevel.Length == upgrade.LevelCount + 1,
                $"{upgrade.NameKey} needs an effect for each price, and one for the state without upgrades");
            double effectWithoutUpgrade = GetCurrentEffect(upgradeIndex);
            for (int level = 1; level <= upgrade.LevelCount; level++)
            {
                SetAmount(upgrade.Currency, upgrade.LevelPrices[level - 1]);
                Assert.True(Profile.OwnedUpgrades.TryBuyNextLevel((UpgradeKind)upgradeIndex, Hero.Characters.CurrentProfile));
                string description = Screens.ShopItems.UpgradeItems[upgradeIndex].Levels[level - 1].Description;
                double describedEffect = ParseNumber(string.Concat(description.Where(char.IsAsciiDigit)));
                double actualEffect = ConvertToDescribedUnit(GetCurrentEffect(upgradeIndex), effectWithoutUpgrade, description);
                Assert.True(Math.Abs(actualEffect - describedEffect) < 0.01, $"{upgrade.NameKey}, level {level}: '{description}', but it is {actualEffect}");
            }
        }
    }

    // The shop describes the points for the distance by their factor, health items by their energy in percent, and all other effects by their increase in
    // percent.
    private static double ConvertToDescribedUnit(double effect, double effectWithoutUpgrade, string description)
    {
        if (description.StartsWith("Distance points", StringComparison.Ordinal)) return effect;
        if (description.StartsWith("Health", StringComparison.Ordinal)) return 100 * effect;
        return 100 * (effect / effectWithoutUpgrade - 1);
    }

    [Fact]
    public void Each_upgrade_level_can_be_bought_by_a_tap_and_affects_the_next_run()
    {
        OpenHomeScreen();
        IReadOnlyList<SceneObject> upgradeRows = Screens.ShopScreen.Object.GetWidget("BoostTab_Content/Scroll View/Viewport/Content").Children;
        double[] previousEffects = [.. Enumerable.Range(0, Upgrade.All.Length).Select(GetCurrentEffect)];
        for (int level = 1; level <= Upgrade.All.Max(static upgradeIndex => upgradeIndex.LevelCount); level++)
        {
            Screens.ShopScreen.Open(ShopTab.Upgrades);
            StepSeconds(1);
            int[] availableUpgrades = [.. Enumerable.Range(0, previousEffects.Length).Where(upgrade => Upgrade.All[upgrade].LevelCount >= level)];
            foreach (int upgrade in availableUpgrades)
            {
                Currency currency = Upgrade.All[upgrade].Currency;
                SetAmount(currency, Upgrade.All[upgrade].LevelPrices[level - 1]);
                Widget row = upgradeRows[upgrade].Get<Widget>()!;
                row.Object.FindInParents<ScrollView>()!.ScrollTo(row);
                TapWidget(row.Object.GetWidget("PriceButton"));
                StepSeconds(1); // the rows below move to the same place, where a quick second tap buys nothing
                Assert.Equal(0, Wallet.GetAmount(currency));
            }
            PressKey(Key.Back);
            Game.StartMissionWithoutDialog(3);
            StepSeconds(0.2);
            foreach (int upgrade in availableUpgrades)
            {
                Assert.True(GetCurrentEffect(upgrade) > previousEffects[upgrade], $"step {level} of upgrade {upgrade} changes nothing");
                previousEffects[upgrade] = GetCurrentEffect(upgrade);
            }
            Screens.OpenHomeScreen();
            StepSeconds(0.5);
        }
    }

    [Fact]
    public void Changing_the_language_keeps_bought_upgrades()
    {
        SaveData.Set(Upgrade.All[2].LevelKey, 3);
        OpenHomeScreen();
        Run.Language.Load();
        Screens.ShopItems.CreateItems(Hero.Characters.CurrentProfile);

        ShopItem healthUpgrade = Screens.ShopItems.UpgradeItems[2];
        Assert.Equal(Upgrade.All.Length, Screens.ShopItems.UpgradeItems.Count);
        Assert.Equal(Enum.GetValues<FreeReward>().Length, Screens.ShopItems.FreeRewards.Count);
        Assert.Equal(3, Profile.OwnedUpgrades.GetLevel(UpgradeKind.SmallHealth));
        Assert.Equal("500", healthUpgrade.Levels[3].Price);
        Assert.Contains("12", healthUpgrade.Levels[4].Description, StringComparison.Ordinal);
    }

    [Theory]
    [InlineData(1, 0, 50000, true)]  // balls, for coins
    [InlineData(1, 0, 40000, false)]
    [InlineData(0, 1, 74, false)]    // bottles, for keys
    [InlineData(3, 0, 60, true)]     // health kit, for lives
    [InlineData(3, 5, 9999, false)]  // all its levels are bought
    public void Upgrade_is_paid_completely_or_not_at_all(int upgradeIndex, int level, int balance, bool isPaid)
    {
        SaveData.Set(Upgrade.All[upgradeIndex].LevelKey, level);
        OpenHomeScreen();
        Upgrade upgrade = Upgrade.All[upgradeIndex];
        SetAmount(upgrade.Currency, balance);
        SystemTime.Now += TimeSpan.FromHours(1);

        Assert.Equal(isPaid, Profile.OwnedUpgrades.TryBuyNextLevel((UpgradeKind)upgradeIndex, Hero.Characters.CurrentProfile));
        Assert.Equal(isPaid ? balance - upgrade.LevelPrices[level] : balance, Wallet.GetAmount(upgrade.Currency));

        // After a payment with lives, the countdown of the next life starts again.
        if (isPaid && upgrade.Currency == Currency.Life) Assert.Equal(180, Wallet.Lives.GetSecondsUntilNextLife());
    }
}

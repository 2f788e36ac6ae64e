using System.Numerics;
using Engine;

namespace Game;

// Shop: the tab with the upgrades. Each upgrade has a row, with a bar that shows how many levels the player has bought.
public sealed partial class ShopScreen
{
    private const float BarFillSecondsPerLevel = 0.45f;

    private static SceneObject GetShopRow(int upgradeIndex) => UpgradeList.Object.Children[upgradeIndex];

    // Adds the notches that separate the levels in each bar. The panel contains only the first notch.
    private static void AddLevelNotches()
    {
        for (int i = 0; i < Upgrade.All.Length; i++)
        {
            SceneObject firstNotch = GetShopRow(i).GetWidget("HeadingFilledImg/Notch");
            int levelCount = Upgrade.All[i].LevelCount;
            for (int level = 1; level < levelCount; level++)
            {
                SceneObject notch = level == 1 ? firstNotch : firstNotch.Copy(firstNotch.Parent);
                notch.Get<Widget>()!.Anchor = new((float)level / levelCount, 0.5f);
            }
        }
    }

    // After a purchase, a row glows. Its price button is blocked until the glow has faded to this alpha, which takes about a third of a second.
    private const float BlockingGlowAlpha = 0.65f;

    // Blocks a price button for a moment after a purchase, so that the player can read the price of the next level before buying it.
    private static void BlockPriceButtonsWhileGlowing()
    {
        foreach (SceneObject row in UpgradeList.Object.Children)
        {
            Widget glow = row.GetWidget<Widget>("Glow");
            row.GetWidget<Widget>("PriceButton").IsBusy = () => glow.Alpha > BlockingGlowAlpha;
        }
    }

    private static void ShowUpgrade(int upgradeIndex)
    {
        ShopItem upgrade = Hero.ShopItems.UpgradeItems[upgradeIndex];
        SceneObject row = GetShopRow(upgradeIndex);
        row.GetWidget<Image>("Picture").Picture = Content.LoadPicture(upgrade.ImageName);
        row.GetWidget<Image>("PriceButton/Image").Picture = Content.LoadPicture(upgrade.PriceImageName);
        row.GetWidget<Image>("HeadingFilledImg").FillAmount = GetLevelFraction(upgrade);
        ShowNextLevel(row, upgrade);
    }

    private static int CountLevels(ShopItem upgrade) => upgrade.Levels.Count;

    private static float GetLevelFraction(ShopItem upgrade) => (float)upgrade.BoughtLevelCount / CountLevels(upgrade);

    private static void ShowNextLevel(SceneObject row, ShopItem upgrade)
    {
        bool isComplete = upgrade.BoughtLevelCount >= CountLevels(upgrade);
        row.GetWidget<Text>("Heading1").Value = upgrade.ProductTitle;
        row.GetWidget("Heading2").IsActive = row.GetWidget("PriceButton").IsActive = !isComplete;
        row.GetWidget("Complete").IsActive = isComplete;
        if (isComplete) return;
        UpgradeLevel nextLevel = upgrade.Levels[upgrade.BoughtLevelCount];
        row.GetWidget<Text>("Heading2").Value = nextLevel.Description;
        row.GetWidget<Text>("PriceButton/Price").Value = nextLevel.Price;
    }

    // Fills the bars up to the bought level, and fades out the glow behind the pictures.
    private static void UpdateLevelBars()
    {
        for (int i = 0; i < Hero.ShopItems.UpgradeItems.Count; i++)
        {
            SceneObject row = GetShopRow(i);
            ShopItem upgrade = Hero.ShopItems.UpgradeItems[i];
            Image bar = row.GetWidget<Image>("HeadingFilledImg");
            bar.FillAmount = Math.Min(GetLevelFraction(upgrade), bar.FillAmount + Clock.DeltaTime / BarFillSecondsPerLevel / CountLevels(upgrade));
            Widget glow = row.GetWidget<Widget>("Glow");
            if (glow.Alpha <= 0) continue;
            glow.Alpha = Math.Max(0, glow.Alpha - Clock.DeltaTime);
            glow.Angle += 40 * Clock.DeltaTime;
        }
    }

    private void BuyUpgradeLevel(int upgradeIndex)
    {
        ShopItem upgrade = Hero.ShopItems.UpgradeItems[upgradeIndex];
        if (upgrade.BoughtLevelCount >= CountLevels(upgrade)) return;

        Hero.PlayClickSound();
        if (!Hero.Upgrades.TryBuyLevel((UpgradeKind)upgradeIndex))
        {
            ShowMissingAmountDialog(Upgrade.All[upgradeIndex].Currency, Upgrade.All[upgradeIndex].GetNextLevelPrice(upgrade.BoughtLevelCount));
            return;
        }
        upgrade.BoughtLevelCount++;

        SceneObject row = GetShopRow(upgradeIndex);
        ShowNextLevel(row, upgrade);
        row.GetWidget<Widget>("Glow").Alpha = 1;
        row.GetWidget("Picture").Get<ClipPlayer>()!.Play("Pulse");
        if (upgrade.BoughtLevelCount < CountLevels(upgrade))
        {
            Hero.PlaySound(SoundEffect.PowerUp);
            AnimatePayment(Upgrade.All[upgradeIndex].Currency, row.GetWidget<Widget>("PriceButton/Image"));
        }
        else Hero.PlaySound(SoundEffect.LevelUp, 0.35f);
    }

    // Animates a payment: pictures of the currency fly from its counter to the button.
    private static void AnimatePayment(Currency currency, Widget button)
    {
        (Widget counter, Picture? picture, float curveOffsetX) = currency switch
        {
            Currency.Coin => (coinIcon, Hero.Pictures.Coin, -100f),
            Currency.Key => (keyIcon, Hero.Pictures.Key, -40),
            _ => (lifeIcon, Hero.Pictures.Life, -40),
        };
        Vector2 counterPosition = counter.GetScreenPosition();
        paymentAnimation.Play(
            counterPosition, counterPosition + new Vector2(curveOffsetX, -30), button.GetScreenPosition(), 1, 0.2f, picture, new(35), 10, 0);
    }
}

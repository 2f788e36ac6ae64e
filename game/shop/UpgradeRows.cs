using Engine;

namespace Game;

/// <summary>
/// The upgrades in the shop. Each upgrade has a row, with a bar that shows how many levels the player has bought, and a button that buys the next one.
/// </summary>
internal sealed class UpgradeRows(ShopScreen shop, ShopItems items, PlayableCharacters characters, Sounds sounds)
{
    private const float BarFillSecondsPerLevel = 0.45f;

    // After a purchase, a row glows. Its price button is blocked until the glow has faded to this alpha, which takes about a third of a second.
    private const float MaxGlowAlphaForPurchase = 0.65f;

    private SceneObject rowContainer = null!;

    private SceneObject GetRow(int upgradeIndex) => rowContainer.Children[upgradeIndex];

    public void CreateRows(SceneObject upgradeList)
    {
        rowContainer = upgradeList;
        ShopScreen.CopyFirstRow(rowContainer, Upgrade.All.Length);
        AddLevelNotches();
        BlockPriceButtonsWhileGlowing();
    }

    // Adds the notches that separate the levels in each bar. The panel contains only the first notch.
    private void AddLevelNotches()
    {
        for (int i = 0; i < Upgrade.All.Length; i++)
        {
            SceneObject firstNotch = GetRow(i).GetWidget("HeadingFilledImg/Notch");
            int levelCount = Upgrade.All[i].LevelCount;
            for (int level = 1; level < levelCount; level++)
            {
                SceneObject notch = level == 1 ? firstNotch : firstNotch.Copy(firstNotch.Parent);
                notch.Get<Widget>()!.Anchor = new((float)level / levelCount, 0.5f);
            }
        }
    }

    // Blocks a price button for a moment after a purchase, so that the player can read the price of the next level before buying it.
    private void BlockPriceButtonsWhileGlowing()
    {
        foreach (SceneObject row in rowContainer.Children)
        {
            Widget glow = row.GetWidget<Widget>("Glow");
            row.GetWidget<Widget>("PriceButton").IsBusy = () => glow.Alpha > MaxGlowAlphaForPurchase;
        }
    }

    public void ShowUpgrades()
    {
        for (int i = 0; i < items.UpgradeItems.Count; i++) ShowUpgrade(i);
    }

    private void ShowUpgrade(int upgradeIndex)
    {
        ShopItem upgrade = items.UpgradeItems[upgradeIndex];
        SceneObject row = GetRow(upgradeIndex);
        row.GetWidget<Image>("Picture").Picture = Content.LoadPicture(upgrade.ImageName);
        row.GetWidget<Image>("PriceButton/Image").Picture = Content.LoadPicture(upgrade.CurrencyImageName);
        row.GetWidget<Image>("HeadingFilledImg").FillAmount = GetBoughtLevelFraction(upgrade);
        ShowNextLevel(row, upgrade);
    }

    private static float GetBoughtLevelFraction(ShopItem upgrade) => (float)upgrade.BoughtLevelCount / upgrade.Levels.Count;

    private static void ShowNextLevel(SceneObject row, ShopItem upgrade)
    {
        bool isComplete = upgrade.BoughtLevelCount >= upgrade.Levels.Count;
        row.GetWidget<Text>("Heading1").Value = upgrade.ProductTitle;
        row.GetWidget("Heading2").IsActive = row.GetWidget("PriceButton").IsActive = !isComplete;
        row.GetWidget("Complete").IsActive = isComplete;
        if (isComplete) return;
        UpgradeLevel nextLevel = upgrade.Levels[upgrade.BoughtLevelCount];
        row.GetWidget<Text>("Heading2").Value = nextLevel.Description;
        row.GetWidget<Text>("PriceButton/Price").Value = nextLevel.Price;
    }

    /// <summary>Fills the bars up to the bought level, and fades out the glow behind the pictures.</summary>
    public void UpdateLevelBars()
    {
        for (int i = 0; i < items.UpgradeItems.Count; i++)
        {
            SceneObject row = GetRow(i);
            ShopItem upgrade = items.UpgradeItems[i];
            Image bar = row.GetWidget<Image>("HeadingFilledImg");
            float fillChange = Clock.DeltaTime / BarFillSecondsPerLevel / upgrade.Levels.Count;
            bar.FillAmount = Math.Min(GetBoughtLevelFraction(upgrade), bar.FillAmount + fillChange);
            Widget glow = row.GetWidget<Widget>("Glow");
            if (glow.Alpha <= 0) continue;
            glow.Alpha = Math.Max(0, glow.Alpha - Clock.DeltaTime);
            glow.RotationDegrees += 40 * Clock.DeltaTime;
        }
    }

    /// <summary>Shows which upgrades the player can pay. The price buttons of all others are grey.</summary>
    public void UpdatePriceButtons()
    {
        for (int i = 0; i < items.UpgradeItems.Count; i++)
        {
            int price = Upgrade.All[i].GetNextLevelPrice(items.UpgradeItems[i].BoughtLevelCount);
            bool isAffordable = Wallet.GetMissingAmount(Upgrade.All[i].Currency, price) == 0;
            GetRow(i).GetWidget<Image>("PriceButton").Picture = isAffordable ? shop.AffordablePriceButton : shop.TooExpensivePriceButton;
        }
    }

    public void BuyNextLevel(int upgradeIndex)
    {
        ShopItem upgrade = items.UpgradeItems[upgradeIndex];
        if (upgrade.BoughtLevelCount >= upgrade.Levels.Count) return;

        sounds.PlayClick();
        if (!items.TryBuyNextLevel((UpgradeKind)upgradeIndex, characters.CurrentProfile))
        {
            shop.ShowMissingAmount(Upgrade.All[upgradeIndex].Currency, Upgrade.All[upgradeIndex].GetNextLevelPrice(upgrade.BoughtLevelCount));
            return;
        }

        SceneObject row = GetRow(upgradeIndex);
        ShowNextLevel(row, upgrade);
        row.GetWidget<Widget>("Glow").Alpha = 1;
        row.GetWidget("Picture").Get<ClipPlayer>()!.Play("Pulse");
        if (upgrade.BoughtLevelCount < upgrade.Levels.Count)
        {
            sounds.Play(SoundEffect.PowerUp);
            shop.AnimatePayment(Upgrade.All[upgradeIndex].Currency, row.GetWidget<Widget>("PriceButton/Image"));
        }
        else sounds.Play(SoundEffect.LevelUp, 0.35f);
    }
}

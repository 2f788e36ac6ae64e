using Engine;

namespace Game;

/// <summary>
/// The row of an upgrade in the shop. It has a bar that shows how many levels the player has bought, and a button that buys the next one.
/// </summary>
internal sealed class UpgradeRow
{
    private const float BarFillSecondsPerLevel = 0.45f;

    private readonly ShopScreen shop;
    private readonly ShopItems items;
    private readonly OwnedUpgrades upgrades;
    private readonly PlayableCharacters characters;
    private readonly Sounds sounds;

    private readonly UpgradeKind kind;
    private readonly Upgrade upgrade;

    private readonly SceneObject row;
    private readonly Image levelBar;
    private readonly Widget glow;
    private readonly Button priceButton;

    public UpgradeRow(
        SceneObject row, UpgradeKind kind, ShopScreen shop, ShopItems items, OwnedUpgrades upgrades, PlayableCharacters characters, Sounds sounds)
    {
        (this.shop, this.items, this.upgrades, this.characters, this.sounds) = (shop, items, upgrades, characters, sounds);
        (this.kind, upgrade) = (kind, Upgrade.All[(int)kind]);
        this.row = row;
        levelBar = row.GetWidget<Image>("HeadingFilledImg");
        glow = row.GetWidget<Widget>("Glow");
        priceButton = row.GetWidget<Button>("PriceButton");
        priceButton.OnTap = BuyNextLevel;
        AddLevelNotches();
    }

    // The texts of the upgrade. This object is replaced when the language changes.
    private ShopItem Item => items.UpgradeItems[(int)kind];

    private int BoughtLevel => upgrades.GetLevel(kind);

    private float BoughtLevelFraction => (float)BoughtLevel / upgrade.LevelCount;

    // Adds the notches that separate the levels in the bar. The panel contains only the first notch.
    private void AddLevelNotches()
    {
        SceneObject firstNotch = levelBar.Object.GetWidget("Notch");
        for (int level = 1; level < upgrade.LevelCount; level++)
        {
            SceneObject notch = level == 1 ? firstNotch : firstNotch.Copy(firstNotch.Parent);
            notch.Get<Widget>()!.Anchor = new((float)level / upgrade.LevelCount, 0.5f);
        }
    }

    public void ShowUpgrade()
    {
        row.GetWidget<Image>("Picture").Picture = Content.LoadPicture(Item.ImageName);
        row.GetWidget<Image>("PriceButton/Image").Picture = Content.LoadPicture(Item.CurrencyImageName);
        levelBar.FillAmount = BoughtLevelFraction;
        ShowNextLevel();
    }

    private void ShowNextLevel()
    {
        bool isComplete = upgrades.IsComplete(kind);
        row.GetWidget<Text>("Heading1").Value = Item.ProductTitle;
        row.GetWidget("Heading2").IsActive = priceButton.Object.IsActive = !isComplete;
        row.GetWidget("Complete").IsActive = isComplete;
        if (isComplete) return;
        UpgradeLevel nextLevel = Item.Levels[BoughtLevel];
        row.GetWidget<Text>("Heading2").Value = nextLevel.Description;
        row.GetWidget<Text>("PriceButton/Price").Value = nextLevel.Price;
    }

    /// <summary>Fills the bar up to the bought level, fades out the glow, and shows whether the player can pay for the next level.</summary>
    public void Update()
    {
        levelBar.FillAmount = Math.Min(BoughtLevelFraction, levelBar.FillAmount + Clock.DeltaTime / BarFillSecondsPerLevel / upgrade.LevelCount);
        bool isAffordable = Wallet.GetMissingAmount(upgrade.Currency, upgrade.GetNextLevelPrice(BoughtLevel)) == 0;
        priceButton.Picture = isAffordable ? shop.AffordablePriceButton : shop.TooExpensivePriceButton;
        if (glow.Alpha <= 0) return;
        glow.Alpha = Math.Max(0, glow.Alpha - Clock.DeltaTime);
        glow.RotationDegrees += 40 * Clock.DeltaTime;
    }

    private void BuyNextLevel()
    {
        shop.StopPaymentAnimation();
        if (!upgrades.TryBuyNextLevel(kind, characters.CurrentProfile))
        {
            shop.ShowMissingAmount(upgrade.Currency, upgrade.GetNextLevelPrice(BoughtLevel));
            return;
        }

        ShowNextLevel();
        glow.Alpha = 1;
        row.GetWidget("Picture").Get<ClipPlayer>()!.Play("Pulse");
        if (BoughtLevel < upgrade.LevelCount)
        {
            sounds.Play(SoundEffect.PowerUp);
            shop.AnimatePayment(upgrade.Currency, row.GetWidget<Widget>("PriceButton/Image"));
        }
        else sounds.Play(SoundEffect.LevelUp, 0.35f);
    }
}

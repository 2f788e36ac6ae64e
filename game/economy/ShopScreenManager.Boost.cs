using System.Numerics;
using Engine;

namespace Game;

// Shop: the tab with the upgrades. Each upgrade has a row, with a bar that shows how many levels the player has bought.
public sealed partial class ShopScreenManager
{
    private const float BarFillSecondsPerLevel = 0.45f;

    private static SceneObject GetShopRow(int upgradeIndex) => BoostScrollRT.Object.Children[upgradeIndex];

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
        foreach (SceneObject row in BoostScrollRT.Object.Children)
        {
            Widget glow = row.GetWidget<Widget>("Glow");
            row.GetWidget<Widget>("PriceButton").IsBusy = () => glow.Alpha > BlockingGlowAlpha;
        }
    }

    private static void ShowUpgrade(int upgradeIndex)
    {
        QEL_PurchaseItemsData upgrade = Hero.pPurchaseItemsData_Boost[upgradeIndex];
        SceneObject row = GetShopRow(upgradeIndex);
        row.GetWidget<Image>("Picture").Picture = Content.LoadPicture(upgrade.ImageName);
        row.GetWidget<Image>("PriceButton/Image").Picture = Content.LoadPicture(upgrade.priceNotationImg);
        row.GetWidget<Image>("HeadingFilledImg").FillAmount = GetLevelFraction(upgrade);
        ShowNextLevel(row, upgrade);
    }

    private static int CountLevels(QEL_PurchaseItemsData upgrade) => upgrade.pQEL_UpgradeData.Count;

    private static float GetLevelFraction(QEL_PurchaseItemsData upgrade) => (float)upgrade.nCurUpgradeState / CountLevels(upgrade);

    private static void ShowNextLevel(SceneObject row, QEL_PurchaseItemsData upgrade)
    {
        bool isComplete = upgrade.nCurUpgradeState >= CountLevels(upgrade);
        row.GetWidget<Text>("Heading1").Value = upgrade.ProductTitle;
        row.GetWidget("Heading2").IsActive = row.GetWidget("PriceButton").IsActive = !isComplete;
        row.GetWidget("Complete").IsActive = isComplete;
        if (isComplete) return;
        QEL_UpgradeData nextLevel = upgrade.pQEL_UpgradeData[upgrade.nCurUpgradeState];
        row.GetWidget<Text>("Heading2").Value = nextLevel.Description;
        row.GetWidget<Text>("PriceButton/Price").Value = nextLevel.Amount;
    }

    // Fills the bars up to the bought level, and fades out the glow behind the pictures.
    private static void UpdateLevelBars()
    {
        for (int i = 0; i < Hero.pPurchaseItemsData_Boost.Count; i++)
        {
            SceneObject row = GetShopRow(i);
            QEL_PurchaseItemsData upgrade = Hero.pPurchaseItemsData_Boost[i];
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
        QEL_PurchaseItemsData upgrade = Hero.pPurchaseItemsData_Boost[upgradeIndex];
        if (upgrade.nCurUpgradeState >= CountLevels(upgrade)) return;

        Hero.PlayClickSound();
        bool isPaid = false;
        QEL_Preference.getInstance().SaveTogether(() =>
        {
            isPaid = canUpgrade(upgradeIndex);
            if (!isPaid) return;
            QEL_Constants.nUpgrade_CurState[upgradeIndex] = ++upgrade.nCurUpgradeState;
            QEL_Preference.getInstance()._Set(QEL_Constants.playerPref_Upgrade_CurStateKey[upgradeIndex], upgrade.nCurUpgradeState);
        });
        if (!isPaid)
        {
            ShowNotEnoughAlert();
            return;
        }
        Hero.update_UpgradeInfo();

        SceneObject row = GetShopRow(upgradeIndex);
        ShowNextLevel(row, upgrade);
        row.GetWidget<Widget>("Glow").Alpha = 1;
        row.GetWidget("Picture").Get<ClipPlayer>()!.Play("Pulse");
        if (upgrade.nCurUpgradeState < CountLevels(upgrade))
        {
            Hero.playSound(SoundIdx.Sound_PowerPick);
            AnimatePayment(Upgrade.All[upgradeIndex].Currency, row.GetWidget<Widget>("PriceButton/Image"));
        }
        else Hero.playSound(SoundIdx.Sound_LevelUp, 0.35f);
    }

    /// <summary>
    /// Takes the price for the next level of an upgrade, or returns false if the player can't pay. Also sets the heading of the dialog that shows the
    /// missing amount.
    /// </summary>
    public bool canUpgrade(int idx)
    {
        if (idx < 0 || idx >= Upgrade.All.Length) return false;

        Upgrade upgrade = Upgrade.All[idx];
        int price = upgrade.GetNextLevelPrice(QEL_Constants.nUpgrade_CurState[idx]);
        notEnoughAlert_Heading.Value = NotEnoughDialog.FormatMissingAmount(upgrade.Currency, Wallet.GetMissingAmount(upgrade.Currency, price));
        return QEL_GameView.canUpgrade(idx);
    }

    // Animates a payment: pictures of the currency fly from its counter to the button.
    private static void AnimatePayment(Currency currency, Widget button)
    {
        (Widget counter, Picture? picture, float curveOffsetX) = currency switch
        {
            Currency.Coin => (coinCountRT, Hero.Coin_Img, -100f),
            Currency.Key => (keyCountRT, Hero.Key_Img, -40),
            _ => (lifeCountRT, Hero.Life_Img, -40),
        };
        Vector2 counterPosition = counter.GetScreenPosition();
        pCoinAnim.SetCanvas_CollectionAnimData(
            counterPosition, counterPosition + new Vector2(curveOffsetX, -30), button.GetScreenPosition(), 1, 0.2f, picture, 35, 35, 10, 0);
    }
}

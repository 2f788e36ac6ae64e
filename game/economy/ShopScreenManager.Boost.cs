using System.Numerics;
using Engine;

namespace Game;

// The tab with the upgrades. Each has a row.
public sealed partial class ShopScreenManager
{
    private const float SecondsPerLevel = 0.45f;

    private static SceneObject getRow(int upgrade) => BoostScrollRT.Object.Children[upgrade];

    // Puts a notch between two levels of each bar. The panel contains the first one.
    private static void addNotches()
    {
        for (int i = 0; i < Upgrade.All.Length; i++)
        {
            SceneObject first = getRow(i).GetWidget("HeadingFilledImg/Notch");
            int levels = Upgrade.All[i].Levels;
            for (int level = 1; level < levels; level++)
                (level == 1 ? first : first.Copy(first.Parent)).Get<Widget>()!.Anchor = new((float)level / levels, 0.5f);
        }
    }

    // The alpha value of the glow about a third of a second after a purchase. The glow fades within a second.
    private const float BlockingGlowAlpha = 0.65f;

    // Blocks the price button for a moment after a purchase, because the player can't have read the price of the next level yet.
    private static void blockPriceButtons()
    {
        foreach (SceneObject row in BoostScrollRT.Object.Children)
        {
            Widget glow = row.GetWidget<Widget>("Glow");
            row.GetWidget<Widget>("PriceButton").IsBusy = () => glow.Alpha > BlockingGlowAlpha;
        }
    }

    private static void showUpgrade(int number)
    {
        QEL_PurchaseItemsData upgrade = Hero.pPurchaseItemsData_Boost[number];
        SceneObject row = getRow(number);
        row.GetWidget<Image>("Picture").Picture = Content.LoadPicture(upgrade.ImageName);
        row.GetWidget<Image>("PriceButton/Image").Picture = Content.LoadPicture(upgrade.priceNotationImg);
        row.GetWidget<Image>("HeadingFilledImg").FillAmount = GetLevelFraction(upgrade);
        showNextLevel(row, upgrade);
    }

    private static int CountLevels(QEL_PurchaseItemsData upgrade) => upgrade.pQEL_UpgradeData.Count;

    private static float GetLevelFraction(QEL_PurchaseItemsData upgrade) => (float)upgrade.nCurUpgradeState / CountLevels(upgrade);

    private static void showNextLevel(SceneObject row, QEL_PurchaseItemsData upgrade)
    {
        bool complete = upgrade.nCurUpgradeState >= CountLevels(upgrade);
        row.GetWidget<Text>("Heading1").Value = upgrade.ProductTitle;
        row.GetWidget("Heading2").IsActive = row.GetWidget("PriceButton").IsActive = !complete;
        row.GetWidget("Complete").IsActive = complete;
        if (complete) return;
        QEL_UpgradeData next = upgrade.pQEL_UpgradeData[upgrade.nCurUpgradeState];
        (row.GetWidget<Text>("Heading2").Value, row.GetWidget<Text>("PriceButton/Price").Value) = (next.Description, next.Amount);
    }

    // Fills the bars up to the bought level, and fades out the glow behind the pictures.
    private static void updateBars()
    {
        for (int i = 0; i < Hero.pPurchaseItemsData_Boost.Count; i++)
        {
            (SceneObject row, QEL_PurchaseItemsData upgrade) = (getRow(i), Hero.pPurchaseItemsData_Boost[i]);
            Image bar = row.GetWidget<Image>("HeadingFilledImg");
            bar.FillAmount = Math.Min(GetLevelFraction(upgrade), bar.FillAmount + Clock.DeltaTime / SecondsPerLevel / CountLevels(upgrade));
            Widget glow = row.GetWidget<Widget>("Glow");
            if (glow.Alpha <= 0) continue;
            glow.Alpha = Math.Max(0, glow.Alpha - Clock.DeltaTime);
            glow.Angle += 40 * Clock.DeltaTime;
        }
    }

    private void buy(int number)
    {
        QEL_PurchaseItemsData upgrade = Hero.pPurchaseItemsData_Boost[number];
        if (upgrade.nCurUpgradeState >= CountLevels(upgrade)) return;

        playClickSound();
        bool paid = false;
        QEL_Preference.getInstance().SaveTogether(() =>
        {
            paid = canUpgrade(number);
            if (!paid) return;
            QEL_Constants.nUpgrade_CurState[number] = ++upgrade.nCurUpgradeState;
            QEL_Preference.getInstance()._Set(QEL_Constants.playerPref_Upgrade_CurStateKey[number], upgrade.nCurUpgradeState);
        });
        if (!paid)
        {
            ShowNotEnoughAlert();
            return;
        }
        Hero.update_UpgradeInfo();

        SceneObject row = getRow(number);
        showNextLevel(row, upgrade);
        row.GetWidget<Widget>("Glow").Alpha = 1;
        row.GetWidget("Picture").Get<ClipPlayer>()!.Play("Pulse");
        if (upgrade.nCurUpgradeState < CountLevels(upgrade))
        {
            Hero.playSound(SoundIdx.Sound_PowerPick);
            animatePayment(Upgrade.All[number].Currency, row.GetWidget<Widget>("PriceButton/Image"));
        }
        else Hero.playSound(SoundIdx.Sound_LevelUp, 0.35f);
    }

    /// <summary>Pays for the next level if the player can. Also prepares the dialog that shows how much is missing otherwise.</summary>
    public bool canUpgrade(int idx)
    {
        if (idx < 0 || idx >= Upgrade.All.Length) return false;

        Upgrade upgrade = Upgrade.All[idx];
        notEnoughAlert_Heading.Value = NotEnoughDialog.FormatMissing(upgrade.Currency, Wallet.GetMissing(upgrade.Currency, upgrade.Price(QEL_Constants.nUpgrade_CurState[idx])));
        return QEL_GameView.canUpgrade(idx);
    }

    // Lets icons of the currency fly from its counter to the button.
    private static void animatePayment(Currency currency, Widget button)
    {
        (Widget counter, Picture? icon, float aside) = currency switch
        {
            Currency.Coin => (coinCountRT, Hero.Coin_Img, -100f),
            Currency.Key => (keyCountRT, Hero.Key_Img, -40),
            _ => (lifeCountRT, Hero.Life_Img, -40),
        };
        Vector2 from = counter.GetScreenPosition();
        pCoinAnim.SetCanvas_CollectionAnimData(from, from + new Vector2(aside, -30), button.GetScreenPosition(), 1, 0.2f, icon, 35, 35, 10, 0);
    }
}

using Engine;

namespace Game;

// Opens the lucky wheel from other screens, and gives the player its prizes.
public sealed partial class QEL_GameView
{
#nullable disable annotations
    public static QEL_LuckyWheel pLuckyWheel;
    public static bool bLuckyWheel, bLuckywheelAddingAnimEnabled;
    public static QEL_Animator pAnim_NoSpin;
#nullable restore annotations

    /// <summary>Shows the lucky wheel in place of the town, or hides it.</summary>
    public static void LuckyWheel_Setup(bool bShow)
    {
        bLuckyWheel = bShow;
        if (pHero._LuckywheelCam is not { } stage) return;
        pLuckyWheel ??= stage.GetWidget<QEL_LuckyWheel>("Wheel");
        if (bShow) pLuckyWheel._InititalSetup();
        pHero._MainCam.IsActive = !bShow;
        stage.IsActive = bShow;
        if (!bShow) show(terrianObj, true);
        else if (pHero.PlayerObj is { InAlley: false }) show(terrianObj, false);
    }

    /// <summary>Opens the wheel from another screen. The caller has to hide that screen.</summary>
    internal static void openLuckyWheel(bool fromShop = false)
    {
        QEL_LuckyWheel.cameFromShop = fromShop;
        QEL_LuckyWheel.setLuckyWheelActive(true);
        LuckyWheel_Setup(true);
        pHero.post_Analytics_Screen_Button_Datas("LuckyWheel", "", false);
    }

    // ---- The prize of a spinning wheel. It is stored in the player's files until the player gets it, so that it isn't lost if the game ends.

    internal static void storePrize(int field) => QEL_Preference.getInstance()._Set(QEL_Constants.playerPref_WheelPrize, field + 1);

    /// <summary>Gives the player the stored prize and returns it. Returns null if there is none.</summary>
    internal static Prize? payStoredPrize()
    {
        QEL_Preference store = QEL_Preference.getInstance();
        int field = store._Get(QEL_Constants.playerPref_WheelPrize, 0) - 1;
        if (field < 0 || field >= Wheel.Prizes.Length) return null;
        store.SaveTogether(() =>
        {
            store._Set(QEL_Constants.playerPref_WheelPrize, 0);
            Wallet.Add(Wheel.Prizes[field].Currency, Wheel.Prizes[field].Count);
        });
        return Wheel.Prizes[field];
    }

    /// <summary>
    /// The prize that the player got at the start of the game, because the game had ended while the wheel was spinning. Null if there was none. The
    /// home screen announces the prize.
    /// </summary>
    internal static Prize? prizePaidAtStart;

    /// <summary>Shows a message about a prize, unless it is null. Used if the player hasn't seen the wheel stop.</summary>
    internal static void announcePrize(Prize? prize)
    {
        if (prize is { } wonPrize) Start_Toast($"{QEL_Constants.LuckyWheel}: {QEL_LuckyWheel.formatPrize(wonPrize)}");
    }
}

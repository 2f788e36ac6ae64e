using Engine;

namespace Game;

// Lucky wheel: opens it from other screens, and gives the player the prizes.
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
        if (pHero._LuckywheelCam is not { } wheelStage) return;
        pLuckyWheel ??= wheelStage.GetWidget<QEL_LuckyWheel>("Wheel");
        if (bShow) pLuckyWheel._InititalSetup();
        pHero._MainCam.IsActive = !bShow;
        wheelStage.IsActive = bShow;
        if (!bShow) SetVisible(terrianObj, true);
        else if (pHero.PlayerObj is { IsInAlley: false }) SetVisible(terrianObj, false);
    }

    /// <summary>Opens the wheel from another screen. The caller has to hide that screen.</summary>
    internal static void OpenLuckyWheel(bool isFromShop = false)
    {
        QEL_LuckyWheel.cameFromShop = isFromShop;
        QEL_LuckyWheel.setLuckyWheelActive(true);
        LuckyWheel_Setup(true);
        pHero.post_Analytics_Screen_Button_Datas("LuckyWheel", "", false);
    }

    // ---- The prize of a spinning wheel. It is stored in the player's files until the player gets it, so that it isn't lost if the game ends.

    internal static void StorePrize(int fieldIndex) => QEL_Preference.getInstance()._Set(QEL_Constants.playerPref_WheelPrize, fieldIndex + 1);

    /// <summary>Gives the player the prize that was stored when the spin began, and returns it. Returns null if there is none.</summary>
    internal static WheelPrize? GiveStoredPrize()
    {
        QEL_Preference preferences = QEL_Preference.getInstance();
        int fieldIndex = preferences._Get(QEL_Constants.playerPref_WheelPrize, 0) - 1;
        if (fieldIndex < 0 || fieldIndex >= LuckyWheelRules.Prizes.Length) return null;
        preferences.SaveTogether(() =>
        {
            preferences._Set(QEL_Constants.playerPref_WheelPrize, 0);
            Wallet.Add(LuckyWheelRules.Prizes[fieldIndex].Currency, LuckyWheelRules.Prizes[fieldIndex].Amount);
        });
        return LuckyWheelRules.Prizes[fieldIndex];
    }

    /// <summary>The prize of a spin that was interrupted by the end of the last game, or null. The home screen announces it.</summary>
    internal static WheelPrize? PrizeGivenAtStart;

    /// <summary>Shows a message about a prize, unless it is null. Used if the player hasn't seen the wheel stop.</summary>
    internal static void AnnouncePrize(WheelPrize? prize)
    {
        if (prize is { } wonPrize) Start_Toast($"{QEL_Constants.LuckyWheel}: {QEL_LuckyWheel.FormatPrize(wonPrize)}");
    }
}

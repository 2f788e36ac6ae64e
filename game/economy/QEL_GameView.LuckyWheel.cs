using Engine;

namespace Game;

// The lucky wheel as the other screens see it.
public sealed partial class QEL_GameView
{
#nullable disable annotations
    public static QEL_LuckyWheel pLuckyWheel;
    public static bool bLuckyWheel, bLuckywheelAddingAnimEnabled;
    public static QEL_Animator pAnim_NoSpin;
#nullable restore annotations

    /// <summary>Brings the lucky wheel before the town, or puts it away.</summary>
    public static void LuckyWheel_Setup(bool bShow)
    {
        bLuckyWheel = bShow;
        if (pHero._LuckywheelCam is not { } stage) return;
        pLuckyWheel ??= stage.Widget<QEL_LuckyWheel>("Wheel");
        if (bShow) pLuckyWheel._InititalSetup();
        pHero._MainCam.Active = !bShow;
        stage.Active = bShow;
        if (!bShow) show(terrianObj, true);
        else if (pHero.PlayerObj is { InAlley: false }) show(terrianObj, false);
    }

    /// <summary>Opens the wheel from another screen, which puts itself away.</summary>
    internal static void openLuckyWheel(bool fromShop = false)
    {
        QEL_LuckyWheel.cameFromShop = fromShop;
        QEL_LuckyWheel.setLuckyWheelActive(true);
        LuckyWheel_Setup(true);
        pHero.post_Analytics_Screen_Button_Datas("LuckyWheel", "", false);
    }

    // ---- What the wheel will pay when it stands still. Kept in the player's files until he has it.

    internal static void holdPrize(int field) => QEL_Preference.getInstance()._Set(QEL_Constants.playerPref_WheelPrize, field + 1);

    /// <summary>Null: he has had it already.</summary>
    internal static Prize? payHeldPrize()
    {
        QEL_Preference store = QEL_Preference.getInstance();
        int field = store._Get(QEL_Constants.playerPref_WheelPrize, 0) - 1;
        if (field < 0 || field >= Wheel.Prizes.Length) return null;
        store.SaveTogether(() =>
        {
            store._Set(QEL_Constants.playerPref_WheelPrize, 0);
            Purse.Give(Wheel.Prizes[field].Of, Wheel.Prizes[field].Count);
        });
        return Wheel.Prizes[field];
    }

    /// <summary>Paid at the start, because the game ended while the wheel was turning. The home screen tells it.</summary>
    internal static Prize? prizeFromBefore;

    /// <summary>Where nobody saw the wheel stop, words tell what it has paid.</summary>
    internal static void tellPrize(Prize? won)
    {
        if (won is { } prize) Start_Toast($"{QEL_Constants.LuckyWheel}: {QEL_LuckyWheel.inWords(prize)}");
    }
}

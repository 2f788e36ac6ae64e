using Engine;

namespace Game;

// Lucky wheel: opens it from other screens, and gives the player the prizes.
public sealed partial class GameView
{
#nullable disable annotations
    internal static LuckyWheel LuckyWheel;
    internal static bool IsLuckyWheelOpen, IsFreeSpinAnimating;
#nullable restore annotations

    /// <summary>Shows the lucky wheel in place of the town, or hides it.</summary>
    internal static void SetLuckyWheelVisible(bool isVisible)
    {
        IsLuckyWheelOpen = isVisible;
        if (Hero.LuckyWheelCamera is not { } wheelStage) return;
        LuckyWheel ??= wheelStage.GetWidget<LuckyWheel>("Wheel");
        if (isVisible) LuckyWheel.Reset();
        Hero.CameraObject.IsActive = !isVisible;
        wheelStage.IsActive = isVisible;
        if (!isVisible) SetVisible(Town, true);
        else if (Hero.HeroPath is { IsInAlley: false }) SetVisible(Town, false);
    }

    /// <summary>Opens the wheel from another screen. The caller has to hide that screen.</summary>
    internal static void OpenLuckyWheel(bool isFromShop = false)
    {
        LuckyWheel.WasOpenedFromShop = isFromShop;
        LuckyWheel.SetVisible(true);
        SetLuckyWheelVisible(true);
        Analytics.ReportScreen("LuckyWheel");
    }

    // ---- The prize of a spinning wheel. It is stored in the player's files until the player gets it, so that it isn't lost if the game ends.

    internal static void StorePrize(int fieldIndex) => SaveData.GetInstance().Set(Constants.WheelPrizeKey, fieldIndex + 1);

    /// <summary>Gives the player the prize that was stored when the spin began, and returns it. Returns null if there is none.</summary>
    internal static WheelPrize? GiveStoredPrize()
    {
        SaveData preferences = SaveData.GetInstance();
        int fieldIndex = preferences.Get(Constants.WheelPrizeKey, 0) - 1;
        if (fieldIndex < 0 || fieldIndex >= LuckyWheelRules.Prizes.Length) return null;
        preferences.SaveTogether(() =>
        {
            preferences.Set(Constants.WheelPrizeKey, 0);
            Wallet.Add(LuckyWheelRules.Prizes[fieldIndex].Currency, LuckyWheelRules.Prizes[fieldIndex].Amount);
        });
        return LuckyWheelRules.Prizes[fieldIndex];
    }

    /// <summary>The prize of a spin that was interrupted by the end of the last game, or null. The home screen announces it.</summary>
    internal static WheelPrize? PrizeGivenAtStart;

    /// <summary>Shows a message about a prize, unless it is null. Used if the player hasn't seen the wheel stop.</summary>
    internal static void AnnouncePrize(WheelPrize? prize)
    {
        if (prize is { } wonPrize) Toast.ShowText($"{Constants.LuckyWheel}: {LuckyWheel.FormatPrize(wonPrize)}");
    }
}

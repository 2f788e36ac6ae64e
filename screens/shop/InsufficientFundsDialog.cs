using Engine;

namespace Game;

/// <summary>Texts and a dialog for a player who can't pay, such as "Need 300 Coins".</summary>
internal static class InsufficientFundsDialog
{
    public static string PurchaseQuestion => ScreenTexts.GetMore + ScreenTexts.QuestionMark;

    /// <summary>Returns a text such as "Need 300 Coins".</summary>
    public static string FormatMissingAmount(Currency currency, int missingAmount)
    {
        string prefix = missingAmount == 1 ? ScreenTexts.MissingOnePrefix : ScreenTexts.MissingAmountPrefix;
        return $"{prefix}<color=\"yellow\"><b> {missingAmount} </b></color>{Wallet.GetCurrencyName(currency, missingAmount)}";
    }

    /// <summary>Shows a dialog that tells the player how many coins are missing.</summary>
    public static void ShowMissingCoins(SceneObject dialog, int missingCoins)
    {
        dialog.GetWidget<Text>("Heading").Value = FormatMissingAmount(Currency.Coin, missingCoins);
        dialog.GetWidget<Text>("Description").Value = PurchaseQuestion;
        dialog.IsActive = true;
    }
}

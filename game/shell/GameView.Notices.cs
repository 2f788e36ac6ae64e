using Engine;

namespace Game;

// Messages that any screen can show: toasts, and the dialog that says that there is no network connection.
public sealed partial class GameView
{
#nullable disable annotations
    internal static SceneObject ToastPanel;
    internal static Text ToastText;
    internal static SceneObject ToastCoins;
    private static SceneObject noInternetDialog;
#nullable restore annotations

    // ---- Toasts

    private static void FindToastWidgets(SceneObject panel)
    {
        ToastText = panel.GetWidget<Text>("ToastBg/Tst_Txt");
        ToastCoins = panel.GetWidget("CoinupMove");
    }

    internal static void ShowTextToast(string text) => ShowToast(text, withCoins: false);

    /// <summary>Shows a toast with a text, a rotating coin and an amount of coins.</summary>
    internal static void ShowCoinToast(string text, string coinAmount)
    {
        ShowToast(text, withCoins: true);
        ToastCoins.GetWidget<Text>("CoinCountTxt").Value = coinAmount;
        ToastCoins.Get<Animator>()?.Play("Coin_rotate");
    }

    private static bool hasWarnedOfUnsavedProgress;

    /// <summary>Tells the player that the game can't save the progress. Only the first call in each session has an effect.</summary>
    internal static void WarnOfUnsavedProgress()
    {
        if (hasWarnedOfUnsavedProgress || ToastPanel is not { IsDestroyed: false } || Hero.Translator is not { } translator) return;
        hasWarnedOfUnsavedProgress = true;
        ShowTextToast(translator.GetText("NotSaved"));
    }

    private static void ShowToast(string text, bool withCoins)
    {
        ToastText.Value = text;
        ToastText.IsEnabled = true;
        ToastCoins.IsActive = withCoins;
        ToastPanel.IsActive = true;
        ToastPanel.Get<Toast>()!.RestartVisibleTime();
    }

    // ---- No internet

    /// <summary>Returns whether there is a network connection. If there is none, opens a dialog that says so.</summary>
    internal static bool CheckOnline()
    {
        if (Hero.IsOnline()) return true;
        ShowNoInternetDialog();
        return false;
    }

    internal static void ShowNoInternetDialog() => SetVisible(noInternetDialog, true);

    /// <summary>Closes the dialog, unless it is still opening.</summary>
    public void CloseNoInternetDialog()
    {
        SceneObject dialog = noInternetDialog.GetWidget("MasterObj");
        if (!dialog.Get<ClipPlayer>()!.IsPlaying) DialogAnimation.Close(this, dialog, HideNoInternetDialog, playsSound: true);
    }

    private void HideNoInternetDialog() => SetVisible(noInternetDialog, false);

    // ---- Placeholders in texts

    /// <summary>Replaces a placeholder in a text, for example by a number or a name.</summary>
    public static string ReplaceWord(string text, string placeholder, string replacement) =>
        text.Replace(placeholder, replacement, StringComparison.Ordinal);
}

public sealed partial class Hero
{
    /// <summary>Returns whether there is a network connection. Even if there is one, the server may be unreachable.</summary>
    internal bool IsOnline() => Web.IsConnected;
}

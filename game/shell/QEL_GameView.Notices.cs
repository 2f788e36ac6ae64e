using Engine;

namespace Game;

// Messages that any screen can show: toasts, and the dialog that says that there is no network connection.
public sealed partial class QEL_GameView
{
#nullable disable annotations
    public static SceneObject ToastCanvas;
    public static Text Tst_Text;
    public static SceneObject CoinupMove, NoInternetConnectionAlert;
#nullable restore annotations

    // ---- Toasts

    private static void FindToastWidgets(SceneObject panel)
    {
        Tst_Text = panel.GetWidget<Text>("ToastBg/Tst_Txt");
        CoinupMove = panel.GetWidget("CoinupMove");
    }

    public static void Start_Toast(string text) => ShowToast(text, withCoins: false);

    /// <summary>Shows a toast with a text, a rotating coin and an amount of coins.</summary>
    public static void Start_ToastwithCoin(string text, string coinAmt)
    {
        ShowToast(text, withCoins: true);
        CoinupMove.GetWidget<Text>("CoinCountTxt").Value = coinAmt;
        CoinupMove.Get<Animator>()?.Play("Coin_rotate");
    }

    private static bool hasWarnedOfUnsavedProgress;

    /// <summary>Tells the player that the game can't save the progress. Only the first call in each session has an effect.</summary>
    internal static void WarnOfUnsavedProgress()
    {
        if (hasWarnedOfUnsavedProgress || ToastCanvas is not { IsDestroyed: false } || QEL_Hero.pQelTranslator is not { } translator) return;
        hasWarnedOfUnsavedProgress = true;
        Start_Toast(translator.getString("NotSaved"));
    }

    private static void ShowToast(string text, bool withCoins)
    {
        Tst_Text.Value = text;
        Tst_Text.IsEnabled = true;
        CoinupMove.IsActive = withCoins;
        ToastCanvas.IsActive = true;
        ToastCanvas.Get<ToastScript>()!.RestartVisibleTime();
    }

    // ---- No internet

    /// <summary>Returns whether there is a network connection. If there is none, opens a dialog that says so.</summary>
    internal static bool CheckOnline()
    {
        if (pHero.isConnectedInternet()) return true;
        HS_ShowNoInternetAlert();
        return false;
    }

    public static void HS_ShowNoInternetAlert() => SetVisible(NoInternetConnectionAlert, true);

    public void HS_CloseNoInternetAlert() =>
        DialogAnimation.Close(this, NoInternetConnectionAlert.GetWidget("MasterObj"), closeNoInternetAlertAfterTime, playsSound: true);

    public void closeNoInternetAlertAfterTime() => SetVisible(NoInternetConnectionAlert, false);

    // ---- Placeholders in texts

    /// <summary>Replaces a placeholder in a text, for example by a number or a name.</summary>
    public static string ReplaceWord(string line, string wordToReplace, string new_Word) =>
        line.Replace(wordToReplace, new_Word, StringComparison.Ordinal);
}

public sealed partial class QEL_Hero
{
    /// <summary>Returns whether there is a network connection. Even if there is one, the server may be unreachable.</summary>
    public bool isConnectedInternet() => Web.IsConnected;
}

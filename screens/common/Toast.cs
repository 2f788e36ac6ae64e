using Engine;

namespace Game;

/// <summary>A toast: a short message at the lower edge of the screen, which fades out automatically.</summary>
public sealed class Toast : PanelComponent
{
    private const float NotificationSeconds = 3, InstructionSeconds = 8, FadeSeconds = 1, FadeStartAlpha = 0.75f;

    private Image background = null!;
    private Text text = null!;
    private SceneObject coinAmountWidget = null!;
    private float visibleSeconds = NotificationSeconds, secondsSinceShown;
    private bool hasWarnedOfUnsavedProgress;

    public override void OnCreated()
    {
        background = Object.GetWidget<Image>("ToastBg");
        text = Object.GetWidget<Text>("ToastBg/Tst_Txt");
        coinAmountWidget = Object.GetWidget("CoinupMove");
    }

    /// <summary>Shows a message for three seconds. It replaces the previous one.</summary>
    internal void ShowText(string message) => ShowMessage(message, NotificationSeconds, showsCoinAmount: false);

    /// <summary>
    /// Shows a message that asks the player to do something outside the game, for example to free disk space. It is visible for eight seconds, so that
    /// children and players who read a foreign language can read all of it.
    /// </summary>
    internal void ShowInstruction(string message) => ShowMessage(message, InstructionSeconds, showsCoinAmount: false);

    /// <summary>Shows a message with a rotating coin and an amount of coins.</summary>
    internal void ShowTextWithCoinAmount(string message, string coinAmountText)
    {
        ShowMessage(message, NotificationSeconds, showsCoinAmount: true);
        coinAmountWidget.GetWidget<Text>("CoinCountTxt").Value = coinAmountText;
        coinAmountWidget.Get<Animator>()?.Play("Coin_rotate");
    }

    /// <summary>
    /// Tells the player that the game can't save the progress: only once, or at each attempt if another computer has changed the saved progress, because
    /// a restart of the game then helps.
    /// </summary>
    internal void WarnOfUnsavedProgress()
    {
        if (hasWarnedOfUnsavedProgress && !Preferences.IsChangedElsewhere || Object.IsDestroyed || !Texts.AreLoaded) return;
        ShowInstruction(Preferences.IsChangedElsewhere ? ScreenTexts.SavedProgressChanged : ScreenTexts.ProgressNotSaved);
        hasWarnedOfUnsavedProgress = true;
    }

    private void ShowMessage(string message, float seconds, bool showsCoinAmount)
    {
        // This message may replace the warning before the player could read it. The next failed attempt to save then shows the warning again.
        if (Object.IsActive && text.Value == ScreenTexts.ProgressNotSaved) hasWarnedOfUnsavedProgress = false;
        visibleSeconds = seconds;
        text.Value = message;
        text.IsEnabled = true;
        coinAmountWidget.IsActive = showsCoinAmount;
        Object.IsActive = true;
        RestartFadeOut();
    }

    protected override void OnOpened() => RestartFadeOut();

    protected override void OnClosed() => secondsSinceShown = 0;

    private void RestartFadeOut()
    {
        secondsSinceShown = 0;
        background.Alpha = 1;
    }

    public override void FrameStep()
    {
        secondsSinceShown += Clock.DeltaTime;
        float fadeStart = visibleSeconds - FadeSeconds;
        if (secondsSinceShown > visibleSeconds) Object.IsActive = false;
        else if (secondsSinceShown > fadeStart) background.Alpha = Math.Max(0, FadeStartAlpha - (secondsSinceShown - fadeStart));
    }
}

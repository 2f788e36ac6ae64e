using Engine;

namespace Game;

/// <summary>A toast: a short message at the lower edge of the screen, which fades out automatically.</summary>
public sealed class Toast : PanelComponent
{
    private const float FadeDelaySeconds = 2, VisibleSeconds = 3, FadeStartAlpha = 0.75f;

    private Image background = null!;
    private Text text = null!;
    private SceneObject coinAmount = null!;
    private float elapsedSeconds;
    private bool hasWarnedOfUnsavedProgress;

    public override void OnCreated()
    {
        background = Object.GetWidget<Image>("ToastBg");
        text = Object.GetWidget<Text>("ToastBg/Tst_Txt");
        coinAmount = Object.GetWidget("CoinupMove");
    }

    /// <summary>Shows a message for three seconds. It replaces the previous one.</summary>
    internal void ShowText(string message) => ShowMessage(message, withCoins: false);

    /// <summary>Shows a message with a rotating coin and an amount of coins.</summary>
    internal void ShowCoins(string message, string coinAmount)
    {
        ShowMessage(message, withCoins: true);
        this.coinAmount.GetWidget<Text>("CoinCountTxt").Value = coinAmount;
        this.coinAmount.Get<Animator>()?.Play("Coin_rotate");
    }

    /// <summary>Tells the player that the game can't save the progress. Only the first call in each session has an effect.</summary>
    internal void WarnOfUnsavedProgress()
    {
        if (hasWarnedOfUnsavedProgress || Object.IsDestroyed || !Texts.AreLoaded) return;
        hasWarnedOfUnsavedProgress = true;
        ShowText(Texts.ProgressNotSaved);
    }

    private void ShowMessage(string message, bool withCoins)
    {
        text.Value = message;
        text.IsEnabled = true;
        coinAmount.IsActive = withCoins;
        Object.IsActive = true;
        RestartVisibleTime();
    }

    protected override void OnOpened() => RestartVisibleTime();

    protected override void OnClosed() => elapsedSeconds = 0;

    private void RestartVisibleTime()
    {
        elapsedSeconds = 0;
        background.Alpha = 1;
    }

    public override void FrameStep()
    {
        elapsedSeconds += Clock.DeltaTime;
        if (elapsedSeconds > VisibleSeconds) Object.IsActive = false;
        else if (elapsedSeconds > FadeDelaySeconds) background.Alpha = Math.Max(0, FadeStartAlpha - (elapsedSeconds - FadeDelaySeconds));
    }
}

using Engine;

namespace Game;

/// <summary>Dialog that offers to revive the hero after a fall. The player has five seconds to pay with keys or to choose a video.</summary>
public sealed class ReviveOfferDialog : PanelComponent
{
    private const float MissingKeysDialogSecondsInRace = 5; // in a race, the message about missing keys closes after this time
    private const float MinSecondsToReadOffer = 1;

    public SceneObject ReviveOfferWidget = null!, KeysOnlyButton = null!;
    private SceneObject translatedTitle = null!, keysButton = null!, videoButton = null!;
    public Image RedSmiley = null!;
    private Image redTitle = null!, greenTitle = null!;
    private Text keysOnlyPriceText = null!, keysPriceText = null!, videoButtonText = null!;

    /// <summary>The message that the player has too few keys, and the countdown after which it closes in a race (Countdown).</summary>
    public SceneObject MissingKeysDialog = null!, MissingKeysCountdown = null!;
    public Text MissingKeysCountdownText = null!;
    private double missingKeysDialogStartTime;
    private float secondsSinceOffer;

    private readonly CachedText<int> cachedMissingKeysCountdown = new();

    private static bool IsRace => RaceManager.CurrentRace.IsInRace;

    public override void OnCreated()
    {
        ReviveOfferWidget = Object.GetWidget("ParentObj/SaveMeBG");
        greenTitle = ReviveOfferWidget.GetWidget<Image>("SaveMeGreen");
        redTitle = ReviveOfferWidget.GetWidget<Image>("SaveMeRed");
        RedSmiley = ReviveOfferWidget.GetWidget<Image>("SmileyRed");
        translatedTitle = ReviveOfferWidget.GetWidget("SaveMeTxt");
        KeysOnlyButton = ReviveOfferWidget.GetWidget("UseKeyBtnOne");
        keysOnlyPriceText = KeysOnlyButton.GetWidget<Text>("Price");
        keysButton = ReviveOfferWidget.GetWidget("UseKeyBtn");
        keysPriceText = keysButton.GetWidget<Text>("Price");
        videoButton = ReviveOfferWidget.GetWidget("WatchVideoBtn");
        videoButtonText = videoButton.GetWidget<Text>("Label");
        // A player who clicks regularly during a run would otherwise pay before he can have read the offer.
        KeysOnlyButton.Get<Widget>()!.IsBusy = keysButton.Get<Widget>()!.IsBusy = static () => Run.Revive.SecondsSinceOffer < MinSecondsToReadOffer;

        MissingKeysDialog = Object.GetWidget("ParentObj/NotEnoughKeys");
        MissingKeysCountdown = MissingKeysDialog.GetWidget("Time_Bg");
        MissingKeysCountdownText = MissingKeysDialog.GetWidget<Text>("Time_Bg/Time_Txt");
    }

    protected override void OnOpened()
    {
        ShowReviveOffer();
        MissingKeysCountdown.IsActive = IsRace;

        bool isEnglish = Run.Language.IsEnglish;
        redTitle.IsEnabled = greenTitle.IsEnabled = isEnglish;
        translatedTitle.IsActive = !isEnglish;
        keysOnlyPriceText.Value = keysPriceText.Value = $"{Run.Revive.PriceInKeys}";
        UpdateVideoOffer(); // otherwise a key press in this frame would move the keyboard cursor to the close button
    }

    // Shows the offer to revive the hero, and restarts its countdown of five seconds.
    private void ShowReviveOffer()
    {
        ReviveOfferWidget.IsActive = true;
        MissingKeysDialog.IsActive = false;
        redTitle.FillAmount = RedSmiley.FillAmount = 0;
        Run.Revive.RestartOfferTimer();
    }

    public override void FrameStep()
    {
        if (RaceManager.IsRaceNearlyOver)
        {
            DeclineRevive();
            return;
        }
        if (IsRace && MissingKeysDialog.IsActive) UpdateMissingKeysCountdown();
        UpdateOfferCountdown();
        UpdateVideoOffer();
    }

    private void UpdateMissingKeysCountdown()
    {
        int remainingSeconds = (int)(missingKeysDialogStartTime + MissingKeysDialogSecondsInRace - Clock.SceneTime);
        cachedMissingKeysCountdown.ShowIfChanged(MissingKeysCountdownText, remainingSeconds);
        if (remainingSeconds < 1) CloseMissingKeysDialog();
    }

    private void UpdateOfferCountdown()
    {
        secondsSinceOffer = Run.Revive.SecondsSinceOffer;
        redTitle.FillAmount = RedSmiley.FillAmount = secondsSinceOffer / HeroRevive.OfferDurationSeconds;
    }

    private void UpdateVideoOffer()
    {
        bool isVideoAvailable = Run.Revive.HasVideoReviveLeft && Online.RewardedVideos.CanReviveWithVideo();
        KeysOnlyButton.IsActive = !isVideoAvailable;
        keysButton.IsActive = videoButton.IsActive = isVideoAvailable;
        if (isVideoAvailable) videoButtonText.Value = Run.Language.IsEnglish ? "WATCH" : ScreenTexts.WatchVideo;
    }

    // ---- Buttons

    public void ReviveWithKeys()
    {
        if (Run.LossStage == LossStage.Final) return;
        Sounds.PlayClick();
        if (Wallet.GetMissingAmount(Currency.Key, Run.Revive.PriceInKeys) > 0)
        {
            ShowMissingKeysDialog();
            return;
        }
        Run.Revive.BeginRevive(paysWithKeys: true);
    }

    public void ReviveWithVideo()
    {
        Run.Revive.RestartOfferTimer();
        if (Web.IsConnected) Online.Adverts.ShowRewardedVideo();
        else Screens.Toast.ShowText(ScreenTexts.NoInternet);
        Analytics.ReportButtonPress("Survive", "WatchVideo");
    }

    /// <summary>Declines the revive. The run is then lost.</summary>
    public void DeclineRevive()
    {
        Object.IsActive = false;
        Run.MakeLossFinal();
    }

    internal void ShowMissingKeysDialog()
    {
        ReviveOfferWidget.IsActive = false;
        Run.EnterKeysMissingStage();
        Screens.ChangeScreen(GameScreen.NotEnoughKeys);
        MissingKeysDialog.IsActive = true;
        Analytics.ReportDialog("NotEnoughKeys");
        if (IsRace) missingKeysDialogStartTime = Clock.SceneTime;
    }

    public void CloseMissingKeysDialog()
    {
        Run.EnterReviveOfferedStage();
        ShowReviveOffer();
        Screens.ChangeScreen(GameScreen.Revive);
        if (IsRace) DeclineRevive();
    }
}

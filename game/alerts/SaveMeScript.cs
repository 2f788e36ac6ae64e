using Engine;

namespace Game;

/// <summary>Dialog that offers to revive the hero after a fall. The player has five seconds to pay with keys or to choose a video.</summary>
public sealed partial class SaveMeScript : Component
{
    private const float RaceKeysMessageSeconds = 5; // in a race, the message about missing keys closes after this time
    private const float MinReadingSeconds = 1; // nobody can read the dialog in less time

    /// <summary>Whether the player can still pay for a revive with a video, which is possible once in each run.</summary>
    public static bool canShowWatchVideoOnce = true;

    public SceneObject SaveMeBg = null!, SaveMeTxtObj = null!, UseKeyBtnOne = null!, UseKeyBtn = null!, WatchVideoBtn = null!;
    public Image SaveMeRedImg = null!, SaveMeGreenImg = null!, SmileyRedImg = null!;
    public Text UseKeyCountOneText = null!, UseKeyCountText = null!, WatchVideoTxt = null!;

    /// <summary>The message that the player has too few keys, and the countdown after which it closes in a race (TimeValObj).</summary>
    public SceneObject NotEnoughKeys = null!, TimeValObj = null!;
    public Text TimeValTxt = null!;
    public double dNotEnoughKeysStartTime;

    private readonly CachedText<int> keysMessageCountdownText = new();

    private static QEL_Hero Hero => QEL_GameView.pHero;
    private static bool IsRace => QEL_GameView.RaceData.bMultiPlayerMode;

    public override void OnCreated()
    {
        SaveMeBg = Object.GetWidget("ParentObj/SaveMeBG");
        SaveMeGreenImg = SaveMeBg.GetWidget<Image>("SaveMeGreen");
        SaveMeRedImg = SaveMeBg.GetWidget<Image>("SaveMeRed");
        SmileyRedImg = SaveMeBg.GetWidget<Image>("SmileyRed");
        SaveMeTxtObj = SaveMeBg.GetWidget("SaveMeTxt");
        UseKeyBtnOne = SaveMeBg.GetWidget("UseKeyBtnOne");
        UseKeyCountOneText = UseKeyBtnOne.GetWidget<Text>("Price");
        UseKeyBtn = SaveMeBg.GetWidget("UseKeyBtn");
        UseKeyCountText = UseKeyBtn.GetWidget<Text>("Price");
        WatchVideoBtn = SaveMeBg.GetWidget("WatchVideoBtn");
        WatchVideoTxt = WatchVideoBtn.GetWidget<Text>("Label");

        NotEnoughKeys = Object.GetWidget("ParentObj/NotEnoughKeys");
        TimeValObj = NotEnoughKeys.GetWidget("Time_Bg");
        TimeValTxt = NotEnoughKeys.GetWidget<Text>("Time_Bg/Time_Txt");
    }

    public override void OnShown()
    {
        ShowReviveOffer();
        TimeValObj.IsActive = IsRace;

        bool isEnglish = QEL_GameView.bIsEnglishLanguage;
        SaveMeRedImg.IsEnabled = SaveMeGreenImg.IsEnabled = isEnglish;
        SaveMeTxtObj.IsActive = !isEnglish;
        UseKeyCountOneText.Value = UseKeyCountText.Value = $"{QEL_Constants.nNoOfKeysToRevive}";
    }

    // Shows the offer to revive the hero, and restarts its countdown of five seconds.
    private void ShowReviveOffer()
    {
        SaveMeBg.IsActive = true;
        NotEnoughKeys.IsActive = false;
        SaveMeRedImg.FillAmount = SmileyRedImg.FillAmount = 0;
        QEL_Constants.useKeyLifeStartTime = QEL_Hero.GameTime;
    }

    public override void FrameStep()
    {
        if (QEL_Hero.IsRaceNearlyOver)
        {
            HS_surviveClosebtn(false);
            return;
        }
        if (IsRace && NotEnoughKeys.IsActive) UpdateKeysMessageCountdown();
        UpdateOfferCountdown();
        UpdateVideoOffer();
    }

    private void UpdateKeysMessageCountdown()
    {
        int remainingSeconds = (int)(dNotEnoughKeysStartTime + RaceKeysMessageSeconds - Clock.SceneTime);
        keysMessageCountdownText.ShowIfChanged(TimeValTxt, remainingSeconds);
        if (remainingSeconds < 1) HS_CloseNotEnoughKeys(false);
    }

    private void UpdateOfferCountdown()
    {
        QEL_GameView.fSaveMeTextFillingCurTime = QEL_Hero.GameTime - QEL_Constants.useKeyLifeStartTime;
        SaveMeRedImg.FillAmount = SmileyRedImg.FillAmount = QEL_GameView.fSaveMeTextFillingCurTime / QEL_Constants.useKeyTotLifeTime;
    }

    private void UpdateVideoOffer()
    {
        bool isVideoAvailable = canShowWatchVideoOnce && QEL_GameView.bSuriviveRewardedVideoAvailable && QEL_GameView.getRewardedVideoTimeIntervel() == "00:00";
        UseKeyBtnOne.IsActive = !isVideoAvailable;
        UseKeyBtn.IsActive = WatchVideoBtn.IsActive = isVideoAvailable;
        if (isVideoAvailable) WatchVideoTxt.Value = QEL_GameView.bIsEnglishLanguage ? "WATCH" : QEL_Constants.WatchVideo;
    }

    // ---- Buttons

    public void UseKey()
    {
        if (QEL_Hero.bLevelFailed) return;
        // Ignore the space and enter keys at first, because the player may still be pressing them to throw objects.
        bool isKeyPress = Input.WasPressed(Key.Space) || Input.WasPressed(Key.Enter);
        if (isKeyPress && QEL_Hero.GameTime - QEL_Constants.useKeyLifeStartTime < MinReadingSeconds) return;
        Hero.PlayClickSound();
        if (Wallet.GetMissingAmount(Currency.Key, QEL_Constants.nNoOfKeysToRevive) > 0)
        {
            HS_NotEnoughKeys();
            return;
        }
        Object.IsActive = false;
        QEL_GameView.UsekeyButEvent(true);
    }

    public void WatchVideo()
    {
        Hero.PlayClickSound();
        QEL_Constants.useKeyLifeStartTime = QEL_Hero.GameTime;
        if (Hero.isConnectedInternet()) QEL_GameView.pAds.ShowRewardBasedVideo();
        else QEL_GameView.Start_Toast(QEL_Constants.NoInternet);
        Hero.post_Analytics_Screen_Button_Datas("Survive", "WatchVideo", true);
    }

    /// <summary>Declines the revive. The run is then lost.</summary>
    public void HS_surviveClosebtn(bool sound)
    {
        if (sound) Hero.PlayClickSound();
        Object.IsActive = false;
        QEL_Hero.MakeLossFinal();
    }

    public void HS_NotEnoughKeys()
    {
        Hero.PlayClickSound();
        SaveMeBg.IsActive = false;
        QEL_GameView.setScreenMode(ScreenModes.Screen_NotEnoughKeys);
        NotEnoughKeys.IsActive = true;
        Hero.post_Analytics_Popup("NotEnoughKeys");
        if (IsRace) dNotEnoughKeysStartTime = Clock.SceneTime;
    }

    public void HS_CloseNotEnoughKeys(bool sound)
    {
        if (sound) Hero.PlayClickSound();
        ShowReviveOffer();
        QEL_GameView.setScreenMode(QEL_GameView.nPrevScreenMode);
        if (IsRace) HS_surviveClosebtn(false);
    }
}

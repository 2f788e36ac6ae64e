using Engine;
using System.Numerics;

namespace Game;

public sealed partial class HomeScreen
{
    // ---- screens/home/HomeScreen.BackKey.cs

    public void HS_ExitAlert() => AskToQuit();
    public void HS_ExitAlert_OK() => ConfirmQuit();
    public void HS_ExitAlert_Cancel(bool sound) => CloseQuitDialog(sound);
    public void CloseExitAlert() => HideQuitDialog();

    // ---- screens/home/HomeScreen.Buttons.cs

    public void HS_ChaseBtn() => StartChase();
    public void HS_Missions() => OpenMissions();
    public void HS_dailyCHallenge() => OpenDailyChallenges();
    public void HS_MultiplayerBtnEvent() => OpenRaces();
    public void HS_ShopBtn() => OpenShop();
    public void HS_CoinAdd() => OpenShopForCoins();
    public void HS_KeyAdd() => OpenShopForKeys();
    public void HS_FreeLives() => OpenShopForLives();
    public void HS_AddLife() => OpenLivesDialog();
    public void HS_LuckyWheel() => OpenLuckyWheel();
    public void HS_MenuBtn() => OpenCharacterMenu();
    public void HS_SettingsBtn() => OpenSettings();
    public void HS_AllShare() => InviteFriends();
    public void HS_SendLifeBtn() => OpenFriendsList();
    public void HS_MailBoxBtn() => OpenMailBox();
    public void HS_MoreGames() => OpenMoreGames();
    public void HS_Achievement() => OpenAchievements();
    public void HS_LeaderBoard() => OpenLeaderboardDialog();
    public void HS_LeaderBoardClose(bool sound) => CloseLeaderboardDialog(sound);
    public void ForceCloseLeaderBoard() => HideLeaderboardDialog();
    public void HS_GoogleLeaderBoard() => OpenGlobalLeaderboards();
    public void HS_FBLeaderboardBtn() => OpenFriendLeaderboards();

    public void MoreGamesClose(bool sound) => GameView.MoreGamesPage.Close(sound);

    /// <summary>Rotates the coin beside the number of coins by one frame.</summary>
    public void CoinRotateonAdd()
    {
        SceneObject coin = Object.GetWidget("HS_CoinCount/HS_CoinImg");
        coin.LocalAngles = Vector3.Lerp(coin.LocalAngles, new(0, 360, 0), Clock.DeltaTime);
    }

    // ---- Import of progress from another installation, after other code has passed it to CloudData

    private static SceneObject progressCards => field ??= Panel.Load("LoadProgress", GameView.HomePanel);

    public static SceneObject DataLoad_Alert => progressCards.GetWidget("DataLoad_Alert");
    public SceneObject LoadCancel_Alert => progressCards.GetWidget("LoadCancel_Alert");
    public Text txtDataLoad_Description => DataLoad_Alert.GetWidget<Text>("UpdateBg/TitleTxt");
    public Text txtLoadCancel_text => LoadCancel_Alert.GetWidget<Text>("Text");
    public Text txtLoadCancelAlert_Cancel => LoadCancel_Alert.GetWidget<Text>("Cancel/Label");

    public void HS_CloudData_Retrive()
    {
        backdrop.IsActive = DataLoad_Alert.IsActive = false;
        CloudData.UpdatePreferenceswithLoadedData();
        Hero.LoadProgress();
        Hero.Lives.CloudUpdateLifeCount();
        Hero.ShopItems.Create();
        Hero.OwnedCharacters.Load();
        GameView.Multiplayer.Lobby.StandWhereStored();
    }

    public void DataLoad_CancelAlert(bool sound) => DialogAnimation.Close(this, DataLoad_Alert.GetWidget("UpdateBg"), DataLoadCancel, sound);

    public void DataLoadCancel()
    {
        DataLoad_Alert.IsActive = false;
        backdrop.IsActive = LoadCancel_Alert.IsActive = true;
    }

    public void LoadCancelAlert_OK(bool sound) => DialogAnimation.Close(this, LoadCancel_Alert, CloseLoadOK_Alert, sound, "AlertDisappearToBottom");

    public void CloseLoadOK_Alert()
    {
        backdrop.IsActive = LoadCancel_Alert.IsActive = CloudData.CloudUpdating = false;
        SetPreference(Constants.CloudDataLoadedKey, 1);
        StoredPreferences.Save();
    }

    public void LoadCancelAlert_Cancel(bool sound) => DialogAnimation.Close(this, LoadCancel_Alert, CloseLoadCancel_Alert, sound, "AlertDisappearToBottom");

    public void CloseLoadCancel_Alert()
    {
        LoadCancel_Alert.IsActive = false;
        backdrop.IsActive = DataLoad_Alert.IsActive = true;
    }

    // ---- screens/home/HomeScreen.Greeting.cs

    public void checkVersionUpdate() => CheckForUpdate();
    public void HS_Update() => OpenInstallPage();
    public void HS_UpdateAlertClose(bool sound) => CloseNewVersionDialog(sound);
    public void UpdateAlertClose() => HideNewVersionDialog();

    // ---- screens/home/HomeScreen.Offer.cs

    public void UpdateOfferBtnTime() => UpdateOfferTime();
    public void ShowOfferAlert() => OpenOffers();
    public bool canShowOfferBtnHandTabEnableWithTime() => HasUnseenOffer();

    public string getOfferTime() =>
        ShopScreen.getgetTimeStringFromMinutes(GameView.SpecialOffers.EndUnixSeconds, CurrentTime.GetUnixSeconds());

    // ---- screens/home/HomeScreen.Unlocks.cs

    public static ref float UnlockToastTime => ref secondsSinceUnlockToast;
    public void IsThereAnyAlertToDisplay() => Hero.UnlockedFeatures.UnlockOnHomeScreen();
    public void HS_ChaseUnlockedClose() => CloseChaseUnlockedDialog();
    public void HS_ChaseUnlockedPlay() => StartUnlockedChase();
    public void HS_MpUnlockedClose() => CloseRacesUnlockedDialog();
    public void HS_DcUnlockedClose() => CloseChallengesUnlockedDialog();
    public static ref bool bLuckyWheelAnim => ref isWheelIconFlying;
    public static ref float luckyWheelAnimTimer => ref wheelIconFlightSeconds;
    public static void StartLuckyWheelAnim() => StartWheelIconFlight();

    // ---- screens/home/HomeScreen.Widgets.cs

    public static ref Text UnlockToastText => ref unlockToastText;
    public static ref Canvas cameraCanvas => ref Canvas;
    public static ref SceneObject DailyChallengeBtn => ref dailyChallengesButton;
    public static ref SceneObject MultiplayerBtn => ref racesButton;
    public static ref SceneObject MissionBtn => ref MissionsButton;
    public static ref SceneObject ChaseBtn => ref ChaseButton;
    public static ref SceneObject MoreGamesBtn => ref moreGamesButton;
    public static ref SceneObject AllShareBtn => ref InviteButton;
    public static ref SceneObject AchievementBtn => ref achievementsButton;
    public static ref SceneObject LuckyWheelBtn => ref LuckyWheelButton;
    public static ref SceneObject FreeLivesBtn => ref freeLivesButton;
    public static ref SceneObject OffersNowBtn => ref offersButton;
    public static ref SceneObject LuckyWheelCount => ref spinCountLabel;
    public static ref SceneObject LuckyWheenAnimImg => ref FlyingWheelIcon;
    public static ref Text OffersNow_TimeValTxt => ref offerTimeText;
    public static ref Image UnlockToastImg => ref unlockToastBackground;
    public static ref SceneObject HandTapObjDailyChal => ref dailyChallengesHand;
    public static ref SceneObject HandTapObjMission => ref MissionsHand;
    public static ref SceneObject HandTapObjChase => ref ChaseHand;
    public static ref SceneObject HandTapObjLuckyWheel => ref luckyWheelHand;
    public static ref SceneObject HandTapObjMultiPlayer => ref racesHand;
    public static ref SceneObject OfferbtnHandTap => ref OffersHand;
    public static ref SceneObject LeaderBoardAnimOBJ => ref LeaderboardDialog;
    public static ref SceneObject LeaderBoardTint => ref backdrop;
    public static ref SceneObject UpdateAlert => ref NewVersionDialog;
    public static ref SceneObject ExitAlert => ref quitDialog;
    public static ref SceneObject ChaseUnlockedAlert => ref ChaseUnlockedDialog;
    public ref SceneObject Go_MultiPlayerUnlocked => ref RacesUnlockedDialog;
    public ref SceneObject Go_DailyChallengeUnlocked => ref ChallengesUnlockedDialog;
    public ref SceneObject MoreGamesNew => ref moreGamesBadge;
    public ref SceneObject ChaseBtnNew => ref chaseBadge;
    public ref SceneObject MpBtnNew => ref racesBadge;
    public ref SceneObject DcBtnNew => ref dailyChallengesBadge;
    public ref SceneObject MailBoxBGImage => ref MailCounter;
    public ref SceneObject DC_NotifyImg => ref challengeCounter;
    public ref Text MailBoxCount => ref mailCounterText;
    public ref Text DcNotifyTxt => ref challengeCounterText;
    public static ref Widget heartTransform => ref lifeCounterWidget;
    public static ref Widget luckyWheelTransform => ref luckyWheelButtonWidget;
    public static ref Widget animWheelTransform => ref flyingWheelWidget;

    public static GameView gameViewObj => GameView.Instance;
    public static Text keyCount => GameView.HomePanel.GetWidget<Text>("HS_KeyCount");
    public static Text coinCount => GameView.HomePanel.GetWidget<Text>("HS_CoinCount");
    public static Text lifeCount => GameView.HomePanel.GetWidget<Text>("LifeIcon/LifeCount");
    public static Text luckyWheelCount => GameView.HomePanel.GetWidget<Text>("LuckyWheelCnt/Count");
    public static Text OffersNow_EndsInTxt => GameView.HomePanel.GetWidget<Text>("OffersNow/OfferEnds");
    public static Text dailychallengeText => GameView.HomePanel.GetWidget<Text>("DailyChallengeBtn/Label");
    public static Text MultiplayerTxt => GameView.HomePanel.GetWidget<Text>("MultiPlayerBtn/Label");
    public static Text missionText => GameView.HomePanel.GetWidget<Text>("Missions/Label");
    public static Text chaseText => GameView.HomePanel.GetWidget<Text>("ChaseBtn/Label");
    public static Text shopText => GameView.HomePanel.GetWidget<Text>("Shop_Icon/Label");
    public static Text menuText => GameView.HomePanel.GetWidget<Text>("menu_Icon/Label");
    public static Text UpdateAlertText => GameView.HomePanel.GetWidget<Text>("UpdateAlert/UpdateBg/TitleTxt");
    public static Text UpdateAlertBtnText => GameView.HomePanel.GetWidget<Text>("UpdateAlert/UpdateBg/OkBtn/Label");
    public static Text ExitAlertDesc => GameView.HomePanel.GetWidget<Text>("ExitAlert/Text");
    public static Text ExitAlertOk => GameView.HomePanel.GetWidget<Text>("ExitAlert/Ok/Label");
    public static Text ExitAlertCancel => GameView.HomePanel.GetWidget<Text>("ExitAlert/Cancel/Label");
    public static Text ChaseUnlockedTitleText => GameView.HomePanel.GetWidget<Text>("ChaseUnlockedAlert/Title");
    public static Text ChaseUnlockedPlayText => GameView.HomePanel.GetWidget<Text>("ChaseUnlockedAlert/PlayBtn/PlayTxt");
    public SceneObject FBLogged => Object.GetWidget("FB_Icon_Logged");
    public SceneObject FBNotLogged => Object.GetWidget("FB_Icon_NotLogged");
    public SceneObject FBInviteHeartImg => Object.GetWidget("FB_Icon_Logged/HeartImg");
    public SceneObject NativeAdGameBtn => Object.GetWidget("GG_BtnObj");
    public SceneObject tmpNativeAdGameBtn => Object.GetWidget("Tmp_GG_BtnObj");
    public SceneObject tmpOfferNowBtn => Object.GetWidget("Tmp_OfferNow_BtnObj");
    public ClipPlayer ExitAlertAnim => Object.GetWidget<ClipPlayer>("ExitAlert");
    public Text MoreGamesNewText => Object.GetWidget<Text>("MoreGames/MoreGamesNewIMG/New");
    public Text ChaseBtnNewText => Object.GetWidget<Text>("ChaseBtn/ChaseNewIMG/New");
    public Text MpBtnNewText => Object.GetWidget<Text>("MultiPlayerBtn/MpNewIMG/New");
    public Text DcBtnNewText => Object.GetWidget<Text>("DailyChallengeBtn/DcNewIMG/New");
    public Text MpUnlockAlertTitleTxt => Object.GetWidget<Text>("MultiPlayerUnlockedAlert/Title");
    public Text MpUnlockPlay => Object.GetWidget<Text>("MultiPlayerUnlockedAlert/PlayBtn/PlayTxt");
    public Text DcUnlockAlertTitleTxt => Object.GetWidget<Text>("DailyChallengeUnlockedAlert/Title");
    public Text DcUnlockPlay => Object.GetWidget<Text>("DailyChallengeUnlockedAlert/PlayBtn/PlayTxt");

    // ---- screens/home/HomeScreen.cs

    public static ref double AnimStartTime => ref lastDialogChangeTime;

    // 0 if the player has started the game with a reminder for this button, otherwise 1.
    public static int Notification_Mission { get => GetReminderFlag(HomeButton.Missions); set => SetReminderFlag(HomeButton.Missions, value); }
    public static int Notification_Chase { get => GetReminderFlag(HomeButton.Chase); set => SetReminderFlag(HomeButton.Chase, value); }
    public static int Notification_Multiplayer { get => GetReminderFlag(HomeButton.Races); set => SetReminderFlag(HomeButton.Races, value); }
    public static int Notification_DailyChal { get => GetReminderFlag(HomeButton.DailyChallenges); set => SetReminderFlag(HomeButton.DailyChallenges, value); }
    public static int Notification_LuckyWheel { get => GetReminderFlag(HomeButton.LuckyWheel); set => SetReminderFlag(HomeButton.LuckyWheel, value); }

    private static int GetReminderFlag(HomeButton button) => reminderButton == button ? 0 : 1;

    private static void SetReminderFlag(HomeButton button, int flag)
    {
        if (flag == 0) reminderButton = button;
        else if (reminderButton == button) reminderButton = HomeButton.None;
    }

    public ref bool ranStartupCheck => ref hasRunStartUpChecks;
    public ref bool bFetchData => ref hasRequestedRaceLeaderboard;
    public ref bool canShowLuckyWheelCount => ref canShowSpinCount;
    public void EnableLuckyWheelNo() => ShowSpinCount();
    public static void Hide8Buttons(bool isHidden) => SetButtonsHidden(isHidden);
    public static void Hide3Buttons(bool isHidden) => SetRunButtonsHidden(isHidden);

    public void StartCall() => Hero.FetchFriendsAndMail("startCall_");
    public void NativeAdObjectInit() => NativeAdGameBtn.IsActive = !GameView.RemoveAds();

    public void NativeAdGameBtnPosUpdate() =>
        NativeAdGameBtn.Get<Widget>()!.AnchoredPosition = (offersButton.IsActive ? tmpNativeAdGameBtn : tmpOfferNowBtn).Get<Widget>()!.AnchoredPosition;

    /// <summary>Does nothing, because its button is never shown.</summary>
    public void GG_Event(string unitId) { }
}

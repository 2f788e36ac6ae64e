/*
 * Connects button events and outside callers of the home screen to the code that does the work.
 * Most members forward in one line: dialog events go to HomeScreenDialogs, button events to
 * methods of this screen, and the state of toast, wheel flight and pointing hands to the helper
 * objects of the current screen. The real logic here is the import of progress, where two dialogs
 * lead to each other until the player accepts or declines, and the translation between reminder
 * flags and the one button that has a reminder. Static members find the screen through
 * GameView.HomePanel, so they depend on that panel.
 */
using Engine;
using System.Numerics;

namespace Game;

public sealed partial class HomeScreen
{
    /// <summary>
    /// Looked up again on each access instead of being cached, so the static members below follow
    /// GameView.HomePanel if it changes.
    /// </summary>
    private static HomeScreen Current => PanelComponent.OrUnused<HomeScreen>(GameView.HomePanel);
    /// <summary>
    /// The dialogs are a separate component on the same panel, which is why even the instance
    /// methods for dialogs go through this property and not through this object.
    /// </summary>
    private static HomeScreenDialogs CurrentDialogs => PanelComponent.OrUnused<HomeScreenDialogs>(GameView.HomePanel);

    // ---- screens/home/HomeScreenDialogs.cs

    public void HS_ExitAlert() => CurrentDialogs.AskToQuit();
    public void HS_ExitAlert_OK() => CurrentDialogs.ConfirmQuit();
    /// <summary>
    /// The sound flag is only passed on; the dialog code decides what to do with it. The other
    /// close methods with this parameter work the same way.
    /// </summary>
    public void HS_ExitAlert_Cancel(bool sound) => CurrentDialogs.CloseQuitDialog(sound);
    public void CloseExitAlert() => CurrentDialogs.CloseExitAlert();
    public void HS_LeaderBoard() => CurrentDialogs.OpenLeaderboardDialog();
    public void HS_LeaderBoardClose(bool sound) => CurrentDialogs.CloseLeaderboardDialog(sound);
    public void ForceCloseLeaderBoard() => CurrentDialogs.ForceCloseLeaderBoard();
    public void HS_GoogleLeaderBoard() => CurrentDialogs.OpenGlobalLeaderboards();
    public void HS_FBLeaderboardBtn() => CurrentDialogs.OpenFriendLeaderboards();
    public void checkVersionUpdate() => CurrentDialogs.CheckForUpdate();
    public void HS_Update() => CurrentDialogs.OpenInstallPage();
    public void HS_UpdateAlertClose(bool sound) => CurrentDialogs.CloseNewVersionDialog(sound);
    public void UpdateAlertClose() => CurrentDialogs.HideNewVersionDialog();
    public void HS_ChaseUnlockedClose() => CurrentDialogs.CloseChaseUnlockedDialog();
    public void HS_ChaseUnlockedPlay() => CurrentDialogs.StartUnlockedChase();
    public void HS_MpUnlockedClose() => CurrentDialogs.CloseRacesUnlockedDialog();
    public void HS_DcUnlockedClose() => CurrentDialogs.CloseChallengesUnlockedDialog();
    /// <summary>
    /// Returns a ref to the variable in the dialogs component, so assigning here replaces the
    /// object that the dialogs themselves use.
    /// </summary>
    public static ref SceneObject LeaderBoardAnimOBJ => ref CurrentDialogs.LeaderBoardAnimOBJ;
    public static ref SceneObject LeaderBoardTint => ref CurrentDialogs.LeaderBoardTint;
    public static ref SceneObject UpdateAlert => ref CurrentDialogs.UpdateAlert;
    public static ref SceneObject ExitAlert => ref CurrentDialogs.ExitAlert;
    public static ref SceneObject ChaseUnlockedAlert => ref CurrentDialogs.ChaseUnlockedAlert;
    public ref SceneObject Go_MultiPlayerUnlocked => ref CurrentDialogs.Go_MultiPlayerUnlocked;
    public ref SceneObject Go_DailyChallengeUnlocked => ref CurrentDialogs.Go_DailyChallengeUnlocked;

    // ---- screens/home/HomeScreen.Buttons.cs

    public void HS_ChaseBtn() => StartChase();
    /// <summary>
    /// The button methods call this instance directly, unlike the dialog methods above, which go
    /// through the component on the home panel.
    /// </summary>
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

    /// <summary>
    /// The page belongs to GameView, not to the dialogs of the home screen.
    /// </summary>
    public void MoreGamesClose(bool sound) => GameView.MoreGamesPage.Close(sound);

    /// <summary>Rotates the coin beside the number of coins by one frame.</summary>
    public void CoinRotateonAdd()
    {
        SceneObject coin = Object.GetWidget("HS_CoinCount/HS_CoinImg");
        // Lerp covers a share of the remaining angle, so the turn slows down as Y nears 360. With
        // a DeltaTime of 0.02, a coin at 0 degrees moves by 7.2, but one at 180 moves by only 3.6.
        // X and Z are drawn towards 0 in the same way.
        coin.LocalAngles = Vector3.Lerp(coin.LocalAngles, new(0, 360, 0), Clock.DeltaTime);
    }

    // ---- Import of progress from another installation, after other code has passed it to CloudData

    private static SceneObject progressCards => field ??= Panel.Load("LoadProgress", GameView.HomePanel);

    /// <summary>
    /// The first access to either import dialog loads the "LoadProgress" panel under the home
    /// panel. The panel is then kept in a static field, so both dialogs come from the same loaded
    /// copy.
    /// </summary>
    public static SceneObject DataLoad_Alert => progressCards.GetWidget("DataLoad_Alert");
    public SceneObject LoadCancel_Alert => progressCards.GetWidget("LoadCancel_Alert");
    public Text txtDataLoad_Description => DataLoad_Alert.GetWidget<Text>("UpdateBg/TitleTxt");
    public Text txtLoadCancel_text => LoadCancel_Alert.GetWidget<Text>("Text");
    public Text txtLoadCancelAlert_Cancel => LoadCancel_Alert.GetWidget<Text>("Cancel/Label");

    /// <summary>
    /// Accepts the import. CloudData updates the preferences first, and only then are progress,
    /// lives, shop items, characters and the lobby position refreshed, so that whatever they read
    /// from the preferences is already the imported data. Moving a refresh ahead of that update
    /// could leave it with the old values.
    /// </summary>
    public void HS_CloudData_Retrive()
    {
        LeaderBoardTint.IsActive = DataLoad_Alert.IsActive = false;
        CloudData.UpdatePreferenceswithLoadedData();
        Hero.LoadProgress();
        Hero.Lives.CloudUpdateLifeCount();
        Hero.ShopItems.Create();
        Hero.OwnedCharacters.Load();
        GameView.Multiplayer.Lobby.StandWhereStored();
    }

    /// <summary>
    /// Declines the import for now. DataLoadCancel is handed over as a callback, so the switch to
    /// the second dialog is left to DialogAnimation and does not happen in this method.
    /// </summary>
    public void DataLoad_CancelAlert(bool sound) => DialogAnimation.Close(this, DataLoad_Alert.GetWidget("UpdateBg"), DataLoadCancel, sound);

    /// <summary>
    /// Swaps the import dialog for the one that asks for confirmation. The tint is switched on
    /// again, because the confirmation needs it as well.
    /// </summary>
    public void DataLoadCancel()
    {
        DataLoad_Alert.IsActive = false;
        LeaderBoardTint.IsActive = LoadCancel_Alert.IsActive = true;
    }

    /// <summary>
    /// Confirms that the progress is not wanted. It animates the whole dialog object with a named
    /// clip, whereas DataLoad_CancelAlert passes the "UpdateBg" child and no clip name.
    /// </summary>
    public void LoadCancelAlert_OK(bool sound) => DialogAnimation.Close(this, LoadCancel_Alert, CloseLoadOK_Alert, sound, "AlertDisappearToBottom");

    /// <summary>
    /// Ends the import without loading anything: both the confirmation and the tint go, and
    /// CloudUpdating is cleared.
    /// </summary>
    public void CloseLoadOK_Alert()
    {
        LeaderBoardTint.IsActive = LoadCancel_Alert.IsActive = CloudData.CloudUpdating = false;
        // Records in the preferences that the question has been dealt with. Set is followed by
        // Save so that the mark is written out at once.
        StoredPreferences.Set(Constants.CloudDataLoadedKey, 1);
        StoredPreferences.Save();
    }

    /// <summary>
    /// Takes back the refusal. Only the callback differs from LoadCancelAlert_OK: this one leads
    /// back to the import dialog instead of ending the import.
    /// </summary>
    public void LoadCancelAlert_Cancel(bool sound) => DialogAnimation.Close(this, LoadCancel_Alert, CloseLoadCancel_Alert, sound, "AlertDisappearToBottom");

    /// <summary>
    /// Mirrors DataLoadCancel: the confirmation goes, and the import dialog and tint come back, so
    /// the player can go round this loop any number of times.
    /// </summary>
    public void CloseLoadCancel_Alert()
    {
        LoadCancel_Alert.IsActive = false;
        LeaderBoardTint.IsActive = DataLoad_Alert.IsActive = true;
    }

    // ---- screens/home/HomeScreen.Offer.cs

    public void UpdateOfferBtnTime() => UpdateOfferTime();
    public void ShowOfferAlert() => OpenOffers();
    /// <summary>
    /// Asks only whether there is an unseen offer; showing the hand or the button is left to the
    /// caller.
    /// </summary>
    public bool canShowOfferBtnHandTabEnableWithTime() => HasUnseenOffer();

    public string getOfferTime() =>
        ShopScreen.getgetTimeStringFromMinutes(GameView.SpecialOffers.EndUnixSeconds, CurrentTime.GetUnixSeconds());

    // ---- levels/UnlockedFeatures.cs

    public void IsThereAnyAlertToDisplay() => Hero.UnlockedFeatures.UnlockOnHomeScreen();

    // ---- screens/home/LockedButtonToast.cs

    public static ref float UnlockToastTime => ref Current.lockedButtonToast.UnlockToastTime;
    /// <summary>
    /// This and the neighbouring refs lead into the toast object of the current screen, so time,
    /// object, text and image should be changed with its own logic in mind.
    /// </summary>
    public static ref SceneObject UnlockToast => ref Current.lockedButtonToast.UnlockToast;
    public static ref Text UnlockToastText => ref Current.lockedButtonToast.UnlockToastText;
    public static ref Image UnlockToastImg => ref Current.lockedButtonToast.UnlockToastImg;

    // ---- screens/home/WheelIconFlight.cs

    public static ref bool bLuckyWheelAnim => ref Current.wheelIconFlight.bLuckyWheelAnim;
    public static ref float luckyWheelAnimTimer => ref Current.wheelIconFlight.luckyWheelAnimTimer;
    /// <summary>
    /// Starts the flight on the same helper object whose flag, timer and widgets the surrounding
    /// refs expose.
    /// </summary>
    public static void StartLuckyWheelAnim() => Current.wheelIconFlight.Start();
    public static ref SceneObject LuckyWheenAnimImg => ref Current.wheelIconFlight.LuckyWheenAnimImg;
    public static ref Widget heartTransform => ref Current.wheelIconFlight.heartTransform;
    public static ref Widget luckyWheelTransform => ref Current.wheelIconFlight.luckyWheelTransform;
    public static ref Widget animWheelTransform => ref Current.wheelIconFlight.animWheelTransform;

    // ---- screens/home/PointingHands.cs

    public static ref SceneObject HandTapObjMission => ref Current.hands.GetHand(HomeButton.Missions);
    /// <summary>
    /// GetHand returns a ref to the place where the hand for that button is held, so assigning to
    /// this property replaces the hand for this button alone.
    /// </summary>
    public static ref SceneObject HandTapObjChase => ref Current.hands.GetHand(HomeButton.Chase);
    public static ref SceneObject HandTapObjMultiPlayer => ref Current.hands.GetHand(HomeButton.Races);
    public static ref SceneObject HandTapObjDailyChal => ref Current.hands.GetHand(HomeButton.DailyChallenges);
    public static ref SceneObject HandTapObjLuckyWheel => ref Current.hands.GetHand(HomeButton.LuckyWheel);
    public static ref SceneObject OfferbtnHandTap => ref Current.hands.GetHand(HomeButton.Offers);
    public static ref double AnimStartTime => ref Current.hands.AnimStartTime;
    internal static ref bool bHandTapAnimEnabledPrevScr => ref Current.hands.bHandTapAnimEnabledPrevScr;
    internal static ref bool bCanCheckHandAnimEvent => ref Current.hands.bCanCheckHandAnimEvent;
    internal static ref bool CanPointAtOffers => ref Current.hands.bCanPointAtOffers;

    // 0 if the player has started the game with a reminder for this button, otherwise 1.
    public static int Notification_Mission { get => GetReminderFlag(HomeButton.Missions); set => SetReminderFlag(HomeButton.Missions, value); }
    /// <summary>
    /// Neither accessor stores a number. Reading compares the button with the reminder held by the
    /// hands object, and writing is turned into an event on that object, so a value just written
    /// need not be the one read next.
    /// </summary>
    public static int Notification_Chase { get => GetReminderFlag(HomeButton.Chase); set => SetReminderFlag(HomeButton.Chase, value); }
    public static int Notification_Multiplayer { get => GetReminderFlag(HomeButton.Races); set => SetReminderFlag(HomeButton.Races, value); }
    public static int Notification_DailyChal { get => GetReminderFlag(HomeButton.DailyChallenges); set => SetReminderFlag(HomeButton.DailyChallenges, value); }
    public static int Notification_LuckyWheel { get => GetReminderFlag(HomeButton.LuckyWheel); set => SetReminderFlag(HomeButton.LuckyWheel, value); }

    /// <summary>
    /// There is a single ReminderButton to compare with. If it is Chase, Notification_Chase reads 0
    /// and the other four read 1.
    /// </summary>
    private static int GetReminderFlag(HomeButton button) => Current.hands.ReminderButton == button ? 0 : 1;

    /// <summary>
    /// Translates a written flag into a call on the hands object: 0 counts as a click on the
    /// reminder, and any other number ends the reminder.
    /// </summary>
    private static void SetReminderFlag(HomeButton button, int flag)
    {
        // A 0 is passed on whichever button has the reminder. Any other number matters only for
        // the button that has it: with the reminder on Chase, setting Notification_Mission to 1
        // does nothing, so one button cannot end the reminder of another.
        if (flag == 0) Current.hands.OnReminderClicked(button);
        else if (Current.hands.ReminderButton == button) Current.hands.OnHomeScreenLeft();
    }

    // ---- screens/home/HomeScreen.Widgets.cs

    public static ref Canvas cameraCanvas => ref Current.canvas;
    /// <summary>
    /// These are static refs to instance fields of the current screen. A caller that holds on to
    /// such a ref keeps pointing into the screen that was current when it was obtained.
    /// </summary>
    public static ref SceneObject DailyChallengeBtn => ref Current.dailyChallengesButton;
    public static ref SceneObject MultiplayerBtn => ref Current.racesButton;
    public static ref SceneObject MissionBtn => ref Current.missionsButton;
    public static ref SceneObject ChaseBtn => ref Current.chaseButton;
    public static ref SceneObject MoreGamesBtn => ref Current.moreGamesButton;
    public static ref SceneObject AllShareBtn => ref Current.inviteButton;
    public static ref SceneObject AchievementBtn => ref Current.achievementsButton;
    public static ref SceneObject LuckyWheelBtn => ref Current.luckyWheelButton;
    public static ref SceneObject FreeLivesBtn => ref Current.freeLivesButton;
    public static ref SceneObject OffersNowBtn => ref Current.offersButton;
    public static ref SceneObject LuckyWheelCount => ref Current.spinCountLabel;
    public static ref Text OffersNow_TimeValTxt => ref Current.offerTimeText;
    /// <summary>
    /// From here the refs are instance members and point to the fields of this very object, without
    /// the lookup through Current.
    /// </summary>
    public ref SceneObject MoreGamesNew => ref moreGamesBadge;
    public ref SceneObject ChaseBtnNew => ref chaseBadge;
    public ref SceneObject MpBtnNew => ref racesBadge;
    public ref SceneObject DcBtnNew => ref dailyChallengesBadge;
    public ref SceneObject MailBoxBGImage => ref mailCounter;
    public ref SceneObject DC_NotifyImg => ref challengeCounter;
    public ref Text MailBoxCount => ref mailCounterText;
    public ref Text DcNotifyTxt => ref challengeCounterText;

    public static GameView gameViewObj => GameView.Instance;
    /// <summary>
    /// The texts below are searched for by path on each read and not cached. The paths must match
    /// the names in the panel's widget tree, so renaming a widget there means changing its path
    /// here.
    /// </summary>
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
    /// <summary>
    /// The instance members search from this component's own Object, while the static texts above
    /// start at GameView.HomePanel.
    /// </summary>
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

    public ref bool ranStartupCheck => ref hasRunStartUpChecks;
    /// <summary>
    /// A ref to the flag itself, so setting it to false makes the screen regard the race
    /// leaderboard as not yet requested.
    /// </summary>
    public ref bool bFetchData => ref hasRequestedRaceLeaderboard;
    public ref bool canShowLuckyWheelCount => ref canShowSpinCount;
    public void EnableLuckyWheelNo() => ShowSpinCount();
    /// <summary>
    /// Goes through GameView.HomeScreen and does nothing if that is null, so it can be called while
    /// there is no home screen.
    /// </summary>
    public static void Hide8Buttons(bool isHidden) => GameView.HomeScreen?.SetButtonsHidden(isHidden);
    public static void Hide3Buttons(bool isHidden) => GameView.HomeScreen?.SetRunButtonsHidden(isHidden);

    /// <summary>
    /// Requests friends and mail and then has the mail lists created; the string is passed along
    /// with the request.
    /// </summary>
    public void StartCall()
    {
        Hero.FriendsClient.RequestFriendsAndMail("startCall_");
        Hero.Mail.CreateLists();
    }

    /// <summary>
    /// The button is shown exactly when RemoveAds returns false. This sets the state once, so it
    /// has to be called again after that answer changes.
    /// </summary>
    public void NativeAdObjectInit() => NativeAdGameBtn.IsActive = !GameView.RemoveAds();

    /// <summary>
    /// Copies the position of one of two placeholder objects: the button's own place while the
    /// offers button is visible, otherwise the place of the offers button, so that no gap is left.
    /// Nothing here watches the offers button, so call this again after showing or hiding it. Both
    /// objects must have a Widget, or the access throws.
    /// </summary>
    public void NativeAdGameBtnPosUpdate() =>
        NativeAdGameBtn.Get<Widget>()!.AnchoredPosition = (offersButton.IsActive ? tmpNativeAdGameBtn : tmpOfferNowBtn).Get<Widget>()!.AnchoredPosition;

    /// <summary>Does nothing, because its button is never shown.</summary>
    public void GG_Event(string unitId) { }
}

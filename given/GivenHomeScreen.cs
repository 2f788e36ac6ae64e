/*
 * Gives HomeScreen a second set of member names that forward to the screen, its dialogs, the
 * toast, the flight of the wheel icon and the pointing hands. Many instance members use the screen
 * they are called on, while static ones look up the current panel. Members that can't be called
 * directly are reached through the accessors in Private, whose refs let assignments land in the
 * real fields. Most button handlers hand a method to ButtonHandler instead of running it
 * themselves. Logic of its own lies mainly in the import of progress, which switches between two
 * cards, and in the mapping of reminders to 0 and 1.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Engine;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

public static class GivenHomeScreen
{
    /// <summary>
    /// Evaluated on each access and not cached, so these members follow the game when another one
    /// becomes current.
    /// </summary>
    private static RaceManager RaceManager => PelloranGame.CurrentOrUnused.RaceManager;
    private static Screens Screens => PelloranGame.CurrentOrUnused.Screens;

    extension(HomeScreen screen)
    {
        // ---- screens/home/HomeScreenDialogs.cs

        public void HS_ExitAlert() => CurrentDialogs.AskToQuit();
        public void HS_ExitAlert_OK() => CurrentDialogs.ConfirmQuit();
        // The closing method is passed uncalled, together with the sound flag, so it runs from
        // within CallToClose and not before it.
        public void HS_ExitAlert_Cancel(bool sound) => ButtonHandler.CallToClose(CurrentDialogs.CloseQuitDialog, sound);
        // Hides the dialog at once, without ButtonHandler and without a sound flag.
        // ForceCloseLeaderBoard and UpdateAlertClose bypass the handler in the same way.
        public void CloseExitAlert() => Private.HideQuitDialog(CurrentDialogs);
        // The method is handed over as a delegate, so the work of the press starts inside
        // ButtonHandler. Calling the method directly would skip whatever the handler does around a
        // press.
        public void HS_LeaderBoard() => ButtonHandler.Call(CurrentDialogs.OpenLeaderboardDialog);
        public void HS_LeaderBoardClose(bool sound) => ButtonHandler.CallToClose(CurrentDialogs.CloseLeaderboardDialog, sound);
        public void ForceCloseLeaderBoard() => Private.HideLeaderboardDialog(CurrentDialogs);
        public void HS_GoogleLeaderBoard() => ButtonHandler.Call(CurrentDialogs.OpenGlobalLeaderboards);
        public void HS_FBLeaderboardBtn() => ButtonHandler.Call(CurrentDialogs.OpenFriendLeaderboards);
        public void checkVersionUpdate() => CurrentDialogs.AnnounceNewerGameVersion();
        public void HS_Update() => ButtonHandler.Call(CurrentDialogs.OpenInstallPage);
        public void HS_UpdateAlertClose(bool sound) => ButtonHandler.CallToClose(CurrentDialogs.CloseNewVersionDialog, sound);
        public void UpdateAlertClose() => CurrentDialogs.HideNewVersionDialog();
        // Closes directly, while the counterparts for races and challenges go through
        // ButtonHandler.Call.
        public void HS_ChaseUnlockedClose() => CurrentDialogs.CloseChaseUnlockedDialog();
        public void HS_ChaseUnlockedPlay() => ButtonHandler.Call(CurrentDialogs.StartUnlockedChase);
        public void HS_MpUnlockedClose() => ButtonHandler.Call(CurrentDialogs.CloseRacesUnlockedDialog);
        public void HS_DcUnlockedClose() => ButtonHandler.Call(CurrentDialogs.CloseChallengesUnlockedDialog);
        // A ref to the field in HomeScreenDialogs: assigning to the property replaces the object
        // that the dialogs themselves work with, whereas setting IsActive on it only changes that
        // object.
        public static ref SceneObject LeaderBoardAnimOBJ => ref Private.leaderboardDialog(CurrentDialogs);
        public static ref SceneObject LeaderBoardTint => ref Private.backdrop(CurrentDialogs);
        public static ref SceneObject UpdateAlert => ref Private.newVersionDialog(CurrentDialogs);
        public static ref SceneObject ExitAlert => ref Private.quitDialog(CurrentDialogs);
        public static ref SceneObject ChaseUnlockedAlert => ref Private.chaseUnlockedDialog(CurrentDialogs);
        // Although this is an instance member, it reads the dialogs of the current panel and not
        // those of the screen it is called on. The same holds for the dialog handlers above.
        public ref SceneObject Go_MultiPlayerUnlocked => ref Private.racesUnlockedDialog(CurrentDialogs);
        public ref SceneObject Go_DailyChallengeUnlocked => ref Private.challengesUnlockedDialog(CurrentDialogs);

        // ---- screens/home/HomeScreen.Buttons.cs

        public void HS_ChaseBtn() => ButtonHandler.Call(screen.StartChase);
        public void HS_Missions()
        {
            // Stored before the press is handed on, so that OpenMissions already finds the mission
            // mode when it runs. Current is used without a null check, so a game has to be
            // running.
            PelloranGame.Current.nGameMode = (int)RunMode.Mission;
            ButtonHandler.Call(screen.OpenMissions);
        }
        public void HS_dailyCHallenge() => ButtonHandler.Call(screen.OpenDailyChallenges);
        public void HS_MultiplayerBtnEvent() => ButtonHandler.Call(screen.OpenRaces);
        public void HS_ShopBtn() => ButtonHandler.Call(screen.OpenShop);
        public void HS_CoinAdd() => ButtonHandler.Call(screen.OpenShopForCoins);
        public void HS_KeyAdd() => ButtonHandler.Call(screen.OpenShopForKeys);
        public void HS_FreeLives() => ButtonHandler.Call(screen.OpenShopForLives);
        public void HS_AddLife() => ButtonHandler.Call(screen.OpenLivesDialog);
        public void HS_LuckyWheel() => ButtonHandler.Call(screen.OpenLuckyWheel);
        public void HS_MenuBtn() => ButtonHandler.Call(screen.OpenCharacterMenu);
        public void HS_SettingsBtn() => ButtonHandler.Call(screen.OpenSettings);
        public void HS_AllShare() => ButtonHandler.Call(screen.InviteFriends);
        public void HS_SendLifeBtn() => ButtonHandler.Call(screen.OpenFriendsList);
        public void HS_MailBoxBtn() => ButtonHandler.Call(screen.OpenMailBox);
        public void HS_MoreGames() => ButtonHandler.Call(screen.OpenMoreGames);
        public void HS_Achievement() => ButtonHandler.Call(screen.OpenAchievements);

        // What closes is the page held by Screens; the screen instance plays no part. The flag
        // travels with the method as the second argument of Call.
        public void MoreGamesClose(bool sound) => ButtonHandler.Call(Screens.MoreGamesPage.Close, sound);

        /// <summary>Rotates the coin beside the number of coins by one frame.</summary>
        public void CoinRotateonAdd()
        {
            SceneObject coin = screen.Object.GetWidget("HS_CoinCount/HS_CoinImg");
            // Each frame covers a share of the remaining angle equal to the frame time, so the
            // coin turns fast at first and slows down towards 360 degrees. With frames of 0.02 s
            // and an angle that reads back as written, y goes from 0 to 7.2 and then to 7.2 +
            // 352.8 * 0.02 = 14.256. The x and z angles are drawn towards 0 in the same way.
            coin.LocalEulerAngles = Vector3.Lerp(coin.LocalEulerAngles, new(0, 360, 0), Clock.DeltaTime);
        }

        // ---- Import of progress from another installation, after other code has passed it to CloudData

        public static SceneObject DataLoad_Alert => progressCards.GetWidget("DataLoad_Alert");
        // An instance member, yet it comes from the static progressCards, so different screens get
        // the same card.
        public SceneObject LoadCancel_Alert => progressCards.GetWidget("LoadCancel_Alert");
        public Text txtDataLoad_Description => HomeScreen.DataLoad_Alert.GetWidget<Text>("UpdateBg/TitleTxt");
        public Text txtLoadCancel_text => screen.LoadCancel_Alert.GetWidget<Text>("Text");
        public Text txtLoadCancelAlert_Cancel => screen.LoadCancel_Alert.GetWidget<Text>("Cancel/Label");

        // Accepts the offered progress. The loaded data goes into the preferences first, and only
        // then are progress, lives, purchases, owned characters and the place in the lobby
        // refreshed. Moving a refresh ahead of that step would let it work with the values from
        // before the import.
        public void HS_CloudData_Retrive()
        {
            // The backdrop belongs to HomeScreenDialogs and not to the card, so it has to be
            // switched off separately.
            HomeScreen.LeaderBoardTint.IsActive = HomeScreen.DataLoad_Alert.IsActive = false;
            CloudData.UpdatePreferenceswithLoadedData();
            PelloranGame.Current.LoadPlayerProgress();
            Wallet.Lives.CloudUpdateLifeCount();
            PelloranGame.Current.PurchaseItemsDataSelectionFromFile();
            PelloranGame.Current.Profile.OwnedCharacters.Load();
            RaceManager.Lobby.StandWhereStored();
        }

        // Declining doesn't end the import yet: DataLoadCancel is handed over as the follow-up and
        // brings up the second card. The animation is applied to the child UpdateBg and not to the
        // whole card, and no clip is named, so the default of CloseWithAnimation applies.
        public void DataLoad_CancelAlert(bool sound) =>
            ButtonHandler.CallToClose(() => screen.CloseWithAnimation(HomeScreen.DataLoad_Alert.GetWidget("UpdateBg"), screen.DataLoadCancel), sound);

        // Replaces the first card with the one that asks for confirmation. The backdrop is
        // switched on explicitly, so it is on behind the second card whatever its state was
        // before.
        public void DataLoadCancel()
        {
            HomeScreen.DataLoad_Alert.IsActive = false;
            HomeScreen.LeaderBoardTint.IsActive = screen.LoadCancel_Alert.IsActive = true;
        }

        // Confirms the refusal. Here the whole card is animated, with a named clip, and
        // CloseLoadOK_Alert is the follow-up that finishes the import.
        public void LoadCancelAlert_OK(bool sound) =>
            ButtonHandler.CallToClose(() => screen.CloseWithAnimation(screen.LoadCancel_Alert, screen.CloseLoadOK_Alert, "AlertDisappearToBottom"), sound);

        public void CloseLoadOK_Alert()
        {
            // Ends the dialog and the cloud update together: one assignment sets the flag in
            // CloudData, the card and the backdrop to false.
            HomeScreen.LeaderBoardTint.IsActive = screen.LoadCancel_Alert.IsActive = CloudData.CloudUpdating = false;
            // The key is set to 1 although this path applies none of the loaded data, so it can't
            // be read as proof that progress was taken over. Save has to come after Set to include
            // the new value.
            SaveData.Set(Constants.CloudDataLoadedKey, 1);
            SaveData.Save();
        }

        // Takes back the refusal: it uses the same card and clip as LoadCancelAlert_OK, but the
        // follow-up leads back to the first card.
        public void LoadCancelAlert_Cancel(bool sound) =>
            ButtonHandler.CallToClose(() => screen.CloseWithAnimation(screen.LoadCancel_Alert, screen.CloseLoadCancel_Alert, "AlertDisappearToBottom"), sound);

        // Reverses DataLoadCancel, so the player faces the first choice again. Nothing is saved,
        // and CloudUpdating keeps its value because the import is still undecided.
        public void CloseLoadCancel_Alert()
        {
            screen.LoadCancel_Alert.IsActive = false;
            HomeScreen.LeaderBoardTint.IsActive = HomeScreen.DataLoad_Alert.IsActive = true;
        }

        // ---- screens/home/HomeScreen.Offer.cs

        public void UpdateOfferBtnTime() => Private.UpdateOfferTimeOnButton(screen);
        public void ShowOfferAlert() => ButtonHandler.Call(screen.OpenOffers);
        public bool canShowOfferBtnHandTabEnableWithTime() => Private.HasUnseenOffer(screen);

        // The end of the offer comes first and the present time second, both in Unix seconds, even
        // though the name of the called method speaks of minutes. Swapping them would reverse the
        // sign of the difference.
        public string getOfferTime() =>
            ShopScreen.getgetTimeStringFromMinutes(Screens.SpecialOffers.OfferEndUnixSeconds, CurrentTime.GetUnixSeconds());

        // ---- profile/UnlockedFeatures.cs

        public void IsThereAnyAlertToDisplay() => PelloranGame.Current.Profile.UnlockedFeatures.UnlockFeatureOnHomeScreen(PelloranGame.Current.Run.Kind);

        // ---- screens/home/LockedButtonToast.cs

        public static ref float UnlockToastTime => ref Private.secondsSinceShown(Private.lockedButtonToast(Current));
        // Takes two steps: one accessor fetches the toast component from the current screen, and
        // the next returns a ref to a field inside that component. The screen's field therefore
        // has to be filled before these properties are read.
        public static ref SceneObject UnlockToast => ref Private.toastWidget(Private.lockedButtonToast(Current));
        public static ref Text UnlockToastText => ref Private.text(Private.lockedButtonToast(Current));
        public static ref Image UnlockToastImg => ref Private.background(Private.lockedButtonToast(Current));

        // ---- screens/home/WheelIconFlight.cs

        public static ref bool bLuckyWheelAnim => ref Private.IsFlying(Private.wheelIconFlight(Current));
        public static ref float luckyWheelAnimTimer => ref Private.WheelIconFlight_elapsedSeconds(Private.wheelIconFlight(Current));
        // Only the component has to be fetched through an accessor; Start itself can be called
        // directly.
        public static void StartLuckyWheelAnim() => Private.wheelIconFlight(Current).Start();
        public static ref SceneObject LuckyWheenAnimImg => ref Private.iconObject(Private.wheelIconFlight(Current));
        public static ref Widget heartTransform => ref Private.lifeCounter(Private.wheelIconFlight(Current));
        public static ref Widget luckyWheelTransform => ref Private.wheelButton(Private.wheelIconFlight(Current));
        public static ref Widget animWheelTransform => ref Private.icon(Private.wheelIconFlight(Current));

        // ---- screens/home/PointingHands.cs

        public static ref SceneObject HandTapObjMission => ref Private.PointingHands_hands(Private.PointingHands(Current))[(int)HomeButton.Missions - 1];
        // The array has no place for the enum value 0, so a button's hand is at its numeric value
        // minus one: value 1 is at index 0. The order of HomeButton and that of the array must
        // stay in step, or a name would yield the hand of another button. The ref points at the
        // array element, so an assignment replaces the hand in the array.
        public static ref SceneObject HandTapObjChase => ref Private.PointingHands_hands(Private.PointingHands(Current))[(int)HomeButton.Chase - 1];
        public static ref SceneObject HandTapObjMultiPlayer => ref Private.PointingHands_hands(Private.PointingHands(Current))[(int)HomeButton.Races - 1];
        public static ref SceneObject HandTapObjDailyChal =>
            ref Private.PointingHands_hands(Private.PointingHands(Current))[(int)HomeButton.DailyChallenges - 1];
        public static ref SceneObject HandTapObjLuckyWheel => ref Private.PointingHands_hands(Private.PointingHands(Current))[(int)HomeButton.LuckyWheel - 1];
        public static ref SceneObject OfferbtnHandTap => ref Private.PointingHands_hands(Private.PointingHands(Current))[(int)HomeButton.Offers - 1];
        public static ref double AnimStartTime => ref Private.lastDialogChangeTime(Private.PointingHands(Current));
        // Refers to the storage behind a property of PointingHands, so a write takes effect
        // without running a setter. CanPointAtOffers below works the same way.
        internal static ref bool bHandTapAnimEnabledPrevScr => ref Private.WasMissionsHandShown(Private.PointingHands(Current));
        internal static ref bool bCanCheckHandAnimEvent => ref Private.isNextHandEventFirstOnScreen(Private.PointingHands(Current));
        internal static ref bool CanPointAtOffers => ref Private.CanPointAtOffers(Private.PointingHands(Current));

        // 0 if the player has started the game with a reminder for this button, otherwise 1.
        public static int Notification_Mission { get => GetReminderFlag(HomeButton.Missions); set => SetReminderFlag(HomeButton.Missions, value); }
        // Nothing is stored under this name. Reading and writing go through the helpers below,
        // which translate between the flag and the one reminder that PointingHands holds.
        public static int Notification_Chase { get => GetReminderFlag(HomeButton.Chase); set => SetReminderFlag(HomeButton.Chase, value); }
        public static int Notification_Multiplayer { get => GetReminderFlag(HomeButton.Races); set => SetReminderFlag(HomeButton.Races, value); }
        public static int Notification_DailyChal
        {
            get => GetReminderFlag(HomeButton.DailyChallenges);
            set => SetReminderFlag(HomeButton.DailyChallenges, value);
        }
        public static int Notification_LuckyWheel
        {
            get => GetReminderFlag(HomeButton.LuckyWheel);
            set => SetReminderFlag(HomeButton.LuckyWheel, value);
        }

        // ---- screens/home/HomeScreen.Widgets.cs

        public static ref Canvas cameraCanvas => ref Private.canvas(Current);
        // The static properties in this group refer to fields of the panel that is current at the
        // time of the call. Don't keep such a ref across a change of screen, as it would go on
        // pointing into the old one.
        public static ref SceneObject DailyChallengeBtn => ref Private.dailyChallengesButton(Current);
        public static ref SceneObject MultiplayerBtn => ref Private.racesButton(Current);
        public static ref SceneObject MissionBtn => ref Private.missionsButton(Current);
        public static ref SceneObject ChaseBtn => ref Private.chaseButton(Current);
        public static ref SceneObject MoreGamesBtn => ref Private.moreGamesButton(Current);
        public static ref SceneObject AllShareBtn => ref Private.inviteButton(Current);
        public static ref SceneObject AchievementBtn => ref Private.achievementsButton(Current);
        public static ref SceneObject LuckyWheelBtn => ref Private.luckyWheelButton(Current);
        public static ref SceneObject FreeLivesBtn => ref Private.freeLivesButton(Current);
        public static ref SceneObject OffersNowBtn => ref Private.offersButton(Current);
        public static ref SceneObject LuckyWheelCount => ref Private.spinCountLabel(Current);
        public static ref Text OffersNow_TimeValTxt => ref Private.remainingOfferTimeText(Current);
        // From here on the refs come from the screen the property is called on, unlike the static
        // ones above, which go to Current.
        public ref SceneObject MoreGamesNew => ref Private.moreGamesBadge(screen);
        public ref SceneObject ChaseBtnNew => ref Private.chaseBadge(screen);
        public ref SceneObject MpBtnNew => ref Private.racesBadge(screen);
        public ref SceneObject DcBtnNew => ref Private.dailyChallengesBadge(screen);
        public ref SceneObject MailBoxBGImage => ref Private.mailCounter(screen);
        public ref SceneObject DC_NotifyImg => ref Private.challengeCounter(screen);
        public ref Text MailBoxCount => ref Private.mailCounterText(screen);
        public ref Text DcNotifyTxt => ref Private.challengeCounterText(screen);

        // Yields null when no game is running, despite the non-nullable type. The private Screens
        // property differs in that it goes through CurrentOrUnused.
        public static Screens gameViewObj => PelloranGame.Current?.Screens!;
        // Searched by path on every read, so there is no field behind it to assign to, and the
        // path has to match the names in the layout. The lookup starts from Screens.HomeScreen and
        // not from Current.
        public static Text keyCount => Screens.HomeScreen.Object.GetWidget<Text>("HS_KeyCount");
        public static Text coinCount => Screens.HomeScreen.Object.GetWidget<Text>("HS_CoinCount");
        public static Text lifeCount => Screens.HomeScreen.Object.GetWidget<Text>("LifeIcon/LifeCount");
        public static Text luckyWheelCount => Screens.HomeScreen.Object.GetWidget<Text>("LuckyWheelCnt/Count");
        public static Text OffersNow_EndsInTxt => Screens.HomeScreen.Object.GetWidget<Text>("OffersNow/OfferEnds");
        public static Text dailychallengeText => Screens.HomeScreen.Object.GetWidget<Text>("DailyChallengeBtn/Label");
        public static Text MultiplayerTxt => Screens.HomeScreen.Object.GetWidget<Text>("MultiPlayerBtn/Label");
        public static Text missionText => Screens.HomeScreen.Object.GetWidget<Text>("Missions/Label");
        public static Text chaseText => Screens.HomeScreen.Object.GetWidget<Text>("ChaseBtn/Label");
        public static Text shopText => Screens.HomeScreen.Object.GetWidget<Text>("Shop_Icon/Label");
        public static Text menuText => Screens.HomeScreen.Object.GetWidget<Text>("menu_Icon/Label");
        public static Text UpdateAlertText => Screens.HomeScreen.Object.GetWidget<Text>("UpdateAlert/UpdateBg/TitleTxt");
        public static Text UpdateAlertBtnText => Screens.HomeScreen.Object.GetWidget<Text>("UpdateAlert/UpdateBg/OkBtn/Label");
        public static Text ExitAlertDesc => Screens.HomeScreen.Object.GetWidget<Text>("ExitAlert/Text");
        public static Text ExitAlertOk => Screens.HomeScreen.Object.GetWidget<Text>("ExitAlert/Ok/Label");
        public static Text ExitAlertCancel => Screens.HomeScreen.Object.GetWidget<Text>("ExitAlert/Cancel/Label");
        public static Text ChaseUnlockedTitleText => Screens.HomeScreen.Object.GetWidget<Text>("ChaseUnlockedAlert/Title");
        public static Text ChaseUnlockedPlayText => Screens.HomeScreen.Object.GetWidget<Text>("ChaseUnlockedAlert/PlayBtn/PlayTxt");
        // These lookups start at the object of the screen they are called on, so they work for a
        // screen that isn't the current panel.
        public SceneObject FBLogged => screen.Object.GetWidget("FB_Icon_Logged");
        public SceneObject FBNotLogged => screen.Object.GetWidget("FB_Icon_NotLogged");
        public SceneObject FBInviteHeartImg => screen.Object.GetWidget("FB_Icon_Logged/HeartImg");
        public SceneObject NativeAdGameBtn => screen.Object.GetWidget("GG_BtnObj");
        // Serves as a position mark: NativeAdGameBtnPosUpdate copies its anchored position to the
        // real button while the offers button is active.
        public SceneObject tmpNativeAdGameBtn => screen.Object.GetWidget("Tmp_GG_BtnObj");
        // The other position mark, used while the offers button is inactive.
        public SceneObject tmpOfferNowBtn => screen.Object.GetWidget("Tmp_OfferNow_BtnObj");
        public ClipPlayer ExitAlertAnim => screen.Object.GetWidget<ClipPlayer>("ExitAlert");
        public Text MoreGamesNewText => screen.Object.GetWidget<Text>("MoreGames/MoreGamesNewIMG/New");
        public Text ChaseBtnNewText => screen.Object.GetWidget<Text>("ChaseBtn/ChaseNewIMG/New");
        public Text MpBtnNewText => screen.Object.GetWidget<Text>("MultiPlayerBtn/MpNewIMG/New");
        public Text DcBtnNewText => screen.Object.GetWidget<Text>("DailyChallengeBtn/DcNewIMG/New");
        public Text MpUnlockAlertTitleTxt => screen.Object.GetWidget<Text>("MultiPlayerUnlockedAlert/Title");
        public Text MpUnlockPlay => screen.Object.GetWidget<Text>("MultiPlayerUnlockedAlert/PlayBtn/PlayTxt");
        public Text DcUnlockAlertTitleTxt => screen.Object.GetWidget<Text>("DailyChallengeUnlockedAlert/Title");
        public Text DcUnlockPlay => screen.Object.GetWidget<Text>("DailyChallengeUnlockedAlert/PlayBtn/PlayTxt");

        // ---- screens/home/HomeScreen.cs

        public ref bool ranStartupCheck => ref Private.hasOpenedDialogsAfterStartUp(screen);
        public ref bool bFetchData => ref Private.hasRequestedRaceLeaderboard(screen);
        public ref bool canShowLuckyWheelCount => ref Private.canShowSpinCount(screen);
        public void EnableLuckyWheelNo() => Private.ShowSpinCount(screen);
        // If the panel isn't found, the call has no effect and the request isn't remembered, so it
        // has to be repeated once the screen exists.
        public static void Hide8Buttons(bool isHidden) => Screens.FindPanel<HomeScreen>()?.SetButtonsHidden(isHidden);
        public static void Hide3Buttons(bool isHidden) => Screens.FindPanel<HomeScreen>()?.SetRunStartButtonsHidden(isHidden);

        // Works on PelloranGame.Current without a null check, so it may only be called while a
        // game is running.
        public void StartCall()
        {
            PelloranGame.Current.Online.FriendsClient.RequestFriendsAndMail("startCall_");
            PelloranGame.Current.Online.Mail.CreateMailBoxLists();
        }

        // Sets the state in both directions, so calling it again after the answer of RemoveAds has
        // changed shows or hides the button accordingly.
        public void NativeAdObjectInit() => screen.NativeAdGameBtn.IsActive = !Screens.RemoveAds();

        // With an active offers button, the button goes to the mark tmpNativeAdGameBtn; otherwise
        // it moves to tmpOfferNowBtn. The choice is made only at the time of the call, so call
        // this again after the offers button has been shown or hidden. The button and both marks
        // must carry a Widget, because its absence isn't checked.
        public void NativeAdGameBtnPosUpdate() =>
            screen.NativeAdGameBtn.Get<Widget>()!.AnchoredPosition = (Private.offersButton(screen).IsActive ? screen.tmpNativeAdGameBtn : screen.tmpOfferNowBtn).Get<Widget>()!.AnchoredPosition;

        /// <summary>Does nothing, because its button is never shown.</summary>
        public void GG_Event(string unitId) { }
    }

    /// <summary>
    /// Looked up on every access. PanelOrUnused covers the case without a home panel, which lets
    /// the static members above go without null checks of their own.
    /// </summary>
    private static HomeScreen Current => UnusedComponents.PanelOrUnused<HomeScreen>();
    /// <summary>
    /// Without a home panel the argument is null, and OrUnused has to deal with that. Callers
    /// therefore use the result without checking it.
    /// </summary>
    private static HomeScreenDialogs CurrentDialogs => UnusedComponents.OrUnused<HomeScreenDialogs>(Screens.FindPanel<HomeScreen>()?.Object);

    /// <summary>
    /// Loaded on first use and then kept in a static field, so the cards hold their state between
    /// calls. The parent is the home panel found at that first moment; later reads return the same
    /// object even if another panel has become current.
    /// </summary>
    private static SceneObject progressCards => field ??= Panel.Load("LoadProgress", Screens.FindPanel<HomeScreen>()?.Object);

    /// <summary>
    /// Compares with the single ReminderButton, so at most one of the buttons reads 0 at a time.
    /// With a reminder for Chase, Notification_Chase gives 0 and Notification_Mission gives 1.
    /// </summary>
    private static int GetReminderFlag(HomeButton button) => Private.PointingHands(Current).ReminderButton == button ? 0 : 1;

    /// <summary>
    /// Writing 0 is treated like a click on the reminder for this button. Any other number counts
    /// as 1 and acts only if the present reminder is for this button, so writing 1 for Chase leaves
    /// a reminder for Missions alone. The flag itself isn't kept: what is read back depends on what
    /// PointingHands makes of the call.
    /// </summary>
    private static void SetReminderFlag(HomeButton button, int flag)
    {
        if (flag == 0) Private.PointingHands(Current).OnReminderClicked(button);
        else if (Private.PointingHands(Current).ReminderButton == button) Private.PointingHands(Current).OnHomeScreenLeft();
    }

    /// <summary>
    /// Binds to members of other classes by name at run time. Unless Name is given, the accessor
    /// must be called exactly like its target, and the types must match too. The parameter's type
    /// decides where the member is looked up. Renaming a field in one of those classes still
    /// compiles, but the accessor then throws on its first call, so change both together.
    /// </summary>
    private static class Private
    {
        [UnsafeAccessor(Field)] public static extern ref SceneObject achievementsButton(HomeScreen owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject backdrop(HomeScreenDialogs owner);
        [UnsafeAccessor(Field)] public static extern ref Image background(LockedButtonToast owner);
        /// <summary>
        /// An auto-property keeps its value in a field with this pattern of name, which can't be
        /// written as a C# identifier and so has to be passed as text. Giving the property a field
        /// of its own would break the binding.
        /// </summary>
        [UnsafeAccessor(Field, Name = "<CanPointAtOffers>k__BackingField")] public static extern ref bool CanPointAtOffers(PointingHands owner);
        [UnsafeAccessor(Field)] public static extern ref bool canShowSpinCount(HomeScreen owner);
        [UnsafeAccessor(Field)] public static extern ref Canvas canvas(HomeScreen owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject challengeCounter(HomeScreen owner);
        [UnsafeAccessor(Field)] public static extern ref Text challengeCounterText(HomeScreen owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject challengesUnlockedDialog(HomeScreenDialogs owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject chaseBadge(HomeScreen owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject chaseButton(HomeScreen owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject chaseUnlockedDialog(HomeScreenDialogs owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject dailyChallengesBadge(HomeScreen owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject dailyChallengesButton(HomeScreen owner);
        [UnsafeAccessor(Field)] public static extern ref float secondsSinceShown(LockedButtonToast owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject freeLivesButton(HomeScreen owner);
        [UnsafeAccessor(Field)] public static extern ref bool isNextHandEventFirstOnScreen(PointingHands owner);
        /// <summary>
        /// Returns the component through which the hands and the reminder are reached, so the
        /// members for hands and the reminder flags depend on this binding.
        /// </summary>
        [UnsafeAccessor(Field, Name = "<PointingHands>k__BackingField")] public static extern ref PointingHands PointingHands(HomeScreen owner);
        [UnsafeAccessor(Field)] public static extern ref bool hasRequestedRaceLeaderboard(HomeScreen owner);
        [UnsafeAccessor(Field)] public static extern ref bool hasOpenedDialogsAfterStartUp(HomeScreen owner);
        /// <summary>
        /// With the kind Method the call runs the target on the owner, so parameters and return
        /// type must match its declaration.
        /// </summary>
        [UnsafeAccessor(Method)] public static extern bool HasUnseenOffer(HomeScreen owner);
        [UnsafeAccessor(Method)] public static extern void HideLeaderboardDialog(HomeScreenDialogs owner);
        [UnsafeAccessor(Method)] public static extern void HideQuitDialog(HomeScreenDialogs owner);
        [UnsafeAccessor(Field)] public static extern ref Widget icon(WheelIconFlight owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject iconObject(WheelIconFlight owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject inviteButton(HomeScreen owner);
        [UnsafeAccessor(Field, Name = "<IsFlying>k__BackingField")] public static extern ref bool IsFlying(WheelIconFlight owner);
        [UnsafeAccessor(Field)] public static extern ref double lastDialogChangeTime(PointingHands owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject leaderboardDialog(HomeScreenDialogs owner);
        [UnsafeAccessor(Field)] public static extern ref Widget lifeCounter(WheelIconFlight owner);
        [UnsafeAccessor(Field)] public static extern ref LockedButtonToast lockedButtonToast(HomeScreen owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject luckyWheelButton(HomeScreen owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject mailCounter(HomeScreen owner);
        [UnsafeAccessor(Field)] public static extern ref Text mailCounterText(HomeScreen owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject missionsButton(HomeScreen owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject moreGamesBadge(HomeScreen owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject moreGamesButton(HomeScreen owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject newVersionDialog(HomeScreenDialogs owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject offersButton(HomeScreen owner);
        [UnsafeAccessor(Field)] public static extern ref Text remainingOfferTimeText(HomeScreen owner);
        /// <summary>
        /// Name is needed because the accessor isn't called like the field. The ref is to the field
        /// holding the array, and callers index into it for a single hand.
        /// </summary>
        [UnsafeAccessor(Field, Name = "handWidgets")] public static extern ref SceneObject[] PointingHands_hands(PointingHands owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject quitDialog(HomeScreenDialogs owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject racesBadge(HomeScreen owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject racesButton(HomeScreen owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject racesUnlockedDialog(HomeScreenDialogs owner);
        [UnsafeAccessor(Method)] public static extern void ShowSpinCount(HomeScreen owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject spinCountLabel(HomeScreen owner);
        [UnsafeAccessor(Field)] public static extern ref Text text(LockedButtonToast owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject toastWidget(LockedButtonToast owner);
        [UnsafeAccessor(Method)] public static extern void UpdateOfferTimeOnButton(HomeScreen owner);
        [UnsafeAccessor(Field, Name = "<WasMissionsHandShown>k__BackingField")]
        public static extern ref bool WasMissionsHandShown(PointingHands owner);
        [UnsafeAccessor(Field)] public static extern ref Widget wheelButton(WheelIconFlight owner);
        [UnsafeAccessor(Field)] public static extern ref WheelIconFlight wheelIconFlight(HomeScreen owner);
        /// <summary>
        /// The prefix only serves the accessor's own name; the binding uses elapsedSeconds.
        /// </summary>
        [UnsafeAccessor(Field, Name = "elapsedSeconds")] public static extern ref float WheelIconFlight_elapsedSeconds(WheelIconFlight owner);
    }
}

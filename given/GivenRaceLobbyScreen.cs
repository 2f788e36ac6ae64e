/*
 * Gives RaceLobbyScreen a further set of member names through an extension block and forwards them
 * to the lobby, its waiting room display and its league progress display. Instance members work on
 * the screen they are called on, while static members that need a screen take the current lobby.
 * Non-public fields and methods are reached through the accessors in Private; field accessors
 * return a ref, so callers read and write the owner's own field. Values that have no field on
 * those objects live in State, one per screen, or in static fields shared by all screens.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Engine;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

public static class GivenRaceLobbyScreen
{
    /// <summary>
    /// Looked up again on each read instead of being stored, so the members below follow a change
    /// of the current game.
    /// </summary>
    private static RaceManager RaceManager => PelloranGame.CurrentOrUnused.RaceManager;

    /// <summary>
    /// Members of this block are called as if RaceLobbyScreen declared them, either on an instance
    /// or on the type name. An accessible member of RaceLobbyScreen that fits the same call takes
    /// precedence, so adding one there with a name used here silently redirects the callers.
    /// </summary>
    extension(RaceLobbyScreen screen)
    {
        // ---- race/PlayerLeague.EntryFee.cs

        public ref int nFreeTrialCnt => ref Private.FreeRacesLeft(RaceManager.PlayerLeague);

        // ---- screens/race/lobby/RaceLobbyScreen.Search.cs

        public void setMP_PlayCanvasData(bool bAnim) => screen.SetSearchMode(bAnim);
        // The flag answers whether the race price is shown: true makes it visible, false hides it.
        public void FreeTrialOrCoin(bool val) => Private.SetRacePriceVisible(screen, val);
        public void MP_BtnPlacementPercentage(bool bPlaceIt) => Private.SetSideButtonsVisible(screen, bPlaceIt);
        public void setMP_NotEnoughCoinAlert(int nCoin) => Private.ShowNotEnoughCoinsDialog(screen, nCoin);
        // CloseNotEnoughCoinsDialog is handed over as a delegate, not called here, so
        // ButtonHandler.CallToClose decides when it runs. CloseAlertAfterTime takes the direct way
        // to HideNotEnoughCoinsDialog, without a button handler in between.
        public void setNotEnough_Later(bool sound) => ButtonHandler.CallToClose(screen.CloseNotEnoughCoinsDialog, sound);
        public void CloseAlertAfterTime() => Private.HideNotEnoughCoinsDialog(screen);
        // Needs a ClipPlayer on the dialog's object. The ! only silences the compiler's null
        // warning, so a missing player still ends in a NullReferenceException.
        public bool isAnimPlaying() => Private.notEnoughCoinsDialog(screen).Get<ClipPlayer>()!.IsPlaying;
        public void UpdateAlertOk() => ButtonHandler.Call(screen.OpenInstallPage);
        public void UpdateAlertClose() => screen.CloseNewVersionDialog();

        // ---- screens/race/lobby/WaitingRoomDisplay.cs

        // The lobby, or an unused one before the game has started.
        internal static RaceLobbyScreen Lobby => UnusedComponents.OrUnused<RaceLobbyScreen>(RaceManager.Lobby?.Object);
        // The ref points into the State of this screen, so an assignment lasts as long as that
        // state does. AutoMaticScrollMovement passes on the waiting room alone and doesn't hand
        // this value over.
        public ref float fScr_ContentSource => ref GetState(screen).fScr_ContentSource;
        public ref float fScr_ContentDest => ref GetState(screen).fScr_ContentDest;
        // Takes two steps: the first accessor fetches the waiting room from the screen, the second
        // returns a ref to a field inside it. The screen's waitingRoom must therefore be set
        // before this is read, which holds for all members that go through it.
        public ref float scrollMoveTime => ref Private.cardSwingPhase(Private.waitingRoom(screen));
        public ref List<SceneObject> PlayerListInScroll => ref Private.playerCards(Private.waitingRoom(screen));
        // The lobby is looked up when the property is read, and the ref belongs to that lobby's
        // waiting room. Don't keep the ref across a change of lobby, because it would go on
        // pointing into the earlier one.
        public static ref SceneObject pLoadingImage => ref Private.loadingIcon(Private.waitingRoom(RaceLobbyScreen.Lobby));
        public static ref SceneObject pPlayersCount => ref Private.playerCountPanel(Private.waitingRoom(RaceLobbyScreen.Lobby));
        public static ref SceneObject playerStatus => ref Private.messageContainer(Private.waitingRoom(RaceLobbyScreen.Lobby));
        public static ref Text pTextTimeVal => ref Private.countdownText(Private.waitingRoom(RaceLobbyScreen.Lobby));
        public static ref Text pWaitingPlayerText => ref Private.waitingText(Private.waitingRoom(RaceLobbyScreen.Lobby));
        // The two counts change places on the way: the room size comes first here but last in
        // ShowOccupiedSeats. For 2 players in a room of 4, the call (4, 2) becomes playerCount 2
        // and seatCount 4.
        public void MP_OnJoinedCanvasData(int nRoomLength, byte nRoomCurrentLength) =>
            Private.ShowOccupiedSeats(Private.waitingRoom(screen), nRoomCurrentLength, nRoomLength);
        // Makes the same call as MP_OnJoinedCanvasData, including the swapped arguments, so a
        // change to one belongs in both.
        public void MP_OnJoinedCliendCanvasData(int nRoomLength, byte nRoomCurrentLength) =>
            Private.ShowOccupiedSeats(Private.waitingRoom(screen), nRoomCurrentLength, nRoomLength);
        // The waiting text shows while the counts differ: 3 of 4 makes it visible, 4 of 4 hides
        // it. The test is for inequality, so a count above the room size would show it too.
        public void MP_Set_CurrentPlayerCount(int nCurrentPlayersLength, int nRoomLength) =>
            Private.SetWaitingTextVisible(Private.waitingRoom(screen), nCurrentPlayersLength != nRoomLength);
        // The flag is inverted: false makes the countdown visible and true hides it.
        public void MP_DisableWaitingForPlayers(bool nAnim) => Private.SetCountdownVisible(Private.waitingRoom(screen), !nAnim);
        public void CreateScrollViewOfJoinedPlayers() => Private.CreatePlayerCards(Private.waitingRoom(screen));
        public void AutoMaticScrollMovement() => Private.SwingPlayerCards(Private.waitingRoom(screen));
        public void setPlayerCanvasData(string status) => Private.AddMessage(Private.waitingRoom(screen), status);

        // ---- screens/race/lobby/LeagueProgressDisplay.cs

        public static ref bool bPrgoressGreen => ref Private.isLevelBarAnimating(Private.leagueProgress(RaceLobbyScreen.Lobby));
        // This flag belongs to the league bar, while bPrgoressGreen belongs to the level bar. To
        // switch it on, use setLeagueProgress, which goes through StartLeagueBarAnimation instead
        // of only setting the flag.
        public static ref bool bLeagueProgress => ref Private.isLeagueBarAnimating(Private.leagueProgress(RaceLobbyScreen.Lobby));
        public static ref float fGreenProgress => ref Private.levelBarTargetFillAmount(Private.leagueProgress(RaceLobbyScreen.Lobby));
        public static ref float fGreenProgressTime => ref Private.levelBarElapsedSeconds(Private.leagueProgress(RaceLobbyScreen.Lobby));
        // Despite the likeness to fGreenProgress, this is the elapsed time of the league bar and
        // not its target. The pairs are fGreenProgress (target) with fGreenProgressTime (time) for
        // the level bar, and nProgressfillSize_Stage (target) with fLeagueProgress (time) for the
        // league bar.
        public static ref float fLeagueProgress => ref Private.leagueBarElapsedSeconds(Private.leagueProgress(RaceLobbyScreen.Lobby));
        public static ref float nProgressfillSize_Stage => ref Private.leagueBarTargetFillAmount(Private.leagueProgress(RaceLobbyScreen.Lobby));
        public static ref float nLeagueRewardCoinAnimTime => ref Private.coinFlightProgress(Private.leagueProgress(RaceLobbyScreen.Lobby));
        public static ref int nAnimCurrentRewardPoint => ref Private.pointCounterTargetPoints(Private.leagueProgress(RaceLobbyScreen.Lobby));
        public static ref List<LeagueStepAnimation> mLeagueNameObj => ref Private.leagueStepAnimations(Private.leagueProgress(RaceLobbyScreen.Lobby));
        // True means the new level has had its animation already. StandWhereStored sets it for
        // that reason, so that imported progress isn't celebrated.
        public ref bool bLevelUpOnceAnim => ref Private.hasAnimatedNewLevel(Private.leagueProgress(screen));
        public ref bool bLevelUpTextAnim => ref Private.isLevelNumberAnimating(Private.leagueProgress(screen));
        public ref float nLevelAnimTime => ref Private.levelNumberElapsedSeconds(Private.leagueProgress(screen));
        public ref float fNextLeagueNameTime => ref Private.leagueNameJumpElapsedSeconds(Private.leagueProgress(screen));
        public ref bool bLeagueNameAnim => ref Private.isLeagueNameJumping(Private.leagueProgress(screen));
        public static ref Text pCurrentLeagueText => ref Private.leagueTitleText(Private.leagueProgress(RaceLobbyScreen.Lobby));
        public static ref Text pTextLevelNumber => ref Private.levelText(Private.leagueProgress(RaceLobbyScreen.Lobby));
        public static ref Image pImageLevelProgress => ref Private.levelBar(Private.leagueProgress(RaceLobbyScreen.Lobby));
        public static ref Image pLeagueStatus => ref Private.leagueBar(Private.leagueProgress(RaceLobbyScreen.Lobby));
        public static ref Text pLevelCurrPoints => ref Private.currentPointsText(Private.leagueProgress(RaceLobbyScreen.Lobby));
        public static ref Text PLevelTotPoints => ref Private.requiredPointsText(Private.leagueProgress(RaceLobbyScreen.Lobby));
        public static ref Text pStageCoins => ref Private.leagueRewardText(Private.leagueProgress(RaceLobbyScreen.Lobby));
        public void setMP_LeagueInfo() => Private.UpdateLeagueAndLevelTexts(Private.leagueProgress(screen));
        // Reports the change with hasNewLevel false, so the display is told that no level was
        // gained. setMP_LeagueInfo is narrower and asks for the league and level texts alone.
        public void MP_SetLeagueCanvasData() => Private.leagueProgress(screen).OnLeagueProgressChanged(hasNewLevel: false);
        // Changes the flag and nothing else: fGreenProgress and fGreenProgressTime keep the values
        // they had, so a caller that wants a different target or start time has to set them
        // itself.
        public static void setLevelProgressAnim(bool bAnim) => RaceLobbyScreen.bPrgoressGreen = bAnim;
        // The two directions aren't symmetrical. Starting is left to the display's own
        // StartLeagueBarAnimation, while stopping clears the flag here and leaves the bar's target
        // and elapsed time as they are.
        public static void setLeagueProgress(bool bAnim)
        {
            if (bAnim) Private.StartLeagueBarAnimation(Private.leagueProgress(RaceLobbyScreen.Lobby));
            else RaceLobbyScreen.bLeagueProgress = false;
        }

        public void drawLevProgress() => Private.AnimateLevelBar(Private.leagueProgress(screen));
        public void drawLevelNameAnim() => Private.AnimateLevelNumber(Private.leagueProgress(screen));
        public void drawLeagueProgress() => Private.AnimateLeagueBar(Private.leagueProgress(screen));
        public void MP_LeagueNameAnim() => Private.AnimateLeagueSteps(Private.leagueProgress(screen));
        public void DrawNextLeagueNameAnim() => Private.AnimateNextLeagueName(Private.leagueProgress(screen));
        public void drawLeagueRewardCoinAnim() => Private.AnimateLeagueReward(Private.leagueProgress(screen));

        /// <summary>Lets a single coin fly instead of the whole reward, and ends the celebration.</summary>
        public void setStageUPcoinAnim()
        {
            RaceResultScreen.ShowFlyingCoin(new(100, 200, 0), new(251, 430, 0));
            Private.EndNewLeagueCelebration(Private.leagueProgress(screen));
        }

        // ---- screens/race/lobby/RaceLobbyScreen.cs

        internal RewardAnimation? CoinAnimation => screen.Object.Get<RewardAnimation>();

        // Does nothing when there is no lobby, because it asks RaceManager.Lobby directly and
        // stops at null. The static refs around it go through Lobby instead, which supplies an
        // unused screen in that case.
        public static void updateCoinValue() => RaceManager.Lobby?.UpdateCoinCounter();
        public static ref SceneObject pNotEnoughAlert => ref Private.notEnoughCoinsDialog(RaceLobbyScreen.Lobby);
        public static ref SceneObject pLifeImg => ref Private.lifeIcon(RaceLobbyScreen.Lobby);
        public static ref SceneObject pKeyImg => ref Private.keyIcon(RaceLobbyScreen.Lobby);
        public static ref SceneObject pCoinImg => ref Private.coinIcon(RaceLobbyScreen.Lobby);
        public static ref Text pPay_CoinCount => ref Private.entryFeeText(RaceLobbyScreen.Lobby);
        public static ref Text txtCoinCount => ref Private.coinCounter(RaceLobbyScreen.Lobby);
        public ref SceneObject MP_RankObj => ref Private.rankCard(screen);
        public ref SceneObject MP_PointsObj => ref Private.pointsCard(screen);
        public ref SceneObject Go_UpdateAlert => ref Private.gameUpdateDialog(screen);
        public ref SceneObject Go_SignIn => ref Private.signInDialog(screen);
        public ref SceneObject Go_FreeTrial => ref Private.freeRaceDisplay(screen);
        public ref SceneObject LeaderBoardBtn => ref Private.leaderboardButton(screen);
        // Presents a bool as a number. Reading gives 1 or 0, and writing turns the hint on for
        // exactly 1, so a written 2 counts as false and reads back as 0.
        public int nplayBtnHandTap { get => Private.isPlayButtonHintNeeded(screen) ? 1 : 0; set => Private.isPlayButtonHintNeeded(screen) = value == 1; }
        public ref bool bCanShowHandOnPlay => ref Private.isPlayButtonHintVisible(screen);
        // Translates the rotating icon into a number: -1 when none rotates, otherwise 1 for life,
        // 2 for key and 3 for coin. Array.IndexOf gives -1 for an icon outside the list, which
        // comes out as 0, so 0 and -1 mean different things.
        public int nAnimVal =>
            Private.rotatingTopBarIcon(screen) is null ? -1 : 1 + Array.IndexOf([Private.lifeIcon(screen), Private.keyIcon(screen), Private.coinIcon(screen)], Private.rotatingTopBarIcon(screen));
        public ref float fTopImageAnimTime => ref Private.iconRotationElapsedSeconds(screen);
        public void DrawTopBarImageAnim() => Private.RotateTopBarIcon(screen);
        public void setMP_CanvasData() => screen.ResetLobby();
        public void MpHome_AllShare() => ButtonHandler.Call(screen.InviteFriends);
        public void MP_HomeBtnEvent() => screen.GoHome();
        public void YourRankData() => screen.UpdateRankAndPointsCards();
        // The null is no missing argument: IsSignInRequestDue is a static method, and the
        // accessor's first parameter serves only to tell the runtime which type declares it.
        public bool canShow_Go_SignInAlert() => Private.IsSignInRequestDue(null);
        public void SignInOkEvent() => screen.SignIn();
        public void CloseSignInAlert() => ButtonHandler.Call(screen.CloseSignInDialog);
        // The second argument is worked out at the moment of the call, so it is false if a race
        // start is imminent just then, even if that changes before the delegate runs.
        public void ShowSignInalertBtn() => ButtonHandler.Call(screen.OpenLeaderboard, !RaceManager.IsRaceStartImminent);

        /// <summary>Updates league and level after progress was imported. The difference isn't celebrated.</summary>
        internal void StandWhereStored()
        {
            // Has to come first, because the next line copies the level that this call loads.
            RaceManager.PlayerLeague.LoadLeagueProgress();
            // Makes the previous level equal to the loaded one. With a loaded level of 7 both are
            // 7, so comparing them shows no gain; without this line the old value would remain and
            // the import could look like a rise.
            RaceManager.CurrentRace.nPrevLevel = RaceManager.PlayerLeague.CurrentLeagueLevel;
            RaceManager.PlayerLeague.MarkLeagueAsSeen();
            // Marks the level animation as already done, which covers the level in the same way as
            // MarkLeagueAsSeen covers the league.
            screen.bLevelUpOnceAnim = true;
        }
        // Held in State and not taken from a scene object, so it is the zero vector until someone
        // assigns it, and assigning it moves nothing by itself.
        public ref Vector3 ObjPos => ref GetState(screen).ObjPos;
        public ref Vector3 ObjScale => ref GetState(screen).ObjScale;
        // Found by its path in the lobby's object tree on each read. Renaming or moving an object
        // on that path breaks the lookup without a compiler error, and the same goes for the other
        // path lookups here.
        public static Text txtLifeCount => RaceLobbyScreen.Lobby.Object.GetWidget<Text>("TopBar/Image_life/count");
        public static Text txtKeyCount => RaceLobbyScreen.Lobby.Object.GetWidget<Text>("TopBar/Image_key/count");
        // The last part of the path is the name of a child of Content, so this gives the card
        // called 0, not whichever child comes first.
        public SceneObject Go_PlayerScroll => screen.Object.GetWidget("Scroll View/Viewport/Content/0");
        public SceneObject ParentObjectForPlayerScroll => screen.Object.GetWidget("Scroll View/Viewport/Content");
        public SceneObject Go_SignInAlert => screen.Object.GetWidget("SignInBG/SignInAlert");
        public SceneObject backBtn => screen.Object.GetWidget("Home_Btn");
        public Text FreeTrialTxt => screen.Object.GetWidget<Text>("FreeTrialCount");
        // Reads the Text on the child Count, whereas FreeTrialTxt reads the one on the parent
        // object FreeTrialCount. The names are easily confused, since this property is called like
        // the parent.
        public Text FreeTrialCount => screen.Object.GetWidget<Text>("FreeTrialCount/Count");
        public Text RecommendTxt => screen.Object.GetWidget<Text>("UpdateAlert/UpdateBg/RecommendText");
        public Text descriptionTxt => screen.Object.GetWidget<Text>("UpdateAlert/UpdateBg/TitleTxt");
        public Text UpdateTxt => screen.Object.GetWidget<Text>("UpdateAlert/UpdateBg/OkBtn/OkTxt");
        // Both buttons of the dialog have a label object named OkTxt, so only the LaterBtn part of
        // the path tells this one from UpdateTxt.
        public Text LaterTxt => screen.Object.GetWidget<Text>("UpdateAlert/UpdateBg/LaterBtn/OkTxt");
        public ref bool bCancelBtn => ref GetState(screen).bCancelBtn;
        // The name on the right is the private static field of the enclosing class, not this
        // property, so the property doesn't call itself. The three properties below work the same
        // way, and all four share one value between all screens.
        public static ref bool bZoomAnim => ref bZoomAnim;
        public static ref bool bCreatePlayerStatus => ref bCreatePlayerStatus;
        public static ref SceneObject? LeagueImage => ref LeagueImage;
        public static ref float waitTime => ref waitTime;
    }

    /// <summary>
    /// Static, so these values outlive a single lobby: a new screen finds them as the last one left
    /// them, unlike the values in State.
    /// </summary>
    private static bool bZoomAnim, bCreatePlayerStatus;
    private static SceneObject? LeagueImage;
    /// <summary>
    /// Starts at 1000 once per program run and isn't reset when a new lobby appears.
    /// </summary>
    private static float waitTime = 1000;

    /// <summary>
    /// Must keep a parameterless constructor, because GetOrCreateValue creates the object through
    /// it.
    /// </summary>
    private sealed class State
    {
        /// <summary>
        /// The two ends start out symmetrical around zero: a largest card angle of 10 would give
        /// -10 and 10. The initializers run once for each screen, when its state is created.
        /// </summary>
        public float fScr_ContentSource = -WaitingRoomDisplay.LargestCardAngle, fScr_ContentDest = WaitingRoomDisplay.LargestCardAngle;
        public Vector3 ObjPos, ObjScale;
        public bool bCancelBtn;
    }

    /// <summary>
    /// Finds the state by the identity of the screen and holds the screen weakly, so an entry
    /// doesn't keep a discarded lobby in memory and disappears along with it.
    /// </summary>
    private static readonly ConditionalWeakTable<RaceLobbyScreen, State> states = [];
    /// <summary>
    /// Creates the state on first use, so even a mere read of one of its values adds an entry.
    /// Later calls for the same screen return the same object, which is what makes the refs into it
    /// lasting. A null screen throws.
    /// </summary>
    private static State GetState(RaceLobbyScreen screen) => states.GetOrCreateValue(screen);

    /// <summary>
    /// The runtime binds these declarations by name and signature when they are first used. A
    /// member that is renamed or changes its type in the owner still compiles here but then throws
    /// a missing field or missing method exception, so both sides have to change together.
    /// </summary>
    private static class Private
    {
        /// <summary>
        /// For a method accessor, the first parameter is the object it is called on and the rest
        /// must match the target's parameters in type and order.
        /// </summary>
        [UnsafeAccessor(Method)] public static extern void AddMessage(WaitingRoomDisplay owner, string message);
        [UnsafeAccessor(Method)] public static extern void AnimateLeagueBar(LeagueProgressDisplay owner);
        [UnsafeAccessor(Method)] public static extern void AnimateLeagueReward(LeagueProgressDisplay owner);
        [UnsafeAccessor(Method)] public static extern void AnimateLeagueSteps(LeagueProgressDisplay owner);
        [UnsafeAccessor(Method)] public static extern void AnimateLevelBar(LeagueProgressDisplay owner);
        [UnsafeAccessor(Method)] public static extern void AnimateLevelNumber(LeagueProgressDisplay owner);
        [UnsafeAccessor(Method)] public static extern void AnimateNextLeagueName(LeagueProgressDisplay owner);
        [UnsafeAccessor(Field)] public static extern ref float cardSwingPhase(WaitingRoomDisplay owner);
        [UnsafeAccessor(Field)] public static extern ref Text coinCounter(RaceLobbyScreen owner);
        [UnsafeAccessor(Field)] public static extern ref float coinFlightProgress(LeagueProgressDisplay owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject coinIcon(RaceLobbyScreen owner);
        [UnsafeAccessor(Field)] public static extern ref Text countdownText(WaitingRoomDisplay owner);
        [UnsafeAccessor(Method)] public static extern void CreatePlayerCards(WaitingRoomDisplay owner);
        [UnsafeAccessor(Field)] public static extern ref Text currentPointsText(LeagueProgressDisplay owner);
        [UnsafeAccessor(Method)] public static extern void EndNewLeagueCelebration(LeagueProgressDisplay owner);
        [UnsafeAccessor(Field)] public static extern ref Text entryFeeText(RaceLobbyScreen owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject freeRaceDisplay(RaceLobbyScreen owner);
        /// <summary>
        /// FreeRacesLeft is an auto-property, so the accessor names the field the compiler
        /// generates for it. Writing through this ref skips the property's setter. Turning the
        /// property into one with a hand-written field would break the name.
        /// </summary>
        [UnsafeAccessor(Field, Name = "<FreeRacesLeft>k__BackingField")] public static extern ref int FreeRacesLeft(PlayerLeague owner);
        [UnsafeAccessor(Field)] public static extern ref bool hasAnimatedNewLevel(LeagueProgressDisplay owner);
        [UnsafeAccessor(Method)] public static extern void HideNotEnoughCoinsDialog(RaceLobbyScreen owner);
        [UnsafeAccessor(Field)] public static extern ref float iconRotationElapsedSeconds(RaceLobbyScreen owner);
        [UnsafeAccessor(Field)] public static extern ref bool isLeagueBarAnimating(LeagueProgressDisplay owner);
        [UnsafeAccessor(Field)] public static extern ref bool isLeagueNameJumping(LeagueProgressDisplay owner);
        [UnsafeAccessor(Field)] public static extern ref bool isLevelBarAnimating(LeagueProgressDisplay owner);
        [UnsafeAccessor(Field)] public static extern ref bool isLevelNumberAnimating(LeagueProgressDisplay owner);
        [UnsafeAccessor(Field)] public static extern ref bool isPlayButtonHintNeeded(RaceLobbyScreen owner);
        [UnsafeAccessor(Field)] public static extern ref bool isPlayButtonHintVisible(RaceLobbyScreen owner);
        /// <summary>
        /// Bound as a static method, so the first argument is used for its type alone and may be
        /// null.
        /// </summary>
        [UnsafeAccessor(StaticMethod)] public static extern bool IsSignInRequestDue(RaceLobbyScreen? type);
        [UnsafeAccessor(Field)] public static extern ref SceneObject keyIcon(RaceLobbyScreen owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject leaderboardButton(RaceLobbyScreen owner);
        [UnsafeAccessor(Field)] public static extern ref Image leagueBar(LeagueProgressDisplay owner);
        [UnsafeAccessor(Field)] public static extern ref float leagueBarElapsedSeconds(LeagueProgressDisplay owner);
        [UnsafeAccessor(Field)] public static extern ref float leagueBarTargetFillAmount(LeagueProgressDisplay owner);
        [UnsafeAccessor(Field)] public static extern ref float leagueNameJumpElapsedSeconds(LeagueProgressDisplay owner);
        [UnsafeAccessor(Field)] public static extern ref LeagueProgressDisplay leagueProgress(RaceLobbyScreen owner);
        [UnsafeAccessor(Field)] public static extern ref Text leagueRewardText(LeagueProgressDisplay owner);
        [UnsafeAccessor(Field)] public static extern ref List<LeagueStepAnimation> leagueStepAnimations(LeagueProgressDisplay owner);
        [UnsafeAccessor(Field)] public static extern ref Text leagueTitleText(LeagueProgressDisplay owner);
        [UnsafeAccessor(Field)] public static extern ref Image levelBar(LeagueProgressDisplay owner);
        [UnsafeAccessor(Field)] public static extern ref float levelBarElapsedSeconds(LeagueProgressDisplay owner);
        [UnsafeAccessor(Field)] public static extern ref float levelBarTargetFillAmount(LeagueProgressDisplay owner);
        [UnsafeAccessor(Field)] public static extern ref float levelNumberElapsedSeconds(LeagueProgressDisplay owner);
        [UnsafeAccessor(Field)] public static extern ref Text levelText(LeagueProgressDisplay owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject lifeIcon(RaceLobbyScreen owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject loadingIcon(WaitingRoomDisplay owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject messageContainer(WaitingRoomDisplay owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject notEnoughCoinsDialog(RaceLobbyScreen owner);
        [UnsafeAccessor(Field)] public static extern ref List<SceneObject> playerCards(WaitingRoomDisplay owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject playerCountPanel(WaitingRoomDisplay owner);
        [UnsafeAccessor(Field)] public static extern ref int pointCounterTargetPoints(LeagueProgressDisplay owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject pointsCard(RaceLobbyScreen owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject rankCard(RaceLobbyScreen owner);
        [UnsafeAccessor(Field)] public static extern ref Text requiredPointsText(LeagueProgressDisplay owner);
        [UnsafeAccessor(Method)] public static extern void RotateTopBarIcon(RaceLobbyScreen owner);
        /// <summary>
        /// Null while no icon rotates, which nAnimVal relies on for its -1.
        /// </summary>
        [UnsafeAccessor(Field)] public static extern ref SceneObject? rotatingTopBarIcon(RaceLobbyScreen owner);
        [UnsafeAccessor(Method)] public static extern void SetCountdownVisible(WaitingRoomDisplay owner, bool isVisible);
        [UnsafeAccessor(Method)] public static extern void SetRacePriceVisible(RaceLobbyScreen owner, bool isVisible);
        [UnsafeAccessor(Method)] public static extern void SetSideButtonsVisible(RaceLobbyScreen owner, bool areVisible);
        [UnsafeAccessor(Method)] public static extern void SetWaitingTextVisible(WaitingRoomDisplay owner, bool isVisible);
        [UnsafeAccessor(Method)] public static extern void ShowNotEnoughCoinsDialog(RaceLobbyScreen owner, int missingCoins);
        [UnsafeAccessor(Method)] public static extern void ShowOccupiedSeats(WaitingRoomDisplay owner, int playerCount, int seatCount);
        [UnsafeAccessor(Field)] public static extern ref SceneObject signInDialog(RaceLobbyScreen owner);
        [UnsafeAccessor(Method)] public static extern void StartLeagueBarAnimation(LeagueProgressDisplay owner);
        [UnsafeAccessor(Method)] public static extern void SwingPlayerCards(WaitingRoomDisplay owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject gameUpdateDialog(RaceLobbyScreen owner);
        [UnsafeAccessor(Method)] public static extern void UpdateLeagueAndLevelTexts(LeagueProgressDisplay owner);
        [UnsafeAccessor(Field)] public static extern ref WaitingRoomDisplay waitingRoom(RaceLobbyScreen owner);
        [UnsafeAccessor(Field)] public static extern ref Text waitingText(WaitingRoomDisplay owner);
    }
}

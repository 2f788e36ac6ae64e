/*
 * Gives the lobby, its waiting room and its league progress display a second set of names.
 * Instance members act on their own screen, while static ones go through Lobby, which returns the
 * current lobby or a cached spare. Most state is handed out by reference, so a write takes effect
 * in the part that owns it. Texts and objects without a field are looked up by their path in the
 * scene on each read.
 */
using Engine;
using System.Numerics;

namespace Game;

public sealed partial class RaceLobbyScreen
{
    internal ref bool CanRecommendUpdate => ref canRecommendUpdate;

    // ---- race/screens/RaceLobbyScreen.Search.cs

    internal EntryFeeAnimation FeeAnimation => entryFeeAnimation;
    internal void ShowEntryFee(int fee) => AnimateEntryFee(fee);
    internal void CloseLobby() => Close();

    /// <summary>
    /// Holds the trials that are left, not those already used.
    /// </summary>
    public ref int nFreeTrialCnt => ref freeTrialsLeft;
    public void setMP_PlayCanvasData(bool bAnim) => SetSearchMode(bAnim);
    public void FreeTrialOrCoin(bool val) => SetPriceVisible(val);
    public void MP_BtnPlacementPercentage(bool bPlaceIt) => SetSideButtonsVisible(bPlaceIt);
    public void setMP_NotEnoughCoinAlert(int nCoin) => ShowMissingCoins(nCoin);
    public void setNotEnough_Later(bool sound) => CloseNotEnoughCoinsDialog(sound);
    public void CloseAlertAfterTime() => HideNotEnoughCoinsDialog();
    /// <summary>
    /// Needs a ClipPlayer on the dialog: the exclamation mark only quiets the compiler and doesn't
    /// check anything at run time.
    /// </summary>
    public bool isAnimPlaying() => notEnoughCoinsDialog.Get<ClipPlayer>()!.IsPlaying;
    public void UpdateAlertOk() => OpenInstallPage();
    public void UpdateAlertClose() => CloseNewVersionDialog();

    // ---- race/screens/WaitingRoomDisplay.cs

    // The lobby, or an unused one before the game has started.
    internal static RaceLobbyScreen Lobby => RaceManager.Lobby ?? (unusedLobby ??= new());
    /// <summary>
    /// Cached so that repeated calls before the start reach the same object. Nothing copies its
    /// state to the real lobby.
    /// </summary>
    private static RaceLobbyScreen? unusedLobby;

    /// <summary>
    /// The two ends of the card swing lie at equal angles on either side of 0.
    /// </summary>
    public float fScr_ContentSource = -WaitingRoomDisplay.LargestCardAngle, fScr_ContentDest = WaitingRoomDisplay.LargestCardAngle;
    public ref float scrollMoveTime => ref waitingRoom.CardSwingPhase;
    public ref List<SceneObject> PlayerListInScroll => ref waitingRoom.PlayerCards;
    /// <summary>
    /// The static references below are resolved through Lobby at each access. Don't hold on to one
    /// while the lobby may be replaced, because it would still point into the former one.
    /// </summary>
    public static ref SceneObject pLoadingImage => ref Lobby.waitingRoom.LoadingIcon;
    public static ref SceneObject pPlayersCount => ref Lobby.waitingRoom.PlayerCountPanel;
    public static ref SceneObject playerStatus => ref Lobby.waitingRoom.MessageContainer;
    public static ref Text pTextTimeVal => ref Lobby.waitingRoom.CountdownText;
    public static ref Text pWaitingPlayerText => ref Lobby.waitingRoom.WaitingText;
    /// <summary>
    /// The argument order is reversed here: ShowSeats takes the number of players first and the
    /// number of seats second.
    /// </summary>
    public void MP_OnJoinedCanvasData(int nRoomLength, byte nRoomCurrentLength) => waitingRoom.ShowSeats(nRoomCurrentLength, nRoomLength);
    public void MP_OnJoinedCliendCanvasData(int nRoomLength, byte nRoomCurrentLength) => waitingRoom.ShowSeats(nRoomCurrentLength, nRoomLength);
    /// <summary>
    /// The waiting text is shown while the two numbers differ: 3 players in a room for 4 show it, 4
    /// in a room for 4 hide it.
    /// </summary>
    public void MP_Set_CurrentPlayerCount(int nCurrentPlayersLength, int nRoomLength) => waitingRoom.ShowWaitingText(nCurrentPlayersLength != nRoomLength);
    /// <summary>
    /// The flag is inverted on the way: true hides the countdown and false shows it.
    /// </summary>
    public void MP_DisableWaitingForPlayers(bool nAnim) => waitingRoom.ShowCountdown(!nAnim);
    public void CreateScrollViewOfJoinedPlayers() => waitingRoom.ShowPlayers();
    internal void RemovePlayerCards() => waitingRoom.HidePlayers();
    public void AutoMaticScrollMovement() => waitingRoom.SwingCards();
    public void setPlayerCanvasData(string status) => waitingRoom.ShowMessage(status);

    // ---- race/screens/LeagueProgressDisplay.cs

    public static ref bool bPrgoressGreen => ref Lobby.leagueProgress.IsLevelBarAnimating;
    /// <summary>
    /// Setting this flag directly skips RestartLeagueBar; setLeagueProgress is the way to begin the
    /// animation anew.
    /// </summary>
    public static ref bool bLeagueProgress => ref Lobby.leagueProgress.IsLeagueBarAnimating;
    public static ref float fGreenProgress => ref Lobby.leagueProgress.LevelBarTargetFill;
    public static ref float fGreenProgressTime => ref Lobby.leagueProgress.LevelBarElapsedSeconds;
    /// <summary>
    /// Despite its name this is the elapsed time of the league bar in seconds. The fill that the
    /// bar moves towards is nProgressfillSize_Stage.
    /// </summary>
    public static ref float fLeagueProgress => ref Lobby.leagueProgress.LeagueBarElapsedSeconds;
    public static ref float nProgressfillSize_Stage => ref Lobby.leagueProgress.LeagueBarTargetFill;
    public static ref float nLeagueRewardCoinAnimTime => ref Lobby.leagueProgress.CoinFlightProgress;
    /// <summary>
    /// Refers to the number the counter is heading for, which needn't be the one on the screen.
    /// </summary>
    public static ref int nAnimCurrentRewardPoint => ref Lobby.leagueProgress.PointCounterTarget;
    public static ref List<LeagueStepAnimation> mLeagueNameObj => ref Lobby.leagueProgress.LeagueSteps;
    public ref bool bLevelUpOnceAnim => ref leagueProgress.HasAnimatedNewLevel;
    public ref bool bLevelUpTextAnim => ref leagueProgress.IsLevelNumberAnimating;
    public ref float nLevelAnimTime => ref leagueProgress.LevelNumberElapsedSeconds;
    public ref float fNextLeagueNameTime => ref leagueProgress.LeagueNameElapsedSeconds;
    public ref bool bLeagueNameAnim => ref leagueProgress.IsLeagueNameJumping;
    public static ref Text pCurrentLeagueText => ref Lobby.leagueProgress.LeagueTitle;
    public static ref Text pTextLevelNumber => ref Lobby.leagueProgress.LevelText;
    public static ref Image pImageLevelProgress => ref Lobby.leagueProgress.LevelBar;
    public static ref Image pLeagueStatus => ref Lobby.leagueProgress.LeagueBar;
    public static ref Text pLevelCurrPoints => ref Lobby.leagueProgress.CurrentPoints;
    public static ref Text PLevelTotPoints => ref Lobby.leagueProgress.RequiredPoints;
    public static ref Text pStageCoins => ref Lobby.leagueProgress.LeagueReward;
    public void setMP_LeagueInfo() => leagueProgress.ShowTexts();
    /// <summary>
    /// Reports the change with hasNewLevel false, so a refresh through this method isn't announced
    /// as a new level.
    /// </summary>
    public void MP_SetLeagueCanvasData() => leagueProgress.OnProgressChanged(hasNewLevel: false);
    /// <summary>
    /// Only switches the flag. Unlike setLeagueProgress it restarts nothing, so target and elapsed
    /// time must be set separately through fGreenProgress and fGreenProgressTime.
    /// </summary>
    public static void setLevelProgressAnim(bool bAnim) => bPrgoressGreen = bAnim;
    /// <summary>
    /// Starting and stopping aren't symmetrical: a start goes through RestartLeagueBar, whereas a
    /// stop only clears the flag and leaves the elapsed time and the target fill as they are.
    /// </summary>
    public static void setLeagueProgress(bool bAnim)
    {
        if (bAnim) Lobby.leagueProgress.RestartLeagueBar();
        else bLeagueProgress = false;
    }

    public void drawLevProgress() => leagueProgress.MoveLevelBar();
    public void drawLevelNameAnim() => leagueProgress.MoveLevelNumber();
    public void drawLeagueProgress() => leagueProgress.MoveLeagueBar();
    public void MP_LeagueNameAnim() => leagueProgress.MoveLeagueSteps();
    public void DrawNextLeagueNameAnim() => leagueProgress.MoveLeagueName();
    public void drawLeagueRewardCoinAnim() => leagueProgress.MoveLeagueReward();

    /// <summary>Lets a single coin fly instead of the whole reward, and ends the celebration.</summary>
    public void setStageUPcoinAnim()
    {
        // The first vector is where the coin starts, the second where it lands.
        RaceResultScreen.ShowFlyingCoin(new(100, 200, 0), new(251, 430, 0));
        // Follows in the same call, so nothing here waits for the coin to land.
        leagueProgress.FinishCelebration();
    }

    // ---- race/screens/RaceLobbyScreen.cs

    internal RewardAnimation? CoinAnimation => Object.Get<RewardAnimation>();

    public static void updateCoinValue() => Lobby.UpdateCoinCounter();
    public static ref SceneObject pNotEnoughAlert => ref Lobby.notEnoughCoinsDialog;
    public static ref SceneObject pLifeImg => ref Lobby.lifeIcon;
    public static ref SceneObject pKeyImg => ref Lobby.keyIcon;
    public static ref SceneObject pCoinImg => ref Lobby.coinIcon;
    public static ref Text pPay_CoinCount => ref Lobby.entryFeeText;
    public static ref Text txtCoinCount => ref Lobby.coinCounter;
    public ref SceneObject MP_RankObj => ref rankCard;
    public ref SceneObject MP_PointsObj => ref pointsCard;
    public ref SceneObject Go_UpdateAlert => ref updateDialog;
    public ref SceneObject Go_SignIn => ref signInDialog;
    public ref SceneObject Go_FreeTrial => ref freeTrialDisplay;
    public ref SceneObject LeaderBoardBtn => ref leaderboardButton;
    /// <summary>
    /// Presents the flag as a number. Only exactly 1 switches the hint on; 0, 2 or -1 all switch it
    /// off, and reading gives 1 or 0.
    /// </summary>
    public int nplayBtnHandTap { get => isPlayHintNeeded ? 1 : 0; set => isPlayHintNeeded = value == 1; }
    public ref bool bCanShowHandOnPlay => ref isPlayHintVisible;
    /// <summary>
    /// Yields -1 when no icon is rotating, 1 for life, 2 for key and 3 for coin. An icon outside
    /// the list would give 0, because IndexOf returns -1 and 1 is added. The order of the list
    /// therefore fixes the numbers.
    /// </summary>
    public int nAnimVal => rotatingIcon is null ? -1 : 1 + Array.IndexOf([lifeIcon, keyIcon, coinIcon], rotatingIcon);
    /// <summary>
    /// Time in seconds, not an angle.
    /// </summary>
    public ref float fTopImageAnimTime => ref iconRotationSeconds;
    public void DrawTopBarImageAnim() => RotateTopBarIcon();
    public void setMP_CanvasData() => ResetLobby();
    public void MpHome_AllShare() => InviteFriends();
    public void MP_HomeBtnEvent() => GoHome();
    public void YourRankData() => UpdateRankAndPoints();
    public bool canShow_Go_SignInAlert() => IsSignInRequestDue();
    public void SignInOkEvent() => SignIn();
    public void CloseSignInAlert() => CloseSignInDialog();
    public void ShowSignInalertBtn() => OpenLeaderboard();

    /// <summary>Updates league and level after progress was imported. The difference isn't celebrated.</summary>
    internal void StandWhereStored()
    {
        // Has to come first, because the next step copies the level that this loads.
        RaceData.LoadLeagueProgress();
        // With the previous level equal to the current one, no rise is left to celebrate. If
        // stored level 7 has just been loaded, both are 7.
        RaceData.nPrevLevel = RaceData.CurrentLeagueLevel;
        // Does for the league what the line above does for the level, and likewise relies on the
        // loaded progress.
        RaceData.MarkLeagueAsSeen();
        // Marks the level animation as already done, so that the imported level isn't treated as
        // newly reached.
        bLevelUpOnceAnim = true;
    }

    public Vector3 ObjPos, ObjScale;
    /// <summary>
    /// This and the lookups below depend on the names in the scene: renaming or moving a widget
    /// there means changing the path here. Each read searches again, so keep the result if it is
    /// needed often.
    /// </summary>
    public static Text txtLifeCount => Lobby.Object.GetWidget<Text>("TopBar/Image_life/count");
    public static Text txtKeyCount => Lobby.Object.GetWidget<Text>("TopBar/Image_key/count");
    /// <summary>
    /// The child named "0" is the first card by name, inside the container that
    /// ParentObjectForPlayerScroll returns.
    /// </summary>
    public SceneObject Go_PlayerScroll => Object.GetWidget("Scroll View/Viewport/Content/0");
    public SceneObject ParentObjectForPlayerScroll => Object.GetWidget("Scroll View/Viewport/Content");
    public SceneObject Go_SignInAlert => Object.GetWidget("SignInBG/SignInAlert");
    public SceneObject backBtn => Object.GetWidget("Home_Btn");
    public Text FreeTrialTxt => Object.GetWidget<Text>("FreeTrialCount");
    public Text FreeTrialCount => Object.GetWidget<Text>("FreeTrialCount/Count");
    public Text RecommendTxt => Object.GetWidget<Text>("UpdateAlert/UpdateBg/RecommendText");
    public Text descriptionTxt => Object.GetWidget<Text>("UpdateAlert/UpdateBg/TitleTxt");
    public Text UpdateTxt => Object.GetWidget<Text>("UpdateAlert/UpdateBg/OkBtn/OkTxt");
    /// <summary>
    /// Both button labels are called OkTxt, so only the LaterBtn part of the path tells this one
    /// from UpdateTxt.
    /// </summary>
    public Text LaterTxt => Object.GetWidget<Text>("UpdateAlert/UpdateBg/LaterBtn/OkTxt");
    public bool bCancelBtn;
    /// <summary>
    /// Being static, these flags outlive a single lobby and keep their values when another is
    /// created.
    /// </summary>
    public static bool bZoomAnim, bCreatePlayerStatus;
}

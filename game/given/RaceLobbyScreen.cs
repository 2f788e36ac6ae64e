using Engine;
using System.Numerics;

namespace Game;

public sealed partial class RaceLobbyScreen
{
    // ---- race/screens/RaceLobbyScreen.Play.cs

    public ref int nFreeTrialCnt => ref FreeTrialsLeft;
    public float fScr_ContentSource = -MaxCardAngle, fScr_ContentDest = MaxCardAngle;
    public ref float scrollMoveTime => ref cardSwingPhase;
    public ref List<SceneObject> PlayerListInScroll => ref playerCards;
    public void setMP_PlayCanvasData(bool bAnim) => SetSearchMode(bAnim);
    public void FreeTrialOrCoin(bool val) => SetPriceVisible(val);
    public static void updateCoinValue() => UpdateCoinCounter();
    public void MP_OnJoinedCanvasData(int nRoomLength, byte nRoomCurrentLength) => ShowPlayerCount(nRoomCurrentLength, nRoomLength);
    public void MP_Set_CurrentPlayerCount(int nCurrentPlayersLength, int nRoomLength) => UpdateWaitingText(nCurrentPlayersLength, nRoomLength);
    public void CreateScrollViewOfJoinedPlayers() => CreatePlayerCards();
    public void AutoMaticScrollMovement() => SwingPlayerCards();
    public void setPlayerCanvasData(string status) => AddMessage(status);
    public void setMP_NotEnoughCoinAlert(int nCoin) => ShowMissingCoins(nCoin);
    public void setNotEnough_Later(bool sound) => CloseNotEnoughCoinsDialog(sound);
    public void CloseAlertAfterTime() => HideNotEnoughCoinsDialog();
    public void UpdateAlertOk() => OpenInstallPage();
    public void UpdateAlertClose() => CloseNewVersionDialog();

    public void MP_OnJoinedCliendCanvasData(int nRoomLength, byte nRoomCurrentLength) => ShowPlayerCount(nRoomCurrentLength, nRoomLength);
    public void MP_DisableWaitingForPlayers(bool nAnim) => GameView.SetVisible(StartCountdownText.Object.Parent, !nAnim);
    public bool isAnimPlaying() => notEnoughCoinsDialog.Get<ClipPlayer>()!.IsPlaying;

    // ---- race/screens/RaceLobbyScreen.Progress.cs

    public static ref bool bPrgoressGreen => ref isLevelBarAnimating;
    public static ref bool bLeagueProgress => ref isLeagueBarAnimating;
    public static ref float fGreenProgress => ref levelBarTargetFill;
    public static ref float fGreenProgressTime => ref levelBarElapsedSeconds;
    public static ref float fLeagueProgress => ref leagueBarElapsedSeconds;
    public static ref float nProgressfillSize_Stage => ref leagueBarTargetFill;
    public static ref float nLeagueRewardCoinAnimTime => ref coinFlightProgress;
    public static ref int nAnimCurrentRewardPoint => ref pointCounterTarget;
    public static ref List<LeagueStepAnimation> mLeagueNameObj => ref leagueStepAnimations;
    public ref bool bLevelUpOnceAnim => ref HasAnimatedNewLevel;
    public ref bool bLevelUpTextAnim => ref isLevelNumberAnimating;
    public ref float nLevelAnimTime => ref levelNumberElapsedSeconds;
    public int nAnimVal => rotatingIcon is null ? -1 : 1 + Array.IndexOf([lifeIcon, keyIcon, coinIcon], rotatingIcon);
    public ref float fTopImageAnimTime => ref iconElapsedSeconds;
    public ref float fNextLeagueNameTime => ref leagueNameElapsedSeconds;
    public ref bool bLeagueNameAnim => ref isLeagueNameJumping;
    public void MP_SetLeagueCanvasData() => UpdateLeagueBarTarget();
    public static void setLevelProgressAnim(bool bAnim) => isLevelBarAnimating = bAnim;
    public static void setLeagueProgress(bool bAnim)
    {
        if (bAnim) StartLeagueBarAnimation();
        else isLeagueBarAnimating = false;
    }

    public void drawLevProgress() => AnimateLevelBar();
    public void drawLevelNameAnim() => AnimateLevelNumber();
    public void drawLeagueProgress() => AnimateLeagueBar();
    public void MP_LeagueNameAnim() => AnimateLeagueSteps();
    public void DrawNextLeagueNameAnim() => AnimateNextLeagueName();
    public void DrawTopBarImageAnim() => RotateTopBarIcon();
    public void drawLeagueRewardCoinAnim() => AnimateLeagueReward();

    /// <summary>Lets a single coin fly instead of the whole reward, and ends the celebration.</summary>
    public void setStageUPcoinAnim()
    {
        Hero.ShowFlyingCoin(new(100, 200, 0), new(251, 430, 0));
        EndCelebration();
    }

    // ---- race/screens/RaceLobbyScreen.cs

    public static ref SceneObject pLoadingImage => ref loadingIcon;
    public static ref SceneObject pPlayersCount => ref playerCountPanel;
    public static ref SceneObject playerStatus => ref MessageContainer;
    public static ref SceneObject pNotEnoughAlert => ref notEnoughCoinsDialog;
    public static ref SceneObject pLifeImg => ref lifeIcon;
    public static ref SceneObject pKeyImg => ref keyIcon;
    public static ref SceneObject pCoinImg => ref coinIcon;
    public static ref Text pTextTimeVal => ref StartCountdownText;
    public static ref Text pWaitingPlayerText => ref waitingText;
    public static ref Text pCurrentLeagueText => ref leagueTitleText;
    public static ref Text pTextLevelNumber => ref LevelText;
    public static ref Text pPay_CoinCount => ref entryFeeText;
    public static ref Text txtCoinCount => ref CoinCounterText;
    public static ref Image pImageLevelProgress => ref levelBar;
    public static ref Image pLeagueStatus => ref leagueBar;
    public static ref Text pLevelCurrPoints => ref currentPointsText;
    public static ref Text PLevelTotPoints => ref requiredPointsText;
    public static ref Text pStageCoins => ref leagueRewardText;
    public ref SceneObject MP_RankObj => ref RankCard;
    public ref SceneObject MP_PointsObj => ref pointsCard;
    public ref SceneObject Go_UpdateAlert => ref NewVersionDialog;
    public ref SceneObject Go_SignIn => ref signInDialog;
    public ref SceneObject Go_FreeTrial => ref freeTrialDisplay;
    public ref SceneObject LeaderBoardBtn => ref leaderboardButton;
    public int nplayBtnHandTap { get => isPlayHintNeeded ? 1 : 0; set => isPlayHintNeeded = value == 1; }
    public ref bool bCanShowHandOnPlay => ref isPlayHintVisible;
    public void setMP_CanvasData() => ResetLobby();
    public void setMP_LeagueInfo() => UpdateLeagueTexts();
    public void MP_BtnPlacementPercentage(bool bPlaceIt) => SetSideButtonsVisible(bPlaceIt);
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
        LoadLeagueProgress();
        (RaceData.PreviousLeague, RaceData.PreviousLevel, HasAnimatedNewLevel) = (RaceData.CurrentLeague, RaceData.CurrentLevel, true);
        PreferenceStore.Set(Constants.PreviousLeagueKey, RaceData.PreviousLeague);
    }

    public Vector3 ObjPos, ObjScale;
    public static Text txtLifeCount => GameView.Multiplayer.LobbyPanel.GetWidget<Text>("TopBar/Image_life/count");
    public static Text txtKeyCount => GameView.Multiplayer.LobbyPanel.GetWidget<Text>("TopBar/Image_key/count");
    public SceneObject Go_PlayerScroll => Object.GetWidget("Scroll View/Viewport/Content/0");
    public SceneObject ParentObjectForPlayerScroll => Object.GetWidget("Scroll View/Viewport/Content");
    public SceneObject Go_SignInAlert => Object.GetWidget("SignInBG/SignInAlert");
    public SceneObject backBtn => Object.GetWidget("Home_Btn");
    public Text FreeTrialTxt => Object.GetWidget<Text>("FreeTrialCount");
    public Text FreeTrialCount => Object.GetWidget<Text>("FreeTrialCount/Count");
    public Text RecommendTxt => Object.GetWidget<Text>("UpdateAlert/UpdateBg/RecommendText");
    public Text descriptionTxt => Object.GetWidget<Text>("UpdateAlert/UpdateBg/TitleTxt");
    public Text UpdateTxt => Object.GetWidget<Text>("UpdateAlert/UpdateBg/OkBtn/OkTxt");
    public Text LaterTxt => Object.GetWidget<Text>("UpdateAlert/UpdateBg/LaterBtn/OkTxt");
    public bool bCancelBtn;
    public static bool bZoomAnim, bCreatePlayerStatus;
}

using Engine;

namespace Game;

public sealed partial class MissionResultScreen
{
    private static MissionResultScreen Current => PanelComponent.OrUnused<MissionResultScreen>(GameView.MissionResultPanel);

    // ---- alerts/MissionResultScreen.Board.cs

    public void GetFriendsallData() => UpdateLeaderboards();
    public void AssignDataForFriendsScroll() => RequestRowUpdate();
    public void MsnFriendsTab() => OpenFriendsTab();
    public void MsnWorldTab() => OpenBestPlayersTab();
    public void Alt_missionCompletedScrollDataSel() => ShowNewLeaderboards();

    public static SceneObject? Lb_MsnFriends => GameView.MissionResultPanel?.GetWidget("FriendsTab");
    public static SceneObject? Lb_MsnWorld => GameView.MissionResultPanel?.GetWidget("WorldTab");
    public static Text? F_MsnFriendsTxt => Lb_MsnFriends?.GetWidget<Text>("F_FriendsTxt");
    public static Text? F_MsnWorldTxt => Lb_MsnWorld?.GetWidget<Text>("F_WorldTxt");

    public static SceneObject? MsnLB_RetryBtn => hung?.GetWidget("RetryBtn");
    public static Text? MsnLB_RetryTxt => MsnLB_RetryBtn?.GetWidget<Text>("retryTxt");
    public static SceneObject? Msn_FInviteBtn => hung?.GetWidget("FInviteBtn");
    public static Text? Msn_FInviteTxt => Msn_FInviteBtn?.GetWidget<Text>("FInviteTxt");
    public static Text? Msn_NoInternetTxt => hung?.GetWidget<Text>("Connection");
    public SceneObject? gLoading_Img => resultLists.Object.GetWidget("Loading_Img");
    public SceneObject? go_MissionFriendsScroll => resultLists.Object.GetWidget("List");
    public SceneObject? ParentObj => resultLists.Object.GetWidget("List/Rows");

    /// <summary>The first row of the list. The other rows are copies of it.</summary>
    public SceneObject? OrigFrndObj => ParentObj!.Children[0];

    private static SceneObject? hung => GameView.MissionResultPanel?.FindInChildren<ResultLists>(includeHidden: true)?.Object;

    public void MsnLb_RetryBtn() => resultLists.Retry();
    public void draw_MissionGameOverScreen() => ShowNewLeaderboards();

    // ---- alerts/MissionResultScreen.Widgets.cs

    public static ref Text Msn_MissionScoreNumber => ref Current.scoreText;
    public static ref Text Msn_MissionFailed => ref Current.failureText;
    public static ref Text Msn_TotalScoreTxt => ref Current.totalScoreLabel;
    public static ref SceneObject GreyThreeStars => ref Current.GreyStars;
    public static ref SceneObject Star1 => ref Current.firstStar;
    public static ref SceneObject Star2 => ref Current.secondStar;
    public static ref SceneObject Star3 => ref Current.thirdStar;
    public static ref ClipPlayer Star1Anim => ref Current.star1Animation;
    public static ref ClipPlayer Star2Anim => ref Current.star2Animation;
    public static ref ClipPlayer Star3Anim => ref Current.star3Animation;
    public static ref Image Msn_NextBtn => ref Current.nextButton;
    public static ref Image Msn_RetryBtn => ref Current.retryButton;
    public static ref Image Msn_HomeBtn => ref Current.homeButton;
    public static ref SceneObject Msn_SkipBtn => ref Current.skipButton;
    public static ref SceneObject InviteNReward => ref Current.inviteButton;
    public static ref SceneObject Msn_GreyLay => ref Current.dimmer;
    public static ref SceneObject Msn_TapNextBtnAnim => ref Current.tappingHand;
    public ref SceneObject NotEnoughCoinToSkip => ref missingCoinsDialog;

    public static Text Msn_CoinCount => GameView.MissionResultPanel.GetWidget<Text>("CoinCnt/CoinText");
    public static SceneObject Msn_CoinCntImg => GameView.MissionResultPanel.GetWidget("CoinCnt");
    public static Text Msn_WatchVideoCoinCnt => GameView.MissionResultPanel.GetWidget<Text>("CoinCntWatchVideo/CoinTextWatchVideo");
    public static SceneObject Msn_WatchVideoCoinCntImg => GameView.MissionResultPanel.GetWidget("CoinCntWatchVideo");
    public static Text Msn_TotalScore => GameView.MissionResultPanel.GetWidget<Text>("Plate/TotalScoreTxt");
    public static Text SkipBtnTxt => GameView.MissionResultPanel.GetWidget<Text>("SkipBtn/Skip");
    public static Text InviteFrdsRewardTxt => Current.inviteButton.GetWidget<Text>("InviteFrd");
    public Text SkipnotEnoughAlert_Heading => missingCoinsDialog.GetWidget<Text>("Heading");
    public Text SkipnotEnoughAlert_Description => missingCoinsDialog.GetWidget<Text>("Description");
    public Text skipAlertLater => Object.GetWidget<Text>("BGNotEnoughAlert/LaterBtn/Text");
    public Text skipAlertStore => Object.GetWidget<Text>("BGNotEnoughAlert/StoreBtn/Text");

    public static GameView gameViewOBJ => GameView.Instance;
    public static Text? Msn_KeyCount => GameView.MissionResultPanel?.GetWidget<Text>("KeyCnt/KeyTxt");
    public static Text? Msn_LifeCount => GameView.MissionResultPanel?.GetWidget<Text>("LifeCnt/LifeTxt");
    public static Widget Msn_RetryBtnPosition => Current.retryButton;
    public static Widget Msn_HomeBtnPosition => Current.homeButton;
    public LivesDialog? NoMoreLivesOBJ => GameView.LivesDialog.Get<LivesDialog>();

    // ---- alerts/MissionResultScreen.cs

    public static ref bool OnetimeCall => ref Hero.Current.Leaderboards.Missions.OnetimeCall;
    public void activateNxtAnim() => ShowNextButtonHint();
    public void deactivateNxtAnim() => HideNextButtonHint();
    public void playTwoStar() => ShowSecondStar();
    public void playThreeStar() => ShowThirdStar();
    public static void homeScreenButtonEvents() => OpenDailyChallenges();
    public void MsnHomeBtn() => OpenHomeScreen();
    public void MsnNextBtn() => PlayNextLevel();
    public void MsnRetryBtn() => Retry();
    public void MsnSkipBtn() => SkipLevel();
    public void CloseSkipNotEnoughAlert() => CloseMissingCoinsDialog();
    public void StoreSkipNotEnoughAlert() => OpenFreeRewards();
    public void HS_WatchVideo() => PlayCoinDoublingVideo();
    public void AllShareEvent() => InviteFriends();

    public static float scoreCalcTime
    {
        get => Current.scoreAnimation.Progress;
        set => Current.scoreAnimation.Progress = value;
    }

    public void CloseAllShare() => GameView.SetVisible(GameView.InviteDialog, false);
    public static bool showCoinIcon => GameView.CurrentScreen != GameScreen.GameOver || GameView.Hero.Mission.StarCount == -1;

    // ---- alerts/Suggestions.cs

    public static void ChooseAndShowGameOverAlert() => GameView.Suggestions.SuggestActivity();
}

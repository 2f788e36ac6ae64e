using Engine;

namespace Game;

public sealed partial class ChaseResultScreen
{
    private static ChaseResultScreen Current => PanelComponent.OrUnused<ChaseResultScreen>(GameView.ChaseResultPanel);

    // ---- alerts/ChaseResultScreen.Board.cs

    public void GetDataForChaseEnd() => UpdateLeaderboards();
    public void AssignDataForFriendsScroll() => RequestRowUpdate();
    public void LB_friendsBtn() => OpenFriendsTab();
    public void LB_TopChaseBtn() => OpenBestPlayersTab();
    public void LB_CaughtBtn() => OpenRobbersTab();
    public void Alt_gameOverScrollDataSel() => ShowNewLeaderboards();
    public void draw_ChaseGameOverScreen() => ShowNewLeaderboards();

    public static SceneObject? Lb_Friends => GameView.ChaseResultPanel?.GetWidget("FriendsTab");
    public static SceneObject? Lb_TopChase => GameView.ChaseResultPanel?.GetWidget("TopChaseTab");
    public static SceneObject? Lb_Caught => GameView.ChaseResultPanel?.GetWidget("CaughtTab");
    public static Text? F_FriendsTxt => Lb_Friends?.GetWidget<Text>("F_FriendsTxt");
    public static Text? F_TopChaseTxt => Lb_TopChase?.GetWidget<Text>("F_TopChaseTxt");
    public static Text? F_CaughtTxt => Lb_Caught?.GetWidget<Text>("F_CaughtTxt");

    public static SceneObject? Chs_RetryBtn => hung?.GetWidget("RetryBtn");
    public static SceneObject? Chs_FInviteBtn => hung?.GetWidget("FInviteBtn");
    public static Text? Chs_NoInternetTxt => hung?.GetWidget<Text>("Connection");
    public SceneObject? gLoading_Img => resultLists.Object.GetWidget("Loading_Img");
    public SceneObject? go_ChaseFriendsScroll => resultLists.Object.GetWidget("List");
    public SceneObject? ParentObj => resultLists.Object.GetWidget("List/Rows");

    /// <summary>The first row of the list. The other rows are copies of it.</summary>
    public SceneObject? OrigFrndObj => ParentObj!.Children[0];

    private static SceneObject? hung => GameView.ChaseResultPanel?.FindInChildren<ResultLists>(includeHidden: true)?.Object;

    public void LB_Retry() => resultLists.Retry();

    // ---- alerts/ChaseResultScreen.cs

    public static ref bool OneTimecall => ref Hero.Current.Leaderboards.Chase.OnetimeCall;
    public static ref Text? Chs_DistanceNumber => ref Current.distanceText!;
    public static ref Text? Chs_HighScrCntTxt => ref Current.highScoreText!;
    public void draw_GameOverHighScore() => ShowHighScore();
    public void draw_KeyCoinLife_Datas() => runCoinsDisplay.Update();
    public void scoreCalcAnim() => UpdateScore();
    public void LevelUpHomeBtn() => OpenHomeScreen();
    public void LevelUpRetryBtn() => Retry();
    public void AllShareEvent() => InviteFriends();
    public void WatchVideoBtnEvent() => PlayCoinDoublingVideo();

    public void CloseAllShare() => GameView.SetVisible(GameView.InviteDialog, false);
    public static Text Chs_Score => GameView.ChaseResultPanel.GetWidget<Text>("ScoreTxt");
    public static Text Chs_Distance => GameView.ChaseResultPanel.GetWidget<Text>("Plate/DistanceTxt");
    public static Text Chs_Meters => GameView.ChaseResultPanel.GetWidget<Text>("Plate/MetersTxt");
    public static float scoreCalcTime
    {
        get => Current.scoreAnimation.Progress;
        set => Current.scoreAnimation.Progress = value;
    }

    public static Text? Chs_ScoreNumber => GameView.ChaseResultPanel?.GetWidget<Text>("ScoreCountTxt");
    public static Text? Chs_CoinCount => GameView.ChaseResultPanel?.GetWidget<Text>("CoinCnt/CoinText");
    public static SceneObject? Chs_CoinCntImg => GameView.ChaseResultPanel?.GetWidget("CoinCnt");
    public static Text? Chs_WatchVideoCoinCnt => GameView.ChaseResultPanel?.GetWidget<Text>("CoinCntWatchVideo/CoinTextWatchVideo");
    public static SceneObject? Chs_WatchVideoCoinCntImg => GameView.ChaseResultPanel?.GetWidget("CoinCntWatchVideo");
    public static Text Chs_HighScrTxt => GameView.ChaseResultPanel.GetWidget<Text>("RetryBtn/HighScore");
    public static Text InviteFrdsRewardTxt => GameView.ChaseResultPanel.GetWidget<Text>("InviteReward/InviteFrd");
    public static SceneObject InviteNReward => GameView.ChaseResultPanel.GetWidget("InviteReward");

    public static GameView? gameViewOBJ => GameView.Instance;
    public static Text? Chs_KeyCount => GameView.ChaseResultPanel?.GetWidget<Text>("KeyCnt/KeyTxt");
    public static Text? Chs_LifeCount => GameView.ChaseResultPanel?.GetWidget<Text>("LifeCnt/LifeTxt");
    public LivesDialog NoMoreLivesOBJ => GameView.LivesDialog.Get<LivesDialog>()!;

    /// <summary>Does nothing, because its button is never shown.</summary>
    public void GG_Event(string unitId) { }
}

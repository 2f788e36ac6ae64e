using Engine;

namespace Game;

public sealed partial class ChaseEndManager
{
    // ---- alerts/ChaseEndManager.Board.cs

    public void GetDataForChaseEnd() => UpdateLeaderboards();
    public void AssignDataForFriendsScroll() => RequestRowUpdate();
    public void LB_friendsBtn() => OpenFriendsTab();
    public void LB_TopChaseBtn() => OpenBestPlayersTab();
    public void LB_CaughtBtn() => OpenRobbersTab();
    public void Alt_gameOverScrollDataSel() => ShowNewLeaderboards();
    public void draw_ChaseGameOverScreen() => ShowNewLeaderboards();

    public static SceneObject? Lb_Friends => QEL_GameView.ChaseResultPanel?.GetWidget("FriendsTab");
    public static SceneObject? Lb_TopChase => QEL_GameView.ChaseResultPanel?.GetWidget("TopChaseTab");
    public static SceneObject? Lb_Caught => QEL_GameView.ChaseResultPanel?.GetWidget("CaughtTab");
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

    private static SceneObject? hung => QEL_GameView.ChaseResultPanel?.FindInChildren<ResultLists>(includeHidden: true)?.Object;

    public void LB_Retry() => resultLists.Retry();

    // ---- alerts/ChaseEndManager.cs

    public static ref bool OneTimecall => ref HasNewLeaderboards;
    public static ref Text? Chs_DistanceNumber => ref distanceText;
    public static ref Text? Chs_HighScrCntTxt => ref highScoreText;
    public void draw_GameOverHighScore() => ShowHighScore();
    public void draw_KeyCoinLife_Datas() => runCoinsDisplay.Update();
    public void scoreCalcAnim() => UpdateScore();
    public void LevelUpHomeBtn() => OpenHomeScreen();
    public void LevelUpRetryBtn() => Retry();
    public void AllShareEvent() => InviteFriends();
    public void WatchVideoBtnEvent() => PlayCoinDoublingVideo();

    public void CloseAllShare() => QEL_GameView.SetVisible(QEL_GameView.InviteDialog, false);
    public static Text Chs_Score => QEL_GameView.ChaseResultPanel.GetWidget<Text>("ScoreTxt");
    public static Text Chs_Distance => QEL_GameView.ChaseResultPanel.GetWidget<Text>("Plate/DistanceTxt");
    public static Text Chs_Meters => QEL_GameView.ChaseResultPanel.GetWidget<Text>("Plate/MetersTxt");
    public static float scoreCalcTime
    {
        get => QEL_GameView.ChaseResultPanel.Get<ChaseEndManager>()!.scoreAnimation.Progress;
        set => QEL_GameView.ChaseResultPanel.Get<ChaseEndManager>()!.scoreAnimation.Progress = value;
    }

    public static Text? Chs_ScoreNumber => QEL_GameView.ChaseResultPanel?.GetWidget<Text>("ScoreCountTxt");
    public static Text? Chs_CoinCount => QEL_GameView.ChaseResultPanel?.GetWidget<Text>("CoinCnt/CoinText");
    public static SceneObject? Chs_CoinCntImg => QEL_GameView.ChaseResultPanel?.GetWidget("CoinCnt");
    public static Text? Chs_WatchVideoCoinCnt => QEL_GameView.ChaseResultPanel?.GetWidget<Text>("CoinCntWatchVideo/CoinTextWatchVideo");
    public static SceneObject? Chs_WatchVideoCoinCntImg => QEL_GameView.ChaseResultPanel?.GetWidget("CoinCntWatchVideo");
    public static Text Chs_HighScrTxt => QEL_GameView.ChaseResultPanel.GetWidget<Text>("RetryBtn/HighScore");
    public static Text InviteFrdsRewardTxt => QEL_GameView.ChaseResultPanel.GetWidget<Text>("InviteReward/InviteFrd");
    public static SceneObject InviteNReward => QEL_GameView.ChaseResultPanel.GetWidget("InviteReward");

    public static QEL_GameView? gameViewOBJ => QEL_GameView.Instance;
    public static Text? Chs_KeyCount => QEL_GameView.ChaseResultPanel?.GetWidget<Text>("KeyCnt/KeyTxt");
    public static Text? Chs_LifeCount => QEL_GameView.ChaseResultPanel?.GetWidget<Text>("LifeCnt/LifeTxt");
    public NoMoreLives NoMoreLivesOBJ => QEL_GameView.LivesDialog.Get<NoMoreLives>()!;

    /// <summary>Does nothing, because its button is never shown.</summary>
    public void GG_Event(string unitId) { }
}

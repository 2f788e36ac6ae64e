using Engine;

namespace Game;

public sealed partial class MissionEndManager
{
    // ---- alerts/MissionEndManager.Board.cs

    public static SceneObject? Lb_MsnFriends => QEL_GameView.MissionEndCanvas?.GetWidget("FriendsTab");
    public static SceneObject? Lb_MsnWorld => QEL_GameView.MissionEndCanvas?.GetWidget("WorldTab");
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

    private static SceneObject? hung => QEL_GameView.MissionEndCanvas?.FindInChildren<ResultLists>(includeHidden: true)?.Object;

    public void MsnLb_RetryBtn() => resultLists.Retry();
    public void draw_MissionGameOverScreen() => Alt_missionCompletedScrollDataSel();

    // ---- alerts/MissionEndManager.Widgets.cs

    public static Text Msn_CoinCount => QEL_GameView.MissionEndCanvas.GetWidget<Text>("CoinCnt/CoinText");
    public static SceneObject Msn_CoinCntImg => QEL_GameView.MissionEndCanvas.GetWidget("CoinCnt");
    public static Text Msn_WatchVideoCoinCnt => QEL_GameView.MissionEndCanvas.GetWidget<Text>("CoinCntWatchVideo/CoinTextWatchVideo");
    public static SceneObject Msn_WatchVideoCoinCntImg => QEL_GameView.MissionEndCanvas.GetWidget("CoinCntWatchVideo");
    public static Text Msn_TotalScore => QEL_GameView.MissionEndCanvas.GetWidget<Text>("Plate/TotalScoreTxt");
    public static Text SkipBtnTxt => QEL_GameView.MissionEndCanvas.GetWidget<Text>("SkipBtn/Skip");
    public static Text InviteFrdsRewardTxt => InviteNReward.GetWidget<Text>("InviteFrd");
    public Text SkipnotEnoughAlert_Heading => NotEnoughCoinToSkip.GetWidget<Text>("Heading");
    public Text SkipnotEnoughAlert_Description => NotEnoughCoinToSkip.GetWidget<Text>("Description");
    public Text skipAlertLater => Object.GetWidget<Text>("BGNotEnoughAlert/LaterBtn/Text");
    public Text skipAlertStore => Object.GetWidget<Text>("BGNotEnoughAlert/StoreBtn/Text");

    public static QEL_GameView gameViewOBJ => QEL_GameView.inst;
    public static Text? Msn_KeyCount => QEL_GameView.MissionEndCanvas?.GetWidget<Text>("KeyCnt/KeyTxt");
    public static Text? Msn_LifeCount => QEL_GameView.MissionEndCanvas?.GetWidget<Text>("LifeCnt/LifeTxt");
    public static Widget Msn_RetryBtnPosition => Msn_RetryBtn;
    public static Widget Msn_HomeBtnPosition => Msn_HomeBtn;
    public NoMoreLives? NoMoreLivesOBJ => QEL_GameView.NoMoreLivesCanvas.Get<NoMoreLives>();

    // ---- alerts/MissionEndManager.cs

    public static float scoreCalcTime
    {
        get => QEL_GameView.MissionEndCanvas.Get<MissionEndManager>()!.scoreAnimation.Progress;
        set => QEL_GameView.MissionEndCanvas.Get<MissionEndManager>()!.scoreAnimation.Progress = value;
    }

    public void CloseAllShare() => QEL_GameView.SetVisible(QEL_GameView.AllShareAlert, false);
    public static bool showCoinIcon => QEL_GameView.CurrentScreen != ScreenModes.Screen_GameOverScreen || QEL_GameView.pHero.pMissionData.nLevelStarCount == -1;
}

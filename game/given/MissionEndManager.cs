using Engine;

namespace Game;

public sealed partial class MissionEndManager
{
    // ---- alerts/MissionEndManager.Board.cs

    public static SceneObject? Lb_MsnFriends => QEL_GameView.MissionEndCanvas?.Widget("FriendsTab");
    public static SceneObject? Lb_MsnWorld => QEL_GameView.MissionEndCanvas?.Widget("WorldTab");
    public static Text? F_MsnFriendsTxt => Lb_MsnFriends?.Widget<Text>("F_FriendsTxt");
    public static Text? F_MsnWorldTxt => Lb_MsnWorld?.Widget<Text>("F_WorldTxt");

    public static SceneObject? MsnLB_RetryBtn => hung?.Widget("RetryBtn");
    public static Text? MsnLB_RetryTxt => MsnLB_RetryBtn?.Widget<Text>("retryTxt");
    public static SceneObject? Msn_FInviteBtn => hung?.Widget("FInviteBtn");
    public static Text? Msn_FInviteTxt => Msn_FInviteBtn?.Widget<Text>("FInviteTxt");
    public static Text? Msn_NoInternetTxt => hung?.Widget<Text>("Connection");
    public SceneObject? gLoading_Img => board.Object.Widget("Loading_Img");
    public SceneObject? go_MissionFriendsScroll => board.Object.Widget("List");
    public SceneObject? ParentObj => board.Object.Widget("List/Rows");

    /// <summary>The first row of the list. The other rows are copies of it.</summary>
    public SceneObject? OrigFrndObj => ParentObj!.Children[0];

    private static SceneObject? hung => QEL_GameView.MissionEndCanvas?.FindInChildren<ResultLists>(hidden: true)?.Object;

    public void MsnLb_RetryBtn() => board.Retry();
    public void draw_MissionGameOverScreen() => Alt_missionCompletedScrollDataSel();

    // ---- alerts/MissionEndManager.Widgets.cs

    public static Text Msn_TotalScore => QEL_GameView.MissionEndCanvas.Widget<Text>("Plate/TotalScoreTxt");
    public static Text SkipBtnTxt => QEL_GameView.MissionEndCanvas.Widget<Text>("SkipBtn/Skip");
    public static Text InviteFrdsRewardTxt => InviteNReward.Widget<Text>("InviteFrd");
    public Text skipAlertLater => Object.Widget<Text>("BGNotEnoughAlert/LaterBtn/Text");
    public Text skipAlertStore => Object.Widget<Text>("BGNotEnoughAlert/StoreBtn/Text");

    public static QEL_GameView gameViewOBJ => QEL_GameView.inst;
    public static Text? Msn_KeyCount => QEL_GameView.MissionEndCanvas?.Widget<Text>("KeyCnt/KeyTxt");
    public static Text? Msn_LifeCount => QEL_GameView.MissionEndCanvas?.Widget<Text>("LifeCnt/LifeTxt");
    public static Widget Msn_RetryBtnPosition => Msn_RetryBtn;
    public static Widget Msn_HomeBtnPosition => Msn_HomeBtn;
    public NoMoreLives? NoMoreLivesOBJ => QEL_GameView.NoMoreLivesCanvas.Get<NoMoreLives>();

    // ---- alerts/MissionEndManager.cs

    public static bool showCoinIcon => QEL_GameView.OnScreen != ScreenModes.Screen_GameOverScreen || QEL_GameView.pHero.pMissionData.nLevelStarCount == -1;
}

using Engine;

namespace Game;

public sealed partial class MissionEndManager
{
    // ---- alerts/MissionEndManager.Board.cs

    public static SceneObject? Msn_FInviteBtn;
    public static Text? F_MsnFriendsTxt, F_MsnWorldTxt, MsnLB_RetryTxt, Msn_FInviteTxt, Msn_NoInternetTxt;

    /// <summary>The list with its rows, of which the first is the pattern, and what turns while they are fetched.</summary>
    public SceneObject? go_MissionFriendsScroll, ParentObj, OrigFrndObj, gLoading_Img;

    public void MsnLb_RetryBtn() => board.Retry();
    public void draw_MissionGameOverScreen() => Alt_missionCompletedScrollDataSel();

    // ---- alerts/MissionEndManager.Widgets.cs

#nullable disable annotations
    public static QEL_GameView gameViewOBJ;
    public static Text Msn_KeyCount, Msn_LifeCount, Msn_TotalScore, SkipBtnTxt;
    public Text skipAlertLater, skipAlertStore;

    public static Widget Msn_RetryBtnPosition => Msn_RetryBtn;
    public static Widget Msn_HomeBtnPosition => Msn_HomeBtn;
    public NoMoreLives NoMoreLivesOBJ => QEL_GameView.NoMoreLivesCanvas.Get<NoMoreLives>();
#nullable restore annotations

    // ---- alerts/MissionEndManager.cs

    public static bool showCoinIcon;
}

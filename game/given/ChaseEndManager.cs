using Engine;

namespace Game;

public sealed partial class ChaseEndManager
{
    // ---- alerts/ChaseEndManager.Board.cs

    public static SceneObject? Chs_RetryBtn, Chs_FInviteBtn;
    public static Text? F_FriendsTxt, F_TopChaseTxt, F_CaughtTxt, Chs_NoInternetTxt;
    public SceneObject? go_ChaseFriendsScroll, ParentObj, gLoading_Img;

    public void LB_Retry() => board.Retry();

    // ---- alerts/ChaseEndManager.cs

    public static QEL_GameView? gameViewOBJ;
    public static Text? Chs_KeyCount, Chs_LifeCount, Chs_Score, Chs_Distance, Chs_Meters, Chs_HighScrTxt, InviteFrdsRewardTxt;
    public static SceneObject? InviteNReward;

    public NoMoreLives NoMoreLivesOBJ => QEL_GameView.NoMoreLivesCanvas.Get<NoMoreLives>()!;

    /// <summary>For a button that is never shown.</summary>
    public void GG_Event(string unitId) { }
}

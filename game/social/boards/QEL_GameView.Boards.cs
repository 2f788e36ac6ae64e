using Engine;

namespace Game;

// The boards beside the results.
public sealed partial class QEL_GameView
{
#nullable disable annotations
    public static SceneObject LeaderBoardCanvasAlert;
    public static QEL_LeaderboardAchievements pLeaderBoard;
    public static int nGetMaxStagePointCheck;
    public static List<QEL_ScrollData> pQEL_ScrollData_GameOver_Fb, pQEL_ScrollData_GameOver_Topchase, pQEL_ScrollData_MC_FbFriends;
    public static List<QEL_ScrollData> pQEL_ScrollData_MC_FbGlobal;

    private static void resetBoards()
    {
        (tex, feedElementLoading) = (new Picture[6], [false, false, false, false, false, true]);
        (pQEL_ScrollData_GameOver_Fb, pQEL_ScrollData_GameOver_Topchase) = ([], []);
        (pQEL_ScrollData_MC_FbFriends, pQEL_ScrollData_MC_FbGlobal) = ([], []);
        pAnim_permission = new();
        nGetMaxStagePointCheck = QEL_Preference.getInstance()._Get("getworldchamppoint", 0);
    }

    // The boards fetch by themselves what they show.
    public void callGetScoreFunction(int type) { }

    // ---- Given names that nothing else here reads or calls

    public static Action<int> CallGetScoreFunction_Action;
    public static Picture[] tex;
    public static bool[] feedElementLoading;
    public static bool showLoading = true, showNetworkError, showFriendListError, showPartialLoading;
    public static float feedLoadingTime;
    public static int currentPage = 1, feedType, feedLeveld, nGameoverScrollType, nMC_ScrollType, nCurBustedBadgeIdx, nLeaderBoard_Mission_DispState;
    public static string feedString;
    public static bool bShowfeedStoryOnFirstMsnSuccess, canpostFeedStory, bDrawInvite_Chase, bDrawInvite_Mission, bCanGetScoreFrmInternet;
    public static float fLeaderBoard_Chase_LastUpdatedTime, fLeaderBoard_Mission_LastUpdatedTime, fLoadingStrtTime, fLoadingTotTime = 30;
    public static QEL_Animator pAnim_permission;

    public static void getScoreFromInternet(int flag) { }

    /// <summary>Says once that he isn't signed in, when that has had two seconds.</summary>
    public void showGameCenterAlert()
    {
        if (pLeaderBoard is not { isGameCenterProcessed: false } board || OnScreen == ScreenModes.Screen_GameScreen || Clock.Now - board.gameCenterProcessStartTime <= 2) return;
        Start_Toast(QEL_Constants.PlayerNotSignedIn);
        board.isGameCenterProcessed = true;
    }
}

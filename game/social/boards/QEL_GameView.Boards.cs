using Engine;

namespace Game;

// Leaderboards: their dialog, and their rows on the result screens.
public sealed partial class QEL_GameView
{
#nullable disable annotations
    public static SceneObject LeaderBoardCanvasAlert;
    public static QEL_LeaderboardAchievements pLeaderBoard;
    public static int nGetMaxStagePointCheck;
    public static List<QEL_ScrollData> pQEL_ScrollData_GameOver_Fb, pQEL_ScrollData_GameOver_Topchase, pQEL_ScrollData_MC_FbFriends;
    public static List<QEL_ScrollData> pQEL_ScrollData_MC_FbGlobal;

    private static void ResetLeaderboards()
    {
        pQEL_ScrollData_GameOver_Fb = [];
        pQEL_ScrollData_GameOver_Topchase = [];
        pQEL_ScrollData_MC_FbFriends = [];
        pQEL_ScrollData_MC_FbGlobal = [];
        nGetMaxStagePointCheck = QEL_Preference.getInstance()._Get("getworldchamppoint", 0);
    }
}

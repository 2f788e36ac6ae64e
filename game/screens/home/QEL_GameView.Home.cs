using Engine;

namespace Game;

// The home screen, and the name under which one plays.
public sealed partial class QEL_GameView
{
#nullable disable annotations
    public static SceneObject HomeScreenCanvas, EditNickNameCanvas;
    public static string strNickName = "", newPlayerName = "Guest", kNickNameAvailable = "knicknameavailable", kGetNickName = "kgetnickname";
    public static int nNickNameAlert;

    public static bool bleaderboardHSbtnClick, bLeaderBoardbtnClick, bGoogleLbbtnClick, bFBbtnClick, bFBLBglobal, bHS_FBbtnClick, bHS_mailbox;
    public static bool bHS_sendlife, bHS_asklife, bHS_allshare, bHS_moregames, bHS_about, bHS_like;

    private static void readNickName()
    {
        if (QEL_Preference.getInstance()._Get(kNickNameAvailable, 0) == 1 && Preferences.Has(kGetNickName))
            strNickName = Preferences.Text(kGetNickName, "");
    }
}

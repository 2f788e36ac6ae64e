using Engine;

namespace Game;

// The home screen, and the buttons that other screens ask about.
public sealed partial class QEL_GameView
{
#nullable disable annotations
    public static SceneObject HomeScreenCanvas;
    public static bool bleaderboardHSbtnClick, bLeaderBoardbtnClick, bGoogleLbbtnClick, bFBbtnClick, bFBLBglobal, bHS_FBbtnClick, bHS_mailbox;
    public static bool bHS_sendlife, bHS_asklife, bHS_allshare, bHS_moregames, bHS_about, bHS_like, bHS_settings;
}

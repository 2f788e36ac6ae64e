using Engine;

namespace Game;

// The home screen, and the buttons that other screens ask about.
public sealed partial class QEL_GameView
{
#nullable disable annotations
    public static SceneObject HomeScreenCanvas;
    public static bool bLeaderBoardbtnClick, bGoogleLbbtnClick, bFBbtnClick;
    public static bool bHS_allshare, bHS_moregames, bHS_about;

    // ---- Given names that nothing else here reads or calls

    public static bool bleaderboardHSbtnClick, bFBLBglobal, bHS_FBbtnClick, bHS_mailbox, bHS_sendlife, bHS_asklife, bHS_like, bHS_settings;
}

using Engine;

namespace Game;

// The panel of the home screen, and flags for the dialogs and pages that are open over the home screen or the menu.
public sealed partial class QEL_GameView
{
#nullable disable annotations
    public static SceneObject HomeScreenCanvas;
    public static bool bLeaderBoardbtnClick, bGoogleLbbtnClick, bFBbtnClick;
    public static bool bHS_allshare, bHS_moregames, bHS_about;
}

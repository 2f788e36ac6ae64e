using Engine;

namespace Game;

// The home screen, and which dialogs and pages are open over the home screen and the menu.
public sealed partial class QEL_GameView
{
#nullable disable annotations
    public static SceneObject HomeScreenCanvas;
    public static bool bLeaderBoardbtnClick, bGoogleLbbtnClick, bFBbtnClick;
    public static bool bHS_allshare, bHS_moregames, bHS_about;
}

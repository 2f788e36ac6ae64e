using Engine;

namespace Game;

// The panel of the home screen, and flags that tell which dialog or web page is open over the home screen or the character menu.
public sealed partial class QEL_GameView
{
#nullable disable annotations
    public static SceneObject HomeScreenCanvas;
    public static bool bLeaderBoardbtnClick, bGoogleLbbtnClick, bFBbtnClick;
    public static bool bHS_allshare, bHS_moregames, bHS_about;
}

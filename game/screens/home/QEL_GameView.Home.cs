using Engine;

namespace Game;

// The home screen, and the buttons that other screens ask about.
public sealed partial class QEL_GameView
{
#nullable disable annotations
    public static SceneObject HomeScreenCanvas;
    public static bool bLeaderBoardbtnClick, bGoogleLbbtnClick, bFBbtnClick;
    public static bool bHS_allshare, bHS_moregames, bHS_about;
}

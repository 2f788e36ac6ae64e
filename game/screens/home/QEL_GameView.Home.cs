using Engine;

namespace Game;

// Home screen: its panel, and flags for the dialogs and web pages that are open over it or over the character menu.
public sealed partial class QEL_GameView
{
#nullable disable annotations
    public static SceneObject HomeScreenCanvas;
    public static bool bLeaderBoardbtnClick, bGoogleLbbtnClick, bFBbtnClick;
    public static bool bHS_allshare, bHS_moregames, bHS_about;
}

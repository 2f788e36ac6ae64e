using Engine;

namespace Game;

/// <summary>Clears the list of racers that is shown during a race, and the list on the result screen.</summary>
public sealed partial class QEL_MP_CanvasManager : Component
{
    private static QEL_MultiplayerManager RaceManager => QEL_GameView.pMultiplayerManager;

    public static void Canvas_Game_Clear()
    {
        foreach (SceneObject line in RaceManager.MP_Game_canvas.GetWidget("playerlist").Children) line.IsActive = false;
    }

    public static void Canvas_GameOver_Clear()
    {
        foreach (SceneObject row in RaceManager.MP_GameOver_canvas.GetWidget("MasterObj/playerscorelist_Gameover").Children.ToArray()) row.Destroy();
    }
}

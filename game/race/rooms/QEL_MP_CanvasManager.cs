using Engine;

namespace Game;

/// <summary>Clears the two lists of racers on the screen: one is shown during the race, the other one in the result.</summary>
public sealed partial class QEL_MP_CanvasManager : Component
{
    private static QEL_MultiplayerManager RaceManager => QEL_GameView.pMultiplayerManager;

    public static void Canvas_Game_Clear()
    {
        foreach (SceneObject line in RaceManager.MP_Game_canvas.GetWidget("playerlist").Children) line.IsActive = false;
    }

    public static void Canvas_GameOver_Clear() => DestroyRows(RaceManager.MP_GameOver_canvas.GetWidget("MasterObj/playerscorelist_Gameover"));

    private static void DestroyRows(SceneObject list)
    {
        foreach (SceneObject row in list.Children.ToArray()) row.Destroy();
    }
}

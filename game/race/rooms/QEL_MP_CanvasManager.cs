using Engine;

namespace Game;

/// <summary>Empties the lists of the race's screens before they are filled anew.</summary>
public sealed partial class QEL_MP_CanvasManager : Component
{
    private static QEL_MultiplayerManager Race => QEL_GameView.pMultiplayerManager;

    public static void Canvas_Game_Clear()
    {
        foreach (SceneObject line in Race.MP_Game_canvas.Widget("playerlist").Children) line.Active = false;
    }

    public static void Canvas_GameOver_Clear() => empty(Race.MP_GameOver_canvas.Widget("MasterObj/playerscorelist_Gameover"));

    private static void empty(SceneObject list)
    {
        foreach (SceneObject row in list.Children.ToArray()) row.Destroy();
    }
}

using Engine;

namespace Game;

/// <summary>Clears the list of racers that is shown during a race, and the list on the result screen.</summary>
public sealed partial class RacerLists : Component
{
    private static RaceManager RaceManager => GameView.Multiplayer;

    internal static void ClearRacerList()
    {
        foreach (SceneObject line in RaceManager.RaceDisplayPanel.GetWidget("playerlist").Children) line.IsActive = false;
    }

    internal static void ClearResultList()
    {
        foreach (SceneObject row in RaceManager.ResultPanel.GetWidget("MasterObj/playerscorelist_Gameover").Children.ToArray()) row.Destroy();
    }
}

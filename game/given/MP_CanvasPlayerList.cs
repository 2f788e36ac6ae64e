using Engine;

namespace Game;

/// <summary>The list of players at the left edge of the screen during a race.</summary>
public sealed class MP_CanvasPlayerList : Component
{
    public static SceneObject? playerNameEntryPrefab => QEL_MP_CanvasManager.playerNameEntryPrefab;

    public static void UpdateGamePlayerData() => QEL_MP_NetworkManager.UpdateStandings();

    /// <summary>Creates the list for all players at once.</summary>
    public static void CreateGamePlayerData(string name, bool isLocal) => QEL_GameView.Multiplayer.ShowRacerNames();
}

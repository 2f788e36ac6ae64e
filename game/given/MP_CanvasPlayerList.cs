using Engine;

namespace Game;

/// <summary>The names at the left edge of a race.</summary>
public sealed class MP_CanvasPlayerList : Component
{
    public static SceneObject? playerNameEntryPrefab => QEL_MP_CanvasManager.playerNameEntryPrefab;

    public static void UpdateGamePlayerData() => QEL_MP_NetworkManager.UpdateGamePlayerData();

    /// <summary>All come in together.</summary>
    public static void CreateGamePlayerData(string name, bool isLocal) => QEL_GameView.pMultiplayerManager.createPlayerRaceGroupCanvas();
}

using Engine;

namespace Game;

public sealed partial class MP_CanvasPlayerList
{
    public static SceneObject? playerNameEntryPrefab => QEL_MP_CanvasManager.playerNameEntryPrefab;

    public static void UpdateGamePlayerData() => QEL_MP_NetworkManager.UpdateGamePlayerData();

    /// <summary>All come in together.</summary>
    public static void CreateGamePlayerData(string name, bool isLocal) => QEL_GameView.pMultiplayerManager.createPlayerRaceGroupCanvas();
}

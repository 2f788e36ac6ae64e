using Engine;

namespace Game;

/// <summary>Empties the lists of the race's screens before they are filled anew.</summary>
public sealed class QEL_MP_CanvasManager : Component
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

    // ---- Given names that nothing else here reads or calls

    /// <summary>The last of the names.</summary>
    public static SceneObject? playerNameEntryPrefab => Race.MP_Game_canvas.Widget("playerlist").Children.LastOrDefault(static line => line.Active);

    public static void Canvas_GameRoom_clear() => Race.pMP_LeaderboardScript.EmptyRoom();
    public static void Canvas_Game_CreatePlayer(string name, bool isLocal, int rank, int playerId, float position) => MP_CanvasPlayerList.CreateGamePlayerData(name, isLocal);
}

/// <summary>The names at the left edge of a race.</summary>
public sealed class MP_CanvasPlayerList : Component
{
    // ---- Given names that nothing else here reads or calls

    public static SceneObject? playerNameEntryPrefab => QEL_MP_CanvasManager.playerNameEntryPrefab;

    public static void UpdateGamePlayerData() => QEL_MP_NetworkManager.UpdateGamePlayerData();

    /// <summary>All come in together.</summary>
    public static void CreateGamePlayerData(string name, bool isLocal) => QEL_GameView.pMultiplayerManager.createPlayerRaceGroupCanvas();
}

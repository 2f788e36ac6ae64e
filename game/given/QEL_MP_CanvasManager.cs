using Engine;

namespace Game;

public sealed partial class QEL_MP_CanvasManager
{
    /// <summary>The last visible line of the list of players.</summary>
    public static SceneObject? playerNameEntryPrefab => RaceManager.MP_Game_canvas.GetWidget("playerlist").Children.LastOrDefault(static line => line.IsActive);

    public static void Canvas_GameRoom_clear() => RaceManager.pMP_LeaderboardScript.RemovePlayerCards();
    public static void Canvas_Game_CreatePlayer(string name, bool isLocal, int rank, int playerId, float position) => MP_CanvasPlayerList.CreateGamePlayerData(name, isLocal);
}

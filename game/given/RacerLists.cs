/*
 * Gives static access to the lists of racers in the lobby, during a race and on the result screen,
 * by forwarding to the lobby, MP_CanvasPlayerList and the methods that clear the lists.
 */
using Engine;

namespace Game;

public sealed partial class RacerLists
{
    /// <summary>The last visible line of the list of players.</summary>
    public static SceneObject? playerNameEntryPrefab => RaceManager.RaceDisplayPanel.GetWidget("playerlist").Children.LastOrDefault(static line => line.IsActive);

    public static void Canvas_GameRoom_clear() => RaceManager.Lobby.RemovePlayerCards();
    /// <summary>
    /// Rank, player number and position have no effect here; the line is made from name and
    /// isLocal.
    /// </summary>
    public static void Canvas_Game_CreatePlayer(string name, bool isLocal, int rank, int playerId, float position) => MP_CanvasPlayerList.CreateGamePlayerData(name, isLocal);

    // ---- race/rooms/RacerLists.cs

    public static void Canvas_Game_Clear() => ClearRacerList();
    public static void Canvas_GameOver_Clear() => ClearResultList();
}

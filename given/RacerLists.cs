/*
 * Gives static access to the racer lists of the waiting room, the race display and the result
 * screen. Apart from Canvas_Game_CreatePlayer, the public members look up the RaceManager anew on
 * each call, so they reach the screens in use at that moment.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Engine;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

/// <summary>The lists of racers during a race and on the result screen.</summary>
public sealed class RacerLists : Component
{
    /// <summary>The last visible line of the list of players.</summary>
    public static SceneObject? playerNameEntryPrefab => RaceManager.Display.RacerNameLines.LastOrDefault(static line => line.IsActive);

    public static void Canvas_GameRoom_clear() => Private.RemovePlayerCards(Private.waitingRoom(RaceManager.Lobby));
    /// <summary>
    /// The rank, playerId and position have no effect; name and isLocal alone are passed on.
    /// </summary>
    public static void Canvas_Game_CreatePlayer(string name, bool isLocal, int rank, int playerId, float position) =>
        MP_CanvasPlayerList.CreateGamePlayerData(name, isLocal);

    public static void Canvas_Game_Clear() => RaceManager.Display.HideRacerNames();
    public static void Canvas_GameOver_Clear() => RaceManager.ResultScreen.RacerList.RemoveRows();

    private static RaceManager RaceManager => PelloranGame.CurrentOrUnused.RaceManager;

    private static class Private
    {
        [UnsafeAccessor(Method)] public static extern void RemovePlayerCards(WaitingRoomDisplay owner);
        [UnsafeAccessor(Field)] public static extern ref WaitingRoomDisplay waitingRoom(RaceLobbyScreen owner);
    }
}

using Engine;

namespace Game;

/// <summary>Records who was in the room at which time, so that the games of all players find the same racers.</summary>
internal sealed class RoomRoster(RaceRoomClient room)
{
    private readonly List<RoomPlayer> presentAndFormerPlayers = [];

    public void ResetToCurrentPlayers()
    {
        presentAndFormerPlayers.Clear();
        presentAndFormerPlayers.AddRange(room.Players);
    }

    public void Add(RoomPlayer player) => presentAndFormerPlayers.Add(player);

    /// <summary>Returns the players who were in the room at this time, in the order in which they had entered it.</summary>
    public List<RoomPlayer> GetPlayersInRoomAt(double time) =>
        [.. presentAndFormerPlayers.Where(player => player.EntryTime <= time && !HadLeftRoomBy(player, time)).OrderBy(static player => player.PlayerNumber)];

    private bool HadLeftRoomBy(RoomPlayer player, double time) => !room.Players.Contains(player) && player.LeavingTime <= time;
}

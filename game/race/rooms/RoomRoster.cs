using Engine;

namespace Game;

/// <summary>
/// Records when each player was in the room. The games of all players use it to find the same racers: those who were in the room
/// at a certain time, even if they have left since.
/// </summary>
internal sealed class RoomRoster(RaceRoomClient room)
{
    private readonly List<RoomPlayer> allPlayers = [];

    public void ResetToCurrentPlayers()
    {
        allPlayers.Clear();
        allPlayers.AddRange(room.Players);
    }

    public void Add(RoomPlayer player) => allPlayers.Add(player);

    /// <summary>Returns the players who were in the room at this time, in the order in which they entered it.</summary>
    public List<RoomPlayer> GetPlayersAt(double time) =>
        [.. allPlayers.Where(player => player.EntryTime <= time && !HadLeftBy(player, time)).OrderBy(static player => player.Number)];

    public bool IsStillInRoom(RoomPlayer player) => room.Players.Contains(player);

    private bool HadLeftBy(RoomPlayer player, double time) => !IsStillInRoom(player) && player.LeavingTime <= time;
}

using Engine;

namespace Game;

/// <summary>
/// Records when each player was in the room. The games of all players use it to find the same racers: those who were in the room
/// at a certain time, even if they have left since.
/// </summary>
internal sealed class Roster(RaceRoomClient room)
{
    private readonly List<RoomPlayer> everyone = [];

    public void Reset()
    {
        everyone.Clear();
        everyone.AddRange(room.Players);
    }

    public void Add(RoomPlayer player) => everyone.Add(player);

    /// <summary>Returns the players who were in the room at this time, in the order in which they entered it.</summary>
    public List<RoomPlayer> GetPlayersAt(double time) => [.. everyone.Where(player => player.EntryTime <= time && !HadLeft(player, time)).OrderBy(static player => player.Number)];

    public bool IsInRoom(RoomPlayer player) => room.Players.Contains(player);

    private bool HadLeft(RoomPlayer player, double time) => !IsInRoom(player) && player.LeavingTime <= time;
}

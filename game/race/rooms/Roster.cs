using Engine;

namespace Game;

/// <summary>
/// Stores which players have been in the room, and when. With it, the games of all players find the same racers: those who were in the room
/// at a certain time, even if they have left since.
/// </summary>
internal sealed class Roster(Rooms room)
{
    private readonly List<RoomPlayer> everyone = [];

    public void Join()
    {
        everyone.Clear();
        everyone.AddRange(room.Players);
    }

    public void Enter(RoomPlayer player) => everyone.Add(player);

    /// <summary>Returns the players who were in the room at this time, in the order of entry.</summary>
    public List<RoomPlayer> At(double time) => [.. everyone.Where(player => player.Came <= time && !Gone(player, time)).OrderBy(static player => player.Number)];

    public bool Here(RoomPlayer player) => room.Players.Contains(player);

    private bool Gone(RoomPlayer player, double time) => !Here(player) && player.Went <= time;
}

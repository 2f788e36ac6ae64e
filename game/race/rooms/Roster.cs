using Engine;

namespace Game;

/// <summary>Who has been in the room, and when. Who was there at a certain moment is the same for all, whatever has become of him since.</summary>
internal sealed class Roster(Rooms room)
{
    private readonly List<RoomPlayer> seen = [];

    public void Join()
    {
        seen.Clear();
        seen.AddRange(room.Players);
    }

    public void Enter(RoomPlayer who) => seen.Add(who);

    /// <summary>In the order of entry.</summary>
    public List<RoomPlayer> At(double moment) => [.. seen.Where(who => who.Came <= moment && !Gone(who, moment)).OrderBy(static who => who.Number)];

    public bool Here(RoomPlayer who) => room.Players.Contains(who);

    private bool Gone(RoomPlayer who, double moment) => !Here(who) && who.Went <= moment;
}

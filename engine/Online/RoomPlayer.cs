using Wire;

namespace Engine;

/// <summary>A player in a race room. The local player has such an object without a room too.</summary>
public sealed class RoomPlayer
{
    private readonly RaceRoomClient rooms;
    private Dictionary<string, Value> properties = [];

    internal RoomPlayer(RaceRoomClient rooms, bool local) => (this.rooms, IsLocal) = (rooms, local);

    /// <summary>The number of the player in the room, from 1 in the order of entry. 0 without a room.</summary>
    public int Number { get; internal set; }

    public bool IsLocal { get; }

    /// <summary>
    /// When the player entered and left the room (0 while he is there), on the clock that all players share. For players who had been there before
    /// the local player, the time of entry is that of the local player.
    /// </summary>
    public double EntryTime { get; internal set; }
    public double LeavingTime { get; internal set; }

    /// <summary>The values of the player. For a player who has left, these are his last ones.</summary>
    public IReadOnlyDictionary<string, Value> Properties => properties;

    /// <summary>
    /// Requests the room to change a value of the player. The change becomes visible when the room reports it. Without a room, the local player's
    /// values change at once, and he takes them into the next room. Has no effect on a player who has left.
    /// </summary>
    public void SetProperty(string key, Value value) => rooms.WriteProperty(this, key, value);

    internal void Update(IReadOnlyDictionary<string, Value> changes)
    {
        foreach ((string key, Value value) in changes) properties[key] = value;
    }

    // Copied, because other players in this process use the same dictionary.
    internal void ReplaceProperties(Dictionary<string, Value> values) => properties = new(values);
}

using Wire;

namespace Engine;

/// <summary>Somebody in the player's room, or the player himself, with or without one.</summary>
public sealed class RoomPlayer
{
    private readonly Rooms rooms;
    private Dictionary<string, Value> properties = [];

    internal RoomPlayer(Rooms rooms, bool local) => (this.rooms, IsLocal) = (rooms, local);

    /// <summary>His number in the room, from 1 in the order of entry; 0 without a room.</summary>
    public int Number { get; internal set; }

    public bool IsLocal { get; }

    /// <summary>When he came, and when he went (0 while he is there), on the clock that all share. Whoever was there at the player's own entry came at that moment.</summary>
    public double Came { get; internal set; }
    public double Went { get; internal set; }

    /// <summary>What is known of him. Of one who has left, his last values.</summary>
    public IReadOnlyDictionary<string, Value> Properties => properties;

    /// <summary>
    /// Asks the room to change one of his values; it shows when the room reports it. What the player sets for himself
    /// without a room holds at once and comes with him into the next one. For one who has left, nothing happens.
    /// </summary>
    public void Set(string key, Value value) => rooms.Write(this, key, value);

    internal void Take(IReadOnlyDictionary<string, Value> changes)
    {
        foreach ((string key, Value value) in changes) properties[key] = value;
    }

    // In this process others hold the same values.
    internal void Replace(Dictionary<string, Value> by) => properties = new(by);
}

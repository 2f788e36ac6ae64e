using Wire;

namespace Engine;

/// <summary>A player in a race room. The local player also exists outside of a room.</summary>
public sealed class RoomPlayer
{
    private readonly RaceRoomClient roomClient;
    private Dictionary<string, Value> properties = [];

    internal RoomPlayer(RaceRoomClient roomClient, bool isLocal)
    {
        this.roomClient = roomClient;
        IsLocal = isLocal;
    }

    /// <summary>The player's number in the room, by order of entry: 1 for the first player. 0 outside of a room.</summary>
    public int PlayerNumber { get; internal set; }

    public bool IsLocal { get; }

    /// <summary>
    /// When the player entered the room, in seconds of the shared clock. Players who were there before the local player have the local player's entry
    /// time.
    /// </summary>
    public double EntryTime { get; internal set; }

    /// <summary>When the player left the room, in seconds of the shared clock. 0 while the player is in the room.</summary>
    public double LeavingTime { get; internal set; }

    /// <summary>The properties of the player. They remain readable after the player has left.</summary>
    public IReadOnlyDictionary<string, Value> Properties => properties;

    /// <summary>
    /// Requests a change of a property. It takes effect when the room reports it. Outside of a room, the local player's properties change at once,
    /// and are sent to the next room. Ignored for players who have left.
    /// </summary>
    public void SetProperty(string key, Value value) => roomClient.SetPlayerProperty(this, key, value);

    internal void UpdateProperties(IReadOnlyDictionary<string, Value> changedProperties)
    {
        foreach ((string key, Value value) in changedProperties) properties[key] = value;
    }

    // Copies the dictionary, because several players in this process may share the same one.
    internal void ReplaceProperties(Dictionary<string, Value> newProperties) => properties = new(newProperties);
}

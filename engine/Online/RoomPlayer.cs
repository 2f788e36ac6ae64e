using Wire;

namespace Engine;

/// <summary>A player in a race room. For the local player this object also exists without a room.</summary>
public sealed class RoomPlayer
{
    private readonly RaceRoomClient roomClient;
    private Dictionary<string, Value> properties = [];

    internal RoomPlayer(RaceRoomClient roomClient, bool isLocal)
    {
        this.roomClient = roomClient;
        IsLocal = isLocal;
    }

    /// <summary>The number of the player in the room, from 1 in the order of entry. 0 without a room.</summary>
    public int Number { get; internal set; }

    public bool IsLocal { get; }

    /// <summary>
    /// When the player entered the room, in seconds of the clock that all players share. For players who were there before the local player, this is when
    /// the local player entered.
    /// </summary>
    public double EntryTime { get; internal set; }

    /// <summary>When the player left the room, on the same clock. 0 for a player who is still there.</summary>
    public double LeavingTime { get; internal set; }

    /// <summary>The properties of the player. They remain readable after the player has left.</summary>
    public IReadOnlyDictionary<string, Value> Properties => properties;

    /// <summary>
    /// Requests the room to change a property of the player. The change becomes visible when the room reports it. Without a room, the local player's
    /// properties change at once, and are sent to the next room. Has no effect on a player who has left.
    /// </summary>
    public void SetProperty(string key, Value value) => roomClient.SetPlayerProperty(this, key, value);

    internal void UpdateProperties(IReadOnlyDictionary<string, Value> changedProperties)
    {
        foreach ((string key, Value value) in changedProperties) properties[key] = value;
    }

    // Copies the dictionary, because other players in this process may have received the same one.
    internal void ReplaceProperties(Dictionary<string, Value> newProperties) => properties = new(newProperties);
}

using Wire;

namespace Engine;

/// <summary>Receives the events of race rooms between two frames. All methods are optional.</summary>
public interface IRoomListener
{
    /// <summary>The player is connected to the service, but not in a room yet.</summary>
    void OnConnected() { }

    /// <summary>The connection has ended, and the player is no longer in a room.</summary>
    void OnDisconnected(DisconnectReason reason) { }

    void OnRoomJoinFailed() { }
    void OnRoomCreationFailed() { }

    /// <summary>The player has entered a room: an existing one, or a new one of his own.</summary>
    void OnRoomJoined() { }

    /// <summary>The player has left the room and is still connected.</summary>
    void OnRoomLeft() { }

    void OnPlayerEntered(RoomPlayer player) { }

    /// <summary>
    /// Another player has left the room. The list of players and the master are already updated, and the player's last properties can still be read.
    /// </summary>
    void OnPlayerLeft(RoomPlayer player) { }

    void OnMasterChanged(RoomPlayer newMaster) { }

    /// <summary>Properties of the room have changed, by this player or another one.</summary>
    void OnRoomPropertiesChanged(IReadOnlyDictionary<string, Value> changedProperties) { }

    void OnPlayerPropertiesChanged(RoomPlayer player, IReadOnlyDictionary<string, Value> changedProperties) { }
}

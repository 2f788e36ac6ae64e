using Wire;

namespace Engine;

/// <summary>Receives the events of the race rooms, always between two frames. A class only implements the methods that it needs.</summary>
public interface IRoomEvents
{
    /// <summary>The player is connected to the service, but not in a room yet.</summary>
    void Connected() { }

    /// <summary>The connection has ended, and the player is no longer in a room.</summary>
    void Disconnected(DisconnectReason cause) { }

    void RoomJoinFailed() { }
    void RoomCreationFailed() { }

    /// <summary>The player has entered a room: an existing one, or a new one of his own.</summary>
    void RoomJoined() { }

    /// <summary>The player has left the room and is still connected.</summary>
    void LeftRoom() { }

    void PlayerEntered(RoomPlayer who) { }

    /// <summary>
    /// Another player has left the room. That player is no longer in the list of players, but the last properties can still be read. If it was the
    /// master, the next master is already set.
    /// </summary>
    void PlayerLeft(RoomPlayer who) { }

    void MasterChanged(RoomPlayer master) { }

    /// <summary>Properties of the room have changed. This includes changes that the local player has requested.</summary>
    void RoomChanged(IReadOnlyDictionary<string, Value> changed) { }

    void PlayerChanged(RoomPlayer who, IReadOnlyDictionary<string, Value> changed) { }
}

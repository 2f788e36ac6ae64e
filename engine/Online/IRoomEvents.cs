using Wire;

namespace Engine;

/// <summary>The events of the race rooms. They are always raised between two frames. A listener only implements those that it needs.</summary>
public interface IRoomEvents
{
    /// <summary>The player is connected to the service, but not in a room yet.</summary>
    void Connected() { }

    /// <summary>The connection has ended, and the player is no longer in a room. The cause says whether the game had requested it.</summary>
    void Disconnected(DisconnectReason cause) { }

    void RoomJoinFailed() { }
    void RoomCreationFailed() { }

    /// <summary>The player has entered a room: an existing one, or a new one of his own.</summary>
    void RoomJoined() { }

    /// <summary>The player has left the room and is still connected.</summary>
    void LeftRoom() { }

    void PlayerEntered(RoomPlayer who) { }

    /// <summary>
    /// A player has left the room. He is no longer in the list of players, but his last values can still be read.
    /// If he was the master, his successor is already set.
    /// </summary>
    void PlayerLeft(RoomPlayer who) { }

    void MasterChanged(RoomPlayer master) { }

    /// <summary>Properties of the room have changed. Also raised for changes that the player has requested himself.</summary>
    void RoomChanged(IReadOnlyDictionary<string, Value> changed) { }

    void PlayerChanged(RoomPlayer who, IReadOnlyDictionary<string, Value> changed) { }
}

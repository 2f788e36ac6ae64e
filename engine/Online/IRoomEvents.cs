using Wire;

namespace Engine;

/// <summary>What the rooms report to the game, always between two frames. Who listens overrides what he cares for.</summary>
public interface IRoomEvents
{
    /// <summary>Connected, and in no room yet.</summary>
    void Connected() { }

    /// <summary>Not by the player's own request alone: see the cause. The player is in no room any more.</summary>
    void Disconnected(RoomsEnd cause) { }

    void JoinFailed() { }
    void CreateFailed() { }

    /// <summary>The player is in a room, his own or somebody else's.</summary>
    void Joined() { }

    /// <summary>The player has left his room and is still connected.</summary>
    void LeftRoom() { }

    void PlayerEntered(RoomPlayer who) { }

    /// <summary>He is no longer among the players; his last values are still there. If he was master, the next one is it already.</summary>
    void PlayerLeft(RoomPlayer who) { }

    void MasterChanged(RoomPlayer master) { }

    /// <summary>Also what the player has changed himself.</summary>
    void RoomChanged(IReadOnlyDictionary<string, Value> changed) { }

    void PlayerChanged(RoomPlayer who, IReadOnlyDictionary<string, Value> changed) { }
}

using System.Runtime.Serialization;

namespace Wire;

/// <summary>
/// A connection counts as lost if no message arrives during the time <c>MaxSilence</c>. To prevent this, keep-alive messages are sent at a shorter
/// interval.
/// </summary>
public static class ConnectionTimeout
{
    public static readonly TimeSpan MaxSilence = TimeSpan.FromSeconds(8), KeepAliveInterval = MaxSilence / 4;
}

/// <summary>
/// The reports that the server sends to the members of a room. All members receive them in the same order. Times are in seconds of the room's clock.
/// The names of the methods are part of the message format.
/// </summary>
public interface IRoomReports
{
    /// <summary>Sent to a new member only. The state already includes the new member.</summary>
    Task Joined(RoomState room);

    Task Entered(Member member, double entryTime);

    /// <summary>Reports that a member has left, with that member's final properties and the number of the present master.</summary>
    Task Left(int playerNumber, Dictionary<string, Value> lastProperties, int masterPlayerNumber, double leavingTime);

    Task RoomChanged(Dictionary<string, Value> changedProperties);

    Task PlayerChanged(int playerNumber, Dictionary<string, Value> changedProperties);

    Task MasterChanged(int masterPlayerNumber);

    /// <summary>Reports whether players can join the room, and whether players who search for a room can find it.</summary>
    Task DoorChanged(bool isRoomOpen, bool isRoomVisible);

    /// <summary>Sent only to the member that the master has removed.</summary>
    Task ThrownOut();
}

/// <summary>
/// The requests that a player can send to the room service. The service ignores requests that the rules of the room forbid.
/// <see cref="RoomRequestNames"/> contains the names of the methods in the message format.
/// </summary>
public interface IRoomRequests
{
    Task<Handshake> GetHandshake();

    /// <summary>Returns the time of the clock that all players share, in seconds.</summary>
    Task<double> GetSharedClockTime();

    /// <summary>
    /// Joins a room with this version and size that matches the filter. If there are several, joins the room with the most players. Returns false if
    /// there is none.
    /// </summary>
    Task<bool> TryJoinRoom(string gameVersion, int maxPlayerCount, string propertyFilter, Dictionary<string, Value> playerProperties);

    /// <summary>Creates a room and joins it. If another player has created a suitable room in the meantime, joins that room instead.</summary>
    Task<bool> TryCreateOrJoinRoom(string gameVersion, int maxPlayerCount, Dictionary<string, Value> roomProperties, Dictionary<string, Value> playerProperties);

    Task LeaveRoom();

    Task SetRoomProperties(Dictionary<string, Value> changedProperties);

    Task SetPlayerProperties(int playerNumber, Dictionary<string, Value> changedProperties);

    /// <summary>Sets whether players can join the room and whether they can find it. Null keeps the current value.</summary>
    Task SetRoomAccess(bool? isRoomOpen, bool? isRoomVisible);

    Task MakeMaster(int playerNumber);

    Task ThrowOutPlayer(int playerNumber);
}

/// <summary>
/// The first reply of the room service. The properties of this type and of the following types are sent in the order of their numbers, without their
/// names.
/// </summary>
[DataContract]
public sealed record Handshake([property: DataMember(Order = 0)] string Region, [property: DataMember(Order = 1)] bool IsServerFull);

/// <summary>A member of a room. Each member gets the next number when it joins the room. Numbers are never reused.</summary>
[DataContract]
public sealed record Member([property: DataMember(Order = 0)] int Number, [property: DataMember(Order = 1)] Dictionary<string, Value> Properties);

/// <summary>The state of a room at a certain time, as a new member receives it.</summary>
/// <param name="OwnNumber">The number of the new member.</param>
/// <param name="MasterNumber">The number of the member that controls the race.</param>
[DataContract]
public sealed record RoomState(
    [property: DataMember(Order = 0)] int OwnNumber,
    [property: DataMember(Order = 1)] int MasterNumber,
    [property: DataMember(Order = 2)] int SeatCount,
    [property: DataMember(Order = 3)] bool IsOpen,
    [property: DataMember(Order = 4)] bool IsVisible,
    [property: DataMember(Order = 5)] Dictionary<string, Value> Properties,
    [property: DataMember(Order = 6)] List<Member> Members,
    [property: DataMember(Order = 7)] double Time);

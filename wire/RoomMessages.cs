using System.Runtime.Serialization;

namespace Wire;

/// <summary>The time after which a connection without messages counts as lost, and the interval of the keep-alive messages that prevent it.</summary>
public static class ConnectionTimeout
{
    public static readonly TimeSpan Limit = TimeSpan.FromSeconds(8), KeepAliveInterval = Limit / 4;
}

/// <summary>The reports that the members of a room receive, all in the same order. Times are in seconds of the room's clock.</summary>
public interface IRoomReports
{
    /// <summary>Sent to a new member only. The state already includes the new member.</summary>
    Task Joined(RoomState room);

    Task Entered(Member player, double at);

    /// <summary>Reports that a member has left, with the last properties of that member and the number of the present master.</summary>
    Task Left(int player, Dictionary<string, Value> last, int master, double at);

    Task RoomChanged(Dictionary<string, Value> changed);

    Task PlayerChanged(int player, Dictionary<string, Value> changed);

    Task MasterChanged(int master);

    Task DoorChanged(bool open, bool visible);

    /// <summary>Sent only to the member that the master has removed.</summary>
    Task ThrownOut();
}

/// <summary>The requests of a player to the room service. Requests that the rules of the room don't allow are ignored.</summary>
public interface IRoomRequests
{
    Task<Handshake> Greet();

    /// <summary>Returns the time of the clock that all players share, in seconds.</summary>
    Task<double> Time();

    /// <summary>Takes a seat in the fullest room of this version and size that matches the filter. Returns false if there is none.</summary>
    Task<bool> Join(string version, int size, string filter, Dictionary<string, Value> playerProperties);

    /// <summary>Creates a room and takes a seat in it, or joins a room that another player has created meanwhile.</summary>
    Task<bool> Create(string version, int size, Dictionary<string, Value> roomProperties, Dictionary<string, Value> playerProperties);

    Task Leave();

    Task WriteRoom(Dictionary<string, Value> changes);

    Task WritePlayer(int player, Dictionary<string, Value> changes);

    Task SetDoor(bool? open, bool? visible);

    Task MakeMaster(int player);

    Task ThrowOut(int player);
}

/// <summary>The first reply of the room service. If the service is full, the player can't join any room.</summary>
[DataContract]
public sealed record Handshake([property: DataMember(Order = 0)] string Region, [property: DataMember(Order = 1)] bool Full);

/// <summary>A member of a room. Numbers are assigned in the order of entry and are never reused.</summary>
[DataContract]
public sealed record Member([property: DataMember(Order = 0)] int Number, [property: DataMember(Order = 1)] Dictionary<string, Value> Properties);

/// <summary>The state of a room at the time <c>At</c>, as a new member receives it. <c>You</c> is the number of that member.</summary>
[DataContract]
public sealed record RoomState(
    [property: DataMember(Order = 0)] int You,
    [property: DataMember(Order = 1)] int Master,
    [property: DataMember(Order = 2)] int Size,
    [property: DataMember(Order = 3)] bool Open,
    [property: DataMember(Order = 4)] bool Visible,
    [property: DataMember(Order = 5)] Dictionary<string, Value> Properties,
    [property: DataMember(Order = 6)] List<Member> Members,
    [property: DataMember(Order = 7)] double At);

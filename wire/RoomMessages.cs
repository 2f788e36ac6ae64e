using System.Runtime.Serialization;

namespace Wire;

/// <summary>Game and server miss each other after so long without a sign, and give one four times as often.</summary>
public static class Silence
{
    public static readonly TimeSpan Longest = TimeSpan.FromSeconds(8), BetweenSigns = Longest / 4;
}

/// <summary>What a room tells its members, in one order for all. Times are the room's clock.</summary>
public interface IRoomReports
{
    /// <summary>To the newcomer alone: the room as he finds it, himself included.</summary>
    Task Joined(RoomState room);

    Task Entered(Member who, double at);

    /// <summary>With his last values, and who is master now.</summary>
    Task Left(int who, Dictionary<string, Value> last, int master, double at);

    Task RoomChanged(Dictionary<string, Value> changed);

    Task PlayerChanged(int who, Dictionary<string, Value> changed);

    Task MasterChanged(int master);

    Task DoorChanged(bool open, bool visible);

    /// <summary>To him alone: the master has sent him away.</summary>
    Task ThrownOut();
}

/// <summary>What a player may ask of the room service. A room keeps its own rules: what he may not do is simply not done.</summary>
public interface IRoomRequests
{
    Task<Greeting> Greet();

    /// <summary>The shared clock, in seconds.</summary>
    Task<double> Time();

    /// <summary>Takes a seat in the fullest room of this version and size that the filter fits. False if there is none.</summary>
    Task<bool> Join(string version, int size, string filter, Dictionary<string, Value> mine);

    Task<bool> Create(string version, int size, Dictionary<string, Value> room, Dictionary<string, Value> mine);

    Task Leave();

    Task WriteRoom(Dictionary<string, Value> changes);

    Task WritePlayer(int who, Dictionary<string, Value> changes);

    Task SetDoor(bool? open, bool? visible);

    Task MakeMaster(int who);

    Task ThrowOut(int who);
}

/// <summary>The first answer of a room service. A full one says so and takes nobody in.</summary>
[DataContract]
public sealed record Greeting([property: DataMember(Order = 0)] string Region, [property: DataMember(Order = 1)] bool Full);

/// <summary>Somebody in a room. Numbers are given in the order of entry and never twice.</summary>
[DataContract]
public sealed record Member([property: DataMember(Order = 0)] int Number, [property: DataMember(Order = 1)] Dictionary<string, Value> Properties);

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

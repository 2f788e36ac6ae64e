using Orleans;
using Orleans.Concurrency;
using Wire;

namespace Serve;

/// <summary>Rooms of one size with a free seat, and who finds which.</summary>
internal interface ILobbyGrain : IGrainWithStringKey
{
    Task Join(string version, string filter, Dictionary<string, Value> mine, Newcomer who);

    Task Create(string version, int size, Dictionary<string, Value> room, Dictionary<string, Value> mine, Newcomer who);

    /// <summary>A room tells what has become of it.</summary>
    [OneWay]
    Task Show(string room, Listing now);
}

/// <summary>A room as the lobby sees it.</summary>
[GenerateSerializer, Immutable]
internal sealed record Listing(string Version, bool HasSeat, int Members, Dictionary<string, Value> Shown);

/// <summary>A race room. Whoever speaks to it says his number in it.</summary>
internal interface IRoomGrain : IGrainWithStringKey
{
    Task<Listing?> Open(string version, int size, Dictionary<string, Value> room, Dictionary<string, Value> mine, Newcomer who);

    /// <summary>What has become of it by his coming; null if he has no seat.</summary>
    Task<Listing?> Join(Dictionary<string, Value> mine, Newcomer who);
    Task Leave(int who);
    Task WriteRoom(int by, Dictionary<string, Value> changes);
    Task WritePlayer(int by, int whose, Dictionary<string, Value> changes);
    Task SetDoor(int by, bool? open, bool? visible);
    Task MakeMaster(int by, int whom);
    Task ThrowOut(int by, int whom);

    /// <summary>Whether it is still the room in which this process has members. It must be asked now and then, or it takes them for gone.</summary>
    Task<bool> Holds(IHerald process);
}

/// <summary>A process of the cluster, which passes on to its racers what their rooms tell.</summary>
internal interface IHerald : IGrainObserver
{
    Task Tell(string room, List<Report> reports);
}

/// <summary>One of <see cref="IRoomReports"/>, for all members of a room or for the one who has this connection.</summary>
[GenerateSerializer, Immutable]
internal sealed record Report(string? To, string What, params object[] Values);

/// <summary>Where somebody is connected who looks for a room.</summary>
[GenerateSerializer, Immutable]
internal sealed record Newcomer(IHerald Process, string Connection);

// ---- How the values of a room travel between processes

[GenerateSerializer]
internal record struct ValueForm(byte Form, double Number, string? Words);

[RegisterConverter]
internal sealed class ValueConverter : IConverter<Value, ValueForm>
{
    public Value ConvertFromSurrogate(in ValueForm form) => new(form.Form, form.Number, form.Words);
    public ValueForm ConvertToSurrogate(in Value value) => new(value.Form, value.Number, value.Words);
}

[GenerateSerializer]
internal record struct MemberForm(int Number, Dictionary<string, Value> Properties);

[RegisterConverter]
internal sealed class MemberConverter : IConverter<Member, MemberForm>
{
    public Member ConvertFromSurrogate(in MemberForm form) => new(form.Number, form.Properties);
    public MemberForm ConvertToSurrogate(in Member member) => new(member.Number, member.Properties);
}

[GenerateSerializer]
internal record struct StateForm(int You, int Master, int Size, bool Open, bool Visible, Dictionary<string, Value> Properties, List<Member> Members, double At);

[RegisterConverter]
internal sealed class StateConverter : IConverter<RoomState, StateForm>
{
    public RoomState ConvertFromSurrogate(in StateForm form) => new(form.You, form.Master, form.Size, form.Open, form.Visible, form.Properties, form.Members, form.At);
    public StateForm ConvertToSurrogate(in RoomState room) => new(room.You, room.Master, room.Size, room.Open, room.Visible, room.Properties, room.Members, room.At);
}

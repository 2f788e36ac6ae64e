using Orleans.Concurrency;
using Wire;

namespace Serve;

// During an update, processes with different versions exchange these types. So don't change the names of types, the names and parameter types of
// methods, or the order of record members. The names of the Wire types used here must stay too.

/// <summary>The lobby for all rooms of one size. It lists the rooms with a free seat, and finds one for each player who searches.</summary>
internal interface ILobbyGrain : IGrainWithStringKey
{
    Task Join(string gameVersion, string propertyFilter, Dictionary<string, Value> playerProperties, Newcomer player);

    Task Create(string gameVersion, int maxPlayerCount, Dictionary<string, Value> roomProperties, Dictionary<string, Value> playerProperties, Newcomer player);

    /// <summary>Replaces the entry of a room. Rooms call this after a change, and at regular intervals.</summary>
    [OneWay]
    Task UpdateEntry(string roomId, LobbyEntry newEntry);
}

/// <summary>The entry of a room in the lobby.</summary>
[GenerateSerializer, Immutable]
internal sealed record LobbyEntry(string Version, bool HasFreeSeat, int MemberCount, Dictionary<string, Value> Properties);

/// <summary>A race room. The first parameter of most methods is the number of the member that sends the request.</summary>
internal interface IRoomGrain : IGrainWithStringKey
{
    Task<LobbyEntry?> Open(
        string gameVersion, int maxPlayerCount, Dictionary<string, Value> roomProperties, Dictionary<string, Value> playerProperties, Newcomer player);

    /// <summary>Adds a player. Returns the changed entry for the lobby, or null if there is no free seat.</summary>
    Task<LobbyEntry?> Join(Dictionary<string, Value> playerProperties, Newcomer player);
    Task Leave(int playerNumber);
    Task WriteRoom(int senderPlayerNumber, Dictionary<string, Value> changedProperties);
    Task WritePlayer(int senderPlayerNumber, int changedPlayerNumber, Dictionary<string, Value> changedProperties);
    Task SetDoor(int senderPlayerNumber, bool? isRoomOpen, bool? isRoomVisible);
    Task MakeMaster(int senderPlayerNumber, int newMasterPlayerNumber);
    Task ThrowOut(int senderPlayerNumber, int removedPlayerNumber);

    /// <summary>
    /// Whether the room has members that are connected to the given process. Each process must call this regularly, because the room otherwise
    /// removes the members that are connected to the process.
    /// </summary>
    Task<bool> HasMembersOf(IRoomObserver process);
}

/// <summary>A process of the cluster, which receives the reports of rooms and forwards them to its players.</summary>
internal interface IRoomObserver : IGrainObserver
{
    Task ForwardReports(string roomId, List<Report> reports);
}

/// <summary>
/// A call of a method of <see cref="IRoomReports"/>. It is sent to the player with the connection <c>TargetConnectionId</c>, or to all members
/// of the room if that is null.
/// </summary>
[GenerateSerializer, Immutable]
internal sealed record Report(string? TargetConnectionId, string MethodName, params object[] Arguments);

/// <summary>A player who searches for a room, identified by the id of the connection and the process to which the player is connected.</summary>
[GenerateSerializer, Immutable]
internal sealed record Newcomer(IRoomObserver Process, string ConnectionId);

// ---- Serialization of the types of the Wire project, which doesn't use Orleans

[GenerateSerializer]
internal record struct ValueForm(byte KindByte, double RawNumber, string? RawText);

[RegisterConverter]
internal sealed class ValueConverter : IConverter<Value, ValueForm>
{
    public Value ConvertFromSurrogate(in ValueForm form) => new(form.KindByte, form.RawNumber, form.RawText);
    public ValueForm ConvertToSurrogate(in Value value) => new(value.KindByte, value.RawNumber, value.RawText);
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
internal record struct StateForm(
    int OwnNumber, int MasterNumber, int Size, bool IsOpen, bool IsVisible, Dictionary<string, Value> Properties, List<Member> Members, double Time);

[RegisterConverter]
internal sealed class StateConverter : IConverter<RoomState, StateForm>
{
    public RoomState ConvertFromSurrogate(in StateForm form) =>
        new(form.OwnNumber, form.MasterNumber, form.Size, form.IsOpen, form.IsVisible, form.Properties, form.Members, form.Time);
    public StateForm ConvertToSurrogate(in RoomState room) =>
        new(room.OwnNumber, room.MasterNumber, room.SeatCount, room.IsOpen, room.IsVisible, room.Properties, room.Members, room.Time);
}

using Microsoft.AspNetCore.SignalR;
using Wire;

namespace Serve;

/// <summary>
/// The SignalR hub of the race rooms. It forwards each request to the object that represents the player. Clients call its methods by the
/// names in the attributes.
/// </summary>
internal sealed class RoomsHub(RoomService roomService) : Hub<IRoomReports>, IRoomRequests
{
    private IRoomRequests ConnectedClient => (IRoomRequests)Context.Items[nameof(ConnectedClient)]!;

    public override Task OnConnectedAsync()
    {
        Context.Items[nameof(ConnectedClient)] = roomService.AddPlayer(Context);
        return Task.CompletedTask;
    }

    public override Task OnDisconnectedAsync(Exception? exception) => roomService.RemovePlayer(ConnectedClient);

    [HubMethodName(RoomRequestNames.GetHandshake)]
    public Task<Handshake> GetHandshake() => ConnectedClient.GetHandshake();

    [HubMethodName(RoomRequestNames.GetSharedClockTime)]
    public Task<double> GetSharedClockTime() => ConnectedClient.GetSharedClockTime();

    // Faulty clients may send null for any argument. Without default values, this would be logged as an error of the server.
    [HubMethodName(RoomRequestNames.TryJoinRoom)]
    public Task<bool> TryJoinRoom(string? version, int size, string? filter, Dictionary<string, Value>? playerProperties) =>
        roomService.TryBeginRoomSearch(Context) ? ConnectedClient.TryJoinRoom(version ?? "", size, filter ?? "", playerProperties ?? []) : Task.FromResult(false);

    [HubMethodName(RoomRequestNames.TryCreateOrJoinRoom)]
    public Task<bool> TryCreateOrJoinRoom(string? version, int size, Dictionary<string, Value>? roomProperties, Dictionary<string, Value>? playerProperties) =>
        roomService.TryBeginRoomSearch(Context)
            ? ConnectedClient.TryCreateOrJoinRoom(version ?? "", size, roomProperties ?? [], playerProperties ?? [])
            : Task.FromResult(false);

    [HubMethodName(RoomRequestNames.LeaveRoom)]
    public Task LeaveRoom() => ConnectedClient.LeaveRoom();

    [HubMethodName(RoomRequestNames.SetRoomProperties)]
    public Task SetRoomProperties(Dictionary<string, Value>? changes) => ConnectedClient.SetRoomProperties(changes ?? []);

    [HubMethodName(RoomRequestNames.SetPlayerProperties)]
    public Task SetPlayerProperties(int playerNumber, Dictionary<string, Value>? changes) => ConnectedClient.SetPlayerProperties(playerNumber, changes ?? []);

    [HubMethodName(RoomRequestNames.SetRoomAccess)]
    public Task SetRoomAccess(bool? isOpen, bool? isVisible) => ConnectedClient.SetRoomAccess(isOpen, isVisible);

    [HubMethodName(RoomRequestNames.MakeMaster)]
    public Task MakeMaster(int playerNumber) => ConnectedClient.MakeMaster(playerNumber);

    [HubMethodName(RoomRequestNames.ThrowOutPlayer)]
    public Task ThrowOutPlayer(int playerNumber) => ConnectedClient.ThrowOutPlayer(playerNumber);
}

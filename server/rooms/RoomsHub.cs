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
    public Task<bool> TryJoinRoom(string? gameVersion, int maxPlayerCount, string? propertyFilter, Dictionary<string, Value>? playerProperties) =>
        roomService.TryBeginRoomSearch(Context)
            ? ConnectedClient.TryJoinRoom(gameVersion ?? "", maxPlayerCount, propertyFilter ?? "", playerProperties ?? [])
            : Task.FromResult(false);

    [HubMethodName(RoomRequestNames.TryCreateOrJoinRoom)]
    public Task<bool> TryCreateOrJoinRoom(
        string? gameVersion, int maxPlayerCount, Dictionary<string, Value>? roomProperties, Dictionary<string, Value>? playerProperties) =>
        roomService.TryBeginRoomSearch(Context)
            ? ConnectedClient.TryCreateOrJoinRoom(gameVersion ?? "", maxPlayerCount, roomProperties ?? [], playerProperties ?? [])
            : Task.FromResult(false);

    [HubMethodName(RoomRequestNames.LeaveRoom)]
    public Task LeaveRoom() => ConnectedClient.LeaveRoom();

    [HubMethodName(RoomRequestNames.SetRoomProperties)]
    public Task SetRoomProperties(Dictionary<string, Value>? changedProperties) => ConnectedClient.SetRoomProperties(changedProperties ?? []);

    [HubMethodName(RoomRequestNames.SetPlayerProperties)]
    public Task SetPlayerProperties(int playerNumber, Dictionary<string, Value>? changedProperties) =>
        ConnectedClient.SetPlayerProperties(playerNumber, changedProperties ?? []);

    [HubMethodName(RoomRequestNames.SetRoomAccess)]
    public Task SetRoomAccess(bool? isRoomOpen, bool? isRoomVisible) => ConnectedClient.SetRoomAccess(isRoomOpen, isRoomVisible);

    [HubMethodName(RoomRequestNames.MakeMaster)]
    public Task MakeMaster(int newMasterPlayerNumber) => ConnectedClient.MakeMaster(newMasterPlayerNumber);

    [HubMethodName(RoomRequestNames.ThrowOutPlayer)]
    public Task ThrowOutPlayer(int removedPlayerNumber) => ConnectedClient.ThrowOutPlayer(removedPlayerNumber);
}

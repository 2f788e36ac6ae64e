using Microsoft.AspNetCore.SignalR;
using Wire;

namespace Serve;

/// <summary>
/// The SignalR hub of the race rooms. It forwards each request to the object that represents the player. Clients call its methods by name, so the
/// names are part of the protocol.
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

    public Task<Handshake> Greet() => ConnectedClient.Greet();
    public Task<double> Time() => ConnectedClient.Time();

    // Faulty clients may send null for any argument. Without default values, this would be logged as an error of the server.
    public Task<bool> Join(string? version, int size, string? filter, Dictionary<string, Value>? playerProperties) =>
        roomService.TryBeginSearch(Context) ? ConnectedClient.Join(version ?? "", size, filter ?? "", playerProperties ?? []) : Task.FromResult(false);
    public Task<bool> Create(string? version, int size, Dictionary<string, Value>? roomProperties, Dictionary<string, Value>? playerProperties) =>
        roomService.TryBeginSearch(Context)
            ? ConnectedClient.Create(version ?? "", size, roomProperties ?? [], playerProperties ?? [])
            : Task.FromResult(false);
    public Task Leave() => ConnectedClient.Leave();
    public Task WriteRoom(Dictionary<string, Value>? changes) => ConnectedClient.WriteRoom(changes ?? []);
    public Task WritePlayer(int playerNumber, Dictionary<string, Value>? changes) => ConnectedClient.WritePlayer(playerNumber, changes ?? []);
    public Task SetDoor(bool? isOpen, bool? isVisible) => ConnectedClient.SetDoor(isOpen, isVisible);
    public Task MakeMaster(int playerNumber) => ConnectedClient.MakeMaster(playerNumber);
    public Task ThrowOut(int playerNumber) => ConnectedClient.ThrowOut(playerNumber);
}

using Microsoft.AspNetCore.SignalR;
using Wire;

namespace Serve;

/// <summary>
/// The SignalR hub of the race rooms. It only forwards each request to the object that represents the player. Its methods are called by their names,
/// so these are part of the protocol.
/// </summary>
internal sealed class RoomsHub(RoomService service) : Hub<IRoomReports>, IRoomRequests
{
    private IRoomRequests Guest => (IRoomRequests)Context.Items[nameof(Guest)]!;

    public override Task OnConnectedAsync()
    {
        Context.Items[nameof(Guest)] = service.AddPlayer(Context);
        return Task.CompletedTask;
    }

    public override Task OnDisconnectedAsync(Exception? exception) => service.RemovePlayer(Guest);

    public Task<Handshake> Greet() => Guest.Greet();
    public Task<double> Time() => Guest.Time();

    // Faulty clients may send null for any argument. Without the default values this would be logged as an error of the server.
    public Task<bool> Join(string? version, int size, string? filter, Dictionary<string, Value>? playerProperties) =>
        service.AllowsSearch(Context) ? Guest.Join(version ?? "", size, filter ?? "", playerProperties ?? []) : Task.FromResult(false);
    public Task<bool> Create(string? version, int size, Dictionary<string, Value>? roomProperties, Dictionary<string, Value>? playerProperties) =>
        service.AllowsSearch(Context) ? Guest.Create(version ?? "", size, roomProperties ?? [], playerProperties ?? []) : Task.FromResult(false);
    public Task Leave() => Guest.Leave();
    public Task WriteRoom(Dictionary<string, Value>? changes) => Guest.WriteRoom(changes ?? []);
    public Task WritePlayer(int player, Dictionary<string, Value>? changes) => Guest.WritePlayer(player, changes ?? []);
    public Task SetDoor(bool? open, bool? visible) => Guest.SetDoor(open, visible);
    public Task MakeMaster(int player) => Guest.MakeMaster(player);
    public Task ThrowOut(int player) => Guest.ThrowOut(player);
}

using Microsoft.AspNetCore.SignalR;
using Wire;

namespace Serve;

/// <summary>The rooms over the network. Nothing is decided here: each request goes to the guest, and so to his room.</summary>
internal sealed class RoomsHub(RoomService service) : Hub<IRoomReports>, IRoomRequests
{
    private IRoomRequests Guest => (IRoomRequests)Context.Items[nameof(Guest)]!;

    public override Task OnConnectedAsync()
    {
        Context.Items[nameof(Guest)] = service.Welcome(Context);
        return Task.CompletedTask;
    }

    public override Task OnDisconnectedAsync(Exception? exception) => service.Farewell(Guest);

    public Task<Greeting> Greet() => Guest.Greet();
    public Task<double> Time() => Guest.Time();

    // A broken program may leave out anything. That is no fault of the server, whose log would tell of it.
    public Task<bool> Join(string? version, int size, string? filter, Dictionary<string, Value>? mine) => Guest.Join(version ?? "", size, filter ?? "", mine ?? []);
    public Task<bool> Create(string? version, int size, Dictionary<string, Value>? room, Dictionary<string, Value>? mine) => Guest.Create(version ?? "", size, room ?? [], mine ?? []);
    public Task Leave() => Guest.Leave();
    public Task WriteRoom(Dictionary<string, Value>? changes) => Guest.WriteRoom(changes ?? []);
    public Task WritePlayer(int who, Dictionary<string, Value>? changes) => Guest.WritePlayer(who, changes ?? []);
    public Task SetDoor(bool? open, bool? visible) => Guest.SetDoor(open, visible);
    public Task MakeMaster(int who) => Guest.MakeMaster(who);
    public Task ThrowOut(int who) => Guest.ThrowOut(who);
}

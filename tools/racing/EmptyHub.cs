using System.Net;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.SignalR;
using Microsoft.Extensions.DependencyInjection;
using Wire;

namespace Racing;

/// <summary>A hub that only forwards the changes of a player to the others. The speed of the real rooms is compared with it.</summary>
internal sealed class EmptyHub : Hub<IRoomReports>
{
    private static int guests;

    internal static async Task<int> Start()
    {
        WebApplicationBuilder builder = WebApplication.CreateEmptyBuilder(new());
        builder.WebHost.UseKestrelCore().ConfigureKestrel(static kestrel => kestrel.Listen(IPAddress.Loopback, 0));
        builder.Services.AddRouting();
        builder.Services.AddSignalR().AddMessagePackProtocol();
        WebApplication site = builder.Build();
        site.MapHub<EmptyHub>(ServerPaths.RaceRooms);
        await site.StartAsync();
        return new Uri(site.Urls.First()).Port;
    }

    public async Task<bool> Create(string version, int size, Dictionary<string, Value> roomProperties, Dictionary<string, Value> playerProperties)
    {
        int number = Interlocked.Increment(ref guests) - 1;
        string group = $"{number / size}";
        Context.Items["group"] = Clients.Group(group);
        await Groups.AddToGroupAsync(Context.ConnectionId, group);
        await Clients.Caller.Joined(new(number % size + 1, 1, size, true, true, roomProperties, [], 0));
        return true;
    }

    public Task WritePlayer(int player, Dictionary<string, Value> changes) => ((IRoomReports)Context.Items["group"]!).PlayerChanged(player, changes);
}

/*
 * Runs a bare SignalR server on loopback that sorts players into groups by arrival and keeps no
 * state of a room. A client has to call Create before WritePlayer, because Create stores the group
 * that WritePlayer sends to.
 */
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
    /// <summary>
    /// Static, because SignalR creates a new hub object for each call.
    /// </summary>
    private static int playerCount;

    internal static async Task<int> Start()
    {
        WebApplicationBuilder builder = WebApplication.CreateEmptyBuilder(new());
        builder.WebHost.UseKestrelCore().ConfigureKestrel(static kestrel => kestrel.Listen(IPAddress.Loopback, 0));
        builder.Services.AddRouting();
        builder.Services.AddSignalR().AddMessagePackProtocol();
        WebApplication application = builder.Build();
        application.MapHub<EmptyHub>(ServerPaths.RaceRooms);
        await application.StartAsync();
        // Kestrel listens on port 0, so the real port is known only after the start.
        return new Uri(application.Urls.First()).Port;
    }

    public async Task<bool> Create(string version, int size, Dictionary<string, Value> roomProperties, Dictionary<string, Value> playerProperties)
    {
        // With size 4, the sixth player has index 5, group "1" and player number 5 % 4 + 1 = 2.
        int playerIndex = Interlocked.Increment(ref playerCount) - 1;
        string groupName = $"{playerIndex / size}";
        Context.Items["group"] = Clients.Group(groupName);
        await Groups.AddToGroupAsync(Context.ConnectionId, groupName);
        await Clients.Caller.Joined(new(playerIndex % size + 1, 1, size, true, true, roomProperties, [], 0));
        return true;
    }

    public Task WritePlayer(int player, Dictionary<string, Value> changes) =>
        ((IRoomReports)Context.Items["group"]!).PlayerChanged(player, changes);
}

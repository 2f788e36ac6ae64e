using Microsoft.Extensions.Hosting;
using Orleans;
using Orleans.Clustering.Redis;
using Orleans.Runtime;
using StackExchange.Redis;

namespace Serve;

/// <summary>
/// Looks now and then whether Redis still knows this process. If it came back without its memory, those who start now can't find us,
/// and we can't open rooms with them. So we end, and whoever keeps the server starts us again.
/// </summary>
internal sealed class Membership(IMembershipTable members, ILocalSiloDetails me) : BackgroundService
{
    private const int Looks = 2;
    private static readonly TimeSpan betweenLooks = TimeSpan.FromSeconds(5);

    protected override async Task ExecuteAsync(CancellationToken stoppingToken)
    {
        using var timer = new PeriodicTimer(betweenLooks);
        for (int missed = 0; missed < Looks; missed = await Known(stoppingToken) ? 0 : missed + 1) await timer.WaitForNextTickAsync(stoppingToken);

        Console.Error.WriteLine("Redis has lost its memory, and with it knows nothing of this process, which ends now. Start it again.");
        // Nobody is left to whom we could say good-bye: in good order it would take minutes.
        Environment.Exit(1);
    }

    private async Task<bool> Known(CancellationToken ended)
    {
        try { return (await members.ReadRowAsync(me.SiloAddress, ended)).Members.Count > 0; }
        // There is no table at all.
        catch (RedisClusteringException) { return false; }
        // Out of reach, or busy reading its memory: it may still know us. Its library tells so in many ways.
        catch (Exception) { return true; }
    }
}

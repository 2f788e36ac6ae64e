using Microsoft.Extensions.Hosting;
using Orleans.Clustering.Redis;

namespace Serve;

/// <summary>
/// Ends this process if the list of processes in Redis no longer contains it, for example because Redis was restarted without its data. New processes
/// couldn't find it, so it has to be restarted.
/// </summary>
internal sealed class ClusterMembershipCheck(IMembershipTable membershipTable, ILocalSiloDetails localSilo) : BackgroundService
{
    private const int MaxMissedChecks = 2;
    private static readonly TimeSpan membershipCheckInterval = TimeSpan.FromSeconds(5);

    private bool isRedisAvailable = true;

    protected override async Task ExecuteAsync(CancellationToken stoppingToken)
    {
        using var timer = new PeriodicTimer(membershipCheckInterval);
        int missedChecks = 0;
        while (missedChecks < MaxMissedChecks)
        {
            await timer.WaitForNextTickAsync(stoppingToken);
            missedChecks = await IsInMembershipTable(stoppingToken) ? 0 : missedChecks + 1;
        }

        Console.Error.WriteLine("Redis has lost its data and no longer knows this server process. The process exits now. Start it again.");
        // A regular shutdown would take minutes, because it tries to notify processes that can't be found any more.
        Environment.Exit(1);
    }

    private async Task<bool> IsInMembershipTable(CancellationToken cancellationToken)
    {
        try
        {
            bool isInTable = (await membershipTable.ReadRowAsync(localSilo.SiloAddress, cancellationToken)).Members.Count > 0;
            isRedisAvailable = true;
            return isInTable;
        }
        // Redis has no list of processes at all.
        catch (RedisClusteringException) { return false; }
        // Redis is unavailable, or still loading its data, so its list may still contain this process. The library throws many kinds of exceptions.
        catch (Exception)
        {
            if (isRedisAvailable && !cancellationToken.IsCancellationRequested)
                Console.Error.WriteLine($"{DateTime.Now:yyyy-MM-dd HH:mm:ss} Redis is not available, so players can't find new races. Running races continue.");
            isRedisAvailable = false;
            return true;
        }
    }
}

using Wire;

namespace Serve;

/// <summary>The lobby for all rooms of one size in a cluster.</summary>
internal sealed class LobbyGrain : Grain, ILobbyGrain
{
    internal static string GetLobbyKey(int maxPlayerCount) => $"{maxPlayerCount}";

    private readonly Dictionary<string, LobbyEntry> entriesByRoomId = [];

    public Task Join(string gameVersion, string propertyFilter, Dictionary<string, Value> playerProperties, Newcomer player) =>
        LobbyFilter.Parse(propertyFilter) is { } lobbyFilter ? TryJoinRoom(gameVersion, lobbyFilter, playerProperties, player) : Task.CompletedTask;

    // Joins a room that another player has created in the meantime, or creates a new room. Orleans runs the requests to a lobby one after another, so
    // that two players who search at the same moment don't create a room each.
    public async Task Create(
        string gameVersion, int maxPlayerCount, Dictionary<string, Value> roomProperties, Dictionary<string, Value> playerProperties, Newcomer player)
    {
        if (await TryJoinRoom(gameVersion, LobbyFilter.Parse("")!, playerProperties, player)) return;
        string roomId = Guid.NewGuid().ToString("N");
        if (await GetRoom(roomId).Open(gameVersion, maxPlayerCount, roomProperties, playerProperties, player) is { } entry) await UpdateEntry(roomId, entry);
    }

    public Task UpdateEntry(string roomId, LobbyEntry entry)
    {
        if (entry.HasFreeSeat) entriesByRoomId[roomId] = entry;
        else entriesByRoomId.Remove(roomId);
        return Task.CompletedTask;
    }

    // Takes a seat in the fullest room that matches. Returns false if there is none.
    private async Task<bool> TryJoinRoom(string gameVersion, LobbyFilter filter, Dictionary<string, Value> playerProperties, Newcomer player)
    {
        string[] matchingRoomIds = [.. entriesByRoomId.Where(pair => pair.Value.Version == gameVersion && filter.Matches(pair.Value.Properties))
            .OrderByDescending(static pair => pair.Value.MemberCount).Select(static pair => pair.Key)];
        foreach (string roomId in matchingRoomIds)
        {
            try
            {
                if (await GetRoom(roomId).Join(playerProperties, player) is { } entry)
                {
                    await UpdateEntry(roomId, entry);
                    return true;
                }
            }
            catch (Exception exception) when (ClusterRoomService.IsConnectionError(exception)) { /* the process of the room has crashed */ }
            // The room is full or lost. If it gets a free seat again, it calls UpdateEntry and is listed again.
            entriesByRoomId.Remove(roomId);
        }
        return false;
    }

    private IRoomGrain GetRoom(string roomId) => GrainFactory.GetGrain<IRoomGrain>(roomId);
}

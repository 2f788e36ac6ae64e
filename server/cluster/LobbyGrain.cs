using Orleans;
using Wire;

namespace Serve;

/// <summary>Implements the lobby of one room size in a cluster.</summary>
internal sealed class LobbyGrain : Grain, ILobbyGrain
{
    /// <summary>Returns the key of the lobby for this room size.</summary>
    internal static string KeyFor(int size) => $"{size}";

    private readonly Dictionary<string, LobbyEntry> rooms = [];

    public Task Join(string version, string filter, Dictionary<string, Value> playerProperties, Newcomer player) =>
        LobbyFilter.Read(filter) is { } lobbyFilter ? Enter(version, lobbyFilter, playerProperties, player) : Task.CompletedTask;

    // Joins a room that another player has created meanwhile, or creates one. Orleans lets other requests to the lobby wait until this one is done.
    // Otherwise two players who search at the same moment would each create a room.
    public async Task Create(string version, int size, Dictionary<string, Value> roomProperties, Dictionary<string, Value> playerProperties, Newcomer player)
    {
        if (await Enter(version, LobbyFilter.Read("")!, playerProperties, player)) return;
        string id = Guid.NewGuid().ToString("N");
        if (await GetRoom(id).Open(version, size, roomProperties, playerProperties, player) is { } entry) await UpdateEntry(id, entry);
    }

    public Task UpdateEntry(string room, LobbyEntry entry)
    {
        if (entry.HasSeat) rooms[room] = entry;
        else rooms.Remove(room);
        return Task.CompletedTask;
    }

    // Takes a seat in the fullest room that matches. Returns false if there is none.
    private async Task<bool> Enter(string version, LobbyFilter filter, Dictionary<string, Value> playerProperties, Newcomer player)
    {
        string[] matching = [.. rooms.Where(pair => pair.Value.Version == version && filter.Matches(pair.Value.Properties))
            .OrderByDescending(static pair => pair.Value.Members).Select(static pair => pair.Key)];
        foreach (string room in matching)
        {
            try
            {
                if (await GetRoom(room).Join(playerProperties, player) is { } entry)
                {
                    await UpdateEntry(room, entry);
                    return true;
                }
            }
            catch (Exception exception) when (ClusterRooms.IsConnectionError(exception)) { /* the process of the room has crashed */ }
            // The room is full or lost. If it gets a free seat again, it calls UpdateEntry and is listed again.
            rooms.Remove(room);
        }
        return false;
    }

    private IRoomGrain GetRoom(string id) => GrainFactory.GetGrain<IRoomGrain>(id);
}

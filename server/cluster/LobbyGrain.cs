using Orleans;
using Wire;

namespace Serve;

internal sealed class LobbyGrain : Grain, ILobbyGrain
{
    /// <summary>The name of the lobby in which such a room is found.</summary>
    internal static string For(int size) => $"{size}";

    private readonly Dictionary<string, Listing> rooms = [];

    public Task Join(string version, string filter, Dictionary<string, Value> mine, Newcomer who) =>
        LobbyFilter.Read(filter) is { } wanted ? Enter(version, wanted, mine, who) : Task.CompletedTask;

    // Others wait meanwhile: two who look for each other at the same moment would both open a room.
    public async Task Create(string version, int size, Dictionary<string, Value> room, Dictionary<string, Value> mine, Newcomer who)
    {
        if (await Enter(version, LobbyFilter.Read("")!, mine, who)) return;
        string id = Guid.NewGuid().ToString("N");
        if (await Room(id).Open(version, size, room, mine, who) is { } opened) await Show(id, opened);
    }

    public Task Show(string room, Listing now)
    {
        if (now.HasSeat) rooms[room] = now;
        else rooms.Remove(room);
        return Task.CompletedTask;
    }

    private async Task<bool> Enter(string version, LobbyFilter wanted, Dictionary<string, Value> mine, Newcomer who)
    {
        string[] fitting = [.. rooms.Where(pair => pair.Value.Version == version && wanted.Fits(pair.Value.Shown))
            .OrderByDescending(static pair => pair.Value.Members).Select(static pair => pair.Key)];
        foreach (string room in fitting)
        {
            try
            {
                if (await Room(room).Join(mine, who) is { } joined)
                {
                    await Show(room, joined);
                    return true;
                }
            }
            catch (Exception slip) when (ClusterRooms.OutOfReach(slip)) { /* it went down with its process */ }
            // If it is there and has a seat again, it says so.
            rooms.Remove(room);
        }
        return false;
    }

    private IRoomGrain Room(string id) => GrainFactory.GetGrain<IRoomGrain>(id);
}

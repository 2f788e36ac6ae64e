using Engine;
using Game;
using Wire;

namespace Tests.Play;

/// <summary>A simulated server with other racers. At times it sends invalid replies, or disconnects the player and can't be reached.</summary>
internal sealed class UnreliableServer(int seed) : IRoomService
{
    private const int OpponentCount = 3, RoomSize = 8, RaceSeconds = 25;
    private const int AverageFramesAvailable = 60 * 45, AverageFramesUnavailable = 60 * 8;

    private static readonly string[] invalidReplies = ["", "0", "-1", "<html><body>502 Bad Gateway</body></html>", "{\"friends\"", "[]", "{}", "null", "0\n-\nx y z"];

    private readonly SeededRandom random = new(seed);
    private readonly List<SimulatedRacer> opponents = [];
    private LocalRoomService roomService = null!;
    private double serverTime = 1000;
    private bool isUnavailable;
    private Action? disconnectPlayer;

    /// <summary>Whether the server is always available and answers correctly.</summary>
    public bool IsReliable { get; set; }

    /// <summary>Must be called before each start of the game. The racers of the last race see that the player has left.</summary>
    public void PrepareGameStart()
    {
        disconnectPlayer?.Invoke();
        opponents.Clear();
        roomService = new(() => serverTime);
        Server.RoomServiceOverride = this;
        Server.SetCurrent("http://localhost", "", isLocal: true);
        Web.NetworkOverride = AnswerRequest;
    }

    public void Step(float seconds)
    {
        serverTime += seconds;
        if (random.Next(0, isUnavailable ? AverageFramesUnavailable : AverageFramesAvailable) == 0)
        {
            isUnavailable = !isUnavailable;
            if (isUnavailable) disconnectPlayer?.Invoke();
        }
        opponents.RemoveAll(static opponent => opponent.FinalStandings is not null || opponent.Failure is not null);
        if (opponents.Count < OpponentCount) opponents.Add(new(roomService, new Random(random.Next(0, 1000)), RoomSize, RaceSeconds, "Bo"));
        foreach (SimulatedRacer opponent in opponents) opponent.AdvanceRaceTo(serverTime);
    }

    public async Task<IRoomConnection> Connect(IRoomReports reportReceiver, Action lost)
    {
        if (isUnavailable) throw new IOException("nobody answers");
        IRoomConnection connection = await roomService.Connect(reportReceiver, lost).ConfigureAwait(false);
        disconnectPlayer = () =>
        {
            disconnectPlayer = null;
            connection.EndConnection();
            lost();
        };
        return connection;
    }

    private string? AnswerRequest(string address, IReadOnlyDictionary<string, string> form, IReadOnlyDictionary<string, string> headers)
    {
        if (IsReliable) return CreateValidReply(form);
        if (isUnavailable) return null;
        string validReply = CreateValidReply(form);
        return random.Next(0, 10) switch
        {
            0 => invalidReplies[random.Next(0, invalidReplies.Length)],
            1 => validReply[..random.Next(0, validReply.Length + 1)],
            _ => validReply,
        };
    }

    private string CreateValidReply(IReadOnlyDictionary<string, string> form)
    {
        string[] friendIds = ["AAAAAAAAAA", "BBBBBBBBBB", "CCCCCCCCCC"];
        if (form.GetValueOrDefault("method") == "2")
            return WorldLeaderboard.Serialize(friendIds.Select(static (id, i) => new WorldLeaderboardRow(id, 1000 - i, i + 1, $"Name {id[0]}")));
        return form.GetValueOrDefault("m") switch
        {
            "1" => AddFriendReply.Serialize((AddFriendResult)random.Next(0, 4)),
            "2" => new PendingFriendActionsReply(0, 0, 0, 0).Serialize(),
            "3" => new FriendsReply(string.Join(',', friendIds), $"{random.Next(1, 9)}", FriendsReply.QuoteIds(friendIds[..1]), FriendsReply.QuoteIds(friendIds[1..]), $"{random.Next(1, 9)}", "").Serialize(),
            "4" => FriendsLeaderboard.Serialize(friendIds.Select(static (id, i) => new FriendRecord(id, $"Name {id[0]}", 1000 - i, 10 * i))),
            _ => "0",
        };
    }
}

using Engine;
using Game;
using Wire;

namespace Tests.Play;

/// <summary>A simulated server with other racers. It answers, sends invalid replies, or disconnects in the middle of a race.</summary>
internal sealed class UnreliableServer(int seed) : IRoomService
{
    private const int Rivals = 3, RoomSize = 8, RaceSeconds = 25;
    private const int FramesUp = 60 * 45, FramesDown = 60 * 8;

    private static readonly string[] nonsense = ["", "0", "-1", "<html><body>502 Bad Gateway</body></html>", "{\"friends\"", "[]", "{}", "null", "0\n-\nx y z"];

    private readonly SeededRandom dice = new(seed);
    private readonly List<SimulatedRacer> rivals = [];
    private LocalRoomService rooms = null!;
    private double now = 1000;
    private bool down;
    private Action? cut;

    /// <summary>Whether the server is always available and answers correctly.</summary>
    public bool Reliable { get; set; }

    /// <summary>Must be called before each start of the game. The racers of the last race see that the player has left.</summary>
    public void Begin()
    {
        cut?.Invoke();
        rivals.Clear();
        rooms = new(() => now);
        Server.RoomServiceOverride = this;
        Server.SetCurrent("http://localhost", "", isLocal: true);
        Web.NetworkOverride = Answer;
    }

    public void Step(float seconds)
    {
        now += seconds;
        if (dice.Next(0, down ? FramesDown : FramesUp) == 0)
        {
            down = !down;
            if (down) cut?.Invoke();
        }
        rivals.RemoveAll(static rival => rival.FinalOrder is not null || rival.Failure is not null);
        if (rivals.Count < Rivals) rivals.Add(new(rooms, new Random(dice.Next(0, 1000)), RoomSize, RaceSeconds, "Bo"));
        foreach (SimulatedRacer rival in rivals) rival.StepRace(now);
    }

    public async Task<IRoomConnection> Connect(IRoomReports reports, Action lost)
    {
        if (down) throw new IOException("nobody answers");
        IRoomConnection line = await rooms.Connect(reports, lost).ConfigureAwait(false);
        cut = () =>
        {
            cut = null;
            line.EndConnection();
            lost();
        };
        return line;
    }

    private string? Answer(string address, IReadOnlyDictionary<string, string> form, IReadOnlyDictionary<string, string> headers)
    {
        if (Reliable) return AnswerTo(form);
        if (down) return null;
        string sound = AnswerTo(form);
        return dice.Next(0, 10) switch
        {
            0 => nonsense[dice.Next(0, nonsense.Length)],
            1 => sound[..dice.Next(0, sound.Length + 1)],
            _ => sound,
        };
    }

    private string AnswerTo(IReadOnlyDictionary<string, string> form)
    {
        string[] friends = ["AAAAAAAAAA", "BBBBBBBBBB", "CCCCCCCCCC"];
        if (form.GetValueOrDefault("method") == "2") return WorldLeaderboard.Serialize(friends.Select(static (id, i) => new WorldLeaderboardRow(id, 1000 - i, i + 1, $"Name {id[0]}")));
        return form.GetValueOrDefault("m") switch
        {
            "1" => AddFriendReply.Serialize((AddFriendResult)dice.Next(0, 4)),
            "2" => new PendingFriendActionsReply(0, 0, 0, 0).Serialize(),
            "3" => new FriendsReply(string.Join(',', friends), $"{dice.Next(1, 9)}", FriendsReply.QuoteIds(friends[..1]), FriendsReply.QuoteIds(friends[1..]), $"{dice.Next(1, 9)}", "").Serialize(),
            "4" => FriendsLeaderboard.Serialize(friends.Select(static (id, i) => new FriendRecord(id, $"Name {id[0]}", 1000 - i, 10 * i))),
            _ => "0",
        };
    }
}

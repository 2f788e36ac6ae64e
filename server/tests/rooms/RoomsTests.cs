/*
 * Lets players on Rooms clients race through one LocalRoomService, with the field now as its
 * clock. Requests are made between frames, and Frame runs the actions posted to MainThread that
 * carry the replies, so a missing Frame leaves the next step without its result. Each Racer
 * registers with its Rooms and writes its callbacks into Heard, whose order the tests compare.
 * Connected is the common start: it names the player, connects and waits until rooms can be
 * requested.
 */
using Engine;
using Wire;

namespace ServerTests;

/// <summary>Tests rooms within this process, which send the same reports as over a network.</summary>
public sealed class RoomsTests
{
    /// <summary>
    /// C4 is part of the room but can't be used in a filter: "C4=2" finds nothing although the
    /// value matches.
    /// </summary>
    private static readonly Dictionary<string, Value> plan = new() { ["C0"] = 3, ["C1"] = 0, ["C4"] = 2, ["mt"] = 0.0, ["dis"] = 0 };

    private readonly LocalRoomService here;
    private double now = 1000;

    public RoomsTests() => here = new(() => now);

    [Fact]
    public void Two_players_join_a_room_race_and_leave()
    {
        Racer ana = Connected("Ana"), ben = Connected("Ben");
        ana.Rooms.Create(2, plan);
        Frame();
        ben.Rooms.JoinRandom(2, "C1=1");
        Frame();
        ben.Rooms.JoinRandom(2, "C0=2 OR C0=3");
        ben.Rooms.Me.Set("score", 5); // after the request, before the reply
        // Two frames leave time for the reply to the join and for the score set before it, which
        // must reach both players after the join.
        Frame(2);
        ana.Rooms.Set(("st", 1025.0), ("g_start", 1115.0));
        Frame();
        now = 1010;
        RoomPlayer leaver = ana.Rooms.Players[1];
        ben.Rooms.Disconnect();
        leaver.Set("score", -1);
        Frame();

        Assert.Equal(["connected", "joined as 1", "Ben comes", "Ben score=5", "room st=1025 g_start=1115", "Ben goes with 5"], ana.Heard);
        // The reason is compared by its enum name, so renaming Requested or ThrownOut breaks these
        // tests.
        Assert.Equal(["connected", "no room", "joined as 2", "Ben score=5", "room st=1025 g_start=1115", "disconnected Requested"], ben.Heard);
        Assert.Single(ana.Rooms.Players);
        Assert.Equal((1000, 1010), (leaver.EnteredAt, leaver.LeftAt));
        Assert.Equal(1025, ana.Rooms.Properties.Double("st"));
        Assert.Equal(0, ben.Rooms.Me.Number);
    }

    [Theory]
    [InlineData("4.0", 2, "", true)]
    [InlineData("1", 2, "", false)]
    [InlineData("4.0", 4, "", false)]
    [InlineData("4.0", 2, "C0=1 OR C0=3", true)]
    [InlineData("4.0", 2, "C4=2", false)] // not shown in the lobby
    [InlineData("4.0", 2, "C0=3 OR C1", false)]
    [InlineData("4.0", 2, "C0=3; drop", false)]
    public void Players_only_join_rooms_with_the_same_version_and_size_that_match_the_filter(string version, int size, string filter, bool meet)
    {
        Connected("Ana").Rooms.Create(2, plan);
        Racer ben = Connected("Ben");
        // The version is changed after connecting, so what counts is its value when the join is
        // requested.
        ben.Rooms.Version = version;
        ben.Rooms.JoinRandom(size, filter);
        Frame();
        Assert.Equal(meet, ben.Rooms.InRoom);
    }

    [Fact]
    public void Two_players_who_create_a_room_at_the_same_time_share_one()
    {
        Racer ana = Connected("Ana"), ben = Connected("Ben");
        ana.Rooms.Create(2, plan);
        ben.Rooms.Create(2, plan);
        Frame();
        // The first request makes Ana the master; Ben's becomes a join, so his client counts two
        // players.
        Assert.Equal((true, false, 2), (ana.Rooms.IsMaster, ben.Rooms.IsMaster, ben.Rooms.Players.Count));
    }

    [Fact]
    public void Requests_that_are_repeated_in_every_frame_are_sent_once_until_they_are_refused()
    {
        Racer ana = Connected("Ana"), ben = Connected("Ben");
        ana.Rooms.Create(2, plan);
        Frame();
        ben.Rooms.JoinRandom(2);
        Frame();
        ben.Heard.Clear();

        for (int frame = 0; frame < 240; frame++, now += 1 / 60.0)
        {
            // Both conditions read the client's current state, so each request is repeated until
            // its result arrives: first Ben takes over, then he closes the room. The single entry
            // in Heard shows that the repetition caused no second change of master.
            if (!ben.Rooms.IsMaster) ben.Rooms.MakeMaster(ben.Rooms.Me);
            else if (ben.Rooms.IsOpen) ben.Rooms.SetOpen(false);
            Frame();
        }
        Assert.Equal(["Ben is master"], ben.Heard);
        Assert.False(ana.Rooms.IsOpen);
    }

    [Fact]
    public void A_removed_player_is_notified_and_can_join_again()
    {
        Racer ana = Connected("Ana"), ben = Connected("Ben");
        ana.Rooms.Create(2, plan);
        Frame();
        ben.Rooms.JoinRandom(2);
        Frame();
        ana.Rooms.ThrowOut(ana.Rooms.Players[1]);
        Frame();
        Assert.Equal("disconnected ThrownOut", ben.Heard[^1]);

        ben.Rooms.Connect();
        Frame(2);
        ben.Rooms.JoinRandom(2);
        Frame();
        // The old number 2 isn't given out again. The name, set once before the first connection,
        // has to survive the removal.
        Assert.Equal(3, ben.Rooms.Me.Number);
        Assert.Equal(["Ana", "Ben"], ben.Rooms.Players.Select(static player => player.Properties.Text("name")));
    }

    private Racer Connected(string name)
    {
        var racer = new Racer(new Rooms(here) { Version = "4.0" });
        racer.Rooms.Me.Set("name", name);
        racer.Rooms.Connect();
        Frame(2);
        return racer;
    }

    private static void Frame(int count = 1)
    {
        for (int i = 0; i < count; i++) MainThread.RunPosted();
    }

    private sealed class Racer : IRoomEvents
    {
        /// <summary>
        /// Rooms is assigned before the registration, so a callback can already read it.
        /// </summary>
        internal Racer(Rooms rooms) => (Rooms = rooms).AddListener(this);

        internal Rooms Rooms { get; }
        internal List<string> Heard { get; } = [];

        public void Connected() => Heard.Add("connected");
        public void Disconnected(DisconnectReason cause) => Heard.Add($"disconnected {cause}");
        public void JoinFailed() => Heard.Add("no room");
        public void Joined() => Heard.Add($"joined as {Rooms.Me.Number}");
        public void PlayerEntered(RoomPlayer who) => Heard.Add($"{Name(who)} comes");
        public void PlayerLeft(RoomPlayer who) => Heard.Add($"{Name(who)} goes with {who.Properties.Int("score")}");
        public void MasterChanged(RoomPlayer master) => Heard.Add($"{Name(master)} is master");
        public void RoomChanged(IReadOnlyDictionary<string, Value> changed) => Heard.Add($"room {Text(changed)}");
        public void PlayerChanged(RoomPlayer who, IReadOnlyDictionary<string, Value> changed) => Heard.Add($"{Name(who)} {Text(changed)}");

        private static string Name(RoomPlayer who) => who.Properties.Text("name");
        /// <summary>
        /// The text follows the order of the dictionary, so "st=1025 g_start=1115" also depends on
        /// the order in which the changes arrive.
        /// </summary>
        private static string Text(IReadOnlyDictionary<string, Value> values) => string.Join(" ", values.Select(static pair => $"{pair.Key}={pair.Value}"));
    }
}

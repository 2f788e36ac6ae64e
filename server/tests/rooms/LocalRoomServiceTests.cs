using Engine;
using Wire;

namespace ServerTests;

/// <summary>Tests rooms within this process, which send the same reports as over a network.</summary>
public sealed class LocalRoomServiceTests
{
    private static readonly Dictionary<string, Value> roomProperties = new() { ["C0"] = 3, ["C1"] = 0, ["C4"] = 2, ["mt"] = 0.0, ["dis"] = 0 };

    private readonly LocalRoomService service;
    private double now = 1000;

    public LocalRoomServiceTests() => service = new(() => now);

    [Fact]
    public void Two_players_join_a_room_race_and_leave()
    {
        Racer ana = Connect("Ana"), ben = Connect("Ben");
        ana.Rooms.CreateRoom(2, roomProperties);
        Frame();
        ben.Rooms.JoinRandomRoom(2, "C1=1");
        Frame();
        ben.Rooms.JoinRandomRoom(2, "C0=2 OR C0=3");
        ben.Rooms.Me.SetProperty("score", 5); // after the request, before the reply
        Frame(2);
        ana.Rooms.SetProperties(("st", 1025.0), ("g_start", 1115.0));
        Frame();
        now = 1010;
        RoomPlayer leaver = ana.Rooms.Players[1];
        ben.Rooms.Disconnect();
        leaver.SetProperty("score", -1);
        Frame();

        Assert.Equal(["connected", "joined as 1", "Ben comes", "Ben score=5", "room st=1025 g_start=1115", "Ben goes with 5"], ana.Events);
        Assert.Equal(["connected", "no room", "joined as 2", "Ben score=5", "room st=1025 g_start=1115", $"disconnected {DisconnectReason.Requested}"], ben.Events);
        Assert.Single(ana.Rooms.Players);
        Assert.Equal((1000, 1010), (leaver.EntryTime, leaver.LeavingTime));
        Assert.Equal(1025, ana.Rooms.Properties.GetDouble("st"));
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
        Connect("Ana").Rooms.CreateRoom(2, roomProperties);
        Racer ben = Connect("Ben");
        ben.Rooms.Version = version;
        ben.Rooms.JoinRandomRoom(size, filter);
        Frame();
        Assert.Equal(meet, ben.Rooms.IsInRoom);
    }

    [Fact]
    public void Two_players_who_create_a_room_at_the_same_time_share_one()
    {
        Racer ana = Connect("Ana"), ben = Connect("Ben");
        ana.Rooms.CreateRoom(2, roomProperties);
        ben.Rooms.CreateRoom(2, roomProperties);
        Frame();
        Assert.Equal((true, false, 2), (ana.Rooms.IsMaster, ben.Rooms.IsMaster, ben.Rooms.Players.Count));
    }

    [Fact]
    public void Requests_that_are_repeated_in_every_frame_are_sent_once_until_they_are_refused()
    {
        Racer ana = Connect("Ana"), ben = Connect("Ben");
        ana.Rooms.CreateRoom(2, roomProperties);
        Frame();
        ben.Rooms.JoinRandomRoom(2);
        Frame();
        ben.Events.Clear();

        for (int frame = 0; frame < 240; frame++, now += 1 / 60.0)
        {
            if (!ben.Rooms.IsMaster) ben.Rooms.MakeMaster(ben.Rooms.Me);
            else if (ben.Rooms.IsOpen) ben.Rooms.SetOpen(false);
            Frame();
        }
        Assert.Equal(["Ben is master"], ben.Events);
        Assert.False(ana.Rooms.IsOpen);
    }

    [Fact]
    public void A_removed_player_is_notified_and_can_join_again()
    {
        Racer ana = Connect("Ana"), ben = Connect("Ben");
        ana.Rooms.CreateRoom(2, roomProperties);
        Frame();
        ben.Rooms.JoinRandomRoom(2);
        Frame();
        ana.Rooms.ThrowOut(ana.Rooms.Players[1]);
        Frame();
        Assert.Equal($"disconnected {DisconnectReason.ThrownOut}", ben.Events[^1]);

        ben.Rooms.Connect();
        Frame(2);
        ben.Rooms.JoinRandomRoom(2);
        Frame();
        Assert.Equal(3, ben.Rooms.Me.Number);
        Assert.Equal(["Ana", "Ben"], ben.Rooms.Players.Select(static player => player.Properties.GetText("name")));
    }

    private Racer Connect(string name)
    {
        var racer = new Racer(new RaceRoomClient(service) { Version = "4.0" });
        racer.Rooms.Me.SetProperty("name", name);
        racer.Rooms.Connect();
        Frame(2);
        return racer;
    }

    private static void Frame(int count = 1)
    {
        for (int i = 0; i < count; i++) MainThread.RunPostedActions();
    }

    private sealed class Racer : IRoomEvents
    {
        internal Racer(RaceRoomClient rooms) => (Rooms = rooms).AddListener(this);

        internal RaceRoomClient Rooms { get; }
        internal List<string> Events { get; } = [];

        public void Connected() => Events.Add("connected");
        public void Disconnected(DisconnectReason cause) => Events.Add($"disconnected {cause}");
        public void RoomJoinFailed() => Events.Add("no room");
        public void RoomJoined() => Events.Add($"joined as {Rooms.Me.Number}");
        public void PlayerEntered(RoomPlayer who) => Events.Add($"{Name(who)} comes");
        public void PlayerLeft(RoomPlayer who) => Events.Add($"{Name(who)} goes with {who.Properties.GetInt("score")}");
        public void MasterChanged(RoomPlayer master) => Events.Add($"{Name(master)} is master");
        public void RoomChanged(IReadOnlyDictionary<string, Value> changed) => Events.Add($"room {Text(changed)}");
        public void PlayerChanged(RoomPlayer who, IReadOnlyDictionary<string, Value> changed) => Events.Add($"{Name(who)} {Text(changed)}");

        private static string Name(RoomPlayer who) => who.Properties.GetText("name");
        private static string Text(IReadOnlyDictionary<string, Value> values) =>
            string.Join(" ", values.Select(static pair => $"{pair.Key}={pair.Value}"));
    }
}

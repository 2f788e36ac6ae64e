/*
 * Plays whole conversations between RaceRoomClient instances and one LocalRoomService, on a clock
 * that moves only when a test assigns currentTime. Replies are handled in StepFrames, which runs
 * the actions posted to MainThread, so the tests alternate requests with frames and depend on
 * their number. A RacerRecorder listens to each client and turns its callbacks into short texts,
 * which the tests compare in order. One test uses OneConnectionService instead, whose proxy
 * connection only notes whether it was ended.
 */
using System.Reflection;
using Engine;
using Wire;

namespace ServerTests;

/// <summary>Tests rooms within this process, which send the same reports as over a network.</summary>
public sealed class LocalRoomServiceTests
{
    /// <summary>
    /// The filters below are measured against these values: "C1=1" misses this room, while "C0=2 OR
    /// C0=3" finds it. The tests share this one dictionary, so none may change an entry.
    /// </summary>
    private static readonly Dictionary<string, Value> roomProperties = new() { ["C0"] = 3, ["C1"] = 0, ["C4"] = 2, ["mt"] = 0.0, ["dis"] = 0 };

    private readonly LocalRoomService roomService;
    /// <summary>
    /// The service reads this field through the lambda in the constructor, so an assignment moves
    /// its clock at once. xUnit builds a new instance, and so a new service, for each test.
    /// </summary>
    private double currentTime = 1000;

    public LocalRoomServiceTests() => roomService = new(() => currentTime);

    [Fact]
    public void Two_players_join_a_room_race_and_leave()
    {
        RacerRecorder ana = ConnectRacer("Ana"), ben = ConnectRacer("Ben");
        ana.RoomClient.CreateRoom(2, roomProperties);
        StepFrames();
        // The room has C1=0, so this request fails with "no room", and Ben must still be able to
        // ask again without reconnecting.
        ben.RoomClient.JoinRandomRoom(2, "C1=1");
        StepFrames();
        ben.RoomClient.JoinRandomRoom(2, "C0=2 OR C0=3");
        ben.RoomClient.LocalPlayer.SetProperty("score", 5); // after the request, before the reply
        StepFrames(2);
        ana.RoomClient.SetRoomProperties(("st", 1025.0), ("g_start", 1115.0));
        StepFrames();
        currentTime = 1010;
        // Ben's object is fetched while he is still in the list; it must keep his times and score
        // after he is gone.
        RoomPlayer leavingPlayer = ana.RoomClient.Players[1];
        ben.RoomClient.Disconnect();
        // This write comes after Ben's request to leave and must be ignored: Ana hears "goes with
        // 5", and no score=-1 is reported.
        leavingPlayer.SetProperty("score", -1);
        StepFrames();

        Assert.Equal(["connected", "joined as 1", "Ben comes", "Ben score=5", "room st=1025 g_start=1115", "Ben goes with 5"], ana.Events);
        Assert.Equal(
            ["connected", "no room", "joined as 2", "Ben score=5", "room st=1025 g_start=1115", $"disconnected {DisconnectReason.RequestedByGame}"],
            ben.Events);
        Assert.Single(ana.RoomClient.Players);
        Assert.Equal((1000, 1010), (leavingPlayer.EntryTime, leavingPlayer.LeavingTime));
        Assert.Equal(1025, ana.RoomClient.RoomProperties.GetDouble("st"));
        Assert.Equal(0, ben.RoomClient.LocalPlayer.PlayerNumber);
    }

    /// <summary>
    /// Ana's room has version 4.0, two seats and C0=3. One matching half of an OR is enough, but
    /// "C0=3 OR C1" is refused although its first half matches, since the second half is no
    /// comparison.
    /// </summary>
    [Theory]
    [InlineData("4.0", 2, "", true)]
    [InlineData("1", 2, "", false)]
    [InlineData("4.0", 4, "", false)]
    [InlineData("4.0", 2, "C0=1 OR C0=3", true)]
    [InlineData("4.0", 2, "C4=2", false)] // not shown in the lobby
    [InlineData("4.0", 2, "C0=3 OR C1", false)]
    [InlineData("4.0", 2, "C0=3; drop", false)]
    public void Players_only_join_rooms_with_the_same_version_and_size_that_match_the_filter(string version, int size, string filter, bool canJoin)
    {
        ConnectRacer("Ana").RoomClient.CreateRoom(2, roomProperties);
        RacerRecorder ben = ConnectRacer("Ben");
        ben.RoomClient.GameVersion = version;
        ben.RoomClient.JoinRandomRoom(size, filter);
        StepFrames();
        Assert.Equal(canJoin, ben.RoomClient.IsInRoom);
    }

    [Fact]
    public void Two_players_who_create_a_room_at_the_same_time_share_one()
    {
        RacerRecorder ana = ConnectRacer("Ana"), ben = ConnectRacer("Ben");
        ana.RoomClient.CreateRoom(2, roomProperties);
        // No frame runs between the two requests, so Ben can't know of Ana's room; his request
        // must still put him into it as the second player instead of opening another.
        ben.RoomClient.CreateRoom(2, roomProperties);
        StepFrames();
        Assert.Equal((true, false, 2), (ana.RoomClient.IsLocalPlayerMaster, ben.RoomClient.IsLocalPlayerMaster, ben.RoomClient.Players.Count));
    }

    [Fact]
    public void Requests_that_are_repeated_in_every_frame_are_sent_once_until_they_are_refused()
    {
        RacerRecorder ana = ConnectRacer("Ana"), ben = ConnectRacer("Ben");
        ana.RoomClient.CreateRoom(2, roomProperties);
        StepFrames();
        ben.RoomClient.JoinRandomRoom(2);
        StepFrames();
        ben.Events.Clear();

        // 240 steps of 1/60 s cover 4 seconds, from 1000 to about 1004. Ben's first attempts come
        // while the master is still fresh, and a later one must succeed although the game does
        // nothing but repeat itself.
        for (int frame = 0; frame < 240; frame++, currentTime += 1 / 60.0)
        {
            if (!ben.RoomClient.IsLocalPlayerMaster) ben.RoomClient.MakeMaster(ben.RoomClient.LocalPlayer);
            else if (ben.RoomClient.IsRoomOpen) ben.RoomClient.SetRoomOpen(false);
            StepFrames();
        }
        Assert.Equal(["Ben is master"], ben.Events);
        Assert.False(ana.RoomClient.IsRoomOpen);
    }

    [Fact]
    public void A_removed_player_is_notified_and_can_join_again()
    {
        RacerRecorder ana = ConnectRacer("Ana"), ben = ConnectRacer("Ben");
        ana.RoomClient.CreateRoom(2, roomProperties);
        StepFrames();
        ben.RoomClient.JoinRandomRoom(2);
        StepFrames();
        ana.RoomClient.ThrowOutPlayer(ana.RoomClient.Players[1]);
        StepFrames();
        Assert.Equal($"disconnected {DisconnectReason.RemovedByMaster}", ben.Events[^1]);

        ben.RoomClient.Connect();
        StepFrames(2);
        ben.RoomClient.JoinRandomRoom(2);
        StepFrames();
        // Numbers aren't used twice: Ana has 1, Ben had 2 and returns as 3.
        Assert.Equal(3, ben.RoomClient.LocalPlayer.PlayerNumber);
        Assert.Equal(["Ana", "Ben"], ben.RoomClient.Players.Select(static player => player.Properties.GetText("name")));
    }

    [Fact]
    public void Connection_that_is_established_while_the_player_cancels_is_ended()
    {
        var service = new OneConnectionService();
        var racer = new RacerRecorder(new RaceRoomClient(service));
        racer.RoomClient.Connect(); // the service answers at once, but the game only handles the answer after this frame
        racer.RoomClient.Disconnect();
        // The answer is handled after the cancellation, so the client must end the connection and
        // not report "connected".
        StepFrames(2);
        Assert.True(service.IsConnectionEnded, "the player would still take up a place on the server");
        Assert.Equal([$"disconnected {DisconnectReason.RequestedByGame}"], racer.Events);
    }

    /// <summary>
    /// The two frames bring the client to the point where it can ask for a room, so Events already
    /// begins with "connected".
    /// </summary>
    private RacerRecorder ConnectRacer(string racerName)
    {
        var racer = new RacerRecorder(new RaceRoomClient(roomService) { GameVersion = "4.0" });
        racer.RoomClient.LocalPlayer.SetProperty("name", racerName);
        racer.RoomClient.Connect();
        StepFrames(2);
        return racer;
    }

    private static void StepFrames(int frameCount = 1)
    {
        for (int i = 0; i < frameCount; i++) MainThread.RunPostedActions();
    }

    /// <summary>A service that records whether the game has ended its connection.</summary>
    private sealed class OneConnectionService : IRoomService
    {
        private readonly IRoomConnection connection = DispatchProxy.Create<IRoomConnection, ConnectionRecorder>();

        internal bool IsConnectionEnded => ((ConnectionRecorder)connection).IsEnded;

        public Task<IRoomConnection> Connect(IRoomReports reportReceiver, Action onConnectionLost) => Task.FromResult(connection);
    }

    /// <summary>
    /// DispatchProxy derives a class from this one at run time, so it can't be sealed and needs a
    /// parameterless constructor.
    /// </summary>
    public class ConnectionRecorder : DispatchProxy
    {
        internal bool IsEnded { get; private set; }

        protected override object? Invoke(MethodInfo? targetMethod, object?[]? args)
        {
            IsEnded |= targetMethod!.Name == nameof(IRoomConnection.EndConnection);
            // Only the handshake gets a real answer, from a server with free places; other calls
            // return null.
            return targetMethod.Name == nameof(IRoomConnection.GetHandshake) ? Task.FromResult(new Handshake("here", IsServerFull: false)) : null;
        }
    }

    private sealed class RacerRecorder : IRoomListener
    {
        internal RacerRecorder(RaceRoomClient roomClient) => (RoomClient = roomClient).AddListener(this);

        internal RaceRoomClient RoomClient { get; }
        internal List<string> Events { get; } = [];

        public void OnConnected() => Events.Add("connected");
        public void OnDisconnected(DisconnectReason cause) => Events.Add($"disconnected {cause}");
        public void OnRoomJoinFailed() => Events.Add("no room");
        public void OnRoomJoined() => Events.Add($"joined as {RoomClient.LocalPlayer.PlayerNumber}");
        public void OnPlayerEntered(RoomPlayer player) => Events.Add($"{GetName(player)} comes");
        /// <summary>
        /// The score is read during the callback, so the client has to keep a player's properties
        /// until then.
        /// </summary>
        public void OnPlayerLeft(RoomPlayer player) => Events.Add($"{GetName(player)} goes with {player.Properties.GetInt("score")}");
        public void OnMasterChanged(RoomPlayer master) => Events.Add($"{GetName(master)} is master");
        public void OnRoomPropertiesChanged(IReadOnlyDictionary<string, Value> changed) => Events.Add($"room {FormatProperties(changed)}");
        public void OnPlayerPropertiesChanged(RoomPlayer player, IReadOnlyDictionary<string, Value> changed) =>
            Events.Add($"{GetName(player)} {FormatProperties(changed)}");

        private static string GetName(RoomPlayer player) => player.Properties.GetText("name");
        private static string FormatProperties(IReadOnlyDictionary<string, Value> properties) =>
            string.Join(" ", properties.Select(static pair => $"{pair.Key}={pair.Value}"));
    }
}

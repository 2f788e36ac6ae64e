/*
 * Checks the rules of a Room by calling it directly, without clients or frames. A change names its
 * sender, and the Room decides from its properties, its members and the time in currentTime. The
 * large theory writes each case as text: CreateRoom leaves out the properties marked for removal,
 * and TryChange attempts the last word as a change. A ReportRecorder receives the room's reports,
 * so the tests can also see that a refused change stays silent. Smaller tests cover the choice of
 * the next master, the cleaning of names and the clock.
 */
using Wire;

namespace ServerTests;

public sealed class RoomRulesTests
{
    private double currentTime = 1000;

    // There are three members, and member 1 is the master. The race starts at 1100 and ends at 1200.
    // "key-" removes a property from the room first, "alone" leaves out members 2 and 3, and "dis" dissolves a room that has no level.
    [Theory]
    [InlineData(1050, 1, "st=1090", true)]
    [InlineData(1050, 2, "st=1090", false)]
    [InlineData(1050, 1, "st=now", false)]                  // the value must be a time
    [InlineData(1050, 1, "anything=1", false)]
    [InlineData(1098, 2, "dis=1", false)]                   // the room is complete
    [InlineData(1050, 2, "levelNum-", false)]
    [InlineData(1050, 2, "levelNum- dis=1", false)]         // the master may still set the level
    [InlineData(1098, 2, "levelNum- dis=1", true)]
    [InlineData(1098, 2, "SeedNum- dis=1", true)]           // without a seed, each racer would run through other streets
    [InlineData(1050, 2, "closes", false)]
    [InlineData(1098, 2, "closes", true)]
    [InlineData(1098, 2, "opens", false)]
    [InlineData(1050, 2, "mt- closes", true)]
    [InlineData(1050, 1, "master=3", true)]
    [InlineData(1001, 2, "master=2", false)]                // the heartbeat of 1000 is fresh
    [InlineData(1002, 2, "master=2", true)]
    [InlineData(1050, 3, "master=3", false)]                // member 2 is next in the order
    [InlineData(1050, 2, "master=3", false)]
    [InlineData(1050, 3, "mt- master=3", true)]
    [InlineData(1050, 1, "out=2", true)]
    [InlineData(1050, 2, "out=3", false)]
    [InlineData(1098, 1, "st=1190", true)]
    [InlineData(1099, 1, "st=1190", false)]                 // the players have paid for this race
    [InlineData(1150, 1, "dis=1", false)]
    [InlineData(1150, 1, "out=2", false)]
    [InlineData(1150, 1, "alone st=1190", true)]            // waits for new players
    [InlineData(1150, 1, "mt- out=2", true)]                // the room has never had a working master
    [InlineData(1050, 2, "2.score=7", true)]
    [InlineData(1050, 2, "3.score=7", false)]
    [InlineData(1203, 2, "2.score=7", true)]
    [InlineData(1204, 2, "2.score=7", false)]               // too late after the end of the race
    [InlineData(1050, 1, "3.localid=3", false)]
    [InlineData(1097, 2, "3.localid=3", true)]
    [InlineData(1150, 2, "3.isComplete=true", false)]
    [InlineData(1199, 2, "3.isComplete=true", true)]
    [InlineData(1199, 2, "4.isComplete=true", false)]       // no member has this number
    public void Members_can_only_make_allowed_changes(double time, int senderNumber, string changes, bool isAllowed)
    {
        var reports = new ReportRecorder();
        // For "levelNum- dis=1" this passes levelNum, without its "-", so that the room starts
        // without a level.
        Room room = CreateRoom(reports, removedProperties: changes.Split(' ').Where(static word => word.EndsWith('-')).Select(static word => word[..^1]));
        int memberCount = changes.StartsWith("alone", StringComparison.Ordinal) ? 1 : 3;
        for (int i = 0; i < memberCount; i++) room.TryAddPlayer(new Dictionary<string, Value>(), static () => { });
        // The entries of members 2 and 3 have been reported; without this, the count below would
        // be above zero even for a refused change.
        reports.RecordedReports.Clear();

        // The members enter at 1000 and only then does the time move, so 1001 and 1002 are one and
        // two seconds after the last sign of the master.
        currentTime = time;
        string lastChange = changes.Split(' ')[^1];
        // A case such as "levelNum-" attempts nothing and must come out as refused. TryChange
        // can't be called for it, as the text has no "=" to split at.
        Assert.Equal(isAllowed, !lastChange.EndsWith('-') && TryChange(room, senderNumber, lastChange));
        Assert.Equal(isAllowed, reports.RecordedReports.Count > 0);
    }

    [Fact]
    public void The_next_member_becomes_master_when_the_master_leaves_and_an_empty_room_stays_closed()
    {
        var reports = new ReportRecorder();
        Room room = CreateRoom(reports);
        for (int i = 0; i < 3; i++) room.TryAddPlayer(new Dictionary<string, Value> { ["score"] = i }, static () => { });
        // A player whose score is text is refused; the attempt uses a second room so that the
        // first keeps its three members.
        Assert.Null(CreateRoom(reports).TryAddPlayer(new Dictionary<string, Value> { ["score"] = "many" }, static () => { }));

        // Member 3 is master when it leaves, so the order starts again at 1; when 1 leaves, 2
        // follows. The new master is part of the "left" report, and no separate "master" report
        // comes.
        room.TryMakeMaster(1, 3);
        room.RemovePlayer(3);
        room.RemovePlayer(1);
        Assert.Equal(["entered 2", "entered 3", "master 3", "left 3 score=2, master 1", "left 1 score=0, master 2"], reports.RecordedReports);
        Assert.True(room.HasFreeSeat);

        room.RemovePlayer(2);
        Assert.True(room.HasEnded);
        Assert.Null(room.TryAddPlayer(new Dictionary<string, Value>(), static () => { }));
    }

    /// <summary>
    /// Spaces, control and direction characters are dropped, the apostrophe ends the name, and 15
    /// characters remain at most. The emoji takes two chars, so 14 digits and the emoji make 16,
    /// and a cut at 15 would split it.
    /// </summary>
    [Theory]
    [InlineData(" Rosa Lee ", "RosaLee")]
    [InlineData("O'Hara", "O")]
    [InlineData("a\u202Eb\u0007c\u00A0d", "abcd")]
    [InlineData("Aloisius-Maria-Theodor", "Aloisius-Maria-")]
    [InlineData("12345678901234\U0001F600", "12345678901234")]     // no half of a surrogate pair
    public void Names_are_cleaned(string enteredName, string shownName)
    {
        RoomState roomState =
            CreateRoom(new ReportRecorder()).TryAddPlayer(new Dictionary<string, Value> { ["name"] = enteredName }, static () => { })!;
        Assert.Equal(shownName, roomState.Members[0].Properties.GetText("name"));
    }

    /// <summary>
    /// Without keys to remove, the room is complete: four seats, a level, a seed and a race from
    /// 1100 to 1200.
    /// </summary>
    private Room CreateRoom(ReportRecorder reports, params IEnumerable<string> removedProperties)
    {
        var properties = new Dictionary<string, Value>
        {
            ["C0"] = 3, ["C1"] = 0, ["C4"] = 4, ["dis"] = 0, ["mt"] = 0.0, ["levelNum"] = 5, ["gametime"] = 90, ["SeedNum"] = 7,
            ["st"] = 1100.0, ["g_start"] = 1200.0,
        };
        foreach (string key in removedProperties) properties.Remove(key);
        return new("1", "4.0", 4, properties, () => currentTime, _ => reports);
    }

    [Fact]
    public void The_clock_is_positive_even_if_the_system_time_is_1970() =>
        Assert.InRange(new Serve.SharedClock(DateTime.UnixEpoch).SharedTime, 1, 10);

    /// <summary>
    /// Returns true only if the room accepts the change and, for doors and masters, also shows the
    /// new state.
    /// </summary>
    private static bool TryChange(Room room, int senderNumber, string change)
    {
        if (change is "closes" or "opens")
            return room.TrySetRoomAccess(senderNumber, change == "opens", null) && room.IsOpenToNewPlayers == (change == "opens");
        string[] keyAndValue = change.Split('=');
        Value value;
        // The room expects st as a double, so "st=1190" becomes 1190.0, while other numbers stay
        // int. "st=now" is neither number nor bool and stays text, which the room has to refuse.
        if (int.TryParse(keyAndValue[1], out int number)) value = keyAndValue[0] == "st" ? (double)number : (Value)number;
        else value = bool.TryParse(keyAndValue[1], out bool flag) ? flag : keyAndValue[1];
        // A key with one dot addresses a member: "3.score=7" sets the score of member 3. The last
        // arm takes the rest as room properties, so it has to come after the others.
        return keyAndValue[0] switch
        {
            "master" => room.TryMakeMaster(senderNumber, number) && room.MasterPlayerNumber == number,
            "out" => room.TryThrowOutPlayer(senderNumber, number),
            var key when key.Split('.') is [var playerNumber, var propertyKey] =>
                room.TrySetPlayerProperties(senderNumber, int.Parse(playerNumber), new Dictionary<string, Value> { [propertyKey] = value }),
            var key => room.TrySetRoomProperties(senderNumber, new Dictionary<string, Value> { [key] = value }),
        };
    }
}

/// <summary>Records the reports of a room.</summary>
internal sealed class ReportRecorder : IRoomReports
{
    internal List<string> RecordedReports { get; } = [];

    public Task Joined(RoomState room) => Record($"joined {room.OwnNumber}");
    public Task Entered(Member member, double entryTime) => Record($"entered {member.Number}");
    public Task Left(int playerNumber, Dictionary<string, Value> lastProperties, int masterPlayerNumber, double leavingTime) =>
        Record($"left {playerNumber} {FormatProperties(lastProperties)}, master {masterPlayerNumber}");
    public Task RoomChanged(Dictionary<string, Value> changedProperties) => Record(FormatProperties(changedProperties));
    public Task PlayerChanged(int playerNumber, Dictionary<string, Value> changedProperties) =>
        Record($"{playerNumber}.{FormatProperties(changedProperties)}");
    public Task MasterChanged(int masterPlayerNumber) => Record($"master {masterPlayerNumber}");
    public Task DoorChanged(bool isOpen, bool isVisible) => Record($"open {isOpen}, visible {isVisible}");

    public Task ThrownOut() => Record("thrown out");

    private Task Record(string report)
    {
        // The lock keeps the list whole if reports arrive from several threads.
        lock (RecordedReports) RecordedReports.Add(report);
        return Task.CompletedTask;
    }

    private static string FormatProperties(Dictionary<string, Value> properties) =>
        string.Join(" ", properties.Select(static pair => $"{pair.Key}={pair.Value}"));
}

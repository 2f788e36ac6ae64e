using Wire;

namespace ServerTests;

public sealed class RoomRulesTests
{
    private double now = 1000;

    // There are three members, and member 1 is the master. The race starts at 1100 and ends at 1200.
    // "key-" removes a property from the room first, and "dis" dissolves a room that has no level.
    [Theory]
    [InlineData(1050, 1, "st=1090", true)]
    [InlineData(1050, 2, "st=1090", false)]
    [InlineData(1050, 1, "st=now", false)]                  // the value must be a time
    [InlineData(1050, 1, "anything=1", false)]
    [InlineData(1098, 2, "dis=1", false)]                   // the room is complete
    [InlineData(1050, 2, "levelNum-", false)]
    [InlineData(1050, 2, "levelNum- dis=1", false)]         // the master may still set the level
    [InlineData(1098, 2, "levelNum- dis=1", true)]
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
    [InlineData(1050, 2, "2.score=7", true)]
    [InlineData(1050, 2, "3.score=7", false)]
    [InlineData(1203, 2, "2.score=7", true)]
    [InlineData(1204, 2, "2.score=7", false)]               // too late after the end of the race
    [InlineData(1050, 1, "3.localid=3", false)]
    [InlineData(1097, 2, "3.localid=3", true)]
    [InlineData(1150, 2, "3.isComplete=true", false)]
    [InlineData(1199, 2, "3.isComplete=true", true)]
    [InlineData(1199, 2, "4.isComplete=true", false)]       // no member has this number
    public void Members_can_only_make_allowed_changes(double at, int who, string request, bool allowed)
    {
        var reports = new ReportRecorder();
        Room room = New(reports, without: request.Split(' ').Where(static word => word.EndsWith('-')).Select(static word => word[..^1]));
        for (int i = 0; i < 3; i++) room.Join(new Dictionary<string, Value>(), static () => { });
        reports.Lines.Clear();

        now = at;
        string last = request.Split(' ')[^1];
        Assert.Equal(allowed, !last.EndsWith('-') && Do(room, who, last));
        Assert.Equal(allowed, reports.Lines.Count > 0);
    }

    [Fact]
    public void The_next_member_becomes_master_when_the_master_leaves_and_an_empty_room_stays_closed()
    {
        var heard = new ReportRecorder();
        Room room = New(heard);
        for (int i = 0; i < 3; i++) room.Join(new Dictionary<string, Value> { ["score"] = i }, static () => { });
        Assert.Null(New(heard).Join(new Dictionary<string, Value> { ["score"] = "many" }, static () => { }));

        room.MakeMaster(1, 3);
        room.Leave(3);
        room.Leave(1);
        Assert.Equal(["entered 2", "entered 3", "master 3", "left 3 score=2, master 1", "left 1 score=0, master 2"], heard.Lines);
        Assert.True(room.HasFreeSeat);

        room.Leave(2);
        Assert.True(room.HasEnded);
        Assert.Null(room.Join(new Dictionary<string, Value>(), static () => { }));
    }

    [Theory]
    [InlineData(" Rosa Lee ", "RosaLee")]
    [InlineData("O'Hara", "O")]
    [InlineData("a\u202Eb\u0007c\u00A0d", "abcd")]
    [InlineData("Aloisius-Maria-Theodor", "Aloisius-Maria-")]
    [InlineData("12345678901234\U0001F600", "12345678901234")]     // no half of a surrogate pair
    public void Names_are_cleaned(string typed, string seen)
    {
        RoomState state = New(new ReportRecorder()).Join(new Dictionary<string, Value> { ["name"] = typed }, static () => { })!;
        Assert.Equal(seen, state.Members[0].Properties.GetText("name"));
    }

    private Room New(ReportRecorder heard, params IEnumerable<string> without)
    {
        var values = new Dictionary<string, Value>
        {
            ["C0"] = 3, ["C1"] = 0, ["C4"] = 4, ["dis"] = 0, ["mt"] = 0.0, ["levelNum"] = 5, ["gametime"] = 90, ["SeedNum"] = 7, ["st"] = 1100.0, ["g_start"] = 1200.0,
        };
        foreach (string key in without) values.Remove(key);
        return new("1", "4.0", 4, values, () => now, _ => heard);
    }

    [Fact]
    public void The_clock_is_positive_even_if_the_system_time_is_1970() => Assert.InRange(new Serve.RoomClock(DateTime.UnixEpoch).Now, 1, 10);

    private static bool Do(Room room, int who, string deed)
    {
        if (deed is "closes" or "opens") return room.SetDoor(who, deed == "opens", null) && room.IsOpen == (deed == "opens");
        string[] parts = deed.Split('=');
        Value value = int.TryParse(parts[1], out int number) ? parts[0] == "st" ? (Value)(double)number : (Value)number : bool.TryParse(parts[1], out bool flag) ? flag : parts[1];
        return parts[0] switch
        {
            "master" => room.MakeMaster(who, number) && room.Master == number,
            "out" => room.ThrowOut(who, number),
            var key when key.Split('.') is [var whose, var own] => room.WritePlayer(who, int.Parse(whose), new Dictionary<string, Value> { [own] = value }),
            var key => room.WriteRoom(who, new Dictionary<string, Value> { [key] = value }),
        };
    }
}

/// <summary>Records the reports of a room.</summary>
internal sealed class ReportRecorder : IRoomReports
{
    internal List<string> Lines { get; } = [];

    public Task Joined(RoomState room) => Record($"joined {room.You}");
    public Task Entered(Member who, double at) => Record($"entered {who.Number}");
    public Task Left(int who, Dictionary<string, Value> last, int master, double at) =>
        Record($"left {who} {Text(last)}, master {master}");
    public Task RoomChanged(Dictionary<string, Value> changed) => Record(Text(changed));
    public Task PlayerChanged(int who, Dictionary<string, Value> changed) =>
        Record($"{who}.{Text(changed)}");
    public Task MasterChanged(int master) => Record($"master {master}");
    public Task DoorChanged(bool open, bool visible) => Record($"open {open}, visible {visible}");

    public Task ThrownOut() => Record("thrown out");

    private Task Record(string line)
    {
        lock (Lines) Lines.Add(line);
        return Task.CompletedTask;
    }

    private static string Text(Dictionary<string, Value> values) =>
        string.Join(" ", values.Select(static pair => $"{pair.Key}={pair.Value}"));
}

namespace Wire;

/// <summary>
/// Up to eight racers and what they share. It knows no network: the clock is handed in, and so is the way to its members.
/// Whoever calls from several threads locks the room, so that all members hear everything in one order.
/// </summary>
public sealed class Room
{
    public const int Largest = 8;

    private readonly Func<double> clock;
    private readonly IRoomReports all;
    private readonly Dictionary<string, Value> properties;
    private readonly List<Member> members = [];
    private readonly Dictionary<int, Action> thrownOut = [];
    private int lastNumber;
    private double heartbeat;

    /// <summary>The way leads to whoever is a member at the moment, the one who changed something included.</summary>
    public Room(string id, string version, int size, IReadOnlyDictionary<string, Value> values, Func<double> clock, Func<string, IRoomReports> wayTo)
    {
        if (!Allows(size, values)) throw new ArgumentException($"no room has {size} seats and {string.Join(", ", values)}");
        (Id, Version, Size, this.clock) = (id, version, size, clock);
        all = wayTo(id);
        properties = new(values);
        heartbeat = clock();
        Shown = InLobby();
    }

    public string Id { get; }
    public string Version { get; }
    public int Size { get; }

    /// <summary>The member who keeps the room's clock; 0 in an empty room.</summary>
    public int Master { get; private set; }

    /// <summary>Closed rooms take nobody in, hidden ones are not found.</summary>
    public bool Open { get; private set; } = true;
    public bool Visible { get; private set; } = true;

    public IReadOnlyDictionary<string, Value> Properties => properties;
    public IReadOnlyList<Member> Members => members;

    /// <summary>What the lobby sees. Safe to read from any thread.</summary>
    public IReadOnlyDictionary<string, Value> Shown { get; private set; }

    /// <summary>The last one has left. Nobody enters again.</summary>
    public bool Over => lastNumber > 0 && members.Count == 0;

    public bool HasSeat => Open && Visible && !Over && members.Count < Size;

    public double Now => clock();

    internal double SinceHeartbeat => clock() - heartbeat;

    public static bool Allows(int size, IReadOnlyDictionary<string, Value> values) => size is > 0 and <= Largest && RoomKeys.InRoom(values);

    /// <summary>Takes somebody in and tells the others. The answer is for him; null if there is no seat. He is called when he is thrown out.</summary>
    public RoomState? Join(IReadOnlyDictionary<string, Value> values, Action thrown)
    {
        if (!HasSeat || !RoomKeys.OfPlayer(values)) return null;

        var newcomer = new Member(++lastNumber, new(Cleaned(values)));
        members.Add(newcomer);
        thrownOut.Add(newcomer.Number, thrown);
        if (Master == 0) Master = newcomer.Number;
        if (members.Count > 1) all.Entered(Copy(newcomer), Now);
        return new(newcomer.Number, Master, Size, Open, Visible, new(properties), members.ConvertAll(Copy), Now);
    }

    public void Leave(int who)
    {
        if (Find(who) is not { } leaver) return;

        if (who == Master) Master = After(who);
        if (Master == who) Master = 0;
        members.Remove(leaver);
        thrownOut.Remove(who);
        if (Master != 0) all.Left(who, leaver.Properties, Master, Now);
    }

    /// <summary>Changes what all share. All of it or, if one key isn't his to write, nothing.</summary>
    public bool Write(int by, IReadOnlyDictionary<string, Value> changes)
    {
        if (Find(by) is null || !RoomKeys.InRoom(changes) || !RoomRights.WriteRoom(this, by, changes)) return false;

        foreach ((string key, Value value) in changes) properties[key] = value;
        if (changes.ContainsKey(RoomKeys.Heartbeat)) heartbeat = Now;
        if (changes.Keys.Any(RoomKeys.InLobby)) Shown = InLobby();
        all.RoomChanged(new(changes));
        return true;
    }

    /// <summary>Changes a member's own values. One who has gone keeps his last ones.</summary>
    public bool Write(int by, int whose, IReadOnlyDictionary<string, Value> changes)
    {
        if (Find(by) is null || Find(whose) is not { } member) return false;
        if (!RoomKeys.OfPlayer(changes) || !RoomRights.WritePlayer(this, by, whose, changes)) return false;

        Dictionary<string, Value> cleaned = new(Cleaned(changes));
        foreach ((string key, Value value) in cleaned) member.Properties[key] = value;
        all.PlayerChanged(whose, cleaned);
        return true;
    }

    public bool SetDoor(int by, bool? open, bool? visible)
    {
        if (Find(by) is null || !RoomRights.SetDoor(this, by, opens: open == true || visible == true)) return false;

        (bool, bool) before = (Open, Visible);
        (Open, Visible) = (open ?? Open, visible ?? Visible);
        if ((Open, Visible) != before) all.DoorChanged(Open, Visible);
        return true;
    }

    public bool MakeMaster(int by, int whom)
    {
        if (Find(by) is null || Find(whom) is null || !RoomRights.MakeMaster(this, by, whom)) return false;
        if (whom == Master) return true;

        Master = whom;
        // He gets as long as the old one had before somebody else may take his place.
        heartbeat = Now;
        all.MasterChanged(whom);
        return true;
    }

    /// <summary>Only the master may. He hears it first, and the others that he has left.</summary>
    public bool ThrowOut(int by, int whom)
    {
        if (by != Master || whom == by || !thrownOut.TryGetValue(whom, out Action? tell)) return false;

        tell();
        Leave(whom);
        return true;
    }

    /// <summary>Who follows a member in the order of entry; after the last comes the first.</summary>
    public int After(int who)
    {
        int at = members.FindIndex(member => member.Number == who);
        return at < 0 ? 0 : members[(at + 1) % members.Count].Number;
    }

    private Member? Find(int who) => members.Find(member => member.Number == who);

    private Dictionary<string, Value> InLobby() => properties.Where(static pair => RoomKeys.InLobby(pair.Key)).ToDictionary();

    private static IEnumerable<KeyValuePair<string, Value>> Cleaned(IReadOnlyDictionary<string, Value> values) =>
        values.Select(static pair => pair.Key == RoomKeys.Name ? new(pair.Key, PlayerName.Clean(pair.Value.Words!)) : pair);

    // What is told is read later, on other threads.
    private static Member Copy(Member member) => new(member.Number, new(member.Properties));
}

namespace Wire;

/// <summary>
/// A race room for up to eight players, with the properties that they share. It is independent of the network.
/// If several threads use the room, they must lock it, so that all members receive the reports in the same order.
/// </summary>
public sealed class Room
{
    public const int MaxSize = 8;

    private readonly Func<double> clock;
    private readonly IRoomReports allMembers;
    private readonly Dictionary<string, Value> properties;
    private readonly List<Member> members = [];
    private readonly Dictionary<int, Action> removalCallbacks = [];
    private int lastNumber;
    private double lastHeartbeat;

    /// <param name="clock">Returns the time in seconds of the clock that all players share.</param>
    /// <param name="getGroup">
    /// Returns the object that sends reports to all current members, including the one whose request has caused the report.
    /// It receives the id of the room.
    /// </param>
    public Room(string id, string version, int size, IReadOnlyDictionary<string, Value> values, Func<double> clock, Func<string, IRoomReports> getGroup)
    {
        if (!CanCreate(size, values)) throw new ArgumentException($"A room can't have {size} seats and the properties {string.Join(", ", values)}");
        Id = id;
        Version = version;
        Size = size;
        this.clock = clock;
        allMembers = getGroup(id);
        properties = new(values);
        lastHeartbeat = clock();
        LobbyProperties = GetLobbyProperties();
    }

    public string Id { get; }
    public string Version { get; }
    public int Size { get; }

    /// <summary>The number of the member that controls the race and its clock, or 0 if the room is empty.</summary>
    public int Master { get; private set; }

    /// <summary>Whether players can join the room.</summary>
    public bool IsOpen { get; private set; } = true;

    /// <summary>Whether players who search for a room can find this one.</summary>
    public bool IsVisible { get; private set; } = true;

    public IReadOnlyDictionary<string, Value> Properties => properties;
    public IReadOnlyList<Member> Members => members;

    /// <summary>The properties that are visible in the lobby. Can be read from any thread.</summary>
    public IReadOnlyDictionary<string, Value> LobbyProperties { get; private set; }

    /// <summary>Whether the last member has left. Nobody can join any more.</summary>
    public bool HasEnded => lastNumber > 0 && members.Count == 0;

    public bool HasFreeSeat => IsOpen && IsVisible && !HasEnded && members.Count < Size;

    public double Now => clock();

    internal double SecondsSinceHeartbeat => clock() - lastHeartbeat;

    public static bool CanCreate(int size, IReadOnlyDictionary<string, Value> values) => size is > 0 and <= MaxSize && RoomKeys.AreValidForRoom(values);

    /// <summary>
    /// Adds a player and notifies the other members. Returns the state of the room for the new member, or null if there is no free seat
    /// or the player's properties are invalid.
    /// </summary>
    /// <param name="onThrownOut">Called when the master removes the player.</param>
    public RoomState? Join(IReadOnlyDictionary<string, Value> values, Action onThrownOut)
    {
        if (!HasFreeSeat || !RoomKeys.AreValidForPlayer(values)) return null;

        var newcomer = new Member(++lastNumber, new(CleanNames(values)));
        members.Add(newcomer);
        removalCallbacks.Add(newcomer.Number, onThrownOut);
        if (Master == 0) Master = newcomer.Number;
        if (members.Count > 1) allMembers.Entered(Copy(newcomer), Now);
        return new(newcomer.Number, Master, Size, IsOpen, IsVisible, new(properties), members.ConvertAll(Copy), Now);
    }

    public void Leave(int player)
    {
        if (Find(player) is not { } leaver) return;

        if (player == Master) Master = GetNextMember(player);
        if (Master == player) Master = 0;
        members.Remove(leaver);
        removalCallbacks.Remove(player);
        if (Master != 0) allMembers.Left(player, leaver.Properties, Master, Now);
    }

    /// <summary>Changes properties of the room. If the sender may not write one of them, nothing is changed and the result is false.</summary>
    public bool WriteRoom(int sender, IReadOnlyDictionary<string, Value> changes)
    {
        if (Find(sender) is null || !RoomKeys.AreValidForRoom(changes) || !RoomRights.CanWriteRoom(this, sender, changes)) return false;

        foreach ((string key, Value value) in changes) properties[key] = value;
        if (changes.ContainsKey(RoomKeys.Heartbeat)) lastHeartbeat = Now;
        if (changes.Keys.Any(RoomKeys.IsVisibleInLobby)) LobbyProperties = GetLobbyProperties();
        allMembers.RoomChanged(new(changes));
        return true;
    }

    /// <summary>
    /// Changes properties of a player. If the sender may not write one of them, or if the player has left the room, nothing is changed and the result
    /// is false.
    /// </summary>
    public bool WritePlayer(int sender, int player, IReadOnlyDictionary<string, Value> changes)
    {
        if (Find(sender) is null || Find(player) is not { } member) return false;
        if (!RoomKeys.AreValidForPlayer(changes) || !RoomRights.CanWritePlayer(this, sender, player, changes)) return false;

        Dictionary<string, Value> cleaned = new(CleanNames(changes));
        foreach ((string key, Value value) in cleaned) member.Properties[key] = value;
        allMembers.PlayerChanged(player, cleaned);
        return true;
    }

    /// <summary>
    /// Changes whether players can join the room and whether they can find it. Null keeps the present value. If the sender may not do this, the
    /// result is false.
    /// </summary>
    public bool SetDoor(int sender, bool? open, bool? visible)
    {
        if (Find(sender) is null || !RoomRights.CanSetDoor(this, sender, opens: open == true || visible == true)) return false;

        bool isOpen = open ?? IsOpen, isVisible = visible ?? IsVisible;
        if (isOpen == IsOpen && isVisible == IsVisible) return true;

        IsOpen = isOpen;
        IsVisible = isVisible;
        allMembers.DoorChanged(isOpen, isVisible);
        return true;
    }

    /// <summary>Makes a player the master of the room. If the sender may not do this, the result is false.</summary>
    public bool MakeMaster(int sender, int player)
    {
        if (Find(sender) is null || Find(player) is null || !RoomRights.CanMakeMaster(this, sender, player)) return false;
        if (player == Master) return true;

        Master = player;
        // The new master gets the full time-out before another member may take over.
        lastHeartbeat = Now;
        allMembers.MasterChanged(player);
        return true;
    }

    /// <summary>
    /// Removes a player from the room. Only the master may do this, otherwise the result is false. The removed player is notified first, and then the
    /// other members.
    /// </summary>
    public bool ThrowOut(int sender, int player)
    {
        if (sender != Master || player == sender || !removalCallbacks.TryGetValue(player, out Action? notify)) return false;

        notify();
        Leave(player);
        return true;
    }

    /// <summary>
    /// Returns the number of the member that entered next after the given one. After the last member it is the first one. Returns 0 if the given
    /// player isn't a member.
    /// </summary>
    public int GetNextMember(int player)
    {
        int index = members.FindIndex(member => member.Number == player);
        return index < 0 ? 0 : members[(index + 1) % members.Count].Number;
    }

    private Member? Find(int player) => members.Find(member => member.Number == player);

    private Dictionary<string, Value> GetLobbyProperties() => properties.Where(static pair => RoomKeys.IsVisibleInLobby(pair.Key)).ToDictionary();

    private static IEnumerable<KeyValuePair<string, Value>> CleanNames(IReadOnlyDictionary<string, Value> values) =>
        values.Select(static pair => pair.Key == RoomKeys.Name ? new(pair.Key, PlayerName.Clean(pair.Value.Words!)) : pair);

    // Reports are serialized later, on other threads, so they need a copy.
    private static Member Copy(Member member) => new(member.Number, new(member.Properties));
}

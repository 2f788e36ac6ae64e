namespace Wire;

/// <summary>
/// A race room for up to eight players, with the properties that they share. It is independent of the network.
/// If several threads use the room, they must lock it, so that all members receive the reports in the same order.
/// </summary>
public sealed class Room
{
    public const int MaxSeatCount = 8;

    private readonly Func<double> getSharedClockTime;
    private readonly IRoomReports broadcaster;
    private readonly Dictionary<string, Value> properties;
    private readonly List<Member> members = [];
    private readonly Dictionary<int, Action> removalCallbacksByPlayerNumber = [];
    private int highestPlayerNumber;
    private double lastHeartbeatTime;

    /// <param name="getSharedClockTime">Returns the time in seconds of the clock that all players share.</param>
    /// <param name="getBroadcaster">
    /// Returns the object that sends reports to all current members, including the one whose request has caused the report.
    /// It receives the id of the room.
    /// </param>
    public Room(
        string id, string gameVersion, int seatCount, IReadOnlyDictionary<string, Value> roomProperties,
        Func<double> getSharedClockTime, Func<string, IRoomReports> getBroadcaster)
    {
        if (!CanCreateRoom(seatCount, roomProperties))
            throw new ArgumentException($"A room can't have {seatCount} seats and the properties {string.Join(", ", roomProperties)}");
        Id = id;
        GameVersion = gameVersion;
        SeatCount = seatCount;
        this.getSharedClockTime = getSharedClockTime;
        broadcaster = getBroadcaster(id);
        properties = new(roomProperties);
        lastHeartbeatTime = getSharedClockTime();
        LobbyProperties = SelectLobbyProperties();
    }

    public string Id { get; }
    public string GameVersion { get; }
    public int SeatCount { get; }

    /// <summary>The number of the member that controls the race and its clock, or 0 if the room is empty.</summary>
    public int MasterPlayerNumber { get; private set; }

    /// <summary>Whether players can join the room.</summary>
    public bool IsOpenToNewPlayers { get; private set; } = true;

    /// <summary>Whether players who search for a room can find this one.</summary>
    public bool IsVisibleInSearch { get; private set; } = true;

    public IReadOnlyDictionary<string, Value> Properties => properties;
    public IReadOnlyList<Member> Members => members;

    /// <summary>The properties that are visible in the lobby. Can be read from any thread.</summary>
    public IReadOnlyDictionary<string, Value> LobbyProperties { get; private set; }

    /// <summary>Whether the last member has left. Nobody can join any more.</summary>
    public bool HasEnded => highestPlayerNumber > 0 && members.Count == 0;

    public bool HasFreeSeat => IsOpenToNewPlayers && IsVisibleInSearch && !HasEnded && members.Count < SeatCount;

    public double SharedClockTime => getSharedClockTime();

    internal double SecondsSinceHeartbeat => getSharedClockTime() - lastHeartbeatTime;

    public static bool CanCreateRoom(int seatCount, IReadOnlyDictionary<string, Value> properties) =>
        seatCount is > 0 and <= MaxSeatCount && RoomPropertyKeys.AreValidRoomProperties(properties);

    /// <summary>
    /// Adds a player and notifies the other members. Returns the state of the room for the new member, or null if there is no free seat
    /// or the player's properties are invalid.
    /// </summary>
    /// <param name="onThrownOut">Called when the master removes the player.</param>
    public RoomState? TryAddPlayer(IReadOnlyDictionary<string, Value> playerProperties, Action onThrownOut)
    {
        if (!HasFreeSeat || !RoomPropertyKeys.AreValidPlayerProperties(playerProperties)) return null;

        var newMember = new Member(++highestPlayerNumber, new(RemoveForbiddenNameCharacters(playerProperties)));
        members.Add(newMember);
        removalCallbacksByPlayerNumber.Add(newMember.Number, onThrownOut);
        if (MasterPlayerNumber == 0) MasterPlayerNumber = newMember.Number;
        if (members.Count > 1) broadcaster.Entered(CopyMember(newMember), SharedClockTime);
        return new(
            newMember.Number, MasterPlayerNumber, SeatCount, IsOpenToNewPlayers, IsVisibleInSearch, new(properties), members.ConvertAll(CopyMember),
            SharedClockTime);
    }

    public void RemovePlayer(int playerNumber)
    {
        if (FindMember(playerNumber) is not { } member) return;

        if (playerNumber == MasterPlayerNumber) MasterPlayerNumber = GetNextMemberNumber(playerNumber);
        if (MasterPlayerNumber == playerNumber) MasterPlayerNumber = 0;
        members.Remove(member);
        removalCallbacksByPlayerNumber.Remove(playerNumber);
        if (MasterPlayerNumber != 0) broadcaster.Left(playerNumber, member.Properties, MasterPlayerNumber, SharedClockTime);
    }

    /// <summary>Changes properties of the room. Returns false and changes nothing if the sender may not write one of them.</summary>
    public bool TrySetRoomProperties(int requestingPlayerNumber, IReadOnlyDictionary<string, Value> changedProperties)
    {
        if (FindMember(requestingPlayerNumber) is null || !RoomPropertyKeys.AreValidRoomProperties(changedProperties)) return false;
        if (!RoomRights.CanSetRoomProperties(this, requestingPlayerNumber, changedProperties)) return false;

        foreach ((string key, Value value) in changedProperties) properties[key] = value;
        if (changedProperties.ContainsKey(RoomPropertyKeys.MasterHeartbeatTime)) lastHeartbeatTime = SharedClockTime;
        if (changedProperties.Keys.Any(RoomPropertyKeys.IsVisibleInLobby)) LobbyProperties = SelectLobbyProperties();
        broadcaster.RoomChanged(new(changedProperties));
        return true;
    }

    /// <summary>
    /// Changes properties of a player. Returns false and changes nothing if the player has left the room or the sender may not write one of them.
    /// </summary>
    public bool TrySetPlayerProperties(int requestingPlayerNumber, int playerNumber, IReadOnlyDictionary<string, Value> changedProperties)
    {
        if (FindMember(requestingPlayerNumber) is null || FindMember(playerNumber) is not { } member) return false;
        if (!RoomPropertyKeys.AreValidPlayerProperties(changedProperties)
            || !RoomRights.CanSetPlayerProperties(this, requestingPlayerNumber, playerNumber, changedProperties)) return false;

        Dictionary<string, Value> cleanedChanges = new(RemoveForbiddenNameCharacters(changedProperties));
        foreach ((string key, Value value) in cleanedChanges) member.Properties[key] = value;
        broadcaster.PlayerChanged(playerNumber, cleanedChanges);
        return true;
    }

    /// <summary>
    /// Sets whether players can join the room and whether they can find it. Null keeps the current value. Returns false if the sender may not do
    /// this.
    /// </summary>
    public bool TrySetRoomAccess(int requestingPlayerNumber, bool? shouldBeOpen, bool? shouldBeVisible)
    {
        if (FindMember(requestingPlayerNumber) is null) return false;
        if (!RoomRights.CanSetRoomAccess(this, requestingPlayerNumber, opensOrShowsRoom: shouldBeOpen == true || shouldBeVisible == true))
            return false;

        bool isOpen = shouldBeOpen ?? IsOpenToNewPlayers, isVisible = shouldBeVisible ?? IsVisibleInSearch;
        if (isOpen == IsOpenToNewPlayers && isVisible == IsVisibleInSearch) return true;

        IsOpenToNewPlayers = isOpen;
        IsVisibleInSearch = isVisible;
        broadcaster.DoorChanged(isOpen, isVisible);
        return true;
    }

    /// <summary>Makes a player the master of the room. Returns false if the sender may not do this.</summary>
    public bool TryMakeMaster(int requestingPlayerNumber, int playerNumber)
    {
        if (FindMember(requestingPlayerNumber) is null || FindMember(playerNumber) is null
            || !RoomRights.CanMakeMaster(this, requestingPlayerNumber, playerNumber)) return false;
        if (playerNumber == MasterPlayerNumber) return true;

        MasterPlayerNumber = playerNumber;
        // The new master gets the full time-out before another member may take over.
        lastHeartbeatTime = SharedClockTime;
        broadcaster.MasterChanged(playerNumber);
        return true;
    }

    /// <summary>Removes a player, who is notified before the other members. Returns false if the sender may not do this.</summary>
    public bool TryThrowOutPlayer(int requestingPlayerNumber, int playerNumber)
    {
        if (!RoomRights.CanThrowOutPlayer(this, requestingPlayerNumber, playerNumber)) return false;
        if (!removalCallbacksByPlayerNumber.TryGetValue(playerNumber, out Action? notifyPlayer)) return false;

        notifyPlayer();
        RemovePlayer(playerNumber);
        return true;
    }

    /// <summary>
    /// Returns the number of the member that joined next after the given player. After the last member, the first one follows. Returns 0 if the given
    /// player isn't a member.
    /// </summary>
    public int GetNextMemberNumber(int playerNumber)
    {
        int index = members.FindIndex(member => member.Number == playerNumber);
        return index < 0 ? 0 : members[(index + 1) % members.Count].Number;
    }

    private Member? FindMember(int playerNumber) => members.Find(member => member.Number == playerNumber);

    private Dictionary<string, Value> SelectLobbyProperties() => properties.Where(static pair => RoomPropertyKeys.IsVisibleInLobby(pair.Key)).ToDictionary();

    private static IEnumerable<KeyValuePair<string, Value>> RemoveForbiddenNameCharacters(IReadOnlyDictionary<string, Value> playerProperties) =>
        playerProperties.Select(static pair =>
            pair.Key == RoomPropertyKeys.PlayerName ? new(pair.Key, PlayerName.RemoveForbiddenCharacters(pair.Value.RawText!)) : pair);

    // Reports are serialized later, on other threads, so they need a copy.
    private static Member CopyMember(Member member) => new(member.Number, new(member.Properties));
}

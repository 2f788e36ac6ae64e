/*
 * Checks sets of room or player properties against two tables, which map each key to its value
 * type. Both checks share one routine and differ only in the table they pass. A new key needs a
 * constant and a table entry, because a key without an entry makes its whole set invalid. Who may
 * change a property is decided separately, in RoomRights.
 */
namespace Wire;

/// <summary>
/// The keys of the properties that the members of a race room share, and the type of each value. Other keys, and values of another type, are
/// rejected.
/// </summary>
public static class RoomPropertyKeys
{
    // Properties of the room. RoomLeague and IsOpenToAllLeagues are visible in the lobby, so that a search can filter rooms by them.
    public const string RoomLeague = "C0";
    public const string IsOpenToAllLeagues = "C1";
    public const string RoomSeatCount = "C4";
    /// <summary>
    /// RoomRights takes the mere presence of this key as a heartbeat, whatever its value.
    /// </summary>
    public const string MasterHeartbeatTime = "mt";
    public const string RoomDissolution = "dis";
    public const string RoomCreationTime = "rst";
    /// <summary>
    /// RoomRights treats a missing or zero time as no start being set.
    /// </summary>
    public const string RaceStartTime = "st";
    /// <summary>
    /// Despite its text, this key holds the end: RoomRights subtracts it from the shared clock to
    /// get the seconds since the race ended.
    /// </summary>
    public const string RaceEndTime = "g_start";
    public const string RaceLevelNumber = "levelNum";
    public const string RaceDurationSeconds = "gametime";
    public const string StreetSeed = "SeedNum";

    // Properties of a player.
    public const string PlayerName = "name";
    public const string PlayerScore = "score";
    public const string IsPlayerRacing = "isPlaying";
    public const string HasPlayerFinished = "isComplete";
    public const string HasPlayerFailed = "isFailed";
    public const string PlayerSeatNumber = "localid";
    public const string PlayerLeague = "nStageNum";
    public const string PlayerGlobalRank = "playerranks";

    private static readonly Dictionary<string, PropertyValueKind> roomPropertyKinds = new()
    {
        [RoomLeague] = PropertyValueKind.Int, [IsOpenToAllLeagues] = PropertyValueKind.Int, [RoomSeatCount] = PropertyValueKind.Int,
        [RoomDissolution] = PropertyValueKind.Int,
        [RaceLevelNumber] = PropertyValueKind.Int, [RaceDurationSeconds] = PropertyValueKind.Int, [StreetSeed] = PropertyValueKind.Int,
        [MasterHeartbeatTime] = PropertyValueKind.Double, [RoomCreationTime] = PropertyValueKind.Double,
        [RaceStartTime] = PropertyValueKind.Double, [RaceEndTime] = PropertyValueKind.Double,
    };

    private static readonly Dictionary<string, PropertyValueKind> playerPropertyKinds = new()
    {
        [PlayerName] = PropertyValueKind.Text,
        [PlayerScore] = PropertyValueKind.Int, [PlayerSeatNumber] = PropertyValueKind.Int, [PlayerLeague] = PropertyValueKind.Int,
        [PlayerGlobalRank] = PropertyValueKind.Int,
        [IsPlayerRacing] = PropertyValueKind.Bool, [HasPlayerFinished] = PropertyValueKind.Bool, [HasPlayerFailed] = PropertyValueKind.Bool,
    };

    internal static bool AreValidRoomProperties(IReadOnlyDictionary<string, Value> properties) => AreValid(properties, roomPropertyKinds);

    public static bool AreValidPlayerProperties(IReadOnlyDictionary<string, Value> properties) => AreValid(properties, playerPropertyKinds);

    internal static bool IsVisibleInLobby(string key) => key is RoomLeague or IsOpenToAllLeagues;

    private static bool AreValid(IReadOnlyDictionary<string, Value> properties, Dictionary<string, PropertyValueKind> allowedKinds)
    {
        // Keys are unique, so a set larger than the table must contain an unknown key and is
        // rejected before its entries are examined. An empty set is valid.
        return properties.Count <= allowedKinds.Count && properties.All(pair => IsValid(pair.Key, pair.Value));

        // Types aren't converted: for "mt", the double 5 passes but the integer 5 fails. An Int
        // entry holding 2.5 fails the content check.
        bool IsValid(string key, Value value) =>
            allowedKinds.TryGetValue(key, out PropertyValueKind kind) && kind == value.Kind && value.HasValidContent;
    }
}

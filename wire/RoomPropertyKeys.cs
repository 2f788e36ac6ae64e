namespace Wire;

/// <summary>
/// The keys of the properties that the members of a race room share, and the type of each value. Other keys, and values of another type, are
/// rejected.
/// </summary>
public static class RoomPropertyKeys
{
    // Properties of the room. League and OpenToAllLeagues are visible in the lobby, so that a search can filter rooms by them.
    public const string RoomLeague = "C0";
    public const string OpenToAllLeagues = "C1";
    public const string RoomSize = "C4";
    public const string HeartbeatTime = "mt";
    public const string IsDissolved = "dis";
    public const string CreationTime = "rst";
    public const string StartTime = "st";
    public const string EndTime = "g_start";
    public const string Level = "levelNum";
    public const string RaceDuration = "gametime";
    public const string StreetSeed = "SeedNum";

    // Properties of a player.
    public const string PlayerName = "name";
    public const string Score = "score";
    public const string IsPlaying = "isPlaying";
    public const string HasFinished = "isComplete";
    public const string HasFailed = "isFailed";
    public const string SeatNumber = "localid";
    public const string PlayerLeague = "nStageNum";
    public const string Rank = "playerranks";

    private static readonly Dictionary<string, PropertyValueKind> roomPropertyKinds = new()
    {
        [RoomLeague] = PropertyValueKind.Int, [OpenToAllLeagues] = PropertyValueKind.Int, [RoomSize] = PropertyValueKind.Int, [IsDissolved] = PropertyValueKind.Int,
        [Level] = PropertyValueKind.Int, [RaceDuration] = PropertyValueKind.Int, [StreetSeed] = PropertyValueKind.Int,
        [HeartbeatTime] = PropertyValueKind.Double, [CreationTime] = PropertyValueKind.Double,
        [StartTime] = PropertyValueKind.Double, [EndTime] = PropertyValueKind.Double,
    };

    private static readonly Dictionary<string, PropertyValueKind> playerPropertyKinds = new()
    {
        [PlayerName] = PropertyValueKind.Text,
        [Score] = PropertyValueKind.Int, [SeatNumber] = PropertyValueKind.Int, [PlayerLeague] = PropertyValueKind.Int, [Rank] = PropertyValueKind.Int,
        [IsPlaying] = PropertyValueKind.Bool, [HasFinished] = PropertyValueKind.Bool, [HasFailed] = PropertyValueKind.Bool,
    };

    internal static bool AreValidRoomProperties(IReadOnlyDictionary<string, Value> properties) => AreValid(properties, roomPropertyKinds);

    public static bool AreValidPlayerProperties(IReadOnlyDictionary<string, Value> properties) => AreValid(properties, playerPropertyKinds);

    internal static bool IsVisibleInLobby(string key) => key is RoomLeague or OpenToAllLeagues;

    private static bool AreValid(IReadOnlyDictionary<string, Value> properties, Dictionary<string, PropertyValueKind> allowedKinds)
    {
        return properties.Count <= allowedKinds.Count && properties.All(pair => IsValid(pair.Key, pair.Value));

        bool IsValid(string key, Value value) => allowedKinds.TryGetValue(key, out PropertyValueKind kind) && kind == value.Kind && value.IsValid;
    }
}

namespace Wire;

/// <summary>
/// The keys of the properties that the members of a race room share, and the type of each value. Other keys, and values of another type, are
/// rejected.
/// </summary>
public static class RoomKeys
{
    // Properties of the room. The first two are visible in the lobby, so that a search can filter by them.
    public const string League = "C0";
    public const string OpenToAll = "C1";
    public const string Size = "C4";
    public const string Heartbeat = "mt";
    public const string Dissolved = "dis";
    public const string CreatedAt = "rst";
    public const string Start = "st";
    public const string End = "g_start";
    public const string Level = "levelNum";
    public const string Duration = "gametime";
    public const string Seed = "SeedNum";

    // Properties of a player.
    public const string Name = "name";
    public const string Score = "score";
    public const string Playing = "isPlaying";
    public const string Complete = "isComplete";
    public const string Failed = "isFailed";
    public const string Seat = "localid";
    public const string PlayerLeague = "nStageNum";
    public const string Rank = "playerranks";

    private static readonly Dictionary<string, ValueKind> roomPropertyKinds = new()
    {
        [League] = ValueKind.Int, [OpenToAll] = ValueKind.Int, [Size] = ValueKind.Int, [Dissolved] = ValueKind.Int,
        [Level] = ValueKind.Int, [Duration] = ValueKind.Int, [Seed] = ValueKind.Int,
        [Heartbeat] = ValueKind.Double, [CreatedAt] = ValueKind.Double, [Start] = ValueKind.Double, [End] = ValueKind.Double,
    };

    private static readonly Dictionary<string, ValueKind> playerPropertyKinds = new()
    {
        [Name] = ValueKind.Text, [Score] = ValueKind.Int, [Seat] = ValueKind.Int, [PlayerLeague] = ValueKind.Int, [Rank] = ValueKind.Int,
        [Playing] = ValueKind.Bool, [Complete] = ValueKind.Bool, [Failed] = ValueKind.Bool,
    };

    internal static bool AreValidForRoom(IReadOnlyDictionary<string, Value> values) => AreValid(values, roomPropertyKinds);

    /// <summary>Whether these are valid properties of a player.</summary>
    public static bool AreValidForPlayer(IReadOnlyDictionary<string, Value> values) => AreValid(values, playerPropertyKinds);

    internal static bool IsVisibleInLobby(string key) => key is League or OpenToAll;

    private static bool AreValid(IReadOnlyDictionary<string, Value> values, Dictionary<string, ValueKind> keys) =>
        values.Count <= keys.Count && values.All(pair => keys.TryGetValue(pair.Key, out ValueKind kind) && kind == pair.Value.Kind && pair.Value.IsValid);
}

namespace Engine;

/// <summary>The server that the game plays at: friends, boards, settings, pages and race rooms in one.</summary>
public static class Server
{
    /// <summary>Such as "https://host:4711", without a slash at its end. Null where there is none: the game then goes on as without network.</summary>
    public static string? Address { get; private set; }

    /// <summary>
    /// Tells servers apart in what the game keeps for each of them. It stays when host or port change; the game's own has "".
    /// </summary>
    public static string Mark { get; private set; } = "";

    /// <summary>Friends can't reach it: it is the game's own and ends with it.</summary>
    public static bool OnlyHere { get; private set; }

    /// <summary>Rooms in place of those of the server: in this process, for tests and for races alone.</summary>
    public static IRoomWay? RoomsStandIn { get; set; }

    /// <summary>A player's way into race rooms. The game has one; a test may take several and let them race.</summary>
    public static Rooms Rooms() => new(RoomsStandIn ?? new NoRooms());

    public static void Use(string address, string mark, bool onlyHere) => (Address, Mark, OnlyHere) = (address, mark, onlyHere);

    internal static void Fresh() => RoomsStandIn = null;
}

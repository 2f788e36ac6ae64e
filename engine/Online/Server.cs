using System.Security.Cryptography;
using System.Text;

namespace Engine;

/// <summary>The server that the game plays at: friends, boards, settings, pages and race rooms in one.</summary>
public static class Server
{
    private static PlayerKey? key;

    /// <summary>Without a slash at its end. Null where there is none: the game then goes on as without network.</summary>
    public static string? Address { get; private set; }

    /// <summary>A page of it, to be passed on. The fingerprint stands at the end: some chat programs cut a link at an "@".</summary>
    public static string Link(string path) =>
        Address?.Split("://") is [var scheme, var rest] && rest.Split('@') is [var print, var host] ? $"{scheme}://{host}{path}#{print}" : Address + path;

    /// <summary>No authority knows its certificate: the game doesn't mind, but browsers warn of its pages.</summary>
    public static bool VouchesForItself => Address?.Contains('@') == true;

    /// <summary>
    /// Tells servers apart in what the game keeps for each of them. It stays when host or port change; the game's own has "".
    /// </summary>
    public static string Mark { get; private set; } = "";

    /// <summary>Friends can't reach it: it is the game's own and ends with it.</summary>
    public static bool OnlyHere { get; private set; }

    internal static Task Ready { get; private set; } = Task.CompletedTask;

    /// <summary>The player's friend code. The game sets it before it asks for anything.</summary>
    public static string Player { get; set; } = "";

    /// <summary>Rooms in place of those of the server: in this process, for tests and for races alone.</summary>
    public static IRoomWay? RoomsStandIn { get; set; }

    /// <summary>
    /// Proves to this server who the player is. It is made from a key that never leaves the machine, so that no server can use it at another one.
    /// </summary>
    internal static string Secret => Convert.ToHexStringLower(HMACSHA256.HashData(Key.Secret, Encoding.UTF8.GetBytes("server " + Mark)));

    /// <summary>
    /// No server can know the player, for what proves who he is was made only now. If he had a friend code before, it is lost to him.
    /// </summary>
    public static bool PlayerIsNew => Key.Made;

    private static PlayerKey Key => key ??= PlayerKey.Find();

    /// <summary>A player's way into race rooms. The game has one; a test may take several and let them race.</summary>
    public static Rooms Rooms() => new(RoomsStandIn ?? new RoomsThere());

    /// <summary>Plays at somebody's server from now on.</summary>
    public static void Use(ServerAddress address) => Use(address.Base, address.Fingerprint.Length > 0 ? address.Fingerprint : address.Base, onlyHere: false);

    /// <param name="ready">What is asked before waits for it: the game's own server starts beside the game.</param>
    public static void Use(string address, string mark, bool onlyHere, Task? ready = null) =>
        (Address, Mark, OnlyHere, Ready) = (address, mark, onlyHere, ready ?? Task.CompletedTask);

    /// <summary>There is no server any more.</summary>
    public static void Leave() => Address = null;

    internal static void Fresh() => (Address, Mark, OnlyHere, Ready, Player, RoomsStandIn, key) = (null, "", false, Task.CompletedTask, "", null, null);
}

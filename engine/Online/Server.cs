using System.Security.Cryptography;
using System.Text;

namespace Engine;

/// <summary>The server that the game uses for friends, leaderboards, settings, pages and race rooms.</summary>
public static class Server
{
    private static PlayerKey? playerKey;

    /// <summary>
    /// The address of the server with its certificate fingerprint, without a slash at its end. Null if there is no server: the game then behaves as
    /// without a network.
    /// </summary>
    public static string? Address { get; private set; }

    /// <summary>
    /// Returns a link to one of the server's pages, for players to share. The fingerprint is at its end, because some chat programs cut links at an "@".
    /// </summary>
    public static string GetPageLink(string pagePath)
    {
        if (Address?.Split("://") is not [var scheme, var addressWithoutScheme]) return Address + pagePath;
        if (addressWithoutScheme.Split('@') is not [var fingerprint, var host]) return Address + pagePath;
        return $"{scheme}://{host}{pagePath}#{fingerprint}";
    }

    /// <summary>Whether the server has a self-signed certificate. Browsers then show a warning before its pages.</summary>
    public static bool HasSelfSignedCertificate => Address?.Contains('@') == true;

    /// <summary>
    /// The end of all keys under which the game stores data for this server. If the server has a certificate fingerprint, it stays the same when the
    /// address changes. Empty for a local server.
    /// </summary>
    public static string StorageKeySuffix { get; private set; } = "";

    /// <summary>Whether the game has started this server on the player's machine. Friends can't reach it.</summary>
    public static bool IsLocal { get; private set; }

    /// <summary>Completes when the server can answer requests.</summary>
    internal static Task ReadyTask { get; private set; } = Task.CompletedTask;

    /// <summary>The player's friend code. The game sets it before the first request.</summary>
    public static string PlayerId { get; set; } = "";

    /// <summary>Replaces the race rooms of the server, for tests and for races without other players.</summary>
    public static IRoomService? RoomServiceOverride { get; set; }

    /// <summary>
    /// The secret that proves the player's identity to this server. It is different for each server, so that no server can use it at another one.
    /// </summary>
    internal static string PlayerSecret =>
        Convert.ToHexStringLower(HMACSHA256.HashData(PlayerKey.SecretBytes, Encoding.UTF8.GetBytes("server " + StorageKeySuffix)));

    /// <summary>Whether the player's key was created at this start of the game. Earlier friend codes of the player are then invalid.</summary>
    public static bool IsNewPlayer => PlayerKey.IsNewlyCreated;

    private static PlayerKey PlayerKey => playerKey ??= PlayerKey.LoadOrCreate();

    /// <summary>Creates a client for the race rooms. Tests create several, which race against each other.</summary>
    public static RaceRoomClient CreateRaceRoomClient() => new(RoomServiceOverride ?? new RemoteRoomService());

    /// <summary>Uses the given server from now on.</summary>
    public static void SetCurrent(ServerAddress address)
    {
        string id = address.CertificateFingerprint.Length > 0 ? address.CertificateFingerprint : address.Url;
        SetCurrent(address.Url, id, isLocal: false);
    }

    /// <param name="readyTask">
    /// Completes when the server can answer. Requests wait for it, because a local server is still starting when the game begins.
    /// </param>
    public static void SetCurrent(string address, string serverId, bool isLocal, Task? readyTask = null)
    {
        Address = address;
        StorageKeySuffix = serverId;
        IsLocal = isLocal;
        ReadyTask = readyTask ?? Task.CompletedTask;
    }

    /// <summary>Continues without a server.</summary>
    public static void RemoveCurrent() => Address = null;

    internal static void ForgetServerAndPlayer()
    {
        Address = null;
        StorageKeySuffix = "";
        IsLocal = false;
        ReadyTask = Task.CompletedTask;
        PlayerId = "";
        RoomServiceOverride = null;
        playerKey = null;
    }
}

using Engine;
using Wire;

namespace Game;

/// <summary>Kinds of requests to the server whose status is stored.</summary>
public enum ServerRequestKind { ChaseLeaderboard, MissionLeaderboard, FriendsLeaderboard, Mail, FriendsList }

/// <summary>The status of the latest request of a kind. It is also <see cref="Done"/> before the first request.</summary>
public enum RequestStatus { Done, Busy, Failed }

/// <summary>Pages and data that the game requests from the server. The developers' tools show how often.</summary>
internal enum RequestTopic { Leaderboard, Friends, MoreGames, Privacy }

/// <summary>
/// Stores the status of each kind of request to the server, and limits the rate of requests. The arrays have an entry for each of the
/// <see cref="ServerRequestKind"/>.
/// </summary>
public sealed class ServerRequests
{
    internal const double TimeoutSeconds = 30;

    internal static readonly DateTime StartOf2017 = new(2017, 1, 1, 0, 0, 0, DateTimeKind.Utc);

    private readonly RequestStatus[] requestStatusByKind = new RequestStatus[5];

    /// <summary>Whether the next request of each kind ignores the rate limit.</summary>
    private readonly bool[] isRateLimitSuspendedByKind = new bool[5];

    /// <summary>When a request of each kind last succeeded, in seconds since 2017. 0 means never since the start of the game.</summary>
    private readonly double[] lastSuccessTimeByKind = new double[5];

    // The minimum time between two requests for leaderboards, for mail, and for the friends list, in seconds.
    private int leaderboardRequestIntervalSeconds = 60, mailRequestIntervalSeconds = 60, friendsListRequestIntervalSeconds = 60;

    private readonly int[] requestCountsByTopic = new int[Enum.GetValues<RequestTopic>().Length];
    private bool reportsRequestsToAnalytics;

    /// <summary>The status of the friends' leaderboard before <see cref="MarkFriendRequestsBusy"/>, or null if it has been set since.</summary>
    private RequestStatus? previousFriendsLeaderboardStatus;

    /// <summary>Signs requests that change data on the server. The server has the same key.</summary>
    internal string SigningKey { get; } = BuildSettings.RequestSigningKey;

    /// <summary>Whether the server knows the player. This is so after it has received a score.</summary>
    internal bool IsPlayerKnownToServer { get; private set; }

    internal RequestStatus GetStatus(ServerRequestKind kind) => requestStatusByKind[(int)kind];

    internal void SetStatus(RequestStatus status, params ReadOnlySpan<ServerRequestKind> kinds)
    {
        foreach (ServerRequestKind kind in kinds)
        {
            requestStatusByKind[(int)kind] = status;
            if (kind == ServerRequestKind.FriendsLeaderboard) previousFriendsLeaderboardStatus = null;
        }
    }

    /// <summary>
    /// Marks the friends list and the friends' leaderboard as busy, because a new friends list is followed by a request for the leaderboard.
    /// </summary>
    internal void MarkFriendRequestsBusy()
    {
        RequestStatus oldStatus = previousFriendsLeaderboardStatus ?? GetStatus(ServerRequestKind.FriendsLeaderboard);
        SetStatus(RequestStatus.Busy, ServerRequestKind.FriendsLeaderboard, ServerRequestKind.FriendsList);
        previousFriendsLeaderboardStatus = oldStatus;
    }

    /// <summary>Restores the status of the friends' leaderboard, unless the leaderboard has been requested in the meantime.</summary>
    internal void RestoreFriendsLeaderboardStatus()
    {
        if (previousFriendsLeaderboardStatus is { } oldStatus) SetStatus(oldStatus, ServerRequestKind.FriendsLeaderboard);
    }

    // ---- The rate limit

    internal void SuspendRateLimit(ServerRequestKind kind) => isRateLimitSuspendedByKind[(int)kind] = true;
    internal void RestoreRateLimit(ServerRequestKind kind) => isRateLimitSuspendedByKind[(int)kind] = false;

    private static double GetSecondsSince2017() => (Clock.UtcNow - StartOf2017).TotalSeconds;

    /// <summary>Whether the rate limit allows a request of this kind now.</summary>
    internal bool CanSendRequest(ServerRequestKind kind)
    {
        int minIntervalSeconds = kind switch
        {
            ServerRequestKind.Mail => mailRequestIntervalSeconds,
            ServerRequestKind.FriendsList => friendsListRequestIntervalSeconds,
            _ => leaderboardRequestIntervalSeconds,
        };
        ref double lastSuccessTime = ref lastSuccessTimeByKind[(int)kind];
        return lastSuccessTime == 0 || StoredTime.GetElapsedTime(ref lastSuccessTime, GetSecondsSince2017()) > minIntervalSeconds
            || isRateLimitSuspendedByKind[(int)kind];
    }

    /// <summary>Whether a request of this kind has succeeded since the start of the game.</summary>
    internal bool HasEverSucceeded(ServerRequestKind kind) => lastSuccessTimeByKind[(int)kind] != 0;

    /// <summary>Stores the current time as the last success of these kinds of requests.</summary>
    internal void RecordSuccess(params ReadOnlySpan<ServerRequestKind> kinds)
    {
        foreach (ServerRequestKind kind in kinds) lastSuccessTimeByKind[(int)kind] = GetSecondsSince2017();
    }

    /// <summary>Reads the intervals between two requests from the remote settings.</summary>
    internal void ApplyRemoteSettings(RemoteSettings settings)
    {
        leaderboardRequestIntervalSeconds = settings.GetInt("leaderboard_refreshtime");
        mailRequestIntervalSeconds = settings.GetInt("friends_refreshtime");
        friendsListRequestIntervalSeconds = settings.GetInt("friendlist_refreshtime");
        reportsRequestsToAnalytics = settings.GetInt("fb_record_servercalls") != 0;
    }

    // ---- Reports

    internal void CountRequest(RequestTopic topic) => requestCountsByTopic[(int)topic]++;

    internal int GetRequestCount(RequestTopic topic) => requestCountsByTopic[(int)topic];

    /// <summary>Reports a request to analytics, if the remote settings ask for it.</summary>
    /// <param name="requestName">The kind of the request, such as "Friends".</param>
    /// <param name="analyticsLabel">The screens and steps that have led to the request, such as "mailBox_POST_".</param>
    internal void ReportRequestToAnalytics(string requestName, string analyticsLabel)
    {
        if (reportsRequestsToAnalytics) Services.MainAnalytics.SendEvent("ServerCalls", (requestName, analyticsLabel));
    }

    // ---- Whether the server knows the player

    internal void LoadIsPlayerKnownToServer()
    {
        string key = ServerPreferenceKeys.GetKeyForCurrentServer(ScreenConstants.PlayerKnownToServerKey);
        IsPlayerKnownToServer = SaveData.GetOrAdd(key, 0, IsPlayerKnownToServer ? 1 : 0) != 0;
    }

    internal void MarkPlayerKnownToServer()
    {
        IsPlayerKnownToServer = true;
        SaveData.Set(ServerPreferenceKeys.GetKeyForCurrentServer(ScreenConstants.PlayerKnownToServerKey), 1);
        SaveData.Save();
    }
}

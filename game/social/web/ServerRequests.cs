using Engine;

namespace Game;

/// <summary>Kinds of requests to the server whose status is stored.</summary>
public enum ServerRequestKind { ChaseLeaderboard, MissionLeaderboard, FriendsLeaderboard, Mail, FriendsList }

/// <summary>The status of the latest request of a kind. It is also <see cref="Done"/> before the first request.</summary>
public enum RequestStatus { Done, Busy, Failed }

/// <summary>
/// Stores the status of each kind of request to the server, and limits the rate of requests. The arrays have an entry for each of the
/// <see cref="ServerRequestKind"/>.
/// </summary>
public static partial class ServerRequests
{
    private static RequestStatus[] requestStatuses = new RequestStatus[5];

    /// <summary>Whether the next request of each kind ignores the rate limit.</summary>
    private static bool[] isRateLimitSuspended = new bool[5];

    /// <summary>When a request of each kind last succeeded, in seconds since 2017. 0 means never since the start of the game.</summary>
    internal static double[] LastSuccessTimes = new double[5];

    // The minimum time between two requests for leaderboards, for mail, and for the friends list, in seconds.
    internal static int LeaderboardIntervalSeconds = 60, MailIntervalSeconds = 60, FriendsListIntervalSeconds = 60;

    internal static bool AreRequestsReported;

    /// <summary>Whether the server knows the player. This is so after it has received a score.</summary>
    internal static bool IsPlayerKnown;

    // Request counters for the developers' tools.
    internal static int LeaderboardRequestCount, FriendsRequestCount, MoreGamesRequestCount, PrivacyRequestCount;

    public static DateTime Jan1st2017 = new(2017, 1, 1, 0, 0, 0, DateTimeKind.Utc);

    /// <summary>The status of the friends' leaderboard before <see cref="MarkFriendRequestsBusy"/>, or null if it has been set since.</summary>
    private static RequestStatus? previousFriendsLeaderboardStatus;

    internal static RequestStatus GetStatus(ServerRequestKind kind) => requestStatuses[(int)kind];

    internal static void SetStatus(RequestStatus status, params ReadOnlySpan<ServerRequestKind> kinds)
    {
        foreach (ServerRequestKind kind in kinds)
        {
            requestStatuses[(int)kind] = status;
            if (kind == ServerRequestKind.FriendsLeaderboard) previousFriendsLeaderboardStatus = null;
        }
    }

    /// <summary>
    /// Marks the friends list and the friends' leaderboard as busy, because a new friends list is followed by a request for the leaderboard.
    /// </summary>
    internal static void MarkFriendRequestsBusy()
    {
        RequestStatus oldStatus = previousFriendsLeaderboardStatus ?? GetStatus(ServerRequestKind.FriendsLeaderboard);
        SetStatus(RequestStatus.Busy, ServerRequestKind.FriendsLeaderboard, ServerRequestKind.FriendsList);
        previousFriendsLeaderboardStatus = oldStatus;
    }

    /// <summary>Restores the status of the friends' leaderboard, unless the leaderboard has been requested in the meantime.</summary>
    internal static void RestoreFriendsLeaderboardStatus()
    {
        if (previousFriendsLeaderboardStatus is { } oldStatus) SetStatus(oldStatus, ServerRequestKind.FriendsLeaderboard);
    }

    internal static void SuspendRateLimit(ServerRequestKind kind) => isRateLimitSuspended[(int)kind] = true;
    internal static void RestoreRateLimit(ServerRequestKind kind) => isRateLimitSuspended[(int)kind] = false;

    private static double GetSecondsSince2017() => (Clock.UtcNow - Jan1st2017).TotalSeconds;

    /// <summary>Whether the rate limit allows a request of this kind now.</summary>
    internal static bool CanSendRequest(ServerRequestKind kind)
    {
        int minIntervalSeconds = kind switch
        {
            ServerRequestKind.Mail => MailIntervalSeconds,
            ServerRequestKind.FriendsList => FriendsListIntervalSeconds,
            _ => LeaderboardIntervalSeconds,
        };
        ref double lastSuccessTime = ref LastSuccessTimes[(int)kind];
        return lastSuccessTime == 0 || StoredTime.GetElapsedTime(ref lastSuccessTime, GetSecondsSince2017()) > minIntervalSeconds
            || isRateLimitSuspended[(int)kind];
    }

    /// <summary>Stores the current time as the last success of these kinds of requests.</summary>
    internal static void RecordSuccess(params ReadOnlySpan<ServerRequestKind> kinds)
    {
        foreach (ServerRequestKind kind in kinds) LastSuccessTimes[(int)kind] = GetSecondsSince2017();
    }

    /// <summary>Reports a request to analytics, if the remote settings ask for it.</summary>
    /// <param name="requestName">The kind of the request, such as "Friends".</param>
    /// <param name="pathTrace">The screens and steps that have led to the request, such as "mailBox_POST_".</param>
    internal static void ReportRequest(string requestName, string pathTrace)
    {
        if (AreRequestsReported) Services.AppAnalytics.SendEvent("ServerCalls", (requestName, pathTrace));
    }

    internal static void LoadIsPlayerKnown()
    {
        string key = ServerKeys.GetKeyForCurrentServer(Constants.KnownToServerKey);
        IsPlayerKnown = SaveData.GetInstance().GetOrAdd(key, 0, IsPlayerKnown ? 1 : 0) != 0;
    }

    internal static void MarkPlayerKnownToServer()
    {
        IsPlayerKnown = true;
        SaveData.GetInstance().Set(ServerKeys.GetKeyForCurrentServer(Constants.KnownToServerKey), 1);
        SaveData.GetInstance().Save();
    }
}

using Engine;

namespace Game;

/// <summary>Kinds of requests to the server whose status is stored.</summary>
public enum ServerRequestKind { ChaseLeaderboard, MissionLeaderboard, FriendsLeaderboard, Mail, FriendsList }

/// <summary>The names of requests in analytics.</summary>
public enum Server_Calls { ChsMsnLB, Friends, MoreGames, PrivacyPolicy }

/// <summary>
/// Stores the status of each kind of request to the server, and limits the rate of requests. Most arrays have an entry for each of the
/// <see cref="ServerRequestKind"/>.
/// </summary>
public static partial class QEL_ServerStatus
{
    internal const int Done = 0, Busy = 1, Failed = 2;

    private static int[] requestStatuses = new int[5];

    /// <summary>Whether the next request of each kind ignores the rate limit.</summary>
    private static bool[] isRateLimitSuspended = new bool[5];

    /// <summary>When a request of each kind last succeeded, in seconds since 2017. 0 means never since the start of the game.</summary>
    internal static double[] LastSuccessTimes = new double[5];

    // The minimum time between two requests for leaderboards, for mail, and for the friends list, in seconds.
    internal static int LeaderboardIntervalSeconds = 60, MailIntervalSeconds = 60, FriendsListIntervalSeconds = 60;

    internal static int RequestAnalyticsFlag;

    /// <summary>1 if the server knows the player, otherwise 0. The server knows a player after receiving a score.</summary>
    internal static int PlayerKnownFlag;

    // Request counters for the developers' tools.
    internal static int LeaderboardRequestCount, FriendsRequestCount, MoreGamesRequestCount, PrivacyRequestCount;

    public static DateTime Jan1st2017 = new(2017, 1, 1, 0, 0, 0, DateTimeKind.Utc);

    /// <summary>The status of the friends' leaderboard before <see cref="MarkFriendRequestsBusy"/>, or null if it has been set since.</summary>
    private static int? previousFriendsLeaderboardStatus;

    public static int GetStatus(int key) => requestStatuses[key];

    internal static int GetStatus(ServerRequestKind call) => GetStatus((int)call);

    public static void SetStatus(int key, int status)
    {
        requestStatuses[key] = status;
        if (key == (int)ServerRequestKind.FriendsLeaderboard) previousFriendsLeaderboardStatus = null;
    }

    internal static void SetStatus(int status, params ReadOnlySpan<ServerRequestKind> calls)
    {
        foreach (ServerRequestKind call in calls) SetStatus((int)call, status);
    }

    /// <summary>
    /// Marks the friends list and the friends' leaderboard as busy, because a new friends list is followed by a request for the leaderboard.
    /// </summary>
    internal static void MarkFriendRequestsBusy()
    {
        int oldStatus = previousFriendsLeaderboardStatus ?? GetStatus(ServerRequestKind.FriendsLeaderboard);
        SetStatus(Busy, ServerRequestKind.FriendsLeaderboard, ServerRequestKind.FriendsList);
        previousFriendsLeaderboardStatus = oldStatus;
    }

    /// <summary>Restores the status of the friends' leaderboard, unless the leaderboard has been requested in the meantime.</summary>
    internal static void RestoreFriendsLeaderboardStatus()
    {
        if (previousFriendsLeaderboardStatus is { } oldStatus) SetStatus(oldStatus, ServerRequestKind.FriendsLeaderboard);
    }

    internal static void SuspendRateLimit(int nServerCallType) => isRateLimitSuspended[nServerCallType] = true;

    internal static void RestoreRateLimit(int nServerCallType) => isRateLimitSuspended[nServerCallType] = false;

    private static double GetSecondsSince2017() => (Clock.UtcNow - Jan1st2017).TotalSeconds;

    /// <summary>Whether the rate limit allows a request of this kind now.</summary>
    public static bool CanSendRequest(int nServerCallType)
    {
        int minIntervalSeconds = (ServerRequestKind)nServerCallType switch
        {
            ServerRequestKind.Mail => MailIntervalSeconds,
            ServerRequestKind.FriendsList => FriendsListIntervalSeconds,
            _ => LeaderboardIntervalSeconds,
        };
        ref double lastSuccessTime = ref LastSuccessTimes[nServerCallType];
        return lastSuccessTime == 0 || StoredTime.GetElapsedTime(ref lastSuccessTime, GetSecondsSince2017()) > minIntervalSeconds || isRateLimitSuspended[nServerCallType];
    }

    internal static bool CanSendRequest(ServerRequestKind call) => CanSendRequest((int)call);

    public static void RecordSuccess(int nServerCallType) => LastSuccessTimes[nServerCallType] = GetSecondsSince2017();

    /// <summary>Stores the current time as the last success of these kinds of requests.</summary>
    internal static void RecordSuccess(params ReadOnlySpan<ServerRequestKind> calls)
    {
        foreach (ServerRequestKind call in calls) RecordSuccess((int)call);
    }

    /// <summary>Reports a request to analytics.</summary>
    /// <param name="calledFrom">The kind of the request, one of <see cref="Server_Calls"/>.</param>
    /// <param name="pathTrace">The screens and steps that have led to the request, such as "mailBox_POST_".</param>
    internal static void ReportRequest(string calledFrom, string pathTrace)
    {
        if (RequestAnalyticsFlag != 0) Services.AppAnalytics.SendEvent("ServerCalls", (calledFrom, pathTrace));
    }

    internal static void LoadPlayerKnownFlag()
    {
        string key = ServerKeys.GetKeyForCurrentServer(QEL_Constants.KnownToServerKey);
        PlayerKnownFlag = QEL_Preference.GetInstance().GetOrAdd(key, 0, PlayerKnownFlag);
    }

    internal static void MarkPlayerKnownToServer()
    {
        PlayerKnownFlag = 1;
        QEL_Preference.GetInstance().Set(ServerKeys.GetKeyForCurrentServer(QEL_Constants.KnownToServerKey), 1);
        QEL_Preference.GetInstance().Save();
    }
}

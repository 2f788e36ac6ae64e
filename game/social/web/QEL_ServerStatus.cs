using Engine;

namespace Game;

/// <summary>Kinds of requests to the server whose status is stored.</summary>
public enum Server_CallTypes { Chase_WorldLB, Mission_WorldLB, FriendsLB, MailBoxCall, FriendsList }

/// <summary>The names of requests in analytics.</summary>
public enum Server_Calls { ChsMsnLB, Friends, MoreGames, PrivacyPolicy }

/// <summary>
/// Stores the status of each kind of request to the server, and limits the rate of requests. Most arrays have an entry for each of the
/// <see cref="Server_CallTypes"/>.
/// </summary>
public static class QEL_ServerStatus
{
    internal const int Done = 0, Busy = 1, Failed = 2;

    public static int[] nServerCallStatus = new int[5];

    /// <summary>Whether the next request of each kind ignores the rate limit.</summary>
    public static bool[] bLBForcecall = new bool[5];

    /// <summary>When a request of each kind last succeeded, in seconds since 2017. 0 means never since the start of the game.</summary>
    public static double[] dLastCalledTimeInSec = new double[5];

    // The minimum time between two requests for leaderboards, for mail, and for the friends list, in seconds.
    public static int nLBTimeGapInSec = 60, nMBoxTimeGapInSec = 60, nFListTimeGapInSec = 60;

    public static int nRecordServerCall;

    /// <summary>1 if the server knows the player, otherwise 0. The server knows a player after receiving a score.</summary>
    public static int nFstSvrPostSuccess;

    // Request counters for the developers' tools.
    public static int nLBHits, nFbHits, MoreGames, PrivacyPol;

    public static DateTime Jan1st2017 = new(2017, 1, 1, 0, 0, 0, DateTimeKind.Utc);

    /// <summary>The status of the friends' leaderboard before <see cref="MarkFriendRequestsBusy"/>, or null if it has been set since.</summary>
    private static int? previousFriendsLeaderboardStatus;

    public static int getStatus(int key) => nServerCallStatus[key];

    internal static int getStatus(Server_CallTypes call) => getStatus((int)call);

    public static void setStatus(int key, int status)
    {
        nServerCallStatus[key] = status;
        if (key == (int)Server_CallTypes.FriendsLB) previousFriendsLeaderboardStatus = null;
    }

    internal static void setStatus(int status, params ReadOnlySpan<Server_CallTypes> calls)
    {
        foreach (Server_CallTypes call in calls) setStatus((int)call, status);
    }

    /// <summary>
    /// Marks the friends list and the friends' leaderboard as busy, because a new friends list is followed by a request for the leaderboard.
    /// </summary>
    internal static void MarkFriendRequestsBusy()
    {
        int oldStatus = previousFriendsLeaderboardStatus ?? getStatus(Server_CallTypes.FriendsLB);
        setStatus(Busy, Server_CallTypes.FriendsLB, Server_CallTypes.FriendsList);
        previousFriendsLeaderboardStatus = oldStatus;
    }

    /// <summary>Restores the status of the friends' leaderboard, unless the leaderboard has been requested in the meantime.</summary>
    internal static void RestoreFriendsLeaderboardStatus()
    {
        if (previousFriendsLeaderboardStatus is { } oldStatus) setStatus(oldStatus, Server_CallTypes.FriendsLB);
    }

    public static void enableLBForceCall(int nServerCallType) => bLBForcecall[nServerCallType] = true;

    public static void disableLBForceCall(int nServerCallType) => bLBForcecall[nServerCallType] = false;

    public static double currentTimeInSec() => (Clock.UtcNow - Jan1st2017).TotalSeconds;

    /// <summary>Whether the rate limit allows a request of this kind now.</summary>
    public static bool isReadyForServerCall(int nServerCallType)
    {
        int minIntervalSeconds = (Server_CallTypes)nServerCallType switch
        {
            Server_CallTypes.MailBoxCall => nMBoxTimeGapInSec,
            Server_CallTypes.FriendsList => nFListTimeGapInSec,
            _ => nLBTimeGapInSec,
        };
        ref double lastSuccessTime = ref dLastCalledTimeInSec[nServerCallType];
        return lastSuccessTime == 0 || StoredTime.GetElapsedTime(ref lastSuccessTime, currentTimeInSec()) > minIntervalSeconds || bLBForcecall[nServerCallType];
    }

    internal static bool isReadyForServerCall(Server_CallTypes call) => isReadyForServerCall((int)call);

    public static void setTime(int nServerCallType) => dLastCalledTimeInSec[nServerCallType] = currentTimeInSec();

    /// <summary>Stores the current time as the last success of these kinds of requests.</summary>
    internal static void setTime(params ReadOnlySpan<Server_CallTypes> calls)
    {
        foreach (Server_CallTypes call in calls) setTime((int)call);
    }

    /// <summary>Reports a request to analytics.</summary>
    /// <param name="calledFrom">The kind of the request, one of <see cref="Server_Calls"/>.</param>
    /// <param name="pathTrace">The screens and steps that have led to the request, such as "mailBox_POST_".</param>
    public static void post_Analytics_ServerCalls(string calledFrom, string pathTrace)
    {
        if (nRecordServerCall != 0) Services.AppAnalytics.SendEvent("ServerCalls", (calledFrom, pathTrace));
    }

    public static void CheckFirstTimeServerCall()
    {
        string key = ServerKeys.GetKeyForCurrentServer(QEL_Constants.playerPref_FirstServerPostCall);
        nFstSvrPostSuccess = QEL_Preference.getInstance().GetOrAdd(key, 0, nFstSvrPostSuccess);
    }

    internal static void MarkPlayerKnownToServer()
    {
        nFstSvrPostSuccess = 1;
        QEL_Preference.getInstance()._Set(ServerKeys.GetKeyForCurrentServer(QEL_Constants.playerPref_FirstServerPostCall), 1);
        QEL_Preference.getInstance()._SaveAll();
    }
}

using Engine;

namespace Game;

/// <summary>Kinds of requests to the server. Screens wait for their replies.</summary>
public enum Server_CallTypes { Chase_WorldLB, Mission_WorldLB, FriendsLB, MailBoxCall, FriendsList }

/// <summary>The names under which requests are counted in analytics.</summary>
public enum Server_Calls { ChsMsnLB, Friends, MoreGames, PrivacyPolicy }

/// <summary>
/// Stores the state of the latest request of each kind, and limits the rate of requests, so that screens that are opened again and again don't send
/// a request each time. Most arrays have an entry for each of the <see cref="Server_CallTypes"/>.
/// </summary>
public static class QEL_ServerStatus
{
    internal const int Done = 0, Busy = 1, Failed = 2;

    public static int[] nServerCallStatus = new int[5];

    /// <summary>Whether the next request of each kind is allowed before the minimum interval is over.</summary>
    public static bool[] bLBForcecall = new bool[5];

    /// <summary>
    /// When a request of each kind last succeeded, in seconds since 2017. It is 0 if none has succeeded since the start of the game.
    /// </summary>
    public static double[] dLastCalledTimeInSec = new double[5];

    // The minimum time between two requests for leaderboards, mail and the friends list, in seconds.
    public static int nLBTimeGapInSec = 60, nMBoxTimeGapInSec = 60, nFListTimeGapInSec = 60;

    public static int nRecordServerCall;

    /// <summary>1 if the current server has accepted a score of the player and therefore knows the player, otherwise 0.</summary>
    public static int nFstSvrPostSuccess;

    // The number of requests since the start of the game, for the developers' tools.
    public static int nLBHits, nFbHits, MoreGames, PrivacyPol;

    public static DateTime Jan1st2017 = new(2017, 1, 1, 0, 0, 0, DateTimeKind.Utc);

    /// <summary>
    /// The state of the friends' leaderboard before <see cref="MarkFriendRequestsBusy"/> changed it. Null if another method has set the state since.
    /// </summary>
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
    /// Marks the friends list and the friends' leaderboard as busy when the friends list is requested. If the reply contains new friends, the
    /// leaderboard is requested too, so screens have to wait for both.
    /// </summary>
    internal static void MarkFriendRequestsBusy()
    {
        int oldStatus = previousFriendsLeaderboardStatus ?? getStatus(Server_CallTypes.FriendsLB);
        setStatus(Busy, Server_CallTypes.FriendsLB, Server_CallTypes.FriendsList);
        previousFriendsLeaderboardStatus = oldStatus;
    }

    /// <summary>Restores the state of the friends' leaderboard, unless the leaderboard has been requested in the meantime.</summary>
    internal static void RestoreFriendsLeaderboardStatus()
    {
        if (previousFriendsLeaderboardStatus is { } oldStatus) setStatus(oldStatus, Server_CallTypes.FriendsLB);
    }

    public static void enableLBForceCall(int nServerCallType) => bLBForcecall[nServerCallType] = true;

    public static void disableLBForceCall(int nServerCallType) => bLBForcecall[nServerCallType] = false;

    public static double currentTimeInSec() => (Clock.UtcNow - Jan1st2017).TotalSeconds;

    /// <summary>Whether a request of this kind is allowed now, because the last successful one is old enough or the interval doesn't apply.</summary>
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

    /// <summary>Records that requests of these kinds have succeeded now.</summary>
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

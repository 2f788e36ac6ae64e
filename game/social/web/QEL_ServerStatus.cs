using Engine;

namespace Game;

/// <summary>The kinds of calls to the game's server that screens wait for.</summary>
public enum Server_CallTypes { Chase_WorldLB, Mission_WorldLB, FriendsLB, MailBoxCall, FriendsList }

/// <summary>Under which name a call is counted.</summary>
public enum Server_Calls { ChsMsnLB, Friends, MoreGames, PrivacyPolicy }

/// <summary>How the calls of each kind stand, and whether it is time for the next one: screens that open again and again don't ask again and again.</summary>
public static class QEL_ServerStatus
{
    internal const int Done = 0, Busy = 1, Failed = 2;

    public static int[] nServerCallStatus = new int[5];

    /// <summary>The next call may go out at once.</summary>
    public static bool[] bLBForcecall = new bool[5];

    /// <summary>When each kind succeeded last; 0: not yet in this launch.</summary>
    public static double[] dLastCalledTimeInSec = new double[5];

    // Seconds between two calls: boards, mail box, friends' list.
    public static int nLBTimeGapInSec = 60, nMBoxTimeGapInSec = 60, nFListTimeGapInSec = 60;

    public static int nRecordServerCall;

    /// <summary>1 once this server has taken a score: from then on it knows the player.</summary>
    public static int nFstSvrPostSuccess;

    // How often this launch has asked, for the developers' display.
    public static int nLBHits, nFbHits, MoreGames, PrivacyPol;

    public static DateTime Jan1st2017 = new(2017, 1, 1, 0, 0, 0, DateTimeKind.Utc);

    /// <summary>What the friends' board was doing before the friends' call made it busy.</summary>
    private static int? boardBefore;

    public static int getStatus(int key) => nServerCallStatus[key];

    internal static int getStatus(Server_CallTypes call) => getStatus((int)call);

    public static void setStatus(int key, int status)
    {
        nServerCallStatus[key] = status;
        if (key == (int)Server_CallTypes.FriendsLB) boardBefore = null;
    }

    internal static void setStatus(int status, params ReadOnlySpan<Server_CallTypes> calls)
    {
        foreach (Server_CallTypes call in calls) setStatus((int)call, status);
    }

    /// <summary>The friends' call may bring new friends, and then their board is asked for too: until it is known, both wait.</summary>
    internal static void waitForFriends()
    {
        int before = boardBefore ?? getStatus(Server_CallTypes.FriendsLB);
        setStatus(Busy, Server_CallTypes.FriendsLB, Server_CallTypes.FriendsList);
        boardBefore = before;
    }

    /// <summary>Nothing new: the board is as it was, unless it has been asked for meanwhile.</summary>
    internal static void friendsAreTheSame()
    {
        if (boardBefore is { } before) setStatus(before, Server_CallTypes.FriendsLB);
    }

    public static void enableLBForceCall(int nServerCallType) => bLBForcecall[nServerCallType] = true;

    public static void disableLBForceCall(int nServerCallType) => bLBForcecall[nServerCallType] = false;

    public static double currentTimeInSec() => (Clock.UtcNow - Jan1st2017).TotalSeconds;

    public static bool isReadyForServerCall(int nServerCallType)
    {
        int gap = (Server_CallTypes)nServerCallType switch
        {
            Server_CallTypes.MailBoxCall => nMBoxTimeGapInSec,
            Server_CallTypes.FriendsList => nFListTimeGapInSec,
            _ => nLBTimeGapInSec,
        };
        ref double last = ref dLastCalledTimeInSec[nServerCallType];
        return last == 0 || StoredMoment.Ago(ref last, currentTimeInSec()) > gap || bLBForcecall[nServerCallType];
    }

    internal static bool isReadyForServerCall(Server_CallTypes call) => isReadyForServerCall((int)call);

    public static void setTime(int nServerCallType) => dLastCalledTimeInSec[nServerCallType] = currentTimeInSec();

    /// <summary>A call of these kinds has succeeded.</summary>
    internal static void setTime(params ReadOnlySpan<Server_CallTypes> calls)
    {
        foreach (Server_CallTypes call in calls) setTime((int)call);
    }

    /// <summary>Counts a call and tells through which screens and steps it came.</summary>
    public static void post_Analytics_ServerCalls(string calledFrom, string pathTrace)
    {
        if (nRecordServerCall != 0) Services.AppEvents.Post("ServerCalls", (calledFrom, pathTrace));
    }

    public static void CheckFirstTimeServerCall() =>
        nFstSvrPostSuccess = QEL_Preference.getInstance().GetOrBegin(ServerKeys.Of(QEL_Constants.playerPref_FirstServerPostCall), 0, nFstSvrPostSuccess);

    internal static void knowsPlayer()
    {
        nFstSvrPostSuccess = 1;
        QEL_Preference.getInstance()._Set(ServerKeys.Of(QEL_Constants.playerPref_FirstServerPostCall), 1);
        QEL_Preference.getInstance()._SaveAll();
    }
}

/*
 * Forwards a second set of names to the static state and methods that track server requests and
 * limit how often they are sent. The state belongs to the class, so all callers share it. For one
 * type of request, isReadyForServerCall tells whether it may be sent, and setTime records that it
 * succeeded.
 */
namespace Game;

public static partial class QEL_ServerStatus
{
    // ---- social/web/QEL_ServerStatus.cs

    public static ref int[] nServerCallStatus => ref requestStatuses;
    public static ref bool[] bLBForcecall => ref isRateLimitSuspended;
    public static ref double[] dLastCalledTimeInSec => ref LastSuccessTimes;
    public static ref int nLBTimeGapInSec => ref LeaderboardIntervalSeconds;
    public static ref int nMBoxTimeGapInSec => ref MailIntervalSeconds;
    public static ref int nFListTimeGapInSec => ref FriendsListIntervalSeconds;
    public static ref int nRecordServerCall => ref RequestAnalyticsFlag;
    public static ref int nFstSvrPostSuccess => ref PlayerKnownFlag;
    public static ref int nLBHits => ref LeaderboardRequestCount;
    public static ref int nFbHits => ref FriendsRequestCount;
    public static ref int MoreGames => ref MoreGamesRequestCount;
    public static ref int PrivacyPol => ref PrivacyRequestCount;
    public static int getStatus(int key) => GetStatus(key);
    public static void setStatus(int key, int status) => SetStatus(key, status);
    /// <summary>
    /// Enabling the forced call means suspending the rate limit for this type. Call
    /// disableLBForceCall with the same type to restore it.
    /// </summary>
    public static void enableLBForceCall(int nServerCallType) => SuspendRateLimit(nServerCallType);
    public static void disableLBForceCall(int nServerCallType) => RestoreRateLimit(nServerCallType);
    /// <summary>
    /// Goes by GetSecondsSince2017, so don't compare the value with Unix time, which counts from
    /// 1970.
    /// </summary>
    public static double currentTimeInSec() => GetSecondsSince2017();
    public static bool isReadyForServerCall(int nServerCallType) => CanSendRequest(nServerCallType);
    public static void setTime(int nServerCallType) => RecordSuccess(nServerCallType);
    public static void post_Analytics_ServerCalls(string calledFrom, string pathTrace) => ReportRequest(calledFrom, pathTrace);
    public static void CheckFirstTimeServerCall() => LoadPlayerKnownFlag();
}

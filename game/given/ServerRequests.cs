namespace Game;

public static partial class ServerRequests
{
    // ---- social/web/ServerRequests.cs

    public static int[] nServerCallStatus { get => (int[])(object)requestStatuses; set => requestStatuses = (RequestStatus[])(object)value; }
    public static ref bool[] bLBForcecall => ref isRateLimitSuspended;
    public static ref double[] dLastCalledTimeInSec => ref LastSuccessTimes;
    public static ref int nLBTimeGapInSec => ref LeaderboardIntervalSeconds;
    public static ref int nMBoxTimeGapInSec => ref MailIntervalSeconds;
    public static ref int nFListTimeGapInSec => ref FriendsListIntervalSeconds;
    public static int nRecordServerCall { get => AreRequestsReported ? 1 : 0; set => AreRequestsReported = value != 0; }
    public static int nFstSvrPostSuccess { get => IsPlayerKnown ? 1 : 0; set => IsPlayerKnown = value != 0; }
    public static ref int nLBHits => ref LeaderboardRequestCount;
    public static ref int nFbHits => ref FriendsRequestCount;
    public static ref int MoreGames => ref MoreGamesRequestCount;
    public static ref int PrivacyPol => ref PrivacyRequestCount;
    public static int getStatus(int key) => (int)GetStatus((ServerRequestKind)key);
    public static void setStatus(int key, int status) => SetStatus((RequestStatus)status, (ServerRequestKind)key);
    public static void enableLBForceCall(int nServerCallType) => SuspendRateLimit((ServerRequestKind)nServerCallType);
    public static void disableLBForceCall(int nServerCallType) => RestoreRateLimit((ServerRequestKind)nServerCallType);
    public static double currentTimeInSec() => GetSecondsSince2017();
    public static bool isReadyForServerCall(int nServerCallType) => CanSendRequest((ServerRequestKind)nServerCallType);
    public static void setTime(int nServerCallType) => RecordSuccess((ServerRequestKind)nServerCallType);
    public static void post_Analytics_ServerCalls(string calledFrom, string pathTrace) => ReportRequest(calledFrom, pathTrace);
    public static void CheckFirstTimeServerCall() => LoadIsPlayerKnown();
}

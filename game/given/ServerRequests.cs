namespace Game;

public sealed partial class ServerRequests
{
    public static DateTime Jan1st2017 = new(2017, 1, 1, 0, 0, 0, DateTimeKind.Utc);

    private static ServerRequests Current => Hero.Current.ServerRequests;

    internal ref string CRC_common_key => ref signingKey;
    internal double FriendsListSuccessTime => lastSuccessTimeByKind[(int)ServerRequestKind.FriendsList];

    // ---- social/web/ServerRequests.cs

    public static int[] nServerCallStatus
    {
        get => (int[])(object)Current.requestStatusByKind;
        set => Current.requestStatusByKind = (RequestStatus[])(object)value;
    }

    public static ref bool[] bLBForcecall => ref Current.isRateLimitSuspendedByKind;
    public static ref double[] dLastCalledTimeInSec => ref Current.lastSuccessTimeByKind;
    public static ref int nLBTimeGapInSec => ref Current.leaderboardIntervalSeconds;
    public static ref int nMBoxTimeGapInSec => ref Current.mailIntervalSeconds;
    public static ref int nFListTimeGapInSec => ref Current.friendsListIntervalSeconds;
    public static int nRecordServerCall { get => Current.areRequestsReported ? 1 : 0; set => Current.areRequestsReported = value != 0; }
    public static int nFstSvrPostSuccess { get => Current.IsPlayerKnown ? 1 : 0; set => Current.IsPlayerKnown = value != 0; }
    public static ref int nLBHits => ref Current.requestCounts[(int)RequestTopic.Leaderboard];
    public static ref int nFbHits => ref Current.requestCounts[(int)RequestTopic.Friends];
    public static ref int MoreGames => ref Current.requestCounts[(int)RequestTopic.MoreGames];
    public static ref int PrivacyPol => ref Current.requestCounts[(int)RequestTopic.Privacy];
    public static int getStatus(int key) => (int)Current.GetStatus((ServerRequestKind)key);
    public static void setStatus(int key, int status) => Current.SetStatus((RequestStatus)status, (ServerRequestKind)key);
    public static void enableLBForceCall(int nServerCallType) => Current.SuspendRateLimit((ServerRequestKind)nServerCallType);
    public static void disableLBForceCall(int nServerCallType) => Current.RestoreRateLimit((ServerRequestKind)nServerCallType);
    public static double currentTimeInSec() => GetSecondsSince2017();
    public static bool isReadyForServerCall(int nServerCallType) => Current.CanSendRequest((ServerRequestKind)nServerCallType);
    public static void setTime(int nServerCallType) => Current.RecordSuccess((ServerRequestKind)nServerCallType);
    public static void post_Analytics_ServerCalls(string calledFrom, string pathTrace) => Current.ReportRequest(calledFrom, pathTrace);
    public static void CheckFirstTimeServerCall() => Current.LoadIsPlayerKnown();
}

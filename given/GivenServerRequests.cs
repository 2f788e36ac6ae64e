/*
 * Translates an int-based set of static members into calls and field accesses on ServerRequests.
 * Apart from the epoch date and the clock, the members fetch the object through Current on each
 * use, so nothing here holds on to an old instance. Kinds and statuses arrive as ints and are cast
 * to enums, while the accessors in Private reach the fields. Ref properties hand out the storage
 * itself, so an assignment by the caller changes the live object.
 */
using System.Runtime.CompilerServices;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

public static class GivenServerRequests
{
    extension(ServerRequests requests)
    {
        public static ref DateTime Jan1st2017 => ref Jan1st2017;

        // ---- screens/online/web/ServerRequests.cs

        public static int[] nServerCallStatus
        {
            // The runtime lets an array of an int-based enum be viewed as int[], but C# only
            // accepts the cast by way of object. No copy is made, so writing an element changes
            // the stored status. If RequestStatus were based on byte, this would throw
            // InvalidCastException.
            get => (int[])(object)Private.requestStatusByKind(Current);
            set => Private.requestStatusByKind(Current) = (RequestStatus[])(object)value;
        }

        public static ref bool[] bLBForcecall => ref Private.isRateLimitSuspendedByKind(Current);
        public static ref double[] dLastCalledTimeInSec => ref Private.lastSuccessTimeByKind(Current);
        public static ref int nLBTimeGapInSec => ref Private.leaderboardRequestIntervalSeconds(Current);
        public static ref int nMBoxTimeGapInSec => ref Private.mailRequestIntervalSeconds(Current);
        public static ref int nFListTimeGapInSec => ref Private.friendsListRequestIntervalSeconds(Current);
        public static int nRecordServerCall
        {
            get => Private.reportsRequestsToAnalytics(Current) ? 1 : 0;
            // Any nonzero number turns reporting on, and the getter then gives 1: storing 5 reads
            // back as 1.
            set => Private.reportsRequestsToAnalytics(Current) = value != 0;
        }
        // Reads go through the property, but writes go straight to its backing field.
        public static int nFstSvrPostSuccess { get => Current.IsPlayerKnownToServer ? 1 : 0; set => Private.IsPlayerKnownToServer(Current) = value != 0; }
        // The ref points at one element of the counter array, so an increment such as nLBHits++
        // updates the count in place.
        public static ref int nLBHits => ref Private.requestCountsByTopic(Current)[(int)RequestTopic.Leaderboard];
        public static ref int nFbHits => ref Private.requestCountsByTopic(Current)[(int)RequestTopic.Friends];
        public static ref int MoreGames => ref Private.requestCountsByTopic(Current)[(int)RequestTopic.MoreGames];
        public static ref int PrivacyPol => ref Private.requestCountsByTopic(Current)[(int)RequestTopic.Privacy];
        public static int getStatus(int key) => (int)Current.GetStatus((ServerRequestKind)key);
        // The order of the arguments is swapped here: SetStatus takes the status first and the
        // kind second.
        public static void setStatus(int key, int status) => Current.SetStatus((RequestStatus)status, (ServerRequestKind)key);
        public static void enableLBForceCall(int nServerCallType) => Current.SuspendRateLimit((ServerRequestKind)nServerCallType);
        public static void disableLBForceCall(int nServerCallType) => Current.RestoreRateLimit((ServerRequestKind)nServerCallType);
        // The null only satisfies the accessor's first parameter, whose type tells the runtime
        // where to find the static method.
        public static double currentTimeInSec() => Private.GetSecondsSince2017(null);
        public static bool isReadyForServerCall(int nServerCallType) => Current.CanSendRequest((ServerRequestKind)nServerCallType);
        public static void setTime(int nServerCallType) => Current.RecordSuccess((ServerRequestKind)nServerCallType);
        public static void post_Analytics_ServerCalls(string calledFrom, string pathTrace) => Current.ReportRequestToAnalytics(calledFrom, pathTrace);
        public static void CheckFirstTimeServerCall() => Current.LoadIsPlayerKnownToServer();
    }

    private static DateTime Jan1st2017 = new(2017, 1, 1, 0, 0, 0, DateTimeKind.Utc);

    private static ServerRequests Current => PelloranGame.CurrentOrUnused.Online.ServerRequests;

    /// <summary>
    /// Without a Name, the runtime looks for a member called exactly like the accessor. Renaming a
    /// field in ServerRequests therefore still compiles, but fails when the accessor is first
    /// called.
    /// </summary>
    private static class Private
    {
        [UnsafeAccessor(Field)] public static extern ref bool reportsRequestsToAnalytics(ServerRequests owner);
        [UnsafeAccessor(Field)] public static extern ref int friendsListRequestIntervalSeconds(ServerRequests owner);
        [UnsafeAccessor(StaticMethod)] public static extern double GetSecondsSince2017(ServerRequests? type);
        [UnsafeAccessor(Field, Name = "<IsPlayerKnownToServer>k__BackingField")] public static extern ref bool IsPlayerKnownToServer(ServerRequests owner);
        [UnsafeAccessor(Field)] public static extern ref bool[] isRateLimitSuspendedByKind(ServerRequests owner);
        [UnsafeAccessor(Field)] public static extern ref double[] lastSuccessTimeByKind(ServerRequests owner);
        [UnsafeAccessor(Field)] public static extern ref int leaderboardRequestIntervalSeconds(ServerRequests owner);
        [UnsafeAccessor(Field)] public static extern ref int mailRequestIntervalSeconds(ServerRequests owner);
        [UnsafeAccessor(Field)] public static extern ref int[] requestCountsByTopic(ServerRequests owner);
        [UnsafeAccessor(Field)] public static extern ref RequestStatus[] requestStatusByKind(ServerRequests owner);
    }
}

/*
 * Forwards a second set of names to a race controller, mostly to the Schedule of its Session,
 * which holds the room and race times. Some static members reach the current controller or the
 * room client instead. Values that the controller does not have, such as the progress times and
 * the copied settings, are kept in a State for each controller. The two setTimeProgress methods
 * fill the progress times through SetEnd.
 */
using System.Runtime.CompilerServices;
using Engine;
using Wire;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

public static class GivenRaceController
{
    private static RaceManager RaceManager => PelloranGame.CurrentOrUnused.RaceManager;

    extension(RaceController controller)
    {
        public static string sTimeToStartProp => RoomPropertyKeys.RaceStartTime;
        public static string sTimeToStartProp_game => RoomPropertyKeys.RaceEndTime;
        public static string sMasterJoinedTime => RoomPropertyKeys.MasterHeartbeatTime;
        public static string sRoomStartTime => RoomPropertyKeys.RoomCreationTime;
        public static string sdisconnect => RoomPropertyKeys.RoomDissolution;
        // Refers to the private field below, which has the same name.
        public static ref int CountDownVal => ref CountDownVal;
        public ref double dopenRoom => ref GetState(controller).dopenRoom;
        public ref double dGameTimeingInSecs => ref GetState(controller).dGameTimeingInSecs;
        public ref double dGameTimingInMins => ref GetState(controller).dGameTimingInMins;

        // False both without a controller and with one whose session is not in a room.
        public static bool bJoinedRoom => RaceManager.Controller is { Session.IsInRoom: true };
        public double dTimeToStart => controller.Session.Schedule.StartTime;
        public double dTimeToStartgame => controller.Session.Schedule.EndTime;
        // A start time of 0 counts as not known yet: 0 gives false and 12.5 gives true.
        public bool bIsTimeToStartKnown => controller.dTimeToStart > 0.001;
        public bool bIsTimeToStartGameKnown => controller.dTimeToStartgame > 0.001;
        public bool bIsItTimeYet => controller.Session.Schedule.IsStartDue;
        public double dRoomTimeWaitingForStart => controller.Session.Schedule.NormalStartDelaySeconds;

        public void MasterUpdate() => controller.Session.Schedule.UpdateRaceTimes();
        public void MasterClientSwitched_OnJoined() => controller.Session.Schedule.InitializeRoomTimes();
        public void MaxPlayerReached() => controller.Session.Schedule.ScheduleEarlierStartIfFull();
        public void UpdateSqlFilter_1() => controller.Session.Schedule.OpenRoomToAllLeagues();
        public void GameStart() => controller.Session.UpdateSession(Clock.RealTime);
        public void ReassignTime() => controller.Session.Schedule.ScheduleNormalStart();
        public void OpenRoom() => controller.Session.Schedule.OpenRoomForNewPlayers();
        public void CloseRoom() => controller.Session.Schedule.CloseRoomForNewPlayers();
        // Writes the dissolution property to the room, so it acts on the room and not just on this
        // player.
        public static void ErrorRoomNormalise() => RaceConnection.RoomClient.SetRoomProperties((RoomPropertyKeys.RoomDissolution, 1));
        public bool CheckMasterTime() => RaceConnection.RoomClient.RoomProperties.ContainsKey(RoomPropertyKeys.MasterHeartbeatTime);
        // Yields a single wait and then ends, so a coroutine that runs it pauses once.
        public IEnumerator<Wait> WaitForSecs(float seconds) => Enumerable.Repeat(Wait.Seconds(seconds), 1).GetEnumerator();
        public void AssignRoomTime() => controller.dopenRoom = controller.Session.Schedule.OpenToAllLeaguesDelaySeconds;
        // Counts from the normal start delay of the schedule, while setTimeProgress_AtStart counts
        // from the seconds still left until the start.
        public void setTimeProgress(double length, bool inSeconds) => controller.SetEnd(controller.dRoomTimeWaitingForStart, length, inSeconds);
        public void setTimeProgress_AtStart(double length, bool inSeconds) => controller.SetEnd(controller.SecondsUntilStart, length, inSeconds);

        // Stores the end in seconds. A start of 10 and a length of 2 minutes give 10 + 2 * 60 =
        // 130 and store 2 as the minutes. With a length of 2 seconds the end is 12, and the stored
        // minutes keep their earlier value.
        private void SetEnd(double start, double length, bool inSeconds)
        {
            if (!inSeconds) controller.dGameTimingInMins = length;
            controller.dGameTimeingInSecs = start + (inSeconds ? length : length * 60);
        }

        // ---- screens/race/RaceController.cs

        public void Animation() => Private.UpdateCountdowns(controller);

        // Index 0 is the heartbeat interval and index 1 the timeout, both in seconds.
        public ref int[] nMasterCheckTime => ref GetState(controller).heartbeatSeconds;
        // Index 0 is the wait for a room with eight seats and index 1 for one with four.
        public ref int[] nRoomTime => ref GetState(controller).waitingSeconds;
        // Whole seconds left, rounded down: 12.9 gives 12. Before the start it is 0, so 0 alone
        // does not mean that the race is over.
        public double nCurrentTimeSecs => controller.HasRaceStarted ? Math.Floor(controller.SecondsUntilEnd) : 0;
        public bool bGamefinish => controller.IsTimeUp;
        public bool bGameStart => controller.HasRaceStarted;
        public int nRoomLength => controller.SeatCount;
        public int nPlayerCount => controller.PlayerCount;
        public double dSecondsUntilItsTime => controller.SecondsUntilStart;
        public double dSecondsUntilItsGameTime => controller.SecondsUntilEnd;
        public bool bIsItGameTimeYet => controller.IsRaceOver;
        // Reads the settings again and replaces the array. Values a caller wrote into the old one
        // are dropped, and an array fetched earlier is not updated.
        public void AssignMasterCheckTime() => GetState(controller).heartbeatSeconds = GetHeartbeatSeconds();
        public void WaitingTime() => GetState(controller).waitingSeconds = GetWaitingSeconds();
        public void ChangeMasterClientifAvailble() => Private.MakeNextPlayerRoomMaster(controller);
        public void ResetConnection() => Private.LeaveRace(controller);
        public static void CanMpGameQuit() => RaceController.QuitToLobby();
    }

    private static int CountDownVal = 20;

    /// <summary>
    /// Builds a new array at each call, so controllers do not share one and writes do not change
    /// the settings.
    /// </summary>
    private static int[] GetHeartbeatSeconds() =>
        [RaceManager.Settings.RoomTimeSettings.HeartbeatIntervalSeconds, RaceManager.Settings.RoomTimeSettings.HeartbeatTimeoutSeconds];
    private static int[] GetWaitingSeconds() =>
        [RaceManager.Settings.RoomTimeSettings.EightSeatRoomWaitSeconds, RaceManager.Settings.RoomTimeSettings.FourSeatRoomWaitSeconds];

    private sealed class State
    {
        public double dopenRoom, dGameTimeingInSecs, dGameTimingInMins;
        /// <summary>
        /// Filled when the state is first needed. Later changes of the settings arrive only through
        /// AssignMasterCheckTime and WaitingTime.
        /// </summary>
        public int[] heartbeatSeconds = GetHeartbeatSeconds(), waitingSeconds = GetWaitingSeconds();
    }

    /// <summary>
    /// Holds controllers weakly, so a new controller starts with a new state and the old one can be
    /// collected.
    /// </summary>
    private static readonly ConditionalWeakTable<RaceController, State> states = [];
    private static State GetState(RaceController controller) => states.GetOrCreateValue(controller);

    private static class Private
    {
        /// <summary>
        /// Private methods found by name at run time; rename them together with these declarations.
        /// </summary>
        [UnsafeAccessor(Method)] public static extern void LeaveRace(RaceController owner);
        [UnsafeAccessor(Method)] public static extern void MakeNextPlayerRoomMaster(RaceController owner);
        [UnsafeAccessor(Method)] public static extern void UpdateCountdowns(RaceController owner);
    }
}

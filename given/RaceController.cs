/*
 * Gives RaceController a second set of member names, so that code using them works on the same
 * controller. Many are thin forwards to the controller, its session clock or the room connection,
 * and so show the value of the moment. A few settable values live instead in a State object, which
 * GetState finds by controller. Private holds the accessors for methods that can't be called
 * directly.
 */
using System.Runtime.CompilerServices;
using Engine;
using Wire;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

public static class GivenRaceController
{
    extension(RaceController controller)
    {
        // This and the next four names yield keys of room properties, not their values; the time
        // itself has to be looked up under the key.
        public static string sTimeToStartProp => RoomPropertyKeys.StartTime;
        public static string sTimeToStartProp_game => RoomPropertyKeys.EndTime;
        public static string sMasterJoinedTime => RoomPropertyKeys.HeartbeatTime;
        public static string sRoomStartTime => RoomPropertyKeys.CreationTime;
        public static string sdisconnect => RoomPropertyKeys.IsDissolved;
        public static ref int CountDownVal => ref CountDownVal;
        public ref double dopenRoom => ref GetState(controller).dopenRoom;
        public ref double dGameTimeingInSecs => ref GetState(controller).dGameTimeingInSecs;
        public ref double dGameTimingInMins => ref GetState(controller).dGameTimingInMins;

        public static bool bJoinedRoom => GameView.Multiplayer.Controller is { Session.IsInRoom: true };
        public double dTimeToStart => controller.Session.Clock.StartTime;
        public double dTimeToStartgame => controller.Session.Clock.EndTime;
        // A start time of 0 counts as not known yet: 0 gives false, while 0.5 gives true.
        public bool bIsTimeToStartKnown => controller.dTimeToStart > 0.001;
        public bool bIsTimeToStartGameKnown => controller.dTimeToStartgame > 0.001;
        public bool bIsItTimeYet => controller.Session.Clock.IsStartDue;
        public double dRoomTimeWaitingForStart => controller.Session.Clock.NormalStartDelaySeconds;

        public void MasterUpdate() => controller.Session.Clock.UpdateRaceTimes();
        public void MasterClientSwitched_OnJoined() => controller.Session.Clock.InitializeRoom();
        public void MaxPlayerReached() => controller.Session.Clock.ScheduleEarlierStartIfFull();
        public void UpdateSqlFilter_1() => controller.Session.Clock.OpenToAllLeagues();
        public void GameStart() => controller.Session.UpdateSession(Clock.RealTime);
        public void ReassignTime() => controller.Session.Clock.ScheduleNormalStart();
        public void OpenRoom() => controller.Session.Clock.OpenRoomForNewPlayers();
        public void CloseRoom() => controller.Session.Clock.CloseRoomForNewPlayers();
        public static void ErrorRoomNormalise() => RaceConnection.Rooms.SetRoomProperties((RoomPropertyKeys.IsDissolved, 1));
        public bool CheckMasterTime() => RaceConnection.Rooms.RoomProperties.ContainsKey(RoomPropertyKeys.HeartbeatTime);
        public IEnumerator<Wait> WaitForSecs(float seconds) => Enumerable.Repeat(Wait.Seconds(seconds), 1).GetEnumerator();
        public void AssignRoomTime() => controller.dopenRoom = controller.Session.Clock.OpenToAllDelaySeconds;
        public void setTimeProgress(double length, bool inSeconds) => controller.SetEnd(controller.dRoomTimeWaitingForStart, length, inSeconds);
        public void setTimeProgress_AtStart(double length, bool inSeconds) => controller.SetEnd(controller.SecondsUntilStart, length, inSeconds);

        // Stores the end on the same time scale as start. With start 30 and a length of 2 minutes,
        // it records 2 in dGameTimingInMins and 30 + 2 * 60 = 150 in dGameTimeingInSecs. With a
        // length of 90 seconds it stores 120 and leaves the minutes as they were.
        private void SetEnd(double start, double length, bool inSeconds)
        {
            if (!inSeconds) controller.dGameTimingInMins = length;
            controller.dGameTimeingInSecs = start + (inSeconds ? length : length * 60);
        }

        // ---- race/rooms/RaceController.cs

        public void Animation() => Private.UpdateCountdowns(controller);

        // GetHeartbeatSeconds fixes the order: interval at index 0, timeout at index 1. As this is
        // a ref, callers can replace the whole array for this controller.
        public ref int[] nMasterCheckTime => ref GetState(controller).heartbeatSeconds;
        public ref int[] nRoomTime => ref GetState(controller).waitingSeconds;
        // Rounds down to whole seconds, so 12.9 gives 12; before the start it is 0.
        public double nCurrentTimeSecs => controller.HasRaceStarted ? Math.Floor(controller.SecondsUntilEnd) : 0;
        public bool bGamefinish => controller.IsTimeUp;
        public bool bGameStart => controller.HasRaceStarted;
        public int nRoomLength => controller.SeatCount;
        public int nPlayerCount => controller.PlayerCount;
        public double dSecondsUntilItsTime => controller.SecondsUntilStart;
        public double dSecondsUntilItsGameTime => controller.SecondsUntilEnd;
        public bool bIsItGameTimeYet => controller.IsRaceOver;
        public void AssignMasterCheckTime() => GetState(controller).heartbeatSeconds = GetHeartbeatSeconds();
        public void WaitingTime() => GetState(controller).waitingSeconds = GetWaitingSeconds();
        public void ChangeMasterClientifAvailble() => Private.MakeNextPlayerMaster(controller);
        public void ResetConnection() => Private.LeaveRace(controller);
        public static void CanMpGameQuit() => RaceController.QuitToLobby();
    }

    /// <summary>
    /// Static, so one number is shared by all controllers. The ref property lets callers change it.
    /// </summary>
    private static int CountDownVal = 20;

    private static int[] GetHeartbeatSeconds() =>
        [GameView.Multiplayer.Settings.RoomTimes.HeartbeatIntervalSeconds, GameView.Multiplayer.Settings.RoomTimes.HeartbeatTimeoutSeconds];
    /// <summary>
    /// Index 0 holds the wait for eight seats, index 1 the one for four.
    /// </summary>
    private static int[] GetWaitingSeconds() =>
        [GameView.Multiplayer.Settings.RoomTimes.EightSeatWaitSeconds, GameView.Multiplayer.Settings.RoomTimes.FourSeatWaitSeconds];

    private sealed class State
    {
        public double dopenRoom, dGameTimeingInSecs, dGameTimingInMins;
        /// <summary>
        /// These initializers run when GetState first meets a controller, even if the caller wants
        /// another field, so GameView.Multiplayer.Settings must be available by then.
        /// </summary>
        public int[] heartbeatSeconds = GetHeartbeatSeconds(), waitingSeconds = GetWaitingSeconds();
    }

    /// <summary>
    /// Keys are compared by reference and held weakly, so the table doesn't keep a controller in
    /// memory.
    /// </summary>
    private static readonly ConditionalWeakTable<RaceController, State> states = [];
    private static State GetState(RaceController controller) => states.GetOrCreateValue(controller);

    /// <summary>
    /// The runtime binds these by name and signature. If a method is renamed in RaceController,
    /// this still compiles but the call throws MissingMethodException, so change both together.
    /// </summary>
    private static class Private
    {
        [UnsafeAccessor(Method)] public static extern void LeaveRace(RaceController owner);
        [UnsafeAccessor(Method)] public static extern void MakeNextPlayerMaster(RaceController owner);
        [UnsafeAccessor(Method)] public static extern void UpdateCountdowns(RaceController owner);
    }
}

/*
 * Offers the race clock, the room state and the countdown under a second set of names. Most
 * members pass straight on to Session.Clock, to the room or to the controller's own methods. The
 * exceptions are a few public fields and two arrays of settings, which hold copies and change only
 * when something assigns them.
 */
using Engine;
using Wire;

namespace Game;

public sealed partial class RaceController
{
    public const string sTimeToStartProp = RoomPropertyKeys.StartTime, sTimeToStartProp_game = RoomPropertyKeys.EndTime, sMasterJoinedTime = RoomPropertyKeys.HeartbeatTime;
    public const string sRoomStartTime = RoomPropertyKeys.CreationTime, sdisconnect = RoomPropertyKeys.IsDissolved;
    public static int CountDownVal = 20;
    public double dopenRoom, dGameTimeingInSecs, dGameTimingInMins;

    /// <summary>
    /// The pattern is false when there is no controller, so this can be read before a race is
    /// sought.
    /// </summary>
    public static bool bJoinedRoom => RaceManager.Controller is { Session.IsInRoom: true };
    public double dTimeToStart => Session.Clock.StartTime;
    public double dTimeToStartgame => Session.Clock.EndTime;
    /// <summary>
    /// A time of 0.001 or less counts as not known, so a clock that still reads 0 gives false.
    /// </summary>
    public bool bIsTimeToStartKnown => dTimeToStart > 0.001;
    public bool bIsTimeToStartGameKnown => dTimeToStartgame > 0.001;
    public bool bIsItTimeYet => Session.Clock.IsStartDue;
    public double dRoomTimeWaitingForStart => Session.Clock.NormalStartDelaySeconds;

    public void MasterUpdate() => Session.Clock.UpdateRaceTimes();
    public void MasterClientSwitched_OnJoined() => Session.Clock.InitializeRoom();
    public void MaxPlayerReached() => Session.Clock.ScheduleEarlierStartIfFull();
    public void UpdateSqlFilter_1() => Session.Clock.OpenToAllLeagues();
    public void GameStart() => Session.UpdateSession(Clock.RealTime);
    public void ReassignTime() => Session.Clock.ScheduleNormalStart();
    public void OpenRoom() => Session.Clock.OpenRoomForNewPlayers();
    public void CloseRoom() => Session.Clock.CloseRoomForNewPlayers();
    public static void ErrorRoomNormalise() => Rooms.SetRoomProperties((RoomPropertyKeys.IsDissolved, 1));
    public bool CheckMasterTime() => Rooms.RoomProperties.ContainsKey(RoomPropertyKeys.HeartbeatTime);
    /// <summary>
    /// Hands out exactly one wait and then ends. The wait is created at the call, not at the first
    /// step of the enumerator.
    /// </summary>
    public IEnumerator<Wait> WaitForSecs(float seconds) => Enumerable.Repeat(Wait.Seconds(seconds), 1).GetEnumerator();
    public void AssignRoomTime() => dopenRoom = Session.Clock.OpenToAllDelaySeconds;
    /// <summary>
    /// Counts from the full normal start delay: with a delay of 20 seconds and a length of 2
    /// minutes, the end is 140.
    /// </summary>
    public void setTimeProgress(double length, bool inSeconds) => SetEnd(dRoomTimeWaitingForStart, length, inSeconds);
    /// <summary>
    /// Counts from the seconds left at the moment of the call, so the same length can give a
    /// different end later.
    /// </summary>
    public void setTimeProgress_AtStart(double length, bool inSeconds) => SetEnd(SecondsUntilStart, length, inSeconds);

    /// <summary>
    /// The start is in seconds whatever the flag says; only the length is converted. With start 20,
    /// length 1.5 and inSeconds false, the minutes field becomes 1.5 and the seconds field 110. A
    /// length in seconds leaves the minutes field at its former value.
    /// </summary>
    private void SetEnd(double start, double length, bool inSeconds)
    {
        if (!inSeconds) dGameTimingInMins = length;
        dGameTimeingInSecs = start + (inSeconds ? length : length * 60);
    }

    // ---- race/rooms/RaceController.cs

    public void Animation() => UpdateCountdowns();
    /// <summary>
    /// Both arrays are read from the settings when the controller is constructed. Settings that
    /// change later show up only after AssignMasterCheckTime or WaitingTime.
    /// </summary>
    private int[] heartbeatSeconds = GetHeartbeatSeconds(), waitingSeconds = GetWaitingSeconds();

    public ref int[] nMasterCheckTime => ref heartbeatSeconds;
    public ref int[] nRoomTime => ref waitingSeconds;

    /// <summary>
    /// The order is part of the contract: index 0 is the interval, index 1 the timeout.
    /// </summary>
    private static int[] GetHeartbeatSeconds() =>
        [RaceManager.Settings.RoomTimes.HeartbeatIntervalSeconds, RaceManager.Settings.RoomTimes.HeartbeatTimeoutSeconds];
    private static int[] GetWaitingSeconds() => [RaceManager.Settings.RoomTimes.EightSeatWaitSeconds, RaceManager.Settings.RoomTimes.FourSeatWaitSeconds];
    /// <summary>
    /// Rounds down, so 59.8 seconds left reads 59. It is also 0 before the start, so 0 alone
    /// doesn't mean that time is up.
    /// </summary>
    public double nCurrentTimeSecs => HasRaceStarted ? Math.Floor(SecondsUntilEnd) : 0;
    public bool bGamefinish => IsTimeUp;
    public bool bGameStart => HasRaceStarted;
    public int nRoomLength => SeatCount;
    public int nPlayerCount => PlayerCount;
    public double dSecondsUntilItsTime => SecondsUntilStart;
    public double dSecondsUntilItsGameTime => SecondsUntilEnd;
    public bool bIsItGameTimeYet => IsRaceOver;
    public void AssignMasterCheckTime() => heartbeatSeconds = GetHeartbeatSeconds();
    public void WaitingTime() => waitingSeconds = GetWaitingSeconds();
    public void ChangeMasterClientifAvailble() => MakeNextPlayerMaster();
    public void ResetConnection() => LeaveRace();
    public static void CanMpGameQuit() => QuitToLobby();
}

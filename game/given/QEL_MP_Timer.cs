using Engine;
using Wire;

namespace Game;

public sealed partial class QEL_MP_Timer
{
    public const string sTimeToStartProp = RoomKeys.Start, sTimeToStartProp_game = RoomKeys.End, sMasterJoinedTime = RoomKeys.Heartbeat;
    public const string sRoomStartTime = RoomKeys.CreatedAt, sdisconnect = RoomKeys.Dissolved;
    public static int CountDownVal = 20;
    public double dopenRoom, dGameTimeingInSecs, dGameTimingInMins;

    public static bool bJoinedRoom => QEL_GameView.pMP_timer is { IsRemoved: false, Session.InRoom: true };
    public double dTimeToStart => Session.Clock.Start;
    public double dTimeToStartgame => Session.Clock.End;
    public bool bIsTimeToStartKnown => dTimeToStart > 0.001;
    public bool bIsTimeToStartGameKnown => dTimeToStartgame > 0.001;
    public bool bIsItTimeYet => Session.Clock.IsStartDue;
    public double dRoomTimeWaitingForStart => Session.Clock.Wait;

    public void MasterUpdate() => Session.Clock.UpdateAsMaster();
    public void MasterClientSwitched_OnJoined() => Session.Clock.InitializeRoom();
    public void MaxPlayerReached() => Session.Clock.StartSoonIfFull();
    public void UpdateSqlFilter_1() => Session.Clock.OpenToAll();
    public void GameStart() => Session.Step(Clock.RealTime);
    public void ReassignTime() => Session.Clock.RestartWaiting();
    public void OpenRoom() => Session.Clock.AllowJoining();
    public void CloseRoom() => Session.Clock.StopJoining();
    public static void ErrorRoomNormalise() => Rooms.SetProperties((RoomKeys.Dissolved, 1));
    public bool CheckMasterTime() => Rooms.Properties.ContainsKey(RoomKeys.Heartbeat);
    public IEnumerator<Wait> WaitForSecs(float seconds) => Enumerable.Repeat(Wait.Seconds(seconds), 1).GetEnumerator();
    public void AssignRoomTime() => dopenRoom = Session.Clock.OpenToAllDelay;
    public void setTimeProgress(double length, bool inSeconds) => setEnd(dRoomTimeWaitingForStart, length, inSeconds);
    public void setTimeProgress_AtStart(double length, bool inSeconds) => setEnd(dSecondsUntilItsTime, length, inSeconds);

    private void setEnd(double start, double length, bool inSeconds)
    {
        if (!inSeconds) dGameTimingInMins = length;
        dGameTimeingInSecs = start + (inSeconds ? length : length * 60);
    }
}

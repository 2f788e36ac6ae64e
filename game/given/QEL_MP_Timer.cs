using Engine;
using Wire;

namespace Game;

public sealed partial class QEL_MP_Timer
{
    public const string sTimeToStartProp = RoomKeys.Start, sTimeToStartProp_game = RoomKeys.End, sMasterJoinedTime = RoomKeys.Heartbeat;
    public const string sRoomStartTime = RoomKeys.Founded, sdisconnect = RoomKeys.Reset;
    public static int CountDownVal = 20;
    public double dopenRoom, dGameTimeingInSecs, dGameTimingInMins;

    public static bool bJoinedRoom => QEL_GameView.pMP_timer is { Gone: false, Entry.InRoom: true };
    public double dTimeToStart => Entry.Clock.Start;
    public double dTimeToStartgame => Entry.Clock.End;
    public bool bIsTimeToStartKnown => dTimeToStart > 0.001;
    public bool bIsTimeToStartGameKnown => dTimeToStartgame > 0.001;
    public bool bIsItTimeYet => Entry.Clock.Due;
    public double dRoomTimeWaitingForStart => Entry.Clock.Wait;

    public void MasterUpdate() => Entry.Clock.Lead();
    public void MasterClientSwitched_OnJoined() => Entry.Clock.Found();
    public void MaxPlayerReached() => Entry.Clock.Hurry();
    public void UpdateSqlFilter_1() => Entry.Clock.OpenToAll();
    public void GameStart() => Entry.Step(Clock.Running);
    public void ReassignTime() => Entry.Clock.StartAnew();
    public void OpenRoom() => Entry.Clock.OpenDoor();
    public void CloseRoom() => Entry.Clock.CloseDoor();
    public static void ErrorRoomNormalise() => Rooms.Set((RoomKeys.Reset, 1));
    public bool CheckMasterTime() => Rooms.Properties.ContainsKey(RoomKeys.Heartbeat);
    public IEnumerator<Wait> WaitForSecs(float seconds) => Enumerable.Repeat(Wait.Seconds(seconds), 1).GetEnumerator();
    public void AssignRoomTime() => dopenRoom = Entry.Clock.OpensToAllAfter;
    public void setTimeProgress(double length, bool inSeconds) => setEnd(dRoomTimeWaitingForStart, length, inSeconds);
    public void setTimeProgress_AtStart(double length, bool inSeconds) => setEnd(dSecondsUntilItsTime, length, inSeconds);

    private void setEnd(double start, double length, bool inSeconds)
    {
        if (!inSeconds) dGameTimingInMins = length;
        dGameTimeingInSecs = start + (inSeconds ? length : length * 60);
    }
}

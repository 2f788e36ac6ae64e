using Engine;

namespace Game;

/// <summary>How the connection to the rooms stands.</summary>
public enum MP_NetworkManager { ConnectedToMaster, JoinedLobby, RandomJoinFailed, FailedToConnect, JoinedRoom, PlayerConnected, Disconnected, MaxCcuReached }

/// <summary>The player's line to the race rooms, and who races in his. It lives as long as he is about the races, and is made anew after each.</summary>
public sealed partial class QEL_MP_NetworkManager : Component, IRoomEvents
{
    /// <summary>Who takes part in the race, in the order of the seats. Never replaced, only filled anew.</summary>
    public static readonly List<playerInfo> players = [];

    /// <summary>Seats of the room that is looked for.</summary>
    public static int nRoomLength;

    /// <summary>Play has been pressed: connect with the next frame.</summary>
    public static bool ConnectInUpdate;

    public static float GapVal = -35;

    public bool AutoConnect = true;
    public string Version = "4.0";
    public Action<int>? networkManagerDelegate;
    public int nCurrentLeague, nCurrentLevel;
    public string sLeagueDetails = "";

    private static Rooms? rooms;

    internal static Rooms Rooms => rooms ??= Server.Rooms();

    private static QEL_MultiplayerManager Manager => QEL_GameView.pMultiplayerManager;
    private static QEL_LeaderboardAchievements Board => QEL_LeaderboardAchievements.getInstance();

    public override void Created()
    {
        ConnectInUpdate = false;
        nRoomLength = 0;
        (nCurrentLeague, nCurrentLevel) = (QEL_GameView.Race.nCurrLeague, QEL_GameView.Race.nCurrLevel);
        sLeagueDetails = $"{nCurrentLeague}~{nCurrentLevel}";
        Rooms.Listen(this);
    }

    void IRoomEvents.Connected()
    {
        QEL_MultiplayerManager.nMp_CurrentState = 2;
        Tell(MP_NetworkManager.ConnectedToMaster);
    }

    public override void Removed()
    {
        rooms?.Disconnect();
        rooms = null;
    }

    /// <summary>Without network the wish waits; the search gives up after a while.</summary>
    public override void FrameStep()
    {
        if (!ConnectInUpdate || !AutoConnect || !isConnectedInternet() || QEL_GameView.pMP_timer is not { Gone: false } clock) return;

        QEL_MultiplayerManager.nMp_CurrentState = 1;
        ConnectInUpdate = false;
        Rooms.Version = QEL_GameView.nMp_VersionCtrl != 0 ? Version : "1";
        clock.Entry.Seek();
    }

    public bool isConnectedInternet() => QEL_GameView.pHero.isConnectedInternet();

    internal void Tell(MP_NetworkManager state) => networkManagerDelegate?.Invoke((int)state);
}

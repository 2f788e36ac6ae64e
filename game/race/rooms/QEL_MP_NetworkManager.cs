using Engine;

namespace Game;

/// <summary>The states of the connection to the race rooms.</summary>
public enum MP_NetworkManager { ConnectedToMaster, JoinedLobby, RandomJoinFailed, FailedToConnect, JoinedRoom, PlayerConnected, Disconnected, MaxCcuReached }

/// <summary>Connects the player to the race rooms, and stores the list of racers. Each race has a new instance.</summary>
public sealed partial class QEL_MP_NetworkManager : Component, IRoomListener
{
    /// <summary>The racers in the order in which they have entered the room.</summary>
    public static readonly List<playerInfo> players = [];

    /// <summary>The number of seats (2, 4 or 8) of the room for which the game searches.</summary>
    public static int nRoomLength;

    /// <summary>Whether the search for a room has to begin in the next frame. Set when the player presses Play.</summary>
    public static bool ConnectInUpdate;

    public static float GapVal = -35;

    public bool AutoConnect = true;
    public string Version = "4.0";
    public Action<int>? networkManagerDelegate;
    public int nCurrentLeague, nCurrentLevel;
    public string sLeagueDetails = "";

    private static RaceRoomClient? rooms;

    internal static RaceRoomClient Rooms => rooms ??= Server.CreateRaceRoomClient();

    private static QEL_MultiplayerManager RaceManager => QEL_GameView.pMultiplayerManager;
    private static QEL_LeaderboardAchievements Leaderboard => QEL_LeaderboardAchievements.getInstance();

    public override void OnCreated()
    {
        ConnectInUpdate = false;
        nRoomLength = 0;
        nCurrentLeague = QEL_GameView.RaceData.nCurrLeague;
        nCurrentLevel = QEL_GameView.RaceData.nCurrLevel;
        sLeagueDetails = $"{nCurrentLeague}~{nCurrentLevel}";
        Rooms.AddListener(this);
    }

    void IRoomListener.OnConnected()
    {
        QEL_MultiplayerManager.ConnectionState = RaceConnectionState.SearchingRoom;
        ReportConnectionState(MP_NetworkManager.ConnectedToMaster);
    }

    public override void OnRemoved()
    {
        rooms?.Disconnect();
        rooms = null;
    }

    /// <summary>Begins the requested search for a room as soon as there is a network connection.</summary>
    public override void FrameStep()
    {
        if (!ConnectInUpdate || !AutoConnect || !isConnectedInternet() || QEL_GameView.pMP_timer is not { IsRemoved: false } timer) return;

        QEL_MultiplayerManager.ConnectionState = RaceConnectionState.Connecting;
        ConnectInUpdate = false;
        Rooms.Version = QEL_GameView.nMp_VersionCtrl != 0 ? Version : "1";
        timer.Session.BeginSearch();
    }

    public bool isConnectedInternet() => QEL_GameView.pHero.isConnectedInternet();

    internal void ReportConnectionState(MP_NetworkManager state) => networkManagerDelegate?.Invoke((int)state);
}

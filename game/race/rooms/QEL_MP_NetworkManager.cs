using Engine;

namespace Game;

/// <summary>The states of the connection to the race rooms.</summary>
public enum RaceConnectionEvent { Connected, JoinedLobby, NoRoomFound, ConnectionFailed, JoinedRoom, RacerJoined, Disconnected, ServerFull }

/// <summary>Connects the player to the race rooms, and stores the list of racers. Each race has a new instance.</summary>
public sealed partial class QEL_MP_NetworkManager : Component, IRoomListener
{
    /// <summary>The racers in the order in which they have entered the room.</summary>
    internal static readonly List<playerInfo> Racers = [];

    /// <summary>The number of seats (2, 4 or 8) of the room for which the game searches.</summary>
    internal static int SeatCount;

    /// <summary>Whether the search for a room has to begin in the next frame. Set when the player presses Play.</summary>
    internal static bool IsSearchRequested;

    internal static float RacerRowOffsetY = -35;

    public bool AutoConnect = true;
    public string Version = "4.0";
    public Action<int>? OnConnectionStateChanged;
    public int CurrentLeague, CurrentLevel;
    public string LeagueAndLevel = "";

    private static RaceRoomClient? rooms;

    internal static RaceRoomClient Rooms => rooms ??= Server.CreateRaceRoomClient();

    private static QEL_MultiplayerManager RaceManager => QEL_GameView.Multiplayer;
    private static QEL_LeaderboardAchievements Leaderboard => QEL_LeaderboardAchievements.GetInstance();

    public override void OnCreated()
    {
        IsSearchRequested = false;
        SeatCount = 0;
        CurrentLeague = QEL_GameView.RaceData.CurrentLeague;
        CurrentLevel = QEL_GameView.RaceData.CurrentLevel;
        LeagueAndLevel = $"{CurrentLeague}~{CurrentLevel}";
        Rooms.AddListener(this);
    }

    void IRoomListener.OnConnected()
    {
        QEL_MultiplayerManager.ConnectionState = RaceConnectionState.SearchingRoom;
        ReportConnectionState(RaceConnectionEvent.Connected);
    }

    public override void OnRemoved()
    {
        rooms?.Disconnect();
        rooms = null;
    }

    /// <summary>Begins the requested search for a room as soon as there is a network connection.</summary>
    public override void FrameStep()
    {
        if (!IsSearchRequested || !AutoConnect || !IsOnline() || QEL_GameView.RaceTimer is not { IsRemoved: false } timer) return;

        QEL_MultiplayerManager.ConnectionState = RaceConnectionState.Connecting;
        IsSearchRequested = false;
        Rooms.Version = QEL_GameView.RaceVersionCheckFlag != 0 ? Version : "1";
        timer.Session.BeginSearch();
    }

    private bool IsOnline() => QEL_GameView.Hero.IsOnline();

    internal void ReportConnectionState(RaceConnectionEvent state) => OnConnectionStateChanged?.Invoke((int)state);
}

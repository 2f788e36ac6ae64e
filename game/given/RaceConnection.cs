using Engine;

namespace Game;

public sealed partial class RaceConnection
{
    // ---- race/rooms/RaceScores.cs

    public static void UpdateLocalPlayerScore(int score) => RaceManager.Scores.UpdatePlayerScore(score);
    public static void UpdateGamePlayerData() => RaceManager.Scores.UpdateStandings();
    public static void checkPlayerStatus() => RaceManager.Scores.DecideRank();
    public static void finalUpdateGameOverData() => RaceManager.Scores.ReadScores();
    public static void UpdateGameLocalPlayerRank() => RaceManager.Scores.UpdateGlobalRanks();

    // ---- race/rooms/RaceConnection.Result.cs

    public void setGameOverBeforTime() => PayReward();
    public void setGameOverDelay() => PayRewardAndEndRace();
    public static void updateGameOverStatus() => EndRace();
    public static void MP_Player_GameOverPoints() => Latest.CreditReward();
    public void WinnerTxtAnim() => ShowRankBanner();

    public static void MP_disconnectAllPlayersLocally()
    {
        foreach (Racer player in RaceManager.Racers) player.bIsPlaying = player.bIsGameCompleted = true;
    }

    // ---- race/rooms/RaceConnection.cs, RaceManager.cs, RaceData.cs

    // The state of the current connection, or of an unused one before the player opens the races.
    private static RaceConnection Latest => GameView.Multiplayer.Connection ?? (unusedConnection ??= new());
    private static RaceConnection? unusedConnection;

    public static List<Racer> players => RaceManager.Racers;
    public static ref int nRoomLength => ref Latest.seatCount;
    public static ref bool ConnectInUpdate => ref Latest.isSearchRequested;
    public static float GapVal = -35;
    public bool AutoConnect = true;
    public int nCurrentLeague = RaceData.CurrentLeague, nCurrentLevel = RaceData.CurrentLeagueLevel;
    public string sLeagueDetails = $"{RaceData.CurrentLeague}~{RaceData.CurrentLeagueLevel}";

    public Action<int>? networkManagerDelegate
    {
        get;
        set
        {
            field = value;
            OnConnectionEvent = value is null ? null : state => value((int)state);
        }
    }

    public bool isConnectedInternet() => Web.IsConnected;

    public static int nConnectionRetryCount, MP_PlayerCount;

    public static RaceConnection? inst => GameView.Multiplayer.Connection;

    /// <summary>Whether the player is searching for a race or is in one. Setting it has no effect.</summary>
    public static bool playBtnClicked { get => GameView.Multiplayer.Controller is not null; set { } }

    // The filters for rooms, in the order in which the search tries them.
    public string filter = "C1=1";
    public string filter_1 => new RoomSearch(nCurrentLeague).RoomFilters[1];
    public string filter_2 => new RoomSearch(nCurrentLeague).RoomFilters[2];
    public string filter_3 => new RoomSearch(nCurrentLeague).RoomFilters[3];

    public void AssignFilter() { }

    /// <summary>Whether the race is over for all players.</summary>
    public static bool bIsAllPlayerComplete => GameView.Multiplayer.Result.HasRaceEnded;

    /// <summary>Returns 0, because there is only one platform.</summary>
    public int GetCurrentPlatform() => 0;

    public void CreateRoom() => GameView.Multiplayer.Controller?.Session.CreateRoom();
    public void leaveRoom() => Rooms.LeaveRoom();
    public static List<QEL_MP_PlayerDetails> getPlayerDetails() => Hero.List_MP_PlayerDetails;
    public void setDelegate(Action<int> callback) => networkManagerDelegate = callback;
}

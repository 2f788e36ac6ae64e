namespace Game;

public sealed partial class QEL_MP_NetworkManager
{
    // ---- race/rooms/QEL_MP_NetworkManager.Scores.cs

    public static void MP_disconnectAllPlayersLocally()
    {
        foreach (playerInfo player in players) player.bIsPlaying = player.bIsGameCompleted = true;
    }

    // ---- race/rooms/QEL_MP_NetworkManager.cs

    public static int nConnectionRetryCount, MP_PlayerCount;

    public static QEL_MP_NetworkManager? inst => QEL_GameView.pMultiplayerManager.pNetworkManager;

    /// <summary>Whether the player is searching for a race or is in one. Setting it has no effect.</summary>
    public static bool playBtnClicked { get => QEL_GameView.pMP_timer is { IsRemoved: false }; set { } }

    // The filters for rooms, in the order in which the search tries them.
    public string filter = "C1=1";
    public string filter_1 => new RoomSearch(nCurrentLeague).Filters[1];
    public string filter_2 => new RoomSearch(nCurrentLeague).Filters[2];
    public string filter_3 => new RoomSearch(nCurrentLeague).Filters[3];

    public void AssignFilter() { }

    /// <summary>Whether the race is over for all players.</summary>
    public static bool bIsAllPlayerComplete => QEL_GameView.pMultiplayerManager.Result.HasRaceEnded;

    /// <summary>Returns 0, because there is only one platform.</summary>
    public int GetCurrentPlatform() => 0;

    public void CreateRoom() => QEL_GameView.pMP_timer?.Session.CreateRoom();
    public void leaveRoom() => Rooms.LeaveRoom();
    public static List<QEL_MP_PlayerDetails> getPlayerDetails() => QEL_Hero.List_MP_PlayerDetails;
    public void setDelegate(Action<int> callback) => networkManagerDelegate = callback;
}

using Engine;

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

    /// <summary>He looks for a race, or is in one. Whoever lets him look for one may tell it; the room's clock knows it.</summary>
    public static bool playBtnClicked { get => QEL_GameView.pMP_timer is { Gone: false }; set { } }

    // For which rooms he asks, one after the other.
    public string filter = "C1=1";
    public string filter_1 => new Search(nCurrentLeague).Filters[1];
    public string filter_2 => new Search(nCurrentLeague).Filters[2];
    public string filter_3 => new Search(nCurrentLeague).Filters[3];

    public void AssignFilter() { }

    /// <summary>The race is over for everybody.</summary>
    public static bool bIsAllPlayerComplete => QEL_GameView.pMultiplayerManager.Result.Closed;

    /// <summary>There is one kind of device only.</summary>
    public int GetCurrentPlatform() => 0;

    public void CreateRoom() => QEL_GameView.pMP_timer?.Entry.Create();
    public void leaveRoom() => Rooms.Leave();
    public static List<QEL_MP_PlayerDetails> getPlayerDetails() => QEL_Hero.List_MP_PlayerDetails;
    public void setDelegate(Action<int> callback) => networkManagerDelegate = callback;
}

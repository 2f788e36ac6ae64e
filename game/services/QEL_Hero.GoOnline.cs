using Engine;

namespace Game;

// Server data: loads friends, mail and leaderboards after the launch, and updates the friends when the player returns to the game.
public sealed partial class QEL_Hero
{
    private const double FriendsRefreshIntervalSeconds = 21600; // six hours

    public bool CanShowAdvertOnReturn;
    private bool skipsNextAdvertOnReturn;

    /// <summary>
    /// Requests all data that the game needs from the server. Called after the frame rate has been measured, because the requests would affect the
    /// result.
    /// </summary>
    private void RequestServerData()
    {
        IsFrameRateMeasured = true;
        QEL_GameView.GamesService = QEL_LeaderboardAchievements.GetInstance();
        QEL_GameView.GamesService.OnPlayersLoaded = QEL_GameView.OnRaceLeaderboardLoaded;
        QEL_ServerStatus.LoadIsPlayerKnown();
        EnsurePlayerName();
        FetchFriendsAndMail("fpsFinish_");
        QEL_GameView.ReportRacePoints();
    }

    internal void FetchFriendsAndMail(string pathTrace)
    {
        RequestFriendsAndMail(pathTrace);
        CreateMailLists();
    }

    private void OnReturnToGame()
    {
        ShowAdvertOnReturn();
        RefreshFriends();
    }

    // Shows an advert when the player restores the minimised window, but not if the window had only lost the focus.
    private void ShowAdvertOnReturn()
    {
        bool isAllowed = App.WasMinimized && QEL_GameView.CheckAdvertsAllowed() && CanShowAdvertOnReturn
            && QEL_GameView.CurrentScreenProperties.AllowsAdvertOnReturn;
        CanShowAdvertOnReturn = true;
        if (!isAllowed) return;
        if (skipsNextAdvertOnReturn)
        {
            skipsNextAdvertOnReturn = false;
            return;
        }
        if (QEL_GameView.Adverts is not { } adverts) return;
        if (!adverts.IsInterstitialReady()) adverts.RequestInterstitial();
        adverts.ShowInterstitial(isAtStartUp: false);
    }

    private void RefreshFriends()
    {
        long now = QEL_GameView.GetCurrentSeconds();
        if (StoredTime.GetElapsedTime(ref QEL_GameView.LastFriendsRefreshTime, now) < FriendsRefreshIntervalSeconds || !IsOnline()) return;
        QEL_GameView.LastFriendsRefreshTime = now;
        QEL_GameView.FriendsRefreshHandler?.Invoke(QEL_GameView.FriendsLoadedHandler, null, null, null);
    }
}

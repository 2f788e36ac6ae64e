using Engine;

namespace Game;

// Server data: loads friends, mail and leaderboards after the launch, and updates the friends when the player returns to the game.
public sealed partial class Hero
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
        GameView.GamesService = GamesService.GetInstance();
        GameView.GamesService.OnPlayersLoaded = GameView.OnRaceLeaderboardLoaded;
        ServerRequests.LoadIsPlayerKnown();
        EnsurePlayerName();
        FetchFriendsAndMail("fpsFinish_");
        GameView.ReportRacePoints();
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
        bool isAllowed = App.WasMinimized && GameView.CheckAdvertsAllowed() && CanShowAdvertOnReturn
            && GameView.CurrentScreenProperties.AllowsAdvertOnReturn;
        CanShowAdvertOnReturn = true;
        if (!isAllowed) return;
        if (skipsNextAdvertOnReturn)
        {
            skipsNextAdvertOnReturn = false;
            return;
        }
        if (GameView.Adverts is not { } adverts) return;
        if (!adverts.IsInterstitialReady()) adverts.RequestInterstitial();
        adverts.ShowInterstitial(isAtStartUp: false);
    }

    private void RefreshFriends()
    {
        long now = GameView.GetCurrentSeconds();
        if (StoredTime.GetElapsedTime(ref GameView.LastFriendsRefreshTime, now) < FriendsRefreshIntervalSeconds || !IsOnline()) return;
        GameView.LastFriendsRefreshTime = now;
        GameView.FriendsRefreshHandler?.Invoke(GameView.FriendsLoadedHandler, null, null, null);
    }
}

using Engine;

namespace Game;

// The subjects that need the server, and what happens when the game goes online and when the player returns to it.
public sealed partial class Hero
{
    internal ServerRequests ServerRequests => field ??= new();
    internal PlayerIdentity Identity => field ??= new(this);
    internal Friends Friends => field ??= new(this);
    internal Mail Mail => field ??= new(this);
    internal Outbox Outbox => field ??= Outbox.Load();
    internal FriendsClient FriendsClient => field ??= new(this);
    internal Leaderboards Leaderboards => field ??= new(this);
    internal Invitations Invitations => field ??= new(this);
    internal ShareRewards ShareRewards => field ??= new();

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
        Identity.EnsurePlayerName();
        FetchFriendsAndMail("fpsFinish_");
        GameView.ReportRacePoints();
    }

    internal void FetchFriendsAndMail(string pathTrace)
    {
        FriendsClient.RequestFriendsAndMail(pathTrace);
        Mail.CreateLists();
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

    // The game itself requests friends when it shows them. Programs that use the given names can do more.
    partial void RefreshFriends();
}

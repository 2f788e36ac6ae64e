using Engine;
using Wire;

namespace Game;

// The subjects that need the server, and what happens when the game goes online and when the player returns to it.
public sealed partial class Hero
{
    // ---- Friends and other players

    internal ServerRequests ServerRequests => field ??= new();
    internal PlayerIdentity Identity => field ??= new(this);
    internal NickName NickName { get; } = new();
    internal Friends Friends => field ??= new(this);
    internal Mail Mail => field ??= new(this);
    internal Outbox Outbox => field ??= Outbox.Load();
    internal FriendsClient FriendsClient => field ??= new(this);
    internal Leaderboards Leaderboards => field ??= new(this);
    internal Invitations Invitations => field ??= new(this);
    internal ShareRewards ShareRewards => field ??= new(this);

    // ---- Remote settings, web pages and reminders

    internal RemoteSettings RemoteSettings => field ??= new(this);
    internal RemoteDifficulty RemoteDifficulty => field ??= new(this);
    internal MoreGames MoreGames => field ??= new(this);
    private WebPageView pageView = new();
    internal WebPageView PageView => pageView;
    internal Reminders Reminders => field ??= new(this);

    // ---- Adverts

    internal AdvertRules AdvertRules => field ??= new(this);
    internal RewardedVideos RewardedVideos => field ??= new(this);
    internal ShopVideo ShopVideo => field ??= new(this);
    internal CoinDoubling CoinDoubling => field ??= new(this);

    /// <summary>Shows adverts. Null while the game is starting.</summary>
    internal Adverts Adverts { get; private set; } = null!;

    internal void CreateAdverts(string interstitialAdUnitId, string rewardedVideoAdUnitId)
    {
        Adverts = new(ServerPaths.AdvertSettings);
        Adverts.InitializeInterstitials(interstitialAdUnitId);
        Adverts.InitializeRewardedVideos(rewardedVideoAdUnitId);
        Adverts.RewardEarned = RewardedVideos.OnWatched;
        Adverts.RewardedVideoClosed = RewardedVideos.OnClosed;
        Adverts.AdvertVisibilityChanged = isVisible => StartCoroutine(PauseOrResumeSounds(isVisible));
    }

    private IEnumerator<Wait> PauseOrResumeSounds(bool isAdvertVisible)
    {
        yield return Wait.Seconds(0);
        if (isAdvertVisible) Sounds.PauseForAdvert();
        else Sounds.ResumeAfterAdvert();
    }

    // ---- Going online

    /// <summary>Passes new remote settings to the subjects that store them.</summary>
    internal void ApplyRemoteSettings()
    {
        GraphicsQuality.SetThresholds(RemoteSettings.GetInt("fps_low"), RemoteSettings.GetInt("fps_medium"));
        GameView.Multiplayer.Settings.ApplyRemoteValues();
        Invitations.ApplyRemoteSettings();
        ServerRequests.ApplyRemoteSettings(RemoteSettings);
        Friends.ApplyRemoteSettings();
        RemoteDifficulty.ApplyRemoteSettings();
        GameView.Rating.ApplyRemoteSettings();
        GameView.SpecialOffers.Update();
    }

    /// <summary>
    /// Requests all data that the game needs from the server. Called after the frame rate has been measured, because the requests would affect the
    /// result.
    /// </summary>
    internal void RequestServerData()
    {
        GameView.GamesService = GamesService.GetInstance();
        GameView.GamesService.OnPlayersLoaded = RaceLeaderboard.OnLoaded;
        ServerRequests.LoadIsPlayerKnown();
        Identity.EnsurePlayerName();
        FetchFriendsAndMail("fpsFinish_");
        RaceLeaderboard.ReportPoints();
    }

    internal void FetchFriendsAndMail(string pathTrace)
    {
        FriendsClient.RequestFriendsAndMail(pathTrace);
        Mail.CreateLists();
    }

    internal void OnReturnToGame()
    {
        AdvertRules.OnReturnToGame();
        RefreshFriends();
    }

    // The game itself requests friends when it shows them. Programs that use the given names can do more.
    partial void RefreshFriends();

    private SceneObject? waitingSpinner;

    /// <summary>Shows or hides the spinner that tells the player to wait.</summary>
    internal void SetWaitingSpinnerVisible(bool isVisible)
    {
        if (isVisible && waitingSpinner is not { IsDestroyed: false }) waitingSpinner = Panel.Load("Busy");
        GameView.SetVisible(waitingSpinner, isVisible);
    }
}

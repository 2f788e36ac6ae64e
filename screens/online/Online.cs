using Wire;

namespace Game;

/// <summary>Everything that needs a network: friends, mail, leaderboards, remote settings and adverts.</summary>
internal sealed class Online(Profile profile, GameLanguage language, Sounds sounds, Screens screens, RaceManager raceManager)
{
    /// <summary>Loads the player's friend code and the friends of the last session. Creates the code and the default name of a new player.</summary>
    internal void LoadPlayer()
    {
        Friends.LoadPreviousFriendIds();
        Identity.LoadOrCreatePlayerId();
        Identity.CreateDefaultPlayerName();
    }

    /// <summary>Loads when the player has last received each reward, and creates the invitation for friends.</summary>
    internal void LoadRewardsAndInvitation()
    {
        RewardedVideos.LoadSavedState();
        ShopVideo.LoadSavedState();
        MoreGamesVisits.LoadSavedState();
        ShareRewards.LoadShareStates();
        Invitations.CreateInvitationLinks();
    }

    /// <summary>
    /// Requests all data that the game needs from the server. Called after the frame rate has been measured, because the requests would affect the
    /// result.
    /// </summary>
    internal void RequestServerData()
    {
        GamesService.ActivateAndCheckSignIn();
        RaceLeaderboard.SetPlayersLoadedHandler(raceManager.GlobalLeaderboard.OnLeaderboardLoaded);
        ServerRequests.LoadIsPlayerKnownToServer();
        Leaderboards.EnsurePlayerName();
        FriendsClient.RequestFriendsAndMail("fpsFinish_");
        Mail.CreateMailBoxLists();
        raceManager.GlobalLeaderboard.ReportTotalPoints();
    }

    // ---- Friends and other players

    internal ServerRequests ServerRequests => field ??= new();
    internal Outbox Outbox => field ??= Outbox.Load();
    internal PlayerIdentity Identity => field ??= new(profile.NickName);
    internal Friends Friends => field ??= new(Identity, profile.Records, Outbox, language, screens, raceManager);
    internal Mail Mail => field ??= new(Friends, Outbox, screens);
    internal Leaderboards Leaderboards => field ??= CreateLeaderboards();
    internal FriendsClient FriendsClient => field ??= new(Identity, ServerRequests, Leaderboards, Friends, Mail, Outbox, screens);
    internal Invitations Invitations => field ??= new(Identity, language, ServerRequests, Leaderboards, FriendsClient);
    internal ShareRewards ShareRewards => field ??= new(RemoteSettings, raceManager);

    private Leaderboards CreateLeaderboards()
    {
        var leaderboards = new Leaderboards(Identity, profile.NickName, profile.Records, Friends, ServerRequests);
        leaderboards.PlayerRegistered += () => FriendsClient.RequestFriendsAndMail("POST_");
        return leaderboards;
    }

    /// <summary>Reports the score of a run, and requests the leaderboards for the result screen.</summary>
    internal void ReportScoreAndRequestLeaderboards(RunMode mode, string analyticsLabel)
    {
        Leaderboards.ReportScoreAndRequestGlobalPlayers(mode, analyticsLabel);
        FriendsClient.RequestFriendsLeaderboard(analyticsLabel);
    }

    // ---- Remote settings, web pages and reminders

    internal RemoteSettings RemoteSettings => field ??= new(screens, raceManager);
    internal MoreGamesVisits MoreGamesVisits => field ??= new(RemoteSettings);
    internal WebPageView PageView => field ??= new();
    internal ServerPages ServerPages => field ??= new(this, screens);
    internal Reminders Reminders => field ??= new(profile.Settings, profile.MapProgress, profile.WheelSpins, RemoteSettings, raceManager.PlayerLeague);

    // ---- Adverts

#nullable disable annotations

    /// <summary>The adverts. Null until the panels have been loaded.</summary>
    internal Adverts Adverts { get; private set; }

#nullable restore annotations

    internal RewardedVideos RewardedVideos => field ??= new(this, screens, raceManager.CurrentRace);
    internal ShopVideo ShopVideo => field ??= new(this, sounds);
    internal CoinDoubling CoinDoubling => field ??= new(this, profile.Settings, sounds, screens);

    internal void CreateAdverts()
    {
        Adverts = new(ServerPaths.AdvertSettings);
        Adverts.InitializeInterstitials(ExternalControl.InterstitialAdUnitId);
        Adverts.InitializeRewardedVideos(ExternalControl.RewardedVideoAdUnitId);
        Adverts.RewardEarned += RewardedVideos.OnVideoWatched;
        Adverts.VideoCooldownMinutesReceived += RewardedVideos.SetCooldownMinutes;
        Adverts.AdvertVisibilityChanged += sounds.OnAdvertVisibilityChanged;
    }
}

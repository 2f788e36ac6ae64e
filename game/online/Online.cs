/*
 * Gathers the game's network features in one object and forwards the parts of the game that they
 * work with. Each helper is created when its property is first read and then kept, so all callers
 * share one instance. Helpers that receive this object reach one another through it. Adverts works
 * differently: it exists only after CreateAdverts has run. RequestServerData starts the first
 * round of requests.
 */
using Wire;

namespace Game;

/// <summary>Everything that needs a network: friends, mail, leaderboards, remote settings and adverts.</summary>
internal sealed class Online(PelloranGame game)
{
    internal Hero Hero => game.Hero;
    internal Town Town => game.Town;
    internal Run Run => game.Run;
    internal Levels Levels => game.Levels;
    internal Profile Profile => game.Profile;
    internal Sounds Sounds => game.Sounds;
    internal GamePictures Pictures => game.Pictures;
    internal GameLanguage Language => game.Language;

#nullable disable annotations

    /// <summary>
    /// Null until CreateAdverts has run. Nullable annotations are off here, so the compiler doesn't
    /// warn about reading it earlier.
    /// </summary>
    internal Adverts Adverts { get; private set; }

#nullable restore annotations

    internal void CreateAdverts(string interstitialAdUnitId, string rewardedVideoAdUnitId)
    {
        Adverts = new(ServerPaths.AdvertSettings);
        Adverts.InitializeInterstitials(interstitialAdUnitId);
        Adverts.InitializeRewardedVideos(rewardedVideoAdUnitId);
        // Reading RewardedVideos creates it if necessary, so these handlers belong to the same
        // instance that later callers get.
        Adverts.RewardEarned += RewardedVideos.OnVideoWatched;
        Adverts.RewardedVideoClosed += RewardedVideos.OnVideoClosed;
        Adverts.AdvertVisibilityChanged += game.Sounds.OnAdvertVisibilityChanged;
    }

    /// <summary>
    /// Requests all data that the game needs from the server. Called after the frame rate has been measured, because the requests would affect the
    /// result.
    /// </summary>
    internal void RequestServerData()
    {
        Screens.GamesService = GamesService.GetInstance();
        Screens.GamesService.NotifyWhenPlayersLoaded(GlobalRaceLeaderboard.OnLoaded);
        // Comes before the requests because Leaderboards checks IsPlayerKnown to decide whether it
        // has to post the player's scores first.
        ServerRequests.LoadIsPlayerKnown();
        Identity.EnsurePlayerName();
        FriendsClient.RequestFriendsAndMail("fpsFinish_");
        Mail.CreateMailBoxLists();
        GlobalRaceLeaderboard.ReportPoints();
    }

    // ---- Friends and other players

    internal PlayerIdentity Identity => field ??= new(this);
    internal Friends Friends => field ??= new(this);
    internal Mail Mail => field ??= new(this);
    internal Leaderboards Leaderboards => field ??= new(this);
    internal Invitations Invitations => field ??= new(this);
    internal ShareRewards ShareRewards => field ??= new(this);
    internal FriendsClient FriendsClient => field ??= new(this);
    internal ServerRequests ServerRequests => field ??= new();
    /// <summary>
    /// Comes from Outbox.Load instead of a constructor. Later reads return the same object, so
    /// changes waiting in it stay visible to all users.
    /// </summary>
    internal Outbox Outbox => field ??= Outbox.Load();

    // ---- Remote settings, web pages, reminders and adverts

    internal RemoteSettings RemoteSettings => field ??= new(this);
    internal MoreGames MoreGames => field ??= new(this);
    internal WebPageView PageView => field ??= new();
    internal Reminders Reminders => field ??= new(this);
    internal AdvertRules AdvertRules => field ??= new(this);
    internal RewardedVideos RewardedVideos => field ??= new(this);
    internal ShopVideo ShopVideo => field ??= new(this);
    internal CoinDoubling CoinDoubling => field ??= new(this);
}

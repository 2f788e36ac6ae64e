using Engine;

namespace Game;

/// <summary>
/// Shows advert pictures and rewarded videos, and loads the next ones in advance. The server can change the minimum time between two pictures.
/// </summary>
public sealed partial class Adverts
{
    internal const string InterstitialIntervalKey = "kInetrShowIntervel", StartUpAdvertKey = "kInetrStartupAdShow";
    internal const int DefaultInterstitialIntervalMinutes = 3, DefaultStartUpAdvertSetting = 1;

    private const int MaxAdvertIntervalMinutes = 1440;
    private const double MillisecondsPerMinute = 60_000;
    internal const float StartUpAdvertDelaySeconds = 3;

    /// <summary>Called when the player has watched a rewarded video to its end.</summary>
    public event Action? RewardEarned;

    /// <summary>Called when a rewarded video has been closed. The parameter is true if the player has watched the video to its end.</summary>
    public event Action<bool>? RewardedVideoClosed;

    /// <summary>Called with true when an advert opens, and with false when it has been closed.</summary>
    public event Action<bool>? AdvertVisibilityChanged;

    /// <summary>Called when the server has sent the minimum time between two rewarded videos, in minutes.</summary>
    public event Action<int>? VideoCooldownMinutesReceived;

    private IAdvert? interstitial, rewardedVideo;
    private string interstitialAdUnitId = "", rewardedVideoAdUnitId = "";
    private bool isInterstitialRequested, isRewardedVideoRequested, isRewardEarned, showsStartUpAdvert;
    private double lastAdvertTimeMilliseconds;
    private int interstitialIntervalMinutes; // the minimum time between two advert pictures

    /// <summary>Switches all adverts off. The game itself never does this.</summary>
    public bool AreAdvertsDisabled;

    public bool IsRewardedVideoLoaded { get; private set; }

    /// <summary>Whether the game shows a text before it opens the page on which the player can rate it.</summary>
    public bool ShowsTextBeforeRatingPage { get; private set; }

    /// <summary>Whether the player has to be asked for consent to analytics.</summary>
    public bool IsAnalyticsConsentRequired { get; private set; }

    /// <summary>Creates the manager. Loads its settings from this path of the server, unless it is null.</summary>
    internal Adverts(string? settingsPath)
    {
        showsStartUpAdvert = Preferences.GetNumber(StartUpAdvertKey, DefaultStartUpAdvertSetting) == 1;
        interstitialIntervalMinutes = Preferences.GetNumber(InterstitialIntervalKey, DefaultInterstitialIntervalMinutes);
        lastAdvertTimeMilliseconds = GetMillisecondsSince2017();
        if (settingsPath is not null) CoroutineRunner.StartCoroutine(RequestServerSettings(settingsPath));
    }

    private static double GetMillisecondsSince2017() => (Clock.UtcNow - ServerRequests.StartOf2017).TotalMilliseconds;

    // ---- Loading ahead of time

    internal void InitializeInterstitials(string adUnitId)
    {
        interstitialAdUnitId = adUnitId;
        RequestInterstitial();
        ShowStartUpAdvert();
    }

    internal void InitializeRewardedVideos(string adUnitId)
    {
        rewardedVideoAdUnitId = adUnitId;
        RequestRewardedVideo();
    }

    public void RequestInterstitial()
    {
        if (AreAdvertsDisabled || isInterstitialRequested) return;
        interstitial = Services.Adverts.CreateInterstitial(interstitialAdUnitId);
        interstitial.EventRaised += OnInterstitialEvent;
        isInterstitialRequested = true;
        interstitial.Load();
    }

    /// <summary>Loads a rewarded video. Does nothing if one is already loaded or being loaded.</summary>
    internal void RequestRewardedVideo()
    {
        if (AreAdvertsDisabled || isRewardedVideoRequested) return;
        rewardedVideo = Services.Adverts.CreateRewardedVideo(rewardedVideoAdUnitId);
        rewardedVideo.EventRaised += OnRewardedVideoEvent;
        isRewardedVideoRequested = true;
        rewardedVideo.Load();
    }

    internal bool IsInterstitialReady() => interstitial is { IsReady: true };

    // ---- Showing

    /// <summary>Shows an advert picture a few seconds after the launch, when the game has been loaded.</summary>
    private void ShowStartUpAdvert()
    {
        if (AreAdvertsDisabled || !showsStartUpAdvert) return;
        RequestInterstitial();
        CoroutineRunner.StartCoroutine(ShowStartUpAdvertAfterDelay());
    }

    private IEnumerator<Wait> ShowStartUpAdvertAfterDelay()
    {
        yield return Wait.Seconds(StartUpAdvertDelaySeconds);
        if (AdvertRules.IsAdvertFreePeriodOver()) ShowInterstitial(isAtStartUp: true);
    }

    /// <summary>Shows an advert picture. Except at start-up, the minimum time since the last one has to have passed.</summary>
    public void ShowInterstitial(bool isAtStartUp)
    {
        if (AreAdvertsDisabled || !Web.IsConnected || !AdvertRules.CanShowAdvert) return;
        double millisecondsSinceLast = StoredTime.GetElapsedTime(ref lastAdvertTimeMilliseconds, GetMillisecondsSince2017());
        if (!isAtStartUp && millisecondsSinceLast <= interstitialIntervalMinutes * MillisecondsPerMinute) return;
        if (!IsInterstitialReady())
        {
            RequestInterstitial();
            return;
        }
        lastAdvertTimeMilliseconds = GetMillisecondsSince2017();
        interstitial!.Show();
    }

    internal void ShowRewardedVideo()
    {
        if (AreAdvertsDisabled || !Web.IsConnected) return;
        if (rewardedVideo is { IsReady: true }) rewardedVideo.Show();
        else RequestRewardedVideo();
    }

    // ---- Events of the adverts

    private void OnInterstitialEvent(AdvertEvent advertEvent)
    {
        switch (advertEvent)
        {
            case AdvertEvent.Opening:
                AdvertVisibilityChanged?.Invoke(true);
                break;
            case AdvertEvent.FailedToLoad:
                DiscardInterstitial();
                break;
            case AdvertEvent.Closed:
                AdvertVisibilityChanged?.Invoke(false);
                DiscardInterstitial();
                RequestInterstitial();
                break;
            case AdvertEvent.FailedToShow:
                DiscardInterstitial();
                RequestInterstitial();
                break;
        }
    }

    private void DiscardInterstitial()
    {
        interstitial?.Destroy();
        isInterstitialRequested = false;
    }

    // Some providers of videos raise the event RewardEarned before the event Closed, others after it. The method has to handle both orders.
    private void OnRewardedVideoEvent(AdvertEvent advertEvent)
    {
        switch (advertEvent)
        {
            case AdvertEvent.Loaded:
                IsRewardedVideoLoaded = true;
                break;
            case AdvertEvent.Opening:
                isRewardEarned = false;
                AdvertVisibilityChanged?.Invoke(true);
                lastAdvertTimeMilliseconds = GetMillisecondsSince2017();
                break;
            case AdvertEvent.RewardEarned:
                isRewardEarned = true;
                RewardEarned?.Invoke();
                if (!IsRewardedVideoLoaded) RewardedVideoClosed?.Invoke(true);
                break;
            case AdvertEvent.Closed:
                lastAdvertTimeMilliseconds = GetMillisecondsSince2017();
                IsRewardedVideoLoaded = false;
                AdvertVisibilityChanged?.Invoke(false);
                RewardedVideoClosed?.Invoke(isRewardEarned);
                DiscardRewardedVideo();
                RequestRewardedVideo();
                break;
            case AdvertEvent.FailedToLoad or AdvertEvent.FailedToShow:
                IsRewardedVideoLoaded = false;
                DiscardRewardedVideo();
                break;
        }
    }

    private void DiscardRewardedVideo()
    {
        rewardedVideo?.Destroy();
        isRewardedVideoRequested = false;
    }

    // ---- Settings from the server

    private IEnumerator<Wait> RequestServerSettings(string path)
    {
        yield return Wait.For(static () => Server.Address is not null); // null if there is no server
        WebReply reply = Web.Get(Server.Address + path);
        yield return reply.WaitUntilDone;
        if (reply.IsSuccess) ApplyServerSettings(reply.Text);
    }

    /// <summary>
    /// Applies the server's settings: up to six whole numbers, separated by spaces. Stops at the first invalid number. The fourth one isn't used.
    /// </summary>
    internal void ApplyServerSettings(string settingsText)
    {
        List<int> numbers = [];
        foreach (string field in settingsText.Split(' '))
        {
            if (!TableCell.TryParseInt(field, out int number)) break;
            numbers.Add(number);
        }
        if (numbers.Count > 0)
        {
            showsStartUpAdvert = numbers[0] == 1;
            Preferences.Set(StartUpAdvertKey, showsStartUpAdvert ? 1 : 0);
        }
        if (numbers.Count > 1)
        {
            interstitialIntervalMinutes = Math.Clamp(numbers[1], 0, MaxAdvertIntervalMinutes);
            Preferences.Set(InterstitialIntervalKey, interstitialIntervalMinutes);
        }
        if (numbers.Count > 2) VideoCooldownMinutesReceived?.Invoke(Math.Clamp(numbers[2], 0, MaxAdvertIntervalMinutes));
        if (numbers.Count > 4) ShowsTextBeforeRatingPage = numbers[4] != 0;
        if (numbers.Count > 5) IsAnalyticsConsentRequired = numbers[5] > 0;
    }
}

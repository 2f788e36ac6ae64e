using Engine;

namespace Game;

/// <summary>
/// Shows advert pictures and rewarded videos, and loads the next ones in advance. The server can change the minimum time between two pictures.
/// </summary>
public sealed partial class QEL_AdManager
{
    private const int DefaultInterstitialIntervalMinutes = 3, DefaultStartUpAdvertSetting = 1, DefaultFacebookSetting = 0;

    private const int MaxIntervalMinutes = 1440;
    private const double MillisecondsPerMinute = 60_000;

    /// <summary>
    /// Called when the player has watched a rewarded video to its end. The game ignores the parameters, which are the kind and the amount of the
    /// reward.
    /// </summary>
    public Action<string, double>? RewardEarned;

    /// <summary>Called when a rewarded video has been closed. The parameter is true if the player has watched the video to its end.</summary>
    public Action<bool>? RewardedVideoClosed;

    /// <summary>Called with true when an advert opens, and with false when it has been closed.</summary>
    public Action<bool>? AdvertVisibilityChanged;

    public string InterstitialIntervalKey = "kInetrShowIntervel", StartUpAdvertSettingKey = "kInetrStartupAdShow", FacebookSettingKey = "kisFBEnabled";

    /// <summary>The minimum time between two advert pictures, in minutes.</summary>
    public int InterstitialIntervalMinutes;

    public int StartUpAdvertSetting, FacebookSetting, RatingSetting, ConsentSetting;
    public double LastAdvertMilliseconds, RewardedVideoStartTime;
    public IAdvert? Interstitial, RewardedVideo;
    public string InterstitialAdUnitId = "", RewardedVideoAdUnitId = "";
    public float StartUpAdvertDelaySeconds = 3;
    public DateTime Jan1st2017 = new(2017, 1, 1, 0, 0, 0, DateTimeKind.Utc);
    public bool IsRewardEarned, IsRewardedVideoLoaded, IsRewardedVideoRequested, IsInterstitialRequested, AreAdvertsDisabled;

    public QEL_AdManager(string iosAppID, string andAppID, string? settingsPath, int adPosition)
    {
        StartUpAdvertSetting = Preferences.GetNumber(StartUpAdvertSettingKey, DefaultStartUpAdvertSetting);
        InterstitialIntervalMinutes = Preferences.GetNumber(InterstitialIntervalKey, DefaultInterstitialIntervalMinutes);
        FacebookSetting = Preferences.GetNumber(FacebookSettingKey, DefaultFacebookSetting);
        LastAdvertMilliseconds = GetCurrentMilliseconds();
        if (settingsPath is not null) Coroutiner.StartCoroutine(RequestServerSettings(settingsPath));
    }

    private double GetCurrentMilliseconds() => (Clock.UtcNow - Jan1st2017).TotalMilliseconds;

    private bool IsOnline() => Web.IsConnected;

    internal void SetRewardedVideoHandlers(Action<string, double>? reward, Action<bool>? closed)
    {
        RewardEarned = reward;
        RewardedVideoClosed = closed;
    }

    // ---- Loading ahead of time

    internal void InitializeInterstitials(string iosID, string andID)
    {
        InterstitialAdUnitId = andID;
        RequestInterstitial();
        ShowStartUpAdvert();
    }

    internal void InitializeRewardedVideos(string iosID, string andID)
    {
        RewardedVideoAdUnitId = andID;
        RequestRewardedVideo();
    }

    public void RequestInterstitial()
    {
        if (AreAdvertsDisabled || IsInterstitialRequested) return;
        Interstitial = Services.Adverts.CreateInterstitial(InterstitialAdUnitId);
        Interstitial.EventRaised += OnAdvertPictureEvent;
        IsInterstitialRequested = true;
        Interstitial.Load();
    }

    /// <summary>Loads a rewarded video. Does nothing if one is already loaded or being loaded.</summary>
    internal void RequestRewardedVideo()
    {
        if (AreAdvertsDisabled || IsRewardedVideoRequested) return;
        RewardedVideo = Services.Adverts.CreateRewardedVideo(RewardedVideoAdUnitId);
        RewardedVideo.EventRaised += OnVideoEvent;
        IsRewardedVideoRequested = true;
        RewardedVideo.Load();
    }

    internal bool IsInterstitialReady() => Interstitial is { IsReady: true };

    // ---- Showing

    /// <summary>Shows an advert picture a few seconds after the launch, when the game has been loaded.</summary>
    private void ShowStartUpAdvert()
    {
        if (AreAdvertsDisabled || StartUpAdvertSetting != 1) return;
        RequestInterstitial();
        Coroutiner.StartCoroutine(ShowAdvertAfterLaunch());
    }

    private IEnumerator<Wait> ShowAdvertAfterLaunch()
    {
        yield return Wait.Seconds(StartUpAdvertDelaySeconds);
        if (QEL_GameView.CheckAdvertsAllowed()) ShowInterstitial(true);
    }

    public void ShowInterstitial(bool bStartup)
    {
        if (AreAdvertsDisabled || !IsOnline() || !QEL_GameView.Hero.CanShowAdvertOnReturn) return;
        double millisecondsSinceLast = StoredTime.GetElapsedTime(ref LastAdvertMilliseconds, GetCurrentMilliseconds());
        if (!bStartup && millisecondsSinceLast <= InterstitialIntervalMinutes * MillisecondsPerMinute) return;
        if (!IsInterstitialReady())
        {
            RequestInterstitial();
            return;
        }
        LastAdvertMilliseconds = GetCurrentMilliseconds();
        Interstitial!.Show();
    }

    internal void ShowRewardedVideo()
    {
        RewardedVideoStartTime = QEL_GameView.GetCurrentSeconds(); // the game itself doesn't read it
        if (AreAdvertsDisabled || !IsOnline()) return;
        if (RewardedVideo is { IsReady: true }) RewardedVideo.Show();
        else RequestRewardedVideo();
    }

    // ---- Events of the adverts

    private void OnAdvertPictureEvent(AdvertEvent advertEvent)
    {
        switch (advertEvent)
        {
            case AdvertEvent.Opening:
                AdvertVisibilityChanged?.Invoke(true);
                break;
            case AdvertEvent.FailedToLoad:
                DiscardAdvertPicture();
                break;
            case AdvertEvent.Closed:
                AdvertVisibilityChanged?.Invoke(false);
                DiscardAdvertPicture();
                RequestInterstitial();
                break;
            case AdvertEvent.FailedToShow:
                DiscardAdvertPicture();
                RequestInterstitial();
                break;
        }
    }

    private void DiscardAdvertPicture()
    {
        Interstitial?.Destroy();
        IsInterstitialRequested = false;
    }

    // Some providers of videos raise RewardEarned before Closed, others after it. Both orders have to work.
    private void OnVideoEvent(AdvertEvent advertEvent)
    {
        switch (advertEvent)
        {
            case AdvertEvent.Loaded:
                IsRewardedVideoLoaded = true;
                break;
            case AdvertEvent.Opening:
                IsRewardEarned = false;
                AdvertVisibilityChanged?.Invoke(true);
                LastAdvertMilliseconds = GetCurrentMilliseconds();
                break;
            case AdvertEvent.RewardEarned:
                IsRewardEarned = true;
                RewardEarned?.Invoke("", 1);
                if (!IsRewardedVideoLoaded) RewardedVideoClosed?.Invoke(true);
                break;
            case AdvertEvent.Closed:
                LastAdvertMilliseconds = GetCurrentMilliseconds();
                IsRewardedVideoLoaded = false;
                AdvertVisibilityChanged?.Invoke(false);
                RewardedVideoClosed?.Invoke(IsRewardEarned);
                DiscardVideo();
                RequestRewardedVideo();
                break;
            case AdvertEvent.FailedToLoad or AdvertEvent.FailedToShow:
                IsRewardedVideoLoaded = false;
                DiscardVideo();
                break;
        }
    }

    private void DiscardVideo()
    {
        RewardedVideo?.Destroy();
        IsRewardedVideoRequested = false;
    }

    // ---- Settings from the server

    private IEnumerator<Wait> RequestServerSettings(string path)
    {
        yield return Wait.For(static () => Server.Address is not null); // null if there is no server
        WebReply reply = Web.Get(Server.Address + path);
        yield return reply.WaitUntilDone;
        if (reply.IsSuccess) ApplyServerSettings(reply.Text);
    }

    /// <summary>Applies the server's settings: up to six whole numbers, separated by spaces. Stops at the first invalid number.</summary>
    internal void ApplyServerSettings(string settingsText)
    {
        string[] fields = settingsText.Split(' ');
        if (!TableCell.TryParseInt(fields[0], out int number)) return;
        StartUpAdvertSetting = number;
        Preferences.Set(StartUpAdvertSettingKey, StartUpAdvertSetting);

        if (fields.Length < 2 || !TableCell.TryParseInt(fields[1], out number)) return;
        InterstitialIntervalMinutes = Math.Clamp(number, 0, MaxIntervalMinutes);
        Preferences.Set(InterstitialIntervalKey, InterstitialIntervalMinutes);

        if (fields.Length > 2)
        {
            if (!TableCell.TryParseInt(fields[2], out number)) return;
            QEL_GameView.SetVideoCooldownMinutes(Math.Clamp(number, 0, MaxIntervalMinutes));
        }
        if (fields.Length > 3)
        {
            if (!TableCell.TryParseInt(fields[3], out number)) return;
            FacebookSetting = number;
        }
        Preferences.Set(FacebookSettingKey, FacebookSetting);

        RatingSetting = 0;
        if (fields.Length > 4 && !TableCell.TryParseInt(fields[4], out RatingSetting)) return;
        if (fields.Length > 5 && TableCell.TryParseInt(fields[5], out number)) ConsentSetting = number;
    }
}

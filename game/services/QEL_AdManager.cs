using Engine;

namespace Game;

/// <summary>
/// Shows advert pictures and rewarded videos, and loads the next ones in advance. The server can change the minimum time between two pictures.
/// </summary>
public sealed partial class QEL_AdManager
{
    public const int DEF_INTERSHOWINTERVAL = 3, DEF_STARTUPAD = 1, DEF_STARTUPFB = 0;

    private const int MaxIntervalMinutes = 1440;
    private const double MillisecondsPerMinute = 60_000;

    /// <summary>
    /// Called when the player has watched a rewarded video to its end. The game ignores the parameters, which are the kind and the amount of the
    /// reward.
    /// </summary>
    public Action<string, double>? delegateRewardedVideoAd;

    /// <summary>Called when a rewarded video has been closed. The parameter is true if the player has watched the video to its end.</summary>
    public Action<bool>? delegateRewardedVideoAdClosed;

    /// <summary>Called with true when an advert opens, and with false when it has been closed.</summary>
    public Action<bool>? delegateAdView;

    public string kInetrShowIntervel = "kInetrShowIntervel", kInetrStartupAdShow = "kInetrStartupAdShow", kFBEnabled = "kisFBEnabled";

    /// <summary>The minimum time between two advert pictures, in minutes.</summary>
    public int interShowIntervel;

    public int startupAd, firstFBCheck, rateITVal, php_canShowGDPR;
    public double lastIntetAdShown, adStartedTime;
    public IAdvert? interstitial, rewardBasedVideo;
    public string andInterAdID = "", andRewardedAdID = "";
    public float fStartupAdTime = 3;
    public DateTime Jan1st2017 = new(2017, 1, 1, 0, 0, 0, DateTimeKind.Utc);
    public bool bRewardedVideoCompleted, bRewardedVideoAdLoaded, bRewardRequestad, bInterRequestad, bDisabledAd;

    public QEL_AdManager(string iosAppID, string andAppID, string? settingsPath, int adPosition)
    {
        startupAd = Preferences.GetNumber(kInetrStartupAdShow, DEF_STARTUPAD);
        interShowIntervel = Preferences.GetNumber(kInetrShowIntervel, DEF_INTERSHOWINTERVAL);
        firstFBCheck = Preferences.GetNumber(kFBEnabled, DEF_STARTUPFB);
        lastIntetAdShown = currentTimeMillis();
        if (settingsPath is not null) Coroutiner.StartCoroutine(RequestServerSettings(settingsPath));
    }

    public double currentTimeMillis() => (Clock.UtcNow - Jan1st2017).TotalMilliseconds;

    public bool isConnectedInternet() => Web.IsConnected;

    public void setRewardedVideoAdDelegate(Action<string, double>? reward, Action<bool>? closed)
    {
        delegateRewardedVideoAd = reward;
        delegateRewardedVideoAdClosed = closed;
    }

    // ---- Loading ahead of time

    public void initInterAdIDs(string iosID, string andID)
    {
        andInterAdID = andID;
        RequestInterstitial();
        ShowStartupAd();
    }

    public void initRewardAdIDs(string iosID, string andID)
    {
        andRewardedAdID = andID;
        RequestRewardBasedVideo();
    }

    public void RequestInterstitial()
    {
        if (bDisabledAd || bInterRequestad) return;
        interstitial = Services.Adverts.CreateInterstitial(andInterAdID);
        interstitial.EventRaised += OnAdvertPictureEvent;
        bInterRequestad = true;
        interstitial.Load();
    }

    /// <summary>Loads a rewarded video. Does nothing if one is already loaded or being loaded.</summary>
    public void RequestRewardBasedVideo()
    {
        if (bDisabledAd || bRewardRequestad) return;
        rewardBasedVideo = Services.Adverts.CreateRewardedVideo(andRewardedAdID);
        rewardBasedVideo.EventRaised += OnVideoEvent;
        bRewardRequestad = true;
        rewardBasedVideo.Load();
    }

    public bool isInterstitialAdAvailable() => interstitial is { IsReady: true };

    // ---- Showing

    /// <summary>Shows an advert picture a few seconds after the launch, when the game has been loaded.</summary>
    public void ShowStartupAd()
    {
        if (bDisabledAd || startupAd != 1) return;
        RequestInterstitial();
        Coroutiner.StartCoroutine(ShowAdvertAfterLaunch());
    }

    private IEnumerator<Wait> ShowAdvertAfterLaunch()
    {
        yield return Wait.Seconds(fStartupAdTime);
        if (QEL_GameView.CanIgnoreAdOnFirstInstall()) ShowInterstitial(true);
    }

    public void ShowInterstitial(bool bStartup)
    {
        if (bDisabledAd || !isConnectedInternet() || !QEL_GameView.pHero.bCanShowAdOnForeGround) return;
        double millisecondsSinceLast = StoredTime.GetElapsedTime(ref lastIntetAdShown, currentTimeMillis());
        if (!bStartup && millisecondsSinceLast <= interShowIntervel * MillisecondsPerMinute) return;
        if (!isInterstitialAdAvailable())
        {
            RequestInterstitial();
            return;
        }
        lastIntetAdShown = currentTimeMillis();
        interstitial!.Show();
    }

    public void ShowRewardBasedVideo()
    {
        adStartedTime = QEL_GameView.currentTimeSecs(); // the game itself doesn't read it
        if (bDisabledAd || !isConnectedInternet()) return;
        if (rewardBasedVideo is { IsReady: true }) rewardBasedVideo.Show();
        else RequestRewardBasedVideo();
    }

    // ---- Events of the adverts

    private void OnAdvertPictureEvent(AdvertEvent advertEvent)
    {
        switch (advertEvent)
        {
            case AdvertEvent.Opening:
                delegateAdView?.Invoke(true);
                break;
            case AdvertEvent.FailedToLoad:
                DiscardAdvertPicture();
                break;
            case AdvertEvent.Closed:
                delegateAdView?.Invoke(false);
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
        interstitial?.Destroy();
        bInterRequestad = false;
    }

    // Some providers of videos raise RewardEarned before Closed, others after it. Both orders have to work.
    private void OnVideoEvent(AdvertEvent advertEvent)
    {
        switch (advertEvent)
        {
            case AdvertEvent.Loaded:
                bRewardedVideoAdLoaded = true;
                break;
            case AdvertEvent.Opening:
                bRewardedVideoCompleted = false;
                delegateAdView?.Invoke(true);
                lastIntetAdShown = currentTimeMillis();
                break;
            case AdvertEvent.RewardEarned:
                bRewardedVideoCompleted = true;
                delegateRewardedVideoAd?.Invoke("", 1);
                if (!bRewardedVideoAdLoaded) delegateRewardedVideoAdClosed?.Invoke(true);
                break;
            case AdvertEvent.Closed:
                lastIntetAdShown = currentTimeMillis();
                bRewardedVideoAdLoaded = false;
                delegateAdView?.Invoke(false);
                delegateRewardedVideoAdClosed?.Invoke(bRewardedVideoCompleted);
                DiscardVideo();
                RequestRewardBasedVideo();
                break;
            case AdvertEvent.FailedToLoad or AdvertEvent.FailedToShow:
                bRewardedVideoAdLoaded = false;
                DiscardVideo();
                break;
        }
    }

    private void DiscardVideo()
    {
        rewardBasedVideo?.Destroy();
        bRewardRequestad = false;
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
        startupAd = number;
        Preferences.Set(kInetrStartupAdShow, startupAd);

        if (fields.Length < 2 || !TableCell.TryParseInt(fields[1], out number)) return;
        interShowIntervel = Math.Clamp(number, 0, MaxIntervalMinutes);
        Preferences.Set(kInetrShowIntervel, interShowIntervel);

        if (fields.Length > 2)
        {
            if (!TableCell.TryParseInt(fields[2], out number)) return;
            QEL_GameView.setRewardVideoTimeFromPhp(Math.Clamp(number, 0, MaxIntervalMinutes));
        }
        if (fields.Length > 3)
        {
            if (!TableCell.TryParseInt(fields[3], out number)) return;
            firstFBCheck = number;
        }
        Preferences.Set(kFBEnabled, firstFBCheck);

        rateITVal = 0;
        if (fields.Length > 4 && !TableCell.TryParseInt(fields[4], out rateITVal)) return;
        if (fields.Length > 5 && TableCell.TryParseInt(fields[5], out number)) php_canShowGDPR = number;
    }
}

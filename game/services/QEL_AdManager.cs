using Engine;

namespace Game;

/// <summary>
/// Keeps a picture and a film ready ahead of time, and lets no picture follow too soon on the one before. What the server
/// says about it counts from now on, or from the next launch.
/// </summary>
public sealed partial class QEL_AdManager
{
    public const int DEF_INTERSHOWINTERVAL = 3, DEF_STARTUPAD = 1, DEF_STARTUPFB = 0;

    private const int LongestWait = 1440; // minutes
    private const double MinuteInMilliseconds = 60_000;

    /// <summary>The film was seen to its end; its kind and worth say nothing here.</summary>
    public Action<string, double>? delegateRewardedVideoAd;

    /// <summary>The film is away; true when it was seen to its end.</summary>
    public Action<bool>? delegateRewardedVideoAdClosed;

    /// <summary>Something covers the screen, or no longer.</summary>
    public Action<bool>? delegateAdView;

    public string kInetrShowIntervel = "kInetrShowIntervel", kInetrStartupAdShow = "kInetrStartupAdShow", kFBEnabled = "kisFBEnabled";

    /// <summary>Minutes between two pictures.</summary>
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
        startupAd = Preferences.Number(kInetrStartupAdShow, DEF_STARTUPAD);
        interShowIntervel = Preferences.Number(kInetrShowIntervel, DEF_INTERSHOWINTERVAL);
        firstFBCheck = Preferences.Number(kFBEnabled, DEF_STARTUPFB);
        lastIntetAdShown = currentTimeMillis();
        if (settingsPath is not null) Coroutiner.StartCoroutine(readSettings(settingsPath));
    }

    public double currentTimeMillis() => (Clock.UtcNow - Jan1st2017).TotalMilliseconds;

    public bool isConnectedInternet() => Web.Connected;

    public void setRewardedVideoAdDelegate(Action<string, double>? reward, Action<bool>? closed) =>
        (delegateRewardedVideoAd, delegateRewardedVideoAdClosed) = (reward, closed);

    // ---- Ready ahead of time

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
        interstitial = Services.Adverts.Interstitial(andInterAdID);
        interstitial.Told += hearOfPicture;
        bInterRequestad = true;
        interstitial.Load();
    }

    public void RequestRewardBasedVideo()
    {
        if (bDisabledAd || bRewardRequestad) return;
        rewardBasedVideo = Services.Adverts.RewardedVideo(andRewardedAdID);
        rewardBasedVideo.Told += hearOfFilm;
        bRewardRequestad = true;
        rewardBasedVideo.Load();
    }

    public bool isInterstitialAdAvailable() => interstitial is { Ready: true };

    // ---- Shown

    /// <summary>The one of the start waits until the game has settled.</summary>
    public void ShowStartupAd()
    {
        if (bDisabledAd || startupAd != 1) return;
        RequestInterstitial();
        Coroutiner.StartCoroutine(showAfterStart());
    }

    private IEnumerator<Wait> showAfterStart()
    {
        yield return Wait.Seconds(fStartupAdTime);
        if (QEL_GameView.CanIgnoreAdOnFirstInstall()) ShowInterstitial(true);
    }

    public void ShowInterstitial(bool bStartup)
    {
        if (bDisabledAd || !isConnectedInternet() || !QEL_GameView.pHero.bCanShowAdOnForeGround) return;
        double since = StoredMoment.Ago(ref lastIntetAdShown, currentTimeMillis());
        if (!bStartup && since <= interShowIntervel * MinuteInMilliseconds) return;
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
        if (rewardBasedVideo is { Ready: true }) rewardBasedVideo.Show();
        else RequestRewardBasedVideo();
    }

    // ---- What happens to them

    private void hearOfPicture(AdvertNews news)
    {
        switch (news)
        {
            case AdvertNews.Opening:
                delegateAdView?.Invoke(true);
                break;
            case AdvertNews.FailedToLoad:
                dropPicture();
                break;
            case AdvertNews.Closed:
                delegateAdView?.Invoke(false);
                dropPicture();
                RequestInterstitial();
                break;
            case AdvertNews.FailedToShow:
                dropPicture();
                RequestInterstitial();
                break;
        }
    }

    private void dropPicture()
    {
        interstitial?.Destroy();
        bInterRequestad = false;
    }

    // Being paid and being closed may come in either order.
    private void hearOfFilm(AdvertNews news)
    {
        switch (news)
        {
            case AdvertNews.Loaded:
                bRewardedVideoAdLoaded = true;
                break;
            case AdvertNews.Opening:
                bRewardedVideoCompleted = false;
                delegateAdView?.Invoke(true);
                lastIntetAdShown = currentTimeMillis();
                break;
            case AdvertNews.Earned:
                bRewardedVideoCompleted = true;
                delegateRewardedVideoAd?.Invoke("", 1);
                if (!bRewardedVideoAdLoaded) delegateRewardedVideoAdClosed?.Invoke(true);
                break;
            case AdvertNews.Closed:
                lastIntetAdShown = currentTimeMillis();
                bRewardedVideoAdLoaded = false;
                delegateAdView?.Invoke(false);
                delegateRewardedVideoAdClosed?.Invoke(bRewardedVideoCompleted);
                dropFilm();
                RequestRewardBasedVideo();
                break;
            case AdvertNews.FailedToLoad or AdvertNews.FailedToShow:
                bRewardedVideoAdLoaded = false;
                dropFilm();
                break;
        }
    }

    private void dropFilm()
    {
        rewardBasedVideo?.Destroy();
        bRewardRequestad = false;
    }

    // ---- What the server says about it

    private IEnumerator<Wait> readSettings(string path)
    {
        yield return Wait.For(static () => Server.Address is not null); // the game's own comes up a moment after the game
        WebReply reply = Web.Get(Server.Address + path);
        yield return reply.Arrival;
        if (reply.Good) takeSettings(reply.Text);
    }

    /// <summary>Up to six whole numbers. The first that is none ends it; what stands before it holds.</summary>
    internal void takeSettings(string text)
    {
        string[] fields = text.Split(' ');
        if (!Tables.Whole(fields[0], out int value)) return;
        Preferences.Set(kInetrStartupAdShow, startupAd = value);

        if (fields.Length < 2 || !Tables.Whole(fields[1], out value)) return;
        Preferences.Set(kInetrShowIntervel, interShowIntervel = Math.Clamp(value, 0, LongestWait));

        if (fields.Length > 2)
        {
            if (!Tables.Whole(fields[2], out value)) return;
            QEL_GameView.setRewardVideoTimeFromPhp(Math.Clamp(value, 0, LongestWait));
        }
        if (fields.Length > 3)
        {
            if (!Tables.Whole(fields[3], out value)) return;
            firstFBCheck = value;
        }
        Preferences.Set(kFBEnabled, firstFBCheck);

        rateITVal = 0;
        if (fields.Length > 4 && !Tables.Whole(fields[4], out rateITVal)) return;
        if (fields.Length > 5 && Tables.Whole(fields[5], out value)) php_canShowGDPR = value;
    }
}

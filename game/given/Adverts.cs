/*
 * Connects a second set of names for adverts to the state and methods of Adverts. Ref members
 * write straight into that state, and several flags appear as numbers instead of bools. The
 * methods that initialize interstitials and rewarded videos pass on only the Android ID. A panel
 * advert is a web page instead, shown in a view of its own, and needs its URL from initPanelAdURL
 * first.
 */
using Engine;
namespace Game;

public sealed partial class Adverts
{
    public static string outputMessage = "";
    public string iosBannerAdID = "", andBannerAdID = "", iosPanelAdUrl = "", andPanelAdUrl = "";
    public WebPageView? pWebViewObj;

    public string iosInterAdID => GameView.Instance.sIOSInterID;
    public string iosRewardedAdID => GameView.Instance.sIOSRewardID;
    /// <summary>
    /// Read once, when the object is created. A later change of the preference doesn't reach this
    /// field.
    /// </summary>
    public int firstFBCheck = Preferences.GetNumber("kisFBEnabled", DEF_STARTUPFB);
    public double adStartedTime;
    public DateTime Jan1st2017 = ServerRequests.Jan1st2017;

    public static void Log(string message) { }
    public void setAdViewDelegate(Action<bool>? view) => AdvertVisibilityChanged = view;

    public void loadReqRewardBasedVideo()
    {
        // A video that is already loaded is kept, so this can be called repeatedly without
        // requesting another one.
        if (!IsRewardedVideoLoaded) RequestRewardedVideo();
    }

    public bool isRewardBasedVideoAvailable() => IsRewardedVideoLoaded;
    public void initPanelAdURL(string iosUrl, string andUrl, string closeButton) => (iosPanelAdUrl, andPanelAdUrl) = (iosUrl, andUrl);
    /// <summary>
    /// The view is created at the first call and kept for the next ones. The URL is empty until
    /// initPanelAdURL has set it.
    /// </summary>
    public void ShowPanelAds() => CoroutineRunner.StartCoroutine((pWebViewObj ??= new()).LoadUrl(andPanelAdUrl));
    public void OnClosePanelAdView() => pWebViewObj?.Close();
    /// <summary>
    /// The comparison turns a missing view into false, so no app counts as installed before a view
    /// exists.
    /// </summary>
    public bool isInstalledApp(string packageId) => pWebViewObj?.isInstalledApp(packageId) == true;

    // ---- services/Adverts.cs

    public const int DEF_INTERSHOWINTERVAL = DefaultInterstitialIntervalMinutes;
    public const int DEF_STARTUPAD = DefaultStartUpAdvertSetting;
    public const int DEF_STARTUPFB = 0;

    public Action<string, double>? delegateRewardedVideoAd
    {
        get;
        set
        {
            field = value;
            // RewardEarned takes no arguments, so a wrapper supplies an empty text and the amount
            // 1. Null must stay null, because a wrapper around it would fail when the reward is
            // earned.
            RewardEarned = value is null ? null : () => value("", 1);
        }
    }

    public ref Action<bool>? delegateRewardedVideoAdClosed => ref RewardedVideoClosed;
    public ref Action<bool>? delegateAdView => ref AdvertVisibilityChanged;
    public string kInetrShowIntervel = InterstitialIntervalKey, kInetrStartupAdShow = StartUpAdvertKey, kFBEnabled = "kisFBEnabled";
    public ref int interShowIntervel => ref interstitialIntervalMinutes;
    /// <summary>
    /// The setters of these three flags convert differently. The value 2 turns startupAd off but
    /// rateITVal and php_canShowGDPR on, and -1 turns on only rateITVal.
    /// </summary>
    public int startupAd { get => hasStartUpAdvert ? 1 : 0; set => hasStartUpAdvert = value == 1; }
    public int rateITVal { get => ExplainsRatingPage ? 1 : 0; set => ExplainsRatingPage = value != 0; }
    public int php_canShowGDPR { get => IsConsentRequired ? 1 : 0; set => IsConsentRequired = value > 0; }
    public ref double lastIntetAdShown => ref lastAdvertMilliseconds;
    public ref IAdvert? interstitial => ref advertPicture;
    public ref IAdvert? rewardBasedVideo => ref rewardedVideo;
    public ref string andInterAdID => ref interstitialAdUnitId;
    public ref string andRewardedAdID => ref rewardedVideoAdUnitId;
    public float fStartupAdTime = StartUpAdvertDelaySeconds;
    public ref bool bRewardedVideoCompleted => ref isRewardEarned;
    public ref bool bRewardedVideoAdLoaded => ref isRewardedVideoLoaded;
    public ref bool bRewardRequestad => ref isRewardedVideoRequested;
    public ref bool bInterRequestad => ref isInterstitialRequested;
    public ref bool bDisabledAd => ref AreAdvertsDisabled;
    public double currentTimeMillis() => CurrentTime.GetMillisecondsSince2017();
    public bool isConnectedInternet() => Web.IsConnected;
    /// <summary>
    /// Assigns the reward callback through its property, not to a field, so that RewardEarned is
    /// renewed as well.
    /// </summary>
    public void setRewardedVideoAdDelegate(Action<string, double>? reward, Action<bool>? closed) =>
        (delegateRewardedVideoAd, RewardedVideoClosed) = (reward, closed);

    public void initInterAdIDs(string iosID, string andID) => InitializeInterstitials(andID);
    public void initRewardAdIDs(string iosID, string andID) => InitializeRewardedVideos(andID);
    public void RequestRewardBasedVideo() => RequestRewardedVideo();
    public bool isInterstitialAdAvailable() => IsInterstitialReady();
    public void ShowStartupAd() => ShowStartUpAdvert();
    public void ShowRewardBasedVideo() => ShowRewardedVideo();
}

/*
 * Offers interstitials, rewarded videos and panel adverts under a second set of names. Most
 * members pass straight through to the manager's own variables and methods. The panel adverts are
 * handled here: initPanelAdURL stores the addresses, ShowPanelAds opens one in a web view that it
 * creates when needed, and OnClosePanelAdView closes it.
 */
using Engine;
namespace Game;

public sealed partial class QEL_AdManager
{
    public static string outputMessage = "";
    public string iosBannerAdID = "", andBannerAdID = "", iosPanelAdUrl = "", andPanelAdUrl = "";
    /// <summary>
    /// Null until ShowPanelAds creates it or a caller assigns one; later calls reuse the same view.
    /// </summary>
    public webView? pWebViewObj;

    /// <summary>
    /// Read from the game view on each call, so GameView's instance has to exist by then. The
    /// Android IDs are variables of this class instead.
    /// </summary>
    public string iosInterAdID => QEL_GameView.Instance.IosInterstitialId;
    public string iosRewardedAdID => QEL_GameView.Instance.IosRewardedVideoId;

    /// <summary>
    /// Does nothing, so messages passed here appear nowhere.
    /// </summary>
    public static void Log(string message) { }
    /// <summary>
    /// Replaces the current handler instead of adding to it; null removes it. A caller who wants to
    /// keep existing handlers can use += on delegateAdView.
    /// </summary>
    public void setAdViewDelegate(Action<bool>? view) => AdvertVisibilityChanged = view;

    public void loadReqRewardBasedVideo()
    {
        // A video that is already loaded is kept, so calling this repeatedly doesn't request
        // another one on top of it.
        if (!IsRewardedVideoLoaded) RequestRewardedVideo();
    }

    public bool isRewardBasedVideoAvailable() => IsRewardedVideoLoaded;
    public void initPanelAdURL(string iosUrl, string andUrl, string closeButton) => (iosPanelAdUrl, andPanelAdUrl) = (iosUrl, andUrl);
    /// <summary>
    /// Call initPanelAdURL first, because the address is read here, at the moment of the call.
    /// Loading runs as a coroutine, so the page may not be there yet when this method returns.
    /// </summary>
    public void ShowPanelAds() => Coroutiner.StartCoroutine((pWebViewObj ??= new()).LoadUrl(andPanelAdUrl));
    public void OnClosePanelAdView() => pWebViewObj?.Close();
    /// <summary>
    /// Without a web view the call yields null, and null == true is false. Until a view exists, an
    /// app therefore counts as not installed, even if it is on the device.
    /// </summary>
    public bool isInstalledApp(string packageId) => pWebViewObj?.isInstalledApp(packageId) == true;

    // ---- services/QEL_AdManager.cs

    public const int DEF_INTERSHOWINTERVAL = DefaultInterstitialIntervalMinutes;
    public const int DEF_STARTUPAD = DefaultStartUpAdvertSetting;
    public const int DEF_STARTUPFB = DefaultFacebookSetting;
    /// <summary>
    /// Because the delegate is returned by reference, callers can add a handler with +=, remove one
    /// with -= or replace them all with =.
    /// </summary>
    public ref Action<string, double>? delegateRewardedVideoAd => ref RewardEarned;
    public ref Action<bool>? delegateRewardedVideoAdClosed => ref RewardedVideoClosed;
    public ref Action<bool>? delegateAdView => ref AdvertVisibilityChanged;
    public ref string kInetrShowIntervel => ref InterstitialIntervalKey;
    public ref string kInetrStartupAdShow => ref StartUpAdvertSettingKey;
    public ref string kFBEnabled => ref FacebookSettingKey;
    public ref int interShowIntervel => ref InterstitialIntervalMinutes;
    public ref int startupAd => ref StartUpAdvertSetting;
    public ref int firstFBCheck => ref FacebookSetting;
    public ref int rateITVal => ref RatingSetting;
    public ref int php_canShowGDPR => ref ConsentSetting;
    public ref double lastIntetAdShown => ref LastAdvertMilliseconds;
    public ref double adStartedTime => ref RewardedVideoStartTime;
    public ref IAdvert? interstitial => ref Interstitial;
    public ref IAdvert? rewardBasedVideo => ref RewardedVideo;
    public ref string andInterAdID => ref InterstitialAdUnitId;
    public ref string andRewardedAdID => ref RewardedVideoAdUnitId;
    public ref float fStartupAdTime => ref StartUpAdvertDelaySeconds;
    public ref bool bRewardedVideoCompleted => ref IsRewardEarned;
    public ref bool bRewardedVideoAdLoaded => ref IsRewardedVideoLoaded;
    public ref bool bRewardRequestad => ref IsRewardedVideoRequested;
    public ref bool bInterRequestad => ref IsInterstitialRequested;
    public ref bool bDisabledAd => ref AreAdvertsDisabled;
    public double currentTimeMillis() => GetCurrentMilliseconds();
    public bool isConnectedInternet() => IsOnline();
    public void setRewardedVideoAdDelegate(Action<string, double>? reward, Action<bool>? closed) => SetRewardedVideoHandlers(reward, closed);
    public void initInterAdIDs(string iosID, string andID) => InitializeInterstitials(iosID, andID);
    public void initRewardAdIDs(string iosID, string andID) => InitializeRewardedVideos(iosID, andID);
    public void RequestRewardBasedVideo() => RequestRewardedVideo();
    public bool isInterstitialAdAvailable() => IsInterstitialReady();
    public void ShowStartupAd() => ShowStartUpAdvert();
    public void ShowRewardBasedVideo() => ShowRewardedVideo();
}

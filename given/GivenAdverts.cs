/*
 * Maps another set of advert names onto the game's Adverts object, so that callers can use them as
 * if Adverts declared them. Where Adverts has a matching member, the call or reference goes there,
 * through Private if it can't be named directly. Values without a counterpart live in a State
 * object per Adverts instance, created on first use. Numbers that stand for switches are converted
 * to and from bool on the way.
 */
using System.Runtime.CompilerServices;
using Engine;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

public static class GivenAdverts
{
    private static Screens Screens => PelloranGame.CurrentOrUnused.Screens;

    extension(Adverts adverts)
    {
        // Refers to the private static field of the same name, so the text is shared by the whole
        // program and not kept per Adverts.
        public static ref string outputMessage => ref outputMessage;
        public ref string iosBannerAdID => ref GetState(adverts).iosBannerAdID;
        public ref string andBannerAdID => ref GetState(adverts).andBannerAdID;
        public ref string iosPanelAdUrl => ref GetState(adverts).iosPanelAdUrl;
        public ref string andPanelAdUrl => ref GetState(adverts).andPanelAdUrl;
        public ref WebPageView pWebViewObj => ref GetState(adverts).pWebViewObj;

        // Comes from Screens, not from the State, and has no setter, so initInterAdIDs doesn't
        // change it.
        public string iosInterAdID => Screens.sIOSInterID;
        public string iosRewardedAdID => Screens.sIOSRewardID;
        public ref int firstFBCheck => ref GetState(adverts).firstFBCheck;
        public ref double adStartedTime => ref GetState(adverts).adStartedTime;
        public ref DateTime Jan1st2017 => ref GetState(adverts).Jan1st2017;

        public static void Log(string message) { }
        // Replaces the handler instead of adding to it, so the previous one is no longer told;
        // null removes it. This is the same field as delegateAdView.
        public void setAdViewDelegate(Action<bool>? view) => Private.AdvertVisibilityChanged(adverts) = view;

        public void loadReqRewardBasedVideo()
        {
            // Asks for a video only when none is loaded, whereas RequestRewardBasedVideo forwards
            // the request regardless.
            if (!adverts.IsRewardedVideoLoaded) adverts.RequestRewardedVideo();
        }

        public bool isRewardBasedVideoAvailable() => adverts.IsRewardedVideoLoaded;
        // The closeButton argument is ignored. Call this before ShowPanelAds, which loads the
        // address stored here as andPanelAdUrl.
        public void initPanelAdURL(string iosUrl, string andUrl, string closeButton) =>
            (adverts.iosPanelAdUrl, adverts.andPanelAdUrl) = (iosUrl, andUrl);
        public void ShowPanelAds() => CoroutineRunner.StartCoroutine(adverts.pWebViewObj.LoadUrl(adverts.andPanelAdUrl));
        public void OnClosePanelAdView() => adverts.pWebViewObj.Close();
        public bool isInstalledApp(string packageId) => adverts.pWebViewObj.isInstalledApp(packageId);

        // ---- screens/online/adverts/Adverts.cs

        public static int DEF_INTERSHOWINTERVAL => Adverts.DefaultInterstitialIntervalMinutes;
        public static int DEF_STARTUPAD => Adverts.DefaultStartUpAdvertSetting;
        public static int DEF_STARTUPFB => 0;

        public Action<string, double>? delegateRewardedVideoAd
        {
            // Returns the delegate as it was assigned, since Adverts only holds a parameterless
            // wrapper from which it couldn't be recovered.
            get => GetState(adverts).delegateRewardedVideoAd;
            set
            {
                GetState(adverts).delegateRewardedVideoAd = value;
                // RewardEarned takes no arguments, so the wrapper supplies an empty text and the
                // number 1. Null must clear the field too: a wrapper around null would throw when
                // the reward is earned.
                Private.RewardEarned(adverts) = value is null ? null : () => value("", 1);
            }
        }

        public ref Action<bool>? delegateRewardedVideoAdClosed => ref Private.RewardedVideoClosed(adverts);
        public ref Action<bool>? delegateAdView => ref Private.AdvertVisibilityChanged(adverts);
        public ref string kInetrShowIntervel => ref GetState(adverts).kInetrShowIntervel;
        public ref string kInetrStartupAdShow => ref GetState(adverts).kInetrStartupAdShow;
        public ref string kFBEnabled => ref GetState(adverts).kFBEnabled;
        public ref int interShowIntervel => ref Private.interstitialIntervalMinutes(adverts);
        // The three switches treat numbers differently: here 1 alone means on, rateITVal accepts
        // any number but 0, and php_canShowGDPR needs one above 0. So 2 gives true for the last
        // two, and -1 for rateITVal alone. Reading returns 1 or 0, not the number assigned.
        public int startupAd { get => Private.showsStartUpAdvert(adverts) ? 1 : 0; set => Private.showsStartUpAdvert(adverts) = value == 1; }
        public int rateITVal { get => adverts.ShowsTextBeforeRatingPage ? 1 : 0; set => Private.ShowsTextBeforeRatingPage(adverts) = value != 0; }
        public int php_canShowGDPR { get => adverts.IsAnalyticsConsentRequired ? 1 : 0; set => Private.IsAnalyticsConsentRequired(adverts) = value > 0; }
        public ref double lastIntetAdShown => ref Private.lastAdvertTimeMilliseconds(adverts);
        public ref IAdvert? interstitial => ref Private.interstitial(adverts);
        public ref IAdvert? rewardBasedVideo => ref Private.rewardedVideo(adverts);
        public ref string andInterAdID => ref Private.interstitialAdUnitId(adverts);
        public ref string andRewardedAdID => ref Private.rewardedVideoAdUnitId(adverts);
        public ref float fStartupAdTime => ref GetState(adverts).fStartupAdTime;
        public ref bool bRewardedVideoCompleted => ref Private.isRewardEarned(adverts);
        public ref bool bRewardedVideoAdLoaded => ref Private.IsRewardedVideoLoaded(adverts);
        public ref bool bRewardRequestad => ref Private.isRewardedVideoRequested(adverts);
        public ref bool bInterRequestad => ref Private.isInterstitialRequested(adverts);
        public ref bool bDisabledAd => ref adverts.AreAdvertsDisabled;
        public double currentTimeMillis() => Private.GetMillisecondsSince2017(null);
        public bool isConnectedInternet() => Web.IsConnected;
        // Assigns the reward through the property, so that the wrapper is built, but the closing
        // handler directly, as its signature already fits.
        public void setRewardedVideoAdDelegate(Action<string, double>? reward, Action<bool>? closed) =>
            (adverts.delegateRewardedVideoAd, Private.RewardedVideoClosed(adverts)) = (reward, closed);

        // The iosID argument is ignored, here and in initRewardAdIDs.
        public void initInterAdIDs(string iosID, string andID) => adverts.InitializeInterstitials(andID);
        public void initRewardAdIDs(string iosID, string andID) => adverts.InitializeRewardedVideos(andID);
        public void RequestRewardBasedVideo() => adverts.RequestRewardedVideo();
        public bool isInterstitialAdAvailable() => adverts.IsInterstitialReady();
        public void ShowStartupAd() => Private.ShowStartUpAdvert(adverts);
        public void ShowRewardBasedVideo() => adverts.ShowRewardedVideo();
    }

    private static string outputMessage = "";

    private sealed class State
    {
        public string iosBannerAdID = "", andBannerAdID = "", iosPanelAdUrl = "", andPanelAdUrl = "";
        public WebPageView pWebViewObj = new();
        /// <summary>
        /// Read from the preferences once, when the first access to a member kept in State creates
        /// it; a later change of the preference isn't seen here.
        /// </summary>
        public int firstFBCheck = Preferences.GetNumber("kisFBEnabled", Adverts.DEF_STARTUPFB);
        public double adStartedTime;
        public DateTime Jan1st2017 = ServerRequests.Jan1st2017;
        public Action<string, double>? delegateRewardedVideoAd;
        /// <summary>
        /// Starts as copies of the key names and, below, of the delay: assigning them changes this
        /// State, not the Adverts members they come from.
        /// </summary>
        public string kInetrShowIntervel = Adverts.InterstitialIntervalKey, kInetrStartupAdShow = Adverts.StartUpAdvertKey, kFBEnabled = "kisFBEnabled";
        public float fStartupAdTime = Adverts.StartUpAdvertDelaySeconds;
    }

    /// <summary>
    /// Entries hold their Adverts weakly, so the table doesn't keep it alive, and the State lives
    /// as long as it does.
    /// </summary>
    private static readonly ConditionalWeakTable<Adverts, State> states = [];
    private static State GetState(Adverts adverts) => states.GetOrCreateValue(adverts);

    /// <summary>
    /// Each accessor binds at run time by its method name, or by Name where given, and the types
    /// must match exactly. Auto-properties need Name because their storage has a generated name.
    /// Renaming or retyping such a member in Adverts still compiles but throws at the first use
    /// here.
    /// </summary>
    private static class Private
    {
        [UnsafeAccessor(Field)] public static extern ref IAdvert? interstitial(Adverts owner);
        [UnsafeAccessor(Field)] public static extern ref Action<bool>? AdvertVisibilityChanged(Adverts owner);
        [UnsafeAccessor(Field, Name = "<ShowsTextBeforeRatingPage>k__BackingField")] public static extern ref bool ShowsTextBeforeRatingPage(Adverts owner);
        /// <summary>
        /// For a static method the parameter only names the declaring type, so null is passed.
        /// </summary>
        [UnsafeAccessor(StaticMethod)] public static extern double GetMillisecondsSince2017(Adverts? type);
        [UnsafeAccessor(Field)] public static extern ref bool showsStartUpAdvert(Adverts owner);
        [UnsafeAccessor(Field)] public static extern ref string interstitialAdUnitId(Adverts owner);
        [UnsafeAccessor(Field)] public static extern ref int interstitialIntervalMinutes(Adverts owner);
        [UnsafeAccessor(Field, Name = "<IsAnalyticsConsentRequired>k__BackingField")] public static extern ref bool IsAnalyticsConsentRequired(Adverts owner);
        [UnsafeAccessor(Field)] public static extern ref bool isInterstitialRequested(Adverts owner);
        [UnsafeAccessor(Field)] public static extern ref bool isRewardEarned(Adverts owner);
        [UnsafeAccessor(Field, Name = "<IsRewardedVideoLoaded>k__BackingField")] public static extern ref bool IsRewardedVideoLoaded(Adverts owner);
        [UnsafeAccessor(Field)] public static extern ref bool isRewardedVideoRequested(Adverts owner);
        [UnsafeAccessor(Field)] public static extern ref double lastAdvertTimeMilliseconds(Adverts owner);
        [UnsafeAccessor(Field)] public static extern ref Action? RewardEarned(Adverts owner);
        [UnsafeAccessor(Field)] public static extern ref IAdvert? rewardedVideo(Adverts owner);
        [UnsafeAccessor(Field)] public static extern ref string rewardedVideoAdUnitId(Adverts owner);
        [UnsafeAccessor(Field)] public static extern ref Action<bool>? RewardedVideoClosed(Adverts owner);
        [UnsafeAccessor(Method)] public static extern void ShowStartUpAdvert(Adverts owner);
    }
}

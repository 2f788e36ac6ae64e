namespace Game;

public sealed partial class QEL_AdManager
{
    public static string outputMessage = "";
    public string iosBannerAdID = "", andBannerAdID = "", iosPanelAdUrl = "", andPanelAdUrl = "";
    public webView? pWebViewObj;

    public string iosInterAdID => QEL_GameView.inst.sIOSInterID;
    public string iosRewardedAdID => QEL_GameView.inst.sIOSRewardID;

    public static void Log(string message) { }
    public void setAdViewDelegate(Action<bool>? view) => delegateAdView = view;

    public void loadReqRewardBasedVideo()
    {
        if (!bRewardedVideoAdLoaded) RequestRewardBasedVideo();
    }

    public bool isRewardBasedVideoAvailable() => bRewardedVideoAdLoaded;
    public void initPanelAdURL(string iosUrl, string andUrl, string closeButton) => (iosPanelAdUrl, andPanelAdUrl) = (iosUrl, andUrl);
    public void ShowPanelAds() => Coroutiner.StartCoroutine((pWebViewObj ??= new()).LoadUrl(andPanelAdUrl));
    public void OnClosePanelAdView() => pWebViewObj?.OnClose();
    public bool isInstalledApp(string packageId) => pWebViewObj?.isInstalledApp(packageId) == true;
}

using Engine;

namespace Game;

// Adverts, notifications, analytics, remote settings: not there yet, and the game plays without them.

[Awaited]
public sealed class QEL_AdManager
{
    public bool bRewardedVideoAdLoaded;
    public long adStartedTime;

    public void RequestRewardBasedVideo() { }
    public void ShowRewardBasedVideo() { }
    public bool isInterstitialAdAvailable() => false;
    public void RequestInterstitial() { }
    public void ShowInterstitial(bool bStartup) { }
}

[Awaited]
public sealed class QEL_AndroidLocalNotificationManager
{
    private static readonly QEL_AndroidLocalNotificationManager one = new();

    public static QEL_AndroidLocalNotificationManager getInstance() => one;
    public void onPause() { }
    public void onResume() { }
}

[Awaited] public sealed class QEL_Textures;
[Awaited] public sealed class QEL_Lable;

public sealed partial class QEL_GameView
{
    [Awaited] public static bool CanIgnoreAdOnFirstInstall() => false;

    /// <summary>Whether there are videos that pay. Until then their buttons are hidden.</summary>
    [Awaited] internal static bool VideosPay => false;

    /// <summary>How long until the next video may pay, "mm:ss".</summary>
    [Awaited] public static string getRewardedVideoTimeIntervel() => "00:00";
}

public sealed partial class QEL_Hero
{
    [Awaited] public void cancelAllNotification() { }
    [Awaited] public void Game_Notification() { }
    [Awaited] public void post_Analytics_Screen_Button_Datas(string screenName, string buttonName, bool bHasParameters) { }
    [Awaited] public void post_Analytics_Popup(string popupName) { }
    [Awaited] public void post_Analytics_CharacterPurchase(int CharIdx) { }
    [Awaited] public void post_Analytics_GameUI_Tap(string screenName, string buttonName) { }
    [Awaited] public void post_Analytics_EndlessRun(int RobberIdx) { }
    [Awaited] public void post_Analytics_FpsGameOpen(int fps) { }
    [Awaited] public void post_Analytics_Missions(int levelID, string missionName, int attempts) { }
    [Awaited] public void post_Analytics_DailyChallenge(int day, string difficulty) { }
    [Awaited] public void post_Analytics_FpsGameAvg(float fps) { }
    [Awaited] public void post_Analytics_Performance(int fps, int graphics) { }

    /// <summary>Without a service the local values hold.</summary>
    [Awaited] public void SetRemoteConfigValueonHomeScreen() => (fps_low, fps_medium) = (32, 50);
}

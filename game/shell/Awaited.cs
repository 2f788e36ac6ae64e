using Engine;

namespace Game;

// Adverts, notifications, analytics, remote settings: not there yet, and the game plays without them.

[Awaited]
public sealed class QEL_AdManager
{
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
[Awaited] public sealed class QEL_CollectionAnim : Component;

/// <summary>The panels of a run's display, by their numbers.</summary>
[Awaited]
public static class CanvasManager
{
    public static void enableCanvas(int canvasObjEnum, bool val) { }
    public static bool isCanvasEnabled(int canvasObjEnum) => false;
}

public sealed partial class QEL_GameView
{
    // Widgets of a run's display, found with their panels.
    public static Image? Single_TargetImg, Double_TargetImg1, Double_TargetImg2, Triple_TargetImg1, Triple_TargetImg2, Triple_TargetImg3;
    public static Image? SplPowerIcon1, SplPowerIcon2, SplPowerIcon3, EnemyFaceImg;
    public static Text? SplPowerTimeText1, SplPowerTimeText2, SplPowerTimeText3;
    public static Widget? SplPowerIcon1Rect, SplPowerIcon2Rect, SplPowerIcon3Rect;

    public static SceneObject? DistanceExceedCanvas, SaveMeAlertCanvas;
    public static Rect rect_BB_DirMapEnemy;
    public static int nSizeDistanceExceeded;
    public static float fCatchMode_StartTime, fChaseLockAlert_StartTime;
    public static bool bChaseLockedAlert, bGameUpdateAlert;

    [Awaited] public static bool CanIgnoreAdOnFirstInstall() => false;

    /// <summary>A text that can be set from afar. Without a service its local value holds.</summary>
    [Awaited] public static string RemoteGetStringValue(string key) => FirebaseDefaults.GetValueOrDefault(key) as string ?? "";
}

public sealed partial class QEL_Hero
{
    [Awaited] public void cancelAllNotification() { }
    [Awaited] public void Game_Notification() { }
    [Awaited] public bool isConnectedInternet() => false;
    [Awaited] public void post_Analytics_Screen_Button_Datas(string screenName, string buttonName, bool bHasParameters) { }
    [Awaited] public void post_Analytics_FpsGameOpen(int fps) { }
    [Awaited] public void post_Analytics_FpsGameAvg(float fps) { }
    [Awaited] public void post_Analytics_Performance(int fps, int graphics) { }

    /// <summary>Without a service the local values hold.</summary>
    [Awaited] public void SetRemoteConfigValueonHomeScreen() => (fps_low, fps_medium) = (32, 50);
}

using Engine;

namespace Game;

/// <summary>The home screen: what the player has, and the ways into a run.</summary>
public sealed partial class HomeScreenManager : Component
{
    private const float ToastSeconds = 2.5f, FadeSeconds = 0.5f, HandWaits = 5;

    private Text message = null!;
    private Image toast = null!;
    private SceneObject missionHand = null!, chaseHand = null!;
    private float toastSince = float.NegativeInfinity, shownSince;

    private static QEL_Hero Hero => QEL_GameView.pHero;

    /// <summary>Asks whether to use the progress that came from another installation.</summary>
    [Awaited] public static SceneObject? DataLoad_Alert => null;

    public override void Created()
    {
        (toast, message) = (Object.Widget<Image>("UnlockToast"), Object.Widget<Text>("UnlockToast/Message"));
        (missionHand, chaseHand) = (Object.Widget("HandTapAnimationMission"), Object.Widget("HandTapAnimationChase"));
    }

    public override void Shown()
    {
        toast.Object.Active = missionHand.Active = chaseHand.Active = false;
        shownSince = QEL_Hero.Now;
    }

    public override void FrameStep()
    {
        float shown = QEL_Hero.Now - toastSince;
        if (toast.Object.Active) toast.Alpha = Math.Clamp((ToastSeconds - shown) / FadeSeconds, 0, 1);
        if (shown > ToastSeconds) toast.Object.Active = false;
        pointAtNews();
    }

    // Whoever doesn't know where to begin is shown the way.
    private void pointAtNews()
    {
        bool waits = QEL_Hero.Now - shownSince > HandWaits && QEL_GameView.NoMoreLivesCanvas is not { Shown: true };
        missionHand.Active = waits && Hero.nMissionNewBadge == 0;
        chaseHand.Active = waits && Hero is { nMissionNewBadge: 1, nChaseNewBadge: 0 };
    }

    // ---- The ways into a run

    /// <summary>Open once the lessons are done.</summary>
    public void HS_ChaseBtn()
    {
        click();
        if (Hero.nTutorial != 1) tellLocked(QEL_Constants.Complete5Levels);
        else if (Hero.nChaseTotAttemps >= QEL_Hero.FreeChases && !QEL_GameView.canPlayGameUsingLife()) QEL_GameView.NoMoLiveAlertScreen();
        else
        {
            Object.Active = false;
            QEL_GameView.Chase_ButtonEvents();
        }
    }

    /// <summary>The map will let him choose; until then the newest level begins.</summary>
    [Awaited]
    public void HS_Missions()
    {
        click();
        int level = QEL_GameView.pMapObj.getUnlockedLevel();
        if (QEL_GameView.lacksLife(level - 1)) return;
        Object.Active = false;
        QEL_GameView.inst.buttonClickPoint(level);
    }

    public void HS_dailyCHallenge()
    {
        click();
        if (!Hero.bCanPlayDailyChallenges())
        {
            tellLocked(QEL_Constants.Complete10Mission);
            return;
        }
        DailyChallengeScreenEvents.prevSceneObjNo = 0;
        QEL_GameView.setScreenMode(ScreenModes.Screen_DailyChallenge);
        Hero.pBezierAnimation.Clear();
        Object.Active = false;
    }

    /// <summary>The button of the lucky wheel shows that a spin has come.</summary>
    [Awaited] public static void StartLuckyWheelAnim() { }

    /// <summary>The big buttons make room for an alert, or come back.</summary>
    public static void Hide3Buttons(bool hidden)
    {
        if (QEL_GameView.HomeScreenCanvas is not { Gone: false } home) return;
        foreach (string button in (ReadOnlySpan<string>)["Missions", "ChaseBtn"]) home.Widget(button).Active = !hidden;
    }

    private void tellLocked(string why)
    {
        message.Words = why;
        toastSince = QEL_Hero.Now;
        toast.Alpha = 1;
        toast.Object.Active = true;
    }

    private static void click() => Hero.playSound(SoundIdx.Sound_ButtonClick);
}

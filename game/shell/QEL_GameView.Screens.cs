using Engine;

namespace Game;

// From one screen to the next.
public sealed partial class QEL_GameView
{
    /// <summary>The display of a run is on, or that of a lesson.</summary>
    internal static bool InRun => (ScreenModes)nScreenMode is ScreenModes.Screen_GameScreen or ScreenModes.Screen_Tutorial;

    /// <summary>The only writer of the screen mode. The other screens add their own steps.</summary>
    [Awaited]
    public static void setScreenMode(int screenIDx)
    {
        (nBeforePrevScreenMode, nPrevScreenMode, nScreenMode) = (nPrevScreenMode, nScreenMode, screenIDx);
        var (before, now) = ((ScreenModes)nPrevScreenMode, (ScreenModes)nScreenMode);

        if (now is ScreenModes.Screen_GameOverScreen or ScreenModes.Screen_MissionCompleted) pHero.FpsBased3dModelUsage_Calc();
        if (now == ScreenModes.Screen_HomeScreen) restartFrameSample();
        changeMusic(before, now);
        int asked = Clock.FramesPerSecond;
        Clock.FramesPerSecond = now is ScreenModes.Screen_GameScreen or ScreenModes.Screen_MapScreen or ScreenModes.Screen_None or ScreenModes.Screen_Tutorial
            ? 60 : pHero.nTargetFrameRate;
        if (Clock.FramesPerSecond != asked) pHero.restartFpsWindow();
        pHero.HandlingCanvasManager();
    }

    private static void restartFrameSample()
    {
        if (!pHero.bFpsBased3dModelUsage_FirstTime) return;
        pHero.fTimeForFpsBased3dModelUsage = QEL_Hero.Now;
        pHero.nDispFrames_3dModelUsage = 0;
        pHero.nTargetFrameRate = 60;
    }

    private static void changeMusic(ScreenModes before, ScreenModes now)
    {
        bool result = now is ScreenModes.Screen_GameOverScreen or ScreenModes.Screen_MissionCompleted or ScreenModes.Screen_MultiPlayerGameOver;
        bool wasResult = before is ScreenModes.Screen_GameOverScreen or ScreenModes.Screen_MissionCompleted or ScreenModes.Screen_MultiPlayerGameOver;
        bool leftPause = before == ScreenModes.Screen_PauseScreen && now is ScreenModes.Screen_HomeScreen or ScreenModes.Screen_MapScreen
            or ScreenModes.Screen_MultiPlayer or ScreenModes.Screen_MultiPlayerGameOver;
        bool runBegins = (before, now) is (ScreenModes.Screen_None, ScreenModes.Screen_GameScreen);
        bool cardPutAway = (before, now) is (ScreenModes.Screen_MissionInfoScreen, ScreenModes.Screen_MapScreen);

        if (leftPause || runBegins || cardPutAway)
        {
            pHero.MusicAudioSelector();
            pHero.Every(0, 0.1f, pHero.StopMusicWithFadeAndPlayAnother);
        }
        else if (result) pHero.Every(0, 0.1f, pHero.StopMusicWithFadeAndPlayAfterDelay);
        else if (wasResult) pHero._AudioSource2.Stop();
    }

    /// <summary>Back to the square, as it was before the robbery.</summary>
    public static void homeScreenButtonEvents()
    {
        setScreenMode((int)ScreenModes.Screen_HomeScreen);
        show(HomeScreenCanvas, true);
        pHero.ReducingPlayerAlphaWhileUsingUseKey(true);
        pHero.Chase_RobbScene_DataSel();
        bDailyChallenge = false;
        pHero.PlayerObj.ShowGiven_Streets(StreetMap.HomeStreet, false, false, false);
    }

    // ---- Pause

    /// <summary>The pause button of the run display.</summary>
    public void HS_Pause()
    {
        pHero.playSound((int)SoundIdx.Sound_ButtonClick, 1, false, false);
        openPause();
        pHero.PlayerObj.PauseSingleLaneAnimation(true);
    }

    /// <summary>The system, or the race's display, pauses a run.</summary>
    public static void pauseButtonEvents()
    {
        if (!Race.bMultiPlayerMode)
        {
            openPause();
            return;
        }
        stopRun();
        show(CanMultiPlayerGameQuitCanvas, true);
    }

    internal static void openPause()
    {
        stopRun();
        show(PauseButtonCanvas, false);
        show(PauseAlertCanvas, true);
    }

    private static void stopRun()
    {
        setScreenMode((int)ScreenModes.Screen_PauseScreen);
        QEL_Constants.fPauseScreenStrtTime = QEL_Hero.Now;
        pHero.hold(true);
    }

    public void ResumeButtonEvents()
    {
        setScreenMode((int)ScreenModes.Screen_CountDownScreen);
        show(PauseAlertCanvas, false);
        nCountDownNum = 3;
        pHero.bCanResume = true;
        pHero.playSound((int)SoundIdx.Sound_Countdown, 1, false, false);
        QEL_Constants.fResumeCountDownStartTime = QEL_Hero.Now;
        show(CountDownCanvas, true);
    }

    /// <summary>Holds the run for a hint or a card, or lets it go on. The screen stays.</summary>
    public static void freezeGame(bool flag) => pHero.hold(flag);

    /// <summary>The player doesn't want to be revived, or can't be.</summary>
    public static void surviveCloseButEvents()
    {
        QEL_Hero.bLevelFailed = true;
        QEL_AnimStatesCntrler.nGameOverAnimFinshd = 0;
        if (Race.bEndlessRunMode) Race.bEndlessRunModeGameover = true;
    }

    internal static void show(SceneObject? panel, bool shown)
    {
        if (panel is { Gone: false }) panel.Active = shown;
    }
}

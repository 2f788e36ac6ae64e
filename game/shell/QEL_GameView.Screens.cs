using Engine;

namespace Game;

// Changes from one screen to another.
public sealed partial class QEL_GameView
{
    public static int nScreenMode, nPrevScreenMode, nBeforePrevScreenMode;
    public static bool bHandTapAnimEnabledPrevScr;

    internal static ScreenModes CurrentScreen => (ScreenModes)nScreenMode;

    internal static ScreenTable ScreenInfo => ScreenTable.GetRow(CurrentScreen);

    /// <summary>Whether a run or a lesson is on the screen, and hasn't been won or lost yet.</summary>
    internal static bool InRun => !QEL_Hero.bGameOver && CurrentScreen is ScreenModes.Screen_GameScreen or ScreenModes.Screen_Tutorial;

    private static bool IsResultShown => ScreenInfo.IsResult;

    internal static void setScreenMode(ScreenModes screen) => setScreenMode((int)screen);

    /// <summary>Sets the screen mode, and updates everything that depends on it. No other code writes the mode.</summary>
    public static void setScreenMode(int screenIDx)
    {
        (nBeforePrevScreenMode, nPrevScreenMode, nScreenMode) = (nPrevScreenMode, nScreenMode, screenIDx);
        var (before, now) = ((ScreenModes)nPrevScreenMode, CurrentScreen);

        if (IsResultShown) pHero.FpsBased3dModelUsage_Calc();
        showAdvert();
        if (now == ScreenModes.Screen_HomeScreen && bLuckyWheel) LuckyWheel_Setup(true);
        showTown();
        showPickUps(before, now);
        reSetAnimationsInCurScreen(screenIDx);
        changeMusic(before, now);
        if (IsResultShown) nGameOverTypeInappIndex = sAlertText == QEL_Constants.OutOfEnergy ? 1 : 0;
        changeFrameRate();
        Crossfade.ScreenMayChange = !InRun; // during a run, the whole screen never changes at once
        pHero.HandlingCanvasManager();
        (bHandTapAnimEnabledPrevScr, HandTapAnimEvent.bCanCheckHandAnimEvent) = (false, true);
    }

    private static void showAdvert()
    {
        if (pAds is null) return; // the game is still starting

        if (ScreenInfo.OffersVideo && !pAds.bRewardedVideoAdLoaded) pAds.RequestRewardBasedVideo();
        bool asksToRate = pRateit is { bShowRateItAlert: true } && CurrentScreen is not (ScreenModes.Screen_MapScreen or ScreenModes.Screen_Menu);
        if (ScreenInfo.AllowsAdvertOnEntry && CanIgnoreAdOnFirstInstall() && !asksToRate && !bHandTapAnimEnabledPrevScr) pAds.ShowInterstitial(false);
    }

    // Hides the town behind a screen that covers it.
    private static void showTown()
    {
        if (!ScreenInfo.CoversTown) show(terrianObj, true);
        else if (pHero.PlayerObj is { InAlley: false }) show(terrianObj, false);
        // People and sky are not hidden, but the camera doesn't draw them.
        Camera.Main?.LayerMask = ScreenInfo.CoversTown ? 0 : -1;
    }

    private static void showPickUps(ScreenModes previous, ScreenModes current)
    {
        if (ScreenInfo.IsRace)
        {
            show(DistanceExceedCanvas, false);
            pHero.pBezierAnimation.Clear();
            PickupAnimCanvas?.Get<PickupAnimScript>()?.OnHidden();
        }
        bool flying = PickupAnimCanvas is { IsVisible: true };
        // If a run directly follows another one, the icons that are still flying are removed.
        bool fly = ScreenInfo.IsRace || current == ScreenModes.Screen_GameScreen && !(flying && previous == current);
        if (flying && !fly)
            foreach (SceneObject letter in WordFindingPickupText) show(letter, false);
        show(PickupAnimCanvas, fly);
    }

    private static void changeFrameRate()
    {
        int previousRate = Clock.MaxFrameRate;
        Clock.MaxFrameRate = ScreenInfo.KeepsFullFrameRate ? 60 : pHero.nTargetFrameRate;
        if (Clock.MaxFrameRate != previousRate) pHero.restartFpsWindow();
    }

    /// <summary>Resets the figures and flags that belong to a screen.</summary>
    public static void reSetAnimationsInCurScreen(int screenID)
    {
        hideFigure();
        showCharacters(false);
        switch ((ScreenModes)screenID)
        {
            case ScreenModes.Screen_HomeScreen:
                collectGarbage();
                restartFrameSample();
                pHero.nMissionNewBadge = pMapObj?.getUnlockedLevel() > 1 ? 1 : 0;
                if (pHero.nLuckyWheelHandAnim == 0) bNewBadgeInMoreGames = false; // new players have enough other things to discover
                if (!bLuckywheelAddingAnimEnabled) pHero.pBezierAnimation.Clear();
                break;
            case ScreenModes.Screen_GameScreen:
                (bCoinWatchVideo_Sound, bCoinWatchVideoEnable, bLuckywheelAddingAnimEnabled) = (false, true, false);
                break;
            case ScreenModes.Screen_SurviveScreen:
                bSuriviveRewardedVideoAvailable = !Race.bMultiPlayerMode && pAds.bRewardedVideoAdLoaded;
                break;
            case ScreenModes.Screen_LevelupScreen:
                markChasePlayed();
                if (QEL_AIPlayer.AI_PlayerObj is { } robber) pHero.PlayerObj.obj_push_point_dist = robber.fTotDistTraveled;
                break;
            case ScreenModes.Screen_GameOverScreen:
                showFigure(beaten: !pHero.b10thEnemyCaught);
                if (pHero.IsChase) markChasePlayed();
                bCoinWatchVideoEnable &= QEL_Constants.nNoOfCollectedCoins > 0;
                break;
            case ScreenModes.Screen_MapScreen:
                prepareMap();
                break;
            case ScreenModes.Screen_MissionCompleted:
                showFigure(beaten: false);
                bCoinWatchVideoEnable &= QEL_Constants.nNoOfCollectedCoins > 0;
                break;
        }
    }

    private static void markChasePlayed()
    {
        pHero.nChaseNewBadge = 1;
        QEL_Preference.getInstance()._Set(QEL_Constants.playerPref_chaseNewBadge, 1);
        QEL_Preference.getInstance()._SaveAll();
    }

    // Tidies up the memory on the home screen, where a short delay isn't noticed.
    private static void collectGarbage()
    {
        const float LeastSecondsBetween = 50;

        if (QEL_Hero.Now - fGcCollectStrtTime <= LeastSecondsBetween) return;
        fGcCollectStrtTime = QEL_Hero.Now;
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Optimized, blocking: false);
    }

    private static void restartFrameSample()
    {
        if (!pHero.bFpsBased3dModelUsage_FirstTime) return;
        pHero.fTimeForFpsBased3dModelUsage = QEL_Hero.Now;
        pHero.nDispFrames_3dModelUsage = 0;
        pHero.nTargetFrameRate = 60;
    }

    private static void changeMusic(ScreenModes previous, ScreenModes current)
    {
        if (!ScreenInfo.BelongsToRun) pHero._AudioSource4.Pitch = 1; // a hit may have raised the pitch
        bool runBegins = (previous, current) is (ScreenModes.Screen_None, ScreenModes.Screen_GameScreen);
        bool runIsDropped = previous is ScreenModes.Screen_PauseScreen or ScreenModes.Screen_MissionInfoScreen && ScreenInfo is { Music: ScreenMusic.Menu, PausesMusic: false };

        if (runBegins || runIsDropped) pHero.StopMusicWithFadeAndPlayAnother();
        else if (ScreenInfo.PausesMusic) pHero.StopMusicWithFadeAndPlayAfterDelay();
        else if (ScreenTable.GetRow(previous).PausesMusic)
        {
            pHero._AudioSource2.Stop();
            if (ScreenInfo.Music == ScreenMusic.Menu) pHero.StopMusicWithFadeAndPlayAnother();
        }
    }

    /// <summary>Goes home: to the square as it was before the robbery.</summary>
    public static void homeScreenButtonEvents()
    {
        setScreenMode(ScreenModes.Screen_HomeScreen);
        resetToHomeSquare();
    }

    internal static void resetToHomeSquare()
    {
        pHero.ReducingPlayerAlphaWhileUsingUseKey(true);
        pHero.Chase_RobbScene_DataSel();
        bDailyChallenge = false;
        pHero.PlayerObj.ShowGiven_Streets(StreetMap.HomeStreet, false, false, false);
    }

    internal static void show(SceneObject? panel, bool shown)
    {
        if (panel is { IsDestroyed: false }) panel.IsActive = shown;
    }
}

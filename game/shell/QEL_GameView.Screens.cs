using Engine;

namespace Game;

// Changes from one screen to another, and updates everything that depends on the screen.
public sealed partial class QEL_GameView
{
    public static int nScreenMode, nPrevScreenMode, nBeforePrevScreenMode;
    public static bool bHandTapAnimEnabledPrevScr;

    internal static ScreenModes CurrentScreen => (ScreenModes)nScreenMode;

    internal static ScreenTable ScreenInfo => ScreenTable.GetRow(CurrentScreen);

    /// <summary>Whether the current screen is a run or a lesson that hasn't been won or lost yet.</summary>
    internal static bool InRun => !QEL_Hero.bGameOver && CurrentScreen is ScreenModes.Screen_GameScreen or ScreenModes.Screen_Tutorial;

    private static bool IsResultShown => ScreenInfo.IsResult;

    internal static void setScreenMode(ScreenModes screen) => setScreenMode((int)screen);

    /// <summary>Sets the screen mode, and updates everything that depends on it. No other code writes the mode.</summary>
    public static void setScreenMode(int screenIDx)
    {
        nBeforePrevScreenMode = nPrevScreenMode;
        nPrevScreenMode = nScreenMode;
        nScreenMode = screenIDx;
        ScreenModes previous = (ScreenModes)nPrevScreenMode, current = CurrentScreen;

        if (IsResultShown) pHero.FpsBased3dModelUsage_Calc();
        showAdvert();
        if (current == ScreenModes.Screen_HomeScreen && bLuckyWheel) LuckyWheel_Setup(true);
        showTown();
        showPickUps(previous, current);
        reSetAnimationsInCurScreen(screenIDx);
        changeMusic(previous, current);
        if (IsResultShown) nGameOverTypeInappIndex = sAlertText == QEL_Constants.OutOfEnergy ? 1 : 0;
        changeFrameRate();
        Crossfade.ScreenMayChange = !InRun; // during a run, the picture never changes as a whole, so no crossfade has to be prepared
        pHero.HandlingCanvasManager();
        bHandTapAnimEnabledPrevScr = false;
        HandTapAnimEvent.bCanCheckHandAnimEvent = true;
    }

    private static void showAdvert()
    {
        if (pAds is null) return; // the game is still starting

        if (ScreenInfo.OffersVideo && !pAds.bRewardedVideoAdLoaded) pAds.RequestRewardBasedVideo();
        bool asksToRate = pRateit is { bShowRateItAlert: true } && CurrentScreen is not (ScreenModes.Screen_MapScreen or ScreenModes.Screen_Menu);
        if (!ScreenInfo.AllowsAdvertOnEntry || !CanIgnoreAdOnFirstInstall()) return;
        if (!asksToRate && !bHandTapAnimEnabledPrevScr) pAds.ShowInterstitial(false);
    }

    // Shows the town, or hides it behind a screen that covers it.
    private static void showTown()
    {
        if (!ScreenInfo.CoversTown) show(terrianObj, true);
        else if (pHero.PlayerObj is { InAlley: false }) show(terrianObj, false);
        // The characters and the sky aren't hidden, so the camera must not draw them.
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
        bool wasVisible = PickupAnimCanvas is { IsVisible: true };
        // If a run directly follows another one, the icons that are still flying are removed.
        bool isNextRun = wasVisible && previous == current;
        bool isVisible = ScreenInfo.IsRace || current == ScreenModes.Screen_GameScreen && !isNextRun;
        if (wasVisible && !isVisible)
            foreach (SceneObject letter in WordFindingPickupText) show(letter, false);
        show(PickupAnimCanvas, isVisible);
    }

    private static void changeFrameRate()
    {
        int previousRate = Clock.MaxFrameRate;
        Clock.MaxFrameRate = ScreenInfo.KeepsFullFrameRate ? 60 : pHero.nTargetFrameRate;
        if (Clock.MaxFrameRate != previousRate) pHero.restartFpsWindow();
    }

    /// <summary>Resets the state that belongs to a screen, for example the figure of the hero beside a result.</summary>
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
                if (pHero.nLuckyWheelHandAnim == 0) bNewBadgeInMoreGames = false; // new players already see enough other badges
                if (!bLuckywheelAddingAnimEnabled) pHero.pBezierAnimation.Clear();
                break;
            case ScreenModes.Screen_GameScreen:
                bCoinWatchVideo_Sound = false;
                bCoinWatchVideoEnable = true;
                bLuckywheelAddingAnimEnabled = false;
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

    // Collects garbage on the home screen, where the player doesn't notice a short delay.
    private static void collectGarbage()
    {
        const float MinSecondsBetweenCollections = 50;

        if (QEL_Hero.Now - fGcCollectStrtTime <= MinSecondsBetweenCollections) return;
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
        bool runIsDropped = previous is ScreenModes.Screen_PauseScreen or ScreenModes.Screen_MissionInfoScreen
            && ScreenInfo is { Music: ScreenMusic.Menu, PausesMusic: false };

        if (runBegins || runIsDropped) pHero.StopMusicWithFadeAndPlayAnother();
        else if (ScreenInfo.PausesMusic) pHero.StopMusicWithFadeAndPlayAfterDelay();
        else if (ScreenTable.GetRow(previous).PausesMusic)
        {
            pHero._AudioSource2.Stop();
            if (ScreenInfo.Music == ScreenMusic.Menu) pHero.StopMusicWithFadeAndPlayAnother();
        }
    }

    /// <summary>Opens the home screen, and resets the home square behind it to the time before the robbery.</summary>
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

using Engine;

namespace Game;

// Screen changes: open another screen, and update what depends on it, such as panels, music and adverts.
public sealed partial class QEL_GameView
{
    public static int nScreenMode, nPrevScreenMode, nBeforePrevScreenMode;
    public static bool bHandTapAnimEnabledPrevScr;

    internal static ScreenModes CurrentScreen => (ScreenModes)nScreenMode;

    internal static ScreenProperties CurrentScreenProperties => ScreenProperties.GetProperties(CurrentScreen);

    /// <summary>Whether a run or a lesson is in progress: it is the current screen, and the player hasn't won or lost yet.</summary>
    internal static bool IsInRun => !QEL_Hero.bGameOver && CurrentScreen is ScreenModes.Screen_GameScreen or ScreenModes.Screen_Tutorial;

    private static bool IsResultShown => CurrentScreenProperties.IsRunResult;

    internal static void setScreenMode(ScreenModes screen) => setScreenMode((int)screen);

    /// <summary>Changes to another screen, and updates everything that depends on it. No other code writes nScreenMode.</summary>
    public static void setScreenMode(int screenIDx)
    {
        nBeforePrevScreenMode = nPrevScreenMode;
        nPrevScreenMode = nScreenMode;
        nScreenMode = screenIDx;
        ScreenModes previous = (ScreenModes)nPrevScreenMode, current = CurrentScreen;

        if (IsResultShown) pHero.FpsBased3dModelUsage_Calc();
        ShowAdvertOnScreenEntry();
        if (current == ScreenModes.Screen_HomeScreen && bLuckyWheel) LuckyWheel_Setup(true);
        UpdateTownVisibility();
        UpdatePickupIconVisibility(previous, current);
        reSetAnimationsInCurScreen(screenIDx);
        UpdateScreenMusic(previous, current);
        if (IsResultShown) nGameOverTypeInappIndex = sAlertText == QEL_Constants.OutOfEnergy ? 1 : 0;
        UpdateMaxFrameRate();
        Crossfade.ScreenMayChange = !IsInRun; // during a run, the picture never changes as a whole, so no crossfade has to be prepared
        pHero.HandlingCanvasManager();
        bHandTapAnimEnabledPrevScr = false;
        HandTapAnimEvent.bCanCheckHandAnimEvent = true;
    }

    private static void ShowAdvertOnScreenEntry()
    {
        if (pAds is null) return; // the game is still starting

        if (CurrentScreenProperties.OffersVideo) pAds.RequestRewardBasedVideo();
        bool isRatingRequested = pRateit is { bShowRateItAlert: true } && CurrentScreen is not (ScreenModes.Screen_MapScreen or ScreenModes.Screen_Menu);
        if (!CurrentScreenProperties.AllowsAdvertOnEntry || !CanIgnoreAdOnFirstInstall()) return; // a new player sees no adverts at first
        if (!isRatingRequested && !bHandTapAnimEnabledPrevScr) pAds.ShowInterstitial(false);
    }

    // Draws the town only if the current screen doesn't cover it completely.
    private static void UpdateTownVisibility()
    {
        if (!CurrentScreenProperties.CoversTown) SetVisible(terrianObj, true);
        else if (pHero.PlayerObj is { IsInAlley: false }) SetVisible(terrianObj, false);
        // Hide the characters and the sky too, because they aren't parts of the town object.
        Camera.Main?.LayerMask = CurrentScreenProperties.CoversTown ? 0 : -1;
    }

    private static void UpdatePickupIconVisibility(ScreenModes previous, ScreenModes current)
    {
        if (CurrentScreenProperties.IsRaceScreen)
        {
            SetVisible(DistanceExceedCanvas, false);
            pHero.pBezierAnimation.Clear();
            PickupAnimCanvas?.Get<PickupAnimScript>()?.OnHidden();
        }
        bool wasVisible = PickupAnimCanvas is { IsVisible: true };
        // If a run directly follows another one, hide the flying icons of the previous run.
        bool isNextRun = wasVisible && previous == current;
        bool isVisible = CurrentScreenProperties.IsRaceScreen || current == ScreenModes.Screen_GameScreen && !isNextRun;
        if (wasVisible && !isVisible)
            foreach (SceneObject letter in WordFindingPickupText) SetVisible(letter, false);
        SetVisible(PickupAnimCanvas, isVisible);
    }

    private static void UpdateMaxFrameRate()
    {
        int previousRate = Clock.TargetFrameRate;
        Clock.TargetFrameRate = CurrentScreenProperties.KeepsFullFrameRate ? 60 : pHero.nTargetFrameRate;
        if (Clock.TargetFrameRate != previousRate) pHero.RestartFrameRateMeasurement();
    }

    /// <summary>
    /// Resets the state of the previous screen, and prepares that of the new one, for example the figure of the hero on a result screen.
    /// </summary>
    public static void reSetAnimationsInCurScreen(int screenID)
    {
        HideResultFigure();
        SetCharacterRingVisible(false);
        switch ((ScreenModes)screenID)
        {
            case ScreenModes.Screen_HomeScreen:
                CollectGarbageIfDue();
                RestartQualityMeasurement();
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
                bSuriviveRewardedVideoAvailable = !RaceData.bMultiPlayerMode && pAds.bRewardedVideoAdLoaded;
                break;
            case ScreenModes.Screen_LevelupScreen:
                MarkChaseAsPlayed();
                if (QEL_AIPlayer.AI_PlayerObj is { } robber) pHero.PlayerObj.obj_push_point_dist = robber.fTotDistTraveled;
                break;
            case ScreenModes.Screen_GameOverScreen:
                ShowResultFigure(hasLost: !pHero.b10thEnemyCaught);
                if (pHero.IsInChase) MarkChaseAsPlayed();
                bCoinWatchVideoEnable &= QEL_Constants.nNoOfCollectedCoins > 0;
                break;
            case ScreenModes.Screen_MapScreen:
                PrepareTownForMap();
                break;
            case ScreenModes.Screen_MissionCompleted:
                ShowResultFigure(hasLost: false);
                bCoinWatchVideoEnable &= QEL_Constants.nNoOfCollectedCoins > 0;
                break;
        }
    }

    private static void MarkChaseAsPlayed()
    {
        pHero.nChaseNewBadge = 1;
        QEL_Preference.getInstance()._Set(QEL_Constants.playerPref_chaseNewBadge, 1);
        QEL_Preference.getInstance()._SaveAll();
    }

    // Runs the garbage collection, at most every 50 seconds. Called on the home screen, where a short delay isn't noticeable.
    private static void CollectGarbageIfDue()
    {
        const float MinSecondsBetweenCollections = 50;

        if (QEL_Hero.GameTime - fGcCollectStrtTime <= MinSecondsBetweenCollections) return;
        fGcCollectStrtTime = QEL_Hero.GameTime;
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Optimized, blocking: false);
    }

    private static void RestartQualityMeasurement()
    {
        if (!pHero.bFpsBased3dModelUsage_FirstTime) return;
        pHero.fTimeForFpsBased3dModelUsage = QEL_Hero.GameTime;
        pHero.nDispFrames_3dModelUsage = 0;
        pHero.nTargetFrameRate = 60;
    }

    private static void UpdateScreenMusic(ScreenModes previous, ScreenModes current)
    {
        if (!CurrentScreenProperties.BelongsToRun) pHero._AudioSource4.Pitch = 1; // a hit may have raised the pitch
        bool isRunStarting = (previous, current) is (ScreenModes.Screen_None, ScreenModes.Screen_GameScreen);
        bool isRunCancelled = previous is ScreenModes.Screen_PauseScreen or ScreenModes.Screen_MissionInfoScreen
            && CurrentScreenProperties is { Music: ScreenMusic.Menu, PausesMusic: false };

        if (isRunStarting || isRunCancelled) pHero.StopMusicWithFadeAndPlayAnother();
        else if (CurrentScreenProperties.PausesMusic) pHero.StopMusicWithFadeAndPlayAfterDelay();
        else if (ScreenProperties.GetProperties(previous).PausesMusic)
        {
            pHero._AudioSource2.Stop();
            if (CurrentScreenProperties.Music == ScreenMusic.Menu) pHero.StopMusicWithFadeAndPlayAnother();
        }
    }

    /// <summary>Opens the home screen, and resets the town square behind it to its state before the robbery.</summary>
    public static void homeScreenButtonEvents()
    {
        setScreenMode(ScreenModes.Screen_HomeScreen);
        ResetTownSquare();
    }

    internal static void ResetTownSquare()
    {
        pHero.ReducingPlayerAlphaWhileUsingUseKey(true);
        pHero.Chase_RobbScene_DataSel();
        bDailyChallenge = false;
        pHero.PlayerObj.ShowGiven_Streets(StreetMap.HomeStreetIndex, false, false, false);
    }

    internal static void SetVisible(SceneObject? sceneObject, bool isVisible)
    {
        if (sceneObject is { IsDestroyed: false }) sceneObject.IsActive = isVisible;
    }
}

using Engine;

namespace Game;

// Updates the screens in every frame.
public sealed partial class QEL_GameView
{
    public static float audioclipLength, audioclipstartTime;

    private const float MinMapExplanationSeconds = 3, MusicChangeLeadSeconds = 4;

    public override void FrameStep()
    {
        if (!Inst_Canvas) return;

        App.RunsInBackground = MustRunInBackground;
        HideFadedEnergyLosses();
        UpdateRunDisplay();
        UpdateRaceScreens();
        PlaceRaceCharacter();
        DispatchTouchesToMapAndCharacterMenu();
        CloseExplanationAfterTap();
        if (!IsResultShown) AnnounceNextAchievement();
        if (CurrentScreen != ScreenModes.Screen_Menu) ChangeMusicDuringLongChase();
        if (bStartAnimMapBtn && bMapButtonAnim && CurrentScreen == ScreenModes.Screen_MapScreen) pMapObj.animMapButton1(pHero.nMissionID + 1);
        PayNextShareReward();
        if (CurrentScreen == ScreenModes.Screen_HomeScreen && pHero.nLuckyWheel_SpinCount < 1 && !bInappAlert && !bGameUpdateAlert) pHero.bCanAdd_Spin();
        if (bLuckyWheel && QEL_LuckyWheel.isActive()) pLuckyWheel.wheelRotationSpdDataSel();
    }

    /// <summary>
    /// Whether the game continues while the player uses another window: until the home screen is ready, during a race, because the other racers don't
    /// wait, and while the result of a race shows the reward.
    /// </summary>
    private static bool MustRunInBackground => !GameIntro.IsHomeScreenReady || pMP_timer is { IsRemoved: false }
        || IsRaceResultShown && pMultiplayerManager.pMP_GameOverScript.HasRaceJustEnded;

    private void UpdateRunDisplay()
    {
        switch (CurrentScreen)
        {
            case ScreenModes.Screen_GameScreen when !RaceData.bMultiPlayerMode:
                draw_GameScreen();
                UpdatePowerDisplay();
                break;

            // The run has ended, but the next screen isn't open yet, so the display of the run is still visible.
            case ScreenModes.Screen_None when nPrevScreenMode == (int)ScreenModes.Screen_GameScreen:
                draw_GameScreen();
                break;
            case ScreenModes.Screen_Tutorial:
                UpdateLessonDisplay();
                break;
        }
    }

    /// <summary>
    /// Closes the dialog that explains a mission, or the explanation of the small map, when the player taps the screen. Ignores swipes.
    /// </summary>
    private static void CloseExplanationAfterTap()
    {
        bool isDialogWaiting = CurrentScreen == ScreenModes.Screen_MissionInfoScreen && bShowMissionTapToContinue;
        bool isExplanationWaiting = CurrentScreen == ScreenModes.Screen_GameScreen && IsExplainingMap
            && QEL_Hero.GameTime - fBringBack_Demo__TaptoContinue_StartTime > MinMapExplanationSeconds;
        if (!isDialogWaiting && !isExplanationWaiting) return;

        pHero.TchObj.TouchProcessingArea();
        if (!QEL_Hero.userInputQueue.TryDequeue(out int gesture) || gesture != (int)Touch_Swipe_Action.Swipe_Tap) return;

        QEL_Hero.userInputQueue.Clear();
        if (isDialogWaiting) bShowMissionTapToContinue = false;
        else EndMapExplanation();
        pHero.PlayClickSound();
    }

    private static void ChangeMusicDuringLongChase()
    {
        bool isChaseVisible = pHero.IsInChase && CurrentScreen is ScreenModes.Screen_GameScreen or ScreenModes.Screen_LevelupScreen;
        if (isChaseVisible && QEL_Hero.GameTime > audioclipstartTime + audioclipLength - MusicChangeLeadSeconds) pHero.StopMusicWithFadeAndPlayAnother();
    }
}

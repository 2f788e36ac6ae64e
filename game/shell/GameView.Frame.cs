using Engine;

namespace Game;

// Updates the screens in every frame.
public sealed partial class GameView
{
    public override void FrameStep()
    {
        if (!ArePanelsLoaded) return;

        App.RunsInBackground = MustRunInBackground;
        HideFadedEnergyLosses();
        UpdateRunDisplay();
        Multiplayer.UpdateScreens();
        DispatchTouchesToMapAndCharacterMenu();
        CloseMissionDialogAfterTap();
        if (!IsResultShown) AnnounceNextAchievement();
        Hero.Music.ChangeTrackDuringLongChase();
        if (isMapSignAnimating && IsShowingWayToNextLevel && CurrentScreen == GameScreen.Map) Map.UpdateSignAnimation(Hero.LevelIndex + 2);
        Hero.ShareRewards.PayNext();
        if (CurrentScreen == GameScreen.Home && Hero.SpinCount < 1 && !IsPurchaseDialogOpen && !IsNewVersionDialogOpen) Hero.AddFreeSpinIfDue();
        if (IsLuckyWheelOpen && LuckyWheel.IsOpen()) LuckyWheel.UpdateRotation();
    }

    /// <summary>
    /// Whether the game continues while the player uses another window: until the home screen is ready, during a race, because the other racers don't
    /// wait, and while the result of a race shows the reward.
    /// </summary>
    private static bool MustRunInBackground => !GameIntro.IsHomeScreenReady || Multiplayer.Controller is not null
        || IsRaceResultShown && Multiplayer.ResultScreen.HasRaceJustEnded;

    private void UpdateRunDisplay()
    {
        switch (CurrentScreen)
        {
            case GameScreen.InRun when !RaceData.IsInRace:
                UpdateGoalProgress();
                UpdatePowerDisplay();
                break;

            // The run has ended, but the next screen isn't open yet, so the display of the run is still visible.
            case GameScreen.None when PreviousScreen == GameScreen.InRun:
                UpdateGoalProgress();
                break;
            case GameScreen.InLesson:
                UpdateLessonDisplay();
                break;
        }
    }

    /// <summary>Closes the dialog that explains a mission when the player taps the screen.</summary>
    private static void CloseMissionDialogAfterTap()
    {
        if (CurrentScreen != GameScreen.MissionInfo || !IsMissionDialogWaiting || !Hero.TouchHandler.TryTakeTap()) return;

        IsMissionDialogWaiting = false;
        Hero.PlayClickSound();
    }
}

using Engine;

namespace Game;

// Updates the screens in every frame.
public sealed partial class GameView
{
    public override void FrameStep()
    {
        if (!ArePanelsLoaded) return;

        App.RunsInBackground = MustRunInBackground;
        if (CurrentScreen == GameScreen.InLesson) GestureHint.UpdateVisibility();
        // After a run has been won, its panel is hidden, but the hero still runs a few steps, which count.
        if (CurrentScreen == GameScreen.None && PreviousScreen == GameScreen.InRun) RunPanels.GoalDisplay?.FrameStep();
        Multiplayer.UpdateScreens();
        Map.HandleTouches();
        Hero.Carousel.HandleTouches();
        CloseMissionDialogAfterTap();
        if (!IsResultShown) Achievements.ShowNext();
        Hero.Music.ChangeTrackDuringLongChase();
        Map.NextLevelAnimation.Update();
        Hero.ShareRewards.PayNextReward();
        if (CurrentScreen == GameScreen.Home && Hero.WheelSpins.Count < 1 && !IsPurchaseDialogOpen && !IsNewVersionDialogOpen) Hero.WheelSpins.AddFreeSpinIfDue();
        if (LuckyWheel is { IsOpen: true }) LuckyWheel.UpdateRotation();
    }

    /// <summary>
    /// Whether the game continues while the player uses another window: until the home screen is ready, during a race, because the other racers don't
    /// wait, and while the result of a race shows the reward.
    /// </summary>
    private static bool MustRunInBackground => !GameIntro.IsHomeScreenReady || Multiplayer.Controller is not null
        || IsRaceResultShown && Multiplayer.ResultScreen.HasRaceJustEnded;

    /// <summary>Closes the dialog that explains a mission when the player taps the screen.</summary>
    private static void CloseMissionDialogAfterTap()
    {
        if (CurrentScreen != GameScreen.MissionInfo || !IsMissionDialogWaiting || !Hero.TouchHandler.TryTakeTap()) return;

        IsMissionDialogWaiting = false;
        Hero.PlayClickSound();
    }
}

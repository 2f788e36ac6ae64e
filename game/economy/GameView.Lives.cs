namespace Game;

// Lives: checks whether the player has one left for the next run.
public sealed partial class GameView
{
    internal static bool HasLife() => Hero.Lives.LifeCount > 0;

    internal static void OpenLivesDialog()
    {
        SetVisible(LivesDialog, true);
        if (CurrentScreen == GameScreen.GameOver && Hero.IsInMission)
            Analytics.ReportDialogWithDetails("Name", "NoMoreLives", "MissionID", $"{Hero.LevelIndex}");
        else Analytics.ReportDialog("NoMoreLives");
    }

    /// <summary>If the player needs a life for a mission and has none, opens a dialog and returns true. Missions are counted from 0.</summary>
    internal static bool WarnIfLifeMissing(int missionIndex)
    {
        if (missionIndex < Hero.MissionsWithoutLifeLoss || HasLife()) return false;
        OpenLivesDialog();
        return true;
    }
}

using Engine;

namespace Game;

// Dialogs that can open over a screen, and the data that they show.
public sealed partial class GameView
{
    /// <summary>Whether no run is in progress, the current screen accepts input, and no dialog covers it.</summary>
    internal static bool IsScreenIdle => CurrentScreenProperties.GetPanel() is { } screenPanel && Dialogs.AcceptsInput(screenPanel);

    /// <summary>Whether the game may open a dialog that the player hasn't requested. The rating dialog and new achievements have priority.</summary>
    internal static bool CanOpenDialog => IsScreenIdle && !Rating.IsAsking && !Achievements.IsAnyPending;

    /// <summary>Opens a dialog after a tap on a button.</summary>
    internal static void OpenDialog(SceneObject dialog)
    {
        Hero.PlayClickSound();
        SetVisible(dialog, true);
    }

#nullable disable annotations
    internal static SceneObject LivesDialog, PauseDialog, MissionDialog, ReviveDialog, MissionResultPanel, ChaseResultPanel;
    internal static SceneObject RobberCaughtPanel, LossReasonPanel, RatingDialog, ActivitySuggestionDialog, UpgradeSuggestionDialog;
    internal static SceneObject AchievementDialog;
    internal static GreetingScreen Greetings;
    internal static RatingRequest Rating;

    internal static bool IsMissionDialogWaiting;

    internal static bool IsNewVersionDialogOpen, IsPurchaseDialogOpen;
}

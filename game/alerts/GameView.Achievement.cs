using Engine;

namespace Game;

// Achievements: the dialog that announces new ones.
public sealed partial class GameView
{
    internal static Text? AchievementText;

    // The texts of achievements that haven't been announced yet. A later achievement replaces an earlier one of the same type.
    private static Dictionary<AchievementType, string> pendingAchievementTexts = [];

    private static void FindAchievementWidgets(SceneObject achievementPanel) =>
        AchievementText = achievementPanel.GetWidget<Text>("ParentObj/AchievementBg/A_Description");

    /// <summary>Announces an achievement as soon as no run is in progress and no other dialog is open.</summary>
    internal static void AnnounceAchievement(AchievementType achievementType, string text)
    {
        pendingAchievementTexts[achievementType] = text;
        hasPendingAchievement = true;
        if (!IsResultShown) AnnounceNextAchievement(); // a result screen announces it later, when the player has seen the result
    }

    /// <summary>Announces the next achievement, if no run is in progress and no other dialog is open or about to open.</summary>
    internal static void AnnounceNextAchievement()
    {
        if (pendingAchievementTexts.Count == 0 || !IsScreenIdle || Rating.IsAsking) return;

        (AchievementType achievementType, string achievementText) = pendingAchievementTexts.First();
        pendingAchievementTexts.Remove(achievementType);
        hasPendingAchievement = pendingAchievementTexts.Count > 0;
        AchievementText!.Value = achievementText;
        SetVisible(AchievementDialog, true);
    }
}

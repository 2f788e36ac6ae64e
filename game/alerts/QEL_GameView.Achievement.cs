using Engine;

namespace Game;

// Achievements: the dialog that announces new ones.
public sealed partial class QEL_GameView
{
    public static Text? A_DescriptionTxt;

    // The texts of achievements that haven't been announced yet. A later achievement replaces an earlier one of the same type.
    private static Dictionary<Achivements_Type, string> pendingAchievementTexts = [];

    private static void FindAchievementWidgets(SceneObject achievementPanel) =>
        A_DescriptionTxt = achievementPanel.GetWidget<Text>("ParentObj/AchievementBg/A_Description");

    public static void start_AchievementAlert(string achievement_name) => start_AchievementAlert(Achivements_Type.None, achievement_name);

    /// <summary>Announces an achievement as soon as no run is in progress and no other dialog is open.</summary>
    internal static void start_AchievementAlert(Achivements_Type achievementType, string achievement_name)
    {
        pendingAchievementTexts[achievementType] = achievement_name;
        bAchievementAlert = true;
        if (!IsResultShown) AnnounceNextAchievement(); // a result screen announces it later, when the player has seen the result
    }

    /// <summary>Announces the next achievement, if no run is in progress and no other dialog is open or about to open.</summary>
    internal static void AnnounceNextAchievement()
    {
        if (pendingAchievementTexts.Count == 0 || !IsScreenIdle || pRateit.bShowRateItAlert) return;

        (Achivements_Type achievementType, string achievementText) = pendingAchievementTexts.First();
        pendingAchievementTexts.Remove(achievementType);
        bAchievementAlert = pendingAchievementTexts.Count > 0;
        A_DescriptionTxt!.Value = achievementText;
        SetVisible(AchievementAlertCanvas, true);
    }
}

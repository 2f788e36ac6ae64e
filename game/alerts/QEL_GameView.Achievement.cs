using Engine;

namespace Game;

// Announces achievements in a dialog.
public sealed partial class QEL_GameView
{
    public static Text? AchievementTitleTxt, A_DescriptionTxt;

    // The achievements that haven't been announced yet. Of each kind there is only the last one, which is the highest.
    private static Dictionary<Achivements_Type, string> pendingAchievements = [];

    private static void findAchievementWidgets(SceneObject panel) => (AchievementTitleTxt, A_DescriptionTxt) =
        (panel.GetWidget<Text>("ParentObj/AchievementBg/AchievementTitle"), panel.GetWidget<Text>("ParentObj/AchievementBg/A_Description"));

    public static void start_AchievementAlert(string achievement_name) => start_AchievementAlert(Achivements_Type.None, achievement_name);

    /// <summary>Announces an achievement as soon as no run, race or other dialog is in the way.</summary>
    internal static void start_AchievementAlert(Achivements_Type kind, string achievement_name)
    {
        pendingAchievements[kind] = achievement_name;
        bAchievementAlert = true;
        if (!IsResultShown) announceNextAchievement(); // on a result, the player first sees how the run went
    }

    internal static void announceNextAchievement()
    {
        if (pendingAchievements.Count == 0 || !IsScreenFree || pRateit.bShowRateItAlert) return;

        (Achivements_Type kind, string text) = pendingAchievements.First();
        pendingAchievements.Remove(kind);
        bAchievementAlert = pendingAchievements.Count > 0;
        AchievementTitleTxt!.Value = QEL_Constants.Achievement;
        A_DescriptionTxt!.Value = text;
        show(AchievementAlertCanvas, true);
    }
}

using Engine;

namespace Game;

// The card that tells of an achievement.
public sealed partial class QEL_GameView
{
    public static Text? AchievementTitleTxt, A_DescriptionTxt;

    // What he has reached and not been told: the last of each kind, which is the highest.
    private static Dictionary<Achivements_Type, string> moreAchieved = [];

    private static void findAchievement(SceneObject panel) => (AchievementTitleTxt, A_DescriptionTxt) =
        (panel.Widget<Text>("ParentObj/AchievementBg/AchievementTitle"), panel.Widget<Text>("ParentObj/AchievementBg/A_Description"));

    public static void start_AchievementAlert(string achievement_name) => start_AchievementAlert(Achivements_Type.None, achievement_name);

    /// <summary>It waits until a run, a race or another card has gone.</summary>
    internal static void start_AchievementAlert(Achivements_Type kind, string achievement_name)
    {
        moreAchieved[kind] = achievement_name;
        bAchievementAlert = true;
        if (!Result) tellNextAchieved(); // there he first sees how it went
    }

    internal static void tellNextAchieved()
    {
        if (moreAchieved.Count == 0 || !ScreenIsFree || pRateit.bShowRateItAlert) return;

        (Achivements_Type kind, string what) = moreAchieved.First();
        moreAchieved.Remove(kind);
        bAchievementAlert = moreAchieved.Count > 0;
        AchievementTitleTxt!.Words = QEL_Constants.Achievement;
        A_DescriptionTxt!.Words = what;
        show(AchievementAlertCanvas, true);
    }
}

using Engine;

namespace Game;

// The card that tells of an achievement.
public sealed partial class QEL_GameView
{
    public static Text? AchievementTitleTxt, A_DescriptionTxt;

    private static void findAchievement(SceneObject panel) => (AchievementTitleTxt, A_DescriptionTxt) =
        (panel.Widget<Text>("ParentObj/AchievementBg/AchievementTitle"), panel.Widget<Text>("ParentObj/AchievementBg/A_Description"));

    /// <summary>Never during a run or a race, nor over a question or a page.</summary>
    public static void start_AchievementAlert(string achievement_name)
    {
        bool asked = pRateit is { bShowRateItAlert: true } || RateItAlertCanvas is { Visible: true } || MoreGamesCanvas is { Visible: true };
        if (asked || OnScreen is ScreenModes.Screen_GameScreen or ScreenModes.Screen_Tutorial
            or ScreenModes.Screen_MultiPlayer or ScreenModes.Screen_MultiPlayerGameOver) return;

        if (AchievementAlertCanvas is { Visible: true })
        {
            moreAchieved.Add(achievement_name);
            return;
        }
        moreAchieved.Clear();
        tellAchieved(achievement_name);
    }

    // One run may reach several. Each has its card, one after the other.
    private static List<string> moreAchieved = [];

    internal static void tellNextAchieved()
    {
        if (moreAchieved is not [string next, ..]) return;
        moreAchieved.RemoveAt(0);
        tellAchieved(next);
    }

    private static void tellAchieved(string what)
    {
        AchievementTitleTxt!.Words = QEL_Constants.Achievement;
        A_DescriptionTxt!.Words = what;
        show(AchievementAlertCanvas, true);
    }
}

using Engine;

namespace Game;

// Dialogs that can open over a screen, and the data that they show.
public sealed partial class QEL_GameView
{
    /// <summary>Whether no run is in progress, the current screen accepts input, and no dialog covers it.</summary>
    internal static bool IsScreenIdle => CurrentScreenProperties.GetPanel() is { } screenPanel && Dialogs.AcceptsInput(screenPanel);

    /// <summary>Whether the game may open a dialog that the player hasn't requested. The rating dialog and new achievements have priority.</summary>
    internal static bool CanOpenDialog => IsScreenIdle && !pRateit.bShowRateItAlert && !bAchievementAlert;

    /// <summary>Opens a dialog after a tap on a button.</summary>
    internal static void OpenDialog(SceneObject dialog)
    {
        pHero.PlayClickSound();
        SetVisible(dialog, true);
    }

#nullable disable annotations
    public static SceneObject NoMoreLivesCanvas, PauseAlertCanvas, MissionInfoCanvas, SaveMeAlertCanvas, MissionEndCanvas, ChaseEndCanvas;
    public static SceneObject ChaseTapToContinue, DistanceExceedCanvas, RateItAlertCanvas, GameEndAlertCanvas, GameEndTypeInappCanvas;
    public static SceneObject AchievementAlertCanvas;
    public static StartUpAlerts pStartUpAlert;
    public static QEL_RateIt pRateit;
    public static QEL_Animator pAnim_MissionCompleted_star1 = new(), pAnim_MissionCompleted_star3 = new();

    public static bool bShowMissionTapToContinue;
    public static float tapToContinueTime;
    public static string MissionInfo, pMissionInfo_TextureName;

    public static bool bAchievementAlert, bUpdateAlertOnce, bGameUpdateAlert, bInappAlert;
    public static string sAlertText;
    public static bool bOutOfEnergyTextAlert;
    public static float fSaveMeTextFillingCurTime;

    public static double GOAlertLastShownTime;
    public static int nGameOverTypeInappIndex, GameOverTypeInappLastShownTym, nChaseRetryCountOnEveryLaunch;

    private static void ReadLastSuggestionTime() =>
        GOAlertLastShownTime = QEL_Preference.getInstance().GetOrAdd(QEL_Constants.playerPref_GOAlertsLastShow, (float)currentTimeSecs());
}

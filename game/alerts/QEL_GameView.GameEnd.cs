using Engine;

namespace Game;

// Suggestions after a run: another activity after a win, or an upgrade from the shop after a loss.
public sealed partial class QEL_GameView
{
    private const int RetriesBeforeUpgradeSuggestion = 3;

    public static SceneObject? LuckyWheelAlertOBJ, DailyChallAlertOBJ, OffersAlertOBJ, MultiplayerAlertOBJ;

    private static void FindSuggestionWidgets(SceneObject suggestionPanel)
    {
        SceneObject suggestions = suggestionPanel.GetWidget("MasterObj");
        LuckyWheelAlertOBJ = suggestions.GetWidget("LuckyWheelAlert");
        DailyChallAlertOBJ = suggestions.GetWidget("DailyChallAlert");
        OffersAlertOBJ = suggestions.GetWidget("OffersAlert");
        MultiplayerAlertOBJ = suggestions.GetWidget("MultiplayerAlert");
    }

    /// <summary>Opens the dialog that suggests an activity. The id is a value of <see cref="GameOverAlert"/>.</summary>
    public static void ShowGameEndAlert(int AlertID)
    {
        LuckyWheelAlertOBJ!.IsActive = AlertID == (int)GameOverAlert.LuckyWheelAlert;
        DailyChallAlertOBJ!.IsActive = AlertID == (int)GameOverAlert.DailyChallAlert;
        OffersAlertOBJ!.IsActive = AlertID == (int)GameOverAlert.OffersAlert;
        MultiplayerAlertOBJ!.IsActive = AlertID == (int)GameOverAlert.MultiplayerAlert;
        SetVisible(GameEndAlertCanvas, true);
    }

    public void CloseGameEndAlert()
    {
        pHero.PlayClickSound();
        SetVisible(GameEndAlertCanvas, false);
    }

    /// <summary>
    /// Suggests to buy an upgrade if the hero had no energy left in this run. Does nothing during the first attempts, or within half a day after the
    /// last suggestion.
    /// </summary>
    public static void ShowGameOverTypeInappAlert()
    {
        GameOverTypeInappLastShownTym = QEL_Preference.getInstance()._Get(QEL_Constants.playerPref_GameOverEndTypeLastShown, 0);
        long currentTime = currentTimeSecs();
        int secondsSinceLast = StoredTime.GetElapsedTime(ref GameOverTypeInappLastShownTym, currentTime, QEL_Constants.playerPref_GameOverEndTypeLastShown);
        bool hasRetriedOften = pHero.IsInMission
            ? pHero.pMissionData.nRetryCount >= RetriesBeforeUpgradeSuggestion
            : nChaseRetryCountOnEveryLaunch >= QEL_Constants.nGameOverAlertTypeShowOnChaseRetryCount;
        if (secondsSinceLast < QEL_Constants.GameOverAlertInappTypeInterval || !hasRetriedOften || nGameOverTypeInappIndex != 1) return;

        SetVisible(GameEndTypeInappCanvas, true);
        StoredTime.SetToCurrentTime(ref GameOverTypeInappLastShownTym, currentTime, QEL_Constants.playerPref_GameOverEndTypeLastShown);
        QEL_Preference.getInstance()._SaveAll();
    }
}

public sealed partial class MissionEndManager
{
    /// <summary>
    /// Suggests an activity after a win, normally at most every two days. Prefers the activity that was suggested least often. Does nothing if
    /// another dialog will open next.
    /// </summary>
    public static void ChooseAndShowGameOverAlert()
    {
        bool hasUnlockMessage = Hero.nChaseUnlockAlert == 0 || Hero.bCanShowDcUnlockAlert || Hero.bCanShowMpUnlockAlert;
        bool choosesName = Hero.nMissionID + 1 == QEL_Constants.nNickNameLevels[0];
        if (hasUnlockMessage || choosesName || QEL_Hero.IsInDailyChallenge || QEL_GameView.RaceData.bMultiPlayerMode) return;

        QEL_Preference preferences = QEL_Preference.getInstance();
        float currentTime = QEL_GameView.currentTimeSecs();
        double secondsSinceLast = StoredTime.GetElapsedTime<double, float>(
            ref QEL_GameView.GOAlertLastShownTime, currentTime, QEL_Constants.playerPref_GOAlertsLastShow);
        if (secondsSinceLast < preferences._Get(QEL_Constants.playerPref_GOAlerts_currInterval, QEL_Constants.initialGameEndAlertInterval)) return;

        bool canPlayRaces = QEL_GameView.pMapObj.getUnlockedLevel() >= MapAPI.RacesUnlockLevel && !Server.IsLocal;
        (GameOverAlert Suggestion, bool IsPossible, string CountKey)[] suggestions =
        [
            (GameOverAlert.LuckyWheelAlert, Hero.nLuckyWheel_SpinCount > 0, QEL_Constants.playerPref_GOAlerts_luckywheelCnt),
            (GameOverAlert.DailyChallAlert, QEL_Hero.bCan_DC_Play(), QEL_Constants.playerPref_GOAlerts_dailychallCnt),
            (GameOverAlert.OffersAlert, StartUpAlerts.HasCurrentOffers, QEL_Constants.playerPref_GOAlerts_offersCnt),
            (GameOverAlert.MultiplayerAlert, canPlayRaces, QEL_Constants.playerPref_GOAlerts_multiplayerCnt),
        ];
        var possibleSuggestions = suggestions.Where(static suggestion => suggestion.IsPossible);
        var leastSeen = possibleSuggestions.OrderBy(suggestion => preferences._Get(suggestion.CountKey, 0)).FirstOrDefault();
        if (leastSeen.IsPossible)
        {
            QEL_GameView.ShowGameEndAlert((int)leastSeen.Suggestion);
            preferences._Set(leastSeen.CountKey, preferences._Get(leastSeen.CountKey, 0) + 1);
        }
        QEL_GameView.GOAlertLastShownTime = currentTime;
        preferences._Set(QEL_Constants.playerPref_GOAlertsLastShow, currentTime);
        preferences._Set(QEL_Constants.playerPref_GOAlerts_currInterval, QEL_Constants.GameEndAlertInterval);
    }
}

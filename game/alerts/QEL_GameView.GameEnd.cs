using Engine;

namespace Game;

// Dialogs after a run. After a win they suggest something else to do, after a loss an upgrade from the shop.
public sealed partial class QEL_GameView
{
    private const int RetriesBeforeUpgradeHint = 3; // how often a mission is lost before the player gets a hint to buy an upgrade

    public static SceneObject? LuckyWheelAlertOBJ, DailyChallAlertOBJ, OffersAlertOBJ, MultiplayerAlertOBJ;

    private static void FindSuggestionWidgets(SceneObject suggestionPanel)
    {
        SceneObject suggestions = suggestionPanel.GetWidget("MasterObj");
        LuckyWheelAlertOBJ = suggestions.GetWidget("LuckyWheelAlert");
        DailyChallAlertOBJ = suggestions.GetWidget("DailyChallAlert");
        OffersAlertOBJ = suggestions.GetWidget("OffersAlert");
        MultiplayerAlertOBJ = suggestions.GetWidget("MultiplayerAlert");
    }

    /// <summary>Shows one of the suggestions. The id is a value of <see cref="GameOverAlert"/>.</summary>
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
        pHero.playSound(SoundIdx.Sound_ButtonClick);
        SetVisible(GameEndAlertCanvas, false);
    }

    /// <summary>
    /// Suggests an upgrade after a run that was lost for lack of energy. It appears only after several attempts, and at most twice a day.
    /// </summary>
    public static void ShowGameOverTypeInappAlert()
    {
        GameOverTypeInappLastShownTym = QEL_Preference.getInstance()._Get(QEL_Constants.playerPref_GameOverEndTypeLastShown, 0);
        long currentTime = currentTimeSecs();
        int secondsSinceLast = StoredTime.GetElapsed(ref GameOverTypeInappLastShownTym, currentTime, QEL_Constants.playerPref_GameOverEndTypeLastShown);
        bool hasRetriedOften = pHero.IsInMission
            ? pHero.pMissionData.nRetryCount >= RetriesBeforeUpgradeHint
            : nChaseRetryCountOnEveryLaunch >= QEL_Constants.nGameOverAlertTypeShowOnChaseRetryCount;
        if (secondsSinceLast < QEL_Constants.GameOverAlertInappTypeInterval || !hasRetriedOften || nGameOverTypeInappIndex != 1) return;

        SetVisible(GameEndTypeInappCanvas, true);
        StoredTime.SetToNow(ref GameOverTypeInappLastShownTym, currentTime, QEL_Constants.playerPref_GameOverEndTypeLastShown);
        QEL_Preference.getInstance()._SaveAll();
    }
}

public sealed partial class MissionEndManager
{
    /// <summary>
    /// Shows a suggestion after a win, normally at most every two days. Chooses the possible suggestion that the player has seen least often. Shows none if
    /// the player is about to choose a name, or to get the message that a part of the game is unlocked.
    /// </summary>
    public static void ChooseAndShowGameOverAlert()
    {
        bool hasUnlockMessage = Hero.nChaseUnlockAlert == 0 || Hero.bCanShowDcUnlockAlert || Hero.bCanShowMpUnlockAlert;
        bool choosesName = Hero.nMissionID + 1 == QEL_Constants.nNickNameLevels[0];
        if (hasUnlockMessage || choosesName || QEL_Hero.IsInDailyChallenge || QEL_GameView.RaceData.bMultiPlayerMode) return;

        QEL_Preference preferences = QEL_Preference.getInstance();
        float currentTime = QEL_GameView.currentTimeSecs();
        double secondsSinceLast = StoredTime.GetElapsed<double, float>(ref QEL_GameView.GOAlertLastShownTime, currentTime, QEL_Constants.playerPref_GOAlertsLastShow);
        if (secondsSinceLast < preferences._Get(QEL_Constants.playerPref_GOAlerts_currInterval, QEL_Constants.initialGameEndAlertInterval)) return;

        (GameOverAlert Suggestion, bool IsPossible, string CountKey)[] suggestions =
        [
            (GameOverAlert.LuckyWheelAlert, Hero.nLuckyWheel_SpinCount > 0, QEL_Constants.playerPref_GOAlerts_luckywheelCnt),
            (GameOverAlert.DailyChallAlert, QEL_Hero.bCan_DC_Play(), QEL_Constants.playerPref_GOAlerts_dailychallCnt),
            (GameOverAlert.OffersAlert, StartUpAlerts.HasCurrentOffers, QEL_Constants.playerPref_GOAlerts_offersCnt),
            (GameOverAlert.MultiplayerAlert, QEL_GameView.pMapObj.getUnlockedLevel() >= MapAPI.RacesUnlockLevel && !Server.IsLocal, QEL_Constants.playerPref_GOAlerts_multiplayerCnt),
        ];
        var leastSeen = suggestions.Where(static card => card.IsPossible).OrderBy(card => preferences._Get(card.CountKey, 0)).FirstOrDefault();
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

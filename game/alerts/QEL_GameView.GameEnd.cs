using Engine;

namespace Game;

// Dialogs after a run. After a win they suggest something else to do, after a loss an upgrade from the shop.
public sealed partial class QEL_GameView
{
    private const int RetriesBeforeHint = 3;

    public static SceneObject? LuckyWheelAlertOBJ, DailyChallAlertOBJ, OffersAlertOBJ, MultiplayerAlertOBJ;

    private static void findSuggestionWidgets(SceneObject panel)
    {
        SceneObject cards = panel.GetWidget("MasterObj");
        (LuckyWheelAlertOBJ, DailyChallAlertOBJ) = (cards.GetWidget("LuckyWheelAlert"), cards.GetWidget("DailyChallAlert"));
        (OffersAlertOBJ, MultiplayerAlertOBJ) = (cards.GetWidget("OffersAlert"), cards.GetWidget("MultiplayerAlert"));
    }

    /// <summary>Shows one of the suggestions. The id is a value of <see cref="GameOverAlert"/>.</summary>
    public static void ShowGameEndAlert(int AlertID)
    {
        LuckyWheelAlertOBJ!.IsActive = AlertID == (int)GameOverAlert.LuckyWheelAlert;
        DailyChallAlertOBJ!.IsActive = AlertID == (int)GameOverAlert.DailyChallAlert;
        OffersAlertOBJ!.IsActive = AlertID == (int)GameOverAlert.OffersAlert;
        MultiplayerAlertOBJ!.IsActive = AlertID == (int)GameOverAlert.MultiplayerAlert;
        show(GameEndAlertCanvas, true);
    }

    public void CloseGameEndAlert()
    {
        pHero.playSound(SoundIdx.Sound_ButtonClick);
        show(GameEndAlertCanvas, false);
    }

    /// <summary>
    /// Suggests an upgrade after a run that was lost for lack of energy. It appears only after several attempts, and at most twice a day.
    /// </summary>
    public static void ShowGameOverTypeInappAlert()
    {
        GameOverTypeInappLastShownTym = QEL_Preference.getInstance()._Get(QEL_Constants.playerPref_GameOverEndTypeLastShown, 0);
        long now = currentTimeSecs();
        int since = StoredTime.GetElapsed(ref GameOverTypeInappLastShownTym, now, QEL_Constants.playerPref_GameOverEndTypeLastShown);
        bool often = pHero.OnMission
            ? pHero.pMissionData.nRetryCount >= RetriesBeforeHint
            : nChaseRetryCountOnEveryLaunch >= QEL_Constants.nGameOverAlertTypeShowOnChaseRetryCount;
        if (since < QEL_Constants.GameOverAlertInappTypeInterval || !often || nGameOverTypeInappIndex != 1) return;

        show(GameEndTypeInappCanvas, true);
        StoredTime.Set(ref GameOverTypeInappLastShownTym, now, QEL_Constants.playerPref_GameOverEndTypeLastShown);
        QEL_Preference.getInstance()._SaveAll();
    }
}

public sealed partial class MissionEndManager
{
    /// <summary>
    /// Shows a suggestion after a win, normally at most every two days. Of the possible ones it takes the one that the player has seen least often.
    /// </summary>
    public static void ChooseAndShowGameOverAlert()
    {
        bool unlocks = Hero.nChaseUnlockAlert == 0 || Hero.bCanShowDcUnlockAlert || Hero.bCanShowMpUnlockAlert;
        bool names = Hero.nMissionID + 1 == QEL_Constants.nNickNameLevels[0];
        if (names || QEL_Hero.InDailyChallenge || unlocks || QEL_GameView.Race.bMultiPlayerMode) return;

        QEL_Preference store = QEL_Preference.getInstance();
        float now = QEL_GameView.currentTimeSecs();
        double since = StoredTime.GetElapsed<double, float>(ref QEL_GameView.GOAlertLastShownTime, now, QEL_Constants.playerPref_GOAlertsLastShow);
        if (since < store._Get(QEL_Constants.playerPref_GOAlerts_currInterval, QEL_Constants.initialGameEndAlertInterval)) return;

        (GameOverAlert Kind, bool Possible, string Count)[] cards =
        [
            (GameOverAlert.LuckyWheelAlert, Hero.nLuckyWheel_SpinCount > 0, QEL_Constants.playerPref_GOAlerts_luckywheelCnt),
            (GameOverAlert.DailyChallAlert, QEL_Hero.bCan_DC_Play(), QEL_Constants.playerPref_GOAlerts_dailychallCnt),
            (GameOverAlert.OffersAlert, StartUpAlerts.HasCurrentOffers, QEL_Constants.playerPref_GOAlerts_offersCnt),
            (GameOverAlert.MultiplayerAlert, QEL_GameView.pMapObj.getUnlockedLevel() >= MapAPI.RacesUnlockLevel && !Server.IsLocal, QEL_Constants.playerPref_GOAlerts_multiplayerCnt),
        ];
        var next = cards.Where(static card => card.Possible).OrderBy(card => store._Get(card.Count, 0)).FirstOrDefault();
        if (next.Possible)
        {
            QEL_GameView.ShowGameEndAlert((int)next.Kind);
            store._Set(next.Count, store._Get(next.Count, 0) + 1);
        }
        QEL_GameView.GOAlertLastShownTime = now;
        store._Set(QEL_Constants.playerPref_GOAlertsLastShow, now);
        store._Set(QEL_Constants.playerPref_GOAlerts_currInterval, QEL_Constants.GameEndAlertInterval);
    }
}

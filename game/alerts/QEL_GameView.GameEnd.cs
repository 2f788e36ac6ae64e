using Engine;

namespace Game;

// Suggestions after a run: another activity after a win, or an upgrade from the shop after a loss.
public sealed partial class QEL_GameView
{
    private const int RetriesBeforeUpgradeSuggestion = 3;

    private static SceneObject? luckyWheelSuggestion, dailyChallengeSuggestion, offerSuggestion, raceSuggestion;

    private static void FindSuggestionWidgets(SceneObject suggestionPanel)
    {
        SceneObject suggestions = suggestionPanel.GetWidget("MasterObj");
        luckyWheelSuggestion = suggestions.GetWidget("LuckyWheelAlert");
        dailyChallengeSuggestion = suggestions.GetWidget("DailyChallAlert");
        offerSuggestion = suggestions.GetWidget("OffersAlert");
        raceSuggestion = suggestions.GetWidget("MultiplayerAlert");
    }

    /// <summary>Opens the dialog that suggests an activity. The id is a value of <see cref="SuggestedActivity"/>.</summary>
    internal static void ShowActivitySuggestion(int AlertID)
    {
        luckyWheelSuggestion!.IsActive = AlertID == (int)SuggestedActivity.LuckyWheelAlert;
        dailyChallengeSuggestion!.IsActive = AlertID == (int)SuggestedActivity.DailyChallAlert;
        offerSuggestion!.IsActive = AlertID == (int)SuggestedActivity.OffersAlert;
        raceSuggestion!.IsActive = AlertID == (int)SuggestedActivity.MultiplayerAlert;
        SetVisible(ActivitySuggestionDialog, true);
    }

    public void CloseActivitySuggestion()
    {
        Hero.PlayClickSound();
        SetVisible(ActivitySuggestionDialog, false);
    }

    /// <summary>
    /// Suggests to buy an upgrade if the hero had no energy left in this run. Does nothing during the first attempts, or within half a day after the
    /// last suggestion.
    /// </summary>
    internal static void SuggestUpgrade()
    {
        LastUpgradeSuggestionTime = QEL_Preference.GetInstance().Get(QEL_Constants.LastUpgradeSuggestionTimeKey, 0);
        long currentTime = GetCurrentSeconds();
        int secondsSinceLast = StoredTime.GetElapsedTime(ref LastUpgradeSuggestionTime, currentTime, QEL_Constants.LastUpgradeSuggestionTimeKey);
        bool hasRetriedOften = Hero.IsInMission
            ? Hero.Mission.FailedRunCount >= RetriesBeforeUpgradeSuggestion
            : ChaseRetryCount >= QEL_Constants.ChaseRetriesBeforeUpgradeSuggestion;
        if (secondsSinceLast < QEL_Constants.UpgradeSuggestionIntervalSeconds || !hasRetriedOften || OutOfEnergyFlag != 1) return;

        SetVisible(UpgradeSuggestionDialog, true);
        StoredTime.SetToCurrentTime(ref LastUpgradeSuggestionTime, currentTime, QEL_Constants.LastUpgradeSuggestionTimeKey);
        QEL_Preference.GetInstance().Save();
    }
}

public sealed partial class MissionEndManager
{
    /// <summary>
    /// Suggests an activity after a win, normally at most every two days. Prefers the activity that was suggested least often. Does nothing if
    /// another dialog will open next.
    /// </summary>
    internal static void SuggestActivity()
    {
        bool hasUnlockMessage = Hero.ChaseAnnouncementDone == 0 || Hero.CanAnnounceDailyChallenges || Hero.CanAnnounceRaces;
        bool choosesName = Hero.LevelIndex + 1 == QEL_Constants.NickNameLevels[0];
        if (hasUnlockMessage || choosesName || QEL_Hero.IsInDailyChallenge || QEL_GameView.RaceData.IsInRace) return;

        QEL_Preference preferences = QEL_Preference.GetInstance();
        float currentTime = QEL_GameView.GetCurrentSeconds();
        double secondsSinceLast = StoredTime.GetElapsedTime<double, float>(
            ref QEL_GameView.LastActivitySuggestionTime, currentTime, QEL_Constants.LastActivitySuggestionTimeKey);
        if (secondsSinceLast < preferences.Get(QEL_Constants.ActivitySuggestionIntervalKey, QEL_Constants.FirstActivitySuggestionIntervalSeconds)) return;

        bool canPlayRaces = QEL_GameView.Map.GetUnlockedLevel() >= MapAPI.RacesUnlockLevel && !Server.IsLocal;
        (SuggestedActivity Suggestion, bool IsPossible, string CountKey)[] suggestions =
        [
            (SuggestedActivity.LuckyWheelAlert, Hero.SpinCount > 0, QEL_Constants.LuckyWheelSuggestionCountKey),
            (SuggestedActivity.DailyChallAlert, QEL_Hero.AreDailyChallengesUnlocked(), QEL_Constants.DailyChallengeSuggestionCountKey),
            (SuggestedActivity.OffersAlert, StartUpAlerts.HasCurrentOffers, QEL_Constants.OfferSuggestionCountKey),
            (SuggestedActivity.MultiplayerAlert, canPlayRaces, QEL_Constants.RaceSuggestionCountKey),
        ];
        var possibleSuggestions = suggestions.Where(static suggestion => suggestion.IsPossible);
        var leastSeen = possibleSuggestions.OrderBy(suggestion => preferences.Get(suggestion.CountKey, 0)).FirstOrDefault();
        if (leastSeen.IsPossible)
        {
            QEL_GameView.ShowActivitySuggestion((int)leastSeen.Suggestion);
            preferences.Set(leastSeen.CountKey, preferences.Get(leastSeen.CountKey, 0) + 1);
        }
        QEL_GameView.LastActivitySuggestionTime = currentTime;
        preferences.Set(QEL_Constants.LastActivitySuggestionTimeKey, currentTime);
        preferences.Set(QEL_Constants.ActivitySuggestionIntervalKey, QEL_Constants.ActivitySuggestionIntervalSeconds);
    }
}

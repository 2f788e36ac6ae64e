using Engine;

namespace Game;

// Suggestions after a run: another activity after a win, or an upgrade from the shop after a loss.
public sealed partial class QEL_GameView
{
    internal const int UpgradeSuggestionIntervalSeconds = 43200, ChaseRetriesBeforeUpgradeSuggestion = 4;
    private const int RetriesBeforeUpgradeSuggestion = 3;

    /// <summary>Opens the dialog that suggests an activity.</summary>
    internal static void ShowActivitySuggestion(SuggestedActivity activity)
    {
        foreach (SuggestedActivity other in Enum.GetValues<SuggestedActivity>()) GetSuggestionWidget(other).IsActive = other == activity;
        SetVisible(ActivitySuggestionDialog, true);
    }

    private static SceneObject GetSuggestionWidget(SuggestedActivity activity) => ActivitySuggestionDialog.GetWidget($"MasterObj/{activity}");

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
        lastUpgradeSuggestionTime = QEL_Preference.GetInstance().Get(QEL_Constants.LastUpgradeSuggestionTimeKey, 0);
        long currentTime = GetCurrentSeconds();
        int secondsSinceLast = StoredTime.GetElapsedTime(ref lastUpgradeSuggestionTime, currentTime, QEL_Constants.LastUpgradeSuggestionTimeKey);
        bool hasRetriedOften = Hero.IsInMission
            ? Hero.Mission.FailedRunCount >= RetriesBeforeUpgradeSuggestion
            : ChaseRetryCount >= ChaseRetriesBeforeUpgradeSuggestion;
        if (secondsSinceLast < UpgradeSuggestionIntervalSeconds || !hasRetriedOften || !hasRunOutOfEnergy) return;

        SetVisible(UpgradeSuggestionDialog, true);
        StoredTime.SetToCurrentTime(ref lastUpgradeSuggestionTime, currentTime, QEL_Constants.LastUpgradeSuggestionTimeKey);
        QEL_Preference.GetInstance().Save();
    }
}

public sealed partial class MissionEndManager
{
    internal const int FirstActivitySuggestionIntervalSeconds = 1800, ActivitySuggestionIntervalSeconds = 2 * QEL_Constants.SecondsPerDay;

    /// <summary>
    /// Suggests an activity after a win, normally at most every two days. Prefers the activity that was suggested least often. Does nothing if
    /// another dialog will open next.
    /// </summary>
    internal static void SuggestActivity()
    {
        bool hasUnlockMessage = Hero.IsChaseAnnouncementPending || Hero.CanAnnounceDailyChallenges || Hero.CanAnnounceRaces;
        bool choosesName = Hero.LevelIndex + 1 == QEL_GameView.NickNameLevels[0];
        if (hasUnlockMessage || choosesName || QEL_Hero.IsInDailyChallenge || QEL_GameView.RaceData.IsInRace) return;

        QEL_Preference preferences = QEL_Preference.GetInstance();
        float currentTime = QEL_GameView.GetCurrentSeconds();
        double secondsSinceLast = StoredTime.GetElapsedTime<double, float>(
            ref QEL_GameView.LastActivitySuggestionTime, currentTime, QEL_Constants.LastActivitySuggestionTimeKey);
        if (secondsSinceLast < preferences.Get(QEL_Constants.ActivitySuggestionIntervalKey, FirstActivitySuggestionIntervalSeconds)) return;

        bool canPlayRaces = QEL_GameView.Map.GetUnlockedLevel() >= MapAPI.RacesUnlockLevel && !Server.IsLocal;
        (SuggestedActivity Suggestion, bool IsPossible, string CountKey)[] suggestions =
        [
            (SuggestedActivity.LuckyWheel, Hero.SpinCount > 0, QEL_Constants.LuckyWheelSuggestionCountKey),
            (SuggestedActivity.DailyChallenges, QEL_Hero.AreDailyChallengesUnlocked(), QEL_Constants.DailyChallengeSuggestionCountKey),
            (SuggestedActivity.Offers, StartUpAlerts.HasCurrentOffers, QEL_Constants.OfferSuggestionCountKey),
            (SuggestedActivity.Races, canPlayRaces, QEL_Constants.RaceSuggestionCountKey),
        ];
        var possibleSuggestions = suggestions.Where(static suggestion => suggestion.IsPossible);
        var leastSeen = possibleSuggestions.OrderBy(suggestion => preferences.Get(suggestion.CountKey, 0)).FirstOrDefault();
        if (leastSeen.IsPossible)
        {
            QEL_GameView.ShowActivitySuggestion(leastSeen.Suggestion);
            preferences.Set(leastSeen.CountKey, preferences.Get(leastSeen.CountKey, 0) + 1);
        }
        QEL_GameView.LastActivitySuggestionTime = currentTime;
        preferences.Set(QEL_Constants.LastActivitySuggestionTimeKey, currentTime);
        preferences.Set(QEL_Constants.ActivitySuggestionIntervalKey, ActivitySuggestionIntervalSeconds);
    }
}

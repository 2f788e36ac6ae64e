using Engine;

namespace Game;

// Suggestions after a run: another activity after a win, or an upgrade from the shop after a loss.
public sealed partial class GameView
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
        lastUpgradeSuggestionTime = SaveData.GetInstance().Get(Constants.LastUpgradeSuggestionTimeKey, 0);
        long currentTime = CurrentTime.GetSeconds();
        int secondsSinceLast = StoredTime.GetElapsedTime(ref lastUpgradeSuggestionTime, currentTime, Constants.LastUpgradeSuggestionTimeKey);
        bool hasRetriedOften = Hero.IsInMission
            ? Hero.Mission.FailedRunCount >= RetriesBeforeUpgradeSuggestion
            : ChaseRetryCount >= ChaseRetriesBeforeUpgradeSuggestion;
        if (secondsSinceLast < UpgradeSuggestionIntervalSeconds || !hasRetriedOften || !hasRunOutOfEnergy) return;

        SetVisible(UpgradeSuggestionDialog, true);
        StoredTime.SetToCurrentTime(ref lastUpgradeSuggestionTime, currentTime, Constants.LastUpgradeSuggestionTimeKey);
        SaveData.GetInstance().Save();
    }
}

public sealed partial class MissionResultScreen
{
    internal const int FirstActivitySuggestionIntervalSeconds = 1800, ActivitySuggestionIntervalSeconds = 2 * Constants.SecondsPerDay;

    /// <summary>
    /// Suggests an activity after a win, normally at most every two days. Prefers the activity that was suggested least often. Does nothing if
    /// another dialog will open next.
    /// </summary>
    internal static void SuggestActivity()
    {
        bool choosesName = Hero.LevelIndex + 1 == GameView.NickNameLevels[0];
        if (Hero.UnlockedFeatures.IsAnyAnnouncementDue || choosesName || Hero.IsInDailyChallenge || GameView.RaceData.IsInRace) return;

        SaveData preferences = SaveData.GetInstance();
        float currentTime = CurrentTime.GetSeconds();
        double secondsSinceLast = StoredTime.GetElapsedTime<double, float>(
            ref GameView.LastActivitySuggestionTime, currentTime, Constants.LastActivitySuggestionTimeKey);
        if (secondsSinceLast < preferences.Get(Constants.ActivitySuggestionIntervalKey, FirstActivitySuggestionIntervalSeconds)) return;

        bool canPlayRaces = GameView.Map.GetUnlockedLevel() >= LevelMap.RacesUnlockLevel && !Server.IsLocal;
        (SuggestedActivity Suggestion, bool IsPossible, string CountKey)[] suggestions =
        [
            (SuggestedActivity.LuckyWheel, Hero.SpinCount > 0, Constants.LuckyWheelSuggestionCountKey),
            (SuggestedActivity.DailyChallenges, DailyChallengeList.AreUnlocked, Constants.DailyChallengeSuggestionCountKey),
            (SuggestedActivity.Offers, GreetingScreen.HasCurrentOffers, Constants.OfferSuggestionCountKey),
            (SuggestedActivity.Races, canPlayRaces, Constants.RaceSuggestionCountKey),
        ];
        var possibleSuggestions = suggestions.Where(static suggestion => suggestion.IsPossible);
        var leastSeen = possibleSuggestions.OrderBy(suggestion => preferences.Get(suggestion.CountKey, 0)).FirstOrDefault();
        if (leastSeen.IsPossible)
        {
            GameView.ShowActivitySuggestion(leastSeen.Suggestion);
            preferences.Set(leastSeen.CountKey, preferences.Get(leastSeen.CountKey, 0) + 1);
        }
        GameView.LastActivitySuggestionTime = currentTime;
        preferences.Set(Constants.LastActivitySuggestionTimeKey, currentTime);
        preferences.Set(Constants.ActivitySuggestionIntervalKey, ActivitySuggestionIntervalSeconds);
    }
}

using Engine;

namespace Game;

/// <summary>Suggestions after a run: another activity after a win, or an upgrade from the shop after a loss.</summary>
internal sealed class Suggestions(Screens screens)
{
    internal const int SecondsBetweenUpgradeSuggestions = 43200, ChaseRetriesBeforeUpgradeSuggestion = 4;
    internal const int SecondsBeforeFirstActivitySuggestion = 1800, SecondsBetweenActivitySuggestions = 2 * Constants.SecondsPerDay;
    private const int MissionRetriesBeforeUpgradeSuggestion = 3;

    // The stored times of the last suggestions, in seconds.
    private double lastActivitySuggestionTime;
    private int lastUpgradeSuggestionTime;

    private bool hasRunOutOfEnergyInLastRun;
    private int chaseRetryCount;

    public void Load() =>
        lastActivitySuggestionTime = SaveData.GetOrAdd(ScreenConstants.LastActivitySuggestionTimeKey, (float)CurrentTime.GetSecondsSince2017());

    /// <summary>Stores whether the hero had no energy left at the end of the last run, which makes him need an upgrade.</summary>
    public void OnRunEnded(bool hasRunOutOfEnergy) => hasRunOutOfEnergyInLastRun = hasRunOutOfEnergy;

    public void OnChaseRetried() => chaseRetryCount++;

    /// <summary>
    /// Suggests to upgrade the health boosters if the hero had no energy left in this run. Does nothing during the first attempts, within half a day
    /// after the last suggestion, or if the player has already bought all their levels.
    /// </summary>
    public void SuggestUpgrade(Run run)
    {
        lastUpgradeSuggestionTime = SaveData.Get(ScreenConstants.LastUpgradeSuggestionTimeKey, 0);
        long currentTime = CurrentTime.GetSecondsSince2017();
        int secondsSinceLast = StoredTime.GetElapsedTime(ref lastUpgradeSuggestionTime, currentTime, ScreenConstants.LastUpgradeSuggestionTimeKey);
        bool hasRetriedOften = run.IsMission
            ? run.Mission.FailedRunCount >= MissionRetriesBeforeUpgradeSuggestion
            : chaseRetryCount >= ChaseRetriesBeforeUpgradeSuggestion;
        if (secondsSinceLast < SecondsBetweenUpgradeSuggestions || !hasRetriedOften || !hasRunOutOfEnergyInLastRun) return;
        if (run.Profile.OwnedUpgrades.IsComplete(UpgradeKind.SmallHealth) && run.Profile.OwnedUpgrades.IsComplete(UpgradeKind.HealthKit)) return;

        screens.UpgradeSuggestionDialog.Show();
        StoredTime.SetToCurrentTime(ref lastUpgradeSuggestionTime, currentTime, ScreenConstants.LastUpgradeSuggestionTimeKey);
        SaveData.Save();
    }

    /// <summary>
    /// Suggests an activity after a win, normally at most every two days. Prefers the activity that was suggested least often. Does nothing if
    /// another dialog will open next.
    /// </summary>
    public void SuggestActivity(Run run)
    {
        bool choosesName = NickName.LevelsFollowedByNameQuestion.Contains(run.LevelIndex + 1);
        if (run.Profile.UnlockedFeatures.IsAnyAnnouncementDue || choosesName || run.IsDailyChallenge || run.CurrentRace.IsInRace) return;

        float currentTime = CurrentTime.GetSecondsSince2017();
        double secondsSinceLast =
            StoredTime.GetElapsedTime<double, float>(ref lastActivitySuggestionTime, currentTime, ScreenConstants.LastActivitySuggestionTimeKey);
        if (secondsSinceLast < SaveData.Get(ScreenConstants.ActivitySuggestionIntervalSecondsKey, SecondsBeforeFirstActivitySuggestion)) return;

        bool canPlayRaces = run.Profile.MapProgress.HighestUnlockedLevel >= UnlockedFeatures.RacesUnlockLevel && !Server.IsLocal;
        bool hasDailyChallenge = run.Levels.DailyChallenges.CountUnfinished() > 0;
        (SuggestedActivity Suggestion, bool IsPossible, string CountKey)[] suggestions =
        [
            (SuggestedActivity.LuckyWheel, run.Profile.WheelSpins.Count > 0, ScreenConstants.LuckyWheelSuggestionCountKey),
            (SuggestedActivity.DailyChallenges, hasDailyChallenge, ScreenConstants.DailyChallengeSuggestionCountKey),
            (SuggestedActivity.Offers, screens.SpecialOffers.HasActiveOffers, ScreenConstants.OfferSuggestionCountKey),
            (SuggestedActivity.Races, canPlayRaces, ScreenConstants.RaceSuggestionCountKey),
        ];
        var possibleSuggestions = suggestions.Where(static suggestion => suggestion.IsPossible);
        var leastSeen = possibleSuggestions.OrderBy(suggestion => SaveData.Get(suggestion.CountKey, 0)).FirstOrDefault();
        if (leastSeen.IsPossible)
        {
            screens.ActivitySuggestionDialog.Open(leastSeen.Suggestion);
            SaveData.Set(leastSeen.CountKey, SaveData.Get(leastSeen.CountKey, 0) + 1);
        }
        lastActivitySuggestionTime = currentTime;
        SaveData.Set(ScreenConstants.LastActivitySuggestionTimeKey, currentTime);
        SaveData.Set(ScreenConstants.ActivitySuggestionIntervalSecondsKey, SecondsBetweenActivitySuggestions);
    }
}

namespace Game;

/// <summary>The parts of the game that the player unlocks one after another: the chase by the lessons, the others by further missions.</summary>
internal sealed class UnlockedFeatures(MapProgress mapProgress)
{
    /// <summary>The level that the player must have reached to play races or daily challenges. The chase opens after the last lesson.</summary>
    internal const int RacesUnlockLevel = 8, ChallengesUnlockLevel = 11;

    public bool AreLessonsFinished { get; private set; }

    /// <summary>Whether the home screen marks the button of the missions, because the player hasn't used them yet.</summary>
    public bool AreMissionsMarkedAsNew { get; private set; } = true;

    public UnlockableFeature Chase { get; } = new(Constants.HasPlayedChaseKey, Constants.ChaseAnnouncedKey, pendingAnnouncementCode: 0);
    public UnlockableFeature Races { get; } = new(Constants.HasOpenedRacesKey, Constants.RaceAnnouncementPendingKey, pendingAnnouncementCode: 1);
    public UnlockableFeature DailyChallenges { get; } =
        new(Constants.DailyChallengesUsedKey, Constants.DailyChallengeAnnouncementPendingKey, pendingAnnouncementCode: 1);

    /// <summary>Whether a dialog on the home screen will announce something.</summary>
    public bool IsAnyAnnouncementDue => Chase.IsNotYetAnnounced || DailyChallenges.CanBeAnnounced || Races.CanBeAnnounced;

    /// <summary>Whether the home screen marks at least one part of the game as new, because the player hasn't used it yet.</summary>
    public bool IsAnyFeatureMarkedAsNew => Chase.IsMarkedAsNew || Races.IsMarkedAsNew || DailyChallenges.IsMarkedAsNew;

    public void Load()
    {
        AreLessonsFinished = SaveData.GetOrAdd(Constants.LessonsCompletedKey, 0) != 0;
        Chase.Load();
        Races.Load();
        DailyChallenges.Load();
        AreMissionsMarkedAsNew = SaveData.GetOrAdd(Constants.HasPlayedMissionsKey, 0) == 0;
    }

    public void UpdateMissionsMarkedAsNew() => AreMissionsMarkedAsNew = mapProgress.HighestUnlockedLevel <= 1;

    private static bool IsLastLesson(in RunKind runKind) => runKind.LevelIndex + 1 == Lesson.LessonCount && !runKind.IsDailyChallenge;

    /// <summary>
    /// Unlocks a part of the game after a won mission, if the player has reached the necessary level. Only one part is unlocked at a time.
    /// </summary>
    public void UnlockFeatureAfterMission(in RunKind wonMission)
    {
        int unlockedLevel = mapProgress.HighestUnlockedLevel;
        if (!AreLessonsFinished && IsLastLesson(wonMission)) UnlockChase();
        else if (Chase.IsMarkedAsNew) return;
        else if (Races.IsNotYetAnnounced && unlockedLevel >= RacesUnlockLevel) Races.Unlock();
        else if (DailyChallenges.IsNotYetAnnounced && unlockedLevel >= ChallengesUnlockLevel) DailyChallenges.Unlock();
    }

    /// <summary>
    /// Called when the home screen opens. Unlocks a part of the game that is still locked although the player has reached the necessary level.
    /// </summary>
    public void UnlockFeatureOnHomeScreen(in RunKind lastRun)
    {
        int unlockedLevel = mapProgress.HighestUnlockedLevel;
        if (!AreLessonsFinished && (unlockedLevel > Lesson.LessonCount || IsLastLesson(lastRun))) UnlockChase();
        else if (Chase.IsMarkedAsNew) return;
        else if (IsLocked(Races) && unlockedLevel >= RacesUnlockLevel) Races.Unlock();
        else if (IsLocked(DailyChallenges) && unlockedLevel >= ChallengesUnlockLevel) DailyChallenges.Unlock();

        static bool IsLocked(UnlockableFeature feature) => feature is { IsNotYetAnnounced: true, CanBeAnnounced: false };
    }

    private void UnlockChase()
    {
        AreLessonsFinished = true;
        SaveData.Set(Constants.LessonsCompletedKey, 1);
        Chase.Unlock();
    }

    /// <summary>Marks only the suggested activity as new on the home screen.</summary>
    public void MarkOnlyActivityAsNew(SuggestedActivity activity)
    {
        AreMissionsMarkedAsNew = false;
        Chase.SetMarkedAsNew(false);
        Races.SetMarkedAsNew(activity == SuggestedActivity.Races);
        DailyChallenges.SetMarkedAsNew(activity == SuggestedActivity.DailyChallenges);
    }
}

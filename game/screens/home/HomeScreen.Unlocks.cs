namespace Game;

// The dialogs that announce what the player has unlocked: the chase, the races or the daily challenges.
public sealed partial class HomeScreen
{
    private void ShowUnlockedFeatureDialog()
    {
        UnlockedFeatures features = Hero.UnlockedFeatures;
        chaseUnlockedDialog.IsActive = features.AreLessonsFinished && features.Chase.IsAnnouncementPending;
        racesUnlockedDialog.IsActive = !chaseUnlockedDialog.IsActive && features.Races.CanAnnounce;
        challengesUnlockedDialog.IsActive = !chaseUnlockedDialog.IsActive && !racesUnlockedDialog.IsActive && features.DailyChallenges.CanAnnounce;
        backdrop.IsActive = chaseUnlockedDialog.IsActive || racesUnlockedDialog.IsActive || challengesUnlockedDialog.IsActive;
        if (!chaseUnlockedDialog.IsActive) return;
        features.Chase.MarkAsAnnounced();
        StoredPreferences.Save();
    }

    public void CloseChaseUnlockedDialog() => backdrop.IsActive = chaseUnlockedDialog.IsActive = false;

    /// <summary>Closes the dialog that announces the chase, and starts a chase.</summary>
    public void StartUnlockedChase()
    {
        CloseChaseUnlockedDialog();
        StartChase();
    }

    public void CloseRacesUnlockedDialog()
    {
        Hero.PlayClickSound();
        backdrop.IsActive = racesUnlockedDialog.IsActive = false;
        Hero.UnlockedFeatures.Races.MarkAsAnnounced();
        StoredPreferences.Save();
    }

    public void CloseChallengesUnlockedDialog()
    {
        Hero.PlayClickSound();
        backdrop.IsActive = challengesUnlockedDialog.IsActive = false;
        Hero.UnlockedFeatures.DailyChallenges.MarkAsAnnounced();
        StoredPreferences.Save();
    }
}

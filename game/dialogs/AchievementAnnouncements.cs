namespace Game;

/// <summary>The achievements that the player hasn't seen yet. They are announced one after another, when no run is in progress and no dialog is open.</summary>
internal sealed class AchievementAnnouncements(Screens screens)
{
    // A later achievement replaces an earlier one of the same type.
    private readonly Dictionary<AchievementType, string> pendingTextsByAchievementType = [];

    public bool IsAnyPending { get; private set; }

    public void Add(AchievementType achievementType, string achievementText)
    {
        pendingTextsByAchievementType[achievementType] = achievementText;
        IsAnyPending = true;
        if (!screens.IsRunResultShown) ShowNextAchievement(); // a result screen announces it later, when the player has seen the result
    }

    /// <summary>Announces the next achievement, if no run is in progress and no other dialog is open or about to open.</summary>
    public void ShowNextAchievement()
    {
        if (pendingTextsByAchievementType.Count == 0 || !screens.IsScreenIdle || screens.RatingRequest.IsRatingDialogPending) return;

        (AchievementType achievementType, string text) = pendingTextsByAchievementType.First();
        pendingTextsByAchievementType.Remove(achievementType);
        IsAnyPending = pendingTextsByAchievementType.Count > 0;
        screens.AchievementDialog.Show(text);
    }
}

namespace Game;

/// <summary>The achievements that the player hasn't seen yet. The screens announce them one after another.</summary>
internal sealed class AchievementAnnouncements
{
    // A later achievement replaces an earlier one of the same type.
    private readonly Dictionary<AchievementType, string> pendingTextsByAchievementType = [];

    public bool IsAnyPending { get; private set; }

    public event Action? Added;

    public void Add(AchievementType achievementType, string achievementText)
    {
        pendingTextsByAchievementType[achievementType] = achievementText;
        IsAnyPending = true;
        Added?.Invoke();
    }

    /// <summary>Removes the next achievement, and returns its text.</summary>
    public string TakeNext()
    {
        (AchievementType achievementType, string text) = pendingTextsByAchievementType.First();
        pendingTextsByAchievementType.Remove(achievementType);
        IsAnyPending = pendingTextsByAchievementType.Count > 0;
        return text;
    }
}

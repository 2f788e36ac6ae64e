namespace Game;

/// <summary>The achievements that the player hasn't seen yet. The screens announce them one after another.</summary>
internal sealed class AchievementAnnouncements
{
    // A later achievement replaces an earlier one of the same type.
    private readonly Dictionary<AchievementType, string> pendingTextsByAchievementType = [];

    /// <summary>Whether an achievement has to be announced. Programs that use the old names (given/) can also set it to hold back dialogs.</summary>
    public bool IsAnyPending { get; private set; }

    public event Action? Added;

    public void Add(AchievementType achievementType, string achievementText)
    {
        pendingTextsByAchievementType[achievementType] = achievementText;
        IsAnyPending = true;
        Added?.Invoke();
    }

    /// <summary>Removes the next achievement, and returns its text. Returns null if there is none.</summary>
    public string? TakeNext()
    {
        if (pendingTextsByAchievementType.Count == 0) return null;
        (AchievementType achievementType, string text) = pendingTextsByAchievementType.First();
        pendingTextsByAchievementType.Remove(achievementType);
        IsAnyPending = pendingTextsByAchievementType.Count > 0;
        return text;
    }
}

namespace Game;

/// <summary>
/// A part of the game that new players have to unlock. A dialog on the home screen announces the new part once. The button for this part is marked as
/// new until the player has used it.
/// </summary>
/// <param name="badgeKey">The key under which the game stores whether the player has used this part.</param>
/// <param name="dialogKey">The key under which the game stores whether this part is still to be announced.</param>
/// <param name="pendingCode">The stored value, 0 or 1, for a part that is still to be announced.</param>
internal sealed class UnlockableFeature(string badgeKey, string dialogKey, int pendingCode)
{
    public bool IsMarkedAsNew { get; private set; } = true;
    public bool IsAnnouncementPending { get; private set; } = pendingCode == 0;

    /// <summary>Whether the player has unlocked this part since the start of the game, and the dialog wasn't shown yet.</summary>
    public bool CanAnnounce { get; private set; }

    public void Load()
    {
        IsMarkedAsNew = SaveData.GetOrAdd(badgeKey, 1) == 0;
        IsAnnouncementPending = SaveData.GetOrAdd(dialogKey, 1) == pendingCode;
        CanAnnounce = false;
    }

    public void Unlock()
    {
        IsMarkedAsNew = IsAnnouncementPending = CanAnnounce = true;
        SaveData.Set(badgeKey, 0);
        SaveData.Set(dialogKey, pendingCode);
        SaveData.Save();
    }

    public void MarkAsAnnounced()
    {
        IsAnnouncementPending = CanAnnounce = false;
        SaveData.Set(dialogKey, 1 - pendingCode);
    }

    public void MarkAsUsed()
    {
        IsMarkedAsNew = false;
        SaveData.Set(badgeKey, 1);
    }

    /// <summary>Sets whether the home screen marks the button as new until the game ends.</summary>
    public void ShowAsNew(bool isShownAsNew) => IsMarkedAsNew = isShownAsNew;
}

namespace Game;

/// <summary>
/// A part of the game that new players have to unlock. A dialog on the home screen announces the new part once. The button for this part is marked as
/// new until the player has used it.
/// </summary>
/// <param name="usedKey">The key under which the game stores whether the player has used this part.</param>
/// <param name="announcementKey">The key under which the game stores whether this part is still to be announced.</param>
/// <param name="pendingAnnouncementCode">The stored value, 0 or 1, for a part that is still to be announced.</param>
internal sealed class UnlockableFeature(string usedKey, string announcementKey, int pendingAnnouncementCode)
{
    public bool IsMarkedAsNew { get; private set; } = true;
    public bool IsNotYetAnnounced { get; private set; } = pendingAnnouncementCode == 0;

    /// <summary>Whether the player has unlocked this part since the start of the game, and the dialog wasn't shown yet.</summary>
    public bool CanBeAnnounced { get; private set; }

    public void Load()
    {
        IsMarkedAsNew = SaveData.GetOrAdd(usedKey, 1) == 0;
        IsNotYetAnnounced = SaveData.GetOrAdd(announcementKey, 1) == pendingAnnouncementCode;
        CanBeAnnounced = false;
    }

    public void Unlock()
    {
        IsMarkedAsNew = IsNotYetAnnounced = CanBeAnnounced = true;
        SaveData.Set(usedKey, 0);
        SaveData.Set(announcementKey, pendingAnnouncementCode);
        SaveData.Save();
    }

    public void MarkAsAnnounced()
    {
        IsNotYetAnnounced = CanBeAnnounced = false;
        SaveData.Set(announcementKey, 1 - pendingAnnouncementCode);
    }

    public void MarkAsUsed()
    {
        IsMarkedAsNew = false;
        SaveData.Set(usedKey, 1);
    }

    /// <summary>Sets whether the home screen marks the button as new until the game ends.</summary>
    public void SetMarkedAsNew(bool isMarkedAsNew) => IsMarkedAsNew = isMarkedAsNew;
}

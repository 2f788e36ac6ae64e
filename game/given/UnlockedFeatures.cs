namespace Game;

// The state to which the given members of Hero forward.
internal sealed partial class UnlockedFeatures
{
    internal ref bool HasFinishedLessons => ref areLessonsFinished;
    internal ref bool AreMissionsNewState => ref areMissionsNew;
}

internal sealed partial class UnlockableFeature
{
    internal ref bool IsShownAsNew => ref isMarkedAsNew;
    internal ref bool MustBeAnnounced => ref isAnnouncementPending;
    internal ref bool CanBeAnnounced => ref canAnnounce;
}

namespace Game;

// The state to which the given members of GameView forward.
internal sealed partial class AchievementAnnouncements
{
    internal ref bool HasPending => ref isAnyPending;
}

namespace Game;

// The state to which the given members of GameView forward.
internal sealed partial class BlinkingWarning
{
    internal ref bool IsShown => ref isActive;
    internal ref float StartTime => ref startTime;
}

namespace Game;

// The state to which the given members of Hero, GameView and Constants forward. Tests and tools start and end the shield with it.
internal partial class TimedPower
{
    internal ref bool IsActiveState => ref isActive;
    internal ref float StartTimeState => ref startTime;
    internal ref float DurationSecondsState => ref durationSeconds;
}

internal partial class SpeedPower
{
    internal ref int CountState => ref count;
    internal ref float SpeedBeforeState => ref speedBefore;
}

namespace Game;

// The state to which the given members of Hero and Constants forward.
internal sealed partial class RunContinuation
{
    internal ref float PauseStartTime => ref pauseStartTime;
    internal ref float ReviveOfferStartTime => ref reviveOfferStartTime;
    internal ref float ReviveCountdownStartTime => ref reviveCountdownStartTime;
    internal ref float ReviveTimerStartTimeState => ref reviveTimerStartTime;
    internal ref bool IsRevivingState => ref isReviving;
    internal ref bool IsResumingState => ref isResuming;
}

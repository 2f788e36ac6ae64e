namespace Game;

// The state to which the given members of GameView forward.
internal sealed partial class RunEnd
{
    internal ref string LossReasonState => ref lossReason;
    internal ref bool IsLossReasonShownState => ref isLossReasonShown;
}

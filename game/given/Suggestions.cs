namespace Game;

// The state to which the given members of GameView forward.
internal sealed partial class Suggestions
{
    internal ref double LastActivityTime => ref lastActivityTime;
    internal ref int LastUpgradeTime => ref lastUpgradeTime;
    internal ref bool HasRunOutOfEnergy => ref hasRunOutOfEnergy;
    internal ref int ChaseRetryCount => ref chaseRetryCount;
}

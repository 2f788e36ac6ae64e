namespace Game;

// Gives the given members of other classes and the tests access to the state of the run.
internal sealed partial class CurrentRun
{
    internal ref double StartTimeState => ref startTime;
    internal ref bool IsOverState => ref isOver;
    internal ref bool bLevelUp => ref isRobberCaught;
    internal ref bool bLevelFailed => ref isLossFinal;
    internal ref bool IsMissionWonState => ref isMissionWon;
    internal ref bool bMissionManualEnding => ref isLostByRules;
    internal ref bool bLevelUpButtonPressed => ref hasContinuedAfterCatch;
    internal ref bool IsNextRobberComingState => ref isNextRobberComing;
    internal ref bool IsLastRobberCaughtState => ref isLastRobberCaught;
}

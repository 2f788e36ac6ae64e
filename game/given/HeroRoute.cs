namespace Game;

// The state to which the given members of the hero forward.
internal sealed partial class HeroRoute
{
    internal ref bool CanTurnState => ref canTurn;
    internal ref bool IsTurnBlocked => ref isTurnBlocked;
    internal ref bool HasNextStreet => ref hasNextStreet;
    internal ref bool WasStoppedByGateState => ref wasStoppedByGate;
    internal ref bool IsTooLateToTurn => ref isTooLateToTurn;
    internal ref List<int> NextStreetIndicesState => ref nextStreetIndices;
    internal bool MoveInDeadEnd() => hero.Runner.MoveInDeadEnd(GetDistanceToWall(HeroPath.CurrentStreetIndex));
}

using System.Numerics;

namespace Game;

// Moves the robber along the streets and across the junctions.
public sealed partial class Robber
{
    private bool hasNextStreet;

    /// <summary>Whether the robber is turning left or right at a junction, and hasn't reached the next street yet.</summary>
    internal bool IsTurning;

    internal StreetRunner Runner => field ??= new(() => RobberPath, () => Model, LaneChange);

    /// <summary>Moves the robber on for one frame.</summary>
    private void Move()
    {
        if (!RobberPath.IsInJunction) MoveAlongStreet();
        if (RobberPath.IsInJunction && Runner.CrossJunction()) EnterStreet();
    }

    /// <summary>Moves the robber on for one frame along his street. At its end, chooses the next street.</summary>
    private void MoveAlongStreet()
    {
        if (RobberPath.HasReachedStreetEnd)
        {
            LeaveStreet();
            return;
        }
        Runner.MoveAlongStreet();
        mustMakeUTurn = IsRunningIntoHero();
    }

    private void LeaveStreet()
    {
        if (!TryChooseSide()) return;
        hasNextStreet = Runner.TryLeaveStreet(nextSide);
        IsTurning = nextSide != Side.Straight;
        nextSide = Side.Straight;
    }

    private void EnterStreet()
    {
        IsTurning = false;
        StreetObjects = Hero.PlacedObjects.GetRemainingObjects(RobberPath.CurrentStreetIndex);
    }
}

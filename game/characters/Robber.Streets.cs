using System.Numerics;

namespace Game;

// Moves the robber along the streets and across the junctions.
public sealed partial class Robber
{
    private bool hasNextStreet;

    /// <summary>Whether the curve across the current junction has been calculated.</summary>
    private bool hasJunctionCurve;

    /// <summary>Whether the robber is turning left or right at a junction, and hasn't reached the next street yet.</summary>
    internal bool IsTurning;

    /// <summary>How far the robber has moved along the curve between two waypoints.</summary>
    private float curvePosition;

    /// <summary>The robber's position on the centre line of the street, in the previous frame and now.</summary>
    internal Vector3 PreviousCenterLinePoint, CenterLinePoint;

    /// <summary>The direction of the centre line, and the robber's position in his lane.</summary>
    internal Vector3 Direction, LanePosition;

    private StreetRunner Runner => new()
    {
        Path = RobberPath, Model = Model!, LaneOffset = LaneOffset,
        CurvePosition = ref curvePosition, HasJunctionCurve = ref hasJunctionCurve,
        CenterLinePoint = ref CenterLinePoint, PreviousCenterLinePoint = ref PreviousCenterLinePoint,
        Direction = ref Direction, LanePosition = ref LanePosition,
    };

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

using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// Moves the hero, the robber or an attacker along the streets and across the junctions, and stores his position. The path and the model are
/// functions, because other objects can take their place.
/// </summary>
internal sealed class StreetRunner(Func<RunnerPath> getPath, Func<SceneObject?> getModel, LaneChange lane)
{
    private const float LookAheadDistance = 0.5f, MinStepLength = 0.0005f, TurnSpeedFactor = 1.5f, DistanceBeyondDeadEnd = 1.5f;

    private bool hasJunctionCurve; // the curve across the current junction has been calculated
    private Vector3 previousCenterLinePoint;

    /// <summary>The position on the current <see cref="Curve"/>, which leads from one waypoint to the next or across a junction.</summary>
    public float DistanceOnCurve { get; private set; }

    /// <summary>The point of the street's centre line beside the runner.</summary>
    public Vector3 CenterLinePoint { get; private set; }

    /// <summary>The direction of the centre line.</summary>
    public Vector3 Direction { get; private set; }

    /// <summary>The runner's position in his lane.</summary>
    public Vector3 LanePosition { get; private set; }

    private RunnerPath Path => getPath();
    private SceneObject Model => getModel()!;
    private float LaneOffset => lane.LaneOffset;

    /// <summary>Puts the runner on the centre line of his street, at the waypoint where he starts. Doesn't move his model.</summary>
    internal void PlaceAtStart()
    {
        Vector3 start = Path.PlaceAtStreetEntry();
        CenterLinePoint = previousCenterLinePoint = LanePosition = start;
        Direction = (Path.GetWaypoint(Path.CurrentStreetIndex, Path.NextWaypointIndex) - start).Normalized();
        DistanceOnCurve = 0;
        hasJunctionCurve = false;
    }

    /// <summary>Moves the runner on for one frame along his street.</summary>
    internal void MoveAlongStreet(bool looksAhead = true)
    {
        MoveAlongStreet(Path.CalculateCurveToNextWaypoint(), looksAhead);
        if (Path.HasJustPassedWaypoint) Path.CountPassedWaypoint();
    }

    internal void MoveAlongStreet(Curve curve, bool looksAhead = true)
    {
        previousCenterLinePoint = CenterLinePoint;
        DistanceOnCurve = curve.GetDistanceFromStartAfterRunning(DistanceOnCurve, Path.Speed * Clock.DeltaTime);
        bool passesWaypoint = DistanceOnCurve > curve.Length;
        if (passesWaypoint) Path.OnWaypointPassed(); // if other code has moved the runner, the next frame counts the waypoint
        SetCenterLinePoint(passesWaypoint ? ContinueOnNextCurve(DistanceOnCurve - curve.Length) : curve.GetPoint(DistanceOnCurve));
        Path.MoveAlongStreet(Vector3.Distance(CenterLinePoint, previousCenterLinePoint));
        MoveModel();
        if (looksAhead && !Path.HasJustPassedWaypoint) LookAlongStreet(curve);
    }

    // Puts the runner on the next curve in the same frame in which he passes a waypoint, otherwise he would jump back in the next frame.
    private Vector3 ContinueOnNextCurve(float distanceAfterWaypoint)
    {
        if (Path.CalculateCurveAfterNextWaypoint() is not { } curve)
        {
            PointAhead pointAhead = Path.FindPointAhead(Path.NextWaypointIndex, distanceAfterWaypoint)!.Value;
            curve = pointAhead.Curve;
            distanceAfterWaypoint = pointAhead.DistanceOnCurve;
        }
        DistanceOnCurve = curve.GetDistanceFromStartAfterRunning(0, distanceAfterWaypoint);
        return curve.GetPoint(DistanceOnCurve);
    }

    // Turns the runner towards a point at a constant distance ahead. Otherwise he would turn abruptly at each waypoint of a bend.
    private void LookAlongStreet(Curve curve)
    {
        float lookAheadPosition = DistanceOnCurve + LookAheadDistance;
        if (curve.Length > lookAheadPosition) Model.LookAt(curve.GetPoint(lookAheadPosition) + RightDirection * LaneOffset);
        else LookBeyondWaypoint(Path.NextWaypointIndex, lookAheadPosition - curve.Length);
    }

    // Turns the runner towards a point beyond the next waypoint. It is always straight ahead, because he must not look round a corner
    // before he turns.
    private void LookBeyondWaypoint(int waypointIndex, float distanceAfterWaypoint)
    {
        if (Path.FindPointAhead(waypointIndex, distanceAfterWaypoint) is not { } pointAhead) return;
        Curve curve = pointAhead.Curve;
        Model.LookAt(pointAhead.PointOnCurve + RunnerPath.GetRightDirection(curve.End - curve.Start) * LaneOffset);
    }

    /// <summary>Changes the point on the centre line and the runner's direction. Doesn't move his model.</summary>
    /// <param name="pointInLane">His new position in the lane. By default, it is beside the point.</param>
    internal void SetCenterLinePoint(Vector3 point, Vector3? pointInLane = null)
    {
        CenterLinePoint = point;
        // A very short step has no exact direction. Keep the old direction, otherwise the runner could jump out of his lane.
        if (Vector3.Distance(point, previousCenterLinePoint) > MinStepLength) Direction = (point - previousCenterLinePoint).Normalized();
        LanePosition = pointInLane ?? point + RightDirection * LaneOffset;
    }

    private Vector3 RightDirection => Vector3.Cross(WorldSpace.Up, Direction);

    private void MoveModel()
    {
        Path.AddDistanceRun(Vector3.Distance(Model.Position, LanePosition));
        Model.Position = LanePosition;
    }

    /// <summary>Keeps the model above the street during a run. Call this after everything else has moved.</summary>
    internal void KeepModelAboveStreet()
    {
        if (Model is not { IsDestroyed: false }) return;

        Vector3 position = Model.Position;
        if (position.Y < LanePosition.Y) Model.Position = position with { Y = LanePosition.Y };
    }

    /// <summary>Lets the runner run in the opposite direction. On a junction, he returns to the street that he has left.</summary>
    internal void TurnRound()
    {
        if (Path.IsInJunction) Path.TurnRoundInJunction();
        else DistanceOnCurve = Path.TurnRoundAndGetDistanceOnCurve(DistanceOnCurve);
        hasJunctionCurve = false;
        Direction = -Direction;
    }

    /// <summary>
    /// Calculates the direction again from the runner's last step, even if this step was very short. Keeps the old direction if the runner didn't move at
    /// all, for example in front of the wall of a dead end.
    /// </summary>
    internal Vector3 RecalculateDirection()
    {
        if (CenterLinePoint != previousCenterLinePoint) Direction = (CenterLinePoint - previousCenterLinePoint).Normalized();
        return Direction;
    }

    /// <summary>Moves the runner back, but at most to the last waypoint. Does nothing while he crosses a junction.</summary>
    internal void MoveBack(float distance)
    {
        if (Path.IsInJunction || Path.HasReachedStreetEnd) return;

        float newCurvePosition = Math.Max(0, DistanceOnCurve - distance);
        Path.MoveAlongStreet(newCurvePosition - DistanceOnCurve);
        DistanceOnCurve = newCurvePosition;
        PlaceAt(Path.CalculateCurveToNextWaypoint().GetPoint(DistanceOnCurve), Direction);
    }

    private void PlaceAt(Vector3 point, Vector3 newDirection)
    {
        previousCenterLinePoint = point - newDirection;
        SetCenterLinePoint(point);
        Model.Position = LanePosition;
    }

    // ---- Dead ends: streets where no other street follows

    /// <summary>Moves the runner on for one frame in a dead end. Returns true when he runs into the wall.</summary>
    internal bool MoveTowardsDeadEndWall(float distanceToWall)
    {
        MoveBeyondStreetEnd();
        Vector3 streetEnd = Path.PreviousStreetEnd;
        if (RunnerPath.HasReachedPoint(streetEnd, CenterLinePoint, streetEnd + Path.PreviousStreetDirection * distanceToWall)) return true;

        Model.Position = LanePosition;
        previousCenterLinePoint = CenterLinePoint;
        return false;
    }

    /// <summary>Moves the runner on for one frame in a dead end. Returns his distance from a point a little beyond the street.</summary>
    internal float MoveTowardsDeadEndAndGetDistance()
    {
        MoveBeyondStreetEnd();
        return Vector3.Distance(Path.PreviousStreetEnd + Path.PreviousStreetDirection * DistanceBeyondDeadEnd, CenterLinePoint);
    }

    private void MoveBeyondStreetEnd() => SetCenterLinePoint(CenterLinePoint + Path.PreviousStreetDirection * Path.Speed * Clock.DeltaTime);

    /// <summary>Moves the runner from the wall of a dead end back to the last waypoint of the street.</summary>
    internal void MoveBackToStreetEnd() => PlaceAt(Path.PreviousStreetEnd, Path.PreviousStreetDirection);

    // ---- Crossing the junction between two streets

    /// <summary>Lets the robber or an attacker leave his street on the given side. In a dead end, he stays there.</summary>
    internal void LeaveStreet(Side turnSide, Run run)
    {
        Path.StorePreviousStreet();
        if (Path.TryEnterNextStreet(turnSide)) return;
        // The result of a catch waits for the last animation. Don't let it wait for somebody who can't run on.
        if (run.IsRobberCaught) run.RunEnd.MarkFinalAnimationEnded();
        else Log.Info("Next path not found");
    }

    /// <summary>Moves the runner on for one frame across a junction. Returns whether he has reached the next street.</summary>
    /// <param name="isFasterInTurns">Whether he runs faster while he turns left or right. Attackers don't.</param>
    internal bool CrossJunction(bool isFasterInTurns = true)
    {
        if (!hasJunctionCurve) StartCrossingJunction();
        MoveAcrossJunction(Path.CurrentCurve, isFasterInTurns);
        if (!Path.IsInJunction) hasJunctionCurve = false;
        return !Path.IsInJunction;
    }

    /// <summary>Calculates the curve from the runner's current position to his new street.</summary>
    internal void StartCrossingJunction()
    {
        Path.StartJunctionCurve(CenterLinePoint, Direction);
        DistanceOnCurve = 0;
        hasJunctionCurve = true;
    }

    internal void MoveAcrossJunction(Curve curve, bool isFasterInTurns)
    {
        float speed = isFasterInTurns && Path.IsTurningAtJunction ? TurnSpeedFactor * Path.Speed : Path.Speed;
        var junctionPath = new JunctionPath(curve, LaneOffset);
        DistanceOnCurve = junctionPath.GetDistanceFromStartAfterRunning(DistanceOnCurve, speed * Clock.DeltaTime);
        previousCenterLinePoint = CenterLinePoint;
        // After a late turn, the curve ends a little beyond the first waypoint of the new street.
        float distanceIntoStreet = Vector3.Distance(curve.End, Path.GetWaypoint(Path.CurrentStreetIndex, Path.EntryWaypointIndex));
        if (DistanceOnCurve > junctionPath.Length)
        {
            EnterStreet(distanceIntoStreet + junctionPath.GetDistanceBeyondEnd(DistanceOnCurve));
            return;
        }
        SetCenterLinePoint(junctionPath.GetCenterLinePoint(DistanceOnCurve), junctionPath.GetLanePoint(DistanceOnCurve));
        MoveModel();

        float lookAheadPosition = 1.5f * DistanceOnCurve;
        if (junctionPath.Length > lookAheadPosition) Model.LookAt(junctionPath.GetLanePoint(lookAheadPosition));
        else LookBeyondWaypoint(Path.EntryWaypointIndex, distanceIntoStreet + lookAheadPosition - junctionPath.Length);
    }

    private void EnterStreet(float distanceIntoStreet)
    {
        Path.LeaveJunction(distanceIntoStreet);
        Curve curve = Path.CalculateCurveToNextWaypoint();
        DistanceOnCurve = curve.GetDistanceFromStartAfterRunning(0, distanceIntoStreet);
        Vector3 point = curve.GetPoint(DistanceOnCurve);
        SetCenterLinePoint(point, point + RunnerPath.GetRightDirection(curve.End - curve.Start) * LaneOffset);
        MoveModel();
    }
}

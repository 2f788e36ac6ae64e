using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// Moves the hero, the robber and the attackers along the streets and across the junctions. Their positions are stored in their own fields, which are
/// passed by reference.
/// </summary>
internal ref struct StreetRunner
{
    private const float LookAheadDistance = 0.5f, MinStepLength = 0.0005f, TurnSpeedFactor = 1.5f;

    public required RunnerPath Path;
    public required SceneObject Model;
    public required float LaneOffset;

    /// <summary>Whether the curve across the current junction has been calculated.</summary>
    public ref bool HasJunctionCurve;

    /// <summary>The position on the current <see cref="Curve"/>, which leads from one waypoint to the next or across a junction.</summary>
    public ref float CurvePosition;

    /// <summary>The point of the street's centre line beside the runner, now and in the previous frame.</summary>
    public ref Vector3 CenterLinePoint, PreviousCenterLinePoint;

    /// <summary>The direction of the centre line.</summary>
    public ref Vector3 Direction;

    public ref Vector3 LanePosition;

    /// <summary>Puts the runner on the centre line of his street, at the waypoint where he starts. Doesn't move his model.</summary>
    internal void PlaceAtStart()
    {
        int streetIndex = Path.CurrentStreetIndex, waypointIndex = Path.EntryWaypointIndex;
        Vector3 start = Path.GetWaypoint(streetIndex, waypointIndex);
        CenterLinePoint = PreviousCenterLinePoint = LanePosition = start;
        Direction = (Path.GetWaypoint(streetIndex, Path.NextWaypointIndex) - start).Normalized();
        Path.StartDistance = Path.GetDistanceFromStart(streetIndex, waypointIndex, start);
        Path.DistanceOnStreet = Path.IsReversed ? Path.StreetLengths[streetIndex] - Path.StartDistance : Path.StartDistance;
        CurvePosition = 0;
        HasJunctionCurve = Path.IsInJunction = false;
    }

    /// <summary>Moves the runner on for one frame along his street.</summary>
    internal void MoveAlongStreet(bool looksAhead = true)
    {
        MoveAlongStreet(Path.CalculateCurveToNextWaypoint(), looksAhead);
        if (Path.HasPassedWaypoint) Path.CountPassedWaypoint();
    }

    internal void MoveAlongStreet(Curve curve, bool looksAhead = true)
    {
        PreviousCenterLinePoint = CenterLinePoint;
        CurvePosition = curve.GetPositionAfter(CurvePosition, Path.Speed * Clock.DeltaTime);
        bool passesWaypoint = CurvePosition > curve.Length;
        if (passesWaypoint) Path.HasPassedWaypoint = true; // if other code has moved the runner, the next frame counts the waypoint
        SetCenterLinePoint(passesWaypoint ? ContinueOnNextCurve(CurvePosition - curve.Length) : curve.GetPoint(CurvePosition));
        Path.DistanceOnStreet += Vector3.Distance(CenterLinePoint, PreviousCenterLinePoint);
        MoveModel();
        if (looksAhead && !Path.HasPassedWaypoint) LookAlongStreet(curve);
    }

    // Puts the runner on the next curve in the same frame in which he passes a waypoint, otherwise he would jump back in the next frame.
    private Vector3 ContinueOnNextCurve(float distance)
    {
        if (Path.CalculateCurveAfterNextWaypoint() is not { } curve)
        {
            PointAhead pointAhead = Path.FindPointAhead(Path.NextWaypointIndex, distance)!.Value;
            curve = pointAhead.Curve;
            distance = pointAhead.CurvePosition;
        }
        CurvePosition = curve.GetPositionAfter(0, distance);
        return curve.GetPoint(CurvePosition);
    }

    // Turns the runner towards a point at a constant distance ahead. Otherwise he would turn abruptly at each waypoint of a bend.
    private void LookAlongStreet(Curve curve)
    {
        float lookAheadPosition = CurvePosition + LookAheadDistance;
        if (curve.Length > lookAheadPosition) Model.LookAt(curve.GetPoint(lookAheadPosition) + RightDirection * LaneOffset);
        else LookBeyondWaypoint(Path.NextWaypointIndex, lookAheadPosition - curve.Length);
    }

    // Turns the runner towards a point beyond the next waypoint. It is always straight ahead, because he must not look round a corner before he turns.
    private void LookBeyondWaypoint(int waypointIndex, float distance)
    {
        if (Path.FindPointAhead(waypointIndex, distance) is not { } pointAhead) return;
        Curve curve = pointAhead.Curve;
        Model.LookAt(pointAhead.PointOnCurve + RunnerPath.GetRightDirection(curve.End - curve.Start) * LaneOffset);
    }

    /// <summary>Changes the point on the centre line and the runner's direction. Doesn't move his model.</summary>
    /// <param name="lanePosition">His new position in the lane. By default, it is beside the point.</param>
    internal void SetCenterLinePoint(Vector3 point, Vector3? lanePosition = null)
    {
        CenterLinePoint = point;
        // A very short step has no exact direction. Keep the old direction, otherwise the runner could jump out of his lane.
        if (Vector3.Distance(point, PreviousCenterLinePoint) > MinStepLength) Direction = (point - PreviousCenterLinePoint).Normalized();
        LanePosition = lanePosition ?? point + RightDirection * LaneOffset;
    }

    private Vector3 RightDirection => Vector3.Cross(WorldSpace.Up, Direction);

    private void MoveModel()
    {
        Path.DistanceRun += Vector3.Distance(Model.Position, LanePosition);
        Model.Position = LanePosition;
    }

    /// <summary>Keeps the model above the street during a run. Call this after everything else has moved.</summary>
    internal void KeepModelAboveStreet()
    {
        if (GameView.CurrentScreen != GameScreen.InRun || Model is not { IsDestroyed: false }) return;

        Vector3 position = Model.Position;
        if (position.Y < LanePosition.Y) Model.Position = position with { Y = LanePosition.Y };
    }

    /// <summary>Lets the runner run in the opposite direction. On a junction, he returns to the street that he has left.</summary>
    internal void TurnRound()
    {
        if (Path.IsInJunction) Path.ReverseInJunction();
        else CurvePosition = Path.ReversePosition(CurvePosition);
        HasJunctionCurve = false;
        Direction = -Direction;
    }

    // ---- Crossing the junction between two streets

    /// <summary>Lets the robber or an attacker leave his street on the given side. Returns false if he is in a dead end.</summary>
    internal bool TryLeaveStreet(int side)
    {
        Path.StoreStreetEnd();
        if (Path.TryEnterNextStreet(side)) return true;
        // The result of a catch waits for the last animation. Don't let it wait for somebody who can't run on.
        if (GameView.Hero.IsRobberCaught) GameView.Hero.AnimationControl.EndFinalAnimation();
        else Log.Info("Next path not found");
        return false;
    }

    /// <summary>Moves the runner on for one frame across a junction. Returns whether he has reached the next street.</summary>
    /// <param name="isFasterInTurns">Whether he runs faster while he turns left or right. Attackers don't.</param>
    internal bool CrossJunction(bool isFasterInTurns = true)
    {
        if (!HasJunctionCurve) StartJunction();
        MoveAcrossJunction(Path.CurrentCurve, isFasterInTurns);
        if (!Path.IsInJunction) HasJunctionCurve = false;
        return !Path.IsInJunction;
    }

    /// <summary>Calculates the curve from the runner's current position to his new street.</summary>
    internal void StartJunction()
    {
        Path.StartJunctionCurve(CenterLinePoint, Direction);
        CurvePosition = 0;
        HasJunctionCurve = true;
    }

    internal void MoveAcrossJunction(Curve curve, bool isFasterInTurns)
    {
        float speed = isFasterInTurns && Path.IsTurningAtJunction ? TurnSpeedFactor * Path.Speed : Path.Speed;
        var junctionPath = new JunctionPath(curve, LaneOffset);
        CurvePosition = junctionPath.GetPositionAfter(CurvePosition, speed * Clock.DeltaTime);
        PreviousCenterLinePoint = CenterLinePoint;
        // After a late turn, the curve ends a little beyond the first waypoint of the new street.
        float distanceIntoStreet = Vector3.Distance(curve.End, Path.GetWaypoint(Path.CurrentStreetIndex, Path.EntryWaypointIndex));
        if (CurvePosition > junctionPath.Length)
        {
            EnterStreet(distanceIntoStreet + junctionPath.GetDistanceBeyondEnd(CurvePosition));
            return;
        }
        SetCenterLinePoint(junctionPath.GetMiddlePoint(CurvePosition), junctionPath.GetLanePoint(CurvePosition));
        MoveModel();

        float lookAheadPosition = 1.5f * CurvePosition;
        if (junctionPath.Length > lookAheadPosition) Model.LookAt(junctionPath.GetLanePoint(lookAheadPosition));
        else LookBeyondWaypoint(Path.EntryWaypointIndex, distanceIntoStreet + lookAheadPosition - junctionPath.Length);
    }

    private void EnterStreet(float distanceIntoStreet)
    {
        Path.IsInJunction = false;
        Path.DistanceOnStreet = distanceIntoStreet;
        Curve curve = Path.CalculateCurveToNextWaypoint();
        CurvePosition = curve.GetPositionAfter(0, distanceIntoStreet);
        Vector3 point = curve.GetPoint(CurvePosition);
        SetCenterLinePoint(point, point + RunnerPath.GetRightDirection(curve.End - curve.Start) * LaneOffset);
        MoveModel();
    }
}

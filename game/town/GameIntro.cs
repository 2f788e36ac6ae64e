using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// The invisible object that the camera follows before a run. It first flies to the home square. During the robbery it moves behind the hero.
/// </summary>
public sealed class GameIntro : GameComponent
{
    private const float FlightSpeed = 2.5f, RobberySpeed = 1.5f;

    /// <summary>Whether the flight to the home square is over.</summary>
    internal static bool IsOver;

    /// <summary>Called when the flight has reached the home square.</summary>
    internal static Action? HomeSquareArrivalHandler;

    /// <summary>The path of this object during the robbery. It ends behind the hero.</summary>
    private static readonly Vector3[] robberyPathPoints =
        [new(0.475f, 0.04f, -70.146f), new(0.711f, 0.04f, -69.749f), new(0.72f, 0.04f, -69.087f), new(0.72f, 0.052f, -68.788f)];

    public RunnerPath Path = null!;
    public int RobberyPathPointIndex;

    public override void OnStarted()
    {
        Path = Town.CreateRunnerPath();
        Path.EnterStreet(StreetMap.IntroPathIndex, 0);
        Path.Speed = FlightSpeed;
        IsOver = false;
        Object.Position = Path.GetWaypoint(StreetMap.IntroPathIndex, 0);
        Object.LookAt(Path.GetWaypoint(StreetMap.IntroPathIndex, 1));
    }

    public override void FixedStep()
    {
        if (Path is null) return;
        if (!IsOver) FlyToHomeSquare();
        // The camera follows this object. During a pause it must not move, because it would pass the hero, who stands still.
        else if (!Run.Robbery.IsOver && Run.Robbery.IsCameraFollowing && !Physics.IsPaused && RobberyPathPointIndex < 3) MoveBehindHero();
    }

    private void FlyToHomeSquare()
    {
        RunnerPath flightPath = Path;
        int streetIndex = flightPath.CurrentStreetIndex, waypointIndex = flightPath.WaypointNumber;
        if (!flightPath.HasReachedStreetEnd
            && MoveTowardsPoint(flightPath.GetWaypoint(streetIndex, waypointIndex), flightPath.GetWaypoint(streetIndex, waypointIndex + 1)))
        {
            flightPath.CountPassedWaypoint();
            if (flightPath.WaypointNumber + 1 < flightPath.WaypointCounts[streetIndex])
                Object.LookAt(flightPath.GetWaypoint(streetIndex, flightPath.WaypointNumber + 1));
        }
        if (!flightPath.HasReachedStreetEnd) return;

        IsOver = true;
        ReturnToHomeSquare();
        HomeSquareArrivalHandler?.Invoke();
    }

    private void MoveBehindHero()
    {
        if (MoveTowardsPoint(robberyPathPoints[RobberyPathPointIndex], robberyPathPoints[RobberyPathPointIndex + 1])) RobberyPathPointIndex++;
    }

    /// <summary>Moves one step towards the next point of the path. Returns whether the point has been reached.</summary>
    private bool MoveTowardsPoint(Vector3 start, Vector3 destination)
    {
        Vector3 previousPosition = Object.Position;
        Object.Position += (destination - start).Normalized() * Path.Speed * Clock.FixedStepSeconds;
        float movedDistance = Vector3.Distance(previousPosition, Object.Position);
        Path.MoveAlongStreet(movedDistance);
        Path.AddDistanceRun(movedDistance);
        return RunnerPath.HasReachedPoint(start, Object.Position, destination);
    }

    /// <summary>Moves this object back to the start of its path, so that the camera shows the home square.</summary>
    internal void ReturnToHomeSquare()
    {
        if (Path is null) return; // not started yet
        Object.Position = robberyPathPoints[0];
        Path.Speed = RobberySpeed;
        RobberyPathPointIndex = 0;
    }
}

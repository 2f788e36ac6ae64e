using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// The invisible object that the camera follows before a run. It first flies to the home square. During the robbery it moves behind the hero.
/// </summary>
public sealed partial class GameIntro : Component
{
    private const float IntroSpeed = 2.5f, RobberySpeed = 1.5f;

    // How long the title and buttons of the home screen take to appear. Dialogs open later.
    private const float HomeScreenAnimationSeconds = 0.7f;

    internal static bool IsOver;

    /// <summary>Whether the game has started completely, and the buttons of the home screen have appeared.</summary>
    internal static bool IsHomeScreenReady { get; private set; }

    /// <summary>The path of this object during the robbery: x, y and z of each point. It ends behind the hero.</summary>
    public float[,] RobberyPathPoints =
    {
        { 0.475f, 0.04f, -70.146f }, { 0.711f, 0.04f, -69.749f }, { 0.72f, 0.04f, -69.087f }, { 0.72f, 0.052f, -68.788f },
    };

    public QEL_PathInfo Path = null!;
    public SceneObject CameraTarget = null!;
    public float SidewaysOffset;
    public int RobberyPointIndex;

    private Vector3 pathPosition;

    public override void OnStarted()
    {
        Path = new();
        Path.EnterStreet(StreetMap.IntroPathIndex, 0);
        Path.Speed = IntroSpeed;
        CameraTarget = Object;
        IsOver = false;
        MoveTo(Path.GetWaypoint(StreetMap.IntroPathIndex, 0));
        CameraTarget.LookAt(Path.GetWaypoint(StreetMap.IntroPathIndex, 1));
    }

    public override void FixedStep()
    {
        if (Path is null) return;
        if (!IsOver) FlyToHomeSquare();
        else if (!QEL_Hero.IsRobberyOver && QEL_Hero.IsCameraFollowing && !QEL_Hero.IsRunPaused && RobberyPointIndex < 3) MoveBehindHero();
    }

    private void FlyToHomeSquare()
    {
        QEL_PathInfo flightPath = Path;
        int streetIndex = flightPath.CurrentStreetIndex, waypointIndex = flightPath.WaypointNumber;
        if (!flightPath.HasReachedStreetEnd
            && TryReachPoint(flightPath.GetWaypoint(streetIndex, waypointIndex), flightPath.GetWaypoint(streetIndex, waypointIndex + 1)))
        {
            flightPath.PassedWaypointCount++;
            flightPath.WaypointNumber++;
            flightPath.HasReachedStreetEnd = flightPath.PassedWaypointCount == flightPath.WaypointCounts[streetIndex];
            if (flightPath.WaypointNumber + 1 < flightPath.WaypointCounts[streetIndex])
                CameraTarget.LookAt(flightPath.GetWaypoint(streetIndex, flightPath.WaypointNumber + 1));
        }
        if (flightPath.HasReachedStreetEnd) OpenHomeScreen();
        QEL_GameView.Hero.LoadRemoteSettings();
    }

    private void OpenHomeScreen()
    {
        QEL_GameView.ChangeScreen(GameScreen.Home);
        QEL_GameView.Hero.MustHandleInviteLink = true;
        IsOver = true;
        ReturnToHomeSquare();
        CallAfter(HomeScreenAnimationSeconds, static () => IsHomeScreenReady = true);
    }

    private Vector3 GetRobberyPathPoint(int pointIndex) => new(RobberyPathPoints[pointIndex, 0], RobberyPathPoints[pointIndex, 1], RobberyPathPoints[pointIndex, 2]);

    private void MoveBehindHero()
    {
        if (!TryReachPoint(GetRobberyPathPoint(RobberyPointIndex), GetRobberyPathPoint(RobberyPointIndex + 1))) return;
        RobberyPointIndex++;
        Path.HasReachedStreetEnd = RobberyPointIndex == 3;
    }

    /// <summary>Moves one step towards the next point of the path. Returns whether the point has been reached.</summary>
    private bool TryReachPoint(Vector3 start, Vector3 destination)
    {
        Vector3 direction = (destination - start).Normalized(), previousPosition = CameraTarget.Position;
        pathPosition += direction * Path.Speed * Clock.FixedStepSeconds;
        CameraTarget.Position = pathPosition + Vector3.Cross(WorldSpace.Up, direction) * SidewaysOffset;
        float movedDistance = Vector3.Distance(previousPosition, CameraTarget.Position);
        Path.DistanceOnStreet += movedDistance;
        Path.DistanceRun += movedDistance;
        return QEL_PathInfo.HasReachedPoint(start, pathPosition, destination);
    }

    /// <summary>Moves this object back to the start of its path, so that the camera shows the home square.</summary>
    internal void ReturnToHomeSquare()
    {
        if (CameraTarget is not null) MoveTo(GetRobberyPathPoint(0));
        if (Path is null) return;
        Path.HasReachedStreetEnd = Path.HasPassedWaypoint = false;
        Path.Speed = RobberySpeed;
        RobberyPointIndex = 0;
    }

    private void MoveTo(Vector3 position)
    {
        pathPosition = position;
        CameraTarget.Position = position;
    }
}

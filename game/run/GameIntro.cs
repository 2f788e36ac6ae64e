using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// The invisible object that the camera follows before a run. It first flies to the home square. During the robbery it moves behind the hero.
/// </summary>
public sealed class GameIntro : Component
{
    private const float IntroSpeed = 2.5f, RobberySpeed = 1.5f;

    // How long the title and buttons of the home screen take to appear. Dialogs open later.
    private const float HomeScreenAnimationSeconds = 0.7f;

    public static bool bIntroOver;

    /// <summary>Whether the game has started completely, and the buttons of the home screen have appeared.</summary>
    internal static bool IsHomeScreenReady { get; private set; }

    /// <summary>The path of this object during the robbery: x, y and z of each point. It ends behind the hero.</summary>
    public float[,] camJointPoints =
    {
        { 0.475f, 0.04f, -70.146f }, { 0.711f, 0.04f, -69.749f }, { 0.72f, 0.04f, -69.087f }, { 0.72f, 0.052f, -68.788f },
    };

    public QEL_PathInfo pPathinfo = null!;
    public SceneObject player = null!;
    public float offset;
    public int currentCamJointIdx;

    private Vector3 pathPosition;

    public override void OnStarted()
    {
        pPathinfo = new();
        pPathinfo.PathInit(StreetMap.IntroPathIndex, 0);
        pPathinfo.speed = IntroSpeed;
        player = Object;
        bIntroOver = false;
        MoveTo(pPathinfo.GetWaypoint(StreetMap.IntroPathIndex, 0));
        player.LookAt(pPathinfo.GetWaypoint(StreetMap.IntroPathIndex, 1));
    }

    public override void FixedStep()
    {
        if (pPathinfo is null) return;
        if (!bIntroOver) FlyToHomeSquare();
        else if (!QEL_Hero.bRobbingSceneFinished && QEL_Hero.bCamStartFollow && !QEL_Hero.bPauseButton && currentCamJointIdx < 3) MoveBehindHero();
    }

    private void FlyToHomeSquare()
    {
        QEL_PathInfo flightPath = pPathinfo;
        int streetIndex = flightPath.currentPathIndex, waypointIndex = flightPath.nStartPoint;
        if (!flightPath.bTotalTarReached
            && TryReachPoint(flightPath.GetWaypoint(streetIndex, waypointIndex), flightPath.GetWaypoint(streetIndex, waypointIndex + 1)))
        {
            flightPath.noOfTargetReached++;
            flightPath.nStartPoint++;
            flightPath.currentPoint++;
            flightPath.bTotalTarReached = flightPath.noOfTargetReached == flightPath.pointCount[streetIndex];
            if (flightPath.currentPoint + 1 < flightPath.pointCount[streetIndex])
                player.LookAt(flightPath.GetWaypoint(streetIndex, flightPath.currentPoint + 1));
        }
        if (flightPath.bTotalTarReached) OpenHomeScreen();
        QEL_GameView.pHero.SetFirebaseValueonHomeScreen();
    }

    private void OpenHomeScreen()
    {
        QEL_GameView.setScreenMode(ScreenModes.Screen_HomeScreen);
        QEL_GameView.pHero.DynamicLinkOneTimeCall = true;
        bIntroOver = true;
        resetAll();
        CallAfter(HomeScreenAnimationSeconds, static () => IsHomeScreenReady = true);
    }

    private Vector3 GetRobberyPathPoint(int pointIndex) => new(camJointPoints[pointIndex, 0], camJointPoints[pointIndex, 1], camJointPoints[pointIndex, 2]);

    private void MoveBehindHero()
    {
        if (!TryReachPoint(GetRobberyPathPoint(currentCamJointIdx), GetRobberyPathPoint(currentCamJointIdx + 1))) return;
        currentCamJointIdx++;
        pPathinfo.bTotalTarReached = currentCamJointIdx == 3;
    }

    /// <summary>Moves one step towards the next point of the path. Returns whether the point has been reached.</summary>
    private bool TryReachPoint(Vector3 start, Vector3 destination)
    {
        Vector3 direction = (destination - start).Normalized(), previousPosition = player.Position;
        pathPosition += direction * pPathinfo.speed * Clock.FixedStepSeconds;
        player.Position = pathPosition + Vector3.Cross(WorldSpace.Up, direction) * offset;
        float movedDistance = Vector3.Distance(previousPosition, player.Position);
        pPathinfo.fDistFrmStrtPnt += movedDistance;
        pPathinfo.fTotDistTraveled += movedDistance;
        return QEL_PathInfo.isTargetReached(start, pathPosition, destination);
    }

    /// <summary>Moves this object back to the start of its path, so that the camera shows the home square.</summary>
    public void resetAll()
    {
        if (player is not null) MoveTo(GetRobberyPathPoint(0));
        if (pPathinfo is null) return;
        pPathinfo.bTotalTarReached = pPathinfo.bTargetReached = false;
        pPathinfo.speed = RobberySpeed;
        currentCamJointIdx = 0;
    }

    private void MoveTo(Vector3 position)
    {
        pathPosition = position;
        player.Position = position;
    }
}

using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// An invisible point that the camera follows before a run. At the start of the game it flies along a street to the home square. During the
/// robbery it moves round the hero until the camera is behind him.
/// </summary>
public sealed class GameIntro : Component
{
    private const float FlightSpeed = 2.5f, RobberySpeed = 1.5f;

    public static bool bIntroOver;

    /// <summary>The path that leads behind the hero during the robbery: x, y and z of each point.</summary>
    public float[,] camJointPoints =
    {
        { 0.475f, 0.04f, -70.146f }, { 0.711f, 0.04f, -69.749f }, { 0.72f, 0.04f, -69.087f }, { 0.72f, 0.052f, -68.788f },
    };

    public QEL_PathInfo pPathinfo = null!;
    public SceneObject player = null!;
    public float offset;
    public int currentCamJointIdx;

    private Vector3 point;

    public override void OnStarted()
    {
        pPathinfo = new();
        pPathinfo.PathInit(StreetMap.IntroPath, 0);
        pPathinfo.speed = FlightSpeed;
        player = Object;
        bIntroOver = false;
        place(pPathinfo.Waypoint(StreetMap.IntroPath, 0));
        player.LookAt(pPathinfo.Waypoint(StreetMap.IntroPath, 1));
    }

    public override void FixedStep()
    {
        if (pPathinfo is null) return;
        if (!bIntroOver) fly();
        else if (!QEL_Hero.bRobbingSceneFinished && QEL_Hero.bCamStartFollow && !QEL_Hero.bPauseButton && currentCamJointIdx < 3) moveBehindHero();
    }

    private void fly()
    {
        QEL_PathInfo p = pPathinfo;
        int path = p.currentPathIndex;
        if (!p.bTotalTarReached && moveAlong(p.Waypoint(path, p.nStartPoint), p.Waypoint(path, p.nStartPoint + 1)))
        {
            p.noOfTargetReached++;
            p.nStartPoint++;
            p.currentPoint++;
            p.bTotalTarReached = p.noOfTargetReached == p.pointCount[path];
            if (p.currentPoint + 1 < p.pointCount[path]) player.LookAt(p.Waypoint(path, p.currentPoint + 1));
        }
        if (p.bTotalTarReached) arrive();
        QEL_GameView.pHero.SetFirebaseValueonHomeScreen();
    }

    private void arrive()
    {
        QEL_GameView.setScreenMode(ScreenModes.Screen_HomeScreen);
        QEL_GameView.pHero.DynamicLinkOneTimeCall = true;
        bIntroOver = true;
        resetAll();
    }

    private Vector3 pathPoint(int index) => new(camJointPoints[index, 0], camJointPoints[index, 1], camJointPoints[index, 2]);

    private void moveBehindHero()
    {
        if (!moveAlong(pathPoint(currentCamJointIdx), pathPoint(currentCamJointIdx + 1))) return;
        currentCamJointIdx++;
        pPathinfo.bTotalTarReached = currentCamJointIdx == 3;
    }

    /// <summary>
    /// Moves towards the next point of the path, by the distance of one fixed time step. Returns whether it has reached or passed that point.
    /// </summary>
    private bool moveAlong(Vector3 from, Vector3 to)
    {
        Vector3 ahead = (to - from).Normalized(), before = player.Position;
        point += ahead * pPathinfo.speed * Clock.FixedStepSeconds;
        player.Position = point + Vector3.Cross(WorldSpace.Up, ahead) * offset;
        float way = Vector3.Distance(before, player.Position);
        pPathinfo.fDistFrmStrtPnt += way;
        pPathinfo.fTotDistTraveled += way;
        return QEL_PathInfo.isTargetReached(from, point, to);
    }

    /// <summary>Moves the point to the place from which the camera shows the home square.</summary>
    public void resetAll()
    {
        if (player is not null) place(pathPoint(0));
        if (pPathinfo is null) return;
        pPathinfo.bTotalTarReached = pPathinfo.bTargetReached = false;
        pPathinfo.speed = RobberySpeed;
        currentCamJointIdx = 0;
    }

    private void place(Vector3 at)
    {
        point = at;
        player.Position = at;
    }
}

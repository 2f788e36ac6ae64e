using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// Moves the main camera in the town. During a run, the camera follows the hero and turns towards the street ahead. Before a run, it follows
/// the invisible point of <see cref="GameIntro"/> to the home square, where it shows the hero and the victim of the robbery.
/// </summary>
public sealed class CamFollow(SceneObject camera)
{
    /// <summary>When the street bends to the right, the target angle of the camera can be at most this far ahead of its smoothed angle.</summary>
    private const float MaxTurnDegrees = 3;

    private const float ChestHeight = 0.3f;

    // In a wide window, the camera shows the hero and the victim from close by while the home screen is open. They stand to the right of its buttons.
    private static readonly Vector3 closePosition = new(0.67f, 0.27f, -70.5f), closeLookAt = new(1.6f, 0.95f, -60);
    private const float CloseFieldOfView = 54, CloseSeconds = 1;

    // The smallest width-to-height ratio of a window with this close-up. From this shape on, the home screen moves its buttons to the sides.
    private const float MinCloseUpAspect = 1.59f;

    /// <summary>
    /// A corner begins at this distance before the end of a street, where the hero can already turn. It ends at this distance
    /// after the start of the next street, where the camera has followed him round the corner.
    /// </summary>
    private const float CornerStartDistance = 1.5f, CornerEndDistance = 2.5f;

    public SceneObject camTarget = null!;
    public QEL_Hero pHero = null!;
    public SceneObject? _Go_CamIntro;
    public float CamdistFrmTarget = 1, CamheightFrmGround = 0.45f, heightToAddinLookAt = 0.3f, lookAtTotDistFrmTarget = 3;
    public Vector3 CamCurPos, mCamPrevPos, tempLookat, camPrevDir_Lookat;
    public Quaternion currentRotation = Quaternion.Identity;
    public Vector3[] NeededPos = new Vector3[6];
    public bool bMovingBtwPaths;
    public float fAngleNeedtoRotate, fAvgAngleToRotate;
    public QEL_Animator pAnim = new();

    // After the robbery the camera is still too far behind the hero. This additional distance shrinks gradually, otherwise the picture would jump.
    private float extraDistance;

    // How far the camera has moved from its normal place on the home square (0) to the close-up of hero and victim (1).
    private float closeness;

    public void initCamFollow()
    {
        camTarget = Scene.FindTagged(QEL_Constants.Tag_Player)!;
        pHero = camTarget.Get<QEL_Hero>()!;
        _Go_CamIntro = new(QEL_Constants.CamIntroTarget);
        _Go_CamIntro.Add<GameIntro>();
        camPrevDir_Lookat = (camTarget.Position - camera.Position).Normalized();
        mCamPrevPos = camera.Position;
        ReAssignValues();
    }

    public void ReAssignValues()
    {
        turnTowardsHero(0.75f);
        fAngleNeedtoRotate = fAvgAngleToRotate = 0;
        CamdistFrmTarget = 1;
    }

    /// <summary>Places the camera behind a runner at once, so that it doesn't fly through the town at the start of a run.</summary>
    internal void StandBehind(SceneObject runner)
    {
        turnTowardsHero(0.9f);
        extraDistance = 0;
        CamCurPos = mCamPrevPos = runner.Position - Vector3.Transform(WorldSpace.Forward, currentRotation) * CamdistFrmTarget;
        camera.Position = AboveGround(runner.Position);
        camPrevDir_Lookat = (camTarget.Position - camera.Position).Normalized();
        fAngleNeedtoRotate = fAvgAngleToRotate = 0;
        camera.Rotation = runner.Rotation;
    }

    private Vector3 AboveGround(Vector3 target) =>
        CamCurPos with { Y = target.Y + CamheightFrmGround + 0.75f * QEL_Constants.fDist_GroundTo_HeroHead };

    // The camera stays behind the hero in the direction currentRotation. This method turns it towards the direction in which the hero runs:
    // 0 keeps the current direction of the camera, 1 takes the direction of the hero.
    private void turnTowardsHero(float part)
    {
        float from = camera.Angles.Y;
        currentRotation = WorldSpace.CreateRotation(WorldSpace.Up, from + Heading.Difference(from, camTarget.Angles.Y) * part);
    }

    public void _LateUpdate()
    {
        if (GameIntro.bIntroOver && QEL_Hero.bStrtButton && QEL_Hero.bRobbingSceneFinished)
        {
            if (!camTarget.IsDestroyed && !QEL_Hero.bPauseButton) followHero();
        }
        else if (_Go_CamIntro is { IsDestroyed: false } point) watchSquare(Interpolation.GetDrawnPosition(point));
    }

    private void followHero()
    {
        closeness = 1; // when the home screen opens after the run, it begins with the close-up
        Vector3 target = camTarget.Position;
        turnTowardsHero(SmoothingFactor(0.1f));
        Vector3 behind = target - Vector3.Transform(WorldSpace.Forward, currentRotation) * (CamdistFrmTarget + extraDistance);
        extraDistance -= extraDistance * SmoothingFactor(0.05f);
        CamCurPos = Vector3.Lerp(mCamPrevPos, behind, SmoothingFactor(0.8f));
        mCamPrevPos = CamCurPos;
        camera.Position = AboveGround(target);
        if (camera.Get<Camera>() is { } lens)
        {
            lens.Subject = target with { Y = target.Y + ChestHeight };
            lens.SubjectPassesThroughObjects = pHero.RunsThroughObstacles;
            lens.HousesCanHideSubject = IsBetweenWalls;
        }

        tempLookat = Vector3.Lerp(CamCurPos + camPrevDir_Lookat * Vector3.Distance(CamCurPos, target), target, SmoothingFactor(0.95f));
        camera.LookAt(tempLookat with { Y = tempLookat.Y + heightToAddinLookAt + QEL_Constants.fDist_GroundTo_HeroHead });
        camPrevDir_Lookat = (tempLookat - CamCurPos).Normalized();

        fAngleNeedtoRotate = Math.Min(angleOfStreetAhead(target), fAvgAngleToRotate + MaxTurnDegrees);
        fAvgAngleToRotate += SmoothingFactor(0.04f) * (fAngleNeedtoRotate - fAvgAngleToRotate);
        camera.Rotation = WorldSpace.CreateRotation(WorldSpace.Up, fAvgAngleToRotate) * camera.Rotation;
    }

    // Whether a house can be between the camera and the hero. This happens in alleys, which are narrow, and at corners, where the camera
    // passes through the house on the corner.
    private bool IsBetweenWalls
    {
        get
        {
            QEL_PathInfo p = pHero.PlayerObj;
            float left = p.pathLength[p.currentPathIndex] - p.fDistFrmStrtPnt;
            return p.InAlley || p.bMovingFinishdInPath || p.fDistFrmStrtPnt < CornerEndDistance || left < CornerStartDistance;
        }
    }

    // Returns which fraction of the remaining distance the camera covers in this frame, if it covers the given fraction in 1/60 s.
    // This makes its movement independent of the frame rate.
    private static float SmoothingFactor(float partPerSixtieth) => 1 - MathF.Pow(1 - partPerSixtieth, 60 * Clock.DeltaTime);

    // Seen from the camera, returns the angle from the hero to a point on the street ahead of him. It is positive if the point lies
    // further to the right. Near the ends of a street it is 0.
    private float angleOfStreetAhead(Vector3 target)
    {
        QEL_PathInfo p = pHero.PlayerObj;
        if (p.fDistFrmStrtPnt <= CamdistFrmTarget + 1.25 || p.pathLength[p.currentPathIndex] - p.fDistFrmStrtPnt <= lookAtTotDistFrmTarget) return 0;
        if (!p.FindCameraTarget(p.currentPathIndex, p.currentPoint, pHero.fDistBw2Points + lookAtTotDistFrmTarget,
            p.bTraverseReverse, ref bMovingBtwPaths, 0, NeededPos)) return 0;

        tempLookat = QEL_PathInfo.RightOf(NeededPos[0] - NeededPos[1]) * pHero.offset_Laneoffset + QEL_PathInfo.CurvePoints(
            NeededPos[1], NeededPos[2], NeededPos[3], NeededPos[4], Vector3.Distance(NeededPos[2], NeededPos[0]));
        Vector3 toTarget = Flat(target - CamCurPos), toStreet = Flat(tempLookat - CamCurPos);
        float angle = toTarget.AngleTo(toStreet);
        return Vector3.Cross(toTarget, toStreet).Y > 0 ? angle : -angle;

        static Vector3 Flat(Vector3 way) => (way with { Y = 0 }).Normalized();
    }

    private void watchSquare(Vector3 point)
    {
        if (camera.Get<Camera>() is not { } lens) return;
        lens.Subject = null;
        float rise = 0;
        if (QEL_Hero.bCamStartFollow)
        {
            rise = QEL_Hero.fTime_CamJoint / 0.5f;
            QEL_Hero.fTime_CamJoint = Math.Min(QEL_Hero.fTime_CamJoint + Clock.DeltaTime, 0.5f);
        }
        Vector3 street = pHero.PlayerObj.Waypoint(StreetMap.HomeStreet, 1);
        camera.Position = new(point.X, 0.6f + 0.2f * rise, point.Z - CamdistFrmTarget);
        // In a wide portrait area, the buttons of the home screen take up more of its height. The camera then looks lower, which moves the hero
        // and the victim up in the picture.
        float lower = (0.05f + 2 * Math.Max(0, Screen.AspectRatio - 0.667f)) * (1 - rise);
        camera.LookAt(street with { Y = 0.65f - lower + 0.128f * rise });
        mCamPrevPos = camera.Position;
        extraDistance = Math.Max(0, camTarget.Position.Z - camera.Position.Z - CamdistFrmTarget);
        camPrevDir_Lookat = WorldSpace.Forward;
        // The hero stands on the right. In a narrow window the camera turns towards him, otherwise he would be cut off.
        float aside = 45 * Math.Max(0, 0.6f - Screen.AspectRatio) * (1 - rise);
        camera.Rotation = WorldSpace.CreateRotation(WorldSpace.Up, aside) * camera.Rotation;
        updateCloseUp(lens);
    }

    // In a wide window, moves the camera towards the hero and the victim when the home screen opens, and back when the robbery begins.
    private void updateCloseUp(Camera lens)
    {
        // The window decides, not the layout of the home screen, because the layout isn't updated while its panel is hidden.
        bool isWide = Screen.WindowArea.Width / Screen.Height >= MinCloseUpAspect;
        bool waits = GameIntro.bIntroOver && !QEL_Hero.bStrtButton;
        closeness = isWide ? Math.Clamp(closeness + (waits ? Clock.DeltaTime : -Clock.DeltaTime) / CloseSeconds, 0, 1) : 0;
        if (closeness == 0) return;

        float part = closeness * closeness * (3 - 2 * closeness); // starts and ends slowly
        Vector3 position = camera.Position;
        Quaternion rotation = camera.Rotation;
        camera.Position = closePosition;
        camera.LookAt(closeLookAt);
        camera.Position = Vector3.Lerp(position, closePosition, part);
        camera.Rotation = Quaternion.Slerp(rotation, camera.Rotation, part);
        lens.FieldOfView += (CloseFieldOfView - lens.FieldOfView) * part;
    }
}

/// <summary>Calculations with headings: directions on the ground, in degrees.</summary>
internal static class Heading
{
    /// <summary>Returns the shorter turn from one heading to another, from -180 to 180.</summary>
    internal static float Difference(float from, float to)
    {
        float turn = (to - from) % 360;
        if (turn > 180) return turn - 360;
        if (turn < -180) return turn + 360;
        return turn;
    }
}

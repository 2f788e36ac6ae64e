using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// Moves the main camera in the town. During a run it follows the hero and turns towards the street ahead.
/// Before the run it follows the point that flies to the home square, and looks along the first street.
/// </summary>
public sealed class CamFollow(SceneObject camera)
{
    /// <summary>The most by which the wanted angle may exceed the smoothed one, in degrees. It limits turns to the right only.</summary>
    private const float MaxTurnDegrees = 3;

    private const float ChestHeight = 0.3f;

    // In a wide window the home screen shows hero and victim from close by, to the right of its buttons.
    private static readonly Vector3 closePosition = new(0.67f, 0.27f, -70.5f), closeLookAt = new(1.6f, 0.95f, -60);
    private const float CloseFieldOfView = 54, CloseSeconds = 1;

    /// <summary>
    /// A corner begins this far before the end of a street, where the hero may already turn, and
    /// ends this far into the next one, where the camera has come round too.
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

    // The extra distance to the hero after the robbery. It shrinks gradually, otherwise the picture would jump.
    private float extraDistance;

    // How close the camera is to hero and victim: 0 is the picture of the robbery and of narrow windows, 1 that of the home screen in a wide window.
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

    /// <summary>Places the camera directly behind a runner, so that a run doesn't begin with a camera flight through the town.</summary>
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

    // Turns the direction in which the camera follows towards the hero's. 0 leaves it unchanged, 1 takes over the hero's direction.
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
        closeness = 1; // after a run the home screen begins with its final picture
        Vector3 target = camTarget.Position;
        turnTowardsHero(SmoothingFactor(0.1f));
        Vector3 behind = target - Vector3.Transform(WorldSpace.Forward, currentRotation) * (CamdistFrmTarget + extraDistance);
        extraDistance -= extraDistance * SmoothingFactor(0.05f);
        CamCurPos = Vector3.Lerp(mCamPrevPos, behind, SmoothingFactor(0.8f));
        mCamPrevPos = CamCurPos;
        camera.Position = AboveGround(target);
        if (camera.Get<Camera>() is { } lens)
            (lens.Subject, lens.SubjectPassesThroughObjects, lens.HousesCanHideSubject) = (target with { Y = target.Y + ChestHeight }, pHero.RunsThroughObstacles, IsBetweenWalls);

        tempLookat = Vector3.Lerp(CamCurPos + camPrevDir_Lookat * Vector3.Distance(CamCurPos, target), target, SmoothingFactor(0.95f));
        camera.LookAt(tempLookat with { Y = tempLookat.Y + heightToAddinLookAt + QEL_Constants.fDist_GroundTo_HeroHead });
        camPrevDir_Lookat = (tempLookat - CamCurPos).Normalized();

        fAngleNeedtoRotate = Math.Min(angleOfStreetAhead(target), fAvgAngleToRotate + MaxTurnDegrees);
        fAvgAngleToRotate += SmoothingFactor(0.04f) * (fAngleNeedtoRotate - fAvgAngleToRotate);
        camera.Rotation = WorldSpace.CreateRotation(WorldSpace.Up, fAvgAngleToRotate) * camera.Rotation;
    }

    // True in alleys, which have walls close on both sides, and at corners, where the camera passes through the house on the corner.
    private bool IsBetweenWalls
    {
        get
        {
            QEL_PathInfo p = pHero.PlayerObj;
            float left = p.pathLength[p.currentPathIndex] - p.fDistFrmStrtPnt;
            return p.InAlley || p.bMovingFinishdInPath || p.fDistFrmStrtPnt < CornerEndDistance || left < CornerStartDistance;
        }
    }

    // Makes smoothing independent of the frame rate: converts the part of the way that is covered in 1/60 s to the part for this frame.
    private static float SmoothingFactor(float partPerSixtieth) => 1 - MathF.Pow(1 - partPerSixtieth, 60 * Clock.DeltaTime);

    // Returns the angle between the hero and the street a few steps ahead, seen from the camera.
    // It is positive to the right, and 0 near the ends of a street.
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
        // The buttons reach higher in a wide picture. The camera looks lower there, so that hero and victim are higher in the picture too.
        float lower = (0.05f + 2 * Math.Max(0, Screen.AspectRatio - 0.667f)) * (1 - rise);
        camera.LookAt(street with { Y = 0.65f - lower + 0.128f * rise });
        mCamPrevPos = camera.Position;
        extraDistance = Math.Max(0, camTarget.Position.Z - camera.Position.Z - CamdistFrmTarget);
        camPrevDir_Lookat = WorldSpace.Forward;
        // The hero stands on the right, where a narrow picture would cut him off.
        float aside = 45 * Math.Max(0, 0.6f - Screen.AspectRatio) * (1 - rise);
        camera.Rotation = WorldSpace.CreateRotation(WorldSpace.Up, aside) * camera.Rotation;
        updateCloseUp(lens);
    }

    // Moves towards hero and victim when the home screen opens, and back when the robbery begins.
    private void updateCloseUp(Camera lens)
    {
        bool isWide = QEL_GameView.HomeScreenCanvas?.Get<Canvas>() is { HasSideRoom: true }, waits = GameIntro.bIntroOver && !QEL_Hero.bStrtButton;
        closeness = isWide ? Math.Clamp(closeness + (waits ? Clock.DeltaTime : -Clock.DeltaTime) / CloseSeconds, 0, 1) : 0;
        if (closeness == 0) return;

        float part = closeness * closeness * (3 - 2 * closeness);
        (Vector3 position, Quaternion rotation) = (camera.Position, camera.Rotation);
        camera.Position = closePosition;
        camera.LookAt(closeLookAt);
        (camera.Position, camera.Rotation) = (Vector3.Lerp(position, closePosition, part), Quaternion.Slerp(rotation, camera.Rotation, part));
        lens.FieldOfView += (CloseFieldOfView - lens.FieldOfView) * part;
    }
}

/// <summary>Calculates with headings in degrees.</summary>
internal static class Heading
{
    /// <summary>Returns the shorter turn from one heading to another, from -180 to 180.</summary>
    internal static float Difference(float from, float to)
    {
        float way = (to - from) % 360;
        return way > 180 ? way - 360 : way < -180 ? way + 360 : way;
    }
}

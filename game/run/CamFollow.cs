using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// Moves the main camera in the town. During a run, the camera follows the hero and turns towards the street ahead. Before a run, it follows
/// the invisible point of <see cref="GameIntro"/> to the home square, where it shows the hero and the victim of the robbery.
/// </summary>
public sealed class CamFollow(SceneObject camera)
{
    /// <summary>
    /// Limits how fast the camera turns to the right towards a bend: its target angle is at most this far ahead of its current angle. Turns to the
    /// left have no limit.
    /// </summary>
    private const float MaxRightTurnDegrees = 3;

    private const float ChestHeight = 0.3f;

    // In a wide window, the camera shows the hero and the victim from close by while the home screen is open. They stand to the right of its buttons.
    private static readonly Vector3 closeUpPosition = new(0.67f, 0.27f, -70.5f), closeUpLookAtPoint = new(1.6f, 0.95f, -60);
    private const float CloseUpFieldOfViewDegrees = 54, CloseUpMoveSeconds = 1;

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
    private float extraFollowDistance;

    // How far the camera has moved from its normal position on the home square (0) to the close-up of the hero and the victim (1).
    private float closeUpProgress;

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
        TurnTowardsHeroDirection(0.75f);
        fAngleNeedtoRotate = fAvgAngleToRotate = 0;
        CamdistFrmTarget = 1;
    }

    /// <summary>Places the camera behind a runner at once, so that it doesn't fly through the town at the start of a run.</summary>
    internal void PlaceBehind(SceneObject runner)
    {
        TurnTowardsHeroDirection(0.9f);
        extraFollowDistance = 0;
        CamCurPos = mCamPrevPos = runner.Position - Vector3.Transform(WorldSpace.Forward, currentRotation) * CamdistFrmTarget;
        camera.Position = GetCameraPosition(runner.Position);
        camPrevDir_Lookat = (camTarget.Position - camera.Position).Normalized();
        fAngleNeedtoRotate = fAvgAngleToRotate = 0;
        camera.Rotation = runner.Rotation;
    }

    private Vector3 GetCameraPosition(Vector3 runnerPosition) =>
        CamCurPos with { Y = runnerPosition.Y + CamheightFrmGround + 0.75f * QEL_Constants.fDist_GroundTo_HeroHead };

    // Turns currentRotation, the direction in which the camera looks, towards the direction in which the hero runs. With fraction 0 it keeps its
    // direction, with 1 it takes the hero's direction.
    private void TurnTowardsHeroDirection(float fraction)
    {
        float cameraYaw = camera.Angles.Y;
        currentRotation = WorldSpace.CreateRotation(WorldSpace.Up, cameraYaw + Heading.GetShortestTurn(cameraYaw, camTarget.Angles.Y) * fraction);
    }

    public void _LateUpdate()
    {
        if (GameIntro.bIntroOver && QEL_Hero.bStrtButton && QEL_Hero.bRobbingSceneFinished)
        {
            if (!camTarget.IsDestroyed && !QEL_Hero.bPauseButton) FollowHero();
        }
        else if (_Go_CamIntro is { IsDestroyed: false } introObject) UpdateHomeSquareView(Interpolation.GetDrawnPosition(introObject));
    }

    private void FollowHero()
    {
        closeUpProgress = 1; // when the home screen opens after the run, it begins with the close-up
        Vector3 heroPosition = camTarget.Position;
        TurnTowardsHeroDirection(GetSmoothingFactor(0.1f));
        Vector3 positionBehindHero = heroPosition - Vector3.Transform(WorldSpace.Forward, currentRotation) * (CamdistFrmTarget + extraFollowDistance);
        extraFollowDistance -= extraFollowDistance * GetSmoothingFactor(0.05f);
        CamCurPos = Vector3.Lerp(mCamPrevPos, positionBehindHero, GetSmoothingFactor(0.8f));
        mCamPrevPos = CamCurPos;
        camera.Position = GetCameraPosition(heroPosition);
        if (camera.Get<Camera>() is { } cameraComponent)
        {
            cameraComponent.SubjectPosition = heroPosition with { Y = heroPosition.Y + ChestHeight };
            cameraComponent.SubjectPassesThroughObjects = pHero.RunsThroughObstacles;
            cameraComponent.HousesCanHideSubject = CanHouseHideHero;
        }

        tempLookat = Vector3.Lerp(CamCurPos + camPrevDir_Lookat * Vector3.Distance(CamCurPos, heroPosition), heroPosition, GetSmoothingFactor(0.95f));
        camera.LookAt(tempLookat with { Y = tempLookat.Y + heightToAddinLookAt + QEL_Constants.fDist_GroundTo_HeroHead });
        camPrevDir_Lookat = (tempLookat - CamCurPos).Normalized();

        fAngleNeedtoRotate = Math.Min(GetAngleToStreetAhead(heroPosition), fAvgAngleToRotate + MaxRightTurnDegrees);
        fAvgAngleToRotate += GetSmoothingFactor(0.04f) * (fAngleNeedtoRotate - fAvgAngleToRotate);
        camera.Rotation = WorldSpace.CreateRotation(WorldSpace.Up, fAvgAngleToRotate) * camera.Rotation;
    }

    // Whether a house can be between the camera and the hero. This happens in alleys, which are narrow, and at corners, where the camera
    // passes through the house on the corner.
    private bool CanHouseHideHero
    {
        get
        {
            QEL_PathInfo heroPath = pHero.PlayerObj;
            float distanceLeft = heroPath.pathLength[heroPath.currentPathIndex] - heroPath.fDistFrmStrtPnt;
            return heroPath.IsInAlley || heroPath.bMovingFinishdInPath || heroPath.fDistFrmStrtPnt < CornerEndDistance || distanceLeft < CornerStartDistance;
        }
    }

    // Returns which fraction of the remaining distance the camera covers in this frame, if it covers the given fraction in 1/60 s.
    // This makes its movement independent of the frame rate.
    private static float GetSmoothingFactor(float fractionAt60Fps) => 1 - MathF.Pow(1 - fractionAt60Fps, 60 * Clock.DeltaTime);

    // Returns the angle between the hero and a point on the street ahead of him, as seen from the camera. It is positive if the point lies further to
    // the right. Near the ends of a street it is 0.
    private float GetAngleToStreetAhead(Vector3 heroPosition)
    {
        QEL_PathInfo heroPath = pHero.PlayerObj;
        float distanceLeft = heroPath.pathLength[heroPath.currentPathIndex] - heroPath.fDistFrmStrtPnt;
        if (heroPath.fDistFrmStrtPnt <= CamdistFrmTarget + 1.25 || distanceLeft <= lookAtTotDistFrmTarget) return 0;
        if (!heroPath.TryFindCameraTarget(heroPath.currentPathIndex, heroPath.currentPoint, pHero.fDistBw2Points + lookAtTotDistFrmTarget,
            heroPath.bTraverseReverse, ref bMovingBtwPaths, 0, NeededPos)) return 0;

        tempLookat = QEL_PathInfo.GetRightDirection(NeededPos[0] - NeededPos[1]) * pHero.offset_Laneoffset + QEL_PathInfo.CurvePoints(
            NeededPos[1], NeededPos[2], NeededPos[3], NeededPos[4], Vector3.Distance(NeededPos[2], NeededPos[0]));
        Vector3 toHero = GetGroundDirection(heroPosition - CamCurPos), toStreet = GetGroundDirection(tempLookat - CamCurPos);
        float angle = toHero.AngleTo(toStreet);
        return Vector3.Cross(toHero, toStreet).Y > 0 ? angle : -angle;

        static Vector3 GetGroundDirection(Vector3 direction) => (direction with { Y = 0 }).Normalized();
    }

    private void UpdateHomeSquareView(Vector3 introObjectPosition)
    {
        if (camera.Get<Camera>() is not { } cameraComponent) return;
        cameraComponent.SubjectPosition = null;
        float robberyProgress = 0;
        if (QEL_Hero.bCamStartFollow)
        {
            robberyProgress = QEL_Hero.fTime_CamJoint / 0.5f;
            QEL_Hero.fTime_CamJoint = Math.Min(QEL_Hero.fTime_CamJoint + Clock.DeltaTime, 0.5f);
        }
        Vector3 streetPoint = pHero.PlayerObj.GetWaypoint(StreetMap.HomeStreetIndex, 1);
        camera.Position = new(introObjectPosition.X, 0.6f + 0.2f * robberyProgress, introObjectPosition.Z - CamdistFrmTarget);
        // In a wide portrait area, the buttons of the home screen take up more of its height. The camera then looks lower, which moves the hero
        // and the victim up in the picture.
        float loweredHeight = (0.05f + 2 * Math.Max(0, Screen.AspectRatio - 0.667f)) * (1 - robberyProgress);
        camera.LookAt(streetPoint with { Y = 0.65f - loweredHeight + 0.128f * robberyProgress });
        mCamPrevPos = camera.Position;
        extraFollowDistance = Math.Max(0, camTarget.Position.Z - camera.Position.Z - CamdistFrmTarget);
        camPrevDir_Lookat = WorldSpace.Forward;
        // The hero stands on the right. In a narrow window the camera turns towards him, otherwise he would be cut off.
        float degreesToRight = 45 * Math.Max(0, 0.6f - Screen.AspectRatio) * (1 - robberyProgress);
        camera.Rotation = WorldSpace.CreateRotation(WorldSpace.Up, degreesToRight) * camera.Rotation;
        UpdateCloseUp(cameraComponent);
    }

    // In a wide window, moves the camera towards the hero and the victim when the home screen opens, and back when the robbery begins.
    private void UpdateCloseUp(Camera cameraComponent)
    {
        // Check the shape of the window instead of the layout of the home screen, because the layout isn't updated while its panel is hidden.
        bool isWide = Screen.WindowArea.Width / Screen.Height >= MinCloseUpAspect;
        bool isBeforeRun = GameIntro.bIntroOver && !QEL_Hero.bStrtButton;
        closeUpProgress = isWide ? Math.Clamp(closeUpProgress + (isBeforeRun ? Clock.DeltaTime : -Clock.DeltaTime) / CloseUpMoveSeconds, 0, 1) : 0;
        if (closeUpProgress == 0) return;

        float easedProgress = closeUpProgress * closeUpProgress * (3 - 2 * closeUpProgress); // starts and ends slowly
        Vector3 normalPosition = camera.Position;
        Quaternion normalRotation = camera.Rotation;
        camera.Position = closeUpPosition;
        camera.LookAt(closeUpLookAtPoint);
        camera.Position = Vector3.Lerp(normalPosition, closeUpPosition, easedProgress);
        camera.Rotation = Quaternion.Slerp(normalRotation, camera.Rotation, easedProgress);
        cameraComponent.FieldOfView += (CloseUpFieldOfViewDegrees - cameraComponent.FieldOfView) * easedProgress;
    }
}

/// <summary>Calculations with headings: directions on the ground, in degrees.</summary>
internal static class Heading
{
    /// <summary>Returns the shorter turn from one heading to another, from -180 to 180.</summary>
    internal static float GetShortestTurn(float fromDegrees, float toDegrees)
    {
        float turn = (toDegrees - fromDegrees) % 360;
        if (turn > 180) return turn - 360;
        if (turn < -180) return turn + 360;
        return turn;
    }
}

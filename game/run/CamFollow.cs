using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// Moves the main camera in the town. During a run it follows the hero. Before a run it follows the invisible object of <see cref="GameIntro"/>.
/// </summary>
public sealed partial class CamFollow(SceneObject camera)
{
    /// <summary>Limits how fast the camera turns to the right in a bend. Turns to the left have no limit.</summary>
    private const float MaxRightTurnDegrees = 3;

    private const float ChestHeight = 0.3f;

    // Camera position for the close-up of the hero and the victim. It is only used on the home screen of a wide window.
    private static readonly Vector3 closeUpPosition = new(0.67f, 0.27f, -70.5f), closeUpLookAtPoint = new(1.6f, 0.95f, -60);
    private const float CloseUpFieldOfViewDegrees = 54, CloseUpMoveSeconds = 1;

    /// <summary>A corner reaches from this distance before the end of a street to this distance after the start of the next street.</summary>
    private const float CornerStartDistance = 1.5f, CornerEndDistance = 2.5f;

    public SceneObject camTarget = null!;
    public QEL_Hero pHero = null!;
    public SceneObject? _Go_CamIntro;
    public float CamdistFrmTarget = 1, CamheightFrmGround = 0.45f, heightToAddinLookAt = 0.3f, lookAtTotDistFrmTarget = 3;
    public Vector3 CamCurPos, mCamPrevPos, tempLookat, camPrevDir_Lookat;
    public Quaternion currentRotation = Quaternion.Identity;
    public bool bMovingBtwPaths;
    public float fAngleNeedtoRotate, fAvgAngleToRotate;
    public QEL_Animator pAnim = new();

    // After the robbery, the camera is too far behind the hero. This extra distance shrinks gradually, so that the picture doesn't jump.
    private float extraFollowDistance;

    // While a lesson waits for the player to kick a ball, the camera stands further to the right. Otherwise the hero would hide the ball.
    private const float SideDistanceBeforeKick = 0.4f, SideMoveSeconds = 0.15f;
    private float sideDistance;

    // 0 is the normal view of the home square, and 1 the close-up of the hero and the victim.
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
        sideDistance = 0;
    }

    /// <summary>Places the camera behind a runner at once, without flying through the town.</summary>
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

    // Sets currentRotation to a direction between the camera's direction (0) and the hero's direction (1).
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
            cameraComponent.SubjectPassesThroughObjects = pHero.CanRunThroughObstacles;
            cameraComponent.HousesCanHideSubject = CanHouseHideHero;
        }

        tempLookat = Vector3.Lerp(CamCurPos + camPrevDir_Lookat * Vector3.Distance(CamCurPos, heroPosition), heroPosition, GetSmoothingFactor(0.95f));
        camera.LookAt(tempLookat with { Y = tempLookat.Y + heightToAddinLookAt + QEL_Constants.fDist_GroundTo_HeroHead });
        camPrevDir_Lookat = (tempLookat - CamCurPos).Normalized();

        fAngleNeedtoRotate = Math.Min(GetAngleToStreetAhead(heroPosition), fAvgAngleToRotate + MaxRightTurnDegrees);
        fAvgAngleToRotate += GetSmoothingFactor(0.04f) * (fAngleNeedtoRotate - fAvgAngleToRotate);
        camera.Rotation = WorldSpace.CreateRotation(WorldSpace.Up, fAvgAngleToRotate) * camera.Rotation;

        // Use the real time, because the game time hardly advances while the lesson waits.
        float wantedSideDistance = pHero.IsLessonWaitingForKick ? SideDistanceBeforeKick : 0;
        sideDistance += (wantedSideDistance - sideDistance) * (1 - MathF.Exp(-Clock.RealDeltaTime / SideMoveSeconds));
        camera.Position += sideDistance * camera.Right;
    }

    // Houses can hide the hero in narrow alleys and at corners.
    private bool CanHouseHideHero
    {
        get
        {
            QEL_PathInfo heroPath = pHero.PlayerObj;
            bool isNearCorner = heroPath.fDistFrmStrtPnt < CornerEndDistance || heroPath.DistanceToStreetEnd < CornerStartDistance;
            return heroPath.IsInAlley || heroPath.bMovingFinishdInPath || isNearCorner;
        }
    }

    // Converts a smoothing factor for 60 frames per second to the current frame rate.
    private static float GetSmoothingFactor(float fractionAt60Fps) => 1 - MathF.Pow(1 - fractionAt60Fps, 60 * Clock.DeltaTime);

    // Returns the angle between the hero and the street ahead of him, as seen from the camera. It is positive if the street leads to the right.
    private float GetAngleToStreetAhead(Vector3 heroPosition)
    {
        QEL_PathInfo heroPath = pHero.PlayerObj;
        if (heroPath.fDistFrmStrtPnt <= CamdistFrmTarget + 1.25 || heroPath.DistanceToStreetEnd <= lookAtTotDistFrmTarget) return 0;
        if (heroPath.FindCameraTarget(heroPath.currentPathIndex, heroPath.currentPoint, pHero.fDistBw2Points + lookAtTotDistFrmTarget,
            heroPath.bTraverseReverse, ref bMovingBtwPaths, Side.Straight) is not { } target) return 0;

        tempLookat = QEL_PathInfo.GetRightDirection(target.Point - target.Curve.PreviousPoint) * pHero.offset_Laneoffset + target.PointOnCurve;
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
        // In wider windows, the buttons take up more of the height of the home screen. Look lower, so that the hero and the victim appear above the
        // buttons.
        float loweredHeight = (0.05f + 2 * Math.Max(0, Screen.AspectRatio - 0.667f)) * (1 - robberyProgress);
        camera.LookAt(streetPoint with { Y = 0.65f - loweredHeight + 0.128f * robberyProgress });
        mCamPrevPos = camera.Position;
        extraFollowDistance = Math.Max(0, camTarget.Position.Z - camera.Position.Z - CamdistFrmTarget);
        camPrevDir_Lookat = WorldSpace.Forward;
        // The hero stands on the right. Turn towards him in a narrow window, otherwise he would be cut off.
        float degreesToRight = 45 * Math.Max(0, 0.6f - Screen.AspectRatio) * (1 - robberyProgress);
        camera.Rotation = WorldSpace.CreateRotation(WorldSpace.Up, degreesToRight) * camera.Rotation;
        UpdateCloseUp(cameraComponent);
    }

    // Moves the camera to the close-up when the home screen opens, and back when the robbery begins.
    private void UpdateCloseUp(Camera cameraComponent)
    {
        bool isBeforeRun = GameIntro.bIntroOver && !QEL_Hero.bStrtButton;
        closeUpProgress = Canvas.IsWindowWide ? Math.Clamp(closeUpProgress + (isBeforeRun ? Clock.DeltaTime : -Clock.DeltaTime) / CloseUpMoveSeconds, 0, 1) : 0;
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
    /// <summary>Returns the shortest turn from one heading to another, from -180 to 180 degrees.</summary>
    internal static float GetShortestTurn(float fromDegrees, float toDegrees)
    {
        float turn = (toDegrees - fromDegrees) % 360;
        if (turn > 180) return turn - 360;
        if (turn < -180) return turn + 360;
        return turn;
    }
}

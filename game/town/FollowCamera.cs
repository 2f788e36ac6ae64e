using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// Moves the main camera in the town. During a run it follows the hero. Before a run it follows the invisible object of <see cref="GameIntro"/>.
/// </summary>
public sealed class FollowCamera(SceneObject camera)
{
    internal const float HeroHeadHeight = 0.42f;

    /// <summary>Limits how fast the camera turns to the right in a bend. Turns to the left have no limit.</summary>
    internal const float MaxRightTurnDegrees = 3;

    internal const float HeroChestHeight = 0.3f, CameraHeightAboveGround = 0.45f, LookAtExtraHeight = 0.3f, LookAheadDistance = 3;

    // Camera position for the close-up of the hero and the companion. It is only used on the home screen of a wide window.
    private static readonly Vector3 closeUpCameraPosition = new(0.67f, 0.27f, -70.5f), closeUpLookAtPoint = new(1.6f, 0.95f, -60);
    private const float CloseUpFieldOfViewDegrees = 54, CloseUpMoveSeconds = 1;

    /// <summary>The angle between the middle of the hero and his stretched arm, as seen from the camera on the home square.</summary>
    private const float HeroHalfWidthDegrees = 6;

    /// <summary>A corner reaches from this distance before the end of a street to this distance after the start of the next street.</summary>
    private const float CornerDistanceBeforeStreetEnd = 1.5f, CornerDistanceAfterStreetStart = 2.5f;

    public SceneObject? IntroCameraTarget;
    public float DistanceBehindHero = 1;

    /// <summary>The hero's model.</summary>
    public SceneObject HeroModel = null!;

    /// <summary>How far the camera is turned from the hero towards the street ahead.</summary>
    internal float TurnToStreetDegrees;

    private Vector3 position, lookDirection;

    // After the robbery, the camera is too far behind the hero. This extra distance shrinks gradually, so that the picture doesn't jump.
    private float extraDistanceBehindHero;

    // While a lesson waits for the player to kick a ball, the camera stands further to the right. Otherwise the hero would hide the ball.
    private const float DistanceRightOfHeroBeforeKick = 0.4f, SideMoveSeconds = 0.15f;
    private float distanceRightOfHero;

    // 0 is the normal view of the home square, and 1 the close-up of the hero and the companion.
    private float closeUpProgress;

    internal void FindHeroAndCreateIntro()
    {
        HeroModel = Scene.FindTagged(Constants.PlayerTag)!;
        IntroCameraTarget = new(Constants.IntroCameraTargetName);
        IntroCameraTarget.Add<GameIntro>();
        lookDirection = (HeroModel.Position - camera.Position).Normalized();
        position = camera.Position;
        ResetViewBehindHero();
    }

    internal void ResetViewBehindHero()
    {
        TurnToStreetDegrees = 0;
        DistanceBehindHero = 1;
        distanceRightOfHero = 0;
    }

    /// <summary>Places the camera behind a runner at once, without flying through the town.</summary>
    internal void PlaceBehind(SceneObject runner)
    {
        extraDistanceBehindHero = 0;
        position = runner.Position - Vector3.Transform(WorldSpace.Forward, GetRotationTowardsHero(0.9f)) * DistanceBehindHero;
        camera.Position = GetCameraPosition(runner.Position);
        lookDirection = (HeroModel.Position - camera.Position).Normalized();
        TurnToStreetDegrees = 0;
        camera.Rotation = runner.Rotation;
    }

    private Vector3 GetCameraPosition(Vector3 runnerPosition) =>
        position with { Y = runnerPosition.Y + CameraHeightAboveGround + 0.75f * HeroHeadHeight };

    // Returns a direction between the camera's direction (0) and the hero's direction (1).
    private Quaternion GetRotationTowardsHero(float turnFraction)
    {
        float cameraYaw = camera.EulerAngles.Y;
        float turnDegrees = Heading.GetShortestTurnDegrees(cameraYaw, HeroModel.EulerAngles.Y);
        return WorldSpace.CreateRotation(WorldSpace.Up, cameraYaw + turnDegrees * turnFraction);
    }

    internal void Update(Run run)
    {
        if (GameIntro.IsOver && run.HasStarted && run.Robbery.IsOver)
        {
            if (!HeroModel.IsDestroyed && !Physics.IsPaused) FollowHero(run);
        }
        else if (IntroCameraTarget is { IsDestroyed: false } introObject)
            UpdateHomeSquareView(run, MotionInterpolation.GetInterpolatedPosition(introObject));
    }

    private void FollowHero(Run run)
    {
        closeUpProgress = 1; // when the home screen opens after the run, it begins with the close-up
        Vector3 heroPosition = HeroModel.Position;
        Quaternion followRotation = GetRotationTowardsHero(GetSmoothingFactor(0.1f, GetTurnSpeedFactor(run.Hero.Path)));
        Vector3 positionBehindHero =
            heroPosition - Vector3.Transform(WorldSpace.Forward, followRotation) * (DistanceBehindHero + extraDistanceBehindHero);
        extraDistanceBehindHero -= extraDistanceBehindHero * GetSmoothingFactor(0.05f);
        position = Vector3.Lerp(position, positionBehindHero, GetSmoothingFactor(0.8f));
        camera.Position = GetCameraPosition(heroPosition);
        if (camera.Get<Camera>() is { } cameraComponent)
        {
            cameraComponent.SubjectPosition = heroPosition with { Y = heroPosition.Y + HeroChestHeight };
            cameraComponent.FadesObjectsAroundSubject = run.Protection.CanRunThroughObstacles;
            cameraComponent.HousesCanHideSubject = CanHouseHideHero(run.Hero.Path);
        }

        Vector3 previousLookAtPoint = position + lookDirection * Vector3.Distance(position, heroPosition);
        Vector3 lookAtPoint = Vector3.Lerp(previousLookAtPoint, heroPosition, GetSmoothingFactor(0.95f));
        camera.LookAt(lookAtPoint with { Y = lookAtPoint.Y + LookAtExtraHeight + HeroHeadHeight });
        lookDirection = (lookAtPoint - position).Normalized();

        float wantedTurnDegrees = Math.Min(GetDegreesToStreetAhead(run, heroPosition), TurnToStreetDegrees + MaxRightTurnDegrees);
        TurnToStreetDegrees += GetSmoothingFactor(0.04f) * (wantedTurnDegrees - TurnToStreetDegrees);
        camera.Rotation = WorldSpace.CreateRotation(WorldSpace.Up, TurnToStreetDegrees) * camera.Rotation;

        // Use the real time, because the game time hardly advances while the lesson waits.
        float wantedSideDistance = run.Lessons.IsWaitingForKick ? DistanceRightOfHeroBeforeKick : 0;
        distanceRightOfHero += (wantedSideDistance - distanceRightOfHero) * (1 - MathF.Exp(-Clock.RealDeltaTime / SideMoveSeconds));
        camera.Position += distanceRightOfHero * camera.Right;
    }

    // Houses can hide the hero in narrow alleys and at corners.
    private static bool CanHouseHideHero(RunnerPath heroPath)
    {
        bool isNearCorner = heroPath.DistanceOnStreet < CornerDistanceAfterStreetStart
            || heroPath.DistanceToStreetEnd < CornerDistanceBeforeStreetEnd;
        return heroPath.IsInAlley || heroPath.IsInJunction || isNearCorner;
    }

    // In an alley, the camera follows a turn faster if the hero runs faster. Otherwise it would cut the corner and move through the wall.
    private static float GetTurnSpeedFactor(RunnerPath heroPath) =>
        heroPath.IsInAlley ? Math.Max(1, heroPath.Speed / heroPath.BaseSpeed) : 1;

    // Converts a smoothing factor for 60 frames per second to the current frame rate.
    private static float GetSmoothingFactor(float fractionAt60Fps, float speedFactor = 1) =>
        1 - MathF.Pow(1 - fractionAt60Fps, 60 * Clock.DeltaTime * speedFactor);

    // Returns the point of the street at which the camera looks, or null near the ends of the street.
    private PointAhead? FindStreetPointAhead(Run run)
    {
        RunnerPath heroPath = run.Hero.Path;
        if (heroPath.DistanceOnStreet <= DistanceBehindHero + 1.25 || heroPath.DistanceToStreetEnd <= LookAheadDistance) return null;
        return heroPath.FindCameraTarget(heroPath.CurrentStreetIndex, heroPath.WaypointNumber, run.Runner.DistanceOnCurve + LookAheadDistance,
            heroPath.IsStreetReversed, out _, Side.Straight);
    }

    // Returns the angle between the hero and the street ahead of him, as seen from the camera. It is positive if the street leads to the right.
    private float GetDegreesToStreetAhead(Run run, Vector3 heroPosition)
    {
        if (FindStreetPointAhead(run) is not { } target) return 0;
        Vector3 streetPoint = RunnerPath.GetRightDirection(target.Point - target.Curve.PreviousPoint) * run.Lanes.LaneOffset + target.PointOnCurve;
        Vector3 toHero = GetGroundDirection(heroPosition - position), toStreet = GetGroundDirection(streetPoint - position);
        float angle = toHero.GetAngleDegreesTo(toStreet);
        return Vector3.Cross(toHero, toStreet).Y > 0 ? angle : -angle;

        static Vector3 GetGroundDirection(Vector3 direction) => (direction with { Y = 0 }).Normalized();
    }

    private void UpdateHomeSquareView(Run run, Vector3 introObjectPosition)
    {
        if (camera.Get<Camera>() is not { } cameraComponent) return;
        cameraComponent.SubjectPosition = null;
        float robberyProgress = run.Robbery.CameraMoveProgress;
        run.Robbery.UpdateCamera();
        Vector3 streetPoint = run.Hero.Path.GetWaypoint(StreetMap.HomeStreetIndex, 1);
        camera.Position = new(introObjectPosition.X, 0.6f + 0.2f * robberyProgress, introObjectPosition.Z - DistanceBehindHero);
        // In wider windows, the buttons take up more of the height of the home screen. Look lower, so that the hero and the companion appear above the
        // buttons.
        float loweredHeight = (0.05f + 2 * Math.Max(0, Screen.AspectRatio - 0.667f)) * (1 - robberyProgress);
        camera.LookAt(streetPoint with { Y = 0.65f - loweredHeight + 0.128f * robberyProgress });
        position = camera.Position;
        extraDistanceBehindHero = Math.Max(0, HeroModel.Position.Z - camera.Position.Z - DistanceBehindHero);
        lookDirection = WorldSpace.Forward;
        // The hero stands on the right. Turn towards him in a narrow window, otherwise he would be cut off.
        float degreesToRight = 45 * Math.Max(0, 0.6f - Screen.AspectRatio);
        if (run.HasStarted) degreesToRight = Math.Max(degreesToRight, GetHeroDegreesBeyondWindow(cameraComponent));
        degreesToRight *= 1 - robberyProgress;
        camera.Rotation = WorldSpace.CreateRotation(WorldSpace.Up, degreesToRight) * camera.Rotation;
        UpdateCloseUp(run, cameraComponent);
    }

    // Returns by how many degrees the hero on the home square extends beyond the right edge of the window. Negative if he is completely visible.
    private float GetHeroDegreesBeyondWindow(Camera cameraComponent)
    {
        Vector3 toHero = Robbery.HeroStartPosition - camera.Position;
        float heroDegrees = MathF.Atan2(toHero.X, toHero.Z) / WorldSpace.RadiansPerDegree - camera.EulerAngles.Y;
        return heroDegrees + HeroHalfWidthDegrees - cameraComponent.HalfWindowFieldOfViewDegrees;
    }

    // Moves the camera to the close-up when the home screen opens, and back when the robbery begins.
    private void UpdateCloseUp(Run run, Camera cameraComponent)
    {
        bool isBeforeRun = GameIntro.IsOver && !run.HasStarted;
        float progressChange = (isBeforeRun ? Clock.DeltaTime : -Clock.DeltaTime) / CloseUpMoveSeconds;
        closeUpProgress = Canvas.IsWindowWide ? Math.Clamp(closeUpProgress + progressChange, 0, 1) : 0;
        if (closeUpProgress == 0) return;

        float easedProgress = closeUpProgress * closeUpProgress * (3 - 2 * closeUpProgress); // starts and ends slowly
        Vector3 normalPosition = camera.Position;
        Quaternion normalRotation = camera.Rotation;
        camera.Position = closeUpCameraPosition;
        camera.LookAt(closeUpLookAtPoint);
        camera.Position = Vector3.Lerp(normalPosition, closeUpCameraPosition, easedProgress);
        camera.Rotation = Quaternion.Slerp(normalRotation, camera.Rotation, easedProgress);
        cameraComponent.FieldOfView += (CloseUpFieldOfViewDegrees - cameraComponent.FieldOfView) * easedProgress;
    }
}

/// <summary>Calculations with headings: directions on the ground, in degrees.</summary>
internal static class Heading
{
    /// <summary>Returns the shortest turn from one heading to another, from -180 to 180 degrees.</summary>
    internal static float GetShortestTurnDegrees(float fromDegrees, float toDegrees)
    {
        float turn = (toDegrees - fromDegrees) % 360;
        if (turn > 180) return turn - 360;
        if (turn < -180) return turn + 360;
        return turn;
    }
}

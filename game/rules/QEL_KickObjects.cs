using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// Moves a ball that the hero has kicked or run into. A kicked ball follows the robber along a curve while it can hit him, and then flies on freely.
/// </summary>
public sealed partial class QEL_KickObjects : Component
{
    private const float MaxRobberDistance = 30, MinRobberDistance = 1, ChestHeight = 0.2f, ArcHeight = 0.5f;

    public Body PhysicsBody = null!;

    /// <summary>The strength and direction of the impulse that knocks the ball aside.</summary>
    public float KnockAsideImpulse = 1.5f;
    public Vector3 KnockAsideDirection;

    /// <summary>The velocity of a kicked ball that doesn't follow the robber.</summary>
    public Vector3 KickVelocity;

    /// <summary>Whether the ball still follows the robber.</summary>
    public bool IsFollowingRobber = true;

    /// <summary>Whether the ball has hit the robber or reached the end of its curve.</summary>
    public bool IsCurveFinished;

    /// <summary>Whether the ball has been kicked or knocked aside.</summary>
    public bool IsMoving;

    /// <summary>The start, end and control point of the ball's curve.</summary>
    public Vector3 CurveStart, CurveEnd, CurveControlPoint;

    /// <summary>The progress of the ball on its curve from 0 to 1, and how fast this value increases.</summary>
    public float CurveProgress, CurveSpeed = 1.7f;

    public float PitchDegrees;

    /// <summary>The lane offset of the robber when the ball was kicked.</summary>
    public float RobberLaneOffset;

    /// <summary>Whether the hero has run into the ball instead of kicking it.</summary>
    private bool isKnockedAside;

    private static QEL_Hero Hero => QEL_GameView.Hero;
    private static Vector3 RobberPosition => QEL_AIPlayer.Model!.Position;

    public override void OnStarted() => PhysicsBody = QEL_ThrowObjects.HoldBody(Object);

    public override void FixedStep()
    {
        if (QEL_Hero.IsRunPaused) return;
        if (IsFollowingRobber) IsFollowingRobber = CanHitRobber() && IsTargetVisible(Hero.Camera, QEL_AIPlayer.Model!);
        if (QEL_Hero.IsRunOver)
        {
            ReleaseBall();
            return;
        }
        if (!IsMoving && QEL_Hero.IsKickedBallFlying) StartFlight();
        else if (!IsMoving && QEL_Hero.IsKnockedBallMoving && QEL_Hero.AnimationState != CharacterAnimation.Jumping) KnockAside();
        if (!IsMoving || isKnockedAside) return;

        // The ball doesn't follow a robber who changes lanes.
        if (IsCurveFinished || !IsFollowingRobber || QEL_AIPlayer.TargetLaneOffset != RobberLaneOffset) ReleaseBall();
        else FollowRobber();
    }

    /// <summary>Whether the robber is ahead of the hero and near enough for the ball to follow him.</summary>
    private static bool CanHitRobber()
    {
        if (!Hero.HasRobber || QEL_AIPlayer.AI_PlayerObj is not { } robberPath || QEL_AIPlayer.Model is not { IsDestroyed: false })
            return false;
        QEL_PathInfo heroPath = Hero.HeroPath;
        if (!IsRobberAhead(robberPath, heroPath) || QEL_AIPlayer.IsTurning || Vector3.Distance(RobberPosition, Hero.Model.Position) > MaxRobberDistance)
            return false;
        if (robberPath.CurrentStreetIndex != heroPath.CurrentStreetIndex) return true;
        return robberPath.IsReversed == heroPath.IsReversed
            && (heroPath.IsReversed ? robberPath.WaypointNumber <= heroPath.WaypointNumber : robberPath.WaypointNumber >= heroPath.WaypointNumber);
    }

    /// <summary>Whether the robber is on the hero's street or on the one that continues it straight on.</summary>
    private static bool IsRobberAhead(QEL_PathInfo robberPath, QEL_PathInfo heroPath) => robberPath.CurrentStreetIndex == heroPath.CurrentStreetIndex
        || robberPath.CurrentStreetIndex == heroPath.GetNextStreetIndex(heroPath.CurrentStreetIndex, heroPath.IsReversed, Side.Straight);

    private void StartFlight()
    {
        IsMoving = true;
        if (Object.Get<CapsuleCollider>() is { } ballCollider) ballCollider.IsEnabled = true;
        if (Object.FindChild("TrailRenderer")?.Get<Trail>() is { } trail) trail.IsEnabled = true;
        CurveStart = Object.Position;
        CurveProgress = 0.01f;
        IsFollowingRobber = CanHitRobber();
        if (IsFollowingRobber)
        {
            RobberLaneOffset = QEL_AIPlayer.TargetLaneOffset;
            float distance = Vector3.Distance(RobberPosition, Object.Position);
            if (distance < 2) CurveSpeed = 5 - distance;
            Vector3 screenPosition = Hero.Camera.WorldToScreen(RobberPosition);
            IsFollowingRobber = distance is >= MinRobberDistance and <= MaxRobberDistance && !(screenPosition.X < 0 && screenPosition.Z < 0);
        }
        if (IsFollowingRobber) return;
        ReleaseBall();
        PhysicsBody.Velocity = KickVelocity;
        PhysicsBody.ApplyTorque(KickVelocity / 2);
    }

    private void KnockAside()
    {
        IsMoving = isKnockedAside = true;
        ReleaseBall();
        PhysicsBody.ApplyImpulse(KnockAsideDirection * KnockAsideImpulse);
    }

    /// <summary>Lets the ball fly on freely, so that it falls to the ground.</summary>
    private void ReleaseBall()
    {
        IsFollowingRobber = false;
        PhysicsBody.IsKinematic = false;
        PhysicsBody.HasGravity = true;
    }

    private void FollowRobber()
    {
        float progress = Math.Min(CurveProgress, 1);
        CurveEnd = RobberPosition + ChestHeight * WorldSpace.Up;
        CurveControlPoint = (CurveStart + CurveEnd) / 2 + ArcHeight * WorldSpace.Up;
        Object.Rotation = WorldSpace.CreateRotationFromAngles(new(PitchDegrees, 0, 0));
        Vector3 position = QEL_EaseFunction.GetBezierPoint(CurveStart, CurveControlPoint, CurveEnd, progress);
        PhysicsBody.Velocity = (position - Object.Position) / Clock.FixedStepSeconds; // so that the ball flies on when it stops following the robber
        Object.Position = position;
        CurveProgress += Clock.FixedStepSeconds * CurveSpeed + 0.01f * Math.Max(1, Hero.HeroPath.Speed / 3.85f);
        IsCurveFinished = progress == 1;
    }

    private bool IsTargetVisible(Camera myCam, SceneObject AiPlayeronCam) => Hero.IsTargetVisible(myCam, AiPlayeronCam);
}

using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// Moves a ball that the hero has kicked or run into. A kicked ball follows the robber along a curve while it can hit him, and then flies on freely.
/// </summary>
public sealed class KickableBall : GameComponent
{
    private const float MaxDistanceToFollowRobber = 30, MinDistanceToFollowRobber = 1, RobberChestHeight = 0.2f, ArcHeight = 0.5f;

    private Body body = null!;
    private bool isMoving, isKnockedAside, isFollowingRobber = true;

    // The speed with which the ball rolls aside if the hero runs into it.
    private float knockAsideSpeed = 1.5f;
    private Vector3 knockAsideDirection;

    /// <summary>The velocity of a kicked ball that doesn't follow the robber.</summary>
    private Vector3 kickVelocity;

    /// <summary>Whether the ball has hit the robber or reached the end of its curve.</summary>
    private bool isCurveFinished;

    // The curve from the ball to the robber, the ball's progress on this curve from 0 to 1, and the increase of the progress per second.
    private Vector3 curveStart, curveEnd, curveControlPoint;
    private float curveProgress, curveProgressPerSecond = 1.7f;

    private float robberLaneOffsetAtKick;

    private static Vector3 RobberPosition => Run.Robber.Model!.Position;

    public override void OnStarted() => body = ThrowableObject.HoldBodyInPlace(Object);

    /// <summary>Sets the velocity of a kick. The ball starts to fly in the next step.</summary>
    internal void PrepareKick(Vector3 velocity)
    {
        kickVelocity = velocity;
        knockAsideDirection = velocity.Normalized();
    }

    /// <summary>
    /// Sets the speed with which the hero knocks the ball aside, always to the east. If he is jumping, the ball only starts to roll after he has landed.
    /// </summary>
    internal void PrepareKnockAside(float speed)
    {
        knockAsideSpeed = speed;
        knockAsideDirection = WorldSpace.Right;
    }

    /// <summary>Lets the ball fall to the ground, because it has hit the robber.</summary>
    internal void OnRobberHit()
    {
        body.Velocity = Vector3.Zero;
        isCurveFinished = true;
        if (Object.Get<CapsuleCollider>() is { } ballCollider) ballCollider.IsEnabled = false;
    }

    public override void FixedStep()
    {
        if (Run.IsPaused) return;
        if (isFollowingRobber) isFollowingRobber = CanHitRobber() && Town.Camera.IsOnScreen(RobberPosition);
        if (Run.IsOver)
        {
            LetBallFlyFreely();
            return;
        }
        if (!isMoving && Run.Kicks.IsKickedBallFlying) StartFlight();
        else if (!isMoving && Run.Kicks.IsKnockedAsideBallMoving && !Hero.IsJumping) KnockAside();
        if (!isMoving || isKnockedAside) return;

        // The ball doesn't follow a robber who changes lanes.
        if (isCurveFinished || !isFollowingRobber || Run.Robber.TargetLaneOffset != robberLaneOffsetAtKick) LetBallFlyFreely();
        else FollowRobber();
    }

    /// <summary>Whether the robber is ahead of the hero and near enough for the ball to follow him.</summary>
    private static bool CanHitRobber()
    {
        if (!Run.HasRobber || Run.Robber.Path is not { } robberPath || Run.Robber.Model is not { IsDestroyed: false })
            return false;
        RunnerPath heroPath = Hero.Path;
        if (!IsRobberAhead(robberPath, heroPath) || Run.Robber.Turns.IsTurning || Run.Robber.DistanceToHero > MaxDistanceToFollowRobber) return false;
        if (robberPath.CurrentStreetIndex != heroPath.CurrentStreetIndex) return true;
        return robberPath.IsStreetReversed == heroPath.IsStreetReversed
            && (heroPath.IsStreetReversed
                ? robberPath.WaypointNumber <= heroPath.WaypointNumber : robberPath.WaypointNumber >= heroPath.WaypointNumber);
    }

    /// <summary>Whether the robber is on the hero's street, or on the street that follows straight on.</summary>
    private static bool IsRobberAhead(RunnerPath robberPath, RunnerPath heroPath) => robberPath.CurrentStreetIndex == heroPath.CurrentStreetIndex
        || robberPath.CurrentStreetIndex == heroPath.GetNextStreetIndex(heroPath.CurrentStreetIndex, heroPath.IsStreetReversed, Side.Straight);

    private void StartFlight()
    {
        isMoving = true;
        if (Object.Get<CapsuleCollider>() is { } ballCollider) ballCollider.IsEnabled = true;
        if (Object.FindChild("TrailRenderer")?.Get<Trail>() is { } trail) trail.IsEnabled = true;
        curveStart = Object.Position;
        curveProgress = 0.01f;
        isFollowingRobber = CanHitRobber();
        if (isFollowingRobber)
        {
            robberLaneOffsetAtKick = Run.Robber.TargetLaneOffset;
            float distance = Vector3.Distance(RobberPosition, Object.Position);
            if (distance < 2) curveProgressPerSecond = 5 - distance;
            Vector3 screenPosition = Town.Camera.WorldToScreen(RobberPosition);
            isFollowingRobber = distance is >= MinDistanceToFollowRobber and <= MaxDistanceToFollowRobber
                && !(screenPosition.X < 0 && screenPosition.Z < 0);
        }
        if (isFollowingRobber) return;
        LetBallFlyFreely();
        body.Velocity = kickVelocity;
        body.ApplyTorque(kickVelocity / 2);
    }

    private void KnockAside()
    {
        isMoving = isKnockedAside = true;
        LetBallFlyFreely();
        body.Velocity += knockAsideDirection * knockAsideSpeed;
    }

    /// <summary>Lets the ball fly on freely, so that it falls to the ground.</summary>
    private void LetBallFlyFreely()
    {
        isFollowingRobber = false;
        body.IsKinematic = false;
        body.HasGravity = true;
    }

    private void FollowRobber()
    {
        float progress = Math.Min(curveProgress, 1);
        curveEnd = RobberPosition + RobberChestHeight * WorldSpace.Up;
        curveControlPoint = (curveStart + curveEnd) / 2 + ArcHeight * WorldSpace.Up;
        Object.Rotation = Quaternion.Identity;
        Vector3 position = EasingFunctions.GetBezierPoint(curveStart, curveControlPoint, curveEnd, progress);
        body.Velocity = (position - Object.Position) / Clock.FixedStepSeconds; // so that the ball flies on when it stops following the robber
        Object.Position = position;
        curveProgress += Clock.FixedStepSeconds * curveProgressPerSecond + 0.01f * Math.Max(1, Hero.Path.Speed / 3.85f);
        isCurveFinished = progress == 1;
    }
}

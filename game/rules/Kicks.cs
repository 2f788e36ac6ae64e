using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// The balls that the hero kicks. If the hero doesn't kick a ball in his way, he runs into the ball and knocks it aside. Each run has its own
/// instance.
/// </summary>
internal sealed class Kicks(Run run)
{
    private const float MaxBallDistanceToKick = 0.13f, KickAngleDegrees = 15;

    private readonly ObjectMovement kickedBallMovement = new(run.RunClock), knockedAsideBallMovement = new(run.RunClock);

    /// <summary>Whether the hero knocks balls in his way aside. He doesn't from the start of a kick until the ball has flown away.</summary>
    private bool canKnockBallAside = true;

    public bool IsBallInReach { get; private set; }
    public bool IsKickRequested { get; private set; }
    public bool IsKickedBallFlying => kickedBallMovement.IsMoving;
    public bool IsKnockedAsideBallMoving => knockedAsideBallMovement.IsMoving;

    /// <summary>Whether the hero's animation shows a kick.</summary>
    public bool IsKicking => run.Hero.Animator.IsInState("Leftkick") || run.Hero.Animator.IsInState("Kick");

    /// <summary>Requests a kick of the ball in reach. It starts as soon as the distance to the ball is right.</summary>
    public void RequestKick() => IsKickRequested = true;

    /// <summary>Cancels a requested kick, because the hero has passed the ball.</summary>
    public void OnBallPassed() => IsBallInReach = IsKickRequested = false;

    /// <summary>Lets the hero kick the ball ahead of him when his foot reaches it. If he doesn't kick, he runs into the ball.</summary>
    public void KickOrRunIntoBallAhead()
    {
        StreetObject ballRecord = run.ObjectsAhead.ReachableBall!;
        if (run.Town.ShownObstacles.FindRestingThrowable(ballRecord) is not { } ball) return; // the hero has just kicked it or knocked it aside

        IsBallInReach = true;
        if (run.RobberCatch.IsGrabbing) IsKickRequested = false; // the kick would interrupt the catch
        float distanceAlongStreet = run.ObjectsAhead.DistanceToReachableBall;
        // Use the straight distance to the ball, because it differs from the distance along the street in a bend.
        float straightLineDistance = Vector3.Dot(ball.Position - run.Hero.Model.Position, run.Hero.Model.Forward);
        if (IsKickRequested) StartKickIfInRange(distanceAlongStreet, straightLineDistance, run.Hero.Path.GetLaneOffsetSeenByRunner(ballRecord) < 0);
        if (IsKickedBallFlying) return;

        // In the next frame, the ball would be too far behind the hero.
        float distanceInThisFrame = run.Hero.Path.Speed * Clock.DeltaTime;
        bool isLastChance = distanceAlongStreet - distanceInThisFrame < -ObjectsAhead.MaxThrowableDistanceBehindHero;
        if (IsKicking && (straightLineDistance < Math.Max(MaxBallDistanceToKick, distanceInThisFrame) || isLastChance)) KickBall(ball, ballRecord);
        else if ((distanceAlongStreet < 0 || isLastChance) && canKnockBallAside && !IsKickRequested) KnockBallAside(ball, ballRecord);
    }

    private void StartKickIfInRange(float distanceAlongStreet, float straightLineDistance, bool usesLeftFoot)
    {
        if (distanceAlongStreet is not (> 0.2f and < 1 or > 1.04f and < 2.5f)) return; // between these ranges, the kick waits for the next frame
        run.Hero.Animate(usesLeftFoot ? CharacterAnimation.LeftKick : CharacterAnimation.RightKick);
        Animator animator = run.Hero.Animator;
        animator.Play(usesLeftFoot ? "Leftkick" : "Kick", 0, CalculateKickStartProgress(straightLineDistance / run.Hero.Path.Speed * animator.Speed));
        run.Hero.Shadows.PlaceShadowsUnderFeet(); // the hero may have been sliding
        IsKickRequested = canKnockBallAside = false;
    }

    /// <summary>Returns the point of the kick animation (0 to 1) at which it has to start, so that the foot meets the ball at any speed.</summary>
    private static float CalculateKickStartProgress(float secondsToBall)
    {
        const float kickClipSeconds = 1.75f, footAtBallSeconds = 0.99f, swingStartSeconds = 0.875f;
        return Math.Clamp(footAtBallSeconds - secondsToBall, 0, swingStartSeconds) / kickClipSeconds;
    }

    private void KickBall(SceneObject ball, StreetObject ballRecord)
    {
        run.Sounds.Play(SoundEffect.Kick);
        kickedBallMovement.Start();
        IsBallInReach = false;

        float flightSeconds = Aim.ChooseFlightSeconds(run, ballRecord.Position with { Y = 0.1f }, 0.425f, 0.55f, 0.65f);
        Vector3 targetPosition = Aim.FindTargetPosition(run, flightSeconds, out float flightDistance);
        float height = Constants.HeroHeight * 0.5f;
        ball.Add<Body>();
        ball.Add<KickableBall>().PrepareKick(Ballistics.CalculateStartVelocity(
            ball.Position with { Y = height }, targetPosition with { Y = height }, flightDistance, KickAngleDegrees));
        run.PlacedObjects.RemoveTakenObject(ballRecord.Original, run.IsRace);
        if (run.Challenge == ChallengeType.Kick) run.MissionProgress.CountKickOrThrow();
    }

    /// <summary>Lets a ball roll aside when the hero runs into it.</summary>
    private void KnockBallAside(SceneObject ball, StreetObject ballRecord)
    {
        knockedAsideBallMovement.Start();
        IsBallInReach = false;
        ball.Add<Body>();
        ball.Add<KickableBall>().PrepareKnockAside(3);
        run.PlacedObjects.RemoveTakenObject(ballRecord.Original, run.IsRace);
        run.Sounds.Play(SoundEffect.Kick, 0.5f);
    }

    // ---- Time

    /// <summary>Ends the movement of kicked and knocked balls when its time is over. Then the hero knocks balls aside again.</summary>
    public void EndFinishedBallMovements()
    {
        if (kickedBallMovement.EndIfTimeIsUp() || knockedAsideBallMovement.EndIfTimeIsUp()) canKnockBallAside = true;
    }
}

using System.Numerics;
using Engine;

namespace Game;

// Balls that the hero kicks, bottles that he picks up and throws, and what happens if he runs into them instead.
public sealed partial class Hero
{
    private const float MaxKickReach = 0.13f, MaxPickReach = 0.05f;
    private const float KickAngleDegrees = 15, ThrowAngleDegrees = 10, FlightDistanceWithoutRobber = 8;

    // A ball that the hero doesn't kick is knocked aside when he runs into it. The same happens to objects that he doesn't pick up.
    internal static bool IsBallInReach, IsKickRequested, IsKickedBallFlying, IsKnockedBallMoving, CanKnockBallAside = true;
    internal static bool IsHoldingObject, IsThrownObjectFlying, IsKnockedObjectMoving;
    private static bool isPickingUp;
    private double pickUpStartTime;
    private bool isThrowing;

    /// <summary>The scene object in the hero's hand.</summary>
    internal static SceneObject? HeldObject => IsHoldingObject ? StreetObjectPool.ShownObstacles.ElementAtOrDefault(PlacedObjects.HeldObjectIndex) : null;

    /// <summary>Removes the object in the hero's hand, for example at the end of a run.</summary>
    private static void DropHeldObject()
    {
        if (IsThrownObjectFlying || HeldObject is not { } heldObject) return;
        heldObject.LocalScale = new(0.01f);
        IsHoldingObject = false;
        PlacedObjects.HeldObjectIndex = -1;
    }

    /// <summary>How far the hero runs in this frame, which may be further than his hands and feet reach.</summary>
    private float DistanceInThisFrame => HeroPath.Speed * Clock.DeltaTime;

    /// <summary>Clears the state of all kicked, held and thrown objects.</summary>
    private void ResetKicksAndThrows()
    {
        HeroPath.PlacedObjects.ReachableBallIndex = HeroPath.PlacedObjects.ReachableBottleIndex = -1;
        PlacedObjects.ForgetKickedAndHeldObjects();
        IsKickedBallFlying = IsKnockedBallMoving = IsBallInReach = IsKickRequested = false;
        IsHoldingObject = IsThrownObjectFlying = IsKnockedObjectMoving = isPickingUp = false;
        CanKnockBallAside = true;
        isThrowing = false;
    }

    private void ShiftKickAndThrowTimers(float pauseSeconds)
    {
        pickUpStartTime += pauseSeconds;
        HeroAnimationControl.ShiftObjectFlightTimers(pauseSeconds);
    }

    // ---- Balls

    /// <summary>Lets the hero kick the ball ahead of him when his foot reaches it. If he doesn't kick, he runs into the ball.</summary>
    private void KickBallAhead()
    {
        PlacedObjects placedObjects = HeroPath.PlacedObjects;
        StreetObject ball = placedObjects.HeroStreetObjects[placedObjects.ReachableBallIndex];
        float streetDistance = placedObjects.DistanceToBall;
        // Use the straight distance to the ball, because it differs from the distance along the street in a bend.
        float straightDistance = FindSceneObject(ball) is { } sceneObject
            ? Vector3.Dot(sceneObject.Position - Model.Position, Model.Forward) : streetDistance;
        if (IsKickRequested) StartKick(streetDistance, straightDistance, HeroPath.GetLaneOffset(ball) < 0);
        if (IsKickedBallFlying) return;

        bool isKicking = BodyAnimator.IsInState("Kick") || BodyAnimator.IsInState("Leftkick");
        // In the next frame, the ball would be too far behind the hero.
        bool isLastChance = streetDistance - DistanceInThisFrame < -PlacedObjects.MaxThrowableDistanceBehind;
        if (isKicking && (straightDistance < Math.Max(MaxKickReach, DistanceInThisFrame) || isLastChance)) KickBall(ball);
        else if ((streetDistance < 0 || isLastChance) && CanKnockBallAside && !IsKickRequested) KnockBallAside(ball);
    }

    private void StartKick(float streetDistance, float straightDistance, bool isLeftFoot)
    {
        if (streetDistance is not (> 0.2f and < 1 or > 1.04f and < 2.5f)) return; // between these ranges, the kick waits for the next frame
        AnimationState = isLeftFoot ? CharacterAnimation.LeftKick : CharacterAnimation.RightKick;
        BodyAnimator.Play(isLeftFoot ? "Leftkick" : "Kick", 0, CalculateKickStartProgress(straightDistance / HeroPath.Speed * BodyAnimator.Speed));
        IsKickRequested = CanKnockBallAside = false;
    }

    /// <summary>Returns the point of the kick animation (0 to 1) at which it has to start, so that the foot meets the ball at any speed.</summary>
    private static float CalculateKickStartProgress(float secondsToBall)
    {
        const float clipSeconds = 1.75f, footAtBallSeconds = 0.99f, swingStartSeconds = 0.875f;
        return Math.Clamp(footAtBallSeconds - secondsToBall, 0, swingStartSeconds) / clipSeconds;
    }

    private void KickBall(StreetObject ballRecord)
    {
        PlaySound(SoundEffect.Kick);
        IsKickedBallFlying = true;
        IsBallInReach = false;
        HeroAnimationControl.BallKickedTime = Clock.SceneTime;
        if (ballRecord.Kind != StreetObjectKind.Ball || FindSceneObject(ballRecord) is not { } ball) return;

        ball.Tag = Constants.BallTag;
        KickableBall kickedBall = AddKickPhysics(ball);
        Vector3 targetPosition =
            FindTargetPosition(ChooseFlightSeconds(ballRecord.Position with { Y = 0.1f }, 0.425f, 0.55f, 0.65f), out float flightDistance);
        float height = Constants.HeroHeight * 0.5f;
        kickedBall.KickVelocity = Ballistics.CalculateVelocity(
            ball.Position with { Y = height }, targetPosition with { Y = height }, flightDistance, KickAngleDegrees);
        kickedBall.KnockAsideDirection = kickedBall.KickVelocity.Normalized();
        RemoveTakenObject(HeroPath.PlacedObjects.Obstacles, ballRecord.Position);
        if (CurrentChallenge == ChallengeType.Kick) AttemptCount++;
    }

    /// <summary>Lets a ball roll aside when the hero runs into it.</summary>
    private void KnockBallAside(StreetObject ballRecord)
    {
        if (ballRecord.Kind == StreetObjectKind.Ball && FindSceneObject(ballRecord) is { } ball)
        {
            KickableBall knockedBall = AddKickPhysics(ball);
            knockedBall.KnockAsideImpulse = 3;
            knockedBall.KnockAsideDirection = WorldSpace.Right;
            RemoveTakenObject(HeroPath.PlacedObjects.Obstacles, ballRecord.Position);
            PlaySound(SoundEffect.Kick, 0.5f);
        }
        IsKnockedBallMoving = true;
        IsBallInReach = false;
        HeroAnimationControl.BallKnockedAsideTime = Clock.SceneTime;
    }

    private static KickableBall AddKickPhysics(SceneObject ball)
    {
        PlacedObjects.KickedBallIndex = StreetObjectPool.ShownObstacles.IndexOf(ball);
        ball.Add<Body>();
        return ball.Add<KickableBall>();
    }

    /// <summary>Returns the scene object of a ball or bottle, or null if it has already been kicked, thrown or knocked aside.</summary>
    private static SceneObject? FindSceneObject(StreetObject streetObject) =>
        StreetObjectPool.ShownObstacles.Find(sceneObject => !sceneObject.IsDestroyed && sceneObject.Position.NearlyEqualsIgnoringHeight(streetObject.Position)
            && sceneObject.Get<Body>() is null);

    // ---- Bottles and other objects that can be thrown

    /// <summary>Lets the hero pick up the object ahead of him when his hand reaches it. If he can't, he runs into the object.</summary>
    private void PickUpThrowableAhead()
    {
        PlacedObjects placedObjects = HeroPath.PlacedObjects;
        StreetObject throwable = placedObjects.HeroStreetObjects[placedObjects.ReachableBottleIndex];
        if (IsHoldingObject && throwable.Position.NearlyEquals(PlacedObjects.PickUpPosition)) return; // the hero already has it
        float distanceAhead = placedObjects.DistanceToBottle;
        if (!IsHoldingObject && !isPickingUp) StartPickUp(distanceAhead);

        if (BodyAnimator.IsInState("Pick") && distanceAhead < Math.Max(MaxPickReach, DistanceInThisFrame) && !IsHoldingObject && isPickingUp)
            PickUpObject(throwable);
        else if (distanceAhead < 0 || distanceAhead - DistanceInThisFrame < -PlacedObjects.MaxPickDistanceBehind) RunIntoThrowable(throwable);
    }

    private void StartPickUp(float distanceAhead)
    {
        if (AnimationState == CharacterAnimation.Jumping) return; // picking up would end the jump, and the hero would jump again

        // The nearer the object, the more of the pick-up animation is skipped.
        float? startProgress = distanceAhead switch
        {
            > 2 or <= 0.2f => null,
            > 1.95f => 0,
            > 1 => 0.25f,
            _ => 0.35f,
        };
        if (startProgress is null) return;

        AnimationState = CharacterAnimation.PickingUp;
        if (startProgress > 0) BodyAnimator.Play("Pick", 0, startProgress.Value);
        isPickingUp = true;
        pickUpStartTime = Clock.SceneTime;
    }

    private void PickUpObject(StreetObject throwable)
    {
        if (throwable.Kind == StreetObjectKind.Bottle && FindSceneObject(throwable) is { } sceneObject)
            PlacedObjects.HeldObjectIndex = StreetObjectPool.ShownObstacles.IndexOf(sceneObject);
        PlaySound("taken_up");
        IsHoldingObject = true;
        isPickingUp = IsThrownObjectFlying = false;
        PlacedObjects.PickUpPosition = throwable.Position;
    }

    /// <summary>Knocks an object aside when the hero runs into it, or ends his attempt to pick it up.</summary>
    private void RunIntoThrowable(StreetObject throwable)
    {
        if (!IsKnockedObjectMoving && !isPickingUp && AnimationState != CharacterAnimation.Jumping)
        {
            if (throwable.Kind == StreetObjectKind.Bottle && FindSceneObject(throwable) is { } sceneObject)
                KnockObjectAside(sceneObject, throwable);
            IsKnockedObjectMoving = true;
            HeroAnimationControl.ObjectKnockedAsideTime = Clock.SceneTime;
        }
        else if (isPickingUp && !IsHoldingObject)
        {
            if (AnimationState == CharacterAnimation.PickingUp) BodyAnimator.Play("Running");
            CancelPickUp();
            throwable.IsDisabled = true; // a challenge doesn't count it as passed
        }
    }

    // Cancels the pick-up. The hero returns to running, unless he has jumped in the meantime.
    private static void CancelPickUp()
    {
        isPickingUp = false;
        if (AnimationState == CharacterAnimation.PickingUp) AnimationState = CharacterAnimation.Running;
    }

    private void KnockObjectAside(SceneObject sceneObject, StreetObject throwable)
    {
        sceneObject.Add<Body>();
        var thrownObject = sceneObject.Add<ThrowableObject>();
        thrownObject.KnockAsideSpeed = 3.5f;
        thrownObject.KnockAsideDirection = WorldSpace.Right;
        RemoveTakenObject(HeroPath.PlacedObjects.Obstacles, throwable.Position);
        PlaySound(sceneObject.Name switch
        {
            "700" or "701" or "702" or "704" => SoundEffect.GlassFall,
            "703" => SoundEffect.BowlingPinMiss,
            _ => SoundEffect.HammerMiss,
        });
    }

    private void StartThrow(bool isKicking)
    {
        isThrowing = true;
        AnimationState = CharacterAnimation.Throwing;
        PlaySound(SoundEffect.Throw);
        HeroAnimationControl.HasThrowInterruptedKick = isKicking;
    }

    /// <summary>Throws the object at once if a jump has interrupted the animation, because the player has already tapped for the throw.</summary>
    private void FinishInterruptedThrow()
    {
        if (!isThrowing || AnimationState == CharacterAnimation.Throwing || BodyAnimator.IsInState("Throw")) return;
        ThrowHeldObject();
        IsHoldingObject = false;
    }

    /// <summary>Throws the object in the hero's hand. Called by the animation at the moment in which the hand opens.</summary>
    internal void ThrowHeldObject()
    {
        isThrowing = false;
        if (IsRunOver || HeldObject is not { } heldObject) return;
        if (heldObject.Get<Body>() is null)
        {
            heldObject.Tag = Constants.BottleTag;
            heldObject.Add<Body>();
            heldObject.Add<ThrowableObject>();
        }
        ThrowableObject thrownObject = heldObject.Get<ThrowableObject>()!;
        float farFlightSeconds = HasRobber ? Ballistics.CalculateFlightSeconds(DistanceToRobber, ChasedRobberPath.Speed, ThrowAngleDegrees) : 0.5f;
        Vector3 targetPosition =
            FindTargetPosition(ChooseFlightSeconds(Model.Position, 0.25f, 0.35f, farFlightSeconds), out float flightDistance);
        thrownObject.ThrowVelocity = Ballistics.CalculateVelocity(
            RightHand!.Position, targetPosition + Constants.HeroHeight / 2.5f * WorldSpace.Up, flightDistance, ThrowAngleDegrees);
        thrownObject.KnockAsideDirection = thrownObject.ThrowVelocity.Normalized();
        IsThrownObjectFlying = true;
        HeroAnimationControl.ObjectThrownTime = Clock.SceneTime;
        RemoveTakenObject(HeroPath.PlacedObjects.Obstacles, PlacedObjects.PickUpPosition);
        if (CurrentChallenge == ChallengeType.Throw) AttemptCount++;
    }

    // ---- Aiming

    /// <summary>Returns one of three flight times, depending on the distance to the robber.</summary>
    private float ChooseFlightSeconds(Vector3 startPosition, float shortestSeconds, float mediumSeconds, float longestSeconds)
    {
        float distance = HasRobber ? Vector3.Distance(startPosition, Robber.Model!.Position) : float.MaxValue;
        return distance switch { < 1.25f => shortestSeconds, < 1.5f => mediumSeconds, _ => longestSeconds };
    }

    /// <summary>Returns the target position of a kick or throw at the running robber, and how far the object has to fly.</summary>
    private Vector3 FindTargetPosition(float flightSeconds, out float flightDistance)
    {
        RunnerPath heroPath = HeroPath;
        int streetIndex = heroPath.CurrentStreetIndex, waypoint = heroPath.WaypointNumber;
        flightDistance = Math.Max(Ballistics.MinFlightDistance, PredictRobberDistance(flightSeconds) ?? FlightDistanceWithoutRobber);
        if (heroPath.IsInJunction) flightDistance += 0.55f;

        // The distance to the target is measured from a waypoint that the hero has already passed.
        int startWaypoint;
        if (heroPath.IsReversed) startWaypoint = Math.Max(waypoint - 1, 1);
        else startWaypoint = waypoint == heroPath.WaypointCounts[streetIndex] - 1 ? waypoint - 1 : waypoint;
        float distancePassed = heroPath.IsInJunction ? 0 : Vector3.Distance(heroPath.GetWaypoint(streetIndex, startWaypoint), CenterLinePoint);
        float targetDistance = distancePassed + Ballistics.CalculateAimDistance(flightDistance);
        return heroPath.FindThrowTarget(streetIndex, startWaypoint, targetDistance, heroPath.IsReversed, Side.Straight)
            .GetPositionInLane(HasRobber ? Robber.LaneOffset : LaneOffset);
    }

    /// <summary>
    /// Predicts how far the robber will be ahead of the hero after some seconds, measured along the street. Returns null if the robber is neither
    /// visible on the hero's street nor on the one that continues it straight on.
    /// </summary>
    private float? PredictRobberDistance(float flightSeconds)
    {
        if (!HasRobber || Robber.RobberPath is not { } robberPath) return null;

        RunnerPath heroPath = HeroPath;
        if (robberPath.CurrentStreetIndex == heroPath.CurrentStreetIndex && Camera.IsOnScreen(Robber.Model!.Position))
        {
            float speedMultiplier = IsInChase ? ChaseSpeedMultiplier : 1;
            return robberPath.DistanceOnStreet + robberPath.Speed * flightSeconds * speedMultiplier - heroPath.DistanceOnStreet;
        }
        if (robberPath.CurrentStreetIndex == heroPath.GetNextStreetIndex(heroPath.CurrentStreetIndex, heroPath.IsReversed, Side.Straight))
        {
            const float junctionLength = 1;
            return heroPath.DistanceToStreetEnd + robberPath.DistanceOnStreet + robberPath.Speed * flightSeconds + junctionLength;
        }
        return null;
    }
}

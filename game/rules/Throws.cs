using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// The bottles and other objects that the hero picks up and throws. If the hero doesn't pick up an object in his way, he runs into the object and
/// knocks it aside. Each run has its own instance.
/// </summary>
internal sealed class Throws(Run run)
{
    private const float MaxPickUpReach = 0.05f, MaxPickUpSeconds = 2, ThrowAngleDegrees = 10;

    private readonly ObjectMovement thrownObject = new(), knockedAsideObject = new();
    private bool isPickingUp, isThrowing;
    private double pickUpStartTime;

    private SceneObject? heldOrThrownObject;

    /// <summary>The place where the hero picked up the object.</summary>
    private Vector3 pickUpPosition;

    public bool IsHoldingObject { get; private set; }
    public bool IsThrownObjectFlying => thrownObject.IsMoving;
    public bool IsKnockedAsideObjectMoving => knockedAsideObject.IsMoving;

    /// <summary>Whether the hero holds an object and hasn't begun to throw it.</summary>
    public bool CanThrow => IsHoldingObject && !isThrowing;

    /// <summary>The scene object in the hero's hand.</summary>
    public SceneObject? HeldObject => IsHoldingObject ? heldOrThrownObject : null;

    // ---- Picking up

    /// <summary>Lets the hero pick up the object ahead of him when his hand reaches it. If he can't, he runs into the object.</summary>
    public void PickUpObjectAhead()
    {
        StreetObject throwable = run.ObjectsAhead.ReachableBottle!;
        if (IsHoldingObject && throwable.Position.NearlyEquals(pickUpPosition)) return; // the hero already has it
        float distanceAhead = run.ObjectsAhead.DistanceToReachableBottle, distanceInThisFrame = run.Hero.Path.Speed * Clock.DeltaTime;
        if (!IsHoldingObject && !isPickingUp) StartPickUp(distanceAhead);

        if (IsPickUpAnimated && distanceAhead < Math.Max(MaxPickUpReach, distanceInThisFrame) && !IsHoldingObject && isPickingUp)
            PickUpObject(throwable);
        else if (distanceAhead < 0 || distanceAhead - distanceInThisFrame < -ObjectsAhead.MaxPickUpDistanceBehind) RunIntoObject(throwable);
    }

    /// <summary>Cancels a pick-up whose animation should have ended long ago.</summary>
    public void CancelLatePickUp()
    {
        if (isPickingUp && Clock.SceneTime - pickUpStartTime > MaxPickUpSeconds && !IsPickUpAnimated) CancelPickUp();
    }

    private bool IsPickUpAnimated => run.Hero.Animator.IsInState("Pick");

    private void StartPickUp(float distanceAhead)
    {
        if (run.Hero.AnimationState == CharacterAnimation.Jumping) return; // picking up would end the jump, and the hero would jump again

        // The nearer the object, the more of the pick-up animation is skipped.
        float? startProgress = distanceAhead switch
        {
            > 2 or <= 0.2f => null,
            > 1.95f => 0,
            > 1 => 0.25f,
            _ => 0.35f,
        };
        if (startProgress is null) return;

        run.Hero.Animate(CharacterAnimation.PickingUp);
        if (startProgress > 0) run.Hero.Animator.Play("Pick", 0, startProgress.Value);
        isPickingUp = true;
        pickUpStartTime = Clock.SceneTime;
    }

    private void PickUpObject(StreetObject throwable)
    {
        if (throwable.Kind == StreetObjectKind.Bottle && run.Town.ShownObstacles.FindRestingThrowable(throwable) is { } sceneObject)
            heldOrThrownObject = sceneObject;
        run.Sounds.Play("taken_up");
        IsHoldingObject = true;
        isPickingUp = false;
        thrownObject.Stop();
        pickUpPosition = throwable.Position;
    }

    // Cancels the pick-up. The hero returns to running, unless he has jumped in the meantime.
    private void CancelPickUp()
    {
        isPickingUp = false;
        if (run.Hero.AnimationState == CharacterAnimation.PickingUp) run.Hero.Animate(CharacterAnimation.Running);
    }

    // ---- Running into an object

    /// <summary>Knocks an object aside when the hero runs into it, or ends his attempt to pick it up.</summary>
    private void RunIntoObject(StreetObject throwable)
    {
        if (!IsKnockedAsideObjectMoving && !isPickingUp && run.Hero.AnimationState != CharacterAnimation.Jumping)
        {
            if (throwable.Kind == StreetObjectKind.Bottle && run.Town.ShownObstacles.FindRestingThrowable(throwable) is { } sceneObject)
                KnockObjectAside(sceneObject, throwable);
            knockedAsideObject.Start();
        }
        else if (isPickingUp && !IsHoldingObject)
        {
            if (run.Hero.AnimationState == CharacterAnimation.PickingUp) run.Hero.Animator.Play("Running");
            CancelPickUp();
            throwable.IsDisabled = true; // a challenge doesn't count it as passed
        }
    }

    private void KnockObjectAside(SceneObject sceneObject, StreetObject throwable)
    {
        sceneObject.Add<Body>();
        sceneObject.Add<ThrowableObject>().PrepareKnockAside(3.5f, WorldSpace.Right);
        PlacedObjects.RemoveTakenObject(run.PlacedObjects.Obstacles, throwable.Position, run.IsRace);
        run.Sounds.Play(ThrowableKind.FromName(sceneObject.Name).KnockedAsideSound);
    }

    // ---- The object in the hero's hand

    /// <summary>Keeps the held object in the hero's hand, and shows the gesture for a throw in the lessons.</summary>
    public void UpdateHeldObject()
    {
        if (!IsHoldingObject) return;
        if (IsThrownObjectFlying || HeldObject is not { } heldObject || ThrowableKind.FromName(heldObject.Name).ScaleInHand is not { } scale)
        {
            ForgetHeldObject();
            return;
        }
        heldObject.Position = run.Hero.Body.RightHand!.Position;
        heldObject.Rotation = run.Hero.Model.Rotation;
        heldObject.LocalScale = new(scale);
        ShowArrowForThrow();
    }

    private void ShowArrowForThrow()
    {
        if (!run.Lessons.IsActive || run.Robber.Path is not { } robber || run.Robber.Pace.IsBeaten) return;
        if (run.Hero.Path.CurrentStreetIndex == robber.CurrentStreetIndex && run.Hero.Path.DistanceOnStreet > 1
            && Vector3.Distance(run.Hero.Model.Position, run.Robber.Model!.Position) < 8)
            run.Lessons.RequestGesture(LessonGesture.Tap);
    }

    /// <summary>Removes the object in the hero's hand, for example at the end of a run.</summary>
    public void DropHeldObject()
    {
        if (IsThrownObjectFlying || HeldObject is not { } heldObject) return;
        heldObject.LocalScale = new(0.01f);
        ForgetHeldObject();
    }

    /// <summary>Empties the hero's hand, because the object in it has been removed from the scene.</summary>
    public void ForgetHeldObject()
    {
        IsHoldingObject = false;
        heldOrThrownObject = null;
    }

    /// <summary>Whether a record on the streets belongs to the object in the hero's hand.</summary>
    public bool IsHeld(StreetObject streetObject) =>
        IsHoldingObject && streetObject.Kind == StreetObjectKind.Bottle && streetObject.Position.NearlyEquals(pickUpPosition);

    /// <summary>Continues with the new scene object of the object that the hero has picked up. Returns false for all other objects.</summary>
    public bool TryReplacePickedUpObject(StreetObject streetObject, SceneObject newSceneObject)
    {
        if (!streetObject.Position.NearlyEquals(pickUpPosition)) return false;
        heldOrThrownObject = newSceneObject;
        return true;
    }

    // ---- Throwing

    /// <summary>Starts the animation of a throw. The object flies when the hand opens.</summary>
    public void StartThrow()
    {
        isThrowing = true;
        run.Hero.AnimationControl.StartThrow(interruptsKick: run.Kicks.IsKicking);
        run.Sounds.Play(SoundEffect.Throw);
    }

    /// <summary>Throws the object at once if a jump has interrupted the animation, because the player has already tapped for the throw.</summary>
    public void FinishInterruptedThrow()
    {
        if (isThrowing && run.Hero.AnimationState != CharacterAnimation.Throwing && !run.Hero.Animator.IsInState("Throw")) FinishThrow();
    }

    /// <summary>Throws the object in the hero's hand. Called by the animation at the moment in which the hand opens.</summary>
    public void FinishThrow()
    {
        ThrowHeldObject();
        IsHoldingObject = false;
    }

    private void ThrowHeldObject()
    {
        isThrowing = false;
        if (run.IsOver || HeldObject is not { } heldObject) return;
        if (heldObject.Get<Body>() is null)
        {
            heldObject.Tag = Constants.BottleTag;
            heldObject.Add<Body>();
            heldObject.Add<ThrowableObject>();
        }
        ThrowableObject flyingObject = heldObject.Get<ThrowableObject>()!;
        Vector3 heroPosition = run.Hero.Model.Position;
        float farFlightSeconds =
            run.HasRobber ? Ballistics.CalculateFlightSeconds(run.Robber.DistanceToHero, run.Robber.Path.Speed, ThrowAngleDegrees) : 0.5f;
        float flightSeconds = Aim.ChooseFlightSeconds(run, heroPosition, 0.25f, 0.35f, farFlightSeconds);
        Vector3 targetPosition = Aim.FindTargetPosition(run, flightSeconds, out float flightDistance);
        flyingObject.PrepareThrow(Ballistics.CalculateStartVelocity(
            run.Hero.Body.RightHand!.Position, targetPosition + Constants.HeroHeight / 2.5f * WorldSpace.Up, flightDistance, ThrowAngleDegrees));
        thrownObject.Start();
        PlacedObjects.RemoveTakenObject(run.PlacedObjects.Obstacles, pickUpPosition, run.IsRace);
        if (run.Challenge == ChallengeType.Throw) run.MissionRun.CountKickOrThrow();
    }

    // ---- Time

    /// <summary>Ends the movement of thrown and knocked objects when its time is over, and forgets the thrown object.</summary>
    public void UpdateMovingObjects()
    {
        if (knockedAsideObject.TryEndMovement() || !thrownObject.TryEndMovement()) return;
        heldOrThrownObject = null;
        pickUpPosition = default;
    }

    /// <summary>Shifts the timers by the length of a pause, so that the pause doesn't count.</summary>
    public void ShiftTimers(float pauseSeconds)
    {
        pickUpStartTime += pauseSeconds;
        thrownObject.ShiftStart(pauseSeconds);
        knockedAsideObject.ShiftStart(pauseSeconds);
    }
}

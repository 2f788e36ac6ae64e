using System.Numerics;
using Engine;

namespace Game;

/// <summary>What the hero's hand does.</summary>
internal enum HandState { Free, PickingUp, Holding, Throwing }

/// <summary>
/// The bottles and other objects that the hero picks up and throws. If the hero doesn't pick up an object in his way, he runs into the object and
/// knocks it aside. Each run has its own instance.
/// </summary>
internal sealed class Throws(Run run)
{
    private const float MaxObjectDistanceToPickUp = 0.05f, MaxPickUpSeconds = 2, ThrowAngleDegrees = 10;

    private readonly ObjectMovement thrownObjectMovement = new(run.RunClock), knockedAsideObjectMovement = new(run.RunClock);
    private HandState handState;
    private double pickUpStartTime;

    /// <summary>The scene object in the hero's hand.</summary>
    public SceneObject? HeldObject { get; private set; }

    public bool IsHoldingObject => handState is HandState.Holding or HandState.Throwing;

    /// <summary>Whether the hero holds an object and hasn't begun to throw it.</summary>
    public bool CanThrow => handState == HandState.Holding;

    public bool IsThrownObjectFlying => thrownObjectMovement.IsMoving;

    // ---- Picking up

    /// <summary>Lets the hero pick up the object ahead of him when his hand reaches it. If he can't, he runs into the object.</summary>
    public void PickUpObjectAhead()
    {
        StreetObject throwable = run.ObjectsAhead.ReachableBottle!;
        float distanceAhead = run.ObjectsAhead.DistanceToReachableBottle, distanceInThisFrame = run.Hero.Path.Speed * Clock.DeltaTime;
        if (handState == HandState.Free) StartPickUp(distanceAhead);

        bool canReach = distanceAhead < Math.Max(MaxObjectDistanceToPickUp, distanceInThisFrame);
        if (handState == HandState.PickingUp && IsPickUpAnimationPlaying && canReach) PickUpObject(throwable);
        else if (distanceAhead < 0 || distanceAhead - distanceInThisFrame < -ObjectsAhead.MaxPickUpDistanceBehindHero) RunIntoObject(throwable);
    }

    private bool IsPickUpAnimationPlaying => run.Hero.Animator.IsInState("Pick");

    private void StartPickUp(float objectDistanceAhead)
    {
        const float minDistanceToStart = 0.2f, startProgress = 0.35f; // there is no time for the first part of the animation
        if (objectDistanceAhead <= minDistanceToStart) return;
        if (run.Hero.IsJumping) return; // picking up would end the jump, and the hero would jump again
        if (run.RobberCatch.IsGrabbing) return; // the hero would let go of the robber

        run.Hero.Animate(CharacterAnimation.PickingUp);
        run.Hero.Animator.Play("Pick", 0, startProgress);
        run.Hero.Shadows.PlaceShadowsUnderFeet(); // the hero may have been sliding
        handState = HandState.PickingUp;
        pickUpStartTime = run.Time;
    }

    private void PickUpObject(StreetObject throwable)
    {
        if (run.Town.ShownObstacles.FindRestingThrowable(throwable) is not { } sceneObject) return;

        handState = HandState.Holding;
        HeldObject = sceneObject;
        sceneObject.FindInChildren<MeshRenderer>()?.StaysSolid = true;
        TakeFromStreet(throwable);
        run.Sounds.Play("taken_up");
    }

    private void TakeFromStreet(StreetObject throwable)
    {
        throwable.IsPassed = true;
        run.PlacedObjects.RemoveTakenObject(throwable.Original, run.IsRace);
    }

    /// <summary>Cancels a pick-up whose animation should have ended long ago, because the hero has left the lane of the object.</summary>
    public void CancelOverduePickUp()
    {
        if (handState == HandState.PickingUp && run.Time - pickUpStartTime > MaxPickUpSeconds && !IsPickUpAnimationPlaying) CancelPickUp();
    }

    // Cancels the pick-up. The hero returns to running, unless he has jumped in the meantime.
    private void CancelPickUp()
    {
        handState = HandState.Free;
        if (run.Hero.AnimationState == CharacterAnimation.PickingUp) run.Hero.Animate(CharacterAnimation.Running);
    }

    // ---- Running into an object

    /// <summary>Knocks an object aside when the hero runs into it, or ends his attempt to pick it up.</summary>
    private void RunIntoObject(StreetObject throwable)
    {
        if (handState == HandState.PickingUp)
        {
            if (run.Hero.AnimationState == CharacterAnimation.PickingUp) run.Hero.Animator.Play("Running");
            CancelPickUp();
            throwable.IsDisabled = true; // a challenge doesn't count it as passed
        }
        else if (!knockedAsideObjectMovement.IsMoving && !run.Hero.IsJumping) KnockObjectAside(throwable);
    }

    private void KnockObjectAside(StreetObject throwable)
    {
        if (run.Town.ShownObstacles.FindRestingThrowable(throwable) is not { } sceneObject) return;

        knockedAsideObjectMovement.Start();
        sceneObject.Add<Body>();
        sceneObject.Add<ThrowableObject>().PrepareKnockAside(3.5f);
        TakeFromStreet(throwable);
        run.Sounds.Play(ThrowableKind.Of(sceneObject).KnockedAsideSound);
    }

    // ---- The object in the hero's hand

    /// <summary>Moves the held object with the hero's hand.</summary>
    public void MoveHeldObjectWithHand()
    {
        HeldObject?.Position = run.Hero.Body.RightHand!.Position;
        HeldObject?.Rotation = run.Hero.Model.Rotation;
    }

    /// <summary>Removes the object in the hero's hand, for example at the end of a run.</summary>
    public void RemoveHeldObject()
    {
        if (HeldObject is null) return;
        HeldObject.Destroy();
        MarkHandAsEmpty();
    }

    /// <summary>Empties the hero's hand, because the object in it has been thrown or removed from the scene.</summary>
    public void MarkHandAsEmpty()
    {
        handState = HandState.Free;
        HeldObject = null;
    }

    // ---- Throwing

    /// <summary>Starts the animation of a throw. The object flies when the hand opens.</summary>
    public void StartThrow()
    {
        handState = HandState.Throwing;
        run.Hero.AnimationControl.StartThrowAnimation(interruptsKick: run.Kicks.IsKicking);
        run.Sounds.Play(SoundEffect.Throw);
    }

    /// <summary>
    /// Throws the object at once if a jump or another movement has interrupted the animation, because the player has already tapped for the throw.
    /// </summary>
    public void FinishInterruptedThrow()
    {
        Animator animator = run.Hero.Animator;
        bool isThrowAnimated = run.Hero.AnimationState == CharacterAnimation.Throwing || animator.IsInState("Throw") || animator.IsChangingState;
        if (handState == HandState.Throwing && !isThrowAnimated) FinishThrow();
    }

    /// <summary>Throws the object in the hero's hand. Called by the animation at the moment in which the hand opens.</summary>
    public void FinishThrow()
    {
        if (HeldObject is not null && !run.IsOver) ThrowObject(HeldObject);
        MarkHandAsEmpty();
    }

    private void ThrowObject(SceneObject heldObject)
    {
        float farFlightSeconds =
            run.HasRobber ? Ballistics.CalculateFlightSeconds(run.Robber.DistanceToHero, run.Robber.Path.Speed, ThrowAngleDegrees) : 0.5f;
        float flightSeconds = Aim.ChooseFlightSeconds(run, run.Hero.Model.Position, 0.25f, 0.35f, farFlightSeconds);
        Vector3 targetPosition = Aim.FindTargetPosition(run, flightSeconds, out float flightDistance);
        heldObject.Add<Body>();
        heldObject.Add<ThrowableObject>().PrepareThrow(Ballistics.CalculateStartVelocity(
            run.Hero.Body.RightHand!.Position, targetPosition + Constants.HeroHeight / 2.5f * WorldSpace.Up, flightDistance, ThrowAngleDegrees));
        thrownObjectMovement.Start();
        if (run.Challenge == ChallengeType.Throw) run.MissionProgress.CountKickOrThrow();
    }

    // ---- Time

    /// <summary>Ends the movement of thrown and knocked objects when its time is over.</summary>
    public void EndFinishedObjectMovements()
    {
        thrownObjectMovement.EndIfTimeIsUp();
        knockedAsideObjectMovement.EndIfTimeIsUp();
    }
}

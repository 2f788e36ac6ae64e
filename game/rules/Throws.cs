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

    /// <summary>The record of the held object, which describes its place on the street before the hero picked it up.</summary>
    private StreetObject? heldObjectRecord;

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
        if (IsHeld(throwable)) return;

        float distanceAhead = run.ObjectsAhead.DistanceToReachableBottle, distanceInThisFrame = run.Hero.Path.Speed * Clock.DeltaTime;
        if (handState == HandState.Free) StartPickUp(distanceAhead);

        bool canReach = distanceAhead < Math.Max(MaxObjectDistanceToPickUp, distanceInThisFrame);
        if (handState == HandState.PickingUp && IsPickUpAnimationPlaying && canReach) PickUpObject(throwable);
        else if (distanceAhead < 0 || distanceAhead - distanceInThisFrame < -ObjectsAhead.MaxPickUpDistanceBehindHero) RunIntoObject(throwable);
    }

    private bool IsPickUpAnimationPlaying => run.Hero.Animator.IsInState("Pick");

    private void StartPickUp(float objectDistanceAhead)
    {
        if (run.Hero.AnimationState == CharacterAnimation.Jumping) return; // picking up would end the jump, and the hero would jump again

        // The nearer the object, the more of the pick-up animation is skipped.
        float? startProgress = objectDistanceAhead switch
        {
            > 2 or <= 0.2f => null,
            > 1.95f => 0,
            > 1 => 0.25f,
            _ => 0.35f,
        };
        if (startProgress is null) return;

        run.Hero.Animate(CharacterAnimation.PickingUp);
        if (startProgress > 0) run.Hero.Animator.Play("Pick", 0, startProgress.Value);
        handState = HandState.PickingUp;
        pickUpStartTime = run.Time;
    }

    private void PickUpObject(StreetObject throwableRecord)
    {
        if (run.Town.ShownObstacles.FindRestingThrowable(throwableRecord) is not { } sceneObject) return;

        handState = HandState.Holding;
        heldObjectRecord = throwableRecord;
        HeldObject = sceneObject;
        thrownObjectMovement.Stop();
        run.Sounds.Play("taken_up");
    }

    /// <summary>Cancels a pick-up whose animation should have ended long ago.</summary>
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
    private void RunIntoObject(StreetObject throwableRecord)
    {
        if (handState == HandState.PickingUp)
        {
            if (run.Hero.AnimationState == CharacterAnimation.PickingUp) run.Hero.Animator.Play("Running");
            CancelPickUp();
            throwableRecord.IsDisabled = true; // a challenge doesn't count it as passed
        }
        else if (!knockedAsideObjectMovement.IsMoving && run.Hero.AnimationState != CharacterAnimation.Jumping)
        {
            if (run.Town.ShownObstacles.FindRestingThrowable(throwableRecord) is { } sceneObject) KnockObjectAside(sceneObject, throwableRecord);
            knockedAsideObjectMovement.Start();
        }
    }

    private void KnockObjectAside(SceneObject sceneObject, StreetObject throwableRecord)
    {
        sceneObject.Add<Body>();
        sceneObject.Add<ThrowableObject>().PrepareKnockAside(3.5f, WorldSpace.Right);
        PlacedObjects.RemoveTakenObject(run.PlacedObjects.Obstacles, throwableRecord.Position, run.IsRace);
        run.Sounds.Play(ThrowableKind.FromName(sceneObject.Name).KnockedAsideSound);
    }

    // ---- The object in the hero's hand

    /// <summary>Moves the held object with the hero's hand.</summary>
    public void MoveHeldObjectWithHand()
    {
        if (HeldObject is not { } heldObject) return;
        if (ThrowableKind.FromName(heldObject.Name).ScaleInHand is not { } scale)
        {
            MarkHandAsEmpty();
            return;
        }
        heldObject.Position = run.Hero.Body.RightHand!.Position;
        heldObject.Rotation = run.Hero.Model.Rotation;
        heldObject.LocalScale = new(scale);
    }

    /// <summary>
    /// Whether a record describes the object in the hero's hand. An object is recognised by its place on the street, because there may be several
    /// copies of its record.
    /// </summary>
    public bool IsHeld(StreetObject streetObject) => heldObjectRecord is not null && streetObject.Position.NearlyEquals(heldObjectRecord.Position);

    /// <summary>Continues with another scene object for the held object. All scene objects are replaced when the next streets are filled.</summary>
    public void ReplaceHeldObject(SceneObject newSceneObject)
    {
        HeldObject = newSceneObject;
        newSceneObject.Get<GrowIntoView>()?.FinishGrowing();
    }

    /// <summary>Removes the object in the hero's hand, for example at the end of a run.</summary>
    public void RemoveHeldObject()
    {
        if (HeldObject is not { } heldObject) return;
        heldObject.LocalScale = new(0.01f);
        MarkHandAsEmpty();
    }

    /// <summary>Empties the hero's hand, because the object in it has been thrown or removed from the scene.</summary>
    public void MarkHandAsEmpty()
    {
        handState = HandState.Free;
        heldObjectRecord = null;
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

    /// <summary>Throws the object at once if a jump has interrupted the animation, because the player has already tapped for the throw.</summary>
    public void FinishInterruptedThrow()
    {
        bool isThrowAnimated = run.Hero.AnimationState == CharacterAnimation.Throwing || run.Hero.Animator.IsInState("Throw");
        if (handState == HandState.Throwing && !isThrowAnimated) FinishThrow();
    }

    /// <summary>Throws the object in the hero's hand. Called by the animation at the moment in which the hand opens.</summary>
    public void FinishThrow()
    {
        if (HeldObject is not null && !run.IsOver) ThrowHeldObject(HeldObject, heldObjectRecord!);
        MarkHandAsEmpty();
    }

    private void ThrowHeldObject(SceneObject heldObject, StreetObject objectRecord)
    {
        float farFlightSeconds =
            run.HasRobber ? Ballistics.CalculateFlightSeconds(run.Robber.DistanceToHero, run.Robber.Path.Speed, ThrowAngleDegrees) : 0.5f;
        float flightSeconds = Aim.ChooseFlightSeconds(run, run.Hero.Model.Position, 0.25f, 0.35f, farFlightSeconds);
        Vector3 targetPosition = Aim.FindTargetPosition(run, flightSeconds, out float flightDistance);
        heldObject.Add<Body>();
        heldObject.Add<ThrowableObject>().PrepareThrow(Ballistics.CalculateStartVelocity(
            run.Hero.Body.RightHand!.Position, targetPosition + Constants.HeroHeight / 2.5f * WorldSpace.Up, flightDistance, ThrowAngleDegrees));
        thrownObjectMovement.Start();
        PlacedObjects.RemoveTakenObject(run.PlacedObjects.Obstacles, objectRecord.Position, run.IsRace);
        if (run.Challenge == ChallengeType.Throw) run.MissionRun.CountKickOrThrow();
    }

    // ---- Time

    /// <summary>Ends the movement of thrown and knocked objects when its time is over.</summary>
    public void EndFinishedObjectMovements()
    {
        thrownObjectMovement.EndIfTimeIsUp();
        knockedAsideObjectMovement.EndIfTimeIsUp();
    }
}

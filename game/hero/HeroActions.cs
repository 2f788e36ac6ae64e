/*
 * Runs the hero's part of each frame. `Update` reads the input, moves the hero sideways and
 * forwards, performs the requested action, and then handles the object that he has reached at his
 * new position. The request lives in `run.RequestedAction` and can outlast a frame, so a jump or
 * slide that isn't possible yet can still begin later.
 */
using static Game.PlayerAction;

namespace Game;

/// <summary>What the hero does in each frame: he follows the player's input, and reacts to the objects that he reaches.</summary>
internal sealed class HeroActions(Run run)
{
    /// <summary>The kind of object that the hero has reached in this frame.</summary>
    public StreetObjectKind ReachedObjectKind { get; private set; }

    public void Update()
    {
        // Once the grab has started, no new input is taken, but the hero still moves and meets
        // objects.
        if (run.RobberCatch.State != CatchState.GrabStarted) TakeNextPlayerAction();
        run.Lanes.Update(HeroLanes.LaneChangeSeconds);
        run.Route.MoveHero();
        run.Route.AllowTurnNearStreetEnd();
        run.Town.Attackers.Current?.StartAttackIfHeroIsNear();
        PerformRequestedAction();
        run.Throws.FinishInterruptedThrow();
        // Has to follow the movement, because it compares the hero's current distance, height and
        // lane offset with the objects.
        ReactToObjectsAhead();
        if (run.Lessons.IsPlayingGestureLesson) run.ObjectsAhead.UpdateLessonGesture();
    }

    private void TakeNextPlayerAction()
    {
        run.PlayerInput.ReadTouchesAndKeys();
        // Comes between reading and taking, so that a lesson can hold back a gesture before it
        // becomes an action.
        if (run.Lessons.IsPlayingGestureLesson) run.Lessons.DiscardOrPostponeGesture();
        // During a lane change `canTurn` is false, even where the route would allow a turn.
        run.RequestedAction.TakeNextAction(run.PlayerInput, canTurn: run.Route.CanTurn && !run.Lanes.IsChangingLane);
    }

    private void PerformRequestedAction()
    {
        if (run.RobberCatch.IsGrabbing) return; // the hero can't do anything else while he catches the robber

        switch (run.RequestedAction.Kind)
        {
            case Tap:
                StartKickOrThrow();
                // A tap is used up at once, even if neither a kick nor a throw was possible. Jumps
                // and slides stay requested until the event at the end of their animation clears
                // them.
                run.RequestedAction.Clear();
                break;
            // If a condition fails, the request isn't cleared here. A swipe down during a lane
            // change can therefore start the slide once the hero has reached the new lane.
            case Down when !run.Hero.Animator.IsInState("Pick") && !run.Hero.IsSliding && !run.Lanes.IsChangingLane:
                run.Hero.Animate(CharacterAnimation.Sliding);
                run.Sounds.Play(SoundEffect.Slide, 0.9f);
                break;
            case Up when !run.Hero.IsJumping && !run.Lanes.IsChangingLane:
                run.Hero.Animate(CharacterAnimation.Jumping);
                run.Sounds.Play(SoundEffect.Jump);
                break;
        }
    }

    private void StartKickOrThrow()
    {
        if (run.Town.View != TownView.Run || run.IsOver || run.Hero.IsJumping) return; // the hero may just have run into a wall

        // A ball in reach takes precedence over a throw. During a kick, the tap goes on to the
        // throw instead, which can then interrupt the kick.
        if (run.Kicks.IsBallInReach && !run.Kicks.IsKicking) run.Kicks.RequestKick();
        else if (run.Throws.CanThrow) run.Throws.StartThrow();
    }

    private void ReactToObjectsAhead()
    {
        // Comes before the check for a junction, so that an overdue pick-up is cancelled there
        // too.
        run.Throws.CancelOverduePickUp();

        RunnerPath path = run.Hero.Path;
        // Returning here leaves `ReachedObjectKind` at its previous value.
        if (path.IsInJunction) return; // there are no objects between two streets
        ObjectsAhead objects = run.ObjectsAhead;
        ReachedObjectKind = objects.FindReachedObjectKind(
            path.DistanceOnStreet, run.Hero.Model.Position.Y, run.Lanes.LaneOffset, path.IsStreetReversed,
            path.StreetLengths[path.CurrentStreetIndex]);
        switch (ReachedObjectKind)
        {
            case StreetObjectKind.Pit:
                run.Falls.FallIntoPit();
                break;
            // A jumping hero passes over the ball, whereas a bottle has no such condition.
            // `IsPassed` keeps an object that is already behind him from being handled again.
            case StreetObjectKind.Ball when objects.ReachableBall is { IsPassed: false } && !run.Hero.IsJumping:
                run.Kicks.KickOrRunIntoBallAhead();
                break;
            case StreetObjectKind.Bottle when objects.ReachableBottle is { IsPassed: false }:
                run.Throws.PickUpObjectAhead();
                break;
        }
    }
}

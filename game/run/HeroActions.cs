using Engine;
using static Game.PlayerAction;

namespace Game;

/// <summary>What the hero does in each frame: he follows the player's input, and reacts to the objects that he reaches.</summary>
internal sealed class HeroActions(Hero hero)
{
    /// <summary>The kind of object that the hero has reached in this frame.</summary>
    public StreetObjectKind ReachedObjectKind { get; private set; }

    public void Update()
    {
        if (hero.RobberCatch.State != CatchState.Caught) TakeNextAction();
        hero.Lanes.Update(0.2f);
        hero.Route.Move();
        hero.Route.AllowTurnNearStreetEnd();
        hero.Attackers.Current?.StartWhenHeroIsNear();
        PerformRequestedAction();
        hero.Throws.FinishInterruptedThrow();
        ReactToObjectsAhead();
        if (hero.Lessons.IsActive) hero.ObjectsAhead.UpdateLessonGesture();
    }

    private void TakeNextAction()
    {
        hero.TouchHandler.ProcessInput();
        if (hero.Lessons.IsActive) hero.Lessons.TakeNextAction();
        else hero.RequestedAction.TakeNext();
    }

    private void PerformRequestedAction()
    {
        if (hero.RobberCatch.IsGrabbing) return; // the hero can't do anything else while he catches the robber

        switch (hero.RequestedAction.Kind)
        {
            case Tap:
                StartKickOrThrow();
                hero.RequestedAction.Clear();
                break;
            case Down when !hero.BodyAnimator.IsInState("Pick")
                && hero.AnimationState != CharacterAnimation.Sliding && !IsPlaying("Sliding") && !hero.Lanes.IsChangingLane:
                hero.Animate(CharacterAnimation.Sliding);
                hero.PlaySound(SoundEffect.Slide, 0.9f);
                break;
            case Up when hero.AnimationState != CharacterAnimation.Jumping && !IsPlaying("Jump") && !hero.Lanes.IsChangingLane:
                hero.Animate(CharacterAnimation.Jumping);
                hero.PlaySound(SoundEffect.Jump);
                break;
        }

        // AnimationState can't be used here. If the hero changes lanes during a jump, it contains the lane change instead of the jump.
        bool IsPlaying(string stateName) => hero.BodyAnimator.IsInState(stateName) && !hero.BodyAnimator.IsChangingState;
    }

    private void StartKickOrThrow()
    {
        if (!GameView.IsInRun || hero.AnimationState == CharacterAnimation.Jumping) return;

        if (hero.Kicks.IsBallInReach && !hero.Kicks.IsKicking) hero.Kicks.RequestKick();
        else if (hero.Throws.CanThrow) hero.Throws.StartThrow();
    }

    private void ReactToObjectsAhead()
    {
        hero.Kicks.ForgetLastBall();
        hero.Throws.CancelLatePickUp();

        RunnerPath path = hero.HeroPath;
        if (path.IsInJunction) return; // there are no objects between two streets
        ObjectsAhead objects = hero.ObjectsAhead;
        ReachedObjectKind = objects.FindReachedObject(
            path.DistanceOnStreet, hero.Model.Position.Y, hero.Lanes.LaneOffset, path.IsReversed, path.StreetLengths[path.CurrentStreetIndex]);
        switch (ReachedObjectKind)
        {
            case StreetObjectKind.Pit when hero.Protection.CanBeHurt:
                hero.Falls.FallIntoPit();
                break;
            case StreetObjectKind.Ball when objects.ReachableBall is { IsPassed: false } && hero.AnimationState != CharacterAnimation.Jumping:
                hero.Kicks.KickOrHitBallAhead();
                break;
            case StreetObjectKind.Bottle when objects.ReachableBottle is { IsPassed: false }:
                hero.Throws.PickUpObjectAhead();
                break;
        }
    }
}

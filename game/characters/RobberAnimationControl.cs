using System.Numerics;
using Engine;
using static Game.CharacterAnimation;

namespace Game;

/// <summary>The events of the robber's animation clips. The numbers must match `content/Controller/AIPlayerCtrlr.controller`.</summary>
internal enum RobberAnimationEvent
{
    /// <summary>The hero lets go of the caught robber.</summary>
    Released = 1,

    JumpOrSlideEnded = 2,

    /// <summary>The next robber has caught the bag.</summary>
    BagCaught = 4,

    UTurnEnded = 5,

    /// <summary>The caught robber throws the bag to the next one.</summary>
    BagThrown = 6,

    /// <summary>The robber snatches the bag from the companion.</summary>
    BagSnatched = 24,

    RobberyEnded = 25,

    /// <summary>An object in an alley has been pulled down.</summary>
    ObjectPulledDown = 26,

    /// <summary>The robber pulls at an object in an alley.</summary>
    PullingAtObject = 27,

    FootTouchedGround = 50,

    /// <summary>The hero holds the robber back by his collar.</summary>
    HeldBack = 51,

    KneltDown = 52,
}

/// <summary>Controls the robber's animator: sets the requested animation state, and handles the events of the animation clips.</summary>
public sealed class RobberAnimationControl : GameComponent, IAnimationEventReceiver
{
    internal Animator? Animator { get; private set; }

    /// <summary>The animation that the robber has to play. The animator starts it in the next frame.</summary>
    internal CharacterAnimation AnimationState { get; set; }

    internal void UseAnimator(Animator modelAnimator) => Animator = modelAnimator;

    public override void FrameStep() => Animator?.SetParameter("AnimState", (int)AnimationState);

    public void OnAnimationEvent(int eventNumber)
    {
        switch ((RobberAnimationEvent)eventNumber)
        {
            case RobberAnimationEvent.Released:
                EndCatch();
                break;
            case RobberAnimationEvent.JumpOrSlideEnded when !Run.Robber.Turns.IsMakingUTurn && !IsNextJumpOrSlideRequested:
                // Update the animator at once, because the next obstacle may require another jump in the next frame.
                ReturnToRunningAnimation();
                FrameStep();
                break;
            case RobberAnimationEvent.BagCaught:
                ReturnToRunningAnimation();
                Run.BagReturn.OnBagCaughtByNextRobber();
                Sounds.Play("bag_caught");
                break;
            case RobberAnimationEvent.UTurnEnded:
                ReturnToRunningAnimation();
                Animator!.Play("Running");
                Run.Robber.Turns.EndUTurn();
                break;
            case RobberAnimationEvent.BagThrown:
                Run.RunEnd.OnRobberOnKnees();
                Sounds.Play("bag_flies");
                break;
            case RobberAnimationEvent.BagSnatched:
                Run.Robbery.OnBagSnatched();
                break;
            case RobberAnimationEvent.RobberyEnded:
                Run.Robbery.OnRobberFlees();
                ReturnToRunningAnimation();
                break;
            case RobberAnimationEvent.ObjectPulledDown:
                ReturnToRunningAnimation();
                break;
            case RobberAnimationEvent.PullingAtObject:
                Run.Robber.Traps.DropPulledObject();
                break;
            case RobberAnimationEvent.FootTouchedGround:
                PlayStepSound();
                break;
            case RobberAnimationEvent.HeldBack:
                Sounds.PlayRobberSound("held_back");
                break;
            case RobberAnimationEvent.KneltDown:
                Sounds.Play("on_his_knees");
                break;
        }
    }

    // Whether a slide was requested during a jump, or a jump during a slide.
    private bool IsNextJumpOrSlideRequested => AnimationState == (Animator!.IsInState("Jump") ? Sliding : Jumping);

    // Plays the sound of a step. The further the robber is away from the hero, the quieter it is.
    private void PlayStepSound()
    {
        const float maxAudibleDistance = 3;
        float volume = 1 - Vector3.Distance(Object.Position, Hero.Model.Position) / maxAudibleDistance;
        if (volume > 0) Sounds.PlayFootstep(volume);
    }

    private void ReturnToRunningAnimation() => AnimationState = Running;

    // Ends the catch. If this was the last robber, the hero cheers.
    private static void EndCatch()
    {
        if (!Run.IsLastRobber)
        {
            Run.RunEnd.MarkFinalAnimationEnded();
            return;
        }
        Hero.Animate(Cheering);
        Run.RunEnd.OnHeroCheering();
        Run.RobberCatch.PlayCheerAnimation(holdsRobber: true);
        Run.Lessons.CancelGestureRequest();
    }
}

using System.Numerics;
using Engine;
using static Game.CharacterAnimation;

namespace Game;

/// <summary>Controls the robber's animator: sets the requested animation state, and handles the events of the animation clips.</summary>
public sealed class RobberAnimationControl : GameComponent, IAnimationEventReceiver
{
    internal Animator? Animator { get; private set; }

    /// <summary>The animation that the robber has to play. The animator starts it in the next frame.</summary>
    internal CharacterAnimation AnimationState { get; set; }

    internal void UseAnimator(Animator modelAnimator) => Animator = modelAnimator;

    public override void FrameStep() => Animator?.SetParameter("AnimState", (int)AnimationState);

    /// <summary>Handles an event of an animation clip. The event numbers are defined in the robber's animation controller.</summary>
    public void OnAnimationEvent(int eventNumber)
    {
        switch (eventNumber)
        {
            case 1: // the hero lets go of the caught robber
                EndCatch();
                break;
            case 2 when !Run.Robber.Turns.IsMakingUTurn && !IsNextJumpOrSlideRequested: // end of a jump or slide
                // Update the animator at once, because the next obstacle may require another jump in the next frame.
                ReturnToRunningAnimation();
                FrameStep();
                break;
            case 4: // the next robber has caught the bag
                ReturnToRunningAnimation();
                Run.BagReturn.OnBagCaught();
                Sounds.Play("bag_caught");
                break;
            case 5: // end of a turn
                ReturnToRunningAnimation();
                Animator!.Play("Running");
                Run.Robber.Turns.EndUTurn();
                break;
            case 6: // the caught robber throws the bag to the next one
                Hero.AnimationControl.OnRobberOnKnees();
                Sounds.Play("bag_flies");
                break;
            case 24: // the robber snatches the bag
                Town.Robbery.OnBagSnatched(Run);
                break;
            case 25: // end of the robbery
                Town.Robbery.OnRobberFlees();
                ReturnToRunningAnimation();
                break;
            case 26: // an object in an alley has been pulled down
                ReturnToRunningAnimation();
                break;
            case 27: // the robber pulls at an object in an alley
                Run.Robber.Traps.DropPulledObject();
                break;
            case 50: // a foot touches the ground
                PlayStepSound();
                break;
            case 51:
                Sounds.PlayRobberSound("held_back");
                break;
            case 52:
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
            Hero.AnimationControl.EndFinalAnimation();
            return;
        }
        Hero.Animate(Cheering);
        Hero.AnimationControl.OnHeroCheering();
        Run.RobberCatch.PlayCheerAnimation(holdsRobber: true);
        Run.Lessons.CancelGesture();
    }
}

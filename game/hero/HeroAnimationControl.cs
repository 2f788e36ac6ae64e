using System.Numerics;
using Engine;

namespace Game;

/// <summary>The animation states of all characters. The numbers must match the animation controllers in `content/Controller`.</summary>
public enum CharacterAnimation
{
    Idle, Running, Jumping, Sliding, PickingUp, Falling,
    SlightlyHit, Hit, FallingIntoPit, RightKick, LeftLaneChange, RightLaneChange,
    LeftKick, Throwing, Attacked, MakingUTurn, Catch, ThrowingBag,
    Walking, LeftTurn, RightTurn, Blocking, SlideTackling,
    Peeking, Cheering, FightingStance, Punch,
    HighKick, LegSweep, SnatchingBag, GivingUp, Disappointed,
    NoAnimation, PullingDownObject = 45,
}

/// <summary>The events of the hero's animation clips. The numbers must match `content/Controller/Hero.controller`.</summary>
internal enum HeroAnimationEvent
{
    /// <summary>The hero has finished falling, cheering or giving up.</summary>
    FinalAnimationEnded = 1,

    /// <summary>A jump, slide, pick-up or kick is over.</summary>
    ActionEnded = 2,

    /// <summary>The hero's hand opens and releases the object that he throws.</summary>
    HandOpened = 3,

    /// <summary>The hero has got hold of the robber.</summary>
    RobberGrabbed = 5,

    /// <summary>The hero has reached his full speed after a standstill.</summary>
    FullSpeedReached = 49,

    FootTouchedGround = 50,

    /// <summary>The hero has landed after a jump.</summary>
    Landed = 51,
}

/// <summary>Connects the game logic with the hero's animator: sets his animation, and reacts to the events of animation clips.</summary>
public sealed class HeroAnimationControl : GameComponent, IAnimationEventReceiver
{
    // How much of the animation clip the hero spends in the air or on the ground.
    internal const float AirborneFractionOfJumpClip = 0.464f, GroundFractionOfSlideClip = 0.526f;
    private const float MaxShadowScaleInJump = 0.001972851f;

    private float jumpOrSlideStartProgress = 0.3f;

    /// <summary>Whether the start of the current jump or slide has been recorded.</summary>
    private bool isJumpOrSlideStartRecorded;

    /// <summary>Whether the hero began to throw an object while he was still kicking a ball.</summary>
    private bool hasThrowInterruptedKick;

    private Vector3 minShadowScale, maxShadowScale, slideShadowPosition;
    private float jumpShadowGrowthFactor;

    internal Animator? Animator { get; private set; }

    /// <summary>The height of the hero's feet, which decides whether he falls into a pit.</summary>
    internal float FeetHeightAboveGround { get; private set; }

    public override void OnStarted()
    {
        Animator = Hero.Model.Get<Animator>();
        FeetHeightAboveGround = HeroHeightAboveGround;
        isJumpOrSlideStartRecorded = false;
        UpdateJumpShadowGrowthFactor();
    }

    /// <summary>Sets the animator of the hero's model. It is needed before this component starts.</summary>
    internal void UseAnimator(Animator modelAnimator) => Animator = modelAnimator;

    internal void StartThrowAnimation(bool interruptsKick)
    {
        Hero.Animate(CharacterAnimation.Throwing);
        hasThrowInterruptedKick = interruptsKick;
    }

    // ---- One frame

    private float HeroHeightAboveGround => Hero.Model.Position.Y;

    private void UpdateJumpShadowGrowthFactor() =>
        jumpShadowGrowthFactor = (HeroHeightAboveGround + Constants.HeroHeight) / (AirborneFractionOfJumpClip * 0.5f) / 100;

    public override void FrameStep()
    {
        if (Animator is null) return;
        if (!Run.IsOver && !Physics.IsPaused) UpdateFeetAndShadow(Animator);
        int state = (int)Hero.AnimationState;
        if (Animator.GetParameter("AnimState") != state) isJumpOrSlideStartRecorded = false; // a new jump or slide has to record its own start
        Animator.SetParameter("AnimState", state);
        Hero.Shadows.UpdateFallenHeroShadow();
    }

    private void UpdateFeetAndShadow(Animator animator)
    {
        if (animator.IsInState("Running")) FeetHeightAboveGround = HeroHeightAboveGround;
        else if (animator.IsInState("Jump"))
        {
            if (animator.IsChangingState) SetShadowScale(minShadowScale);
            else UpdateJumpShadow(animator.StateProgress);
        }
        else if (animator.IsInState("Sliding")) UpdateSlideShadow(animator);
    }

    private void RecordJumpOrSlideStart(float animationProgress)
    {
        if (isJumpOrSlideStartRecorded) return;
        jumpOrSlideStartProgress = animationProgress;
        isJumpOrSlideStartRecorded = true;
    }

    /// <summary>Sets the limits between which the shadow changes its size and place.</summary>
    internal void SetShadowLimits()
    {
        minShadowScale = new(CharacterShadows.ShadowScaleOnGround);
        maxShadowScale = new(MaxShadowScaleInJump);
        slideShadowPosition = new(-0.006f, -0.002f, 0.00048f);
    }

    // The shadow grows in the first half of a jump and shrinks in the second half.
    private void UpdateJumpShadow(float animationProgress)
    {
        RecordJumpOrSlideStart(animationProgress);
        FeetHeightAboveGround = HeroHeightAboveGround + Constants.HeroHeight;
        if (Hero.Shadows.HeroShadow is not { } shadow) return;

        Vector3 shadowScale = shadow.LocalScale;
        float step = 0.005f * jumpShadowGrowthFactor;
        bool isRising = animationProgress <= jumpOrSlideStartProgress + AirborneFractionOfJumpClip * 0.5f;
        if (isRising && shadowScale.X + step >= maxShadowScale.X) SetShadowScale(maxShadowScale);
        else if (!isRising && shadowScale.X - step <= minShadowScale.X) SetShadowScale(minShadowScale);
        else
        {
            float change = isRising ? step : -step;
            SetShadowScale(InterpolateSpherically(shadowScale, shadowScale + new Vector3(change, 0, change), Math.Clamp(animationProgress, 0, 1)));
        }
    }

    private void SetShadowScale(Vector3 scale)
    {
        if (Hero.Shadows.HeroShadow is { } shadow) shadow.LocalScale = scale;
    }

    // While the hero slides, the shadow lies under his upper body.
    private void UpdateSlideShadow(Animator animator)
    {
        RecordJumpOrSlideStart(animator.StateProgress);
        FeetHeightAboveGround = HeroHeightAboveGround;
        if (Hero.Shadows.HeroShadow is not { } shadow) return;

        Vector3 position = shadow.LocalPosition;
        if (animator.StateProgress <= jumpOrSlideStartProgress + GroundFractionOfSlideClip * 0.5f)
        {
            Vector3 end = slideShadowPosition;
            shadow.LocalPosition =
                new(Math.Max(position.X - 0.001f, end.X), Math.Max(position.Y - 0.001f, end.Y), Math.Min(position.Z + 0.001f, end.Z));
            LayShadowFlat(shadow, 0.002495727f);
        }
        else
        {
            float endZ = CharacterShadows.HeroShadowPosition.Z;
            shadow.LocalPosition = new(Math.Min(position.X + 0.001f, 0), position.Y + 0.0005f, Math.Max(position.Z - 0.001f, endZ));
        }

        if (!animator.IsChangingState) return;
        shadow.LocalPosition = CharacterShadows.HeroShadowPosition;
        LayShadowFlat(shadow, CharacterShadows.ShadowScaleOnGround);
    }

    private static void LayShadowFlat(SceneObject shadow, float width)
    {
        shadow.LocalEulerAngles = new(90, 0, 0);
        shadow.LocalScale = shadow.LocalScale with { X = width };
    }

    private static Vector3 InterpolateSpherically(Vector3 from, Vector3 to, float fraction)
    {
        float angle = from.GetAngleDegreesTo(to) * WorldSpace.RadiansPerDegree;
        if (angle < 1e-4f) return Vector3.Lerp(from, to, fraction);
        Vector3 direction =
            (from.Normalized() * MathF.Sin((1 - fraction) * angle) + to.Normalized() * MathF.Sin(fraction * angle)) / MathF.Sin(angle);
        return direction * (from.Length() + (to.Length() - from.Length()) * fraction);
    }

    public override void FixedStep() => UpdateJumpShadowGrowthFactor();

    // ---- Events of the animation clips

    public void OnAnimationEvent(int eventNumber)
    {
        switch ((HeroAnimationEvent)eventNumber)
        {
            case HeroAnimationEvent.FinalAnimationEnded:
                Run.RunEnd.MarkFinalAnimationEnded();
                break;
            case HeroAnimationEvent.ActionEnded:
                if (!IsRequestedAnimationPending) ReturnToRunningAnimation();
                break;
            case HeroAnimationEvent.HandOpened:
                Run.Throws.FinishThrow();
                ReturnToRunningAnimation();
                if (hasThrowInterruptedKick && !Run.IsOver && Town.View != TownView.HomeSquare) Animator!.Play("Running");
                break;
            case HeroAnimationEvent.RobberGrabbed when Run.HasStarted: // otherwise the player has left the run while the hero was leaping
                Run.RobberCatch.OnRobberGrabbed();
                break;
            case HeroAnimationEvent.FullSpeedReached:
                Animator!.Play("RunBlend");
                break;
            case HeroAnimationEvent.FootTouchedGround:
                Sounds.PlayFootstep();
                break;
            case HeroAnimationEvent.Landed:
                Sounds.PlayLanding();
                break;
        }
        hasThrowInterruptedKick = false;
    }

    // Whether the requested jump, slide or throw hasn't started yet, for example because it waits for the end of a lane change. If an animation ends
    // now, it belongs to an earlier action.
    private bool IsRequestedAnimationPending => (Hero.AnimationState, Run.RequestedAction.Kind) switch
    {
        (CharacterAnimation.Jumping, _) or (CharacterAnimation.LeftLaneChange or CharacterAnimation.RightLaneChange, PlayerAction.Up) =>
            !Animator!.IsInState("Jump"),
        (CharacterAnimation.Sliding, _) or (CharacterAnimation.LeftLaneChange or CharacterAnimation.RightLaneChange, PlayerAction.Down) =>
            !Animator!.IsInState("Sliding"),
        (CharacterAnimation.Throwing, _) => !Animator!.IsInState("Throw"),
        _ => false,
    };

    private void ReturnToRunningAnimation()
    {
        Run.RequestedAction.ClearFinishedAction();
        if (Town.View == TownView.HomeSquare)
        {
            Animator!.Play("Idle");
            Hero.Animate(CharacterAnimation.Idle);
        }
        else if (!Run.IsOver && Hero.AnimationState != CharacterAnimation.Catch) // otherwise the hero is leaping at the robber
        {
            Hero.Animate(CharacterAnimation.Running);
            // Inform the animator at once. Otherwise it wouldn't notice if the player requests the same action again before the next frame.
            Animator?.SetParameter("AnimState", (int)Hero.AnimationState);
        }
    }
}

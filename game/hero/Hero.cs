using Engine;

namespace Game;

/// <summary>The hero: his character, his body and his animation. His place in the streets belongs to the current run.</summary>
internal sealed class Hero(Func<Run> getCurrentRun)
{
    /// <summary>The hero's model.</summary>
    internal SceneObject Model { get; private set; } = null!;

    /// <inheritdoc cref="Run.HeroPath"/>
    internal RunnerPath Path => getCurrentRun().HeroPath;

    /// <inheritdoc cref="HeroLanes.LaneOffset"/>
    internal float LaneOffset => getCurrentRun().Lanes.LaneOffset;

    /// <summary>Loads the characters among which the player can choose. Their models are created later.</summary>
    internal void Load()
    {
        Characters.LoadProfiles();
        Characters.LoadMaterials();
        Body.LoadPaleMaterial();
    }

    // ---- The hero: his character and his body

    internal PlayableCharacters Characters => field ??= new(this);
    internal HeroBody Body => field ??= new(this);
    internal HeroAnimationControl AnimationControl => Body.AnimationControl;
    internal Animator Animator => AnimationControl.Animator!;
    internal CharacterShadows Shadows => field ??= new(this);

    /// <summary>The hero's animation, which <see cref="HeroAnimationControl"/> passes to his animator once a frame.</summary>
    internal CharacterAnimation AnimationState { get; private set; }

    internal bool IsJumping => IsAnimated(CharacterAnimation.Jumping, "Jump");
    internal bool IsSliding => IsAnimated(CharacterAnimation.Sliding, "Sliding");

    // AnimationState alone isn't enough: if the hero changes lanes during a jump, it contains the lane change instead of the jump.
    private bool IsAnimated(CharacterAnimation animation, string animatorState) =>
        AnimationState == animation || Animator.IsInState(animatorState) && !Animator.IsChangingState;

    internal void Animate(CharacterAnimation animation) => AnimationState = animation;

    /// <summary>Animates how the hero begins to run from a standstill.</summary>
    internal void AnimateRunningStart()
    {
        Animator.Play("IdleToRun", 0, 0.35f);
        Animate(CharacterAnimation.Running);
    }

    /// <summary>Raised after the hero has received another model.</summary>
    internal event Action? ModelChanged;

    /// <summary>Lets the hero appear with another model.</summary>
    internal void UseModel(SceneObject model)
    {
        Model = model;
        Model.Position = Robbery.HeroStartPosition;
        Model.LocalEulerAngles = new(0, -30, 0);
        Body.PrepareModel();
        Shadows.AddHeroShadows();
        ModelChanged?.Invoke();
    }
}

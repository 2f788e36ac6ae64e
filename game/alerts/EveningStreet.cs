using Engine;

namespace Game;

/// <summary>The background of the hero on a result: a street at dusk, with rays of light and confetti for a success.</summary>
public sealed class EveningStreet : Component
{
    private const float NormalScale = 0.8f, LargeScale = 1.5f;

    private SceneObject rays = null!, gloom = null!, confetti = null!;

    public override void OnCreated() => (rays, gloom, confetti) = (Object.GetWidget("Rays"), Object.GetWidget("Gloom"), Object.GetWidget("Confetti"));

    /// <summary>The figure in front of the street.</summary>
    internal SceneObject? Figure { get; set; }

    // The figure is larger in a wide window, where the result is at both sides of it.
    public override void AfterStep() => Figure?.LocalScale = new(Object.Get<Canvas>()!.HasSideRoom ? LargeScale : NormalScale);

    // Sets light and confetti. The caller makes the street dark only after a lost mission: every chase ends as lost, so that alone isn't sad.
    internal void SetMood(bool celebrates, bool dark)
    {
        rays.IsActive = confetti.IsActive = celebrates;
        gloom.IsActive = dark;
    }
}

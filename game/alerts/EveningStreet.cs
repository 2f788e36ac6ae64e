using Engine;

namespace Game;

/// <summary>Where the hero stands when a run is over: the town at dusk, with light and confetti for a winner.</summary>
public sealed class EveningStreet : Component
{
    private const float Small = 0.8f, Tall = 1.08f;

    private SceneObject rays = null!, gloom = null!, confetti = null!;

    public override void Created() => (rays, gloom, confetti) = (Object.Widget("Rays"), Object.Widget("Gloom"), Object.Widget("Confetti"));

    /// <summary>Who stands there.</summary>
    internal SceneObject? Figure { get; set; }

    // Where the board of the result goes aside he has the middle for himself.
    public override void AfterStep() => Figure?.LocalScale = new(Object.Get<Canvas>()!.HasRoom ? Tall : Small);

    // Every chase ends lost. That is no reason for gloom.
    internal void Light(bool celebrates, bool dark)
    {
        rays.Active = confetti.Active = celebrates;
        gloom.Active = dark;
    }
}

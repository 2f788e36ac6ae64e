using Engine;

namespace Game;

/// <summary>Where the hero stands when a run is over: the town at dusk, full of light for a winner.</summary>
public sealed class EveningStreet : Component
{
    private SceneObject rays = null!, gloom = null!, confetti = null!;

    public override void Created() => (rays, gloom, confetti) = (Object.Widget("Rays"), Object.Widget("Gloom"), Object.Widget("Confetti"));

    internal void Light(bool won)
    {
        rays.Active = confetti.Active = won;
        gloom.Active = !won;
    }
}

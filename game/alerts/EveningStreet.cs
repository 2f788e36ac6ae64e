using Engine;

namespace Game;

/// <summary>The background behind the hero on the result screens: a street at dusk, with rays of light and confetti after a success.</summary>
public sealed class EveningStreet : Component
{
    private const float NormalScale = 0.8f, LargeScale = 1.5f;

    private SceneObject rays = null!, gloom = null!, confetti = null!;

    public override void OnCreated()
    {
        rays = Object.GetWidget("Rays");
        gloom = Object.GetWidget("Gloom");
        confetti = Object.GetWidget("Confetti");
    }

    /// <summary>The hero's figure in front of the street.</summary>
    internal SceneObject? Figure { get; set; }

    // The figure is larger in a wide window, because the texts are beside it there.
    public override void AfterStep() => Figure?.LocalScale = new(Object.Get<Canvas>()!.HasSideRoom ? LargeScale : NormalScale);

    /// <summary>Sets the light and the confetti.</summary>
    /// <param name="celebrates">Shows rays of light and confetti.</param>
    /// <param name="dark">Makes the street darker. Meant for lost missions, but not for chases, because each of them ends as lost.</param>
    internal void SetMood(bool celebrates, bool dark)
    {
        rays.IsActive = confetti.IsActive = celebrates;
        gloom.IsActive = dark;
    }
}

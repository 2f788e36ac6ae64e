using Engine;

namespace Game;

/// <summary>The background behind the hero on the result screens: a street at dusk, with rays of light and confetti after a success.</summary>
public sealed class EveningStreet : Component
{
    private const float NormalFigureScale = 0.8f, WideWindowFigureScale = 1.5f;

    private SceneObject lightRays = null!, darkOverlay = null!, confettiPanel = null!;

    public override void OnCreated()
    {
        lightRays = Object.GetWidget("Rays");
        darkOverlay = Object.GetWidget("Gloom");
        confettiPanel = Object.GetWidget("Confetti");
    }

    /// <summary>The hero's figure in front of the street.</summary>
    internal SceneObject? HeroFigure { get; set; }

    // The figure is larger in a wide window, because the texts are beside it there.
    public override void AfterStep() => HeroFigure?.LocalScale = new(Object.Get<Canvas>()!.HasSideSpace ? WideWindowFigureScale : NormalFigureScale);

    /// <summary>Sets the light and the confetti.</summary>
    /// <param name="isCelebrating">Shows rays of light and confetti.</param>
    /// <param name="isDark">Makes the street darker. Meant for lost missions, but not for chases, because each of them ends as lost.</param>
    internal void SetLightAndConfetti(bool isCelebrating, bool isDark)
    {
        lightRays.IsActive = confettiPanel.IsActive = isCelebrating;
        darkOverlay.IsActive = isDark;
    }
}

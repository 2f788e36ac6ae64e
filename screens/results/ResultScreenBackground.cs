using Engine;

namespace Game;

/// <summary>The background behind the hero on the result screens: a street at dusk, with rays of light and confetti after a success.</summary>
public sealed class ResultScreenBackground : PanelComponent
{
    private const float NormalFigureScale = 0.8f, WideWindowFigureScale = 1.5f;

    private SceneObject lightRays = null!, darkOverlay = null!, confettiPanel = null!;

    public override void OnCreated()
    {
        lightRays = Object.GetWidget("Rays");
        darkOverlay = Object.GetWidget("Gloom");
        confettiPanel = Object.GetWidget("Confetti");
    }

    /// <summary>The figure of the hero in front of the street. This class adapts its scale to the window.</summary>
    internal SceneObject? HeroFigure { get; set; }

    // The figure can be larger in a wide window, because the texts are beside it.
    public override void LateFrameStep() =>
        HeroFigure?.LocalScale = new(Object.Get<Canvas>()!.HasSideSpace ? WideWindowFigureScale : NormalFigureScale);

    /// <param name="hasRaysAndConfetti">Whether to show rays of light and confetti.</param>
    /// <param name="isStreetDark">Whether to make the street darker, for a lost mission. Not used for chases, because nearly every chase ends with a
    /// loss.</param>
    internal void SetLightAndConfetti(bool hasRaysAndConfetti, bool isStreetDark)
    {
        lightRays.IsActive = confettiPanel.IsActive = hasRaysAndConfetti;
        darkOverlay.IsActive = isStreetDark;
    }
}

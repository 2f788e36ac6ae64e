using Engine;

namespace Game;

/// <summary>A toast: a short message at the lower edge of the screen, which fades out automatically.</summary>
public sealed partial class ToastScript : Component
{
    private const float FadeDelaySeconds = 2, VisibleSeconds = 3, FadeStartAlpha = 0.75f;

    public Image ToastBg = null!;
    public float StartTime;

    public override void OnCreated() => ToastBg = Object.GetWidget<Image>("ToastBg");

    public override void OnShown() => RestartVisibleTime();

    public override void OnHidden() => StartTime = 0;

    /// <summary>Makes the toast visible for the full time again. Called when a new message replaces the old one.</summary>
    internal void RestartVisibleTime()
    {
        StartTime = 0;
        if (ToastBg is not null) ToastBg.Alpha = 1;
    }

    public override void FrameStep()
    {
        StartTime += Clock.DeltaTime;
        if (StartTime > VisibleSeconds) Object.IsActive = false;
        else if (StartTime > FadeDelaySeconds) ToastBg.Alpha = Math.Max(0, FadeStartAlpha - (StartTime - FadeDelaySeconds));
    }
}

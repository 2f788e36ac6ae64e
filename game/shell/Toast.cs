using Engine;

namespace Game;

/// <summary>A toast: a short message at the lower edge of the screen, which fades out automatically.</summary>
public sealed partial class Toast : Component
{
    private const float FadeDelaySeconds = 2, VisibleSeconds = 3, FadeStartAlpha = 0.75f;

    public Image Background = null!;
    public float ElapsedSeconds;

    public override void OnCreated() => Background = Object.GetWidget<Image>("ToastBg");

    public override void OnShown() => RestartVisibleTime();

    public override void OnHidden() => ElapsedSeconds = 0;

    /// <summary>Makes the toast visible for the full time again. Called when a new message replaces the old one.</summary>
    internal void RestartVisibleTime()
    {
        ElapsedSeconds = 0;
        if (Background is not null) Background.Alpha = 1;
    }

    public override void FrameStep()
    {
        ElapsedSeconds += Clock.DeltaTime;
        if (ElapsedSeconds > VisibleSeconds) Object.IsActive = false;
        else if (ElapsedSeconds > FadeDelaySeconds) Background.Alpha = Math.Max(0, FadeStartAlpha - (ElapsedSeconds - FadeDelaySeconds));
    }
}

using Engine;

namespace Game;

/// <summary>The message that appears when the player taps a locked button of the home screen. It fades out automatically.</summary>
internal sealed class LockedButtonToast
{
    private const float VisibleSeconds = 3, SecondsBeforeFadeOut = 1, BackgroundAlpha = 0.75f;

    private SceneObject toast = null!;
    private Image background = null!;
    private Text text = null!;
    private float secondsSinceShown;

    public void FindWidgets(SceneObject homePanel)
    {
        toast = homePanel.GetWidget("UnlockToast");
        background = toast.Get<Image>()!;
        text = toast.GetWidget<Text>("Message");
    }

    public void Show(string message)
    {
        text.Value = message;
        secondsSinceShown = 0;
        toast.IsActive = true;
        background.Color = Color.White with { A = BackgroundAlpha };
        text.Alpha = 1;
    }

    public void Hide() => toast.IsActive = false;

    /// <summary>Fades the message for one frame.</summary>
    public void Update()
    {
        if (!toast.IsActive) return;

        secondsSinceShown += Clock.DeltaTime;
        if (secondsSinceShown > SecondsBeforeFadeOut)
        {
            float opacity = Math.Clamp(1.07f * (1 - secondsSinceShown / VisibleSeconds), 0, 1);
            background.Color = Color.White with { A = Math.Min(BackgroundAlpha, opacity) };
            text.Alpha = opacity;
        }
        if (secondsSinceShown >= VisibleSeconds) Hide();
    }
}

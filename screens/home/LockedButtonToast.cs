using Engine;

namespace Game;

/// <summary>The message that appears when the player taps a locked button of the home screen. It fades out automatically.</summary>
internal sealed class LockedButtonToast
{
    private const float VisibleSeconds = 3, SecondsBeforeFadeOut = 1, BackgroundAlpha = 0.75f;

    private SceneObject toastWidget = null!;
    private Image background = null!;
    private Text text = null!;
    private float secondsSinceShown;

    public void FindWidgets(SceneObject homePanel)
    {
        toastWidget = homePanel.GetWidget("UnlockToast");
        background = toastWidget.Get<Image>()!;
        text = toastWidget.GetWidget<Text>("Message");
    }

    public void Show(string message)
    {
        text.Value = message;
        secondsSinceShown = 0;
        toastWidget.IsActive = true;
        background.Color = Color.White with { A = BackgroundAlpha };
        text.Alpha = 1;
    }

    public void Hide() => toastWidget.IsActive = false;

    /// <summary>Continues to fade the message. Called in each frame.</summary>
    public void Update()
    {
        if (!toastWidget.IsActive) return;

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

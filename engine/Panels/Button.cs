using System.Numerics;

namespace Engine;

/// <summary>A picture that can be tapped, or an invisible area if it has no picture.</summary>
public class Button : Image
{
    private const float PressAnimationSeconds = 0.06f;
    private const float PressedDownwardOffset = 2;

    // A highlighted button is drawn larger by this length in canvas units, but at most by this factor.
    private const float HighlightGrowth = 6, MaxHighlightScale = 1.08f;
    private const float HighlightAnimationSeconds = 0.1f;

    private float pressAnimationProgress, highlight; // from 0 to 1

    /// <summary>Whether the button reacts to taps. Otherwise it looks the same, and still blocks taps on the widgets below it.</summary>
    public bool AcceptsTaps { get; set; } = true;

    /// <summary>Plays the sound of a tapped button. Set by the game.</summary>
    public static Action? PlaySound { get; set; }

    /// <summary>Whether a tap doesn't call <see cref="PlaySound"/>. The handler can play a sound instead.</summary>
    public bool IsSilent { get; set; }

    /// <summary>Called after a tap, in addition to the handler that the panel's file names.</summary>
    public Action? OnTap { get; set; }

    /// <summary>
    /// Handles the left (-1) and right (1) arrow keys while the keyboard cursor is on the button. If it is null, these keys move the cursor.
    /// </summary>
    public Action<int>? OnLeftOrRightKey { get; set; }

    internal ClickHandler? TapHandler { get; set; }

    /// <summary>Whether a finger is pressing the button.</summary>
    public bool IsPressed { get; internal set; }

    /// <summary>Whether the mouse is over the button, or the keyboard cursor points at it.</summary>
    internal bool IsHighlighted { get; set; }

    internal override bool CatchesTaps => true;

    internal override Vector2 DrawOffset => new(0, -PressedDownwardOffset * pressAnimationProgress);

    internal override float DrawScale
    {
        get
        {
            if (highlight == 0) return 1;
            float fullScale = MathF.Min(1 + HighlightGrowth / MathF.Max(Size.X, Size.Y), MaxHighlightScale);
            return 1 + (fullScale - 1) * highlight;
        }
    }

    private protected override float Brightness => 1 - 0.14f * pressAnimationProgress;

    internal virtual void Tap()
    {
        if (!IsSilent) PlaySound?.Invoke();
        CallHandlers();
    }

    private protected void CallHandlers() => RunAndLogErrors(static button =>
    {
        ((Button)button).OnTap?.Invoke();
        ((Button)button).TapHandler?.Invoke((Button)button);
    });

    /// <summary>Advances the animations of press and highlight by one frame. Returns true when the button is back in its normal state.</summary>
    internal bool TryFinishAnimations()
    {
        float targetHighlight = IsHighlighted && AcceptsTaps && IsLive ? 1 : 0, maxChange = Clock.DeltaTime / HighlightAnimationSeconds;
        SetField(ref highlight, highlight + Math.Clamp(targetHighlight - highlight, -maxChange, maxChange));

        float targetProgress = IsPressed && AcceptsTaps && IsLive ? 1 : 0;
        float step = Clock.DeltaTime / PressAnimationSeconds;
        float newProgress = targetProgress > pressAnimationProgress
            ? Math.Min(targetProgress, pressAnimationProgress + step)
            : Math.Max(targetProgress, pressAnimationProgress - step / 2);
        SetField(ref pressAnimationProgress, newProgress);
        return pressAnimationProgress == targetProgress && highlight == targetHighlight && !IsPressed && !IsHighlighted;
    }

    protected internal override void CopyPrivateStateFrom(Component original, CopyMap copiesByOriginal)
    {
        base.CopyPrivateStateFrom(original, copiesByOriginal);
        TapHandler = ((Button)original).TapHandler;
    }
}

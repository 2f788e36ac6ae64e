using System.Numerics;

namespace Engine;

/// <summary>
/// The dark backdrop of a dialog. It fills the whole window, and fades in and out with the dialog. Several backdrops together are only as dark as the
/// darkest one.
/// </summary>
public sealed class DialogBackdrop : Image
{
    // The backdrop of a moving dialog fades between these two distances from the dialog's final position, in canvas units.
    private const float InvisibleAtDialogDistanceInUnits = 320, FullyDarkAtDialogDistanceInUnits = 30;

    /// <summary>The darkness of the backdrops in front of the current panel, from 0 to 1. The panels are processed from front to back.</summary>
    internal static float DarknessOfBackdropsInFront { get; set; }

    /// <summary>The darkness of the darkest backdrop that has been processed in this frame, from 0 to 1.</summary>
    internal static float MaxDarknessInFrame { get; set; }

    internal override bool CatchesTaps => true;

    internal override void UpdateBeforeDrawing()
    {
        float fullDarkness = Color.A, darkness = fullDarkness * GetVisibleDialogFraction();
        // Adds only the darkness that the backdrops in front don't provide yet.
        Alpha = darkness > DarknessOfBackdropsInFront ? (darkness - DarknessOfBackdropsInFront) / (1 - DarknessOfBackdropsInFront) / fullDarkness : 0;
        MaxDarknessInFrame = MathF.Max(MaxDarknessInFrame, darkness);
    }

    // Returns how much of the dialog is visible, from 0 to 1. It is less than 1 while the dialog opens or closes. The backdrop lies either in the
    // dialog or directly before it.
    private float GetVisibleDialogFraction()
    {
        SceneObject parent = Object.Parent!;
        bool isInDialog = IsAnimatedDialog(parent);
        SceneObject? dialog = isInDialog ? parent : FindDialogIn(parent);
        if (dialog?.Get<Widget>() is not { } widget) return 1;

        float fadedDistance = widget.AnchoredPosition.Length() - FullyDarkAtDialogDistanceInUnits;
        float closeness = Math.Clamp(1 - fadedDistance / (InvisibleAtDialogDistanceInUnits - FullyDarkAtDialogDistanceInUnits), 0, 1);
        float opacity = isInDialog ? 1 : widget.Alpha; // the opacity of a parent already affects the backdrop
        return closeness * MathF.Min(1, dialog.LocalScale.X) * opacity;
    }

    internal override void Draw(in QuadWriter writer)
    {
        Vector2 halfWindowSize = Object.FindInParents<Canvas>()!.WindowSizeInUnits / 2;
        Vector2 upperLeft = new(-halfWindowSize.X, halfWindowSize.Y), lowerRight = new(halfWindowSize.X, -halfWindowSize.Y);
        writer.DrawRectangle(Picture, upperLeft, lowerRight, Vector2.Zero, Vector2.One, writer.GetFadedColorBytes(Color));
    }

    private static bool IsAnimatedDialog(SceneObject sceneObject) =>
        sceneObject.Get<Widget>() is { BackHandler: not null } && sceneObject.Get<ClipPlayer>() is not null;

    private static SceneObject? FindDialogIn(SceneObject sceneObject)
    {
        foreach (SceneObject child in sceneObject.Children)
            if (child.IsVisible && (IsAnimatedDialog(child) ? child : FindDialogIn(child)) is { } dialog) return dialog;
        return null;
    }
}

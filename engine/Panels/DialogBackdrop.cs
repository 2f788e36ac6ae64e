using System.Numerics;

namespace Engine;

/// <summary>
/// The dark backdrop of a dialog. It always fills the whole window, and fades in and out while the dialog moves in and out. If several panels have a
/// backdrop, the picture only becomes as dark as the darkest of them alone.
/// </summary>
public sealed class DialogBackdrop : Image
{
    // The darkness depends on the distance of a moving dialog from its final position, in units of the canvas. From HiddenDistance on the backdrop is
    // invisible, and up to FullyDarkDistance it is fully dark.
    private const float HiddenDistance = 320, FullyDarkDistance = 30;

    /// <summary>
    /// How dark the panels in front of this one already make the picture with their own backdrops, from 0 to 1. The panels are processed from front
    /// to back.
    /// </summary>
    internal static float DarknessInFront { get; set; }

    /// <summary>The darkness of the darkest backdrop that has been processed in this frame, from 0 to 1.</summary>
    internal static float MaxDarkness { get; set; }

    internal override bool CatchesTaps => true;

    internal override void Refresh()
    {
        float fullDarkness = Color.A, darkness = fullDarkness * GetDialogVisibility();
        // Only adds the darkness that is missing behind the backdrops in front.
        Alpha = darkness > DarknessInFront ? (darkness - DarknessInFront) / (1 - DarknessInFront) / fullDarkness : 0;
        MaxDarkness = MathF.Max(MaxDarkness, darkness);
    }

    // Returns how much of the dialog is visible, from 0 to 1: less while it moves, grows or fades in or out. The backdrop lies either in the dialog
    // or directly before it.
    private float GetDialogVisibility()
    {
        SceneObject parent = Object.Parent!;
        bool isInDialog = IsAnimatedDialog(parent);
        SceneObject? dialog = isInDialog ? parent : FindDialogIn(parent);
        if (dialog?.Get<Widget>() is not { } widget) return 1;

        float closeness = Math.Clamp(1 - (widget.AnchoredPosition.Length() - FullyDarkDistance) / (HiddenDistance - FullyDarkDistance), 0, 1);
        float opacity = isInDialog ? 1 : widget.Alpha; // the opacity of a parent already affects the backdrop
        return closeness * MathF.Min(1, dialog.LocalScale.X) * opacity;
    }

    internal override void Draw(in QuadWriter writer)
    {
        Vector2 halfWindowSize = Object.FindInParents<Canvas>()!.WindowSize / 2;
        Vector2 upperLeft = new(-halfWindowSize.X, halfWindowSize.Y), lowerRight = new(halfWindowSize.X, -halfWindowSize.Y);
        writer.DrawRectangle(Picture, upperLeft, lowerRight, Vector2.Zero, Vector2.One, writer.GetColorBytes(Color));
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

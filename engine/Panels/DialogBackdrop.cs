using System.Numerics;

namespace Engine;

/// <summary>
/// The dark backdrop of a dialog. It fills the window wherever the dialog moves, and fades in and out with it. If several panels have one,
/// together they are as dark as the darkest of them.
/// </summary>
public sealed class DialogBackdrop : Image
{
    // In units: the distance from its place at which a moving dialog is out of sight, and up to which the backdrop stays fully dark.
    private const float HiddenDistance = 320, FullyDarkDistance = 30;

    /// <summary>How dark the panels in front make the picture. The panels are collected from front to back.</summary>
    internal static float DarknessInFront { get; set; }

    /// <summary>The same, including the panel that is being collected now.</summary>
    internal static float MaxDarkness { get; set; }

    internal override bool CatchesTaps => true;

    internal override void Refresh()
    {
        SceneObject above = Object.Parent!;
        bool within = IsAnimatedDialog(above);
        SceneObject? card = within ? above : FindDialogIn(above);
        float shown = card?.Get<Widget>() is { } widget
            ? Math.Clamp(1 - (widget.AnchoredPosition.Length() - FullyDarkDistance) / (HiddenDistance - FullyDarkDistance), 0, 1) * MathF.Min(1, card.LocalScale.X) * (within ? 1 : widget.Alpha)
            : 1;
        float full = Color.A, dark = full * shown;
        Alpha = dark > DarknessInFront ? (dark - DarknessInFront) / (1 - DarknessInFront) / full : 0;
        MaxDarkness = MathF.Max(MaxDarkness, dark);
    }

    internal override void Draw(in QuadWriter brush)
    {
        Vector2 half = Object.FindInParents<Canvas>()!.WindowSize / 2;
        brush.DrawRectangle(Picture, new(-half.X, half.Y), new(half.X, -half.Y), Vector2.Zero, Vector2.One, brush.GetColorBytes(Color));
    }

    private static bool IsAnimatedDialog(SceneObject current) => current.Get<Widget>() is { BackHandler: not null } && current.Get<ClipPlayer>() is not null;

    private static SceneObject? FindDialogIn(SceneObject current)
    {
        foreach (SceneObject child in current.Children)
            if (child.IsVisible && (IsAnimatedDialog(child) ? child : FindDialogIn(child)) is { } card) return card;
        return null;
    }
}

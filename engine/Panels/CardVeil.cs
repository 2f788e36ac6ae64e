using System.Numerics;

namespace Engine;

/// <summary>The dark behind a card. It fills the window wherever the card moves, and comes and goes with it. Those of several panels are together as dark as the darkest.</summary>
public sealed class CardVeil : Image
{
    // Where a card is seen no more, from the place where it stands.
    private const float Left = 320, Stands = 30;

    /// <summary>How dark the panels above make it. They are gathered from the front to the back.</summary>
    internal static float Above { get; set; }

    /// <summary>The same with the panel that is gathered now.</summary>
    internal static float Darkest { get; set; }

    internal override bool CatchesTaps => true;

    internal override void Refresh()
    {
        SceneObject above = Object.Parent!;
        bool within = IsCard(above);
        SceneObject? card = within ? above : CardIn(above);
        float shown = card?.Get<Widget>() is { } one
            ? Math.Clamp(1 - (one.Place.Length() - Stands) / (Left - Stands), 0, 1) * MathF.Min(1, card.LocalScale.X) * (within ? 1 : one.Alpha)
            : 1;
        float full = Color.A, dark = full * shown;
        Alpha = dark > Above ? (dark - Above) / (1 - Above) / full : 0;
        Darkest = MathF.Max(Darkest, dark);
    }

    internal override void Draw(in Brush brush)
    {
        Vector2 half = Object.GetAbove<Canvas>()!.Window / 2;
        brush.Paint(Picture, new(-half.X, half.Y), new(half.X, -half.Y), Vector2.Zero, Vector2.One, brush.Tint(Color));
    }

    private static bool IsCard(SceneObject at) => at.Get<Widget>() is { Back: not null } && at.Get<ClipPlayer>() is not null;

    private static SceneObject? CardIn(SceneObject at)
    {
        foreach (SceneObject child in at.Children)
            if (child.Visible && (IsCard(child) ? child : CardIn(child)) is { } card) return card;
        return null;
    }
}

using System.Numerics;

namespace Engine;

/// <summary>
/// The position and size of a widget in its parent. The anchors are the points of the parent to which the lower left and the upper right corner are
/// anchored, in fractions of the parent's size. The size is added to the distance between them. The position is relative to the anchors.
/// </summary>
internal readonly record struct WidgetLayout(Vector2 LowerLeftAnchor, Vector2 UpperRightAnchor, Vector2 SizeBeyondAnchors, Vector2 AnchoredPosition);

/// <summary>
/// The layout and look of a widget in normal or in wide windows. A widget has two variants if its panel's file contains a `wide` line below it.
/// </summary>
internal sealed record WidgetVariant(bool AnchorsToWindow, WidgetLayout Layout)
{
    internal float Alpha { get; init; }
    internal Picture? Picture { get; init; }
    internal float IconSize { get; init; }
    internal Vector2 IconPosition { get; init; }
    internal float FontSize { get; init; }
    internal TextAlignment Alignment { get; init; }
}

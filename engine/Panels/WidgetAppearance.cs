using System.Numerics;

namespace Engine;

/// <summary>
/// The position and size of a widget in its parent. The anchors are in fractions of the parent's size. The size is added to the distance between
/// them, and the position is relative to them.
/// </summary>
internal readonly record struct WidgetLayout(Vector2 LowerLeftAnchor, Vector2 UpperRightAnchor, Vector2 SizeBeyondAnchors, Vector2 AnchoredPosition);

/// <summary>The layout and look of a widget in normal or in wide windows. A `wide` line in the panel's file defines the look in wide windows.</summary>
internal sealed record WidgetAppearance(bool AnchorsToWindow, WidgetLayout Layout)
{
    internal float Alpha { get; init; }
    internal float Scale { get; init; }
    internal Picture? Picture { get; init; }
    internal float IconSize { get; init; }
    internal Vector2 IconOffset { get; init; }
    internal float FontSize { get; init; }
    internal TextAlignment Alignment { get; init; }
}

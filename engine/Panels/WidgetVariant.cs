using System.Numerics;

namespace Engine;

/// <summary>
/// Where a widget lies in its parent: the points to which its lower left and upper right corner are anchored, the size in addition to their distance,
/// and the position relative to the anchor.
/// </summary>
internal readonly record struct Layout(Vector2 AnchorLow, Vector2 AnchorHigh, Vector2 Size, Vector2 AnchoredPosition);

/// <summary>The layout and the look of a widget in one kind of window. Widgets with a `wide` line in their panel's file have two of them.</summary>
internal sealed record WidgetVariant(bool AnchorsToWindow, Layout Layout)
{
    internal float Alpha { get; init; }
    internal Picture? Picture { get; init; }
    internal float IconSize { get; init; }
    internal Vector2 IconPosition { get; init; }
    internal float FontSize { get; init; }
    internal TextAlignment Alignment { get; init; }
}

using System.Numerics;

namespace Engine;

/// <summary>Places its children one below the other, and adapts its own height to them. Hidden children take no space.</summary>
public sealed class VerticalStack : Widget
{
    /// <summary>The space between two rows.</summary>
    public float RowGap { get; set; }

    /// <summary>Whether each row contains as many children side by side as fit. All children must then have the same height.</summary>
    public bool HasColumns { get; set; }

    public override void OnShown() => UpdateLayout();

    public override void LateFrameStep() => UpdateLayout();

    internal override void AdaptToParentGrowth(Vector2 parentGrowth)
    {
        base.AdaptToParentGrowth(parentGrowth);
        if (HasColumns) UpdateLayout();
    }

    /// <summary>Places the children. Runs in every frame, and can be called earlier if the new positions are needed at once.</summary>
    public void UpdateLayout()
    {
        int childCount = 0;
        for (int i = 0; i < Object.Children.Count; i++)
            if (GetVisibleChildWidget(i) is not null) childCount++;
        int maxColumns = HasColumns ? (int)(Object.Parent!.Get<Widget>()!.Size.X / (Size.X + RowGap)) : 1;
        int columnCount = Math.Clamp(maxColumns, 1, Math.Max(1, childCount)); // a single row of few children is centred

        int visibleIndex = 0;
        float height = 0;
        for (int i = 0; i < Object.Children.Count; i++)
            if (GetVisibleChildWidget(i) is { } child && visibleIndex++ % columnCount == 0) height += (height > 0 ? RowGap : 0) + child.Size.Y;

        // The upper edge stays in place, whatever the pivot is.
        Vector2 size = Size;
        if (height != size.Y)
        {
            Size = size with { Y = height };
            Object.LocalPosition += new Vector3(0, (1 - Pivot.Y) * (size.Y - height) * Object.LocalScale.Y, 0);
        }
        float rowTop = (1 - Pivot.Y) * height;
        visibleIndex = 0;
        for (int i = 0; i < Object.Children.Count; i++)
        {
            if (GetVisibleChildWidget(i) is not { } child) continue;
            int column = visibleIndex++ % columnCount;
            Vector3 position = child.Object.LocalPosition with { Y = rowTop - (1 - child.Pivot.Y) * child.Size.Y };
            if (HasColumns) position.X = (column - (columnCount - 1) / 2f) * (Size.X + RowGap);
            if (child.Object.LocalPosition != position) child.Object.LocalPosition = position;
            if (column == columnCount - 1) rowTop -= child.Size.Y + RowGap;
        }
    }

    // Returns the child with the given index, or null if it is hidden or not a widget.
    private Widget? GetVisibleChildWidget(int childIndex) => Object.Children[childIndex] is { IsActive: true } child ? child.Get<Widget>() : null;
}

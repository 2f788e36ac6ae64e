using System.Numerics;

namespace Engine;

/// <summary>A view on content that is larger than itself. After a drag the content glides on, and springs back if it is beyond its ends.</summary>
public sealed class ScrollView : Widget
{
    // The fraction of the speed that is left after gliding for a second.
    private const float SpeedLeftAfterSecond = 0.13f;
    private const float SpringBackRate = 12;
    private const float MinGlideSpeed = 4;

    private float speed;
    private bool isGliding;

    /// <summary>Whether it scrolls horizontally instead of vertically.</summary>
    public bool IsHorizontal { get; set; }

    /// <summary>Whether the player can scroll it.</summary>
    public bool AcceptsInput { get; set; } = true;

    /// <summary>The widget that is scrolled: the first <see cref="VerticalStack"/> below this one, or else the first child of "Viewport".</summary>
    public Widget? Content
    {
        get
        {
            if (Object.FindInChildren<VerticalStack>(hidden: true) is { } rows) return rows;
            IReadOnlyList<SceneObject> inside = (Object.FindChild("Viewport") ?? Object).Children;
            return inside.Count > 0 ? inside[0].Get<Widget>() : null;
        }
    }

    internal override bool ClipsChildren => IsEnabled;

    internal override bool CatchesTaps => true;

    /// <summary>Returns the part of a movement that lies in the direction of scrolling.</summary>
    internal float GetScrollDistance(Vector2 distance) => IsHorizontal ? distance.X : distance.Y;

    internal void Grab() => (isGliding, speed) = (false, 0);

    internal void Drag(float distance)
    {
        // Beyond its ends, the content follows the finger only half as far.
        MoveContent(distance * (GetOverscroll() * distance > 0 ? 0.5f : 1));
        if (Clock.DeltaTime > 0) speed += (distance / Clock.DeltaTime - speed) * 0.4f;
    }

    internal void Release() => isGliding = true;

    /// <summary>
    /// Scrolls by the notches of a mouse wheel. Turning it towards the player moves on in the list. Returns false if hardly anything was left to scroll.
    /// </summary>
    internal bool ScrollByWheel(float notches)
    {
        const float UnitsPerNotch = 40, Hardly = 4;
        if (Content is not { } content) return false;
        Vector3 before = content.Object.LocalPosition;
        MoveContent((IsHorizontal ? notches : -notches) * UnitsPerNotch);
        MoveContent(-GetOverscroll());
        Grab();
        return Vector3.Distance(before, content.Object.LocalPosition) > Hardly;
    }

    /// <summary>Scrolls just as far as needed to show the given widget and its whole row.</summary>
    public void ScrollTo(Widget widget)
    {
        Widget row = widget;
        for (SceneObject part = widget.Object; part != Object; part = part.Parent!)
            if (part.Parent!.Get<VerticalStack>() is not null) row = part.Get<Widget>()!;
        (Vector2 low, Vector2 size) = Box;
        (Vector2 rowLow, Vector2 rowSize) = row.Box;
        for (SceneObject below = row.Object; below != Object; below = below.Parent!) rowLow += ToVector2(below.LocalPosition);
        Vector2 under = Vector2.Max(low - rowLow, default), over = Vector2.Max(rowLow + rowSize - low - size, default);
        Grab();
        MoveContent(GetScrollDistance(under - over));
    }

    public override void AfterStep()
    {
        if (!isGliding) return;
        float beyond = GetOverscroll();
        if (beyond != 0)
        {
            float distance = -beyond * (1 - MathF.Exp(-SpringBackRate * Clock.DeltaTime));
            (speed, isGliding) = (0, MathF.Abs(beyond) > 0.1f);
            MoveContent(isGliding ? distance : -beyond);
            return;
        }
        MoveContent(speed * Clock.DeltaTime);
        speed *= MathF.Pow(SpeedLeftAfterSecond, Clock.DeltaTime);
        if (MathF.Abs(speed) < MinGlideSpeed && GetOverscroll() == 0) isGliding = false;
    }

    // A list that was scrolled to its end may be beyond it after the window has changed its shape. Gliding brings it back.
    internal override void AdaptToParent(Vector2 growth)
    {
        base.AdaptToParent(growth);
        Release();
    }

    protected internal override void CopyFrom(Component original, CopyMap copies)
    {
        base.CopyFrom(original, copies);
        (IsHorizontal, AcceptsInput) = (((ScrollView)original).IsHorizontal, ((ScrollView)original).AcceptsInput);
    }

    private void MoveContent(float distance)
    {
        if (Content is { } content) content.Object.LocalPosition += IsHorizontal ? new(distance, 0, 0) : new(0, distance, 0);
    }

    /// <summary>Returns how far the content has been moved beyond its ends, or 0 if it is within them.</summary>
    private float GetOverscroll()
    {
        if (Content is not { } content) return 0;
        (Vector2 low, Vector2 size) = Box;
        (Vector2 contentLow, Vector2 contentSize) = content.Box;
        Vector2 at = contentLow * ToVector2(content.Object.LocalScale);
        for (SceneObject below = content.Object; below != Object; below = below.Parent!) at += ToVector2(below.LocalPosition);
        contentSize *= ToVector2(content.Object.LocalScale);

        // A positive gap is empty space at the start or the end of the view. Content that is shorter than the view stays at its start.
        float start = IsHorizontal ? at.X - low.X : low.Y + size.Y - at.Y - contentSize.Y;
        float end = IsHorizontal ? low.X + size.X - at.X - contentSize.X : at.Y - low.Y;
        float back = start > 0 || start + end > 0 ? start : end > 0 ? -end : 0;
        if (MathF.Abs(back) < 0.001f) return 0;
        return IsHorizontal ? back : -back;
    }
}

/// <summary>Places its children one below the other and adapts its own height. Hidden children take no room.</summary>
public sealed class VerticalStack : Widget
{
    private int columnCount = 1;

    /// <summary>The space between two rows.</summary>
    public float RowGap { get; set; }

    /// <summary>Whether children are also placed side by side, as many as fit. They must all have the same height.</summary>
    public bool HasColumns { get; set; }

    public override void OnShown() => UpdateLayout();

    public override void AfterStep() => UpdateLayout();

    internal override void AdaptToParent(Vector2 growth)
    {
        base.AdaptToParent(growth);
        if (HasColumns) UpdateLayout();
    }

    protected internal override void CopyFrom(Component original, CopyMap copies)
    {
        base.CopyFrom(original, copies);
        (RowGap, HasColumns) = (((VerticalStack)original).RowGap, ((VerticalStack)original).HasColumns);
    }

    /// <summary>Places the children at once, for callers that need their positions in this frame.</summary>
    public void UpdateLayout()
    {
        int count = 0;
        for (int i = 0; i < Object.Children.Count; i++)
            if (GetRow(i) is not null) count++;
        int room = HasColumns ? (int)(Object.Parent!.Get<Widget>()!.Size.X / (Size.X + RowGap)) : 1;
        columnCount = Math.Clamp(room, 1, Math.Max(1, count)); // fewer children than fit side by side are centred
        count = 0;
        float height = 0;
        for (int i = 0; i < Object.Children.Count; i++)
            if (GetRow(i) is { } row && count++ % columnCount == 0) height += (height > 0 ? RowGap : 0) + row.Size.Y;

        // The upper edge stays in place, whatever the pivot is.
        Vector2 size = Size;
        if (height != size.Y)
        {
            Size = size with { Y = height };
            Object.LocalPosition += new Vector3(0, (1 - Pivot.Y) * (size.Y - height) * Object.LocalScale.Y, 0);
        }
        float top = (1 - Pivot.Y) * height;
        count = 0;
        for (int i = 0; i < Object.Children.Count; i++)
        {
            if (GetRow(i) is not { } row) continue;
            int column = count++ % columnCount;
            Vector3 at = row.Object.LocalPosition with { Y = top - (1 - row.Pivot.Y) * row.Size.Y };
            if (HasColumns) at.X = (column - (columnCount - 1) / 2f) * (Size.X + RowGap);
            if (row.Object.LocalPosition != at) row.Object.LocalPosition = at;
            if (column == columnCount - 1) top -= row.Size.Y + RowGap;
        }
    }

    private Widget? GetRow(int at) => Object.Children[at] is { IsActive: true } child ? child.Get<Widget>() : null;
}

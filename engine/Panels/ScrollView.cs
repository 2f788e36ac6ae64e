using System.Numerics;

namespace Engine;

/// <summary>A view that scrolls larger content. After a drag the content continues to glide, and springs back if it is beyond its ends.</summary>
public sealed class ScrollView : Widget
{
    // The fraction of the gliding speed that remains after a second.
    private const float GlideSpeedFractionLeftAfterSecond = 0.13f;
    private const float SpringBackRatePerSecond = 12;
    private const float MinGlideUnitsPerSecond = 4;

    private float glideUnitsPerSecond;
    private bool isGliding;

    /// <summary>Whether the content scrolls horizontally instead of vertically.</summary>
    public bool IsHorizontal { get; set; }

    /// <summary>Whether the player can scroll the content.</summary>
    public bool AcceptsInput { get; set; } = true;

    /// <summary>The widget that is scrolled: the first <see cref="VerticalStack"/> below this one, or else the first child of "Viewport".</summary>
    public Widget? Content
    {
        get
        {
            if (Object.FindInChildren<VerticalStack>(includeHidden: true) is { } rows) return rows;
            IReadOnlyList<SceneObject> children = (Object.FindChild("Viewport") ?? Object).Children;
            return children.Count > 0 ? children[0].Get<Widget>() : null;
        }
    }

    internal override bool ClipsChildren => IsEnabled;

    internal override bool CatchesTaps => true;

    /// <summary>Returns the part of a movement that lies in the direction of scrolling.</summary>
    internal float GetDistanceInScrollDirection(Vector2 movement) => IsHorizontal ? movement.X : movement.Y;

    /// <summary>Stops the gliding content.</summary>
    internal void StopGliding()
    {
        isGliding = false;
        glideUnitsPerSecond = 0;
    }

    /// <summary>Moves the content together with the finger.</summary>
    internal void DragContent(float distance)
    {
        bool isBeyondEnd = GetOverscrollDistance() * distance > 0;
        MoveContent(distance * (isBeyondEnd ? 0.5f : 1)); // beyond its ends, the content only follows half as far
        if (Clock.DeltaTime > 0) glideUnitsPerSecond += (distance / Clock.DeltaTime - glideUnitsPerSecond) * 0.4f;
    }

    /// <summary>Lets the content glide, or spring back if it is beyond its ends.</summary>
    internal void StartGliding() => isGliding = true;

    /// <summary>
    /// Scrolls the content by the notches of a mouse wheel. Negative notches scroll towards the end. Returns false if the content has already reached
    /// its end.
    /// </summary>
    internal bool TryScrollByWheel(float notches)
    {
        const float unitsPerNotch = 40, minScrollDistance = 4;
        if (Content is not { } content) return false;
        Vector3 oldPosition = content.Object.LocalPosition;
        MoveContent((IsHorizontal ? notches : -notches) * unitsPerNotch);
        MoveContent(-GetOverscrollDistance());
        StopGliding();
        return Vector3.Distance(oldPosition, content.Object.LocalPosition) > minScrollDistance;
    }

    /// <summary>Scrolls until the whole row that contains the widget is visible.</summary>
    public void ScrollTo(Widget widget)
    {
        Widget row = widget;
        for (SceneObject sceneObject = widget.Object; sceneObject != Object; sceneObject = sceneObject.Parent!)
            if (sceneObject.Parent!.Get<VerticalStack>() is not null) row = sceneObject.Get<Widget>()!;

        (Vector2 lowerLeft, Vector2 size) = LocalBounds;
        (Vector2 rowLowerLeft, Vector2 rowSize) = row.LocalBounds;
        for (SceneObject sceneObject = row.Object; sceneObject != Object; sceneObject = sceneObject.Parent!)
            rowLowerLeft += ToVector2(sceneObject.LocalPosition);
        Vector2 hiddenAtLowEdge = Vector2.Max(lowerLeft - rowLowerLeft, default);
        Vector2 hiddenAtHighEdge = Vector2.Max(rowLowerLeft + rowSize - lowerLeft - size, default);
        StopGliding();
        MoveContent(GetDistanceInScrollDirection(hiddenAtLowEdge - hiddenAtHighEdge));
    }

    public override void LateFrameStep()
    {
        if (!isGliding) return;
        float overscroll = GetOverscrollDistance();
        if (overscroll != 0)
        {
            glideUnitsPerSecond = 0;
            isGliding = MathF.Abs(overscroll) > 0.1f;
            MoveContent(isGliding ? -overscroll * (1 - MathF.Exp(-SpringBackRatePerSecond * Clock.DeltaTime)) : -overscroll);
            return;
        }
        MoveContent(glideUnitsPerSecond * Clock.DeltaTime);
        glideUnitsPerSecond *= MathF.Pow(GlideSpeedFractionLeftAfterSecond, Clock.DeltaTime);
        if (MathF.Abs(glideUnitsPerSecond) < MinGlideUnitsPerSecond && GetOverscrollDistance() == 0) isGliding = false;
    }

    // Lets the content spring back if it lies beyond its end after the view has grown.
    internal override void AdaptToParentGrowth(Vector2 parentGrowth)
    {
        base.AdaptToParentGrowth(parentGrowth);
        StartGliding();
    }

    private void MoveContent(float distance)
    {
        if (Content is { } content) content.Object.LocalPosition += IsHorizontal ? new(distance, 0, 0) : new(0, distance, 0);
    }

    /// <summary>
    /// Returns how far the content has been moved beyond one of its ends, or 0 if it is within them. Positive values mean to the right or up.
    /// </summary>
    private float GetOverscrollDistance()
    {
        if (Content is not { } content) return 0;
        (Vector2 lowerLeft, Vector2 size) = LocalBounds;
        (Vector2 contentLowerLeft, Vector2 contentSize) = content.LocalBounds;
        contentLowerLeft *= ToVector2(content.Object.LocalScale);
        contentSize *= ToVector2(content.Object.LocalScale);
        for (SceneObject sceneObject = content.Object; sceneObject != Object; sceneObject = sceneObject.Parent!)
            contentLowerLeft += ToVector2(sceneObject.LocalPosition);

        // The empty space between the edges of the view and its content. Negative where the content extends beyond the view.
        float startGap = IsHorizontal ? contentLowerLeft.X - lowerLeft.X : lowerLeft.Y + size.Y - contentLowerLeft.Y - contentSize.Y;
        float endGap = IsHorizontal ? lowerLeft.X + size.X - contentLowerLeft.X - contentSize.X : contentLowerLeft.Y - lowerLeft.Y;
        bool isShorterThanView = startGap + endGap > 0; // such content stays at the start of the view
        float overscroll = 0;
        if (startGap > 0 || isShorterThanView) overscroll = startGap;
        else if (endGap > 0) overscroll = -endGap;
        if (MathF.Abs(overscroll) < 0.001f) return 0;
        return IsHorizontal ? overscroll : -overscroll;
    }
}

using System.Numerics;

namespace Engine;

/// <summary>
/// A rectangle on a panel, in canvas units with y pointing up. Its lower left and upper right corners are anchored to two points of the parent. If
/// both points are equal, the widget has a fixed size, otherwise it stretches with the parent. <see cref="Component.IsEnabled"/> only hides the
/// widget itself, not its children.
/// </summary>
public class Widget : Component
{
    // The parent's points to which the lower left and the upper right corner are anchored, in fractions of the parent's size from its lower left
    // corner.
    private Vector2 lowerLeftAnchor = new(0.5f), upperRightAnchor = new(0.5f);

    private Vector2 pivot = new(0.5f);

    // The size of the widget minus the distance between its two anchors.
    private Vector2 sizeBeyondAnchors = new(100);

    // The offset that the widget has only in the layout for wide windows. The offset isn't part of AnchoredPosition, so that code can use the same
    // positions in normal and wide windows.
    private Vector2 wideWindowPositionOffset;

    private bool usesWideWindowAppearance;

    private float alpha = 1;
    private Color color = Color.White;

    /// <summary>Increases with every visible change, so that the canvas knows when to draw again.</summary>
    internal int ChangeCount { get; private set; }

    /// <summary>
    /// The point of the parent to which the widget's position is relative, in fractions of the parent's size from its lower left corner.
    /// </summary>
    public Vector2 Anchor
    {
        get => lowerLeftAnchor;
        set
        {
            Vector2 position = AnchoredPosition, oldSize = Size;
            lowerLeftAnchor = upperRightAnchor = value;
            AnchoredPosition = position;
            AdaptChildrenToGrowth(Size - oldSize);
        }
    }

    /// <summary>
    /// The point about which the widget rotates and scales, in fractions of its size from its lower left corner. It lies at
    /// <see cref="AnchoredPosition"/>.
    /// </summary>
    public Vector2 Pivot
    {
        get => pivot;
        set
        {
            Vector2 position = AnchoredPosition, shift = (pivot - value) * Size;
            pivot = value;
            AnchoredPosition = position;
            for (int i = 0; i < Object.Children.Count; i++) Object.Children[i].LocalPosition += new Vector3(shift, 0);
            IncrementChangeCount();
        }
    }

    /// <summary>The position of the pivot relative to the anchor.</summary>
    public Vector2 AnchoredPosition
    {
        get => ToVector2(Object.LocalPosition) - AnchorPosition;
        set => Object.LocalPosition = new(AnchorPosition + value, Object.LocalPosition.Z);
    }

    public Vector2 Size
    {
        get => sizeBeyondAnchors + (upperRightAnchor - lowerLeftAnchor) * ParentSize;
        set
        {
            Vector2 growth = value - Size;
            sizeBeyondAnchors += growth;
            AdaptChildrenToGrowth(growth);
        }
    }

    /// <summary>The rotation in degrees, counter-clockwise.</summary>
    public float RotationDegrees
    {
        get => Object.LocalEulerAngles.Z;
        set => Object.LocalEulerAngles = Object.LocalEulerAngles with { Z = value };
    }

    /// <summary>The opacity of the widget and its children, from 0 to 1.</summary>
    public float Alpha
    {
        get => alpha;
        set => SetField(ref alpha, value);
    }

    /// <summary>The tint of the widget's own picture or text. It doesn't affect the children.</summary>
    public Color Color
    {
        get => color;
        set => SetField(ref color, value);
    }

    /// <summary>Whether the widget catches taps, so that they don't reach the widgets below it.</summary>
    public bool BlocksTaps { get; set; }

    /// <summary>
    /// Whether the widget is anchored to the edges of the window instead of the portrait area. Only for direct children of the canvas. Must be set
    /// before the position.
    /// </summary>
    internal bool AnchorsToWindow { get; set; }

    /// <summary>
    /// The distance by which the widget moves to the right and up in a wide window. Only for direct children of the canvas. Must be set before the
    /// position.
    /// </summary>
    public Vector2 WideWindowOffset { get; set; }

    /// <summary>The factors by which the widget is drawn larger in a wide window. Only for direct children of the canvas.</summary>
    internal Vector2 WideWindowScale { get; set; } = Vector2.One;

    /// <summary>The layouts for normal and for wide windows, if the panel's file defines both.</summary>
    internal (WidgetAppearance Normal, WidgetAppearance Wide)? NormalAndWideWindowAppearance { get; set; }

    /// <summary>Whether this widget, and all that are drawn after it, cover the 3D figures. Only matters for a canvas in front of a camera.</summary>
    internal bool DrawsOver3DFigures { get; set; }

    /// <summary>
    /// Whether the keyboard cursor starts here. The widget is either a button or the picture of a hand that shows what to tap. The hand is hidden
    /// while the keyboard cursor is visible.
    /// </summary>
    internal bool IsKeyboardCursorStart { get; set; }

    /// <summary>Whether this is the visible part of a larger, invisible button. The keyboard cursor points at this part.</summary>
    internal bool IsVisiblePartOfButton { get; set; }

    /// <summary>Whether the keyboard cursor only moves to this button by an arrow key, so that an impatient press of Enter doesn't tap it.</summary>
    internal bool IsReachedOnlyByArrowKey { get; set; }

    /// <summary>Handles the back key while this widget is the topmost dialog. Each widget with such a handler counts as a dialog.</summary>
    internal ClickHandler? BackHandler { get; set; }

    /// <summary>Whether the back key plays the sound of a button before it calls <see cref="BackHandler"/>.</summary>
    public bool HasBackKeySound { get; set; }

    /// <summary>Hides this dialog at once if it is playing its closing clip. Called when a touch begins while this dialog is the topmost one.</summary>
    public Action? FinishClosing { get; set; }

    /// <summary>
    /// Returns whether the widget is still moving or has just changed. Meanwhile the widget and its children ignore taps and the back key, because
    /// the player can't know yet what they would do, and no dialog opens over the widget by itself.
    /// </summary>
    public Func<bool>? IsBusy { get; set; }

    /// <summary>
    /// Whether pressing this widget or one of its children costs the player something, such as coins. Swipes and rapid presses are then ignored.
    /// </summary>
    public bool PressHasCost { get; set; }

    /// <summary>Returns why the widget ignores a press at the moment, or null if it accepts the press.</summary>
    /// <param name="isSwipe">Whether the finger has moved far since it touched the screen.</param>
    /// <param name="isBackKey">Whether the back key was pressed, not the widget itself.</param>
    internal string? GetPressRefusalReason(bool isSwipe = false, bool isBackKey = false)
    {
        if (this is Button { AcceptsTaps: false }) return "the button is disabled";
        if (PressDebouncer.IsDoubleClick(this)) return "this is the second press of a double click";
        if (isBackKey && Crossfade.PreviousScreenOpacity > 0) return "the previous screen is still fading out";
        bool hasCost = false;
        for (SceneObject? sceneObject = Object; sceneObject is not null; sceneObject = sceneObject.Parent)
        {
            if (sceneObject.Get<Widget>() is not { } widget) continue;
            if (widget.IsOpeningOrClosing || widget.IsBusy?.Invoke() == true) return "the widget or one of its parents is busy";
            hasCost |= widget.PressHasCost;
        }
        if (!hasCost) return null;
        if (isSwipe) return "the press has a cost, and a swipe never pays";
        if (PressDebouncer.IsTappingRapidly) return "the press has a cost, and the player is tapping rapidly";
        if (isBackKey) return null;
        if (PressDebouncer.IsSlowDoubleClick(this)) return "the press has a cost, and repeats the last one too soon";
        return PressDebouncer.IsKeyMeantForRun ? "the press has a cost, and the player probably still wants to kick" : null;
    }

    /// <summary>Whether the widget accepts a press now. If not, the reason is logged for the developers' tools.</summary>
    internal bool AcceptsPress(bool isSwipe = false, bool isBackKey = false)
    {
        if (GetPressRefusalReason(isSwipe, isBackKey) is not { } reason) return true;

        Log.Debug($"{Object.Path} ignores a press: {reason}");
        return false;
    }

    // Whether this dialog's own animation clip is showing or hiding it.
    private bool IsOpeningOrClosing => BackHandler is not null && Object.Get<ClipPlayer>() is { IsPlayingNonLoopingClip: true };

    /// <summary>The button on which this widget seems to lie, without being its child. The widget moves and grows with the button.</summary>
    public SceneObject? UnderlyingButton { get; set; }

    /// <summary>The widget's rectangle in its own coordinates, given by the lower left corner and the size.</summary>
    internal (Vector2 LowerLeft, Vector2 Size) LocalBounds
    {
        get
        {
            Vector2 size = Size;
            return (-pivot * size, size);
        }
    }

    /// <summary>Whether the children are clipped at the edges of this widget.</summary>
    internal virtual bool ClipsChildren => false;

    /// <summary>
    /// The offset at which the widget and its children are drawn while a button is pressed. It doesn't move the area that can be tapped.
    /// </summary>
    internal virtual Vector2 DrawOffset => UnderlyingButton?.Get<Button>()?.DrawOffset ?? default;

    /// <summary>The factor by which the widget and its children are drawn larger. It doesn't change the area that can be tapped.</summary>
    internal virtual float DrawScale => UnderlyingButton?.Get<Button>()?.DrawScale ?? 1;

    internal virtual bool CatchesTaps => BlocksTaps;

    internal virtual void Draw(in QuadWriter writer) { }

    /// <summary>
    /// Updates what depends on other objects, such as a text after a change of language. Called in each frame before the canvas is drawn.
    /// </summary>
    internal virtual void UpdateBeforeDrawing() { }

    /// <summary>Returns the position of the widget's centre on the screen, in pixels from the bottom left.</summary>
    public Vector2 GetScreenPosition() => GetScreenPosition(new(0.5f));

    /// <summary>Returns the position of a point of the widget on the screen, in pixels from the bottom left.</summary>
    /// <param name="relativePoint">The point in fractions of the widget's size, from its lower left corner.</param>
    internal Vector2 GetScreenPosition(Vector2 relativePoint)
    {
        Canvas? canvas = Object.FindInParents<Canvas>();
        canvas?.UpdateLayout();
        (Vector2 lowerLeft, Vector2 size) = LocalBounds;
        Vector3 point = Vector3.Transform(new(lowerLeft + size * relativePoint, 0), Object.LocalToWorldMatrix);
        return ToVector2(canvas?.Camera is { } camera ? camera.WorldToScreen(point) : point);
    }

    /// <summary>Sets the anchors, the size and the position. Doesn't adapt the children.</summary>
    internal void SetLayout(WidgetLayout layout)
    {
        lowerLeftAnchor = layout.LowerLeftAnchor;
        upperRightAnchor = layout.UpperRightAnchor;
        sizeBeyondAnchors = layout.SizeBeyondAnchors;
        AnchoredPosition = layout.AnchoredPosition; // last, because it depends on the anchors
    }

    /// <summary>Returns the widget's current layout and look.</summary>
    internal virtual WidgetAppearance GetCurrentAppearance() =>
        new(AnchorsToWindow, new(lowerLeftAnchor, upperRightAnchor, sizeBeyondAnchors, AnchoredPosition)) { Alpha = alpha, Scale = Object.LocalScale.X };

    /// <summary>Applies the layout for wide or for normal windows. <see cref="AnchoredPosition"/> keeps its value.</summary>
    internal void ApplyAppearanceForWindow(bool isWindowWide)
    {
        if (NormalAndWideWindowAppearance is not { } appearances || isWindowWide == usesWideWindowAppearance) return;

        usesWideWindowAppearance = isWindowWide;
        WidgetAppearance newAppearance = isWindowWide ? appearances.Wide : appearances.Normal;
        WidgetAppearance oldAppearance = isWindowWide ? appearances.Normal : appearances.Wide;
        Vector2 position = AnchoredPosition, oldSize = Size;
        AnchorsToWindow = newAppearance.AnchorsToWindow;
        wideWindowPositionOffset = newAppearance.Layout.AnchoredPosition - appearances.Normal.Layout.AnchoredPosition;
        SetLayout(newAppearance.Layout with { AnchoredPosition = position });
        AdaptChildrenToGrowth(Size - oldSize);
        ApplyChangedLook(newAppearance, oldAppearance);
    }

    /// <summary>Exchanges position and size with another widget of the same parent, for normal and for wide windows.</summary>
    public void SwapPositionAndSizeWith(Widget otherWidget)
    {
        Vector2 position = AnchoredPosition, otherPosition = otherWidget.AnchoredPosition;
        Vector2 growth = otherWidget.Size - Size;
        (lowerLeftAnchor, otherWidget.lowerLeftAnchor) = (otherWidget.lowerLeftAnchor, lowerLeftAnchor);
        (upperRightAnchor, otherWidget.upperRightAnchor) = (otherWidget.upperRightAnchor, upperRightAnchor);
        (sizeBeyondAnchors, otherWidget.sizeBeyondAnchors) = (otherWidget.sizeBeyondAnchors, sizeBeyondAnchors);
        (AnchorsToWindow, otherWidget.AnchorsToWindow) = (otherWidget.AnchorsToWindow, AnchorsToWindow);
        (WideWindowOffset, otherWidget.WideWindowOffset) = (otherWidget.WideWindowOffset, WideWindowOffset);
        (wideWindowPositionOffset, otherWidget.wideWindowPositionOffset) = (otherWidget.wideWindowPositionOffset, wideWindowPositionOffset);
        if (NormalAndWideWindowAppearance is { } ownAppearances && otherWidget.NormalAndWideWindowAppearance is { } otherAppearances)
        {
            NormalAndWideWindowAppearance = (
                ownAppearances.Normal with { Layout = otherAppearances.Normal.Layout },
                ownAppearances.Wide with { Layout = otherAppearances.Wide.Layout });
            otherWidget.NormalAndWideWindowAppearance = (
                otherAppearances.Normal with { Layout = ownAppearances.Normal.Layout },
                otherAppearances.Wide with { Layout = ownAppearances.Wide.Layout });
        }
        AnchoredPosition = otherPosition;
        otherWidget.AnchoredPosition = position;
        AdaptChildrenToGrowth(growth);
        otherWidget.AdaptChildrenToGrowth(-growth);
    }

    // Sets only the values that differ between the two appearances, because code may have changed the others.
    private protected virtual void ApplyChangedLook(WidgetAppearance newAppearance, WidgetAppearance oldAppearance)
    {
        if (newAppearance.Alpha != oldAppearance.Alpha) Alpha = newAppearance.Alpha;
        if (newAppearance.Scale != oldAppearance.Scale) Object.LocalScale = new(newAppearance.Scale, newAppearance.Scale, 1);
    }

    internal bool Contains(Vector2 localPoint)
    {
        (Vector2 lowerLeft, Vector2 size) = LocalBounds;
        Vector2 offset = localPoint - lowerLeft;
        return offset.X >= 0 && offset.Y >= 0 && offset.X <= size.X && offset.Y <= size.Y;
    }

    protected internal override void CopyPrivateStateFrom(Component original, CopyMap copiesByOriginal)
    {
        var source = (Widget)original;
        lowerLeftAnchor = source.lowerLeftAnchor;
        upperRightAnchor = source.upperRightAnchor;
        pivot = source.pivot;
        sizeBeyondAnchors = source.sizeBeyondAnchors;
        AnchorsToWindow = source.AnchorsToWindow;
        WideWindowScale = source.WideWindowScale;
        NormalAndWideWindowAppearance = source.NormalAndWideWindowAppearance;
        wideWindowPositionOffset = source.wideWindowPositionOffset;
        usesWideWindowAppearance = source.usesWideWindowAppearance;
        AnchoredPosition = source.AnchoredPosition; // after everything on which it depends

        alpha = source.alpha;
        color = source.color;
        DrawsOver3DFigures = source.DrawsOver3DFigures;
        BackHandler = source.BackHandler;
        IsKeyboardCursorStart = source.IsKeyboardCursorStart;
        IsVisiblePartOfButton = source.IsVisiblePartOfButton;
        IsReachedOnlyByArrowKey = source.IsReachedOnlyByArrowKey;
        IncrementChangeCount();
    }

    protected void IncrementChangeCount() => ChangeCount++;

    protected void SetField<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        IncrementChangeCount();
    }

    private protected static Vector2 ToVector2(Vector3 point) => new(point.X, point.Y);

    private Widget? ParentWidget => Object.Parent?.Get<Widget>();

    private Vector2 ParentSize => (AnchorsToWindow ? (ParentWidget as Canvas)?.WindowSizeInUnits : ParentWidget?.Size) ?? default;

    // The point from which AnchoredPosition is measured, in the parent's coordinates.
    private Vector2 AnchorPosition =>
        GetAnchorPosition(ParentSize) + wideWindowPositionOffset + ((ParentWidget as Canvas)?.GetWideWindowOffset(WideWindowOffset) ?? default);

    // Returns the position of the anchor relative to the parent's pivot, if the parent has the given size.
    private Vector2 GetAnchorPosition(Vector2 parentSize) =>
        (lowerLeftAnchor + (upperRightAnchor - lowerLeftAnchor) * pivot - (ParentWidget?.pivot ?? default)) * parentSize;

    // Adapts the children to a new size of this widget.
    private void AdaptChildrenToGrowth(Vector2 sizeGrowth)
    {
        if (sizeGrowth == Vector2.Zero) return;
        IncrementChangeCount();
        for (int i = 0; i < Object.Children.Count; i++) Object.Children[i].Get<Widget>()?.AdaptToParentGrowth(sizeGrowth);
    }

    /// <summary>Adapts the widget to a change of its parent's size, so that it keeps its distance from its anchors.</summary>
    internal virtual void AdaptToParentGrowth(Vector2 parentGrowth)
    {
        Object.LocalPosition += new Vector3(GetAnchorPosition(parentGrowth), 0);
        AdaptChildrenToGrowth((upperRightAnchor - lowerLeftAnchor) * parentGrowth);
    }
}

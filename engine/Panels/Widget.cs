using System.Numerics;

namespace Engine;

/// <summary>
/// A rectangle on a panel, in units of the canvas, with y pointing up. It is anchored to two points of its parent: if they are equal it keeps
/// its size, otherwise it stretches with the parent. Its children are moved, rotated, scaled, faded and hidden together with it, but they stay
/// visible if only the widget's own drawing is off (<see cref="Component.IsEnabled"/>).
/// </summary>
public class Widget : Component
{
    // The points of the parent to which the lower left and the upper right corner are anchored, as fractions from the parent's lower left corner.
    private Vector2 anchorLow = new(0.5f), anchorHigh = new(0.5f);

    private Vector2 pivot = new(0.5f);

    // The size in addition to the distance between the two anchors.
    private Vector2 ownSize = new(100);

    // How much further the widget lies from its anchor than Place says, because its panel gives it another place in a wide window.
    private Vector2 variantOffset;

    private bool isWideVariant;

    private float alpha = 1;
    private Color color = Color.White;

    /// <summary>Increases with every visible change.</summary>
    internal int Version { get; private set; }

    /// <summary>The point of the parent from which the widget keeps its distance, as fractions from the lower left corner.</summary>
    public Vector2 Anchor
    {
        get => anchorLow;
        set
        {
            (Vector2 place, Vector2 before) = (AnchoredPosition, Size);
            (anchorLow, anchorHigh) = (value, value);
            AnchoredPosition = place;
            AdaptChildren(Size - before);
        }
    }

    /// <summary>
    /// The point of the widget that <see cref="AnchoredPosition"/> positions, and about which it rotates and scales. In fractions from its lower left corner.
    /// </summary>
    public Vector2 Pivot
    {
        get => pivot;
        set
        {
            (Vector2 place, Vector2 shift) = (AnchoredPosition, (pivot - value) * Size);
            pivot = value;
            AnchoredPosition = place;
            for (int i = 0; i < Object.Children.Count; i++) Object.Children[i].LocalPosition += new Vector3(shift, 0);
            MarkChanged();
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
        get => ownSize + (anchorHigh - anchorLow) * ParentSize;
        set
        {
            Vector2 before = Size;
            ownSize += value - before;
            AdaptChildren(value - before);
        }
    }

    /// <summary>The rotation in degrees, counter-clockwise.</summary>
    public float Angle
    {
        get => Object.LocalAngles.Z;
        set => Object.LocalAngles = Object.LocalAngles with { Z = value };
    }

    /// <summary>The opacity of the widget and its children, from 0 to 1.</summary>
    public float Alpha
    {
        get => alpha;
        set => SetField(ref alpha, value);
    }

    /// <summary>The colour by which the widget's own picture or text is multiplied.</summary>
    public Color Color
    {
        get => color;
        set => SetField(ref color, value);
    }

    /// <summary>Whether the widget stops taps from reaching what lies below it.</summary>
    public bool BlocksTaps { get; set; }

    /// <summary>Whether a direct child of the canvas is anchored to the edges of the window, not of the portrait area. Set before its place.</summary>
    internal bool AnchorsToWindow { get; set; }

    /// <summary>How far a direct child of the canvas moves to the right and up if the window is wide enough. Set before its place.</summary>
    public Vector2 WideWindowOffset { get; set; }

    /// <summary>The factors by which a direct child of the canvas is drawn wider and higher if the window is wide enough.</summary>
    internal Vector2 WideWindowScale { get; set; } = Vector2.One;

    /// <summary>The form for most windows and the one for wide ones, if the panel's file gives the widget two.</summary>
    internal (WidgetVariant Upright, WidgetVariant Wide)? Variants { get; set; }

    /// <summary>On a canvas in front of a camera: whether this widget and all that follow it are drawn over the 3D figures.</summary>
    internal bool DrawsOverFigures { get; set; }

    /// <summary>
    /// Whether this is a hand that shows the player what to tap, or a button on which the keyboard cursor starts.
    /// The hand is hidden while the keyboard cursor is visible.
    /// </summary>
    internal bool IsHint { get; set; }

    /// <summary>Whether this is the part of a larger button that looks like the button. The keyboard cursor points at it.</summary>
    internal bool IsButtonFace { get; set; }

    /// <summary>Whether the keyboard cursor moves to this button by arrow keys only, so that an impatient press of Enter doesn't tap it.</summary>
    internal bool NeedsArrowKey { get; set; }

    /// <summary>The handler that the back key calls while no other widget with such a handler lies on top of this one.</summary>
    internal ClickHandler? BackHandler { get; set; }

    /// <summary>
    /// Returns whether the widget is still moving or has just changed, so that the player can't know yet what a press would hit. Meanwhile it and its
    /// children ignore taps and the back key, and no dialog opens over it by itself. A dialog is also busy while a clip of its own shows or hides it.
    /// </summary>
    public Func<bool>? IsBusy { get; set; }

    /// <summary>
    /// Whether pressing this widget or one of its children costs something. Then swipes are ignored, and so are rapid presses until the player pauses.
    /// </summary>
    public bool HasCost { get; set; }

    /// <summary>Whether <see cref="HasCost"/> is set for this widget or one of its parents.</summary>
    internal bool HasInheritedCost
    {
        get
        {
            for (SceneObject? current = Object; current is not null; current = current.Parent)
                if (current.Get<Widget>() is { HasCost: true }) return true;
            return false;
        }
    }

    /// <summary>Returns why a press on the widget is ignored now, or null if it counts. All reasons are checked here.</summary>
    internal string? GetRefusalReason(bool swiped = false, bool back = false)
    {
        if (this is Button { AcceptsTaps: false }) return "it is switched off";
        if (PressDebouncer.IsDoubleClick(this)) return "a double click means what was there at the first";
        if (swiped && HasInheritedCost) return "a swipe pays nothing";
        if (PressDebouncer.IsTappingRapidly && HasInheritedCost) return "who hammers pays nothing";
        if (back && Crossfade.Opacity > 0) return "the back key means the screen that still fades away";
        for (SceneObject? current = Object; current is not null; current = current.Parent)
            if (current.Get<Widget>() is { } widget && (widget.IsOpeningOrClosing || widget.IsBusy?.Invoke() == true)) return "it is busy, or what it lies on";
        return null;
    }

    /// <summary>Whether a press on the widget counts now. If it doesn't, the reason is logged for the developers' tools.</summary>
    internal bool AcceptsPress(bool swiped = false, bool back = false)
    {
        string? why = GetRefusalReason(swiped, back);
        if (why is not null) Log.Debug($"{Object.Path} doesn't hear a press: {why}");
        return why is null;
    }

    // Whether this is a dialog that a clip of its own is showing or hiding.
    private bool IsOpeningOrClosing => BackHandler is not null && Object.Get<ClipPlayer>() is { IsPlayingOnce: true };

    /// <summary>The neighbouring button on which this widget appears to lie. It moves down together with that button.</summary>
    public SceneObject? MovesWith { get; set; }

    /// <summary>The lower left corner and the size, in the widget's own coordinates.</summary>
    internal (Vector2 Low, Vector2 Size) Box
    {
        get
        {
            Vector2 size = Size;
            return (-pivot * size, size);
        }
    }

    /// <summary>Whether the children are clipped at the edges of this widget.</summary>
    internal virtual bool ClipsChildren => false;

    /// <summary>An offset that only affects the drawing. It lets a pressed button appear to sink.</summary>
    internal virtual Vector2 DrawOffset => MovesWith?.Get<Button>()?.DrawOffset ?? default;

    internal virtual bool CatchesTaps => BlocksTaps;

    internal virtual void Draw(in QuadWriter brush) { }

    /// <summary>Updates what depends on something outside the widget, such as a text after a change of language. Called before each drawing.</summary>
    internal virtual void Refresh() { }

    /// <summary>Returns the position of the centre on the screen, in pixels from the bottom left.</summary>
    public Vector2 GetScreenPosition() => GetScreenPosition(new(0.5f));

    /// <summary>Returns the position on the screen of the given point of the widget: fractions of its size, from its lower left corner.</summary>
    internal Vector2 GetScreenPosition(Vector2 fraction)
    {
        Canvas? canvas = Object.FindInParents<Canvas>();
        canvas?.UpdateLayout();
        (Vector2 low, Vector2 size) = Box;
        Vector3 point = Vector3.Transform(new(low + size * fraction, 0), Object.ToWorld);
        return ToVector2(canvas?.Camera is { } camera ? camera.WorldToScreen(point) : point);
    }

    /// <summary>Sets the anchors, size and place. Doesn't adapt the children.</summary>
    internal void SetLayout(Layout layout) => (anchorLow, anchorHigh, ownSize, AnchoredPosition) = layout;

    /// <summary>Returns the current layout and look.</summary>
    internal virtual WidgetVariant GetVariant() => new(AnchorsToWindow, new(anchorLow, anchorHigh, ownSize, AnchoredPosition)) { Alpha = alpha };

    /// <summary>
    /// Takes on the form for a wide window, or the other one. <see cref="AnchoredPosition"/> keeps its value, so that code that stores or changes it works in both.
    /// </summary>
    internal void ApplyVariant(bool wide)
    {
        if (Variants is not { } forms || wide == isWideVariant) return;
        isWideVariant = wide;
        (WidgetVariant form, WidgetVariant other) = wide ? (forms.Wide, forms.Upright) : forms;
        (Vector2 place, Vector2 before) = (AnchoredPosition, Size);
        (AnchorsToWindow, variantOffset) = (form.AnchorsToWindow, form.Layout.AnchoredPosition - forms.Upright.Layout.AnchoredPosition);
        SetLayout(form.Layout with { AnchoredPosition = place });
        AdaptChildren(Size - before);
        SetLook(form, other);
    }

    /// <summary>Exchanges place and size with another widget of the same parent, in narrow and in wide windows.</summary>
    public void SwapPlaceWith(Widget other)
    {
        (Vector2 place, Vector2 otherPlace, Vector2 growth) = (AnchoredPosition, other.AnchoredPosition, other.Size - Size);
        (anchorLow, anchorHigh, ownSize, other.anchorLow, other.anchorHigh, other.ownSize) =
            (other.anchorLow, other.anchorHigh, other.ownSize, anchorLow, anchorHigh, ownSize);
        (AnchorsToWindow, WideWindowOffset, variantOffset, other.AnchorsToWindow, other.WideWindowOffset, other.variantOffset) =
            (other.AnchorsToWindow, other.WideWindowOffset, other.variantOffset, AnchorsToWindow, WideWindowOffset, variantOffset);
        if (Variants is { } forms && other.Variants is { } others)
        {
            Variants = (forms.Upright with { Layout = others.Upright.Layout }, forms.Wide with { Layout = others.Wide.Layout });
            other.Variants = (others.Upright with { Layout = forms.Upright.Layout }, others.Wide with { Layout = forms.Wide.Layout });
        }
        (AnchoredPosition, other.AnchoredPosition) = (otherPlace, place);
        AdaptChildren(growth);
        other.AdaptChildren(-growth);
    }

    // Sets only what differs between the two forms, because code may have changed the rest.
    private protected virtual void SetLook(WidgetVariant form, WidgetVariant other)
    {
        if (form.Alpha != other.Alpha) Alpha = form.Alpha;
    }

    internal bool Contains(Vector2 point)
    {
        (Vector2 low, Vector2 size) = Box;
        Vector2 inside = point - low;
        return inside.X >= 0 && inside.Y >= 0 && inside.X <= size.X && inside.Y <= size.Y;
    }

    protected internal override void CopyFrom(Component original, CopyMap copies)
    {
        var from = (Widget)original;
        (anchorLow, anchorHigh, pivot, ownSize) = (from.anchorLow, from.anchorHigh, from.pivot, from.ownSize);
        (alpha, color, BlocksTaps, AnchorsToWindow, WideWindowOffset, WideWindowScale, DrawsOverFigures) = (from.alpha, from.color, from.BlocksTaps, from.AnchorsToWindow, from.WideWindowOffset, from.WideWindowScale, from.DrawsOverFigures);
        (BackHandler, IsHint, IsButtonFace, HasCost, NeedsArrowKey) = (from.BackHandler, from.IsHint, from.IsButtonFace, from.HasCost, from.NeedsArrowKey);
        (Variants, variantOffset, isWideVariant) = (from.Variants, from.variantOffset, from.isWideVariant);
        MovesWith = from.MovesWith is { } bearer ? copies.GetCopy(bearer) : null;
        AnchoredPosition = from.AnchoredPosition;
        MarkChanged();
    }

    protected void MarkChanged() => Version++;

    protected void SetField<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        MarkChanged();
    }

    private protected static Vector2 ToVector2(Vector3 point) => new(point.X, point.Y);

    private Widget? ParentWidget => Object.Parent?.Get<Widget>();

    private Vector2 ParentSize => (AnchorsToWindow ? (ParentWidget as Canvas)?.WindowSize : ParentWidget?.Size) ?? default;

    // The point from which Place is measured, in the parent's coordinates.
    private Vector2 AnchorPosition => GetAnchorPosition(ParentSize) + variantOffset + ((ParentWidget as Canvas)?.GetSideOffset(WideWindowOffset) ?? default);

    private Vector2 GetAnchorPosition(Vector2 around) =>
        (anchorLow + (anchorHigh - anchorLow) * pivot - (ParentWidget?.pivot ?? default)) * around;

    private void AdaptChildren(Vector2 growth)
    {
        if (growth == Vector2.Zero) return;
        MarkChanged();
        for (int i = 0; i < Object.Children.Count; i++) Object.Children[i].Get<Widget>()?.AdaptToParent(growth);
    }

    /// <summary>Adapts the widget to a parent that has grown: it keeps its distance from the edges to which it is anchored.</summary>
    internal virtual void AdaptToParent(Vector2 growth)
    {
        Object.LocalPosition += new Vector3(GetAnchorPosition(growth), 0);
        AdaptChildren((anchorHigh - anchorLow) * growth);
    }
}

using System.Numerics;

namespace Engine;

/// <summary>
/// A rectangle on a panel, in units of the canvas, y up. Anchors pin it to its parent: both at one point, or apart,
/// and then it stretches. Turned, scaled, faded and hidden, it takes along what hangs below it; switched off, it does not.
/// </summary>
public class Widget : Component
{
    // Where its lower left and its upper right corner are pinned: fractions of the parent from its lower left.
    private Vector2 anchorLow = new(0.5f), anchorHigh = new(0.5f);

    private Vector2 pivot = new(0.5f);

    // The size beyond what the anchors span.
    private Vector2 ownSize = new(100);

    private float alpha = 1;
    private Color color = Color.White;

    /// <summary>Rises with every change that can be seen.</summary>
    internal int Version { get; private set; }

    /// <summary>The point of its parent to which it is pinned: fractions from the lower left. It keeps its distance from it.</summary>
    public Vector2 Anchor
    {
        get => anchorLow;
        set
        {
            (Vector2 place, Vector2 before) = (Place, Size);
            (anchorLow, anchorHigh) = (value, value);
            Place = place;
            Grown(Size - before);
        }
    }

    /// <summary>The point of the widget that its place means, and about which it turns and grows: fractions from its lower left.</summary>
    public Vector2 Pivot
    {
        get => pivot;
        set
        {
            (Vector2 place, Vector2 shift) = (Place, (pivot - value) * Size);
            pivot = value;
            Place = place;
            for (int i = 0; i < Object.Children.Count; i++) Object.Children[i].LocalPosition += new Vector3(shift, 0);
            Changed();
        }
    }

    /// <summary>The pivot's distance from the anchor.</summary>
    public Vector2 Place
    {
        get => Flat(Object.LocalPosition) - Pin;
        set => Object.LocalPosition = new(Pin + value, Object.LocalPosition.Z);
    }

    public Vector2 Size
    {
        get => ownSize + (anchorHigh - anchorLow) * Around;
        set
        {
            Vector2 before = Size;
            ownSize += value - before;
            Grown(value - before);
        }
    }

    /// <summary>Degrees about the axis of sight, counter-clockwise.</summary>
    public float Turn
    {
        get => Object.LocalAngles.Z;
        set => Object.LocalAngles = Object.LocalAngles with { Z = value };
    }

    /// <summary>How much of it and of all below it can be seen, 0 to 1.</summary>
    public float Alpha
    {
        get => alpha;
        set => Set(ref alpha, value);
    }

    /// <summary>Tints the widget's own picture or letters.</summary>
    public Color Color
    {
        get => color;
        set => Set(ref color, value);
    }

    /// <summary>Stops taps from reaching what lies below it.</summary>
    public bool Solid { get; set; }

    /// <summary>On a canvas: pinned to the window's edges, not to those of the upright picture. Set before its place.</summary>
    internal bool Wide { get; set; }

    /// <summary>On a canvas: how far to the right and up it moves where the window has room. Set before its place.</summary>
    public Vector2 Aside { get; set; }

    /// <summary>On a canvas: how many times as wide and high its picture is where the window has room.</summary>
    internal Vector2 Grows { get; set; } = Vector2.One;

    /// <summary>On a canvas before a camera: this and all that comes after it lie over the figures there.</summary>
    internal bool Over { get; set; }

    /// <summary>A hand that shows what to tap, and makes way for the hand of whoever plays with keys; or the button on which that one begins.</summary>
    internal bool Hints { get; set; }

    /// <summary>The part of a larger button that looks like one: the hand of the keys lies there.</summary>
    internal bool IsFace { get; set; }

    /// <summary>What the back key does while nothing that answers it lies over this.</summary>
    internal Handler? Back { get; set; }

    /// <summary>
    /// Whether it still turns, slides or shows something. So long it and all below it answer neither taps nor the back key, and no
    /// card comes over it unasked: the player can't mean yet what he hits. A card is busy by itself while it comes or goes.
    /// </summary>
    public Func<bool>? Busy { get; set; }

    /// <summary>It costs something, as does all below it: a swipe over it pays nothing, and who hammers has to pause first.</summary>
    public bool Costs { get; set; }

    /// <summary>It costs something, or something on which it lies does.</summary>
    internal bool TakesPay
    {
        get
        {
            for (SceneObject? at = Object; at is not null; at = at.Parent)
                if (at.Get<Widget>() is { Costs: true }) return true;
            return false;
        }
    }

    /// <summary>Why a press on it does nothing now, or null if it counts. There are no other reasons.</summary>
    internal string? Refusal(bool swiped = false, bool back = false)
    {
        if (this is Button { Usable: false }) return "it is switched off";
        if (Haste.Doubles(this)) return "a double click means what was there at the first";
        if (swiped && TakesPay) return "a swipe pays nothing";
        if (Haste.Hammers && TakesPay) return "who hammers pays nothing";
        if (back && Fade.Share > 0) return "the back key means the screen that still fades away";
        for (SceneObject? at = Object; at is not null; at = at.Parent)
            if (at.Get<Widget>() is { } widget && (widget.Passes || widget.Busy?.Invoke() == true)) return "it is busy, or what it lies on";
        return null;
    }

    /// <summary>A press counts, unless something speaks against it. The developers' tools log what.</summary>
    internal bool Hears(bool swiped = false, bool back = false)
    {
        string? why = Refusal(swiped, back);
        if (why is not null) Log.ForTools($"{Object.Path} doesn't hear a press: {why}");
        return why is null;
    }

    // A card that comes or goes by a clip of its own.
    private bool Passes => Back is not null && Object.Get<ClipPlayer>() is { Passing: true };

    /// <summary>The button beside it on which it seems to lie: it sinks with it.</summary>
    public SceneObject? Bearer { get; set; }

    /// <summary>A lower left corner and a size, in the widget's own space.</summary>
    internal (Vector2 Low, Vector2 Size) Box
    {
        get
        {
            Vector2 size = Size;
            return (-pivot * size, size);
        }
    }

    /// <summary>Cuts off what hangs below it at its own edges.</summary>
    internal virtual bool Clips => false;

    /// <summary>Moves the picture, not the widget: a pressed button sinks.</summary>
    internal virtual Vector2 Shift => Bearer?.Get<Button>()?.Shift ?? default;

    internal virtual bool CatchesTaps => Solid;

    internal virtual void Draw(in Brush brush) { }

    /// <summary>Whether it looks different although nobody has touched it: its text came in another language.</summary>
    internal virtual void Refresh() { }

    /// <summary>Where its middle is on the screen, in pixels from the bottom left.</summary>
    public Vector2 OnScreen() => OnScreen(new(0.5f));

    /// <summary>The same for another point of it: fractions of its width and height, from its lower left.</summary>
    internal Vector2 OnScreen(Vector2 part)
    {
        Canvas? ground = Object.GetAbove<Canvas>();
        ground?.Fit();
        (Vector2 low, Vector2 size) = Box;
        Vector3 point = Vector3.Transform(new(low + size * part, 0), Object.ToWorld);
        return Flat(ground?.Camera is { } eye ? eye.ToScreen(point) : point);
    }

    /// <summary>Pins it for the first time. The size is what it has beyond the span of its anchors.</summary>
    internal void Lay(Vector2 low, Vector2 high, Vector2 size, Vector2 place)
    {
        (anchorLow, anchorHigh, ownSize) = (low, high, size);
        Place = place;
    }

    internal bool Holds(Vector2 point)
    {
        (Vector2 low, Vector2 size) = Box;
        Vector2 inside = point - low;
        return inside.X >= 0 && inside.Y >= 0 && inside.X <= size.X && inside.Y <= size.Y;
    }

    protected internal override void CopyFrom(Component original, Twins twins)
    {
        var from = (Widget)original;
        (anchorLow, anchorHigh, pivot, ownSize) = (from.anchorLow, from.anchorHigh, from.pivot, from.ownSize);
        (alpha, color, Solid, Wide, Aside, Grows, Over) = (from.alpha, from.color, from.Solid, from.Wide, from.Aside, from.Grows, from.Over);
        (Back, Hints, IsFace, Costs) = (from.Back, from.Hints, from.IsFace, from.Costs);
        Bearer = from.Bearer is { } bearer ? twins.Of(bearer) : null;
        Place = from.Place;
        Changed();
    }

    protected void Changed() => Version++;

    protected void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        Changed();
    }

    private protected static Vector2 Flat(Vector3 point) => new(point.X, point.Y);

    private Widget? Above => Object.Parent?.Get<Widget>();

    private Vector2 Around => (Wide ? (Above as Canvas)?.Window : Above?.Size) ?? default;

    // From where it keeps its place.
    private Vector2 Pin => AnchorPoint(Around) + ((Above as Canvas)?.Moved(Aside) ?? default);

    private Vector2 AnchorPoint(Vector2 around) =>
        (anchorLow + (anchorHigh - anchorLow) * pivot - (Above?.pivot ?? default)) * around;

    private void Grown(Vector2 by)
    {
        if (by == Vector2.Zero) return;
        Changed();
        for (int i = 0; i < Object.Children.Count; i++) Object.Children[i].Get<Widget>()?.Follow(by);
    }

    /// <summary>What lies around it has grown: it keeps its distance from the edges to which it is pinned.</summary>
    internal virtual void Follow(Vector2 growth)
    {
        Object.LocalPosition += new Vector3(AnchorPoint(growth), 0);
        Grown((anchorHigh - anchorLow) * growth);
    }
}

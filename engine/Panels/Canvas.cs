using System.Numerics;

namespace Engine;

/// <summary>
/// The ground of a panel: 320 × 480 units that grow with the screen, its width and its height counting the same.
/// It lies over the picture, or hangs before a camera. In a wide window it is the upright middle.
/// </summary>
public sealed class Canvas : Widget
{
    // What goes aside finds room in windows of 16:10. In those of 16:9 it goes all its way.
    private const float LeastRoom = 190, FullRoom = 232;

    private static readonly List<Canvas> all = [];
    private static int built;

    private readonly int number = ++built;
    private readonly List<Seen> seen = [];
    private int order;
    private Camera? camera;
    private int letters;
    private Vector2 screen;
    private float beside;

    /// <summary>The shown ones, from the back to the front. Those before a camera lie below those that lie over the picture.</summary>
    internal static List<Canvas> All => all;

    /// <summary>Higher ones lie on top; of equals, the one that was built later.</summary>
    public int Order
    {
        get => order;
        set
        {
            order = value;
            if (Live) Sort();
        }
    }

    /// <summary>Whose picture it hangs in. Without one it lies over everything.</summary>
    public Camera? Camera
    {
        get => camera;
        set
        {
            if (camera == value) return;
            camera = value;
            if (Live) Sort();
        }
    }

    /// <summary>How far before the camera it hangs. Figures that stand nearer hide it.</summary>
    public float Distance { get; set; } = 1;

    /// <summary>The hand that shows which button Enter would tap. A panel without one leaves the keys to the game.</summary>
    public Picture? Pointer { get; set; }

    /// <summary>Pixels of the screen for one unit. On a narrow screen its width alone counts, or panels would be cut off at the sides.</summary>
    public static float Scale => MathF.Min(MathF.Sqrt(Screen.Width / 320f * (Screen.Height / 480f)), Screen.Width / 320f);

    /// <summary>Its own height, and the width of the whole window.</summary>
    public Vector2 Window => Size + new Vector2(beside, 0);

    /// <summary>The window has so much room at both sides that some of what lies in the upright middle moves there.</summary>
    public bool HasRoom => beside >= 2 * LeastRoom;

    /// <summary>How far something moves that may go so far aside.</summary>
    internal Vector2 Moved(Vector2 most) => Moved(most, beside);

    /// <summary>It fills the window: as it comes and goes, the picture of before fades away.</summary>
    public bool Fades { get; set; }

    internal Sheet Sheet { get; } = new();

    /// <summary>What lies over all pictures, even while the rest hangs before a camera.</summary>
    internal Sheet Front { get; } = new();

    /// <summary>From units to pixels from the upper left.</summary>
    internal static Matrix3x2 ToSheet => new(Scale, 0, 0, -Scale, Screen.Width / 2f, Screen.Height / 2f);

    public override void Shown()
    {
        all.Add(this);
        Sort();
        Fit();
        if (Fades) Fade.Begin();
    }

    public override void Hidden()
    {
        all.Remove(this);
        if (Fades) Fade.Begin();
    }

    protected internal override void CopyFrom(Component original, Twins twins)
    {
        base.CopyFrom(original, twins);
        var from = (Canvas)original;
        (Order, Camera, Distance, Pointer, Fades) = (from.Order, from.Camera, from.Distance, from.Pointer, from.Fades);
    }

    /// <summary>The window may have changed since the last frame, and whoever steps reads where things lie now.</summary>
    internal static void FitAll()
    {
        for (int i = 0; i < all.Count; i++) all[i].Fit();
    }

    /// <summary>Takes the screen's size, and the place over the picture or before the camera.</summary>
    internal void Fit()
    {
        var now = new Vector2(Screen.Width, Screen.Height);
        float wider = 2 * Screen.Beside / Scale;
        if (screen != now || beside != wider) Grow(now, wider);

        if (Camera is not { Gone: false })
        {
            camera = null; // keeps its place in the list of canvases: a loop may be going through it
            Pose(new(now / 2, 0), Quaternion.Identity, Scale);
            return;
        }
        float pixel = Pixel(Camera, Distance);
        SceneObject eye = Camera.Object;
        Pose(eye.Position + eye.Ahead * Distance, eye.Rotation, pixel * Scale);

        Vector3 right = eye.Right * pixel, down = eye.Up * -pixel;
        Vector3 corner = eye.Position + eye.Ahead * Distance - (right * now.X + down * now.Y) / 2;
        Sheet.ToWorld = new(
            right.X, right.Y, right.Z, 0,
            down.X, down.Y, down.Z, 0,
            eye.Ahead.X, eye.Ahead.Y, eye.Ahead.Z, 0,
            corner.X, corner.Y, corner.Z, 1);
    }

    private void Grow(Vector2 picture, float wider)
    {
        // What a clip moves is put down meanwhile: it goes on from its new place.
        ClipPlayer[] clips = [.. Object.AllBelow<ClipPlayer>()];
        foreach (ClipPlayer clip in clips) clip.PutDown();
        (var more, float before) = (new Vector2(wider - beside, 0), beside);
        (screen, Size, beside) = (picture, picture / Scale, wider);
        Changed();
        for (int i = 0; i < Object.Children.Count; i++)
        {
            if (Object.Children[i].Get<Widget>() is not { } widget) continue;
            if (widget.Wide) widget.Follow(more);
            else if (widget.Aside != default) widget.Object.LocalPosition += new Vector3(Moved(widget.Aside, wider) - Moved(widget.Aside, before), 0);
        }
        foreach (ClipPlayer clip in clips) clip.TakeUp();
    }

    /// <summary>Brings the sheet up to date: looks at every shown widget, and draws anew only when one has changed.</summary>
    internal void Gather()
    {
        Fit();
        (Sheet.Camera, Sheet.Distance) = (Camera, Distance);

        int count = 0;
        bool changed = letters != Atlas.Age;
        Look(Object, this, ToSheet, 1, Clip.None, ref count, ref changed);
        if (!changed && count == seen.Count) return;

        letters = Atlas.Age;
        seen.RemoveRange(count, seen.Count - count);
        Sheet.Clear();
        Front.Clear();
        Sheet sheet = Sheet;
        foreach (Seen next in seen)
        {
            if (next.Widget.Over) sheet = Front;
            next.Widget.Draw(new(sheet, next.Place, Scale, next.Alpha, next.Clip));
        }
    }

    /// <summary>The topmost widget at a point of the screen (pixels from the bottom left) that catches taps.</summary>
    internal Widget? At(Vector2 pixel)
    {
        Fit();
        // What reaches the edge of the upright picture, as a ground or a "tap anywhere", counts beside it too.
        Vector2 near = Vector2.Clamp(pixel, Vector2.Zero, new(Screen.Width - 1, Screen.Height - 1));
        Widget? hit = Catcher(pixel);
        return near == pixel || hit is { Back: null } ? hit : Catcher(near); // a card answers for all of the window: what lies on it comes first
    }

    private Widget? Catcher(Vector2 pixel) => Catcher(Object, this, ToSheet, new(pixel.X, Screen.Height - pixel.Y), Clip.None);

    private void Look(SceneObject at, Widget? widget, Matrix3x2 place, float alpha, Clip clip, ref int count, ref bool changed)
    {
        if (widget is not null)
        {
            if (widget is { Hints: true } and not Button && Engine.Pointer.Points) return;
            widget.Refresh();
            alpha *= widget.Alpha;
            if (alpha <= 0) return;
            if (widget is CardVeil) place = ToSheet;
            if (widget.Grows != Vector2.One && HasRoom) place = Matrix3x2.CreateScale(widget.Grows) * place;
            if (widget.Shift != default) place = Matrix3x2.CreateTranslation(widget.Shift) * place;
            if (widget.Live) Note(new(widget, widget.Version, place, alpha, clip), ref count, ref changed);
            if (widget.Clips) clip = clip.Within(widget.Box.Low, widget.Box.Size, place);
        }
        IReadOnlyList<SceneObject> children = at.Children;
        for (int i = 0; i < children.Count; i++)
        {
            SceneObject child = children[i];
            if (child.Visible) Look(child, child.Get<Widget>(), Flat(child) * place, alpha, clip, ref count, ref changed);
        }
    }

    private void Note(in Seen now, ref int count, ref bool changed)
    {
        if (count == seen.Count) seen.Add(now);
        else if (seen[count].Same(now)) { count++; return; }
        else seen[count] = now;
        changed = true;
        count++;
    }

    private static Widget? Catcher(SceneObject at, Widget? widget, Matrix3x2 place, Vector2 point, Clip clip)
    {
        if (widget is { Clips: true }) clip = clip.Within(widget.Box.Low, widget.Box.Size, place);
        if (!clip.Holds(point)) return null;
        for (int i = at.Children.Count - 1; i >= 0; i--)
        {
            SceneObject child = at.Children[i];
            if (child.Visible && Catcher(child, child.Get<Widget>(), Flat(child) * place, point, clip) is { } above) return above;
        }
        if (widget is null) return null;
        return widget is { Live: true, CatchesTaps: true } && Matrix3x2.Invert(place, out Matrix3x2 back)
            && widget.Holds(Vector2.Transform(point, back)) || widget.Back is not null ? widget : null; // a card lets nothing through, beside it either
    }

    // From the object's space to its parent's, as the eye sees it: what turns about an upright axis grows narrow.
    private static Matrix3x2 Flat(SceneObject at)
    {
        (Vector3 place, Vector3 scale, Quaternion q) = (at.LocalPosition, at.LocalScale, at.LocalRotation);
        return new(
            (1 - 2 * (q.Y * q.Y + q.Z * q.Z)) * scale.X, 2 * (q.X * q.Y + q.Z * q.W) * scale.X,
            2 * (q.X * q.Y - q.Z * q.W) * scale.Y, (1 - 2 * (q.X * q.X + q.Z * q.Z)) * scale.Y,
            place.X, place.Y);
    }

    // How large a pixel of the screen is at that distance from the eye.
    private static float Pixel(Camera eye, float distance)
    {
        float half = eye.FlatHalfHeight > 0 ? eye.FlatHalfHeight : distance * MathF.Tan(eye.FieldOfView * Space.RadiansPerDegree / 2);
        return 2 * half / Screen.Height;
    }

    private void Pose(Vector3 position, Quaternion rotation, float scale)
    {
        // A panel may hang below a thing that moves.
        if (Object.Parent is { } parent) scale /= parent.Scale.X;
        if (Object.Position != position) Object.Position = position;
        if (Object.Rotation != rotation) Object.Rotation = rotation;
        if (Object.LocalScale.X != scale) Object.LocalScale = new(scale);
    }

    private static Vector2 Moved(Vector2 most, float beside) =>
        beside >= 2 * LeastRoom ? new(most.X * MathF.Min(1, beside / 2 / FullRoom), most.Y) : default;

    private static void Sort() => all.Sort(static (a, b) =>
        (a.camera is null, a.order, a.number).CompareTo((b.camera is null, b.order, b.number)));

    private readonly record struct Seen(Widget Widget, int Version, Matrix3x2 Place, float Alpha, Clip Clip)
    {
        internal bool Same(in Seen other) =>
            Widget == other.Widget && Version == other.Version && Place == other.Place && Alpha == other.Alpha && Clip == other.Clip;
    }
}

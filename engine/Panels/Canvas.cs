using System.Numerics;

namespace Engine;

/// <summary>
/// The root widget of a panel. It measures 320 × 480 units if the screen has that shape, and is scaled by the mean of the screen's width and height.
/// It is drawn over the picture or placed in front of a camera. In a wide window it fills the portrait area in the middle.
/// </summary>
public sealed class Canvas : Widget
{
    // Free units at each side that widgets with a WideWindowOffset need: to move at all (windows of 16:10), and to move by the full distance (16:9).
    private const float MinSideRoom = 190, FullSideRoom = 232;

    private static readonly List<Canvas> visibleCanvases = [];
    private static int createdCount;

    private readonly int number = ++createdCount;
    private readonly List<DrawnWidget> drawnWidgets = [];
    private int order;
    private Camera? camera;
    private int atlasVersion;
    private Vector2 screen;
    private float extraWidth;

    /// <summary>The visible canvases from back to front. Those in front of a camera come first, because they lie below all others.</summary>
    internal static List<Canvas> VisibleCanvases => visibleCanvases;

    /// <summary>The drawing order: a higher number lies on top. Of two equal ones, the canvas that was created later lies on top.</summary>
    public int DrawOrder
    {
        get => order;
        set
        {
            order = value;
            if (IsLive) SortByDrawOrder();
        }
    }

    /// <summary>The camera in front of which the canvas is placed, or null if it is drawn over the picture.</summary>
    public Camera? Camera
    {
        get => camera;
        set
        {
            if (camera == value) return;
            camera = value;
            if (IsLive) SortByDrawOrder();
        }
    }

    /// <summary>The distance from the camera. Figures that are nearer cover the canvas.</summary>
    public float Distance { get; set; } = 1;

    /// <summary>The keyboard cursor: a hand that shows which button Enter would tap. If it is null, the panel leaves the keys to the game.</summary>
    public Picture? CursorPicture { get; set; }

    /// <summary>Screen pixels per unit. On a narrow screen only the width counts, otherwise panels would be cut off at the sides.</summary>
    public static float PixelsPerUnit => MathF.Min(MathF.Sqrt(Screen.Width / 320f * (Screen.Height / 480f)), Screen.Width / 320f);

    /// <summary>The size of the canvas, but as wide as the whole window.</summary>
    public Vector2 WindowSize => Size + new Vector2(extraWidth, 0);

    /// <summary>Whether the window is wide enough for some widgets to move from the portrait area to its sides.</summary>
    public bool HasSideRoom => extraWidth >= 2 * MinSideRoom;

    /// <summary>Returns how far a widget with the given <see cref="Widget.WideWindowOffset"/> moves in this window.</summary>
    internal Vector2 GetSideOffset(Vector2 aside) => GetSideOffset(aside, extraWidth);

    /// <summary>Whether the canvas fills the window. The previous picture then fades out when the canvas is shown or hidden.</summary>
    public bool FadesScreen { get; set; }

    internal QuadList QuadList { get; } = new();

    /// <summary>The widgets that are drawn over all pictures, although the canvas is placed in front of a camera.</summary>
    internal QuadList FrontQuadList { get; } = new();

    /// <summary>Transforms units to screen pixels from the upper left corner.</summary>
    internal static Matrix3x2 UnitsToPixels => new(PixelsPerUnit, 0, 0, -PixelsPerUnit, Screen.Width / 2f, Screen.Height / 2f);

    public override void OnShown()
    {
        visibleCanvases.Add(this);
        SortByDrawOrder();
        UpdateLayout();
        if (FadesScreen) Crossfade.Begin();
    }

    public override void OnHidden()
    {
        visibleCanvases.Remove(this);
        if (FadesScreen) Crossfade.Begin();
    }

    protected internal override void CopyFrom(Component original, CopyMap copies)
    {
        base.CopyFrom(original, copies);
        var from = (Canvas)original;
        (DrawOrder, Camera, Distance, CursorPicture, FadesScreen) = (from.DrawOrder, from.Camera, from.Distance, from.CursorPicture, from.FadesScreen);
    }

    /// <summary>Adapts all canvases to the window, which may have changed since the last frame, so that the game reads correct positions.</summary>
    internal static void UpdateAllLayouts()
    {
        for (int i = 0; i < visibleCanvases.Count; i++) visibleCanvases[i].UpdateLayout();
    }

    /// <summary>Adapts the size to the screen, and the position to the screen or the camera.</summary>
    internal void UpdateLayout()
    {
        var now = new Vector2(Screen.Width, Screen.Height);
        float wider = 2 * Screen.SideMargin / PixelsPerUnit;
        if (screen != now || extraWidth != wider) AdaptToScreen(now, wider);

        if (Camera is not { IsRemoved: false })
        {
            // Not set through the property, which would sort the list of canvases while a caller may iterate over it.
            camera = null;
            SetTransform(new(now / 2, 0), Quaternion.Identity, PixelsPerUnit);
            return;
        }
        float pixel = GetPixelSize(Camera, Distance);
        SceneObject cameraObject = Camera.Object;
        SetTransform(cameraObject.Position + cameraObject.Forward * Distance, cameraObject.Rotation, pixel * PixelsPerUnit);

        Vector3 right = cameraObject.Right * pixel, down = cameraObject.Up * -pixel;
        Vector3 corner = cameraObject.Position + cameraObject.Forward * Distance - (right * now.X + down * now.Y) / 2;
        QuadList.ToWorld = new(
            right.X, right.Y, right.Z, 0,
            down.X, down.Y, down.Z, 0,
            cameraObject.Forward.X, cameraObject.Forward.Y, cameraObject.Forward.Z, 0,
            corner.X, corner.Y, corner.Z, 1);
    }

    private void AdaptToScreen(Vector2 picture, float wider)
    {
        // Widgets that a clip moves are put at rest while the layout changes. Afterwards the clip continues from their new place.
        ClipPlayer[] clips = [.. Object.FindAllInChildren<ClipPlayer>()];
        foreach (ClipPlayer clip in clips) clip.Suspend();
        (var more, float before) = (new Vector2(wider - extraWidth, 0), extraWidth);
        (screen, Size, extraWidth) = (picture, picture / PixelsPerUnit, wider);
        MarkChanged();
        for (int i = 0; i < Object.Children.Count; i++)
        {
            if (Object.Children[i].Get<Widget>() is not { } widget) continue;
            if (widget.AnchorsToWindow) widget.AdaptToParent(more);
            else if (widget.WideWindowOffset != default) widget.Object.LocalPosition += new Vector3(GetSideOffset(widget.WideWindowOffset, wider) - GetSideOffset(widget.WideWindowOffset, before), 0);
        }
        foreach (Widget widget in Object.FindAllInChildren<Widget>(hidden: true)) widget.ApplyVariant(HasSideRoom);
        foreach (ClipPlayer clip in clips) clip.Resume();
    }

    /// <summary>Updates the sheets. Checks every visible widget, but redraws only if one of them has changed.</summary>
    internal void UpdateQuadLists()
    {
        UpdateLayout();
        (QuadList.Camera, QuadList.Distance) = (Camera, Distance);

        int count = 0;
        bool changed = atlasVersion != GlyphAtlas.Version;
        CollectWidgets(Object, this, UnitsToPixels, 1, ClipRectangle.None, ref count, ref changed);
        if (!changed && count == drawnWidgets.Count) return;

        atlasVersion = GlyphAtlas.Version;
        drawnWidgets.RemoveRange(count, drawnWidgets.Count - count);
        QuadList.Clear();
        FrontQuadList.Clear();
        QuadList sheet = QuadList;
        foreach (DrawnWidget next in drawnWidgets)
        {
            if (next.Widget.DrawsOverFigures) sheet = FrontQuadList;
            next.Widget.Draw(new(sheet, next.Transform, PixelsPerUnit, next.Alpha, next.Clip));
        }
    }

    /// <summary>Returns the topmost widget that catches taps at a point of the screen, in pixels from the bottom left.</summary>
    internal Widget? GetWidgetAt(Vector2 pixel)
    {
        UpdateLayout();
        // A widget that reaches the edge of the portrait area, such as a background or a "tap anywhere" button, also receives taps beside that area.
        Vector2 near = Vector2.Clamp(pixel, Vector2.Zero, new(Screen.Width - 1, Screen.Height - 1));
        Widget? hit = FindTapTarget(pixel);
        // A dialog catches taps in the whole window, so widgets on top of it are preferred.
        return near == pixel || hit is { BackHandler: null } ? hit : FindTapTarget(near);
    }

    private Widget? FindTapTarget(Vector2 pixel) => FindTapTarget(Object, this, UnitsToPixels, new(pixel.X, Screen.Height - pixel.Y), ClipRectangle.None);

    private void CollectWidgets(SceneObject current, Widget? widget, Matrix3x2 place, float alpha, ClipRectangle clip, ref int count, ref bool changed)
    {
        if (widget is not null)
        {
            if (widget is { IsHint: true } and not Button && Engine.KeyboardNavigation.IsCursorVisible) return;
            widget.Refresh();
            alpha *= widget.Alpha;
            if (alpha <= 0) return;
            if (widget is DialogBackdrop) place = UnitsToPixels;
            if (widget.WideWindowScale != Vector2.One && HasSideRoom) place = Matrix3x2.CreateScale(widget.WideWindowScale) * place;
            if (widget.DrawOffset != default) place = Matrix3x2.CreateTranslation(widget.DrawOffset) * place;
            if (widget.IsLive) Compare(new(widget, widget.Version, place, alpha, clip), ref count, ref changed);
            if (widget.ClipsChildren) clip = clip.Intersect(widget.Box.Low, widget.Box.Size, place);
        }
        IReadOnlyList<SceneObject> children = current.Children;
        for (int i = 0; i < children.Count; i++)
        {
            SceneObject child = children[i];
            if (child.IsVisible) CollectWidgets(child, child.Get<Widget>(), GetFlatTransform(child) * place, alpha, clip, ref count, ref changed);
        }
    }

    private void Compare(in DrawnWidget now, ref int count, ref bool changed)
    {
        if (count == drawnWidgets.Count) drawnWidgets.Add(now);
        else if (drawnWidgets[count].IsSameAs(now)) { count++; return; }
        else drawnWidgets[count] = now;
        changed = true;
        count++;
    }

    private static Widget? FindTapTarget(SceneObject current, Widget? widget, Matrix3x2 place, Vector2 point, ClipRectangle clip)
    {
        if (widget is { ClipsChildren: true }) clip = clip.Intersect(widget.Box.Low, widget.Box.Size, place);
        if (!clip.Contains(point)) return null;
        for (int i = current.Children.Count - 1; i >= 0; i--)
        {
            SceneObject child = current.Children[i];
            if (child.IsVisible && FindTapTarget(child, child.Get<Widget>(), GetFlatTransform(child) * place, point, clip) is { } above) return above;
        }
        if (widget is null) return null;
        // A dialog lets no tap through, not even beside it.
        return widget is { IsLive: true, CatchesTaps: true } && Matrix3x2.Invert(place, out Matrix3x2 back)
            && widget.Contains(Vector2.Transform(point, back)) || widget.BackHandler is not null ? widget : null;
    }

    // Transforms from the object's coordinates to its parent's as seen from the front: rotation about a vertical axis makes it narrower.
    private static Matrix3x2 GetFlatTransform(SceneObject at)
    {
        (Vector3 place, Vector3 scale, Quaternion q) = (at.LocalPosition, at.LocalScale, at.LocalRotation);
        return new(
            (1 - 2 * (q.Y * q.Y + q.Z * q.Z)) * scale.X, 2 * (q.X * q.Y + q.Z * q.W) * scale.X,
            2 * (q.X * q.Y - q.Z * q.W) * scale.Y, (1 - 2 * (q.X * q.X + q.Z * q.Z)) * scale.Y,
            place.X, place.Y);
    }

    // Returns the size of a screen pixel in the world at that distance from the camera.
    private static float GetPixelSize(Camera camera, float distance)
    {
        float half = camera.OrthographicHalfHeight > 0 ? camera.OrthographicHalfHeight : distance * MathF.Tan(camera.FieldOfView * WorldSpace.RadiansPerDegree / 2);
        return 2 * half / Screen.Height;
    }

    private void SetTransform(Vector3 position, Quaternion rotation, float scale)
    {
        // The canvas may be a child of a moving, scaled object.
        if (Object.Parent is { } parent) scale /= parent.Scale.X;
        if (Object.Position != position) Object.Position = position;
        if (Object.Rotation != rotation) Object.Rotation = rotation;
        if (Object.LocalScale.X != scale) Object.LocalScale = new(scale);
    }

    // A short offset usually moves a widget to the middle of a free area, so it applies in full wherever there is room at all.
    private static Vector2 GetSideOffset(Vector2 aside, float beside) =>
        beside < 2 * MinSideRoom ? default : MathF.Abs(aside.X) < MinSideRoom / 2 ? aside : new(aside.X * MathF.Min(1, beside / 2 / FullSideRoom), aside.Y);

    private static void SortByDrawOrder() => visibleCanvases.Sort(static (a, b) =>
        (a.camera is null, a.order, a.number).CompareTo((b.camera is null, b.order, b.number)));

    private readonly record struct DrawnWidget(Widget Widget, int Version, Matrix3x2 Transform, float Alpha, ClipRectangle Clip)
    {
        internal bool IsSameAs(in DrawnWidget other) =>
            Widget == other.Widget && Version == other.Version && Transform == other.Transform && Alpha == other.Alpha && Clip == other.Clip;
    }
}

using System.Numerics;

namespace Engine;

/// <summary>
/// The root widget of a panel. It fills the portrait area of the window, and measures 320 × 480 units at an aspect ratio of 2:3. It is drawn over the
/// scene, or placed in front of a certain camera.
/// </summary>
public sealed class Canvas : Widget
{
    // The default of MinUsableSideSpace (16:10 windows).
    private const float DefaultMinUsableSideSpace = 190;

    // The space on each side at which widgets move by their full WideWindowOffset, in canvas units (16:9 windows).
    private const float SideSpaceInUnitsForFullOffset = 232;

    private static readonly List<Canvas> visibleCanvases = [];
    private static int createdCanvasCount;

    private readonly int creationOrder = ++createdCanvasCount;
    private readonly List<DrawnWidget> drawnWidgets = [];
    private int drawOrder;
    private Camera? camera;
    private int drawnGlyphAtlasVersion;
    private Vector2 lastScreenSize;
    private float windowWidthBesideCanvas;

    /// <summary>The visible canvases from back to front. Those in front of a camera come first, because they are drawn below all others.</summary>
    internal static List<Canvas> VisibleCanvases => visibleCanvases;

    /// <summary>Canvases with a higher number lie on top. If two numbers are equal, the newer canvas lies on top.</summary>
    public int DrawOrder
    {
        get => drawOrder;
        set
        {
            drawOrder = value;
            if (IsLive) SortVisibleCanvases();
        }
    }

    /// <summary>The camera in front of which the canvas is placed. Null if it is drawn over the whole scene.</summary>
    public Camera? Camera
    {
        get => camera;
        set
        {
            if (camera == value) return;
            camera = value;
            if (IsLive) SortVisibleCanvases();
        }
    }

    /// <summary>The distance between the canvas and its <see cref="Camera"/>. Nearer 3D figures cover the canvas.</summary>
    public float DistanceFromCamera { get; set; } = 1;

    /// <summary>
    /// The picture of the keyboard cursor: a hand that points at the selected button. If it is null, the panel ignores keys and the game receives
    /// them.
    /// </summary>
    public Picture? KeyboardCursorPicture { get; set; }

    /// <summary>Screen pixels per canvas unit. On a narrow screen it only depends on the width, so that panels aren't cut off at the sides.</summary>
    public static float PixelsPerUnit => MathF.Min(MathF.Sqrt(Screen.Width / 320f * (Screen.Height / 480f)), Screen.Width / 320f);

    /// <summary>The size of the whole window in units. The canvas has the same height, but may be narrower.</summary>
    public Vector2 WindowSizeInUnits => Size + new Vector2(windowWidthBesideCanvas, 0);

    /// <summary>The minimum space on each side of the portrait area for widgets to move there, in canvas units.</summary>
    internal float MinUsableSideSpace { get; set; } = DefaultMinUsableSideSpace;

    /// <summary>Whether some widgets move to the space beside the portrait area, because the window is wide enough.</summary>
    public bool HasSideSpace => windowWidthBesideCanvas >= 2 * MinUsableSideSpace;

    /// <summary>Whether most panels use the space at the sides now. Unlike <see cref="HasSideSpace"/>, this doesn't depend on a visible canvas.</summary>
    public static bool IsWindowWide => Screen.SideMargin / PixelsPerUnit >= DefaultMinUsableSideSpace;

    /// <summary>Returns how far a widget with the given <see cref="Widget.WideWindowOffset"/> moves in this window.</summary>
    internal Vector2 GetWideWindowOffset(Vector2 fullOffset) => GetWideWindowOffset(fullOffset, windowWidthBesideCanvas);

    /// <summary>Whether showing or hiding the canvas starts a crossfade from the previous screen. For canvases that fill the window.</summary>
    public bool StartsCrossfade { get; set; }

    internal QuadList QuadList { get; } = new();

    /// <summary>The quads that are drawn over the 3D figures, if the canvas is placed in front of a camera.</summary>
    internal QuadList QuadListOver3DFigures { get; } = new();

    /// <summary>Transforms canvas units to screen pixels from the upper left corner.</summary>
    internal static Matrix3x2 UnitsToPixelsTransform => new(PixelsPerUnit, 0, 0, -PixelsPerUnit, Screen.Width / 2f, Screen.Height / 2f);

    public override void OnShown()
    {
        visibleCanvases.Add(this);
        SortVisibleCanvases();
        UpdateLayout();
        if (StartsCrossfade) Crossfade.BeginFade();
    }

    public override void OnHidden()
    {
        visibleCanvases.Remove(this);
        if (StartsCrossfade) Crossfade.BeginFade();
    }

    protected internal override void CopyPrivateStateFrom(Component original, CopyMap copiesByOriginal)
    {
        base.CopyPrivateStateFrom(original, copiesByOriginal);
        var source = (Canvas)original;
        drawOrder = source.drawOrder;
        camera = source.camera;
    }

    /// <summary>Adapts all visible canvases to the current size of the window, so that the game doesn't read outdated positions.</summary>
    internal static void UpdateAllLayouts()
    {
        for (int i = 0; i < visibleCanvases.Count; i++) visibleCanvases[i].UpdateLayout();
    }

    /// <summary>Adapts the size of the canvas to the screen, and its position to the screen or the camera.</summary>
    internal void UpdateLayout()
    {
        var screenSize = new Vector2(Screen.Width, Screen.Height);
        float newWidthBesideCanvas = 2 * Screen.SideMargin / PixelsPerUnit;
        if (lastScreenSize != screenSize || windowWidthBesideCanvas != newWidthBesideCanvas) AdaptToScreen(screenSize, newWidthBesideCanvas);

        if (Camera is not { IsRemoved: false })
        {
            // Sets the field and not the property, because the property would sort the list of canvases during an iteration over it.
            camera = null;
            SetWorldTransform(new(screenSize / 2, 0), Quaternion.Identity, PixelsPerUnit);
            return;
        }
        float pixelSize = GetWorldUnitsPerPixel(Camera, DistanceFromCamera);
        SceneObject cameraObject = Camera.Object;
        SetWorldTransform(cameraObject.Position + cameraObject.Forward * DistanceFromCamera, cameraObject.Rotation, pixelSize * PixelsPerUnit);

        // The axes of the plane in front of the camera. One unit is a screen pixel, and y points down.
        Vector3 right = cameraObject.Right * pixelSize, down = cameraObject.Up * -pixelSize;
        Vector3 upperLeft = cameraObject.Position + cameraObject.Forward * DistanceFromCamera - (right * screenSize.X + down * screenSize.Y) / 2;
        QuadList.PixelsToWorld = new(
            right.X, right.Y, right.Z, 0,
            down.X, down.Y, down.Z, 0,
            cameraObject.Forward.X, cameraObject.Forward.Y, cameraObject.Forward.Z, 0,
            upperLeft.X, upperLeft.Y, upperLeft.Z, 1);
    }

    private void AdaptToScreen(Vector2 screenSize, float newWidthBesideCanvas)
    {
        // Resets the positions that animation clips have changed. After the change of the layout, the clips continue from the new positions.
        ClipPlayer[] clips = [.. Object.FindAllInChildren<ClipPlayer>()];
        foreach (ClipPlayer clip in clips) clip.PrepareForLayoutChange();

        float oldWidthBesideCanvas = windowWidthBesideCanvas;
        lastScreenSize = screenSize;
        Size = screenSize / PixelsPerUnit;
        windowWidthBesideCanvas = newWidthBesideCanvas;
        IncrementChangeCount();
        var windowGrowth = new Vector2(newWidthBesideCanvas - oldWidthBesideCanvas, 0);
        for (int i = 0; i < Object.Children.Count; i++)
        {
            if (Object.Children[i].Get<Widget>() is not { } widget) continue;
            if (widget.AnchorsToWindow) widget.AdaptToParentGrowth(windowGrowth);
            if (widget.WideWindowOffset != default)
            {
                Vector2 newOffset = GetWideWindowOffset(widget.WideWindowOffset, newWidthBesideCanvas);
                Vector2 oldOffset = GetWideWindowOffset(widget.WideWindowOffset, oldWidthBesideCanvas);
                widget.Object.LocalPosition += new Vector3(newOffset - oldOffset, 0);
            }
        }
        foreach (Widget widget in Object.FindAllInChildren<Widget>(includeHidden: true)) widget.ApplyAppearanceForWindow(HasSideSpace);
        foreach (ClipPlayer clip in clips) clip.ResumeAfterLayoutChange();
    }

    /// <summary>Updates the quads of the canvas if one of its widgets has changed.</summary>
    internal void UpdateQuadLists()
    {
        UpdateLayout();
        QuadList.Camera = Camera;
        QuadList.DistanceFromCamera = DistanceFromCamera;

        int drawnCount = 0;
        bool hasChanged = drawnGlyphAtlasVersion != GlyphAtlas.Version;
        CollectDrawnWidgets(Object, this, UnitsToPixelsTransform, 1, ClipRectangle.Unlimited, ref drawnCount, ref hasChanged);
        if (!hasChanged && drawnCount == drawnWidgets.Count) return;

        drawnGlyphAtlasVersion = GlyphAtlas.Version;
        drawnWidgets.RemoveRange(drawnCount, drawnWidgets.Count - drawnCount);
        QuadList.Clear();
        QuadListOver3DFigures.Clear();
        QuadList quadList = QuadList;
        foreach (DrawnWidget drawnWidget in drawnWidgets)
        {
            if (drawnWidget.Widget.DrawsOver3DFigures) quadList = QuadListOver3DFigures; // also for all following widgets
            drawnWidget.Widget.Draw(new(quadList, drawnWidget.Transform, PixelsPerUnit, drawnWidget.Alpha, drawnWidget.Clip));
        }
    }

    /// <summary>Returns the topmost widget that catches taps at a point of the screen, in pixels from the bottom left.</summary>
    internal Widget? GetTapTargetAt(Vector2 pixelPosition)
    {
        UpdateLayout();
        Widget? hit = FindTapTarget(pixelPosition);
        // A tap beside the portrait area that hits no widget there is moved to the nearest point of this area, for example to a "tap anywhere"
        // button. So is a tap that hits only a dialog there, because dialogs catch taps in the whole window.
        Vector2 nearestInArea = Vector2.Clamp(pixelPosition, Vector2.Zero, new(Screen.Width - 1, Screen.Height - 1));
        return nearestInArea == pixelPosition || hit is { BackHandler: null } ? hit : FindTapTarget(nearestInArea);
    }

    private Widget? FindTapTarget(Vector2 pixel) =>
        FindTapTarget(Object, this, UnitsToPixelsTransform, new(pixel.X, Screen.Height - pixel.Y), ClipRectangle.Unlimited);

    // Stores how all visible widgets below an object are drawn. Sets `hasChanged` if this differs from the last drawing.
    private void CollectDrawnWidgets(
        SceneObject sceneObject, Widget? widget, Matrix3x2 transform, float alpha, ClipRectangle clip, ref int drawnCount, ref bool hasChanged)
    {
        if (widget is not null)
        {
            if (widget is { IsKeyboardCursorStart: true } and not Button && KeyboardNavigation.IsCursorVisible) return;
            widget.UpdateBeforeDrawing();
            alpha *= widget.Alpha;
            if (alpha <= 0) return;
            if (widget is DialogBackdrop) transform = UnitsToPixelsTransform;
            if (widget.WideWindowScale != Vector2.One && HasSideSpace) transform = Matrix3x2.CreateScale(widget.WideWindowScale) * transform;
            if (widget.DrawOffset != default) transform = Matrix3x2.CreateTranslation(widget.DrawOffset) * transform;
            if (widget.DrawScale is not 1 and var scale)
            {
                (Vector2 lowerLeft, Vector2 size) = widget.LocalBounds;
                transform = Matrix3x2.CreateScale(scale, lowerLeft + size / 2) * transform;
            }
            if (widget.IsLive) StoreDrawnWidget(new(widget, widget.ChangeCount, transform, alpha, clip), ref drawnCount, ref hasChanged);
            if (widget.ClipsChildren) clip = clip.Intersect(widget.LocalBounds.LowerLeft, widget.LocalBounds.Size, transform);
        }
        IReadOnlyList<SceneObject> children = sceneObject.Children;
        for (int i = 0; i < children.Count; i++)
        {
            SceneObject child = children[i];
            if (!child.IsVisible) continue;
            CollectDrawnWidgets(child, child.Get<Widget>(), Get2DTransformToParent(child) * transform, alpha, clip, ref drawnCount, ref hasChanged);
        }
    }

    // Stores how a widget is drawn. Sets `hasChanged` if this differs from the widget with the same index in the last drawing.
    private void StoreDrawnWidget(in DrawnWidget drawnWidget, ref int drawnCount, ref bool hasChanged)
    {
        int index = drawnCount++;
        if (index < drawnWidgets.Count && drawnWidgets[index].IsSameAs(drawnWidget)) return;

        if (index == drawnWidgets.Count) drawnWidgets.Add(drawnWidget);
        else drawnWidgets[index] = drawnWidget;
        hasChanged = true;
    }

    private static Widget? FindTapTarget(SceneObject sceneObject, Widget? widget, Matrix3x2 transform, Vector2 point, ClipRectangle clip)
    {
        if (widget is { ClipsChildren: true }) clip = clip.Intersect(widget.LocalBounds.LowerLeft, widget.LocalBounds.Size, transform);
        if (!clip.ContainsPoint(point)) return null;
        for (int i = sceneObject.Children.Count - 1; i >= 0; i--)
        {
            SceneObject child = sceneObject.Children[i];
            if (!child.IsVisible) continue;
            if (FindTapTarget(child, child.Get<Widget>(), Get2DTransformToParent(child) * transform, point, clip) is { } childTarget) return childTarget;
        }
        if (widget is null) return null;
        if (widget.BackHandler is not null) return widget; // a dialog also catches taps beside it
        return widget is { IsLive: true, CatchesTaps: true } && Matrix3x2.Invert(transform, out Matrix3x2 toWidget)
            && widget.Contains(Vector2.Transform(point, toWidget)) ? widget : null;
    }

    // Returns the 2D transform from the object's coordinates to its parent's coordinates. A rotation about the vertical axis makes the object
    // narrower.
    private static Matrix3x2 Get2DTransformToParent(SceneObject sceneObject)
    {
        Vector3 position = sceneObject.LocalPosition, scale = sceneObject.LocalScale;
        Quaternion rotation = sceneObject.LocalRotation;
        return new(
            (1 - 2 * (rotation.Y * rotation.Y + rotation.Z * rotation.Z)) * scale.X, 2 * (rotation.X * rotation.Y + rotation.Z * rotation.W) * scale.X,
            2 * (rotation.X * rotation.Y - rotation.Z * rotation.W) * scale.Y, (1 - 2 * (rotation.X * rotation.X + rotation.Z * rotation.Z)) * scale.Y,
            position.X, position.Y);
    }

    // Returns the size of a screen pixel in world units at the given distance from the camera.
    private static float GetWorldUnitsPerPixel(Camera camera, float distanceFromCamera)
    {
        float halfHeight = camera.OrthographicHalfHeight > 0
            ? camera.OrthographicHalfHeight
            : distanceFromCamera * MathF.Tan(camera.FieldOfView * WorldSpace.RadiansPerDegree / 2);
        return 2 * halfHeight / Screen.Height;
    }

    private void SetWorldTransform(Vector3 position, Quaternion rotation, float scale)
    {
        // Compensates for the scale of the parent object.
        if (Object.Parent is { } parent) scale /= parent.Scale.X;
        if (Object.Position != position) Object.Position = position;
        if (Object.Rotation != rotation) Object.Rotation = rotation;
        if (Object.LocalScale.X != scale) Object.LocalScale = new(scale);
    }

    private Vector2 GetWideWindowOffset(Vector2 fullOffset, float windowWidthBesideCanvas)
    {
        if (windowWidthBesideCanvas < 2 * MinUsableSideSpace) return default;
        // Short offsets move a widget within the portrait area, so they don't depend on the width of the window.
        if (MathF.Abs(fullOffset.X) < DefaultMinUsableSideSpace / 2) return fullOffset;
        return new(fullOffset.X * MathF.Min(1, windowWidthBesideCanvas / 2 / SideSpaceInUnitsForFullOffset), fullOffset.Y);
    }

    private static void SortVisibleCanvases() => visibleCanvases.Sort(static (a, b) =>
        (a.camera is null, a.drawOrder, a.creationOrder).CompareTo((b.camera is null, b.drawOrder, b.creationOrder)));

    private readonly record struct DrawnWidget(Widget Widget, int ChangeCount, Matrix3x2 Transform, float Alpha, ClipRectangle Clip)
    {
        internal bool IsSameAs(in DrawnWidget other) =>
            Widget == other.Widget && ChangeCount == other.ChangeCount && Transform == other.Transform && Alpha == other.Alpha && Clip == other.Clip;
    }
}

using System.Numerics;

namespace Engine;

/// <summary>
/// The user interface of this frame as lists of textured quads: the visible panels, the keyboard cursor and everything that is drawn in immediate
/// mode. The window calls <see cref="UpdateQuadLists"/> once a frame, after <see cref="Frame.DrawOverlay"/>, and then draws these lists.
/// </summary>
public static class Display
{
    private static readonly List<QuadList> quadLists = [];

    /// <summary>
    /// The lists of quads from back to front. A list with a camera is drawn together with the picture of that camera. The others are drawn over all
    /// pictures.
    /// </summary>
    public static IReadOnlyList<QuadList> QuadLists => quadLists;

    /// <summary>Window pixels per pixel of the <see cref="Screen"/>. Letters are rendered at this resolution. Set by the window.</summary>
    public static float PixelDensity { get; set; } = 1;

    /// <summary>Updates the lists of quads. Takes hardly any time if no widget has changed.</summary>
    public static void UpdateQuadLists()
    {
        GlyphAtlas.DiscardOutdatedPages();
        quadLists.Clear();
        DialogBackdrop.MaxDarkness = 0;
        for (int i = Canvas.VisibleCanvases.Count - 1; i >= 0; i--)
        {
            DialogBackdrop.DarknessInFront = DialogBackdrop.MaxDarkness;
            Canvas.VisibleCanvases[i].UpdateQuadLists();
        }
        // Canvases in front of a camera come first, beginning with the farthest. They have to be sorted here, because VisibleCanvases is sorted by
        // the drawing order and not by distance.
        foreach (Canvas canvas in Canvas.VisibleCanvases)
        {
            if (canvas.Camera is null) continue;
            int index = quadLists.Count;
            while (index > 0 && quadLists[index - 1].CameraDistance < canvas.CameraDistance) index--;
            quadLists.Insert(index, canvas.QuadList);
        }
        foreach (Canvas canvas in Canvas.VisibleCanvases)
        {
            if (canvas.Camera is null) quadLists.Add(canvas.QuadList);
            if (canvas.FrontQuadList.Count > 0) quadLists.Add(canvas.FrontQuadList);
        }
        KeyboardNavigation.DrawCursor();
        quadLists.Add(KeyboardNavigation.QuadList);
        quadLists.Add(Gui.QuadList);
    }
}

/// <summary>
/// A list of quads, for example those of a canvas. They must be drawn in the order of the list and without culling. Their colours have straight alpha,
/// not premultiplied.
/// </summary>
public sealed class QuadList
{
    private Quad[] quads = new Quad[16];

    /// <summary>The camera with whose picture the quads are drawn, or null if they are drawn over the pictures of all cameras.</summary>
    public Camera? Camera { get; internal set; }

    /// <summary>
    /// The distance from the camera, if there is one. Nearer objects cover the quads, and the quads cover farther objects. They must not write to the
    /// depth buffer.
    /// </summary>
    public float CameraDistance { get; internal set; }

    /// <summary>Transforms the quads from pixels to (left-handed) world coordinates if there is a camera. Otherwise it is the identity.</summary>
    public Matrix4x4 PixelsToWorld { get; internal set; } = Matrix4x4.Identity;

    public int Count { get; private set; }

    public ReadOnlySpan<Quad> Quads => quads.AsSpan(0, Count);

    internal void Clear() => Count = 0;

    internal void Add(in Quad quad)
    {
        if (Count == quads.Length) Array.Resize(ref quads, Count * 2);
        quads[Count++] = quad;
    }
}

/// <summary>
/// A quad with a part of a picture, or with a plain colour if the picture is null. The corners are in the order upper left, lower left, lower right,
/// upper right. If the quad was clipped, it may have another shape. The picture is multiplied by the colour, which consists of four bytes, red first.
/// </summary>
public readonly record struct Quad(Picture? Picture, QuadCorner A, QuadCorner B, QuadCorner C, QuadCorner D, uint ColorBytes);

/// <summary>
/// A corner of a quad: its position in pixels from the upper left corner of the screen, with y pointing down, and its texture coordinates, which
/// begin at the upper left corner of the picture.
/// </summary>
public readonly record struct QuadCorner(Vector2 Position, Vector2 Uv);

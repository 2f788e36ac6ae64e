using System.Numerics;

namespace Engine;

/// <summary>
/// The user interface of this frame as lists of textured quads: panels, keyboard cursor and immediate mode. The window calls
/// <see cref="UpdateQuadLists"/> once a frame, after <see cref="Frame.DrawOverlay"/>, and then draws the lists.
/// </summary>
public static class UserInterface
{
    private static readonly List<QuadList> quadLists = [];

    /// <summary>
    /// All lists of quads from back to front. A list with a camera is drawn together with that camera's picture, the others over all pictures.
    /// </summary>
    public static IReadOnlyList<QuadList> QuadLists => quadLists;

    /// <summary>Window pixels per pixel of the <see cref="Screen"/>. Letters are rendered at this resolution. Set by the window.</summary>
    public static float PixelDensity { get; set; } = 1;

    /// <summary>Updates the lists of quads. Takes hardly any time if no widget has changed.</summary>
    public static void UpdateQuadLists()
    {
        GlyphAtlas.DiscardOutdatedPages();
        quadLists.Clear();
        DialogBackdrop.MaxDarknessInFrame = 0;
        for (int i = Canvas.VisibleCanvases.Count - 1; i >= 0; i--)
        {
            DialogBackdrop.DarknessOfBackdropsInFront = DialogBackdrop.MaxDarknessInFrame;
            Canvas.VisibleCanvases[i].UpdateQuadLists();
        }
        // Canvases in front of a camera are drawn first, beginning with the farthest. The canvases are sorted here, because VisibleCanvases isn't
        // sorted by distance.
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
            if (canvas.QuadListOverFigures.Count > 0) quadLists.Add(canvas.QuadListOverFigures);
        }
        KeyboardNavigation.DrawCursor();
        quadLists.Add(KeyboardNavigation.CursorQuadList);
        quadLists.Add(Gui.QuadList);
    }
}

/// <summary>
/// A list of quads, for example those of a canvas. The quads must be drawn in this order and without culling. Their colours have straight (not
/// premultiplied) alpha.
/// </summary>
public sealed class QuadList
{
    private Quad[] quads = new Quad[16];

    /// <summary>The camera with whose picture the quads are drawn. Null if they are drawn over the whole scene.</summary>
    public Camera? Camera { get; internal set; }

    /// <summary>
    /// The distance from the <see cref="Camera"/>. The quads are depth-tested against the scene, but must not write to the depth buffer.
    /// </summary>
    public float CameraDistance { get; internal set; }

    /// <summary>Transforms pixels to world coordinates if the quads belong to a camera. Otherwise the identity matrix.</summary>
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
/// upper right. A clipped quad may have another shape. The colour, with red in the first byte, is multiplied by the picture.
/// </summary>
public readonly record struct Quad(Picture? Picture, QuadCorner A, QuadCorner B, QuadCorner C, QuadCorner D, uint ColorBytes);

/// <summary>
/// A corner of a quad. The position is in screen pixels and the texture coordinates are fractions of the picture, both from the upper left corner.
/// </summary>
public readonly record struct QuadCorner(Vector2 Position, Vector2 Uv);

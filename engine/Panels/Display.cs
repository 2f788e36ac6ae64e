using System.Numerics;

namespace Engine;

/// <summary>
/// Everything flat on the screen in this frame: the visible panels and the immediate mode interface, as textured quads.
/// The window calls <see cref="Update"/> once a frame, after <see cref="Frame.DrawOverlay"/>, and then only draws the sheets.
/// </summary>
public static class Display
{
    private static readonly List<QuadList> quadLists = [];

    /// <summary>The sheets from back to front. Those with a camera belong to the picture of that camera, the others lie over all pictures.</summary>
    public static IReadOnlyList<QuadList> QuadLists => quadLists;

    /// <summary>Window pixels per pixel of the <see cref="Screen"/>. Letters are rendered at this resolution. Set by the window.</summary>
    public static float PixelDensity { get; set; } = 1;

    /// <summary>Updates the sheets. Costs hardly anything if nothing has changed.</summary>
    public static void Update()
    {
        GlyphAtlas.DiscardOutdatedPages();
        quadLists.Clear();
        DialogBackdrop.MaxDarkness = 0;
        for (int i = Canvas.VisibleCanvases.Count - 1; i >= 0; i--)
        {
            DialogBackdrop.DarknessInFront = DialogBackdrop.MaxDarkness;
            Canvas.VisibleCanvases[i].UpdateQuadLists();
        }
        // Sheets in front of cameras come first, beginning with the farthest. The list of canvases is sorted by their order, not by distance.
        foreach (Canvas canvas in Canvas.VisibleCanvases)
        {
            if (canvas.Camera is null) continue;
            int index = quadLists.Count;
            while (index > 0 && quadLists[index - 1].Distance < canvas.Distance) index--;
            quadLists.Insert(index, canvas.QuadList);
        }
        foreach (Canvas canvas in Canvas.VisibleCanvases)
        {
            if (canvas.Camera is null) quadLists.Add(canvas.QuadList);
            if (canvas.FrontQuadList.Count > 0) quadLists.Add(canvas.FrontQuadList);
        }
        KeyboardNavigation.Draw();
        quadLists.Add(KeyboardNavigation.QuadList);
        quadLists.Add(Gui.QuadList);
    }
}

/// <summary>The quads of a canvas. They must be drawn in this order, without culling, and with straight alpha (not premultiplied).</summary>
public sealed class QuadList
{
    private Quad[] quads = new Quad[16];

    /// <summary>The camera to whose picture the sheet belongs. Null if it lies over everything, in screen pixels.</summary>
    public Camera? Camera { get; internal set; }

    /// <summary>The distance from the camera. Nearer objects cover the sheet. It covers farther ones, but writes no depth.</summary>
    public float Distance { get; internal set; }

    /// <summary>Transforms the quads from pixels to the world (left-handed) if there is a camera. Otherwise the identity.</summary>
    public Matrix4x4 ToWorld { get; internal set; } = Matrix4x4.Identity;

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
/// A part of a picture, or a plain colour if the picture is null. The corners are in the order upper left, lower left, lower right, upper right, and
/// already clipped. The picture is multiplied by the colour: four bytes, red first.
/// </summary>
public readonly record struct Quad(Picture? Picture, Corner A, Corner B, Corner C, Corner D, uint Color);

/// <summary>A corner of a quad: its position in pixels from the upper left, y down, and its point in the picture, from 0 to 1 from the upper left.</summary>
public readonly record struct Corner(Vector2 Position, Vector2 Uv);

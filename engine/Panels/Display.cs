using System.Numerics;

namespace Engine;

/// <summary>
/// What lies flat on the screen in this frame: all shown panels and the immediate mode, as textured quads.
/// The window calls <see cref="Gather"/> once a frame, after <see cref="Frame.Overlay"/>, and only plays the sheets back.
/// </summary>
public static class Display
{
    private static readonly List<Sheet> sheets = [];

    /// <summary>From the back to the front. Those with a camera belong into that camera's picture, the others over all pictures.</summary>
    public static IReadOnlyList<Sheet> Sheets => sheets;

    /// <summary>Pixels of the window for one pixel of the <see cref="Screen"/>: letters are drawn that sharp. The window sets it.</summary>
    public static float Density { get; set; } = 1;

    /// <summary>Brings the sheets up to date. Costs next to nothing where nothing has changed.</summary>
    public static void Gather()
    {
        Atlas.Tidy();
        sheets.Clear();
        CardVeil.Darkest = 0;
        for (int i = Canvas.All.Count - 1; i >= 0; i--)
        {
            CardVeil.Above = CardVeil.Darkest;
            Canvas.All[i].Gather();
        }
        // What hangs before cameras first, the farthest first: the canvases themselves stand in the order of their layers.
        foreach (Canvas canvas in Canvas.All)
        {
            if (canvas.Camera is null) continue;
            int at = sheets.Count;
            while (at > 0 && sheets[at - 1].Distance < canvas.Distance) at--;
            sheets.Insert(at, canvas.Sheet);
        }
        foreach (Canvas canvas in Canvas.All)
        {
            if (canvas.Camera is null) sheets.Add(canvas.Sheet);
            if (canvas.Front.Count > 0) sheets.Add(canvas.Front);
        }
        Pointer.Draw();
        sheets.Add(Pointer.Sheet);
        sheets.Add(Gui.Sheet);
    }
}

/// <summary>One canvas as a list of quads, to be drawn in their order without culling, with straight alpha.</summary>
public sealed class Sheet
{
    private Quad[] quads = new Quad[16];

    /// <summary>Null: the sheet lies over everything, in screen pixels.</summary>
    public Camera? Camera { get; internal set; }

    /// <summary>How far before the camera it hangs. Nearer things hide it; it hides the farther ones, but writes no depth.</summary>
    public float Distance { get; internal set; }

    /// <summary>
    /// From the quads' pixels to the world (left-handed, as everywhere in the game) where a camera is set;
    /// else the identity.
    /// </summary>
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
/// A piece of a picture, or of plain colour where there is none. The corners run upper left, lower left, lower right,
/// upper right and are clipped already. The colour is multiplied with the picture: four bytes, red first.
/// </summary>
public readonly record struct Quad(Picture? Picture, Corner A, Corner B, Corner C, Corner D, uint Color);

/// <summary>A point in pixels from the upper left, y down, and the point of the picture that lies there: 0 to 1 from its upper left.</summary>
public readonly record struct Corner(Vector2 At, Vector2 Uv);

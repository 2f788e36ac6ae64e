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
    public static float WindowPixelsPerScreenPixel { get; set; } = 1;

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
            while (index > 0 && quadLists[index - 1].DistanceFromCamera < canvas.DistanceFromCamera) index--;
            quadLists.Insert(index, canvas.QuadList);
        }
        foreach (Canvas canvas in Canvas.VisibleCanvases)
        {
            if (canvas.Camera is null) quadLists.Add(canvas.QuadList);
            if (canvas.QuadListOver3DFigures.Count > 0) quadLists.Add(canvas.QuadListOver3DFigures);
        }
        KeyboardNavigation.DrawCursor();
        quadLists.Add(KeyboardNavigation.CursorQuadList);
        quadLists.Add(Gui.QuadList);
    }
}

namespace Engine;

/// <summary>The widths of the borders of a nine-slice picture, in canvas units. The corners aren't stretched.</summary>
internal sealed record NineSliceBorders(float Left, float Top, float Right, float Bottom)
{
    internal const float PicturePixelsPerCanvasUnit = 4;

    private static readonly Lazy<Dictionary<Picture, NineSliceBorders>> bordersByPicture = new(ReadBordersFile);

    internal static NineSliceBorders? FindForPicture(Picture picture) => bordersByPicture.Value.GetValueOrDefault(picture);

    // Each line of the file contains the name of a picture and its left, top, right and bottom border in pixels.
    private static Dictionary<Picture, NineSliceBorders> ReadBordersFile()
    {
        var borders = new Dictionary<Picture, NineSliceBorders>();
        if (Content.FindFile("UI/slices", ".txt") is not { } file) return borders;

        foreach (ContentFileLine line in ContentFileLine.ReadFile(file))
        {
            if (Content.LoadPicture("UI/" + line.Keyword) is not { } picture) continue;
            borders[picture] = new(ReadBorder(line, 1), ReadBorder(line, 2), ReadBorder(line, 3), ReadBorder(line, 4));
            picture.IsNineSlice = true;
        }
        return borders;

        static float ReadBorder(ContentFileLine line, int wordIndex) => line.GetNumberAt(wordIndex) / PicturePixelsPerCanvasUnit;
    }
}

/*
 * Steps through the cells of a picture grid by elapsed time; Draw both advances and draws, so a
 * second call in the same frame would double the speed.
 */
using Engine;

namespace Game;

/// <summary>Plays a sprite sheet animation in a loop. Its frames are read row by row from the top.</summary>
public sealed partial class SpriteAnimation
{
    public float FrameX, FrameY, FrameWidth, FrameHeight, X, Y, Width, Height;
    public int FrameIndex, TotalFrames, ColumnCount, RowCount;
    public float FrameProgress, DurationSeconds;
    public Picture? Picture;
    public bool IsVisible = true;

    public SpriteAnimation(Picture? Img, int TotFrameCnt, float animationTime, int rowCount, int columnCount, Rect imageDimension)
    {
        Picture = Img;
        DurationSeconds = animationTime;
        RowCount = rowCount;
        ColumnCount = columnCount;
        TotalFrames = rowCount * columnCount;
        (X, Y, Width, Height) = imageDimension;
        FrameX = 0;
        FrameY = 1 - 1f / rowCount;
        FrameWidth = 1f / columnCount;
        FrameHeight = 1f / rowCount;
    }

    internal void Draw()
    {
        // While hidden, the progress stands still too, so the animation later goes on from the
        // same frame.
        if (!IsVisible) return;
        FrameProgress += TotalFrames / DurationSeconds * Clock.RealDeltaTime;
        FrameIndex = (int)FrameProgress;
        // The index must stay below the total, or the crop would leave the picture. The fraction
        // is dropped as well, so each round starts exactly at 0.
        if (FrameIndex >= TotalFrames)
        {
            FrameIndex = 0;
            FrameProgress = 0;
        }
        // With 3 columns, frame 7 is in row 2, column 1, both counted from 0.
        int row = FrameIndex / ColumnCount, column = FrameIndex % ColumnCount;
        FrameX = FrameWidth * column;
        FrameY = 1 - (float)row / RowCount - FrameHeight;
        Gui.DrawPicture(Picture, GetArea(), new(FrameX, FrameY, FrameWidth, FrameHeight));
    }

    private Rect GetArea() => new(X, Y, Width, Height);
}

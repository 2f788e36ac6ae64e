using Engine;

namespace Game;

/// <summary>Plays a sprite sheet animation in a loop. Its frames are read row by row from the top.</summary>
public sealed class SpriteAnimation
{
    public int TotalFrames;

    private float x, y, width, height, frameX, frameY, frameWidth, frameHeight, frameProgress, durationSeconds;
    private int frameIndex, columnCount, rowCount;
    private Picture? picture;
    private bool isVisible = true;

    public SpriteAnimation(Picture? Img, int TotFrameCnt, float animationTime, int rowCount, int columnCount, Rect imageDimension)
    {
        picture = Img;
        durationSeconds = animationTime;
        this.rowCount = rowCount;
        this.columnCount = columnCount;
        TotalFrames = rowCount * columnCount;
        (x, y, width, height) = imageDimension;
        frameX = 0;
        frameY = 1 - 1f / rowCount;
        frameWidth = 1f / columnCount;
        frameHeight = 1f / rowCount;
    }

    internal void Draw()
    {
        if (!isVisible) return;
        frameProgress += TotalFrames / durationSeconds * Clock.RealDeltaTime;
        frameIndex = (int)frameProgress;
        if (frameIndex >= TotalFrames)
        {
            frameIndex = 0;
            frameProgress = 0;
        }
        int row = frameIndex / columnCount, column = frameIndex % columnCount;
        frameX = frameWidth * column;
        frameY = 1 - (float)row / rowCount - frameHeight;
        Gui.DrawPicture(picture, GetArea(), new(frameX, frameY, frameWidth, frameHeight));
    }

    private Rect GetArea() => new(x, y, width, height);
}

/*
 * Shows a grid of pictures one cell at a time: the constructor derives the size of a cell from the
 * row and column counts, and each call of draw advances the animation by the time of one frame,
 * picks the cell and draws it.
 */
using Engine;

namespace Game;

/// <summary>Plays a sprite sheet animation in a loop. Its frames are read row by row from the top.</summary>
public sealed partial class QEL_Sprites
{
    public float cropX, cropY, cropWidth, cropHeight, imgX, imgY, imgWidth, imgHeigth;
    public int framenumber, TotalFrames, nColumnCount, nRowCount;
    public float frameTime, fTotAnimTime;
    public Picture? pSpriteImg;
    public bool bShowAnim = true;

    public QEL_Sprites(Picture? Img, int TotFrameCnt, float animationTime, int rowCount, int columnCount, Rect imageDimension)
    {
        pSpriteImg = Img;
        fTotAnimTime = animationTime;
        nRowCount = rowCount;
        nColumnCount = columnCount;
        TotalFrames = rowCount * columnCount;
        (imgX, imgY, imgWidth, imgHeigth) = imageDimension;
        cropX = 0;
        cropY = 1 - 1f / rowCount;
        cropWidth = 1f / columnCount;
        cropHeight = 1f / rowCount;
    }

    public void draw()
    {
        if (!bShowAnim) return;
        // Progress counts in animation frames, not seconds: with 8 frames in 2 seconds, a call
        // after 0.1 seconds adds 0.4.
        frameTime += TotalFrames / fTotAnimTime * Clock.RealDeltaTime;
        framenumber = (int)frameTime;
        if (framenumber >= TotalFrames)
        {
            framenumber = 0;
            frameTime = 0;
        }
        int row = framenumber / nColumnCount, column = framenumber % nColumnCount;
        cropX = cropWidth * column;
        // Crops are measured from the bottom but rows from the top, so row 1 of 4 gives 1 - 0.25 -
        // 0.25 = 0.5.
        cropY = 1 - (float)row / nRowCount - cropHeight;
        Gui.DrawPicture(pSpriteImg, getDimension(), new(cropX, cropY, cropWidth, cropHeight));
    }

    public Rect getDimension() => new(imgX, imgY, imgWidth, imgHeigth);
}

using Engine;

namespace Game;

public sealed class QEL_SpriteAnim;

/// <summary>Plays a sprite sheet animation in a loop. Its frames are read row by row from the top.</summary>
public sealed class QEL_Sprites
{
    public float cropX, cropY, cropWidth, cropHeight, imgX, imgY, imgWidth, imgHeigth;
    public int framenumber, TotalFrames;
    public float frameTime;
    public Picture? pSpriteImg;
    public float fTotAnimTime;
    public bool bShowAnim = true;
    public int nColumnCount, nRowCount;

    public QEL_Sprites(Picture? Img, int TotFrameCnt, float animationTime, int rowCount, int columnCount, Rect imageDimension)
    {
        pSpriteImg = Img;
        fTotAnimTime = animationTime;
        nRowCount = rowCount;
        nColumnCount = columnCount;
        TotalFrames = rowCount * columnCount;
        (imgX, imgY, imgWidth, imgHeigth) = imageDimension;
        (cropX, cropY, cropWidth, cropHeight) = (0, 1 - 1f / rowCount, 1f / columnCount, 1f / rowCount);
    }

    public int getFramNumber() => framenumber;

    /// <summary>True shows and plays the animation. False hides it and stops at the current picture.</summary>
    public void setStop(bool flag) => bShowAnim = flag;

    public Rect getDimension() => new(imgX, imgY, imgWidth, imgHeigth);

    public void draw()
    {
        if (!bShowAnim) return;
        frameTime += TotalFrames / fTotAnimTime * Clock.RealDeltaTime;
        framenumber = (int)frameTime;
        if (framenumber >= TotalFrames) (framenumber, frameTime) = (0, 0);
        cropX = cropWidth * (framenumber % nColumnCount);
        cropY = 1 - (float)(framenumber / nColumnCount) / nRowCount - cropHeight;
        Gui.DrawPicture(pSpriteImg, getDimension(), new(cropX, cropY, cropWidth, cropHeight));
    }
}

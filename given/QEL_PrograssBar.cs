using Engine;

namespace Game;

/// <summary>A progress bar in immediate mode: a container picture, and a filler picture that is only drawn up to the current progress.</summary>
public sealed class QEL_PrograssBar
{
    public float containerX, containerY, containerWidth, containerHeight;
    public float fillerX, fillerY, fillerCurWidth, fillerCurHeight;
    public float Initial_fillerWidth, Initial_fillerX, Initial_fillerHeight, Initial_fillerY;
    public Picture? containerTexture, fillerTexture;
    public bool isLeftToRight;

    /// <summary>The direction in which the bar grows: 1 left to right, 2 right to left, 3 bottom to top.</summary>
    public int fill_dir;

    public float curPrograssVal, totPrograssVal, ratio;
    public float ImgCropX, ImgCropY, ImgCropWidth = 1, ImgCropHeight = 1;
    public float minPrograssValue, maxPrograssValue = 1;

    /// <summary>The part of both pictures that is drawn, in fractions of their size. A negative width mirrors the pictures.</summary>
    public Rect mirroredRect;

    public QEL_PrograssBar(
        Picture? containerTex, Rect containerDimension, Picture? fillerTex, Rect fillerDimension,
        int direction, float curPercent_0_to_1, float totPercent_0_to_1, Rect mirrorRect)
    {
        containerTexture = containerTex;
        fillerTexture = fillerTex;
        fill_dir = direction;
        curPrograssVal = curPercent_0_to_1;
        totPrograssVal = totPercent_0_to_1;
        mirroredRect = mirrorRect;
        setDimensions(containerDimension, fillerDimension);
        (Initial_fillerX, Initial_fillerY, Initial_fillerWidth, Initial_fillerHeight) = fillerDimension;
    }

    public Rect getFillerdimensions() => new(fillerX, fillerY, fillerCurWidth, fillerCurHeight);
    public Rect getContainerDimensions() => new(containerX, containerY, containerWidth, containerHeight);

    public void setDimensions(Rect containerDimension, Rect fillerDimension)
    {
        (containerX, containerY, containerWidth, containerHeight) = containerDimension;
        (fillerX, fillerY, fillerCurWidth, fillerCurHeight) = fillerDimension;
    }

    public void draw(float curPrograss)
    {
        curPrograssVal = Math.Min(Math.Max(curPrograss, minPrograssValue), maxPrograssValue);
        ratio = totPrograssVal > 0 ? curPrograssVal / totPrograssVal : 1; // without a total, the bar is full
        switch (fill_dir)
        {
            case 1:
                ImgCropWidth = ratio;
                fillerCurWidth = ratio * Initial_fillerWidth;
                break;
            case 2:
                ImgCropX = 1 - ratio;
                fillerX = Initial_fillerX + (1 - ratio) * Initial_fillerWidth;
                ImgCropWidth = ratio;
                fillerCurWidth = ratio * Initial_fillerWidth;
                break;
            case 3:
                ImgCropHeight = ratio;
                fillerCurHeight = ratio * Initial_fillerHeight;
                ImgCropY = 1 - ratio;
                fillerY = Initial_fillerY + (1 - ratio) * Initial_fillerHeight;
                break;
        }
        Gui.DrawPicture(containerTexture, getContainerDimensions(), mirroredRect);
        Gui.DrawPicture(fillerTexture, getFillerdimensions(), new(
            ImgCropX * mirroredRect.Width, ImgCropY * mirroredRect.Y, ImgCropWidth * mirroredRect.Width, ImgCropHeight * mirroredRect.Height));
    }
}

using Engine;

namespace Game;

/// <summary>A progress bar in immediate mode: a container picture, and a filler picture that is only drawn up to the current progress.</summary>
public sealed class ProgressBar
{
    public float ContainerX, ContainerY, ContainerWidth, ContainerHeight, FillerX, FillerY;
    private float fillerWidth, fillerHeight;
    private float fullFillerWidth, fullFillerX, fullFillerHeight, fullFillerY;
    private Picture? containerPicture, fillerPicture;

    /// <summary>The direction in which the bar grows: 1 left to right, 2 right to left, 3 bottom to top.</summary>
    public int GrowthDirection;

    public float Progress;
    private float progressOfFullBar, filledFraction;
    private float cropX, cropY, cropWidth = 1, cropHeight = 1;
    public float MinProgress, MaxProgress = 1;

    /// <summary>The part of both pictures that is drawn, in fractions of their size. A negative width mirrors the pictures.</summary>
    private Rect pictureCrop;

    public ProgressBar(
        Picture? containerTex, Rect containerDimension, Picture? fillerTex, Rect fillerDimension,
        int direction, float curPercent_0_to_1, float totPercent_0_to_1, Rect mirrorRect)
    {
        containerPicture = containerTex;
        fillerPicture = fillerTex;
        GrowthDirection = direction;
        Progress = curPercent_0_to_1;
        progressOfFullBar = totPercent_0_to_1;
        pictureCrop = mirrorRect;
        SetAreas(containerDimension, fillerDimension);
        (fullFillerX, fullFillerY, fullFillerWidth, fullFillerHeight) = fillerDimension;
    }

    internal Rect GetFillerArea() => new(FillerX, FillerY, fillerWidth, fillerHeight);
    internal Rect GetContainerArea() => new(ContainerX, ContainerY, ContainerWidth, ContainerHeight);

    private void SetAreas(Rect containerArea, Rect fillerArea)
    {
        (ContainerX, ContainerY, ContainerWidth, ContainerHeight) = containerArea;
        (FillerX, FillerY, fillerWidth, fillerHeight) = fillerArea;
    }

    internal void Draw(float currentProgress)
    {
        Progress = Math.Min(Math.Max(currentProgress, MinProgress), MaxProgress);
        filledFraction = progressOfFullBar > 0 ? Progress / progressOfFullBar : 1; // without a total, the bar is full
        switch (GrowthDirection)
        {
            case 1:
                cropWidth = filledFraction;
                fillerWidth = filledFraction * fullFillerWidth;
                break;
            case 2:
                cropX = 1 - filledFraction;
                FillerX = fullFillerX + (1 - filledFraction) * fullFillerWidth;
                cropWidth = filledFraction;
                fillerWidth = filledFraction * fullFillerWidth;
                break;
            case 3:
                cropHeight = filledFraction;
                fillerHeight = filledFraction * fullFillerHeight;
                cropY = 1 - filledFraction;
                FillerY = fullFillerY + (1 - filledFraction) * fullFillerHeight;
                break;
        }
        Gui.DrawPicture(containerPicture, GetContainerArea(), pictureCrop);
        Gui.DrawPicture(fillerPicture, GetFillerArea(), new(
            cropX * pictureCrop.Width, cropY * pictureCrop.Y, cropWidth * pictureCrop.Width, cropHeight * pictureCrop.Height));
    }
}

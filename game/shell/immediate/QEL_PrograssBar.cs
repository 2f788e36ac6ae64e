using Engine;

namespace Game;

/// <summary>A progress bar in immediate mode: a container picture, and a filler picture that is only drawn up to the current progress.</summary>
public sealed partial class QEL_PrograssBar
{
    public float ContainerX, ContainerY, ContainerWidth, ContainerHeight, FillerX, FillerY, FillerWidth, FillerHeight;
    public float FullFillerWidth, FullFillerX, FullFillerHeight, FullFillerY;
    public Picture? ContainerPicture, FillerPicture;

    /// <summary>The direction in which the bar grows: 1 left to right, 2 right to left, 3 bottom to top.</summary>
    public int Direction;

    public float Progress, TotalProgress, FilledFraction;
    public float CropX, CropY, CropWidth = 1, CropHeight = 1, MinProgress, MaxProgress = 1;

    /// <summary>The part of both pictures that is drawn, in fractions of their size. A negative width mirrors the pictures.</summary>
    public Rect PictureArea;

    public QEL_PrograssBar(
        Picture? containerTex, Rect containerDimension, Picture? fillerTex, Rect fillerDimension,
        int direction, float curPercent_0_to_1, float totPercent_0_to_1, Rect mirrorRect)
    {
        ContainerPicture = containerTex;
        FillerPicture = fillerTex;
        Direction = direction;
        Progress = curPercent_0_to_1;
        TotalProgress = totPercent_0_to_1;
        PictureArea = mirrorRect;
        SetAreas(containerDimension, fillerDimension);
        (FullFillerX, FullFillerY, FullFillerWidth, FullFillerHeight) = fillerDimension;
    }

    internal Rect GetFillerArea() => new(FillerX, FillerY, FillerWidth, FillerHeight);
    internal Rect GetContainerArea() => new(ContainerX, ContainerY, ContainerWidth, ContainerHeight);

    private void SetAreas(Rect containerDimension, Rect fillerDimension)
    {
        (ContainerX, ContainerY, ContainerWidth, ContainerHeight) = containerDimension;
        (FillerX, FillerY, FillerWidth, FillerHeight) = fillerDimension;
    }

    internal void Draw(float curPrograss)
    {
        Progress = Math.Min(Math.Max(curPrograss, MinProgress), MaxProgress);
        FilledFraction = TotalProgress > 0 ? Progress / TotalProgress : 1; // without a total, the bar is full
        switch (Direction)
        {
            case 1:
                CropWidth = FilledFraction;
                FillerWidth = FilledFraction * FullFillerWidth;
                break;
            case 2:
                CropX = 1 - FilledFraction;
                FillerX = FullFillerX + (1 - FilledFraction) * FullFillerWidth;
                CropWidth = FilledFraction;
                FillerWidth = FilledFraction * FullFillerWidth;
                break;
            case 3:
                CropHeight = FilledFraction;
                FillerHeight = FilledFraction * FullFillerHeight;
                CropY = 1 - FilledFraction;
                FillerY = FullFillerY + (1 - FilledFraction) * FullFillerHeight;
                break;
        }
        Gui.DrawPicture(ContainerPicture, GetContainerArea(), PictureArea);
        Gui.DrawPicture(FillerPicture, GetFillerArea(), new(
            CropX * PictureArea.Width, CropY * PictureArea.Y, CropWidth * PictureArea.Width, CropHeight * PictureArea.Height));
    }
}

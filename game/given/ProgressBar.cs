/*
 * Offers the progress bar's geometry, pictures, progress values and drawing under a second set of
 * names. The variables come as references, so a write lands in the bar's own state, while the
 * methods pass their arguments on unchanged. Writing through a reference recalculates nothing by
 * itself.
 */
using Engine;
namespace Game;

public sealed partial class ProgressBar
{
    public bool isLeftToRight;

    // ---- shell/immediate/ProgressBar.cs

    public ref float containerX => ref ContainerX;
    public ref float containerY => ref ContainerY;
    public ref float containerWidth => ref ContainerWidth;
    public ref float containerHeight => ref ContainerHeight;
    public ref float fillerX => ref FillerX;
    public ref float fillerY => ref FillerY;
    /// <summary>
    /// This is the filler's size as it currently stands; the Initial_ members refer to the size and
    /// position of the full filler.
    /// </summary>
    public ref float fillerCurWidth => ref fillerWidth;
    public ref float fillerCurHeight => ref fillerHeight;
    public ref float Initial_fillerWidth => ref fullFillerWidth;
    public ref float Initial_fillerX => ref fullFillerX;
    public ref float Initial_fillerHeight => ref fullFillerHeight;
    public ref float Initial_fillerY => ref fullFillerY;
    public ref Picture? containerTexture => ref containerPicture;
    public ref Picture? fillerTexture => ref fillerPicture;
    public ref int fill_dir => ref Direction;
    public ref float curPrograssVal => ref Progress;
    public ref float totPrograssVal => ref totalProgress;
    /// <summary>
    /// A stored value, not one worked out on reading, so assigning curPrograssVal alone leaves it
    /// as it was.
    /// </summary>
    public ref float ratio => ref filledFraction;
    public ref float ImgCropX => ref cropX;
    public ref float ImgCropY => ref cropY;
    public ref float ImgCropWidth => ref cropWidth;
    public ref float ImgCropHeight => ref cropHeight;
    public ref float minPrograssValue => ref MinProgress;
    public ref float maxPrograssValue => ref MaxProgress;
    public ref Rect mirroredRect => ref pictureArea;
    public Rect getFillerdimensions() => GetFillerArea();
    public Rect getContainerDimensions() => GetContainerArea();
    /// <summary>
    /// The container comes first. Both parameters have the same type, so the compiler won't notice
    /// if they are swapped.
    /// </summary>
    public void setDimensions(Rect containerDimension, Rect fillerDimension) => SetAreas(containerDimension, fillerDimension);
    public void draw(float curPrograss) => Draw(curPrograss);
}

/*
 * Exposes the fields of a progress bar by reference and forwards the calls that set its areas and
 * draw it. A write to one of the ref properties changes the bar's own field directly, and nothing
 * here checks the value or adapts related fields.
 */
using Engine;
namespace Game;

public sealed partial class QEL_PrograssBar
{
    public bool isLeftToRight;

    // ---- shell/immediate/QEL_PrograssBar.cs

    public ref float containerX => ref ContainerX;
    public ref float containerY => ref ContainerY;
    public ref float containerWidth => ref ContainerWidth;
    public ref float containerHeight => ref ContainerHeight;
    public ref float fillerX => ref FillerX;
    public ref float fillerY => ref FillerY;
    public ref float fillerCurWidth => ref FillerWidth;
    public ref float fillerCurHeight => ref FillerHeight;
    /// <summary>
    /// The Initial_ properties refer to other variables than fillerX, fillerY and the current
    /// sizes, so changing the current filler leaves the full one as it was.
    /// </summary>
    public ref float Initial_fillerWidth => ref FullFillerWidth;
    public ref float Initial_fillerX => ref FullFillerX;
    public ref float Initial_fillerHeight => ref FullFillerHeight;
    public ref float Initial_fillerY => ref FullFillerY;
    public ref Picture? containerTexture => ref ContainerPicture;
    public ref Picture? fillerTexture => ref FillerPicture;
    public ref int fill_dir => ref Direction;
    public ref float curPrograssVal => ref Progress;
    public ref float totPrograssVal => ref TotalProgress;
    public ref float ratio => ref FilledFraction;
    public ref float ImgCropX => ref CropX;
    public ref float ImgCropY => ref CropY;
    public ref float ImgCropWidth => ref CropWidth;
    public ref float ImgCropHeight => ref CropHeight;
    public ref float minPrograssValue => ref MinProgress;
    public ref float maxPrograssValue => ref MaxProgress;
    public ref Rect mirroredRect => ref PictureArea;
    public Rect getFillerdimensions() => GetFillerArea();
    public Rect getContainerDimensions() => GetContainerArea();
    /// <summary>
    /// Both arguments are a Rect, so the compiler doesn't notice if they are swapped: the container
    /// comes first.
    /// </summary>
    public void setDimensions(Rect containerDimension, Rect fillerDimension) => SetAreas(containerDimension, fillerDimension);
    public void draw(float curPrograss) => Draw(curPrograss);
}

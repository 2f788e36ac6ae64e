using Engine;
namespace Game;

public sealed class QEL_SpriteAnim;

public sealed partial class SpriteAnimation
{
    public int getFramNumber() => FrameIndex;

    /// <summary>True shows and plays the animation. False hides it and stops at the current picture.</summary>
    public void setStop(bool flag) => IsVisible = flag;

    // ---- shell/immediate/SpriteAnimation.cs

    public ref float cropX => ref FrameX;
    public ref float cropY => ref FrameY;
    public ref float cropWidth => ref FrameWidth;
    public ref float cropHeight => ref FrameHeight;
    public ref float imgX => ref X;
    public ref float imgY => ref Y;
    public ref float imgWidth => ref Width;
    public ref float imgHeigth => ref Height;
    public ref int framenumber => ref FrameIndex;
    public ref int nColumnCount => ref ColumnCount;
    public ref int nRowCount => ref RowCount;
    public ref float frameTime => ref FrameProgress;
    public ref float fTotAnimTime => ref DurationSeconds;
    public ref Picture? pSpriteImg => ref Picture;
    public ref bool bShowAnim => ref IsVisible;
    public void draw() => Draw();
    public Rect getDimension() => GetArea();
}

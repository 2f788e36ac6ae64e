using Engine;
namespace Game;

public sealed class QEL_SpriteAnim;

public sealed partial class SpriteAnimation
{
    public int getFramNumber() => frameIndex;

    /// <summary>True shows and plays the animation. False hides it and stops at the current picture.</summary>
    public void setStop(bool flag) => isVisible = flag;

    // ---- shell/immediate/SpriteAnimation.cs

    public ref float cropX => ref frameX;
    public ref float cropY => ref frameY;
    public ref float cropWidth => ref frameWidth;
    public ref float cropHeight => ref frameHeight;
    public ref float imgX => ref x;
    public ref float imgY => ref y;
    public ref float imgWidth => ref width;
    public ref float imgHeigth => ref height;
    public ref int framenumber => ref frameIndex;
    public ref int nColumnCount => ref columnCount;
    public ref int nRowCount => ref rowCount;
    public ref float frameTime => ref frameProgress;
    public ref float fTotAnimTime => ref durationSeconds;
    public ref Picture? pSpriteImg => ref picture;
    public ref bool bShowAnim => ref isVisible;
    public void draw() => Draw();
    public Rect getDimension() => GetArea();
}

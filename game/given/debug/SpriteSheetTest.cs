/*
 * Gives second names to the values of the sprite sheet test: the picture's place and size, the
 * frame's cutout and the progress of the animation.
 */
namespace Game;

public partial class SpriteSheetTest
{
    // ---- debug/TestScenes.cs

    public static ref string goblin => ref picturePath;
    /// <summary>
    /// Belongs to one instance, whereas the picture path is static and shared.
    /// </summary>
    public ref PictureDrawer pQel_Textures => ref Pictures;
    public ref float imgX => ref X;
    public ref float imgY => ref Y;
    public ref float imgWidth => ref Width;
    public ref float imgHeigth => ref Height;
    public ref float cropX => ref FrameX;
    public ref float cropY => ref FrameY;
    public ref float cropWidth => ref FrameWidth;
    public ref float cropHeight => ref FrameHeight;
    public ref float frameTime => ref FrameProgress;
    public ref int framenumber => ref FrameIndex;
}

using System.Runtime.CompilerServices;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

public static class GivenSpriteSheetTest
{
    extension(SpriteSheetTest test)
    {
        // ---- debug/TestScenes.cs

        public static ref string goblin => ref Private.picturePath();
        public ref PictureDrawer pQel_Textures => ref test.Pictures;
        public ref float imgX => ref test.X;
        public ref float imgY => ref test.Y;
        public ref float imgWidth => ref test.Width;
        public ref float imgHeigth => ref test.Height;
        public ref float cropX => ref test.FrameX;
        public ref float cropY => ref test.FrameY;
        public ref float cropWidth => ref test.FrameWidth;
        public ref float cropHeight => ref test.FrameHeight;
        public ref float frameTime => ref test.FrameProgress;
        public ref int framenumber => ref test.FrameIndex;
    }

    private static class Private
    {
        [UnsafeAccessor(StaticField)] public static extern ref string picturePath(SpriteSheetTest? type = null);
    }
}

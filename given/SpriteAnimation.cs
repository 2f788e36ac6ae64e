/*
 * Offers the private state of a SpriteAnimation under a second set of names. The properties return
 * refs to the fields, so a write through them takes effect in the animation without any setter.
 * The UnsafeAccessor methods in Private do the access, and the runtime finds their targets by name
 * and type. No state is kept here.
 */
using System.Runtime.CompilerServices;
using Engine;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

public sealed class QEL_SpriteAnim;

public static class GivenSpriteAnimation
{
    extension(SpriteAnimation animation)
    {
        // Returns a copy of the index. The property framenumber gives a ref to the same field, for
        // callers that want to change it.
        public int getFramNumber() => Private.frameIndex(animation);

        /// <summary>True shows and plays the animation. False hides it and stops at the current picture.</summary>
        public void setStop(bool flag) => Private.isVisible(animation) = flag;

        // ---- screens/common/immediate/SpriteAnimation.cs

        public ref float cropX => ref Private.frameX(animation);
        public ref float cropY => ref Private.frameY(animation);
        public ref float cropWidth => ref Private.frameWidth(animation);
        public ref float cropHeight => ref Private.frameHeight(animation);
        public ref float imgX => ref Private.x(animation);
        public ref float imgY => ref Private.y(animation);
        public ref float imgWidth => ref Private.width(animation);
        public ref float imgHeigth => ref Private.height(animation);
        // A write changes this field alone: the progress in frameTime stays as it was.
        public ref int framenumber => ref Private.frameIndex(animation);
        public ref int nColumnCount => ref Private.columnCount(animation);
        public ref int nRowCount => ref Private.rowCount(animation);
        // Stands for the progress within the animation, not for a length of time. The duration in
        // seconds is fTotAnimTime.
        public ref float frameTime => ref Private.frameProgress(animation);
        public ref float fTotAnimTime => ref Private.durationSeconds(animation);
        public ref Picture? pSpriteImg => ref Private.picture(animation);
        // The same field that setStop writes, so either one shows or hides the animation.
        public ref bool bShowAnim => ref Private.isVisible(animation);
        public void draw() => animation.Draw();
        // The rectangle is the result of a method, not a ref to a field. To move or resize the
        // animation, write to imgX, imgY, imgWidth and imgHeigth.
        public Rect getDimension() => Private.GetArea(animation);
    }

    private static class Private
    {
        /// <summary>
        /// Without a Name, the accessor looks for a field called exactly like the method, so these
        /// methods must be renamed together with the fields of SpriteAnimation. The compiler
        /// doesn't notice a mismatch.
        /// </summary>
        [UnsafeAccessor(Field)] public static extern ref int columnCount(SpriteAnimation owner);
        [UnsafeAccessor(Field)] public static extern ref float durationSeconds(SpriteAnimation owner);
        [UnsafeAccessor(Field)] public static extern ref float frameHeight(SpriteAnimation owner);
        [UnsafeAccessor(Field)] public static extern ref int frameIndex(SpriteAnimation owner);
        [UnsafeAccessor(Field)] public static extern ref float frameProgress(SpriteAnimation owner);
        [UnsafeAccessor(Field)] public static extern ref float frameWidth(SpriteAnimation owner);
        [UnsafeAccessor(Field)] public static extern ref float frameX(SpriteAnimation owner);
        [UnsafeAccessor(Field)] public static extern ref float frameY(SpriteAnimation owner);
        [UnsafeAccessor(Method)] public static extern Rect GetArea(SpriteAnimation owner);
        [UnsafeAccessor(Field)] public static extern ref float height(SpriteAnimation owner);
        [UnsafeAccessor(Field)] public static extern ref bool isVisible(SpriteAnimation owner);
        [UnsafeAccessor(Field)] public static extern ref Picture? picture(SpriteAnimation owner);
        [UnsafeAccessor(Field)] public static extern ref int rowCount(SpriteAnimation owner);
        [UnsafeAccessor(Field)] public static extern ref float width(SpriteAnimation owner);
        [UnsafeAccessor(Field)] public static extern ref float x(SpriteAnimation owner);
        [UnsafeAccessor(Field)] public static extern ref float y(SpriteAnimation owner);
    }
}

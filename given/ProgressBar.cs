/*
 * Offers the fields and methods of ProgressBar under a second set of names, public and private
 * ones alike. Almost all members are refs or calls that go straight to the bar, so no second copy
 * of its state exists to fall out of step. The exception is isLeftToRight, which is kept beside
 * the bar in a weak table and created on first use.
 */
using System.Runtime.CompilerServices;
using Engine;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

public static class GivenProgressBar
{
    extension(ProgressBar bar)
    {
        // Lives in State, not in the bar, so the bar's own methods cannot see it. It is false
        // until set.
        public ref bool isLeftToRight => ref GetState(bar).isLeftToRight;

        // ---- screens/common/immediate/ProgressBar.cs

        public ref float containerX => ref bar.ContainerX;
        public ref float containerY => ref bar.ContainerY;
        public ref float containerWidth => ref bar.ContainerWidth;
        public ref float containerHeight => ref bar.ContainerHeight;
        public ref float fillerX => ref bar.FillerX;
        public ref float fillerY => ref bar.FillerY;
        // The current filler size, separate from the full size exposed by the Initial members.
        // Writing either one does not recalculate the other.
        public ref float fillerCurWidth => ref Private.fillerWidth(bar);
        public ref float fillerCurHeight => ref Private.fillerHeight(bar);
        public ref float Initial_fillerWidth => ref Private.fullFillerWidth(bar);
        public ref float Initial_fillerX => ref Private.fullFillerX(bar);
        public ref float Initial_fillerHeight => ref Private.fullFillerHeight(bar);
        public ref float Initial_fillerY => ref Private.fullFillerY(bar);
        // The ref allows null to be assigned, which leaves the bar without a container picture.
        public ref Picture? containerTexture => ref Private.containerPicture(bar);
        public ref Picture? fillerTexture => ref Private.fillerPicture(bar);
        public ref int fill_dir => ref bar.GrowthDirection;
        public ref float curPrograssVal => ref bar.Progress;
        // Changing this or curPrograssVal does not by itself update ratio, which is a field of its
        // own and not calculated on reading.
        public ref float totPrograssVal => ref Private.progressOfFullBar(bar);
        public ref float ratio => ref Private.filledFraction(bar);
        public ref float ImgCropX => ref Private.cropX(bar);
        public ref float ImgCropY => ref Private.cropY(bar);
        public ref float ImgCropWidth => ref Private.cropWidth(bar);
        public ref float ImgCropHeight => ref Private.cropHeight(bar);
        public ref float minPrograssValue => ref bar.MinProgress;
        public ref float maxPrograssValue => ref bar.MaxProgress;
        // A whole rectangle, stored apart from the four ImgCrop values; a write to one is not
        // carried over to the other.
        public ref Rect mirroredRect => ref Private.pictureCrop(bar);
        public Rect getFillerdimensions() => bar.GetFillerArea();
        public Rect getContainerDimensions() => bar.GetContainerArea();
        // Both arguments have the same type, so swapping container and filler would compile
        // unnoticed; the container comes first.
        public void setDimensions(Rect containerDimension, Rect fillerDimension) => Private.SetAreas(bar, containerDimension, fillerDimension);
        public void draw(float curPrograss) => bar.Draw(curPrograss);
    }

    /// <summary>
    /// Must be a class with a parameterless constructor: the weak table holds only reference types,
    /// and GetOrCreateValue creates the instance itself. It also lets the getter return a ref to
    /// the field.
    /// </summary>
    private sealed class State
    {
        public bool isLeftToRight;
    }

    /// <summary>
    /// Keys are compared by reference and held weakly, so an entry belongs to one bar instance and
    /// does not keep that bar alive. A normal dictionary would hold every bar used until it was
    /// removed.
    /// </summary>
    private static readonly ConditionalWeakTable<ProgressBar, State> states = [];
    /// <summary>
    /// Adds an entry if the bar has none, even when the caller only reads. Later calls return the
    /// same State, so a value written earlier is found again.
    /// </summary>
    private static State GetState(ProgressBar bar) => states.GetOrCreateValue(bar);

    private static class Private
    {
        /// <summary>
        /// Field accessors without a Name use the method name as the field name, so these must
        /// match the fields of ProgressBar exactly, including case.
        /// </summary>
        [UnsafeAccessor(Field)] public static extern ref Picture? containerPicture(ProgressBar owner);
        [UnsafeAccessor(Field)] public static extern ref float cropHeight(ProgressBar owner);
        [UnsafeAccessor(Field)] public static extern ref float cropWidth(ProgressBar owner);
        [UnsafeAccessor(Field)] public static extern ref float cropX(ProgressBar owner);
        [UnsafeAccessor(Field)] public static extern ref float cropY(ProgressBar owner);
        [UnsafeAccessor(Field)] public static extern ref float filledFraction(ProgressBar owner);
        [UnsafeAccessor(Field)] public static extern ref float fillerHeight(ProgressBar owner);
        [UnsafeAccessor(Field)] public static extern ref Picture? fillerPicture(ProgressBar owner);
        [UnsafeAccessor(Field)] public static extern ref float fillerWidth(ProgressBar owner);
        [UnsafeAccessor(Field)] public static extern ref float fullFillerHeight(ProgressBar owner);
        [UnsafeAccessor(Field)] public static extern ref float fullFillerWidth(ProgressBar owner);
        [UnsafeAccessor(Field)] public static extern ref float fullFillerX(ProgressBar owner);
        [UnsafeAccessor(Field)] public static extern ref float fullFillerY(ProgressBar owner);
        [UnsafeAccessor(Field)] public static extern ref Rect pictureCrop(ProgressBar owner);
        /// <summary>
        /// Methods are matched by parameter types as well as by name, so a changed signature in
        /// ProgressBar must be repeated here.
        /// </summary>
        [UnsafeAccessor(Method)] public static extern void SetAreas(ProgressBar owner, Rect containerArea, Rect fillerArea);
        [UnsafeAccessor(Field)] public static extern ref float progressOfFullBar(ProgressBar owner);
    }
}

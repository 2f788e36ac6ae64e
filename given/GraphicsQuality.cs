/*
 * Hands out references to the private measuring state of GraphicsQuality, so that a caller can
 * read it or put it into a chosen state. The properties of the extension forward to the accessors
 * in Private, which find the fields by name when the program runs.
 */
using System.Runtime.CompilerServices;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

internal static class GivenGraphicsQuality
{
    extension(GraphicsQuality quality)
    {
        internal ref bool IsFrameRateMeasuredState => ref Private.IsFrameRateMeasured(quality);
        internal ref QualityLevel QualityState => ref Private.ChosenQuality(quality);
        internal ref bool IsFirstQualityPending => ref Private.isFirstQualityPending(quality);
        internal ref float FirstMeasurementStartTime => ref Private.homeScreenMeasurementStartTime(quality);
        internal ref int FirstMeasurementFrameCount => ref Private.homeScreenMeasurementFrameCount(quality);
        // The sum and the number of samples belong together: whoever sets one has to set the
        // other, or an average taken from them is wrong.
        internal ref float FrameRateSum => ref Private.frameRateSum(quality);
        internal ref int FrameRateSampleCount => ref Private.frameRateSampleCount(quality);
    }

    private static class Private
    {
        [UnsafeAccessor(Field)] public static extern ref int homeScreenMeasurementFrameCount(GraphicsQuality owner);
        [UnsafeAccessor(Field)] public static extern ref float homeScreenMeasurementStartTime(GraphicsQuality owner);
        [UnsafeAccessor(Field)] public static extern ref int frameRateSampleCount(GraphicsQuality owner);
        [UnsafeAccessor(Field)] public static extern ref float frameRateSum(GraphicsQuality owner);
        [UnsafeAccessor(Field)] public static extern ref bool isFirstQualityPending(GraphicsQuality owner);
        /// <summary>
        /// An automatic property has no field with its own name, so the accessor gives the name
        /// that the compiler forms from the property.
        /// </summary>
        [UnsafeAccessor(Field, Name = "<IsFrameRateMeasured>k__BackingField")]
        public static extern ref bool IsFrameRateMeasured(GraphicsQuality owner);
        [UnsafeAccessor(Field, Name = "<ChosenQuality>k__BackingField")] public static extern ref QualityLevel ChosenQuality(GraphicsQuality owner);
    }
}

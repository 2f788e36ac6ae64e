/*
 * Exposes the frame rate and quality state by reference, so members elsewhere can read and write
 * these fields as if they were their own. No check or recalculation runs on a write, so related
 * values must be kept consistent by whoever changes them.
 */
namespace Game;

// The state to which the given members of the hero forward.
internal sealed partial class GraphicsQuality
{
    internal ref string pFps => ref frameRateText;
    internal ref string pSpdParams => ref qualityText;
    internal ref bool IsFrameRateMeasuredState => ref isFrameRateMeasured;
    internal ref int LowQualityFrameRate => ref lowQualityFrameRate;
    internal ref int MediumQualityFrameRate => ref mediumQualityFrameRate;
    internal ref float MinViewDistance => ref minViewDistance;
    internal ref float MaxViewDistance => ref maxViewDistance;
    internal ref float ViewDistance => ref viewDistance;
    internal ref int TargetFrameRateState => ref targetFrameRate;
    internal ref QualityLevel QualityState => ref quality;
    /// <summary>
    /// Separate storage from QualityState: writing either one leaves the other as it was.
    /// </summary>
    internal ref QualityLevel AppliedQuality => ref appliedQuality;
    internal ref bool IsFirstQualityPending => ref isFirstQualityPending;
    internal ref float FirstMeasurementStartTime => ref firstMeasurementStartTime;
    internal ref int FirstMeasurementFrameCount => ref firstMeasurementFrameCount;
    internal ref float QualityStartTime => ref qualityStartTime;
    internal ref int FrameCount => ref frameCount;
    internal ref double FrameRate => ref frameRate;
    internal ref float FrameRateSum => ref frameRateSum;
    internal ref int FrameRateSampleCount => ref frameRateSampleCount;
    /// <summary>
    /// A ref return must match its field's type exactly, so this is double while
    /// FirstMeasurementStartTime and QualityStartTime are float.
    /// </summary>
    internal ref double FrameRateMeasurementStartTime => ref frameRateMeasurementStartTime;
}

namespace Engine;

/// <summary>
/// Dynamic resolution for software rendering: draws the town with as many pixels as the requested frame rate allows. It starts with the lowest
/// resolution, so that the game doesn't leave out details because of a slow first second.
/// </summary>
public sealed class DynamicResolution
{
    // Fractions of the window's width and height.
    private static readonly float[] resolutionScales = [0.65f, 0.8f, 1];

    // The number of slow frames after which the resolution is reduced, and of fast frames after which it is raised. The required number of fast
    // frames doubles after each reduction, so that the resolution doesn't change all the time.
    private const int RequiredSlowFrames = 10, MinRequiredFastFrames = 15, MaxRequiredFastFrames = 1200;

    // The frame time grows by this power of the resolution scale. The number of pixels grows by its square, but a frame contains other work too.
    private const double FrameDurationExponent = 1.5, MaxExpectedFrameTimeFraction = 0.95;

    private int resolutionScaleIndex, slowFrameCount, fastFrameCount, requiredFastFrames = MinRequiredFastFrames;
    private double lastAllowedFrameSeconds;

    /// <summary>The resolution in which the town is drawn, as a fraction of the window's width and height.</summary>
    public float ResolutionScale => resolutionScales[resolutionScaleIndex];

    /// <summary>Raises or lowers the resolution, depending on the duration of the last frames.</summary>
    /// <param name="frameSeconds">The duration of the last frame.</param>
    /// <param name="allowedFrameSeconds">The duration that a frame may have.</param>
    public void AdaptToFrameDuration(double frameSeconds, double allowedFrameSeconds)
    {
        if (lastAllowedFrameSeconds != allowedFrameSeconds)
        {
            lastAllowedFrameSeconds = allowedFrameSeconds;
            requiredFastFrames = MinRequiredFastFrames;
        }
        slowFrameCount = frameSeconds > allowedFrameSeconds ? slowFrameCount + 1 : Math.Max(0, slowFrameCount - 1);
        fastFrameCount = WouldBeFastWithMorePixels(frameSeconds, allowedFrameSeconds) ? fastFrameCount + 1 : Math.Max(0, fastFrameCount - 1);
        if (slowFrameCount >= RequiredSlowFrames && resolutionScaleIndex > 0)
        {
            resolutionScaleIndex--;
            requiredFastFrames = Math.Min(2 * requiredFastFrames, MaxRequiredFastFrames);
        }
        else if (fastFrameCount >= requiredFastFrames) resolutionScaleIndex++;
        else return;
        slowFrameCount = fastFrameCount = 0;
    }

    private bool WouldBeFastWithMorePixels(double frameSeconds, double allowedFrameSeconds)
    {
        if (resolutionScaleIndex + 1 == resolutionScales.Length) return false;
        return frameSeconds * Math.Pow(resolutionScales[resolutionScaleIndex + 1] / ResolutionScale, FrameDurationExponent)
            < allowedFrameSeconds * MaxExpectedFrameTimeFraction;
    }
}

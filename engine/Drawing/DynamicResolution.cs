namespace Engine;

/// <summary>
/// Dynamic resolution for software rendering: draws the town with as many pixels as the requested frame rate allows. It starts with the lowest
/// resolution. Otherwise the first second would be slow, and the game's GraphicsQuality would leave out parts of the town.
/// </summary>
public sealed class DynamicResolution
{
    // Fractions of the window's width and height.
    private static readonly float[] resolutionScales = [0.65f, 0.8f, 1];

    // The number of slow frames after which the resolution is reduced, and of fast frames after which it is raised. The required number of fast
    // frames doubles after each reduction, so that the resolution doesn't change all the time.
    private const int SlowFramesBeforeReduction = 10, MinFastFramesBeforeIncrease = 15, MaxFastFramesBeforeIncrease = 1200;

    // The frame time grows by this power of the resolution scale. The number of pixels grows by its square, but a frame contains other work too.
    private const double FrameTimeGrowthExponent = 1.5, MaxExpectedFrameTimeFraction = 0.95;

    private int resolutionScaleIndex, slowFrameCount, fastFrameCount, fastFramesBeforeIncrease = MinFastFramesBeforeIncrease;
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
            fastFramesBeforeIncrease = MinFastFramesBeforeIncrease;
        }
        slowFrameCount = frameSeconds > allowedFrameSeconds ? slowFrameCount + 1 : Math.Max(0, slowFrameCount - 1);
        fastFrameCount = WouldBeFastWithMorePixels(frameSeconds, allowedFrameSeconds) ? fastFrameCount + 1 : Math.Max(0, fastFrameCount - 1);
        if (slowFrameCount >= SlowFramesBeforeReduction && resolutionScaleIndex > 0)
        {
            resolutionScaleIndex--;
            fastFramesBeforeIncrease = Math.Min(2 * fastFramesBeforeIncrease, MaxFastFramesBeforeIncrease);
        }
        else if (fastFrameCount >= fastFramesBeforeIncrease) resolutionScaleIndex++;
        else return;
        slowFrameCount = fastFrameCount = 0;
    }

    private bool WouldBeFastWithMorePixels(double frameSeconds, double allowedFrameSeconds)
    {
        if (resolutionScaleIndex + 1 == resolutionScales.Length) return false;
        return frameSeconds * Math.Pow(resolutionScales[resolutionScaleIndex + 1] / ResolutionScale, FrameTimeGrowthExponent)
            < allowedFrameSeconds * MaxExpectedFrameTimeFraction;
    }
}

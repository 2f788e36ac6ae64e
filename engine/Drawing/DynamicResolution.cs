namespace Engine;

/// <summary>
/// Dynamic resolution for machines on which the processor draws: the town is drawn with as many pixels as the requested frame rate allows.
/// It begins with the fewest, because the game judges the machine by its first second, and would leave out details before the resolution is reduced.
/// </summary>
public sealed class DynamicResolution
{
    // Fractions of the window's width and height.
    private static readonly float[] resolutionScales = [0.65f, 0.8f, 1];

    // How many slow frames reduce the resolution, and how many fast frames raise it. After each reduction, twice as many fast frames are required, so
    // that the resolution doesn't change all the time.
    private const int RequiredSlowFrames = 10, MinRequiredFastFrames = 15, MaxRequiredFastFrames = 1200;

    // The duration of a frame grows by this power of the resolution. The number of pixels grows by its square, but a frame contains other work too.
    private const double DurationExponent = 1.5, MaxFrameTimeFraction = 0.95;

    private int scaleIndex, slowFrameCount, fastFrameCount, requiredFastFrames = MinRequiredFastFrames;
    private double lastAllowedSeconds;

    /// <summary>The fraction of the window's width and height with which the town is drawn.</summary>
    public float ResolutionScale => resolutionScales[scaleIndex];

    /// <summary>Adapts the resolution to the duration of the last frames.</summary>
    /// <param name="frameSeconds">The duration of the last frame.</param>
    /// <param name="allowedSeconds">The duration that a frame may have.</param>
    public void AdaptToFrameDuration(double frameSeconds, double allowedSeconds)
    {
        if (lastAllowedSeconds != allowedSeconds)
        {
            lastAllowedSeconds = allowedSeconds;
            requiredFastFrames = MinRequiredFastFrames;
        }
        slowFrameCount = frameSeconds > allowedSeconds ? slowFrameCount + 1 : Math.Max(0, slowFrameCount - 1);
        fastFrameCount = WouldBeFastWithMorePixels(frameSeconds, allowedSeconds) ? fastFrameCount + 1 : Math.Max(0, fastFrameCount - 1);
        if (slowFrameCount >= RequiredSlowFrames && scaleIndex > 0)
        {
            scaleIndex--;
            requiredFastFrames = Math.Min(2 * requiredFastFrames, MaxRequiredFastFrames);
        }
        else if (fastFrameCount >= requiredFastFrames) scaleIndex++;
        else return;
        slowFrameCount = fastFrameCount = 0;
    }

    private bool WouldBeFastWithMorePixels(double frameSeconds, double allowedSeconds)
    {
        if (scaleIndex + 1 == resolutionScales.Length) return false;
        return frameSeconds * Math.Pow(resolutionScales[scaleIndex + 1] / ResolutionScale, DurationExponent) < allowedSeconds * MaxFrameTimeFraction;
    }
}

namespace Engine;

/// <summary>
/// Dynamic resolution for machines on which the processor draws: the town is drawn with as many pixels as the requested frame rate allows.
/// It begins with the fewest, because the game judges the machine by its first second, and would leave out details before the resolution is reduced.
/// </summary>
public sealed class DynamicResolution
{
    // Fractions of the window's width and height.
    private static readonly float[] resolutionScales = [0.65f, 0.8f, 1];

    // Numbers of frames. A single slow frame changes nothing. After each reduction, more fast frames are needed to raise the resolution again, so
    // that it doesn't change all the time.
    private const int FramesToReduce = 10, MinFramesToRaise = 15, MaxFramesToRaise = 1200;

    // The duration of a frame grows by this power of the resolution. The number of pixels grows by its square, but a frame contains other work too.
    private const double DurationExponent = 1.5, MaxLoad = 0.95;

    private int step, slowFrameCount, fastFrameCount, framesToRaise = MinFramesToRaise;
    private double lastAllowedSeconds;

    /// <summary>The fraction of the window's width and height with which the town is drawn.</summary>
    public float Share => resolutionScales[step];

    /// <summary>Adapts the resolution to the duration of the last frames.</summary>
    /// <param name="seconds">The duration of the last frame.</param>
    /// <param name="allowed">The duration that a frame may have.</param>
    public void AddFrameDuration(double seconds, double allowed)
    {
        if (lastAllowedSeconds != allowed)
        {
            lastAllowedSeconds = allowed;
            framesToRaise = MinFramesToRaise;
        }
        slowFrameCount = seconds > allowed ? slowFrameCount + 1 : Math.Max(0, slowFrameCount - 1);
        fastFrameCount = WouldBeFastWithMorePixels(seconds, allowed) ? fastFrameCount + 1 : Math.Max(0, fastFrameCount - 1);
        if (slowFrameCount >= FramesToReduce && step > 0)
        {
            step--;
            framesToRaise = Math.Min(2 * framesToRaise, MaxFramesToRaise);
        }
        else if (fastFrameCount >= framesToRaise) step++;
        else return;
        slowFrameCount = fastFrameCount = 0;
    }

    private bool WouldBeFastWithMorePixels(double seconds, double allowed)
    {
        if (step + 1 == resolutionScales.Length) return false;
        return seconds * Math.Pow(resolutionScales[step + 1] / Share, DurationExponent) < allowed * MaxLoad;
    }
}

namespace Engine;

/// <summary>
/// Dynamic resolution for software rendering: draws the town with as many pixels as the requested frame rate allows. It starts with the lowest
/// resolution. Otherwise the first second would be slow, and the game's GraphicsQuality would leave out parts of the town.
/// </summary>
public sealed class DynamicResolution
{
    // A frame is fast below FastFrameTime and slow above SlowFrameTime. Both are fractions of the allowed time. More pixels take longer, so a higher resolution
    // needs some time in reserve. The lowest resolution looks blurred, so the game only returns to it if frames clearly take too long for half a second.
    private static readonly Step[] steps =
    [
        new(0.5f, FastFrameTime: 0.85, SlowFrameTime: double.PositiveInfinity, SlowFramesBeforeReduction: 1),
        new(0.65f, FastFrameTime: 0.7, SlowFrameTime: 1.2, SlowFramesBeforeReduction: 30),
        new(0.8f, FastFrameTime: 0.68, SlowFrameTime: 1, SlowFramesBeforeReduction: 10),
        new(1, FastFrameTime: 0, SlowFrameTime: 1, SlowFramesBeforeReduction: 10),
    ];

    // The number of fast frames after which the resolution is raised. It doubles after each reduction, so that the resolution doesn't change all the time.
    // But the town must not stay blurred for long after a short slow moment, so the lowest resolution has a smaller maximum.
    private const int MinFastFramesBeforeIncrease = 15, MaxFastFramesBeforeIncrease = 1200, MaxFastFramesAtLowestResolution = 60;

    private int stepIndex, slowFrameCount, fastFrameCount, fastFramesBeforeIncrease = MinFastFramesBeforeIncrease;
    private double lastAllowedFrameSeconds;

    /// <summary>The resolution in which the town is drawn, as a fraction of the window's width and height.</summary>
    public float ResolutionScale => steps[stepIndex].ResolutionScale;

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
        Step step = steps[stepIndex];
        double frameTime = frameSeconds / allowedFrameSeconds;
        slowFrameCount = frameTime > step.SlowFrameTime ? slowFrameCount + 1 : Math.Max(0, slowFrameCount - 1);
        fastFrameCount = frameTime < step.FastFrameTime ? fastFrameCount + 1 : Math.Max(0, fastFrameCount - 1);
        if (slowFrameCount >= step.SlowFramesBeforeReduction)
        {
            stepIndex--;
            fastFramesBeforeIncrease = Math.Min(
                2 * fastFramesBeforeIncrease, stepIndex == 0 ? MaxFastFramesAtLowestResolution : MaxFastFramesBeforeIncrease);
        }
        else if (fastFrameCount >= fastFramesBeforeIncrease) stepIndex++;
        else return;
        slowFrameCount = fastFrameCount = 0;
    }

    private readonly record struct Step(float ResolutionScale, double FastFrameTime, double SlowFrameTime, int SlowFramesBeforeReduction);
}

namespace Engine;

/// <summary>
/// Smooths the real duration of each frame. The measured duration varies a little, which would make movements uneven, so small differences
/// are distributed over the next frames. No time is lost in the long run, whatever the frame rate.
/// </summary>
public sealed class FrameTimeSmoother
{
    private const int AveragedFrameCount = 16;

    private double averageFrameSeconds, pendingCorrectionSeconds;

    /// <summary>
    /// Returns for how many refreshes of the screen a frame stays visible if the game requests this frame rate. The result is rounded down, because
    /// otherwise some frames would stay longer than others, which looks like judder. If the game requests 60 frames a second, it gets 72 at 144 Hz.
    /// </summary>
    public static int GetRefreshesPerFrame(int refreshRate, int frameRate)
    {
        const double tolerance = 0.05; // 59 Hz counts as 60 Hz
        return Math.Max(1, (int)((double)refreshRate / frameRate + tolerance));
    }

    /// <summary>Returns how many seconds after the beginning of a frame the next one may begin.</summary>
    /// <param name="refreshRate">The refresh rate of the screen in Hz, or 0 if it is unknown or drawing doesn't wait for the screen.</param>
    /// <param name="frameRate">The frame rate that the game requests.</param>
    public static double GetFrameInterval(int refreshRate, int frameRate)
    {
        if (refreshRate <= 0) return 1.0 / frameRate;
        // Windows rounds refresh rates down, for example from 59.94 to 59 Hz and from 143.86 to 143 Hz. With the rounded rate, the game would wait too
        // long for each frame, and miss a refresh every second.
        if ((refreshRate + 1) % 15 == 0 || (refreshRate + 1) % 24 == 0) refreshRate++;
        return (double)GetRefreshesPerFrame(refreshRate, frameRate) / refreshRate;
    }

    /// <summary>Returns the smoothed duration of a frame, in real seconds.</summary>
    /// <param name="measuredSeconds">The seconds since the beginning of the previous frame.</param>
    public double SmoothFrameTime(double measuredSeconds)
    {
        if (Math.Abs(measuredSeconds - averageFrameSeconds) > averageFrameSeconds / 4)
        {
            averageFrameSeconds = measuredSeconds;
            return measuredSeconds;
        }
        averageFrameSeconds += (measuredSeconds - averageFrameSeconds) / AveragedFrameCount;
        pendingCorrectionSeconds += measuredSeconds - averageFrameSeconds;
        // A large difference is distributed faster. Otherwise the game would run too slowly on a computer that slows down again and again.
        double maxCorrection = Math.Max(averageFrameSeconds / 50, Math.Abs(pendingCorrectionSeconds) / AveragedFrameCount);
        double correction = Math.Clamp(pendingCorrectionSeconds, -maxCorrection, maxCorrection);
        pendingCorrectionSeconds -= correction;
        return averageFrameSeconds + correction;
    }
}

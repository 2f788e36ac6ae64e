namespace Engine;

/// <summary>
/// Smooths the measured frame durations, because their small variations would make movements uneven. The differences are distributed over the next
/// frames, so that no time is lost.
/// </summary>
public sealed class FrameTimeSmoother
{
    private const int AveragedFrameCount = 16;

    private double averageFrameSeconds, pendingCorrectionSeconds;

    /// <summary>
    /// Returns how many screen refreshes each frame lasts. The number is rounded down to an integer, because frames of different duration would look
    /// like judder. Example: on a 144 Hz screen, 60 requested frames a second become 72.
    /// </summary>
    public static int GetRefreshesPerFrame(int refreshRate, int requestedFrameRate)
    {
        const double tolerance = 0.05; // 59 Hz counts as 60 Hz
        return Math.Max(1, (int)((double)refreshRate / requestedFrameRate + tolerance));
    }

    /// <summary>Returns the minimum time between the beginnings of two frames, in seconds.</summary>
    /// <param name="refreshRate">The refresh rate of the screen in Hz, or 0 if it is unknown or drawing doesn't wait for the screen.</param>
    /// <param name="requestedFrameRate">The frame rate that the game requests.</param>
    public static double GetFrameIntervalSeconds(int refreshRate, int requestedFrameRate)
    {
        if (refreshRate <= 0) return 1.0 / requestedFrameRate;
        // Windows rounds refresh rates down, for example from 59.94 to 59 Hz and from 143.86 to 143 Hz. With the rounded rate, the game would miss a
        // refresh every second.
        if ((refreshRate + 1) % 15 == 0 || (refreshRate + 1) % 24 == 0) refreshRate++;
        return (double)GetRefreshesPerFrame(refreshRate, requestedFrameRate) / refreshRate;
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
        // Large differences are distributed faster. Otherwise the game would run too slowly on a computer with frequent slow frames.
        double maxCorrection = Math.Max(averageFrameSeconds / 50, Math.Abs(pendingCorrectionSeconds) / AveragedFrameCount);
        double correction = Math.Clamp(pendingCorrectionSeconds, -maxCorrection, maxCorrection);
        pendingCorrectionSeconds -= correction;
        return averageFrameSeconds + correction;
    }
}

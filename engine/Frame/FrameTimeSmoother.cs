namespace Engine;

/// <summary>
/// Smooths the real duration of each frame. The measured duration varies a little, which would make movements uneven, so small differences
/// are distributed over the next frames. No time is lost in the long run, whatever the frame rate.
/// </summary>
public sealed class FrameTimeSmoother
{
    private const int AveragedFrames = 16;

    private double averageSeconds, undistributedSeconds;

    /// <summary>
    /// Returns for how many refreshes of the screen a frame stays visible if the game requests this frame rate. The result is rounded down, because otherwise
    /// some frames would stay longer than others, which looks like judder: 72 frames a second at 144 Hz, and 75 at 75 Hz.
    /// </summary>
    public static int GetRefreshesPerFrame(int refreshRate, int frameRate)
    {
        const double tolerance = 0.05; // 59 Hz counts as 60 Hz
        return Math.Max(1, (int)((double)refreshRate / frameRate + tolerance));
    }

    /// <summary>Returns the smoothed duration of a frame, in real seconds.</summary>
    /// <param name="measured">The seconds since the beginning of the previous frame.</param>
    public double Smooth(double measured)
    {
        if (Math.Abs(measured - averageSeconds) > averageSeconds / 4)
        {
            (averageSeconds, undistributedSeconds) = (measured, 0);
            return measured;
        }
        averageSeconds += (measured - averageSeconds) / AveragedFrames;
        undistributedSeconds += measured - averageSeconds;
        double correction = Math.Clamp(undistributedSeconds, -averageSeconds / 50, averageSeconds / 50);
        undistributedSeconds -= correction;
        return averageSeconds + correction;
    }
}

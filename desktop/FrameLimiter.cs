using System.Diagnostics;
using Engine;
using Raylib_cs;

namespace Desktop;

/// <summary>
/// Limits the frame rate to the value that the game requests. Rounds it up so that each frame stays visible for the same number of monitor refreshes.
/// </summary>
internal sealed class FrameLimiter
{
    // Tolerance for starting a frame early, because a monitor's real refresh rate differs a little from the reported one.
    private const double MaxEarlyStartSeconds = 0.0005;

    private long frameStartTimestamp = Stopwatch.GetTimestamp();
    private readonly FrameTimeSmoother frameTimeSmoother = new();
    private double nextFrameStartTime;

    internal double SecondsSinceFrameStart => Stopwatch.GetElapsedTime(frameStartTimestamp).TotalSeconds;

    /// <summary>Waits until the next frame is due. Returns the smoothed time since the last frame, in seconds.</summary>
    /// <param name="monitorRefreshRate">The refresh rate of the monitor in Hz, or 0 if it is unknown or if drawing doesn't wait for the monitor.</param>
    internal float WaitAndGetFrameSeconds(int monitorRefreshRate)
    {
        double frameInterval = FrameTimeSmoother.GetFrameIntervalSeconds(monitorRefreshRate, Math.Max(1, Clock.TargetFrameRate));
        double now = TimestampToSeconds(Stopwatch.GetTimestamp());
        if (now < nextFrameStartTime - MaxEarlyStartSeconds)
        {
            Raylib.WaitTime(nextFrameStartTime - now);
            now = TimestampToSeconds(Stopwatch.GetTimestamp());
        }
        nextFrameStartTime = Math.Max(nextFrameStartTime + frameInterval, now);

        long timestamp = Stopwatch.GetTimestamp();
        double frameSeconds = Stopwatch.GetElapsedTime(frameStartTimestamp, timestamp).TotalSeconds;
        frameStartTimestamp = timestamp;
        return (float)frameTimeSmoother.SmoothFrameTime(frameSeconds);
    }

    private static double TimestampToSeconds(long timestamp) => (double)timestamp / Stopwatch.Frequency;
}

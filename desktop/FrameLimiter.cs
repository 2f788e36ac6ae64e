using System.Diagnostics;
using Engine;
using Raylib_cs;

namespace Desktop;

/// <summary>
/// Limits the frame rate to the one that the game requests. On screens with a refresh rate that isn't a multiple of it, the game runs a little faster,
/// so that every frame stays visible for the same number of refreshes.
/// </summary>
internal sealed class FrameLimiter
{
    // A frame may begin so many seconds early, because the refresh rate of a screen is never exactly the reported one.
    private const double Tolerance = 0.0005;

    private long lastTimestamp = Stopwatch.GetTimestamp();
    private readonly FrameTimeSmoother smoother = new();
    private double nextFrameAt;

    /// <summary>The seconds since the beginning of this frame.</summary>
    internal double SecondsInFrame => Stopwatch.GetElapsedTime(lastTimestamp).TotalSeconds;

    /// <summary>Waits until the next frame is due, and returns the smoothed number of seconds since the last one.</summary>
    /// <param name="refreshRate">The refresh rate of the screen in Hz, or 0 if it is unknown or drawing doesn't wait for the screen.</param>
    internal float WaitForNextFrame(int refreshRate)
    {
        double frame = FrameTimeSmoother.GetFrameInterval(refreshRate, Math.Max(1, Clock.MaxFrameRate));
        double now = ToSeconds(Stopwatch.GetTimestamp());
        if (now < nextFrameAt - Tolerance)
        {
            Raylib.WaitTime(nextFrameAt - now);
            now = ToSeconds(Stopwatch.GetTimestamp());
        }
        nextFrameAt = Math.Max(nextFrameAt + frame, now);

        long time = Stopwatch.GetTimestamp();
        double lasted = Stopwatch.GetElapsedTime(lastTimestamp, time).TotalSeconds;
        lastTimestamp = time;
        return (float)smoother.Smooth(lasted);
    }

    private static double ToSeconds(long timestamp) => (double)timestamp / Stopwatch.Frequency;
}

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

    private long last = Stopwatch.GetTimestamp();
    private readonly FrameTimeSmoother smoother = new();
    private double due;

    /// <summary>The seconds since the beginning of this frame.</summary>
    internal double SecondsInFrame => Stopwatch.GetElapsedTime(last).TotalSeconds;

    /// <summary>Waits until the next frame is due, and returns the smoothed number of seconds since the last one.</summary>
    /// <param name="refreshRate">The refresh rate of the screen in Hz, or 0 if it is unknown or drawing doesn't wait for the screen.</param>
    internal float Next(int refreshRate)
    {
        int frameRate = Math.Max(1, Clock.MaxFrameRate);
        double frame = refreshRate > 0 ? (double)FrameTimeSmoother.GetRefreshesPerFrame(refreshRate, frameRate) / refreshRate : 1.0 / frameRate;
        double now = Seconds(Stopwatch.GetTimestamp());
        if (now < due - Tolerance)
        {
            Raylib.WaitTime(due - now);
            now = Seconds(Stopwatch.GetTimestamp());
        }
        due = Math.Max(due + frame, now);

        long time = Stopwatch.GetTimestamp();
        double lasted = Stopwatch.GetElapsedTime(last, time).TotalSeconds;
        last = time;
        return (float)smoother.Next(lasted);
    }

    private static double Seconds(long timestamp) => (double)timestamp / Stopwatch.Frequency;
}

using System.Diagnostics;
using Engine;
using Raylib_cs;

namespace Desktop;

/// <summary>The frame rate: keeps frames as far apart as the game asks, however fast the screen is.</summary>
internal sealed class Pace
{
    // A screen's own beat is never quite 60 a second: so much early is on time.
    private const double Early = 0.0005;

    private long last = Stopwatch.GetTimestamp();
    private readonly EvenFrames even = new();
    private double due;

    /// <summary>The seconds since this frame began.</summary>
    internal double Passed => Stopwatch.GetElapsedTime(last).TotalSeconds;

    /// <summary>Waits until the next frame is due and tells how many seconds it lasts.</summary>
    internal float Next()
    {
        double frame = 1.0 / Math.Max(1, Clock.FramesPerSecond);
        double now = Seconds(Stopwatch.GetTimestamp());
        if (now < due - Early)
        {
            Raylib.WaitTime(due - now);
            now = Seconds(Stopwatch.GetTimestamp());
        }
        due = Math.Max(due + frame, now);

        long time = Stopwatch.GetTimestamp();
        double lasted = Stopwatch.GetElapsedTime(last, time).TotalSeconds;
        last = time;
        return (float)even.Next(lasted);
    }

    private static double Seconds(long timestamp) => (double)timestamp / Stopwatch.Frequency;
}

using System.Diagnostics;
using Engine;
using Raylib_cs;

namespace Desktop;

/// <summary>The frame rate: keeps frames as far apart as the game asks, or a little less, so that they fit the screen's own beat.</summary>
internal sealed class Pace
{
    // A screen's own beat is never quite what it says: so much early is on time.
    private const double Early = 0.0005;

    private long last = Stopwatch.GetTimestamp();
    private readonly EvenFrames even = new();
    private double due;

    /// <summary>The seconds since this frame began.</summary>
    internal double Passed => Stopwatch.GetElapsedTime(last).TotalSeconds;

    /// <summary>Waits until the next frame is due and tells how many seconds it lasts.</summary>
    /// <param name="screen">So many pictures a second the screen shows; 0: nobody knows, or waits for it.</param>
    internal float Next(int screen)
    {
        int asked = Math.Max(1, Clock.FramesPerSecond);
        double frame = screen > 0 ? (double)EvenFrames.Beats(screen, asked) / screen : 1.0 / asked;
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

using System.Diagnostics;
using System.Globalization;
using Desktop;
using Raylib_cs;
using static Raylib_cs.Raylib;

namespace Bench;

/// <summary>Measures a chase in a window of a given size. With software rendering the resolution adapts as it does for a player.</summary>
internal static class ChaseMeasurement
{
    private const int WarmUpSeconds = 5, MeasuredSeconds = 15;

    /// <summary>Prints the frames per second, or the processor time of a frame in milliseconds, which is also meaningful on a busy machine.</summary>
    internal static void Measure(int width, int height, bool measuresProcessorTime)
    {
        SetTraceLogLevel(TraceLogLevel.Error);
        InitWindow(width, height, "bench");
        var renderer = new Renderer();
        renderer.WaitForTextures();
        Running.BeginChase();
        Engine.Screen.SetSize(width, height);
        Desktop.Window.UpdateSizeIfChanged();

        ShowFrames(WarmUpSeconds);
        TimeSpan timeBefore = Environment.CpuUsage.TotalTime;
        int frameCount = ShowFrames(MeasuredSeconds);
        double value = measuresProcessorTime ? (Environment.CpuUsage.TotalTime - timeBefore).TotalMilliseconds / frameCount
            : (double)frameCount / MeasuredSeconds;
        Console.WriteLine(value.ToString("0.0", CultureInfo.InvariantCulture));

        int ShowFrames(int seconds)
        {
            int frameCount = 0;
            for (long startTime = Stopwatch.GetTimestamp(); Stopwatch.GetElapsedTime(startTime).TotalSeconds < seconds; frameCount++)
            {
                long frameStart = Stopwatch.GetTimestamp();
                Running.PlayChaseFrame();
                BeginDrawing();
                renderer.DrawFrame();
                Desktop.Window.EndFrame();
                renderer.AdaptResolution(Stopwatch.GetElapsedTime(frameStart).TotalSeconds);
            }
            return frameCount;
        }
    }
}

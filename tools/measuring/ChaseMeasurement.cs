using System.Diagnostics;
using Desktop;
using Raylib_cs;
using static Raylib_cs.Raylib;

namespace Bench;

/// <summary>Measures a chase in a window of a given size. With software rendering the resolution adapts as it does for a player.</summary>
internal static class ChaseMeasurement
{
    private const int WarmUpSeconds = 5, MeasuredSeconds = 15;

    /// <summary>
    /// Returns the frames per second, the processor time of a frame in milliseconds, and the average <see cref="RenderTarget.ResolutionScale"/>.
    /// </summary>
    internal static (double FramesPerSecond, double ProcessorMilliseconds, double Resolution) Measure(int width, int height)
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
        (int frameCount, double resolution) = ShowFrames(MeasuredSeconds);
        return ((double)frameCount / MeasuredSeconds, (Environment.CpuUsage.TotalTime - timeBefore).TotalMilliseconds / frameCount, resolution);

        (int FrameCount, double AverageResolution) ShowFrames(int seconds)
        {
            int frameCount = 0;
            double resolutionSum = 0;
            for (long startTime = Stopwatch.GetTimestamp(); Stopwatch.GetElapsedTime(startTime).TotalSeconds < seconds; frameCount++)
            {
                long frameStart = Stopwatch.GetTimestamp();
                Running.PlayChaseFrame();
                resolutionSum += renderer.Target.ResolutionScale;
                BeginDrawing();
                renderer.DrawFrame();
                Desktop.Window.EndFrame();
                renderer.AdaptResolution(Stopwatch.GetElapsedTime(frameStart).TotalSeconds);
            }
            return (frameCount, resolutionSum / frameCount);
        }
    }
}

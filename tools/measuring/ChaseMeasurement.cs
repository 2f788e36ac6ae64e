using System.Diagnostics;
using System.Globalization;
using Desktop;
using Raylib_cs;
using static Raylib_cs.Raylib;

namespace Bench;

/// <summary>Measures a chase in a window of a given size. With software rendering the resolution adapts as it does for a player.</summary>
internal static class Chase
{
    private const int SecondsToSettle = 5, Seconds = 15;

    /// <summary>Prints the frames per second, or the processor time of a frame in milliseconds, which is also meaningful on a busy machine.</summary>
    internal static void Measure(int width, int height, bool work)
    {
        SetTraceLogLevel(TraceLogLevel.Error);
        InitWindow(width, height, "bench");
        var painter = new Renderer();
        painter.WaitForTextures();
        Running.BeginChase();
        Engine.Screen.SetSize(width, height);
        Desktop.Window.UpdateSize();

        Show(SecondsToSettle);
        TimeSpan before = Environment.CpuUsage.TotalTime;
        int pictures = Show(Seconds);
        double value = work ? (Environment.CpuUsage.TotalTime - before).TotalMilliseconds / pictures : (double)pictures / Seconds;
        Console.WriteLine(value.ToString("0.0", CultureInfo.InvariantCulture));

        int Show(int seconds)
        {
            int shown = 0;
            for (long began = Stopwatch.GetTimestamp(); Stopwatch.GetElapsedTime(began).TotalSeconds < seconds; shown++)
            {
                long frame = Stopwatch.GetTimestamp();
                Running.StepChase();
                BeginDrawing();
                painter.DrawFrame();
                Desktop.Window.EndFrame();
                painter.AdaptResolution(Stopwatch.GetElapsedTime(frame).TotalSeconds);
            }
            return shown;
        }
    }
}

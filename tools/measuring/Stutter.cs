using System.Diagnostics;
using System.Globalization;
using Desktop;
using Engine;
using Game;
using Raylib_cs;
using static Raylib_cs.Raylib;

namespace Bench;

/// <summary>Whether frames take longer when a street comes into view: its meshes go to the card, its things are laid.</summary>
internal static class Stutter
{
    private const int Width = 160, Height = 240, Seconds = 25, FramesPerSecond = 60, FramesAfter = 2;

    /// <summary>The longest frame in which a street appeared, or just after, divided by the middle one of all.</summary>
    internal static void Measure()
    {
        SetTraceLogLevel(TraceLogLevel.Error);
        SetConfigFlags(ConfigFlags.Msaa4xHint);
        InitWindow(Width, Height, "bench");
        var painter = new Painter();
        Running.SetOff();
        Engine.Screen.Set(Width, Height);

        SceneObject[] streets = [.. Scene.Find("Terrian")!.Children];
        var all = new List<double>();
        double longest = 0;
        int shown = 0, left = 0;
        for (int frame = 0; frame < Seconds * FramesPerSecond; frame++)
        {
            long began = Stopwatch.GetTimestamp();
            Running.RunOn();
            BeginDrawing();
            painter.Draw(new(0, 0, Width, Height));
            EndDrawing();
            double took = Stopwatch.GetElapsedTime(began).TotalMilliseconds;
            all.Add(took);

            int now = streets.Sum(static street => street.Active ? street.Name.GetHashCode(StringComparison.Ordinal) & 0xFFFF : 0);
            if (now != shown) left = FramesAfter;
            shown = now;
            if (frame > FramesPerSecond && left-- > 0) longest = Math.Max(longest, took);
        }
        all.Sort();
        Console.WriteLine((longest / all[all.Count / 2]).ToString("0.00", CultureInfo.InvariantCulture));
    }
}

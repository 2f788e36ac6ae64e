using System.Diagnostics;
using Desktop;
using Raylib_cs;
using static Raylib_cs.Raylib;

namespace Bench;

/// <summary>Shows the game in a window that is so small that drawing the pixels takes little time.</summary>
internal sealed class SmallWindow
{
    private const int Width = 160, Height = 240;

    private readonly Renderer painter;

    /// <param name="begin">Starts the game. Called after the window has been opened.</param>
    internal SmallWindow(Action begin)
    {
        SetTraceLogLevel(TraceLogLevel.Error);
        InitWindow(Width, Height, "bench");
        painter = new();
        begin();
        Engine.Screen.SetSize(Width, Height);
    }

    /// <summary>Returns the seconds that a step of the game and its drawing take.</summary>
    internal double Time(Action step)
    {
        long began = Stopwatch.GetTimestamp();
        step();
        BeginDrawing();
        painter.DrawFrame();
        EndDrawing();
        return Stopwatch.GetElapsedTime(began).TotalSeconds;
    }
}

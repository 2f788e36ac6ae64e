using System.Diagnostics;
using Desktop;
using Raylib_cs;
using static Raylib_cs.Raylib;

namespace Bench;

/// <summary>Shows the game as a player sees it, but so small that drawing the points takes little.</summary>
internal sealed class SmallWindow
{
    private const int Width = 160, Height = 240;

    private readonly Painter painter;

    /// <param name="begin">Opens the game, which then gets the size of the window.</param>
    internal SmallWindow(Action begin)
    {
        SetTraceLogLevel(TraceLogLevel.Error);
        InitWindow(Width, Height, "bench");
        painter = new();
        begin();
        Engine.Screen.Set(Width, Height);
    }

    /// <summary>The seconds that a step of the game and its picture take.</summary>
    internal double Time(Action step)
    {
        long began = Stopwatch.GetTimestamp();
        step();
        BeginDrawing();
        painter.Draw();
        EndDrawing();
        return Stopwatch.GetElapsedTime(began).TotalSeconds;
    }
}

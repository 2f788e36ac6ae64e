using System.Diagnostics;
using Desktop;
using Raylib_cs;
using static Raylib_cs.Raylib;

namespace Bench;

/// <summary>Shows the game in a window that is so small that drawing the pixels takes little time.</summary>
internal sealed class SmallWindow
{
    private const int Width = 160, Height = 240;

    private readonly Renderer renderer;

    /// <param name="startGame">Starts the game. Called after the window has been opened.</param>
    internal SmallWindow(Action startGame)
    {
        SetTraceLogLevel(TraceLogLevel.Error);
        InitWindow(Width, Height, "bench");
        renderer = new();
        startGame();
        Engine.Screen.SetSize(Width, Height);
    }

    /// <summary>Returns the seconds that a step of the game and its drawing take.</summary>
    internal double MeasureFrameSeconds(Action stepGame)
    {
        long startTime = Stopwatch.GetTimestamp();
        stepGame();
        BeginDrawing();
        renderer.DrawFrame();
        EndDrawing();
        return Stopwatch.GetElapsedTime(startTime).TotalSeconds;
    }
}

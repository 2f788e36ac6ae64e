using System.Numerics;
using Engine;
using Raylib_cs;
using static Raylib_cs.Raylib;

namespace Desktop;

/// <summary>The window on the player's screen. The game's picture is fitted into it whatever its size.</summary>
internal sealed class Window : IDisposable
{
    private const int SmallestWidth = 320, SmallestHeight = 480;

    internal Window(Options options)
    {
        SetTraceLogLevel(TraceLogLevel.Warning);
        SetConfigFlags(ConfigFlags.Msaa4xHint | ConfigFlags.ResizableWindow);
        (int width, int height) = options.Size ?? (640, 960);
        InitWindow(width, height, "Pelloran");
        SetExitKey(KeyboardKey.Null);
        SetWindowMinSize(SmallestWidth, SmallestHeight);
        Screen.Set(GetRenderWidth(), GetRenderHeight());
    }

    /// <summary>Where the game's picture lies in the window.</summary>
    internal static Area Picture => Area.Fit(Screen.Width, Screen.Height, GetRenderWidth(), GetRenderHeight());

    /// <summary>From the mouse's place to the game's pixels from the bottom left.</summary>
    internal static Vector2 ToScreen(Vector2 mouse)
    {
        Area picture = Picture;
        float density = (float)GetRenderWidth() / Math.Max(1, GetScreenWidth());
        float x = mouse.X * density - picture.Left;
        float y = GetRenderHeight() - mouse.Y * density - picture.Bottom;
        return new(x * Screen.Width / picture.Width, y * Screen.Height / picture.Height);
    }

    public void Dispose() => CloseWindow();
}

namespace Engine;

/// <summary>The game's time: the delta time of a frame, and the sums of it. Tests set it by stepping frames.</summary>
public static class Clock
{
    /// <summary>However long the window was dragged, a frame is never longer than this.</summary>
    public const float LongestFrame = 0.1f;

    public const float FixedStep = 0.02f;

    /// <summary>Game seconds since the scene was opened.</summary>
    public static double Now { get; private set; }

    /// <summary>Game seconds since the app started. Timed calls and routines count by them, for they may outlive the scene.</summary>
    internal static double Played { get; private set; }

    /// <summary>Seconds since the app started, whatever the scale. Stands still in the background.</summary>
    public static double Running { get; private set; }

    /// <summary>Seconds that the player has looked at the screen. They go on while a <see cref="Curtain"/> covers the game.</summary>
    public static double Watched { get; private set; }

    /// <summary>This frame's game seconds.</summary>
    public static float Frame { get; private set; }

    /// <summary>This frame's seconds, whatever the scale.</summary>
    public static float RealFrame { get; private set; }

    /// <summary>The frame time, smoothed over the last frames.</summary>
    public static float SmoothFrame { get; private set; }

    /// <summary>Frames since the app started.</summary>
    public static long Frames { get; private set; }

    /// <summary>How fast game time runs: 0 in the background, and slower where a lesson waits for the player.</summary>
    public static float Scale { get; set; } = 1;

    /// <summary>How many frames a second the game asks for. The window never runs faster.</summary>
    public static int FramesPerSecond { get; set; } = 60;

    /// <summary>Calendar time; tests put in one of their own.</summary>
    public static TimeProvider Calendar { get; set; } = TimeProvider.System;

    public static DateTime UtcNow => Calendar.GetUtcNow().UtcDateTime;

    internal static void Watch(float seconds) => Watched += RealFrame = Math.Clamp(seconds, 0, LongestFrame);

    internal static void Advance()
    {
        float real = RealFrame;
        Frame = real * Scale;
        SmoothFrame = Frames == 0 ? Frame : SmoothFrame + (Frame - SmoothFrame) * 0.2f;
        Now += Frame;
        Played += Frame;
        Running += real;
        Frames++;
    }

    internal static void SceneOpened() => Now = 0;

    internal static void Fresh()
    {
        Now = Played = Running = Watched = 0;
        Frame = RealFrame = SmoothFrame = 0;
        Frames = 0;
        (Scale, FramesPerSecond) = (1, 60);
    }
}

/// <summary>A moment in game time. Nobody ticks it, so nobody can forget to.</summary>
public readonly record struct Deadline(double At)
{
    public static Deadline In(double seconds) => new(Clock.Now + seconds);

    public bool Passed => Clock.Now >= At;
    public double Left => Math.Max(0, At - Clock.Now);
}

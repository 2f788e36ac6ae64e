namespace Engine;

/// <summary>
/// Game time: the duration of the current frame and the totals since the start. It only advances with the frames, so tests control it.
/// </summary>
public static class Clock
{
    /// <summary>The maximum duration of a frame. Longer frames, for example after the window was dragged, count as this.</summary>
    public const float MaxFrameSeconds = 0.1f;

    public const float FixedStepSeconds = 0.02f;

    /// <summary>Game time in seconds since the scene was opened.</summary>
    public static double SceneTime { get; private set; }

    /// <summary>
    /// <see cref="SceneTime"/> as a smaller type, which is precise enough for most timers. If the game is open for two weeks, it only advances every
    /// eighth of a second, so animations and swipes have to use <see cref="SceneTime"/>.
    /// </summary>
    public static float SceneSeconds => (float)SceneTime;

    /// <summary>Game time in seconds since the app started. Scheduled calls and coroutines use it, because they may outlive the scene.</summary>
    internal static double GameTime { get; private set; }

    /// <summary>
    /// Real time in seconds since the app started, independent of <see cref="TimeScale"/>. It stops while the game is paused in the background, and
    /// while a <see cref="FullScreenCover"/> is shown.
    /// </summary>
    public static double RealTime { get; private set; }

    /// <summary>
    /// Real time in seconds like <see cref="RealTime"/>, except that this clock continues while a <see cref="FullScreenCover"/> is shown.
    /// </summary>
    public static double ForegroundTime { get; private set; }

    /// <summary>The duration of this frame in seconds of game time.</summary>
    public static float DeltaTime { get; private set; }

    /// <summary>The duration of this frame in real seconds, independent of <see cref="TimeScale"/>.</summary>
    public static float RealDeltaTime { get; private set; }

    /// <summary>The number of frames since the app started.</summary>
    public static long FrameCount { get; private set; }

    /// <summary>The speed of game time: 1 is normal, 0 stops the game. It is below 1 while a lesson waits for the player.</summary>
    public static float TimeScale { get; set; } = 1;

    /// <summary>The requested frame rate, in frames per second. The window may run a little faster, to suit the refresh rate of the screen.</summary>
    public static int TargetFrameRate { get; set; } = 60;

    /// <summary>The source of date and time of day. Tests replace it.</summary>
    public static TimeProvider TimeSource { get; set; } = TimeProvider.System;

    public static DateTime UtcNow => TimeSource.GetUtcNow().UtcDateTime;

    internal static void BeginFrame(float elapsedSeconds)
    {
        RealDeltaTime = Math.Clamp(elapsedSeconds, 0, MaxFrameSeconds);
        ForegroundTime += RealDeltaTime;
    }

    internal static void AdvanceGameTime()
    {
        DeltaTime = RealDeltaTime * TimeScale;
        SceneTime += DeltaTime;
        GameTime += DeltaTime;
        RealTime += RealDeltaTime;
        FrameCount++;
    }

    internal static void ResetSceneTime() => SceneTime = 0;

    internal static void ResetAllClocks()
    {
        SceneTime = GameTime = RealTime = ForegroundTime = 0;
        DeltaTime = RealDeltaTime = 0;
        FrameCount = 0;
        TimeScale = 1;
        TargetFrameRate = 60;
    }
}

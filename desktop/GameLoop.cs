using System.Runtime.InteropServices;
using Engine;
using Game;
using static Raylib_cs.Raylib;

namespace Desktop;

/// <summary>The main loop of the game.</summary>
/// <param name="framesUntilExit">The number of frames after which the game exits, or null to play normally.</param>
internal sealed class GameLoop(Window window, AudioOutput? audioOutput, int? framesUntilExit)
{
    private const int BackgroundFrameRate = 20;

    // The frame in which the game subscribes to the system's screen lock signals. Doing this earlier would delay the first frames.
    private const int ScreenLockSubscriptionFrameNumber = 30;

    private readonly Renderer renderer = new();
    private readonly FrameLimiter frameLimiter = new();
    private readonly InputDevices inputDevices = new();
    private bool wasMinimizedInBackground;

    internal void Run()
    {
        Start.InstallBuiltInAdverts();
        Start.OpenLoadingScreen();
        using var gameEnded = new ManualResetEventSlim();
        // When the system ends the game, the player's progress is saved first.
        using var terminationHandler = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Quit);
        using var interruptHandler = PosixSignalRegistration.Create(PosixSignal.SIGINT, Quit);
        using var hangUpHandler = PosixSignalRegistration.Create(PosixSignal.SIGHUP, Quit);
        while (true)
        {
            int refreshRate = renderer.Target.IsSoftwareRendering ? 0 : window.MonitorRefreshRate; // software rendering doesn't wait for the monitor
            Screen.FrameRateCorrectionFactor = refreshRate is > 0 and < 60 ? 60.0 / refreshRate : 1;
            float seconds = frameLimiter.WaitAndGetFrameSeconds(refreshRate);
            PollInputEvents(); // after the wait, otherwise the game would react to a key press during the wait one frame later
            UpdateWindowState();
            if (!App.IsInBackground) inputDevices.ReadInput();
            else MouseButtonEvents.TakeWheelNotches(); // otherwise the game would scroll by all of them when the player returns

            Frame.Step(seconds);
            if (App.ShouldExit) break;
            Frame.DrawOverlay();
            audioOutput?.UpdateSounds(seconds);
            DrawFrame();
            // The frame count stands still in the background, so the game would otherwise subscribe again and again.
            if (Clock.FrameCount == ScreenLockSubscriptionFrameNumber && !App.IsInBackground) ScreenLock.StartWatching();
            if (framesUntilExit is null || Clock.FrameCount < framesUntilExit) continue;
            Console.WriteLine("frames shown");
            App.Quit();
        }
        Database.CloseAll();
        gameEnded.Set();

        void Quit(PosixSignalContext signal)
        {
            signal.Cancel = true;
            MainThread.Post(App.Quit);
            // Windows ends the process as soon as this handler returns.
            if (OperatingSystem.IsWindows()) gameEnded.Wait(TimeSpan.FromSeconds(3));
        }
    }

    private void UpdateWindowState()
    {
        window.SavePositionIfChanged();
        window.UpdateMonitorRefreshRate();
        if (Window.UpdateSizeIfChanged()) inputDevices.CancelTouch(); // the widget under the finger has moved
        if (WindowShouldClose()) App.Quit();
        else if (App.IsMinimizeRequested)
        {
            App.ClearMinimizeRequest();
            MinimizeWindow();
        }

        inputDevices.UpdateFocus(!window.HasLostFocus);
        bool isInBackground = Window.IsMinimized || window.HasLostFocus && !App.RunsInBackground;
        wasMinimizedInBackground |= Window.IsMinimized;
        if (isInBackground == App.IsInBackground) return;
        if (isInBackground)
        {
            inputDevices.CancelTouch();
            ScreenSaverInhibitor.AllowScreenOff();
            App.NotifyEnteredBackground();
        }
        else App.NotifyEnteredForeground(wasMinimizedInBackground);
        wasMinimizedInBackground = Window.IsMinimized;
    }

    private void DrawFrame()
    {
        if (Window.IsMinimized)
        {
            Thread.Sleep(1000 / BackgroundFrameRate);
            return;
        }
        BeginDrawing();
        ClearBackground(Raylib_cs.Color.Black);
        renderer.DrawFrame();
        Window.EndFrame();
        renderer.AdaptResolution(frameLimiter.SecondsSinceFrameStart);
        if (App.IsInBackground) Thread.Sleep(1000 / BackgroundFrameRate);
    }
}

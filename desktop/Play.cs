using System.Runtime.InteropServices;
using Engine;
using Game;
using static Raylib_cs.Raylib;

namespace Desktop;

/// <summary>The main loop of the game.</summary>
internal sealed class Play(Window window, Speakers? speakers, int? frames)
{
    private const int BackgroundFrameRate = 20;

    // Tasks that are not urgent begin in this frame, so that they don't delay the first ones.
    private const int IdleTasksFrame = 30;

    private readonly Painter painter = new();
    private readonly Pace pace = new();
    private readonly Hands hands = new();
    private bool wasMinimized;

    internal void Run()
    {
        Start.Serve();
        Start.Open();
        using var hasEnded = new ManualResetEventSlim();
        // If the system requests the game to end, the game saves in the same way as when the player closes it.
        using var ended = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Quit);
        using var interrupted = PosixSignalRegistration.Create(PosixSignal.SIGINT, Quit);
        using var terminalClosed = PosixSignalRegistration.Create(PosixSignal.SIGHUP, Quit);
        while (true)
        {
            int screen = painter.Target.InSoftware ? 0 : window.RefreshRate;
            Screen.FrameCounts = screen is > 0 and < 60 ? 60.0 / screen : 1;
            float seconds = pace.Next(screen);
            TellNews();
            if (!App.Away) hands.Tell();

            Frame.Step(seconds);
            if (App.Over) break;
            Frame.Overlay();
            speakers?.Follow();
            Show();
            if (Clock.Frames == IdleTasksFrame && !App.Away) ScreenLock.Listen(); // the number doesn't change while the game is in the background
            if (Clock.Frames < frames || frames is null) continue;
            Console.WriteLine("frames shown");
            App.Quit();
        }
        Database.CloseAll();
        hasEnded.Set();

        void Quit(PosixSignalContext signal)
        {
            signal.Cancel = true;
            MainThread.Post(App.Quit);
            // Windows ends the process as soon as this handler returns.
            if (OperatingSystem.IsWindows()) hasEnded.Wait(TimeSpan.FromSeconds(3));
        }
    }

    private void TellNews()
    {
        window.Notice();
        if (Window.Measure()) hands.LetGo(); // the widget under the finger has moved
        if (WindowShouldClose()) App.Quit();
        else if (App.WantsAway)
        {
            App.PuttingAway();
            MinimizeWindow();
        }

        bool away = Window.Away || window.LostFocus && !App.RunsOn;
        wasMinimized |= Window.Away;
        if (away == App.Away) return;
        if (away)
        {
            hands.LetGo();
            LitScreen.LetGo();
            App.Leave();
        }
        else App.Return(wasMinimized);
        wasMinimized = Window.Away;
    }

    private void Show()
    {
        if (Window.Away)
        {
            PollInputEvents();
            WaitTime(1.0 / BackgroundFrameRate);
            return;
        }
        BeginDrawing();
        ClearBackground(Raylib_cs.Color.Black);
        painter.Draw();
        Window.EndPicture();
        painter.Adapt(pace.Passed);
        if (App.Away) WaitTime(1.0 / BackgroundFrameRate);
    }
}

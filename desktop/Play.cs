using System.Runtime.InteropServices;
using Engine;
using Game;
using static Raylib_cs.Raylib;

namespace Desktop;

/// <summary>The game in its window, from the first frame to the last.</summary>
internal sealed class Play(Window window, Speakers? speakers, int? frames)
{
    private const int FramesPerSecondWhileAway = 20;

    // What nobody waits for begins after the first pictures.
    private const int FirstQuietFrame = 30;

    private readonly Painter painter = new();
    private readonly Pace pace = new();
    private readonly Hands hands = new();
    private bool small;

    internal void Run()
    {
        Start.Serve();
        Start.Open();
        using var over = new ManualResetEventSlim();
        // The system asks the game to end: it saves like at any other end.
        using var ended = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Quit);
        using var interrupted = PosixSignalRegistration.Create(PosixSignal.SIGINT, Quit);
        using var terminalClosed = PosixSignalRegistration.Create(PosixSignal.SIGHUP, Quit);
        while (true)
        {
            int screen = painter.Target.InSoftware ? 0 : window.Beat;
            Screen.FrameCounts = screen is > 0 and < 60 ? 60.0 / screen : 1;
            float seconds = pace.Next(screen);
            TellNews();
            if (!App.Away) hands.Tell();

            Frame.Step(seconds);
            if (App.Over) break;
            Frame.Overlay();
            speakers?.Follow();
            Show();
            if (Clock.Frames == FirstQuietFrame && !App.Away) ScreenLock.Listen(); // frames don't count while the game is away
            if (Clock.Frames < frames || frames is null) continue;
            Console.WriteLine("frames shown");
            App.Quit();
        }
        Database.CloseAll();
        over.Set();

        void Quit(PosixSignalContext signal)
        {
            signal.Cancel = true;
            MainThread.Post(App.Quit);
            // Windows ends the program as soon as this returns.
            if (OperatingSystem.IsWindows()) over.Wait(TimeSpan.FromSeconds(3));
        }
    }

    private void TellNews()
    {
        window.Notice();
        if (Window.Measure()) hands.LetGo(); // what lay under the finger has moved
        if (WindowShouldClose()) App.Quit();
        else if (App.WantsAway)
        {
            App.PuttingAway();
            MinimizeWindow();
        }

        bool away = Window.Away || window.LostFocus && !App.RunsOn;
        small |= Window.Away;
        if (away == App.Away) return;
        if (away)
        {
            hands.LetGo();
            LitScreen.LetGo();
            App.Leave();
        }
        else App.Return(small);
        small = Window.Away;
    }

    private void Show()
    {
        if (Window.Away)
        {
            PollInputEvents();
            WaitTime(1.0 / FramesPerSecondWhileAway);
            return;
        }
        BeginDrawing();
        ClearBackground(Raylib_cs.Color.Black);
        painter.Draw();
        Window.EndPicture();
        painter.Adapt(pace.Passed);
        if (App.Away) WaitTime(1.0 / FramesPerSecondWhileAway);
    }
}

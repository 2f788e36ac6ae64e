using System.Diagnostics;
using Engine;
using Game;

namespace Bench;

/// <summary>Runs a chase through the town without a window. Also prepares the game for other measurements.</summary>
internal static class Running
{
    private static RunStarter RunStarter => PelloranGame.Current.RunStarter;
    private static Screens Screens => PelloranGame.Current.Screens;

    private const int FramesPerSecond = 60;

    /// <summary>Prints how many game seconds are calculated per second.</summary>
    internal static void MeasureSpeed()
    {
        BeginChase();
        // Long enough for the runtime to optimize the code.
        PlaySeconds(900);
        Console.WriteLine(Rounds.GetMedian(static () =>
        {
            long startTime = Stopwatch.GetTimestamp();
            PlaySeconds(600);
            return 600 / Stopwatch.GetElapsedTime(startTime).TotalSeconds;
        }));
    }

    /// <summary>Prints the median of the bytes that are allocated in a frame of the chase. Only a starting sound needs some.</summary>
    internal static void PrintBytesPerFrame()
    {
        BeginChase();
        PlaySeconds(3);
        PrintMedianOfAllocatedBytes(5 * FramesPerSecond);
    }

    /// <summary>Plays some frames, and prints the median of the bytes that are allocated in a frame, without the drawing itself.</summary>
    internal static void PrintMedianOfAllocatedBytes(int frameCount)
    {
        long[] bytesPerFrame = new long[frameCount];
        for (int i = 0; i < frameCount; i++) bytesPerFrame[i] = MeasureAllocatedBytes();
        Array.Sort(bytesPerFrame);
        Console.WriteLine(bytesPerFrame[frameCount / 2]);
    }

    /// <summary>Plays one frame, and returns the bytes that it allocates.</summary>
    internal static long MeasureAllocatedBytes()
    {
        long bytesBefore = GC.GetAllocatedBytesForCurrentThread();
        Step();
        UserInterface.UpdateQuadLists();
        return GC.GetAllocatedBytesForCurrentThread() - bytesBefore;
    }

    /// <summary>Loads the town and waits until the home screen is open.</summary>
    internal static void OpenHomeScreen()
    {
        Log.LineWritten += ExitOnError;
        SceneLoad town = Scene.Load("Game");
        while (!town.IsOpened)
        {
            Thread.Sleep(1); // without frames, because their number would depend on the speed of the machine
            MainThread.RunPostedActions();
        }
        while (!GameIntro.IsOver) Step();
        PlaySeconds(1);
    }

    // Ends the process with an exit code at the first error, because a run with errors proves nothing. If the game can't start, for example because of a
    // mistake in a file, the home screen would never open.
    private static void ExitOnError(LogLevel level, string line)
    {
        if (level != LogLevel.Error) return;
        Console.Error.WriteLine(line);
        Environment.Exit(1);
    }

    /// <summary>Starts the game of a new player, up to the home screen.</summary>
    internal static void StartGame()
    {
        PlayerFiles.FolderPath = Directory.CreateTempSubdirectory("bench-").FullName;
        // The random numbers depend on the time. With a fixed one, each measurement plays the same streets.
        if (Clock.TimeSource == TimeProvider.System) Clock.TimeSource = new SettableCalendar();
        Screen.SetSize(640, 960);
        Start.ResetGame();
        SaveData.Set(ScreenConstants.PlayerIdentifierKey, "0123456789abcdef0123456789abcdef"); // otherwise the player's name would be random
        OpenHomeScreen();
    }

    /// <summary>Starts a chase in which the hero follows the robber automatically.</summary>
    internal static void BeginChase()
    {
        StartGame();
        RunStarter.StartChase();
        PelloranGame.Current.IsAutoSteering = true;
        while (!PelloranGame.Current.Run.Robbery.IsOver) Step();
    }

    /// <summary>
    /// Stops the game time, and returns the camera of the run. Panels and sky are hidden, because the simple loop of
    /// <see cref="DrawingMeasurement"/> doesn't draw them.
    /// </summary>
    internal static Camera StopTime()
    {
        Clock.TimeScale = 0;
        foreach (SceneObject panel in Scene.RootObjects.Where(static top => top.IsVisible && top.FindAllInChildren<Widget>().Any()).ToArray())
            panel.IsActive = false;
        Camera.Main!.Background = CameraBackground.Color;
        return Camera.Main;
    }

    internal static void PlaySeconds(int seconds)
    {
        for (int frame = 0; frame < seconds * FramesPerSecond; frame++) PlayChaseFrame();
    }

    /// <summary>Calculates one frame of the chase. Nothing hurts the hero, and neither the hero nor the robber gets tired.</summary>
    internal static void PlayChaseFrame()
    {
        ProtectHero();
        Robber robber = PelloranGame.Current.Run.Robber;
        if (robber.EnergyLevel < 0.2f) robber.Pace.RestoreFullEnergy();
        Step();
    }

    /// <summary>Protects the hero from obstacles and from losing energy in the next frame. The shield is neither visible nor audible.</summary>
    internal static void ProtectHero()
    {
        Run run = PelloranGame.Current.Run;
        if (!run.ActivePowerUps.HasShield) run.ActivePowerUps[PowerUpKind.Shield].Start(durationSeconds: 1);
        run.Energy.SetStartLevel(1);
    }

    internal static void Step()
    {
        Frame.Step(1f / FramesPerSecond);
        Frame.DrawOverlay();
    }
}

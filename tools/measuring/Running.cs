using System.Diagnostics;
using Engine;
using Game;

namespace Bench;

/// <summary>Runs a chase through the town without a window. Also prepares the game for other measurements.</summary>
internal static class Running
{
    private const int FramesPerSecond = 60;

    /// <summary>Prints how many game seconds are calculated per second.</summary>
    internal static void Race()
    {
        BeginChase();
        // Long enough for the runtime to optimize the code.
        Play(900);
        Console.WriteLine(Rounds.Median(static () =>
        {
            long began = Stopwatch.GetTimestamp();
            Play(600);
            return 600 / Stopwatch.GetElapsedTime(began).TotalSeconds;
        }));
    }

    /// <summary>Prints the median of the bytes that are allocated in a frame of the chase. Only a starting sound needs some.</summary>
    internal static void CountBytes()
    {
        BeginChase();
        Play(3);
        long[] frames = new long[5 * FramesPerSecond];
        for (int i = 0; i < frames.Length; i++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            Step();
            Display.UpdateQuadLists();
            frames[i] = GC.GetAllocatedBytesForCurrentThread() - before;
        }
        Array.Sort(frames);
        Console.WriteLine(frames[frames.Length / 2]);
    }

    /// <summary>Loads the town and waits until the home screen is open.</summary>
    internal static void LoadTown()
    {
        SceneLoad town = Scene.Load("Game");
        while (!town.IsOpened || !GameIntro.bIntroOver) Step();
        Play(1);
    }

    /// <summary>Starts the game of a new player, up to the home screen.</summary>
    internal static void Begin()
    {
        PlayerFiles.FolderPath = Directory.CreateTempSubdirectory("bench-").FullName;
        Screen.SetSize(640, 960);
        Start.ResetGame();
        LoadTown();
    }

    /// <summary>Starts a chase in which the hero follows the robber automatically.</summary>
    internal static void BeginChase()
    {
        Begin();
        QEL_GameView.HomeScreenCanvas!.IsActive = false;
        QEL_GameView.Chase_ButtonEvents();
        QEL_GameView.pHero.bAutoMaticModefrTesting = true;
        while (!QEL_Hero.bRobbingSceneFinished) Step();
    }

    internal static void Play(int seconds)
    {
        for (int frame = 0; frame < seconds * FramesPerSecond; frame++) StepChase();
    }

    /// <summary>Calculates one frame of the chase. Nothing hurts the hero, and neither the hero nor the robber gets tired.</summary>
    internal static void StepChase()
    {
        QEL_GameView.pHero.bInvisibleMode = true;
        QEL_GameView.pHero.PlayerObj.nEnergyMeter = 1;
        if (QEL_AIPlayer.AI_PlayerObj is { nEnergyMeter: < 0.2f } robber) robber.nEnergyMeter = 1;
        Step();
    }

    internal static void Step()
    {
        Frame.Step(1f / FramesPerSecond);
        Frame.DrawOverlay();
    }
}

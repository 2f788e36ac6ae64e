using System.Diagnostics;
using Engine;
using Game;

namespace Bench;

/// <summary>The hero chases the robber through the town, on full streets and without a window.</summary>
internal static class Running
{
    private const int FramesPerSecond = 60;

    /// <summary>Game seconds in a second of work.</summary>
    internal static void Race()
    {
        SetOff();
        // Long enough that the runtime has made the code fast.
        Play(900);
        Console.WriteLine(Rounds.Median(static () =>
        {
            long began = Stopwatch.GetTimestamp();
            Play(600);
            return 600 / Stopwatch.GetElapsedTime(began).TotalSeconds;
        }));
    }

    /// <summary>Allocated in the middle one of many frames while both run. Only a sound that begins takes a little.</summary>
    internal static void CountBytes()
    {
        SetOff();
        Play(3);
        long[] frames = new long[5 * FramesPerSecond];
        for (int i = 0; i < frames.Length; i++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            Step();
            Display.Gather();
            frames[i] = GC.GetAllocatedBytesForCurrentThread() - before;
        }
        Array.Sort(frames);
        Console.WriteLine(frames[frames.Length / 2]);
    }

    internal static void ComeHome()
    {
        SceneLoad town = Scene.Load("Game");
        while (!town.Done || !GameIntro.bIntroOver) Step();
        Play(1);
    }

    /// <summary>A new player's game, at home.</summary>
    internal static void Begin()
    {
        Store.Folder = Directory.CreateTempSubdirectory("bench-").FullName;
        Screen.Set(640, 960);
        Start.Fresh();
        ComeHome();
    }

    internal static void SetOff()
    {
        Begin();
        QEL_GameView.HomeScreenCanvas!.Active = false;
        QEL_GameView.Chase_ButtonEvents();
        QEL_GameView.pHero.bAutoMaticModefrTesting = true;
        while (!QEL_Hero.bRobbingSceneFinished) Step();
    }

    internal static void Play(int seconds)
    {
        for (int frame = 0; frame < seconds * FramesPerSecond; frame++) RunOn();
    }

    /// <summary>One frame. Nothing hurts the hero, and nobody tires.</summary>
    internal static void RunOn()
    {
        QEL_GameView.pHero.bInvisibleMode = true;
        QEL_GameView.pHero.PlayerObj.nEnergyMeter = 1;
        if (QEL_AIPlayer.AI_PlayerObj is { nEnergyMeter: < 0.2f } robber) robber.nEnergyMeter = 1;
        Step();
    }

    internal static void Step()
    {
        Frame.Step(1f / FramesPerSecond);
        Frame.Overlay();
    }
}

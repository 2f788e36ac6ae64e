using System.Diagnostics;
using Engine;
using Game;

namespace Bench;

/// <summary>The hero runs through the town, without a window.</summary>
internal static class Running
{
    private const int FramesPerSecond = 60, FramesPerSwipe = 40;

    private static readonly Dice dice = new(7);

    /// <summary>Game seconds in a second of work, with swipes at random.</summary>
    internal static void Race()
    {
        SetOff();
        // Long enough that the runtime has made the code fast.
        Play(900, swipes: true);
        Console.WriteLine(Rounds.Median(static () =>
        {
            long began = Stopwatch.GetTimestamp();
            Play(600, swipes: true);
            return 600 / Stopwatch.GetElapsedTime(began).TotalSeconds;
        }));
    }

    /// <summary>Allocated in the middle one of many frames while he runs straight on. Only a sound that begins takes a little.</summary>
    internal static void CountBytes()
    {
        SetOff();
        Play(3, swipes: false);
        long[] frames = new long[5 * FramesPerSecond];
        for (int i = 0; i < frames.Length; i++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            Step();
            frames[i] = GC.GetAllocatedBytesForCurrentThread() - before;
        }
        Array.Sort(frames);
        Console.WriteLine(frames[frames.Length / 2]);
    }

    internal static void ComeHome()
    {
        SceneLoad town = Scene.Load("Game");
        while (!town.Done || !GameIntro.bIntroOver) Step();
        Play(1, swipes: false);
    }

    /// <summary>A new player's game, at home.</summary>
    internal static void Begin()
    {
        Store.Folder = Directory.CreateTempSubdirectory("bench-").FullName;
        Screen.Set(640, 960);
        Start.Fresh();
        ComeHome();
    }

    private static void SetOff()
    {
        Begin();
        Press(Key.Space);
        Play(1, swipes: false);
    }

    private static void Play(int seconds, bool swipes)
    {
        for (int frame = 0; frame < seconds * FramesPerSecond; frame++)
        {
            if (swipes && dice.Next(0, FramesPerSwipe) == 0) Press((Key)dice.Next(0, 4));
            Step();
            if (QEL_Hero.bGameOver) Press(Key.Space);
        }
    }

    private static void Press(Key key)
    {
        Input.Press(key);
        Input.Release(key);
    }

    private static void Step()
    {
        Frame.Step(1f / FramesPerSecond);
        Frame.Overlay();
    }
}

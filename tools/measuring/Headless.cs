using System.Diagnostics;
using System.Numerics;
using Engine;

namespace Bench;

/// <summary>Measures how many game seconds are calculated per second without a window, with 1,000 objects of which 30 have a frame step.</summary>
internal static class Headless
{
    private const int Objects = 1000, Moving = 30, FramesPerSecond = 60;

    internal static void Run()
    {
        Frame.Reset();
        for (int i = 0; i < Objects; i++)
        {
            var thing = new SceneObject($"thing {i}") { Position = new(i, 0, 0) };
            if (i % (Objects / Moving) == 0 && i / (Objects / Moving) < Moving) thing.Add<Mover>();
        }
        Play(1200); // until the runtime has fully optimized the code
        Console.WriteLine(Rounds.Median(static () => 60 / Play(60)));
    }

    private static double Play(int seconds)
    {
        long began = Stopwatch.GetTimestamp();
        for (int i = 0; i < seconds * FramesPerSecond; i++)
        {
            Frame.Step(1f / FramesPerSecond);
            Frame.DrawOverlay();
        }
        return Stopwatch.GetElapsedTime(began).TotalSeconds;
    }

    private sealed class Mover : Component
    {
        public override void FrameStep() => Object.Position += Vector3.UnitZ * Clock.DeltaTime;
    }
}

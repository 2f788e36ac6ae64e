using System.Diagnostics;
using System.Numerics;
using Engine;

namespace Bench;

/// <summary>Measures how many game seconds are calculated per second without a window, with 1,000 objects of which 30 have a frame step.</summary>
internal static class Headless
{
    private const int ObjectCount = 1000, MovingCount = 30, FramesPerSecond = 60;

    internal static void Measure()
    {
        Frame.ResetEngine();
        for (int i = 0; i < ObjectCount; i++)
        {
            var sceneObject = new SceneObject($"thing {i}") { Position = new(i, 0, 0) };
            if (i % (ObjectCount / MovingCount) == 0 && i / (ObjectCount / MovingCount) < MovingCount) sceneObject.Add<Mover>();
        }
        MeasureSeconds(1200); // until the runtime has fully optimized the code
        Console.WriteLine(Rounds.GetMedian(static () => 60 / MeasureSeconds(60)));
    }

    private static double MeasureSeconds(int seconds)
    {
        long startTime = Stopwatch.GetTimestamp();
        for (int i = 0; i < seconds * FramesPerSecond; i++)
        {
            Frame.Step(1f / FramesPerSecond);
            Frame.DrawOverlay();
        }
        return Stopwatch.GetElapsedTime(startTime).TotalSeconds;
    }

    private sealed class Mover : Component
    {
        public override void FrameStep() => Object.Position += Vector3.UnitZ * Clock.DeltaTime;
    }
}

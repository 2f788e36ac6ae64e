using System.Diagnostics;
using Engine;

namespace Racing;

/// <summary>Processes the results of the network until a condition is met, with a time-out.</summary>
internal static class Waiting
{
    internal static void Until(string description, Func<bool> condition, double seconds = 60)
    {
        var time = Stopwatch.StartNew();
        while (!condition())
        {
            if (time.Elapsed.TotalSeconds > seconds) throw new TimeoutException($"Not met after {seconds} s: {description}");
            MainThread.RunPostedActions();
            Thread.Sleep(5);
        }
    }
}

using System.Diagnostics;
using Engine;

namespace Racing;

/// <summary>Lets what the network brings arrive until something is so, but not for ever.</summary>
internal static class Patience
{
    internal static void Until(string what, Func<bool> so, double seconds = 60)
    {
        var time = Stopwatch.StartNew();
        while (!so())
        {
            if (time.Elapsed.TotalSeconds > seconds) throw new TimeoutException($"after {seconds} s it isn't so that {what}");
            MainThread.RunPosted();
            Thread.Sleep(5);
        }
    }
}

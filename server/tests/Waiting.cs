using System.Diagnostics;
using System.Runtime.CompilerServices;
using Engine;

namespace ServerTests;

/// <summary>Processes the results of the network until a condition is met, with a time-out. Tests and tools use it.</summary>
internal static class Waiting
{
    internal static void WaitUntil(Func<bool> condition, [CallerArgumentExpression(nameof(condition))] string description = "") =>
        WaitUntil(description, condition);

    internal static WebReply WaitForReply(WebReply reply)
    {
        WaitUntil(() => reply.IsDone);
        return reply;
    }

    internal static void WaitUntil(string description, Func<bool> condition, double maxSeconds = 60)
    {
        var stopwatch = Stopwatch.StartNew();
        while (!condition())
        {
            if (stopwatch.Elapsed.TotalSeconds > maxSeconds) throw new TimeoutException($"Not met after {maxSeconds} s: {description}");
            MainThread.RunPostedActions();
            Thread.Sleep(5);
        }
    }
}

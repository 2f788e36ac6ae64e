namespace Engine;

/// <summary>
/// Scheduled method calls. They run in game time, can be cancelled by the method's name, and also run while their object is hidden.
/// </summary>
internal static class Scheduler
{
    private static readonly List<ScheduledCall> pendingCalls = [];
    private static readonly List<(SceneObject Object, double DueTime)> pendingDestructions = [];

    internal static void Schedule(Component host, Action method, float first, float again)
    {
        if (!host.IsRemoved) pendingCalls.Add(new(host, method, Clock.GameTime + first, again));
    }

    internal static bool IsScheduled(Component host, string method) =>
        pendingCalls.Exists(call => !call.IsOver && call.Host == host && call.Method.Method.Name == method);

    /// <summary>Cancels the host's calls of the given method, or all of its calls if the name is null.</summary>
    internal static void Cancel(Component host, string? method)
    {
        foreach (ScheduledCall call in pendingCalls)
            if (call.Host == host && (method is null || call.Method.Method.Name == method)) call.IsOver = true;
    }

    internal static void DestroyLater(SceneObject target, float seconds) => pendingDestructions.Add((target, Clock.GameTime + seconds));

    internal static void RunDueCalls()
    {
        // Calls that one of these calls schedules run in the next frame at the earliest, even without a delay.
        for (int i = 0, count = pendingCalls.Count; i < count; i++)
        {
            ScheduledCall call = pendingCalls[i];
            while (!call.IsOver && call.DueTime <= Clock.GameTime)
            {
                if (call.IntervalSeconds > 0) call.DueTime += call.IntervalSeconds;
                else call.IsOver = true;
                call.Host.RunGuarded(call.Run);
            }
        }
        pendingCalls.RemoveAll(static call => call.IsOver);

        for (int i = pendingDestructions.Count - 1; i >= 0; i--)
        {
            if (pendingDestructions[i].DueTime > Clock.GameTime) continue;
            pendingDestructions[i].Object.Destroy();
            pendingDestructions.RemoveAt(i);
        }
    }

    internal static void Reset()
    {
        pendingCalls.Clear();
        pendingDestructions.Clear();
    }

    private sealed class ScheduledCall
    {
        internal readonly Component Host;
        internal readonly Action Method;
        internal readonly Action<Component> Run;
        internal readonly double IntervalSeconds;
        internal double DueTime;
        internal bool IsOver;

        internal ScheduledCall(Component host, Action method, double dueTime, double intervalSeconds)
        {
            Host = host;
            Method = method;
            DueTime = dueTime;
            IntervalSeconds = intervalSeconds;
            Run = _ => Method();
        }
    }
}

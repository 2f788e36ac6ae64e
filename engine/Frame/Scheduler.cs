namespace Engine;

/// <summary>Runs scheduled method calls. They are due in game time, and also run while their object is hidden.</summary>
internal static class Scheduler
{
    private static readonly List<ScheduledCall> pendingCalls = [];
    private static readonly List<(SceneObject Object, double DueTime)> pendingDestructions = [];

    internal static ScheduledCall ScheduleCall(Component host, Action action, float delaySeconds, float intervalSeconds)
    {
        var call = new ScheduledCall(host, action, Clock.GameTime + delaySeconds, intervalSeconds);
        if (host.IsRemoved) call.Cancel();
        else pendingCalls.Add(call);
        return call;
    }

    internal static bool IsScheduled(Component host, string methodName) =>
        pendingCalls.Exists(call => call.IsPending && call.Host == host && call.Action.Method.Name == methodName);

    /// <summary>Cancels all scheduled calls of the host's method with this name, or all calls of the host if the name is null.</summary>
    internal static void CancelCalls(Component host, string? methodName)
    {
        foreach (ScheduledCall call in pendingCalls)
            if (call.Host == host && (methodName is null || call.Action.Method.Name == methodName)) call.Cancel();
    }

    internal static void ScheduleDestruction(SceneObject target, float delaySeconds) =>
        pendingDestructions.Add((target, Physics.Time + delaySeconds));

    internal static void RunDueCalls()
    {
        // Calls that are scheduled during this loop run in the next frame at the earliest.
        for (int i = 0, count = pendingCalls.Count; i < count; i++)
        {
            ScheduledCall call = pendingCalls[i];
            while (call.IsPending && call.DueTime <= Clock.GameTime) call.Run();
        }
        pendingCalls.RemoveAll(static call => !call.IsPending);

        for (int i = pendingDestructions.Count - 1; i >= 0; i--)
        {
            if (pendingDestructions[i].DueTime > Physics.Time) continue;
            pendingDestructions[i].Object.Destroy();
            pendingDestructions.RemoveAt(i);
        }
    }

    internal static void DiscardAllCalls()
    {
        pendingCalls.Clear();
        pendingDestructions.Clear();
    }
}

namespace Engine;

/// <summary>
/// Scheduled method calls. They run in game time, can be cancelled by the method's name, and also run while their object is hidden.
/// </summary>
internal static class Scheduler
{
    private static readonly List<ScheduledCall> pendingCalls = [];
    private static readonly List<(SceneObject Object, double DueTime)> pendingDestructions = [];

    internal static void Schedule(Component host, Action action, float delaySeconds, float intervalSeconds)
    {
        if (!host.IsRemoved) pendingCalls.Add(new(host, action, Clock.GameTime + delaySeconds, intervalSeconds));
    }

    internal static bool IsScheduled(Component host, string methodName) =>
        pendingCalls.Exists(call => !call.IsDoneOrCancelled && call.Host == host && call.Action.Method.Name == methodName);

    /// <summary>Cancels all scheduled calls of the host's method with this name, or all calls of the host if the name is null.</summary>
    internal static void CancelCalls(Component host, string? methodName)
    {
        foreach (ScheduledCall call in pendingCalls)
            if (call.Host == host && (methodName is null || call.Action.Method.Name == methodName)) call.IsDoneOrCancelled = true;
    }

    internal static void DestroyLater(SceneObject target, float delaySeconds) => pendingDestructions.Add((target, Clock.GameTime + delaySeconds));

    internal static void RunDueCalls()
    {
        // Calls that are scheduled during this loop run in the next frame at the earliest.
        for (int i = 0, count = pendingCalls.Count; i < count; i++)
        {
            ScheduledCall call = pendingCalls[i];
            while (!call.IsDoneOrCancelled && call.DueTime <= Clock.GameTime)
            {
                if (call.IntervalSeconds > 0) call.DueTime += call.IntervalSeconds;
                else call.IsDoneOrCancelled = true;
                call.Host.RunAndLogErrors(call.ActionWithComponentParameter);
            }
        }
        pendingCalls.RemoveAll(static call => call.IsDoneOrCancelled);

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
        internal readonly Action Action;
        internal readonly Action<Component> ActionWithComponentParameter;
        internal readonly double IntervalSeconds;
        internal double DueTime;
        internal bool IsDoneOrCancelled;

        internal ScheduledCall(Component host, Action method, double dueTime, double intervalSeconds)
        {
            Host = host;
            Action = method;
            DueTime = dueTime;
            IntervalSeconds = intervalSeconds;
            ActionWithComponentParameter = _ => Action();
        }
    }
}

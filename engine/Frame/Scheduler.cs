namespace Engine;

/// <summary>Scheduled method calls. They run in game time, can be cancelled by the method's name, and also run while their object is hidden.</summary>
internal static class Scheduler
{
    private static readonly List<ScheduledCall> waiting = [];
    private static readonly List<(SceneObject Object, double At)> destructions = [];

    internal static void Add(Component host, Action method, float first, float again)
    {
        if (!host.IsRemoved) waiting.Add(new(host, method, Clock.GameTime + first, again));
    }

    internal static bool IsScheduled(Component host, string method) =>
        waiting.Exists(call => !call.IsOver && call.Host == host && call.Method.Method.Name == method);

    /// <summary>Cancels the host's calls of the given method, or all of its calls if the name is null.</summary>
    internal static void Cancel(Component host, string? method)
    {
        foreach (ScheduledCall call in waiting)
            if (call.Host == host && (method is null || call.Method.Method.Name == method)) call.IsOver = true;
    }

    internal static void DestroyLater(SceneObject target, float seconds) => destructions.Add((target, Clock.GameTime + seconds));

    internal static void RunDue()
    {
        // Calls that are added by a call below wait for the next frame, even without a delay.
        for (int i = 0, count = waiting.Count; i < count; i++)
        {
            ScheduledCall call = waiting[i];
            while (!call.IsOver && call.Due <= Clock.GameTime)
            {
                if (call.Interval > 0) call.Due += call.Interval;
                else call.IsOver = true;
                call.Host.RunGuarded(call.Run);
            }
        }
        waiting.RemoveAll(static call => call.IsOver);

        for (int i = destructions.Count - 1; i >= 0; i--)
        {
            if (destructions[i].At > Clock.GameTime) continue;
            destructions[i].Object.Destroy();
            destructions.RemoveAt(i);
        }
    }

    internal static void Reset()
    {
        waiting.Clear();
        destructions.Clear();
    }

    private sealed class ScheduledCall
    {
        internal readonly Component Host;
        internal readonly Action Method;
        internal readonly Action<Component> Run;
        internal readonly double Interval;
        internal double Due;
        internal bool IsOver;

        internal ScheduledCall(Component host, Action method, double due, double again)
        {
            (Host, Method, Due, Interval) = (host, method, due, again);
            Run = _ => Method();
        }
    }
}

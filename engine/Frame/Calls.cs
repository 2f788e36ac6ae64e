namespace Engine;

/// <summary>Scheduled method calls. They run in game time, can be cancelled by the method's name, and also run while their object is hidden.</summary>
internal static class Calls
{
    private static readonly List<Call> waiting = [];
    private static readonly List<(SceneObject Object, double At)> destructions = [];

    internal static void Add(Component host, Action method, float first, float again)
    {
        if (!host.Gone) waiting.Add(new(host, method, Clock.Played + first, again));
    }

    internal static bool Waiting(Component host, string method) =>
        waiting.Exists(call => !call.Over && call.Host == host && call.Method.Method.Name == method);

    /// <summary>Cancels the host's calls of the given method, or all of its calls if the name is null.</summary>
    internal static void Cancel(Component host, string? method)
    {
        foreach (Call call in waiting)
            if (call.Host == host && (method is null || call.Method.Method.Name == method)) call.Over = true;
    }

    internal static void DestroyLater(SceneObject target, float seconds) => destructions.Add((target, Clock.Played + seconds));

    internal static void RunDue()
    {
        // Calls that are added by a call below wait for the next frame, even without a delay.
        for (int i = 0, count = waiting.Count; i < count; i++)
        {
            Call call = waiting[i];
            while (!call.Over && call.Due <= Clock.Played)
            {
                if (call.Again > 0) call.Due += call.Again;
                else call.Over = true;
                call.Host.Guard(call.Run);
            }
        }
        waiting.RemoveAll(static call => call.Over);

        for (int i = destructions.Count - 1; i >= 0; i--)
        {
            if (destructions[i].At > Clock.Played) continue;
            destructions[i].Object.Destroy();
            destructions.RemoveAt(i);
        }
    }

    internal static void Fresh()
    {
        waiting.Clear();
        destructions.Clear();
    }

    private sealed class Call
    {
        internal readonly Component Host;
        internal readonly Action Method;
        internal readonly Action<Component> Run;
        internal readonly double Again;
        internal double Due;
        internal bool Over;

        internal Call(Component host, Action method, double due, double again)
        {
            (Host, Method, Due, Again) = (host, method, due, again);
            Run = _ => Method();
        }
    }
}

namespace Engine;

/// <summary>Methods that run later: by name, in game time, also while their object is hidden.</summary>
internal static class Calls
{
    private static readonly List<Call> waiting = [];
    private static readonly List<(SceneObject Object, double At)> endings = [];

    internal static void Add(Component host, Action method, float first, float again)
    {
        if (!host.Gone) waiting.Add(new(host, method, Clock.Played + first, again));
    }

    internal static bool Waiting(Component host, string method) =>
        waiting.Exists(call => !call.Over && call.Host == host && call.Method.Method.Name == method);

    /// <summary>Ends the host's calls of that name, or all of them.</summary>
    internal static void Cancel(Component host, string? method)
    {
        foreach (Call call in waiting)
            if (call.Host == host && (method is null || call.Method.Method.Name == method)) call.Over = true;
    }

    internal static void DestroyLater(SceneObject target, float seconds) => endings.Add((target, Clock.Played + seconds));

    internal static void RunDue()
    {
        // What a call adds here waits for the next frame, even with no delay.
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

        for (int i = endings.Count - 1; i >= 0; i--)
        {
            if (endings[i].At > Clock.Played) continue;
            endings[i].Object.Destroy();
            endings.RemoveAt(i);
        }
    }

    internal static void Fresh()
    {
        waiting.Clear();
        endings.Clear();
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

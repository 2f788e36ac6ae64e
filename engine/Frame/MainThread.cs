using System.Collections.Concurrent;

namespace Engine;

/// <summary>Dispatcher for the main thread. Other threads post their results here, and they are processed between two frames.</summary>
public static class MainThread
{
    private static readonly ConcurrentQueue<Action> postedActions = new();

    public static void Post(Action action) => postedActions.Enqueue(action);

    public static void RunPostedActions()
    {
        for (int remaining = postedActions.Count; remaining > 0 && postedActions.TryDequeue(out Action? action); remaining--)
        {
            try { action(); }
            catch (Exception exception) { Log.Error("result of another thread", exception); }
        }
    }

    internal static void DiscardPostedActions() => postedActions.Clear();
}

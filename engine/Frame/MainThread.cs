using System.Collections.Concurrent;

namespace Engine;

/// <summary>Dispatcher for the main thread. Other threads post their results here, and they are processed between two frames.</summary>
public static class MainThread
{
    private static readonly ConcurrentQueue<Action> posted = new();

    public static void Post(Action action) => posted.Enqueue(action);

    public static void RunPosted()
    {
        for (int remaining = posted.Count; remaining > 0 && posted.TryDequeue(out Action? action); remaining--)
        {
            try { action(); }
            catch (Exception exception) { Log.Error("result of another thread", exception); }
        }
    }

    internal static void Reset() => posted.Clear();
}

using System.Collections.Concurrent;

namespace Engine;

/// <summary>The dispatcher: where other threads hand in their results. They are looked at between two frames.</summary>
public static class MainThread
{
    private static readonly ConcurrentQueue<Action> posted = new();

    public static void Post(Action action) => posted.Enqueue(action);

    public static void RunPosted()
    {
        for (int left = posted.Count; left > 0 && posted.TryDequeue(out Action? action); left--)
        {
            try { action(); }
            catch (Exception slip) { Log.Error("result of another thread", slip); }
        }
    }

    internal static void Fresh() => posted.Clear();
}

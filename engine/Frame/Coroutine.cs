namespace Engine;

/// <summary>A condition on which a coroutine waits.</summary>
public readonly struct Wait
{
    internal Func<bool>? Condition { get; private init; }
    internal double Until { get; private init; }

    /// <summary>Waits for the next frame.</summary>
    public static Wait Frame => default;

    /// <summary>Waits for the given seconds of game time, and at least for the next frame.</summary>
    public static Wait Seconds(double seconds) => new() { Until = Clock.GameTime + seconds };

    /// <summary>Waits until another coroutine has ended.</summary>
    public static Wait For(Coroutine other) => new() { Condition = () => other.HasEnded };

    /// <summary>Waits until the condition is true, for example until a web reply has arrived.</summary>
    public static Wait For(Func<bool> over) => new() { Condition = over };
}

/// <summary>A coroutine: a method that runs over several frames. It ends early if its host component is hidden or destroyed.</summary>
public sealed class Coroutine
{
    private static readonly List<Coroutine> running = [];

    private readonly Component host;
    private readonly IEnumerator<Wait> steps;
    private Wait wait;
    private long waitingSince = -1;
    private bool inStep;

    private Coroutine(Component host, IEnumerator<Wait> steps) => (this.host, this.steps) = (host, steps);

    public bool HasEnded { get; private set; }

    /// <summary>Ends the coroutine at its current wait. Its `finally` blocks still run.</summary>
    public void End()
    {
        HasEnded = true;
        if (inStep) return; // called by its own step: Advance ends it when the step returns
        try { steps.Dispose(); }
        catch (Exception exception) { Log.Error($"routine of {host}", exception); }
    }

    internal static Coroutine Start(Component host, IEnumerator<Wait> steps)
    {
        var routine = new Coroutine(host, steps);
        if (!host.IsLive)
        {
            Log.Warning($"{host} is hidden; its routine ends before it began");
            routine.End();
            return routine;
        }
        running.Add(routine);
        routine.Advance();
        return routine;
    }

    internal static void UpdateAll()
    {
        for (int i = 0, count = running.Count; i < count; i++)
            if (!running[i].HasEnded) running[i].Advance();
        running.RemoveAll(static routine => routine.HasEnded);
    }

    internal static void EndAll(Component host)
    {
        for (int i = 0; i < running.Count; i++)
            if (running[i].host == host && !running[i].HasEnded) running[i].End();
    }

    internal static void Reset() => running.Clear();

    private bool MayGoOn =>
        Clock.FrameCount > waitingSince && Clock.GameTime >= wait.Until && (wait.Condition is null || wait.Condition());

    private void Advance()
    {
        try
        {
            if (!MayGoOn) return;
            inStep = true;
            if (steps.MoveNext()) (wait, waitingSince) = (steps.Current, Clock.FrameCount);
            else HasEnded = true;
        }
        catch (Exception exception)
        {
            Log.Error($"routine of {host}", exception);
            HasEnded = true;
        }
        inStep = false;
        if (HasEnded) End();
    }
}

namespace Engine;

/// <summary>What a routine waits for.</summary>
public readonly struct Wait
{
    internal Func<bool>? Over { get; private init; }
    internal double Until { get; private init; }

    /// <summary>The next frame.</summary>
    public static Wait Frame => default;

    /// <summary>So many seconds of game time, and the next frame at the earliest.</summary>
    public static Wait Seconds(double seconds) => new() { Until = Clock.Played + seconds };

    /// <summary>The end of another routine.</summary>
    public static Wait For(Routine other) => new() { Over = () => other.Over };

    /// <summary>Anything that tells when it is done, such as a web reply.</summary>
    public static Wait For(Func<bool> over) => new() { Over = over };
}

/// <summary>Something that unfolds over several frames. It ends when its host is hidden or destroyed.</summary>
public sealed class Routine
{
    private static readonly List<Routine> running = [];

    private readonly Component host;
    private readonly IEnumerator<Wait> steps;
    private Wait wait;
    private long waitingSince = -1;

    private Routine(Component host, IEnumerator<Wait> steps) => (this.host, this.steps) = (host, steps);

    public bool Over { get; private set; }

    public void End()
    {
        if (Over) return;
        Over = true;
        steps.Dispose();
    }

    internal static Routine Start(Component host, IEnumerator<Wait> steps)
    {
        var routine = new Routine(host, steps);
        if (!host.Live)
        {
            Log.Warning($"{host} is hidden; its routine ends before it began");
            routine.End();
            return routine;
        }
        running.Add(routine);
        routine.Advance();
        return routine;
    }

    internal static void GoOn()
    {
        for (int i = 0, count = running.Count; i < count; i++)
            if (!running[i].Over) running[i].Advance();
        running.RemoveAll(static routine => routine.Over);
    }

    internal static void EndAll(Component host)
    {
        // A routine that hides its own host is still inside its step: it is disposed of when that returns.
        foreach (Routine routine in running)
            if (routine.host == host) routine.Over = true;
    }

    internal static void Fresh() => running.Clear();

    private bool MayGoOn =>
        Clock.Frames > waitingSince && Clock.Played >= wait.Until && (wait.Over is null || wait.Over());

    private void Advance()
    {
        try
        {
            if (!MayGoOn) return;
            if (steps.MoveNext() && !Over) (wait, waitingSince) = (steps.Current, Clock.Frames);
            else End();
        }
        catch (Exception slip)
        {
            Log.Error($"routine of {host}", slip);
            End();
        }
    }
}

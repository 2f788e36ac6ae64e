namespace Engine;

/// <summary>A coroutine: a method that runs over several frames. It ends early if its host component is hidden or destroyed.</summary>
public sealed class Coroutine
{
    private static readonly List<Coroutine> runningCoroutines = [];

    private readonly Component host;
    private readonly IEnumerator<Wait> steps;
    private Wait currentWait;
    private long waitingSinceFrameNumber = -1;
    private bool isRunningStep;

    private Coroutine(Component host, IEnumerator<Wait> steps)
    {
        this.host = host;
        this.steps = steps;
    }

    public bool HasEnded { get; private set; }

    /// <summary>Ends the coroutine at its current wait. Its `finally` blocks still run.</summary>
    public void End()
    {
        HasEnded = true;
        if (isRunningStep) return; // the coroutine ends itself: RunStepIfDue disposes it when the step returns
        try { steps.Dispose(); }
        catch (Exception exception) { Log.Error($"coroutine of {host}", exception); }
    }

    internal static Coroutine Start(Component host, IEnumerator<Wait> steps)
    {
        var coroutine = new Coroutine(host, steps);
        if (!host.IsLive)
        {
            Log.Warning($"{host} is hidden, so its coroutine ends before its first step");
            coroutine.End();
            return coroutine;
        }
        runningCoroutines.Add(coroutine);
        coroutine.RunStepIfDue();
        return coroutine;
    }

    internal static void ResumeDueCoroutines()
    {
        for (int i = 0, count = runningCoroutines.Count; i < count; i++)
            if (!runningCoroutines[i].HasEnded) runningCoroutines[i].RunStepIfDue();
        runningCoroutines.RemoveAll(static coroutine => coroutine.HasEnded);
    }

    internal static void EndAllOfHost(Component host)
    {
        for (int i = 0; i < runningCoroutines.Count; i++)
            if (runningCoroutines[i].host == host && !runningCoroutines[i].HasEnded) runningCoroutines[i].End();
    }

    internal static void DiscardAllCoroutines() => runningCoroutines.Clear();

    private bool CanResume =>
        Clock.FrameCount > waitingSinceFrameNumber && Clock.GameTime >= currentWait.ResumeGameTime
        && (currentWait.ResumeCondition is null || currentWait.ResumeCondition());

    private void RunStepIfDue()
    {
        try
        {
            if (!CanResume) return;
            isRunningStep = true;
            if (steps.MoveNext())
            {
                currentWait = steps.Current;
                waitingSinceFrameNumber = Clock.FrameCount;
            }
            else HasEnded = true;
        }
        catch (Exception exception)
        {
            Log.Error($"coroutine of {host}", exception);
            HasEnded = true;
        }
        isRunningStep = false;
        if (HasEnded) End();
    }
}

namespace Engine;

/// <summary>A method call that a component has scheduled.</summary>
public sealed class ScheduledCall
{
    private readonly Action<Component> actionWithComponentParameter;
    private readonly double intervalSeconds;

    internal ScheduledCall(Component host, Action action, double dueTime, double intervalSeconds)
    {
        Host = host;
        Action = action;
        DueTime = dueTime;
        this.intervalSeconds = intervalSeconds;
        actionWithComponentParameter = _ => Action();
    }

    internal Component Host { get; }
    internal Action Action { get; }
    internal double DueTime { get; private set; }

    /// <summary>Whether the method will still be called. False as soon as its last call begins, and after <see cref="Cancel"/>.</summary>
    public bool IsPending { get; private set; } = true;

    public void Cancel() => IsPending = false;

    internal void Run()
    {
        if (intervalSeconds > 0) DueTime += intervalSeconds;
        else IsPending = false;
        Host.RunAndLogErrors(actionWithComponentParameter);
    }
}

namespace Engine;

/// <summary>A condition on which a coroutine waits.</summary>
public readonly struct Wait
{
    internal Func<bool>? ResumeCondition { get; private init; }
    internal double ResumeGameTime { get; private init; }

    /// <summary>Waits for the next frame.</summary>
    public static Wait NextFrame => default;

    /// <summary>Waits for the given seconds of game time, but at least until the next frame.</summary>
    public static Wait Seconds(double seconds) => new() { ResumeGameTime = Clock.GameTime + seconds };

    /// <summary>Waits until another coroutine has ended.</summary>
    public static Wait For(Coroutine coroutine) => new() { ResumeCondition = () => coroutine.HasEnded };

    /// <summary>Waits until the condition is true, for example until a web reply has arrived.</summary>
    public static Wait For(Func<bool> condition) => new() { ResumeCondition = condition };
}

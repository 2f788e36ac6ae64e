namespace Engine;

/// <summary>A timer that expires at a certain game time. It needs no update in each frame.</summary>
public readonly record struct Deadline(double Time)
{
    public static Deadline FromNow(double seconds) => new(Clock.SceneTime + seconds);

    public bool HasPassed => Clock.SceneTime >= Time;
}

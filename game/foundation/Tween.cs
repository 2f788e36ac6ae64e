using Engine;

namespace Game;

/// <summary>
/// Moves a value evenly from a start to an end. Each call of <see cref="GetValue"/> returns the value at the time of the previous call, so that the
/// first call after a restart returns the start value.
/// </summary>
public sealed class Tween
{
    private float elapsedSeconds;

    // A double, because a float would be too inexact after some days, and the animation would jerk.
    private double animationStartTime;

    internal bool HasFinished { get; private set; }

    internal void MarkAsFinished() => HasFinished = true;

    internal void Restart()
    {
        animationStartTime = Clock.SceneTime;
        elapsedSeconds = 0;
        HasFinished = false;
    }

    internal float GetValue(float start, float end, float durationSeconds)
    {
        if (elapsedSeconds > durationSeconds)
        {
            HasFinished = true;
            return end;
        }
        float value = EasingFunctions.InterpolateLinearly(elapsedSeconds, start, end, durationSeconds);
        elapsedSeconds = (float)(Clock.SceneTime - animationStartTime);
        return value;
    }
}

using Engine;

namespace Game;

public enum Easing
{
    Linear, InCubic, OutCubic, InOutCubic, InExpo, OutExpo, InOutExpo, InCircle, OutCircle,
    InOutCircle, InQuad, OutQuad, InOutQuad, InBounce, OutBounce, InOutBounce, InElastic,
    OutElastic, InOutElastic, InQuart, OutQuart, InOutQuart, InQuint, OutQuint, InOutQuint,
    InSine, OutSine, InOutSine, InBack, OutBack, InOutBack,
}

/// <summary>
/// Calculates an animated value with an easing function. Each call of <see cref="GetEasedValue"/> returns the value at the time of the previous
/// call, so that the first call after a restart returns the start value.
/// </summary>
public sealed class Tween
{
    private static readonly Func<float, float, float, float, float>[] easingFunctionsByEasing =
    [
        EasingFunctions.InterpolateLinearly,
        EasingFunctions.EaseInCubic, EasingFunctions.EaseOutCubic, EasingFunctions.EaseInOutCubic,
        EasingFunctions.EaseInExpo, EasingFunctions.EaseOutExpo, EasingFunctions.EaseInOutExpo,
        EasingFunctions.EaseInCircle, EasingFunctions.EaseOutCircle, EasingFunctions.EaseInOutCircle,
        EasingFunctions.EaseInQuad, EasingFunctions.EaseOutQuad, EasingFunctions.EaseInOutQuad,
        EasingFunctions.EaseInBounce, EasingFunctions.EaseOutBounce, EasingFunctions.EaseInOutBounce,
        EasingFunctions.EaseInElastic, EasingFunctions.EaseOutElastic, EasingFunctions.EaseInOutElastic,
        EasingFunctions.EaseInQuart, EasingFunctions.EaseOutQuart, EasingFunctions.EaseInOutQuart,
        EasingFunctions.EaseInQuint, EasingFunctions.EaseOutQuint, EasingFunctions.EaseInOutQuint,
        EasingFunctions.EaseInSine, EasingFunctions.EaseOutSine, EasingFunctions.EaseInOutSine,
        EasingFunctions.EaseInBack, EasingFunctions.EaseOutBack, EasingFunctions.EaseInOutBack,
    ];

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

    internal float GetEasedValue(float start, float end, float durationSeconds, Easing easing = Easing.Linear)
    {
        if (elapsedSeconds > durationSeconds)
        {
            HasFinished = true;
            return end;
        }
        float value = easingFunctionsByEasing[(int)easing](elapsedSeconds, start, end, durationSeconds);
        elapsedSeconds = (float)(Clock.SceneTime - animationStartTime);
        return value;
    }
}

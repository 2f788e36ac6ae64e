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
public sealed partial class QEL_Animator
{
    private static readonly Func<float, float, float, float, float>[] easeCurves =
    [
        QEL_EaseFunction.InterpolateLinearly,
        QEL_EaseFunction.EaseInCubic, QEL_EaseFunction.EaseOutCubic, QEL_EaseFunction.EaseInOutCubic,
        QEL_EaseFunction.EaseInExpo, QEL_EaseFunction.EaseOutExpo, QEL_EaseFunction.EaseInOutExpo,
        QEL_EaseFunction.EaseInCircle, QEL_EaseFunction.EaseOutCircle, QEL_EaseFunction.EaseInOutCircle,
        QEL_EaseFunction.EaseInQuad, QEL_EaseFunction.EaseOutQuad, QEL_EaseFunction.EaseInOutQuad,
        QEL_EaseFunction.EaseInBounce, QEL_EaseFunction.EaseOutBounce, QEL_EaseFunction.EaseInOutBounce,
        QEL_EaseFunction.EaseInElastic, QEL_EaseFunction.EaseOutElastic, QEL_EaseFunction.EaseInOutElastic,
        QEL_EaseFunction.EaseInQuart, QEL_EaseFunction.EaseOutQuart, QEL_EaseFunction.EaseInOutQuart,
        QEL_EaseFunction.EaseInQuint, QEL_EaseFunction.EaseOutQuint, QEL_EaseFunction.EaseInOutQuint,
        QEL_EaseFunction.EaseInSine, QEL_EaseFunction.EaseOutSine, QEL_EaseFunction.EaseInOutSine,
        QEL_EaseFunction.EaseInBack, QEL_EaseFunction.EaseOutBack, QEL_EaseFunction.EaseInOutBack,
    ];

    public float ElapsedSeconds;
    public bool HasFinished;

    // A double, because a float would be too inexact after some days, and the animation would jerk.
    private double animationStartTime;

    internal void Restart()
    {
        animationStartTime = Clock.SceneTime;
        ElapsedSeconds = 0;
        HasFinished = false;
    }

    internal float GetEasedValue(float start, float end, float durationSeconds, Easing easing = Easing.Linear)
    {
        if (ElapsedSeconds > durationSeconds)
        {
            HasFinished = true;
            return end;
        }
        float value = easeCurves[(int)easing](ElapsedSeconds, start, end, durationSeconds);
        ElapsedSeconds = (float)(Clock.SceneTime - animationStartTime);
        return value;
    }
}

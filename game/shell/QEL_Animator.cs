using System.Numerics;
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

    public float ElapsedSeconds, EndAnimationSeconds;
    public bool HasEndAnimationStarted, HasFinished, IsReversed;

    // A double, because a float would be too inexact after some days, and the animation would jerk.
    private double animationStartTime;

    internal void Restart()
    {
        animationStartTime = Clock.SceneTime;
        ElapsedSeconds = EndAnimationSeconds = 0;
        HasEndAnimationStarted = HasFinished = IsReversed = false;
    }

    internal bool IsFinished() => HasFinished;
    internal void SetFinished(bool finished) => HasFinished = finished;

    internal float GetEasedValue(float strt, float end, float fTotDuration, int EaseType)
    {
        if (IsReversed) (strt, end) = (end, strt);
        if (ElapsedSeconds > fTotDuration)
        {
            HasFinished = true;
            return end;
        }
        float value = easeCurves[EaseType > 0 && EaseType < easeCurves.Length ? EaseType : 0](ElapsedSeconds, strt, end, fTotDuration);
        UpdateAnimationTime();
        return value;
    }

    /// <summary>
    /// Returns the area of a picture that falls into its position from above, and wobbles when it lands. The game doesn't use this method.
    /// </summary>
    internal Rect GetFallingArea(Rect originalDimension, float srcY, float fTotDuration, float fAmplitude, float fFrequency, float fDecay)
    {
        Rect area = originalDimension;
        if (ElapsedSeconds > fTotDuration)
        {
            HasFinished = true;
            return area;
        }
        float y = QEL_EaseFunction.EaseOutBounce(ElapsedSeconds, srcY, area.Y, fTotDuration);
        UpdateAnimationTime();
        if (y >= area.Y - area.Height) HasEndAnimationStarted = true;
        if (!HasEndAnimationStarted) return area with { Y = y };

        float wobble = QEL_EaseFunction.GetDampedOscillation(EndAnimationSeconds, fAmplitude, fFrequency, fDecay);
        EndAnimationSeconds += Clock.DeltaTime;
        return new(area.X + wobble / 2, y - wobble / 4, area.Width - wobble / 2, area.Height + wobble / 2);
    }

    private void UpdateAnimationTime() => ElapsedSeconds = (float)(Clock.SceneTime - animationStartTime);

    internal static Vector3 GetBezierPoint3D(Vector3 strt, Vector3 centre, Vector3 endpos, float curTime, float totTime) =>
        QEL_EaseFunction.GetBezierPoint3D(strt, centre, endpos, curTime, totTime);
}

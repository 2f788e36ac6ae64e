using System.Numerics;
using Engine;

namespace Game;

public enum EASE_ANIMATION_TYPES
{
    Linear, Cubic_easeIn, Cubic_easeOut, Cubic_easeInOut, Expo_easeIn, Expo_easeOut, Expo_easeInOut, Circle_easeIn, Circle_easeOut,
    Circle_easeInOut, Quad_easeIn, Quad_easeOut, Quad_easeInOut, Bounce_easeIn, Bounce_easeOut, Bounce_easeInOut, Elastic_easeIn,
    Elastic_easeOut, Elastic_easeInOut, Quart_easeIn, Quart_easeOut, Quart_easeInOut, Quint_easeIn, Quint_easeOut, Quint_easeInOut,
    Sine_easeIn, Sine_easeOut, Sine_easeInOut, Back_easeIn, Back_easeOut, Back_easeInOut,
}

/// <summary>
/// Calculates an animated value with an easing function. Each call of <see cref="easeFunctions"/> returns the value at the time of the previous
/// call, so that the first call after a restart returns the start value.
/// </summary>
public sealed partial class QEL_Animator
{
    private static readonly Func<float, float, float, float, float>[] easeCurves =
    [
        QEL_EaseFunction.Linear_ease,
        QEL_EaseFunction.Cubic_easeIn, QEL_EaseFunction.Cubic_easeOut, QEL_EaseFunction.Cubic_easeInOut,
        QEL_EaseFunction.Expo_easeIn, QEL_EaseFunction.Expo_easeOut, QEL_EaseFunction.Expo_easeInOut,
        QEL_EaseFunction.Circle_easeIn, QEL_EaseFunction.Circle_easeOut, QEL_EaseFunction.Circle_easeInOut,
        QEL_EaseFunction.Quad_easeIn, QEL_EaseFunction.Quad_easeOut, QEL_EaseFunction.Quad_easeInOut,
        QEL_EaseFunction.Bounce_easeIn, QEL_EaseFunction.Bounce_easeOut, QEL_EaseFunction.Bounce_easeInOut,
        QEL_EaseFunction.Elastic_easeIn, QEL_EaseFunction.Elastic_easeOut, QEL_EaseFunction.Elastic_easeInOut,
        QEL_EaseFunction.Quart_easeIn, QEL_EaseFunction.Quart_easeOut, QEL_EaseFunction.Quart_easeInOut,
        QEL_EaseFunction.Quint_easeIn, QEL_EaseFunction.Quint_easeOut, QEL_EaseFunction.Quint_easeInOut,
        QEL_EaseFunction.Sine_easeIn, QEL_EaseFunction.Sine_easeOut, QEL_EaseFunction.Sine_easeInOut,
        QEL_EaseFunction.Back_easeIn, QEL_EaseFunction.Back_easeOut, QEL_EaseFunction.Back_easeInOut,
    ];

    public float fAnimCurTime, fEndAnimCurTime;
    public bool bEndingAnimStart, bAnimFinished, isReverse;

    // A double, because a float would be too inexact after some days, and the animation would jerk.
    private double animationStartTime;

    public void resetAllValues()
    {
        animationStartTime = Clock.SceneTime;
        fAnimCurTime = fEndAnimCurTime = 0;
        bEndingAnimStart = bAnimFinished = isReverse = false;
    }

    public bool isAnimFinished() => bAnimFinished;
    public void setAnimFinished(bool finished) => bAnimFinished = finished;

    public float easeFunctions(float strt, float end, float fTotDuration, int EaseType)
    {
        if (isReverse) (strt, end) = (end, strt);
        if (fAnimCurTime > fTotDuration)
        {
            bAnimFinished = true;
            return end;
        }
        float value = easeCurves[EaseType > 0 && EaseType < easeCurves.Length ? EaseType : 0](fAnimCurTime, strt, end, fTotDuration);
        UpdateAnimationTime();
        return value;
    }

    /// <summary>
    /// Returns the area of a picture that falls into its position from above, and wobbles when it lands. The game doesn't use this method.
    /// </summary>
    public Rect comingfrm_Top(Rect originalDimension, float srcY, float fTotDuration, float fAmplitude, float fFrequency, float fDecay)
    {
        Rect area = originalDimension;
        if (fAnimCurTime > fTotDuration)
        {
            bAnimFinished = true;
            return area;
        }
        float y = QEL_EaseFunction.Bounce_easeOut(fAnimCurTime, srcY, area.Y, fTotDuration);
        UpdateAnimationTime();
        if (y >= area.Y - area.Height) bEndingAnimStart = true;
        if (!bEndingAnimStart) return area with { Y = y };

        float wobble = QEL_EaseFunction.customeBounce(fEndAnimCurTime, fAmplitude, fFrequency, fDecay);
        fEndAnimCurTime += Clock.DeltaTime;
        return new(area.X + wobble / 2, y - wobble / 4, area.Width - wobble / 2, area.Height + wobble / 2);
    }

    private void UpdateAnimationTime() => fAnimCurTime = (float)(Clock.SceneTime - animationStartTime);

    public static Vector3 Bezier_3D(Vector3 strt, Vector3 centre, Vector3 endpos, float curTime, float totTime) =>
        QEL_EaseFunction.getBezierCurve_3D(strt, centre, endpos, curTime, totTime);
}

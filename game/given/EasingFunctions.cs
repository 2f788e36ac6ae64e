/*
 * Offers the easing curves under a second set of names, next to one elastic curve that is computed
 * here. The forwarding methods hold no arithmetic: each passes its arguments on in the same order,
 * so a change to a curve belongs in the method it calls. Nothing here keeps state, so a caller
 * supplies the elapsed time on every call and gets the value for that instant.
 */
using System.Numerics;
namespace Game;

public static partial class EasingFunctions
{
    /// <summary>
    /// Starts at fBeginPos, overshoots fTargetPos and swings around it with shrinking width. Unlike
    /// EaseOutElastic, whose name differs just in the case of its first letter, it takes an
    /// amplitude.
    /// </summary>
    public static float easeOutElastic(float t, float fBeginPos, float fTargetPos, float fDuration, float fAmplitude, float fPeriod)
    {
        // The duration test comes first, so a zero duration never reaches the division and gives
        // the target even at t = 0. At t equal to the duration the formula would still be off by
        // up to width / 1024, so the exact target is returned. Later times are not clamped and go
        // on through the formula.
        if (fDuration <= 0 || t / fDuration == 1) return fTargetPos;
        if (t == 0) return fBeginPos;

        // The shift is chosen so that the curve starts at fBeginPos. An amplitude smaller than the
        // distance cannot reach back to the start, so the distance itself becomes the width, with
        // a quarter period as shift. For begin 0, target 10, duration 1 and amplitude 5, that
        // gives width 10 and shift 0.075. With amplitude 20, the width is 20 and the arcsine of
        // 0.5 gives a shift of 0.025.
        float period = 0.3f * fDuration, change = fTargetPos - fBeginPos;
        (float width, float shift) = MathF.Abs(change) > fAmplitude
            ? (change, period / 4)
            : (fAmplitude, period / FullTurnRadians * MathF.Asin(change / fAmplitude));
        // The power of two halves the swing with each tenth of the duration. With begin 0, target
        // 10, duration 1 and amplitude 5, t = 0.15 gives 10 + 10 * 0.354 * 1, about 13.5, which is
        // past the target.
        return fTargetPos + width * MathF.Pow(2, -10 * t / fDuration) * MathF.Sin((t - shift) * FullTurnRadians / period);
    }

    // ---- shell/EasingFunctions.cs

    public static float Linear_ease(float t, float fCurrentPos, float fTargetPos, float fDuration) =>
        InterpolateLinearly(t, fCurrentPos, fTargetPos, fDuration);
    /// <summary>
    /// All four parameters are floats, so swapped arguments still compile; keep the order time,
    /// start, end, duration here and in the forwarders below.
    /// </summary>
    public static float Quad_easeIn(float time, float startVal, float endVal, float duration) => EaseInQuad(time, startVal, endVal, duration);
    public static float Quad_easeOut(float time, float startVal, float endVal, float duration) => EaseOutQuad(time, startVal, endVal, duration);
    public static float Quad_easeInOut(float time, float startVal, float endVal, float duration) => EaseInOutQuad(time, startVal, endVal, duration);
    public static float Cubic_easeIn(float time, float startVal, float endVal, float duration) => EaseInCubic(time, startVal, endVal, duration);
    public static float Cubic_easeOut(float time, float startVal, float endVal, float duration) => EaseOutCubic(time, startVal, endVal, duration);
    public static float Cubic_easeInOut(float time, float startVal, float endVal, float duration) =>
        EaseInOutCubic(time, startVal, endVal, duration);
    public static float Quart_easeIn(float time, float startVal, float endVal, float duration) => EaseInQuart(time, startVal, endVal, duration);
    public static float Quart_easeOut(float time, float startVal, float endVal, float duration) => EaseOutQuart(time, startVal, endVal, duration);
    public static float Quart_easeInOut(float time, float startVal, float endVal, float duration) =>
        EaseInOutQuart(time, startVal, endVal, duration);
    public static float Quint_easeIn(float time, float startVal, float endVal, float duration) => EaseInQuint(time, startVal, endVal, duration);
    public static float Quint_easeOut(float time, float startVal, float endVal, float duration) => EaseOutQuint(time, startVal, endVal, duration);
    public static float Quint_easeInOut(float time, float startVal, float endVal, float duration) =>
        EaseInOutQuint(time, startVal, endVal, duration);
    public static float Sine_easeIn(float time, float startVal, float endVal, float duration) => EaseInSine(time, startVal, endVal, duration);
    public static float Sine_easeOut(float time, float startVal, float endVal, float duration) => EaseOutSine(time, startVal, endVal, duration);
    public static float Sine_easeInOut(float time, float startVal, float endVal, float duration) => EaseInOutSine(time, startVal, endVal, duration);
    public static float Expo_easeIn(float time, float startVal, float endVal, float duration) => EaseInExpo(time, startVal, endVal, duration);
    public static float Expo_easeOut(float time, float startVal, float endVal, float duration) => EaseOutExpo(time, startVal, endVal, duration);
    public static float Expo_easeInOut(float time, float startVal, float endVal, float duration) => EaseInOutExpo(time, startVal, endVal, duration);
    public static float Circle_easeIn(float time, float startVal, float endVal, float duration) => EaseInCircle(time, startVal, endVal, duration);
    public static float Circle_easeOut(float time, float startVal, float endVal, float duration) => EaseOutCircle(time, startVal, endVal, duration);
    public static float Circle_easeInOut(float time, float startVal, float endVal, float duration) =>
        EaseInOutCircle(time, startVal, endVal, duration);
    public static float Back_easeIn(float time, float startVal, float endVal, float duration) => EaseInBack(time, startVal, endVal, duration);
    public static float Back_easeOut(float time, float startVal, float endVal, float duration) => EaseOutBack(time, startVal, endVal, duration);
    public static float Back_easeInOut(float time, float startVal, float endVal, float duration) => EaseInOutBack(time, startVal, endVal, duration);
    /// <summary>
    /// The bounce group lists Out before In, the reverse of the other groups, so match these by
    /// name and not by position when editing.
    /// </summary>
    public static float Bounce_easeOut(float time, float startVal, float endVal, float duration) => EaseOutBounce(time, startVal, endVal, duration);
    public static float Bounce_easeIn(float time, float startVal, float endVal, float duration) => EaseInBounce(time, startVal, endVal, duration);
    public static float Bounce_easeInOut(float time, float startVal, float endVal, float duration) =>
        EaseInOutBounce(time, startVal, endVal, duration);
    public static float Elastic_easeIn(float time, float startVal, float endVal, float duration) => EaseInElastic(time, startVal, endVal, duration);
    public static float Elastic_easeOut(float time, float startVal, float endVal, float duration) =>
        EaseOutElastic(time, startVal, endVal, duration);
    public static float Elastic_easeInOut(float time, float startVal, float endVal, float duration) =>
        EaseInOutElastic(time, startVal, endVal, duration);
    /// <summary>
    /// Takes no start, end or duration, so it cannot stand in for the other curves where a caller
    /// passes those four values.
    /// </summary>
    public static float customeBounce(float ftime, float fAmplitude, float fFrequency, float fDecay) =>
        GetDampedOscillation(ftime, fAmplitude, fFrequency, fDecay);
    /// <summary>
    /// Takes a single time and no total, while the 3D version below also passes the total time; a
    /// caller moving from one to the other must adapt its time argument.
    /// </summary>
    public static Vector2 getBezierCurve(Vector2 src, Vector2 cen, Vector2 dst, float time) => GetBezierPoint(src, cen, dst, time);
    public static Vector3 getBezierCurve_3D(Vector3 strt, Vector3 centre, Vector3 endpos, float curTime, float totTime) =>
        GetBezierPoint(strt, centre, endpos, curTime, totTime);
}

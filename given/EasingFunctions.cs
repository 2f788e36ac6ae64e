/*
 * Offers easing functions under a second set of names, as static extension members of
 * EasingFunctions. Apart from easeOutElastic, which does its own arithmetic, each member passes
 * its arguments on unchanged and in the same order. Nothing here holds state, so a result depends
 * on the arguments alone and the calls can come in any order. The easing curves take the elapsed
 * time, the start value, the end value and the duration, with time and duration in the same unit.
 */
using System.Numerics;

namespace Game;

public static class GivenEasingFunctions
{
    extension(EasingFunctions)
    {
        // Swings around the target with a sine wave whose height halves with every tenth of the
        // duration. From 0 to 10 with fDuration 1 and fAmplitude 0, the value at t = 0.15 is 10 +
        // 10 * 2^-1.5 * 1, about 13.5, so callers must cope with values beyond the target. Time is
        // not clamped to the duration.
        public static float easeOutElastic(float t, float fBeginPos, float fTargetPos, float fDuration, float fAmplitude, float fPeriod)
        {
            // The duration is tested first, so a zero duration never reaches the division. The
            // exact end also needs its own return, because the wave has not quite died out there:
            // in the example above the formula would give about 10.005 instead of 10.
            if (fDuration <= 0 || t / fDuration == 1) return fTargetPos;
            // Returns the exact start value; the formula below agrees with it only up to rounding.
            if (t == 0) return fBeginPos;

            // The shift is chosen so that the wave starts at fBeginPos, which means that width
            // times the sine must equal -change at t = 0. An amplitude smaller than the distance
            // cannot reach that far, so the distance itself becomes the width and a quarter period
            // puts the sine at -1. Otherwise the arcsine finds the angle: a change of 5 with
            // amplitude 10 gives asin(0.5), a twelfth of a period.
            float period = 0.3f * fDuration, change = fTargetPos - fBeginPos;
            (float width, float shift) = MathF.Abs(change) > fAmplitude
                ? (change, period / 4)
                : (fAmplitude, period / EasingFunctions.FullTurnRadians * MathF.Asin(change / fAmplitude));
            // The power is 1 at t = 0 and about 0.001 at t = fDuration. The offset is added to the
            // target, not to the start, so the value settles on fTargetPos as the power shrinks.
            return fTargetPos + width * MathF.Pow(2, -10 * t / fDuration) * MathF.Sin((t - shift) * EasingFunctions.FullTurnRadians / period);
        }

        // ---- screens/common/EasingFunctions.cs

        public static float Linear_ease(float t, float fCurrentPos, float fTargetPos, float fDuration) =>
            EasingFunctions.InterpolateLinearly(t, fCurrentPos, fTargetPos, fDuration);
        // From here on the names put the curve first and the direction second, while
        // EasingFunctions has them the other way round. When adding a pair, check that In, Out and
        // InOut match on both sides, since the identical signatures let a mix-up compile.
        public static float Quad_easeIn(float time, float startVal, float endVal, float duration) =>
            EasingFunctions.EaseInQuad(time, startVal, endVal, duration);
        public static float Quad_easeOut(float time, float startVal, float endVal, float duration) =>
            EasingFunctions.EaseOutQuad(time, startVal, endVal, duration);
        public static float Quad_easeInOut(float time, float startVal, float endVal, float duration) =>
            EasingFunctions.EaseInOutQuad(time, startVal, endVal, duration);
        public static float Cubic_easeIn(float time, float startVal, float endVal, float duration) =>
            EasingFunctions.EaseInCubic(time, startVal, endVal, duration);
        public static float Cubic_easeOut(float time, float startVal, float endVal, float duration) =>
            EasingFunctions.EaseOutCubic(time, startVal, endVal, duration);
        public static float Cubic_easeInOut(float time, float startVal, float endVal, float duration) =>
            EasingFunctions.EaseInOutCubic(time, startVal, endVal, duration);
        public static float Quart_easeIn(float time, float startVal, float endVal, float duration) =>
            EasingFunctions.EaseInQuart(time, startVal, endVal, duration);
        public static float Quart_easeOut(float time, float startVal, float endVal, float duration) =>
            EasingFunctions.EaseOutQuart(time, startVal, endVal, duration);
        public static float Quart_easeInOut(float time, float startVal, float endVal, float duration) =>
            EasingFunctions.EaseInOutQuart(time, startVal, endVal, duration);
        public static float Quint_easeIn(float time, float startVal, float endVal, float duration) =>
            EasingFunctions.EaseInQuint(time, startVal, endVal, duration);
        public static float Quint_easeOut(float time, float startVal, float endVal, float duration) =>
            EasingFunctions.EaseOutQuint(time, startVal, endVal, duration);
        public static float Quint_easeInOut(float time, float startVal, float endVal, float duration) =>
            EasingFunctions.EaseInOutQuint(time, startVal, endVal, duration);
        public static float Sine_easeIn(float time, float startVal, float endVal, float duration) =>
            EasingFunctions.EaseInSine(time, startVal, endVal, duration);
        public static float Sine_easeOut(float time, float startVal, float endVal, float duration) =>
            EasingFunctions.EaseOutSine(time, startVal, endVal, duration);
        public static float Sine_easeInOut(float time, float startVal, float endVal, float duration) =>
            EasingFunctions.EaseInOutSine(time, startVal, endVal, duration);
        public static float Expo_easeIn(float time, float startVal, float endVal, float duration) =>
            EasingFunctions.EaseInExpo(time, startVal, endVal, duration);
        public static float Expo_easeOut(float time, float startVal, float endVal, float duration) =>
            EasingFunctions.EaseOutExpo(time, startVal, endVal, duration);
        public static float Expo_easeInOut(float time, float startVal, float endVal, float duration) =>
            EasingFunctions.EaseInOutExpo(time, startVal, endVal, duration);
        public static float Circle_easeIn(float time, float startVal, float endVal, float duration) =>
            EasingFunctions.EaseInCircle(time, startVal, endVal, duration);
        public static float Circle_easeOut(float time, float startVal, float endVal, float duration) =>
            EasingFunctions.EaseOutCircle(time, startVal, endVal, duration);
        public static float Circle_easeInOut(float time, float startVal, float endVal, float duration) =>
            EasingFunctions.EaseInOutCircle(time, startVal, endVal, duration);
        // The third argument is the end value itself, not the distance from the start, here as in
        // the other easing curves.
        public static float Back_easeIn(float time, float startVal, float endVal, float duration) =>
            EasingFunctions.EaseInBack(time, startVal, endVal, duration);
        public static float Back_easeOut(float time, float startVal, float endVal, float duration) =>
            EasingFunctions.EaseOutBack(time, startVal, endVal, duration);
        public static float Back_easeInOut(float time, float startVal, float endVal, float duration) =>
            EasingFunctions.EaseInOutBack(time, startVal, endVal, duration);
        // The bounce group lists easeOut before easeIn, unlike the other groups, so take care when
        // editing by position.
        public static float Bounce_easeOut(float time, float startVal, float endVal, float duration) =>
            EasingFunctions.EaseOutBounce(time, startVal, endVal, duration);
        public static float Bounce_easeIn(float time, float startVal, float endVal, float duration) =>
            EasingFunctions.EaseInBounce(time, startVal, endVal, duration);
        public static float Bounce_easeInOut(float time, float startVal, float endVal, float duration) =>
            EasingFunctions.EaseInOutBounce(time, startVal, endVal, duration);
        public static float Elastic_easeIn(float time, float startVal, float endVal, float duration) =>
            EasingFunctions.EaseInElastic(time, startVal, endVal, duration);
        public static float Elastic_easeOut(float time, float startVal, float endVal, float duration) =>
            EasingFunctions.EaseOutElastic(time, startVal, endVal, duration);
        public static float Elastic_easeInOut(float time, float startVal, float endVal, float duration) =>
            EasingFunctions.EaseInOutElastic(time, startVal, endVal, duration);
        // Unlike the easing curves, this takes no start, end or duration. Its four floats are
        // time, amplitude, frequency and decay, so swapping it for an easing function compiles but
        // changes the meaning of every argument after the first.
        public static float customeBounce(float ftime, float fAmplitude, float fFrequency, float fDecay) =>
            EasingFunctions.GetDampedOscillation(ftime, fAmplitude, fFrequency, fDecay);
        // Takes a single time value and no total, so any scaling by a duration is up to the
        // caller.
        public static Vector2 getBezierCurve(Vector2 src, Vector2 cen, Vector2 dst, float time) =>
            EasingFunctions.GetBezierPoint(src, cen, dst, time);
        // Passes the elapsed and the total time separately, which selects the five-argument
        // overload of GetBezierPoint; the 2D version above has only one time argument.
        public static Vector3 getBezierCurve_3D(Vector3 strt, Vector3 centre, Vector3 endpos, float curTime, float totTime) =>
            EasingFunctions.GetBezierPoint(strt, centre, endpos, curTime, totTime);
    }
}

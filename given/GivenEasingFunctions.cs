/*
 * Computes eased values between a start and an end for animations, as static functions added to
 * EasingFunctions. Most pass a curve to InterpolateByCurve, which takes care of time, start, end
 * and duration, so the curve only turns progress u from 0 to 1 into a fraction of the change. The
 * elastic function with amplitude and the bounces work with the times directly, and the last group
 * just forwards to existing functions. The private helpers at the end supply the power and elastic
 * curves, and no state is kept.
 */
using System.Numerics;

namespace Game;

public static class GivenEasingFunctions
{
    /// <summary>
    /// The block names no instance, so everything in it is static and called on the type, as in
    /// EasingFunctions.Quad_easeIn.
    /// </summary>
    extension(EasingFunctions)
    {
        public static float easeOutElastic(float t, float fBeginPos, float fTargetPos, float fDuration, float fAmplitude, float fPeriod)
        {
            // The end is returned exactly, because the formula below would still be off by up to
            // about a thousandth of the swing there. Testing the duration first also avoids
            // dividing by zero.
            if (fDuration <= 0 || t / fDuration == 1) return fTargetPos;
            if (t == 0) return fBeginPos;

            // The shift is chosen so that the swing equals minus the change at time 0, which makes
            // the curve begin at fBeginPos. For a duration of 2, a change of 10 and an amplitude
            // of 5, the period is 0.6, the width 10 and the shift 0.15, so the target is first
            // reached at 0.15. With an amplitude of 20 the width is 20 and the shift 0.05. Asin is
            // used only when the change does not exceed the amplitude, since it gives NaN beyond
            // 1.
            float period = 0.3f * fDuration, change = fTargetPos - fBeginPos;
            (float width, float shift) = MathF.Abs(change) > fAmplitude
                ? (change, period / 4)
                : (fAmplitude, period / EasingFunctions.FullTurnRadians * MathF.Asin(change / fAmplitude));
            return fTargetPos + width * MathF.Pow(2, -10 * t / fDuration) * MathF.Sin((t - shift) * EasingFunctions.FullTurnRadians / period);
        }

        // Quad, Cubic, Quart and Quint raise the time to the power of 2, 3, 4 and 5. easeIn starts slowly, easeOut ends slowly, and easeInOut does both.
        public static float Quad_easeIn(float time, float startVal, float endVal, float duration) =>
            EasingFunctions.InterpolateByCurve(time, startVal, endVal, duration, static u => RaiseToPower(u, 2));
        // An ease-out is the ease-in turned round in both time and value: at u = 0.25 it gives 1 -
        // 0.75 * 0.75 = 0.4375. The lambdas are static, so they can use only constants and static
        // members, not the arguments.
        public static float Quad_easeOut(float time, float startVal, float endVal, float duration) =>
            EasingFunctions.InterpolateByCurve(time, startVal, endVal, duration, static u => 1 - RaiseToPower(1 - u, 2));
        public static float Quad_easeInOut(float time, float startVal, float endVal, float duration) =>
            EasingFunctions.InterpolateByCurve(time, startVal, endVal, duration, static u => EaseInOutByPower(u, 2));
        public static float Cubic_easeIn(float time, float startVal, float endVal, float duration) =>
            EasingFunctions.InterpolateByCurve(time, startVal, endVal, duration, static u => RaiseToPower(u, 3));
        public static float Cubic_easeOut(float time, float startVal, float endVal, float duration) =>
            EasingFunctions.InterpolateByCurve(time, startVal, endVal, duration, static u => 1 - RaiseToPower(1 - u, 3));
        public static float Quart_easeIn(float time, float startVal, float endVal, float duration) =>
            EasingFunctions.InterpolateByCurve(time, startVal, endVal, duration, static u => RaiseToPower(u, 4));
        public static float Quart_easeOut(float time, float startVal, float endVal, float duration) =>
            EasingFunctions.InterpolateByCurve(time, startVal, endVal, duration, static u => 1 - RaiseToPower(1 - u, 4));
        public static float Quart_easeInOut(float time, float startVal, float endVal, float duration) =>
            EasingFunctions.InterpolateByCurve(time, startVal, endVal, duration, static u => EaseInOutByPower(u, 4));
        public static float Quint_easeIn(float time, float startVal, float endVal, float duration) =>
            EasingFunctions.InterpolateByCurve(time, startVal, endVal, duration, static u => RaiseToPower(u, 5));
        public static float Quint_easeOut(float time, float startVal, float endVal, float duration) =>
            EasingFunctions.InterpolateByCurve(time, startVal, endVal, duration, static u => 1 - RaiseToPower(1 - u, 5));
        public static float Quint_easeInOut(float time, float startVal, float endVal, float duration) =>
            EasingFunctions.InterpolateByCurve(time, startVal, endVal, duration, static u => EaseInOutByPower(u, 5));

        // A quarter turn of the cosine covers the whole range: 1 - cos 0 is 0 and 1 - cos of a
        // quarter turn is 1.
        public static float Sine_easeIn(float time, float startVal, float endVal, float duration) =>
            EasingFunctions.InterpolateByCurve(time, startVal, endVal, duration, static u => 1 - MathF.Cos(u * HalfTurnRadians / 2));
        public static float Sine_easeOut(float time, float startVal, float endVal, float duration) =>
            EasingFunctions.InterpolateByCurve(time, startVal, endVal, duration, static u => MathF.Sin(u * HalfTurnRadians / 2));
        public static float Sine_easeInOut(float time, float startVal, float endVal, float duration) =>
            EasingFunctions.InterpolateByCurve(time, startVal, endVal, duration, static u => -(MathF.Cos(HalfTurnRadians * u) - 1) / 2);
        // The power never reaches 0, and at the start it would give about 0.001, so 0 is returned
        // on its own to avoid a small jump.
        public static float Expo_easeIn(float time, float startVal, float endVal, float duration) =>
            EasingFunctions.InterpolateByCurve(time, startVal, endVal, duration, static u => u == 0 ? 0 : MathF.Pow(2, 10 * (u - 1)));
        public static float Expo_easeOut(float time, float startVal, float endVal, float duration) =>
            EasingFunctions.InterpolateByCurve(time, startVal, endVal, duration, static u => u == 1 ? 1 : 1 - MathF.Pow(2, -10 * u));
        // Each half runs the exponent over the full range at half height: u = 0.25 gives 0.015625
        // and u = 0.75 gives 0.984375. Both ends need exact values here.
        public static float Expo_easeInOut(float time, float startVal, float endVal, float duration) =>
            EasingFunctions.InterpolateByCurve(time, startVal, endVal, duration, static u => u is 0 or 1 ? u
                : u < 0.5f ? MathF.Pow(2, 10 * (2 * u - 1)) / 2 : (2 - MathF.Pow(2, -10 * (2 * u - 1))) / 2);
        // Progress must stay within -1 and 1, or the root of a negative number gives NaN. For u =
        // 0.6 the result is 1 - 0.8 = 0.2.
        public static float Circle_easeIn(float time, float startVal, float endVal, float duration) =>
            EasingFunctions.InterpolateByCurve(time, startVal, endVal, duration, static u => 1 - MathF.Sqrt(1 - u * u));
        public static float Circle_easeOut(float time, float startVal, float endVal, float duration) =>
            EasingFunctions.InterpolateByCurve(time, startVal, endVal, duration, static u => MathF.Sqrt(1 - (u - 1) * (u - 1)));
        // The halves meet at 0.5 and mirror each other: u = 0.3 gives 0.1 and u = 0.7 gives 0.9.
        public static float Circle_easeInOut(float time, float startVal, float endVal, float duration) =>
            EasingFunctions.InterpolateByCurve(time, startVal, endVal, duration, static u => u < 0.5f
                ? (1 - MathF.Sqrt(1 - 4 * u * u)) / 2 : (MathF.Sqrt(1 - (2 * u - 2) * (2 * u - 2)) + 1) / 2);
        // The fraction is negative until u is about 0.63, so the value first moves away from the
        // end, by up to a tenth of the change.
        public static float Back_easeIn(float time, float startVal, float endVal, float duration) =>
            EasingFunctions.InterpolateByCurve(time, startVal, endVal, duration, static u => u * u * ((OvershootFactor + 1) * u - OvershootFactor));
        // Runs the swing backwards by counting from -1 up to 0, so that it grows towards the end.
        public static float Elastic_easeIn(float time, float startVal, float endVal, float duration) =>
            EasingFunctions.InterpolateByCurve(time, startVal, endVal, duration, static u => u is 0 or 1 ? u : -CalculateElasticSwing(10 * (u - 1), u - 1, 0.3f));
        public static float Elastic_easeOut(float time, float startVal, float endVal, float duration) =>
            EasingFunctions.InterpolateByCurve(time, startVal, endVal, duration, static u => u is 0 or 1 ? u : 1 + CalculateElasticSwing(-10 * u, u, 0.3f));
        public static float Elastic_easeInOut(float time, float startVal, float endVal, float duration) =>
            EasingFunctions.InterpolateByCurve(time, startVal, endVal, duration, static u =>
            {
                // Stretches progress to the range -1 to 1. The first half swings up to 0 and the
                // second dies away from it, and at w = 0 both give 0.5, so there is no jump in the
                // middle.
                float w = 2 * u - 1;
                return u is 0 or 1 ? u : u < 0.5f ? -CalculateElasticSwing(10 * w, w, 0.45000002f) / 2 : 1 + CalculateElasticSwing(-10 * w, w, 0.45000002f) / 2;
            });

        // Plays the ease-out bounce backwards and takes it from the end value, so the bounces come
        // first.
        public static float Bounce_easeIn(float time, float startVal, float endVal, float duration) =>
            duration <= 0 ? endVal : endVal - EasingFunctions.EaseOutBounce(duration - time, 0, endVal - startVal, duration);
        public static float Bounce_easeInOut(float time, float startVal, float endVal, float duration)
        {
            if (duration <= 0) return endVal;
            float change = endVal - startVal;
            // Each half runs a whole bounce at double speed and half height. With a duration of 2,
            // times 0.5 and 1.5 both ask for the bounce at 1, so their results lie equally far
            // from the middle value.
            return time < duration / 2
                ? startVal + (change - EasingFunctions.EaseOutBounce(duration - 2 * time, 0, change, duration)) / 2
                : startVal + change / 2 + EasingFunctions.EaseOutBounce(2 * time - duration, 0, change, duration) / 2;
        }

        // ---- foundation/EasingFunctions.cs

        public static float Linear_ease(float t, float fCurrentPos, float fTargetPos, float fDuration) =>
            EasingFunctions.InterpolateLinearly(t, fCurrentPos, fTargetPos, fDuration);
        public static float Cubic_easeInOut(float time, float startVal, float endVal, float duration) =>
            EasingFunctions.EaseInOutCubic(time, startVal, endVal, duration);
        public static float Back_easeOut(float time, float startVal, float endVal, float duration) =>
            EasingFunctions.EaseOutBack(time, startVal, endVal, duration);
        public static float Back_easeInOut(float time, float startVal, float endVal, float duration) =>
            EasingFunctions.EaseInOutBack(time, startVal, endVal, duration);
        public static float Bounce_easeOut(float time, float startVal, float endVal, float duration) =>
            EasingFunctions.EaseOutBounce(time, startVal, endVal, duration);
        public static float customeBounce(float ftime, float fAmplitude, float fFrequency, float fDecay) =>
            EasingFunctions.GetDampedOscillation(ftime, fAmplitude, fFrequency, fDecay);
        public static Vector2 getBezierCurve(Vector2 src, Vector2 cen, Vector2 dst, float time) =>
            EasingFunctions.GetBezierPoint(src, cen, dst, time);
        // Takes the current and the total time separately, whereas getBezierCurve takes a single
        // time value.
        public static Vector3 getBezierCurve_3D(Vector3 strt, Vector3 centre, Vector3 endpos, float curTime, float totTime) =>
            EasingFunctions.GetBezierPoint(strt, centre, endpos, curTime, totTime);
    }

    private const float HalfTurnRadians = 3.1415927f, OvershootFactor = 1.70158f;

    /// <summary>
    /// Joins two half-height power curves at 0.5. With exponent 2, u = 0.25 gives 0.125 and u =
    /// 0.75 gives 0.875.
    /// </summary>
    private static float EaseInOutByPower(float u, int exponent) =>
        (u < 0.5f ? RaiseToPower(2 * u, exponent) : 2 - RaiseToPower(2 - 2 * u, exponent)) / 2;

    /// <summary>
    /// Needs an exponent of at least 1, because the result starts as the value itself and an
    /// exponent of 0 would return that instead of 1. For 0.5 and 3 the loop runs twice, giving 0.25
    /// and then 0.125.
    /// </summary>
    private static float RaiseToPower(float value, int exponent)
    {
        float result = value;
        for (int i = 1; i < exponent; i++) result *= value;
        return result;
    }

    /// <summary>
    /// A sine wave scaled by a power of 2. Shifting by a quarter period makes it exactly -1 when
    /// both exponent and time are 0, and the elastic curves rely on this to meet their start, end
    /// or middle.
    /// </summary>
    private static float CalculateElasticSwing(float exponent, float elapsedTime, float period) =>
        MathF.Pow(2, exponent) * MathF.Sin((elapsedTime - period / 4) * EasingFunctions.FullTurnRadians / period);
}

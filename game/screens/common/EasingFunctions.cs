using System.Numerics;

namespace Game;

/// <summary>Easing functions for animations. They interpolate between a start value and an end value, for example evenly or with a bounce.</summary>
public static class EasingFunctions
{
    private const float OvershootFactor = 1.70158f, WideOvershootFactor = 2.5949094f;
    internal const float HalfTurnRadians = 3.1415927f, FullTurnRadians = 6.2831855f;

    internal static float InterpolateLinearly(float elapsed, float start, float end, float duration) =>
        InterpolateByCurve(elapsed, start, end, duration, static u => u);

    // Quad, Cubic, Quart and Quint raise the time to the power of 2, 3, 4 and 5. EaseIn starts slowly, EaseOut ends slowly, and EaseInOut does both.
    internal static float EaseInQuad(float elapsed, float start, float end, float duration) => EaseInByPower(elapsed, start, end, duration, 2);
    internal static float EaseOutQuad(float elapsed, float start, float end, float duration) => EaseOutByPower(elapsed, start, end, duration, 2);
    internal static float EaseInOutQuad(float elapsed, float start, float end, float duration) => EaseInOutByPower(elapsed, start, end, duration, 2);
    internal static float EaseInCubic(float elapsed, float start, float end, float duration) => EaseInByPower(elapsed, start, end, duration, 3);
    internal static float EaseOutCubic(float elapsed, float start, float end, float duration) => EaseOutByPower(elapsed, start, end, duration, 3);
    internal static float EaseInOutCubic(float elapsed, float start, float end, float duration) => EaseInOutByPower(elapsed, start, end, duration, 3);
    internal static float EaseInQuart(float elapsed, float start, float end, float duration) => EaseInByPower(elapsed, start, end, duration, 4);
    internal static float EaseOutQuart(float elapsed, float start, float end, float duration) => EaseOutByPower(elapsed, start, end, duration, 4);
    internal static float EaseInOutQuart(float elapsed, float start, float end, float duration) => EaseInOutByPower(elapsed, start, end, duration, 4);
    internal static float EaseInQuint(float elapsed, float start, float end, float duration) => EaseInByPower(elapsed, start, end, duration, 5);
    internal static float EaseOutQuint(float elapsed, float start, float end, float duration) => EaseOutByPower(elapsed, start, end, duration, 5);
    internal static float EaseInOutQuint(float elapsed, float start, float end, float duration) => EaseInOutByPower(elapsed, start, end, duration, 5);

    internal static float EaseInSine(float elapsed, float start, float end, float duration) =>
        InterpolateByCurve(elapsed, start, end, duration, static u => 1 - MathF.Cos(u * HalfTurnRadians / 2));

    internal static float EaseOutSine(float elapsed, float start, float end, float duration) =>
        InterpolateByCurve(elapsed, start, end, duration, static u => MathF.Sin(u * HalfTurnRadians / 2));

    internal static float EaseInOutSine(float elapsed, float start, float end, float duration) =>
        InterpolateByCurve(elapsed, start, end, duration, static u => -(MathF.Cos(HalfTurnRadians * u) - 1) / 2);

    internal static float EaseInExpo(float elapsed, float start, float end, float duration) =>
        InterpolateByCurve(elapsed, start, end, duration, static u => u == 0 ? 0 : MathF.Pow(2, 10 * (u - 1)));

    internal static float EaseOutExpo(float elapsed, float start, float end, float duration) =>
        InterpolateByCurve(elapsed, start, end, duration, static u => u == 1 ? 1 : 1 - MathF.Pow(2, -10 * u));

    internal static float EaseInOutExpo(float elapsed, float start, float end, float duration) =>
        InterpolateByCurve(elapsed, start, end, duration, static u => u is 0 or 1 ? u
            : u < 0.5f ? MathF.Pow(2, 10 * (2 * u - 1)) / 2 : (2 - MathF.Pow(2, -10 * (2 * u - 1))) / 2);

    internal static float EaseInCircle(float elapsed, float start, float end, float duration) =>
        InterpolateByCurve(elapsed, start, end, duration, static u => 1 - MathF.Sqrt(1 - u * u));

    internal static float EaseOutCircle(float elapsed, float start, float end, float duration) =>
        InterpolateByCurve(elapsed, start, end, duration, static u => MathF.Sqrt(1 - (u - 1) * (u - 1)));

    internal static float EaseInOutCircle(float elapsed, float start, float end, float duration) =>
        InterpolateByCurve(elapsed, start, end, duration, static u => u < 0.5f
            ? (1 - MathF.Sqrt(1 - 4 * u * u)) / 2 : (MathF.Sqrt(1 - (2 * u - 2) * (2 * u - 2)) + 1) / 2);

    internal static float EaseInBack(float elapsed, float start, float end, float duration) =>
        InterpolateByCurve(elapsed, start, end, duration, static u => u * u * ((OvershootFactor + 1) * u - OvershootFactor));

    internal static float EaseOutBack(float elapsed, float start, float end, float duration) =>
        InterpolateByCurve(elapsed, start, end, duration, static u => (u - 1) * (u - 1) * ((OvershootFactor + 1) * (u - 1) + OvershootFactor) + 1);

    internal static float EaseInOutBack(float elapsed, float start, float end, float duration) =>
        InterpolateByCurve(elapsed, start, end, duration, static u =>
        {
            float v = 2 * u, w = v - 2;
            return v < 1 ? v * v * ((WideOvershootFactor + 1) * v - WideOvershootFactor) / 2
                : (w * w * ((WideOvershootFactor + 1) * w + WideOvershootFactor) + 2) / 2;
        });

    internal static float EaseOutBounce(float elapsed, float start, float end, float duration) =>
        InterpolateByCurve(elapsed, start, end, duration, static u => u switch
        {
            < 0.36363637f => 7.5625f * u * u,
            < 0.72727275f => 7.5625f * (u - 0.54545456f) * (u - 0.54545456f) + 0.75f,
            _ when u < 2.5 / 2.75 => 7.5625f * (u - 0.8181818f) * (u - 0.8181818f) + 0.9375f,
            _ => 7.5625f * (u - 0.95454544f) * (u - 0.95454544f) + 0.984375f,
        });

    internal static float EaseInBounce(float elapsed, float start, float end, float duration) =>
        duration <= 0 ? end : end - EaseOutBounce(duration - elapsed, 0, end - start, duration);

    internal static float EaseInOutBounce(float elapsed, float start, float end, float duration)
    {
        if (duration <= 0) return end;
        float change = end - start;
        return elapsed < duration / 2
            ? start + (change - EaseOutBounce(duration - 2 * elapsed, 0, change, duration)) / 2
            : start + change / 2 + EaseOutBounce(2 * elapsed - duration, 0, change, duration) / 2;
    }

    internal static float EaseInElastic(float elapsed, float start, float end, float duration) =>
        InterpolateByCurve(elapsed, start, end, duration, static u => u is 0 or 1 ? u : -CalculateElasticSwing(10 * (u - 1), u - 1, 0.3f));

    internal static float EaseOutElastic(float elapsed, float start, float end, float duration) =>
        InterpolateByCurve(elapsed, start, end, duration, static u => u is 0 or 1 ? u : 1 + CalculateElasticSwing(-10 * u, u, 0.3f));

    internal static float EaseInOutElastic(float elapsed, float start, float end, float duration) =>
        InterpolateByCurve(elapsed, start, end, duration, static u =>
        {
            float w = 2 * u - 1;
            return u is 0 or 1 ? u : u < 0.5f ? -CalculateElasticSwing(10 * w, w, 0.45000002f) / 2 : 1 + CalculateElasticSwing(-10 * w, w, 0.45000002f) / 2;
        });

    /// <summary>Returns the value of a damped oscillation at the given time.</summary>
    internal static float GetDampedOscillation(float elapsed, float amplitude, float frequency, float decay) =>
        MathF.Sin(FullTurnRadians * frequency * elapsed) * amplitude / MathF.Exp(decay * elapsed);

    /// <summary>Returns a point on a quadratic Bézier curve. The curve ends at time 1.</summary>
    internal static Vector2 GetBezierPoint(Vector2 start, Vector2 controlPoint, Vector2 end, float progress) =>
        (1 - progress) * (1 - progress) * start + 2 * progress * (1 - progress) * controlPoint + progress * progress * end;

    /// <summary>Returns a point on a quadratic Bézier curve in three dimensions. The curve ends at time 1, or continues until a later time.</summary>
    internal static Vector3 GetBezierPoint(Vector3 start, Vector3 controlPoint, Vector3 end, float progress, float maxProgress = 1)
    {
        progress = Math.Min(progress, maxProgress);
        return (1 - progress) * (1 - progress) * start + 2 * progress * (1 - progress) * controlPoint + progress * progress * end;
    }

    // Interpolates between two values along a curve. Returns the end value if the duration isn't positive.
    private static float InterpolateByCurve(float elapsed, float start, float end, float duration, Func<float, float> curve) =>
        duration <= 0 ? end : start + (end - start) * curve(elapsed / duration);

    private static float EaseInByPower(float elapsed, float start, float end, float duration, int exponent) =>
        duration <= 0 ? end : start + (end - start) * RaiseToPower(elapsed / duration, exponent);

    private static float EaseOutByPower(float elapsed, float start, float end, float duration, int exponent) =>
        duration <= 0 ? end : start + (end - start) * (1 - RaiseToPower(1 - elapsed / duration, exponent));

    private static float EaseInOutByPower(float elapsed, float start, float end, float duration, int exponent)
    {
        if (duration <= 0) return end;
        float v = 2 * elapsed / duration;
        return start + (end - start) / 2 * (v < 1 ? RaiseToPower(v, exponent) : 2 - RaiseToPower(2 - v, exponent));
    }

    private static float RaiseToPower(float value, int exponent)
    {
        float result = value;
        for (int i = 1; i < exponent; i++) result *= value;
        return result;
    }

    private static float CalculateElasticSwing(float exponent, float elapsed, float period) =>
        MathF.Pow(2, exponent) * MathF.Sin((elapsed - period / 4) * FullTurnRadians / period);
}

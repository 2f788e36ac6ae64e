using System.Numerics;

namespace Game;

/// <summary>Easing functions for animations. They interpolate between a start value and an end value, for example evenly or with a bounce.</summary>
public static class EasingFunctions
{
    private const float OvershootFactor = 1.70158f, WideOvershootFactor = 2.5949094f;
    internal const float HalfTurnRadians = 3.1415927f, FullTurnRadians = 6.2831855f;

    internal static float InterpolateLinearly(float elapsedTime, float startValue, float endValue, float duration) =>
        InterpolateByCurve(elapsedTime, startValue, endValue, duration, static u => u);

    // Quad, Cubic, Quart and Quint raise the time to the power of 2, 3, 4 and 5. EaseIn starts slowly, EaseOut ends slowly, and EaseInOut does both.
    internal static float EaseInQuad(float elapsedTime, float startValue, float endValue, float duration) =>
        EaseInByPower(elapsedTime, startValue, endValue, duration, 2);
    internal static float EaseOutQuad(float elapsedTime, float startValue, float endValue, float duration) =>
        EaseOutByPower(elapsedTime, startValue, endValue, duration, 2);
    internal static float EaseInOutQuad(float elapsedTime, float startValue, float endValue, float duration) =>
        EaseInOutByPower(elapsedTime, startValue, endValue, duration, 2);
    internal static float EaseInCubic(float elapsedTime, float startValue, float endValue, float duration) =>
        EaseInByPower(elapsedTime, startValue, endValue, duration, 3);
    internal static float EaseOutCubic(float elapsedTime, float startValue, float endValue, float duration) =>
        EaseOutByPower(elapsedTime, startValue, endValue, duration, 3);
    internal static float EaseInOutCubic(float elapsedTime, float startValue, float endValue, float duration) =>
        EaseInOutByPower(elapsedTime, startValue, endValue, duration, 3);
    internal static float EaseInQuart(float elapsedTime, float startValue, float endValue, float duration) =>
        EaseInByPower(elapsedTime, startValue, endValue, duration, 4);
    internal static float EaseOutQuart(float elapsedTime, float startValue, float endValue, float duration) =>
        EaseOutByPower(elapsedTime, startValue, endValue, duration, 4);
    internal static float EaseInOutQuart(float elapsedTime, float startValue, float endValue, float duration) =>
        EaseInOutByPower(elapsedTime, startValue, endValue, duration, 4);
    internal static float EaseInQuint(float elapsedTime, float startValue, float endValue, float duration) =>
        EaseInByPower(elapsedTime, startValue, endValue, duration, 5);
    internal static float EaseOutQuint(float elapsedTime, float startValue, float endValue, float duration) =>
        EaseOutByPower(elapsedTime, startValue, endValue, duration, 5);
    internal static float EaseInOutQuint(float elapsedTime, float startValue, float endValue, float duration) =>
        EaseInOutByPower(elapsedTime, startValue, endValue, duration, 5);

    internal static float EaseInSine(float elapsedTime, float startValue, float endValue, float duration) =>
        InterpolateByCurve(elapsedTime, startValue, endValue, duration, static u => 1 - MathF.Cos(u * HalfTurnRadians / 2));

    internal static float EaseOutSine(float elapsedTime, float startValue, float endValue, float duration) =>
        InterpolateByCurve(elapsedTime, startValue, endValue, duration, static u => MathF.Sin(u * HalfTurnRadians / 2));

    internal static float EaseInOutSine(float elapsedTime, float startValue, float endValue, float duration) =>
        InterpolateByCurve(elapsedTime, startValue, endValue, duration, static u => -(MathF.Cos(HalfTurnRadians * u) - 1) / 2);

    internal static float EaseInExpo(float elapsedTime, float startValue, float endValue, float duration) =>
        InterpolateByCurve(elapsedTime, startValue, endValue, duration, static u => u == 0 ? 0 : MathF.Pow(2, 10 * (u - 1)));

    internal static float EaseOutExpo(float elapsedTime, float startValue, float endValue, float duration) =>
        InterpolateByCurve(elapsedTime, startValue, endValue, duration, static u => u == 1 ? 1 : 1 - MathF.Pow(2, -10 * u));

    internal static float EaseInOutExpo(float elapsedTime, float startValue, float endValue, float duration) =>
        InterpolateByCurve(elapsedTime, startValue, endValue, duration, static u => u is 0 or 1 ? u
            : u < 0.5f ? MathF.Pow(2, 10 * (2 * u - 1)) / 2 : (2 - MathF.Pow(2, -10 * (2 * u - 1))) / 2);

    internal static float EaseInCircle(float elapsedTime, float startValue, float endValue, float duration) =>
        InterpolateByCurve(elapsedTime, startValue, endValue, duration, static u => 1 - MathF.Sqrt(1 - u * u));

    internal static float EaseOutCircle(float elapsedTime, float startValue, float endValue, float duration) =>
        InterpolateByCurve(elapsedTime, startValue, endValue, duration, static u => MathF.Sqrt(1 - (u - 1) * (u - 1)));

    internal static float EaseInOutCircle(float elapsedTime, float startValue, float endValue, float duration) =>
        InterpolateByCurve(elapsedTime, startValue, endValue, duration, static u => u < 0.5f
            ? (1 - MathF.Sqrt(1 - 4 * u * u)) / 2 : (MathF.Sqrt(1 - (2 * u - 2) * (2 * u - 2)) + 1) / 2);

    internal static float EaseInBack(float elapsedTime, float startValue, float endValue, float duration) =>
        InterpolateByCurve(elapsedTime, startValue, endValue, duration, static u => u * u * ((OvershootFactor + 1) * u - OvershootFactor));

    internal static float EaseOutBack(float elapsedTime, float startValue, float endValue, float duration) =>
        InterpolateByCurve(elapsedTime, startValue, endValue, duration,
            static u => (u - 1) * (u - 1) * ((OvershootFactor + 1) * (u - 1) + OvershootFactor) + 1);

    internal static float EaseInOutBack(float elapsedTime, float startValue, float endValue, float duration) =>
        InterpolateByCurve(elapsedTime, startValue, endValue, duration, static u =>
        {
            float v = 2 * u, w = v - 2;
            return v < 1 ? v * v * ((WideOvershootFactor + 1) * v - WideOvershootFactor) / 2
                : (w * w * ((WideOvershootFactor + 1) * w + WideOvershootFactor) + 2) / 2;
        });

    internal static float EaseOutBounce(float elapsedTime, float startValue, float endValue, float duration) =>
        InterpolateByCurve(elapsedTime, startValue, endValue, duration, static u => u switch
        {
            < 0.36363637f => 7.5625f * u * u,
            < 0.72727275f => 7.5625f * (u - 0.54545456f) * (u - 0.54545456f) + 0.75f,
            _ when u < 2.5 / 2.75 => 7.5625f * (u - 0.8181818f) * (u - 0.8181818f) + 0.9375f,
            _ => 7.5625f * (u - 0.95454544f) * (u - 0.95454544f) + 0.984375f,
        });

    internal static float EaseInBounce(float elapsedTime, float startValue, float endValue, float duration) =>
        duration <= 0 ? endValue : endValue - EaseOutBounce(duration - elapsedTime, 0, endValue - startValue, duration);

    internal static float EaseInOutBounce(float elapsedTime, float startValue, float endValue, float duration)
    {
        if (duration <= 0) return endValue;
        float change = endValue - startValue;
        return elapsedTime < duration / 2
            ? startValue + (change - EaseOutBounce(duration - 2 * elapsedTime, 0, change, duration)) / 2
            : startValue + change / 2 + EaseOutBounce(2 * elapsedTime - duration, 0, change, duration) / 2;
    }

    internal static float EaseInElastic(float elapsedTime, float startValue, float endValue, float duration) =>
        InterpolateByCurve(elapsedTime, startValue, endValue, duration,
            static u => u is 0 or 1 ? u : -CalculateElasticSwing(10 * (u - 1), u - 1, 0.3f));

    internal static float EaseOutElastic(float elapsedTime, float startValue, float endValue, float duration) =>
        InterpolateByCurve(elapsedTime, startValue, endValue, duration, static u => u is 0 or 1 ? u : 1 + CalculateElasticSwing(-10 * u, u, 0.3f));

    internal static float EaseInOutElastic(float elapsedTime, float startValue, float endValue, float duration) =>
        InterpolateByCurve(elapsedTime, startValue, endValue, duration, static u =>
        {
            float w = 2 * u - 1;
            return u is 0 or 1 ? u : u < 0.5f ? -CalculateElasticSwing(10 * w, w, 0.45000002f) / 2 : 1 + CalculateElasticSwing(-10 * w, w, 0.45000002f) / 2;
        });

    /// <summary>Returns the value of a damped oscillation at the given time.</summary>
    internal static float GetDampedOscillation(float elapsedTime, float amplitude, float frequency, float decay) =>
        MathF.Sin(FullTurnRadians * frequency * elapsedTime) * amplitude / MathF.Exp(decay * elapsedTime);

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
    private static float InterpolateByCurve(float elapsedTime, float startValue, float endValue, float duration, Func<float, float> curve) =>
        duration <= 0 ? endValue : startValue + (endValue - startValue) * curve(elapsedTime / duration);

    private static float EaseInByPower(float elapsedTime, float startValue, float endValue, float duration, int exponent) =>
        duration <= 0 ? endValue : startValue + (endValue - startValue) * RaiseToPower(elapsedTime / duration, exponent);

    private static float EaseOutByPower(float elapsedTime, float startValue, float endValue, float duration, int exponent) =>
        duration <= 0 ? endValue : startValue + (endValue - startValue) * (1 - RaiseToPower(1 - elapsedTime / duration, exponent));

    private static float EaseInOutByPower(float elapsedTime, float startValue, float endValue, float duration, int exponent)
    {
        if (duration <= 0) return endValue;
        float v = 2 * elapsedTime / duration;
        return startValue + (endValue - startValue) / 2 * (v < 1 ? RaiseToPower(v, exponent) : 2 - RaiseToPower(2 - v, exponent));
    }

    private static float RaiseToPower(float value, int exponent)
    {
        float result = value;
        for (int i = 1; i < exponent; i++) result *= value;
        return result;
    }

    private static float CalculateElasticSwing(float exponent, float elapsedTime, float period) =>
        MathF.Pow(2, exponent) * MathF.Sin((elapsedTime - period / 4) * FullTurnRadians / period);
}

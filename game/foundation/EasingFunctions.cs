using System.Numerics;

namespace Game;

/// <summary>Easing functions for animations. They interpolate between a start value and an end value, for example evenly or with a bounce.</summary>
public static class EasingFunctions
{
    private const float OvershootFactor = 1.70158f, WideOvershootFactor = 2.5949094f;
    internal const float FullTurnRadians = 6.2831855f;

    internal static float InterpolateLinearly(float elapsedTime, float startValue, float endValue, float duration) =>
        InterpolateByCurve(elapsedTime, startValue, endValue, duration, static u => u);

    internal static float EaseInOutCubic(float elapsedTime, float startValue, float endValue, float duration) =>
        InterpolateByCurve(elapsedTime, startValue, endValue, duration, static u =>
        {
            float v = 2 * u, w = 2 - v;
            return (v < 1 ? v * v * v : 2 - w * w * w) / 2;
        });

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

    /// <summary>Interpolates between two values along a curve. Returns the end value if the duration isn't positive.</summary>
    internal static float InterpolateByCurve(float elapsedTime, float startValue, float endValue, float duration, Func<float, float> curve) =>
        duration <= 0 ? endValue : startValue + (endValue - startValue) * curve(elapsedTime / duration);
}

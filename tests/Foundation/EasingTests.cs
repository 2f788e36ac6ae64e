/*
 * Checks that a tween lags one call behind and that a Bezier curve limits its time.
 */
using System.Numerics;
using Engine;
using Game;

namespace Tests.Foundation;

public sealed class EasingTests : TestGame
{
    [Fact]
    public void Tween_returns_the_value_at_the_time_of_the_previous_call()
    {
        var animator = new Tween();
        animator.Restart();
        StepSeconds(0.5);
        // The first call returns the start value although 0.5 seconds have passed. The second
        // returns 0.5 without another step.
        Assert.Equal(0, animator.GetValue(0, 1, 1));
        Assert.Equal(0.5f, animator.GetValue(0, 1, 1), 4);
    }

    [Fact]
    public void Bezier_curve_limits_its_time_to_the_duration_without_dividing_by_it()
    {
        // These evenly spaced points give x = 2t. Time 9 is cut to 1.75, hence 3.5.
        Vector3 position = EasingFunctions.GetBezierPoint(Vector3.Zero, Vector3.UnitX, 2 * Vector3.UnitX, 9, 1.75f);
        Assert.Equal(3.5f, position.X, 4);
    }
}

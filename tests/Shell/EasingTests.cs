using System.Numerics;
using Engine;
using Game;

namespace Tests.Shell;

public sealed class EasingTests : TestGame
{
    public static TheoryData<Easing> Curves => [.. Enum.GetValues<Easing>()];

    [Theory]
    [MemberData(nameof(Curves))]
    public void Every_easing_curve_goes_from_its_start_to_its_end(Easing curve)
    {
        var animator = new Tween();
        animator.Restart();
        double startTime = Clock.SceneTime;
        StepSeconds(0.5);
        float duration = (float)(Clock.SceneTime - startTime);
        Assert.Equal(10, GetNextValue(), 3);
        Assert.Equal(30, GetNextValue(), 1);
        Assert.False(animator.HasFinished);

        StepFrames();
        GetNextValue();
        Assert.Equal(30, GetNextValue());
        Assert.True(animator.HasFinished);
        Assert.Equal(7, new Tween().GetEasedValue(3, 7, 0, curve)); // without a duration, the end at once

        float GetNextValue() => animator.GetEasedValue(10, 30, duration, curve);
    }

    // Values at 0.2, 0.9 and 1.6 seconds of a curve from 10 to 110 in 2 seconds.
    // They were calculated from the equations, independently of the code.
    [Theory]
    [InlineData(Easing.Linear, 20, 55, 90)]
    [InlineData(Easing.InCubic, 10.1, 19.113, 61.2)]
    [InlineData(Easing.OutCubic, 37.1, 93.362, 109.2)]
    [InlineData(Easing.InOutCubic, 10.4, 46.45, 106.8)]
    [InlineData(Easing.InExpo, 10.195, 12.21, 35)]
    [InlineData(Easing.OutExpo, 60, 105.581, 109.609)]
    [InlineData(Easing.InOutExpo, 10.195, 35, 109.219)]
    [InlineData(Easing.InCircle, 10.501, 20.697, 50)]
    [InlineData(Easing.OutCircle, 53.589, 93.516, 107.98)]
    [InlineData(Easing.InOutCircle, 11.01, 38.206, 105.826)]
    [InlineData(Easing.InQuad, 11, 30.25, 74)]
    [InlineData(Easing.OutQuad, 29, 79.75, 106)]
    [InlineData(Easing.InOutQuad, 12, 50.5, 102)]
    [InlineData(Easing.InBounce, 11.188, 34.984, 79.75)]
    [InlineData(Easing.OutBounce, 17.562, 91.891, 104)]
    [InlineData(Easing.InOutBounce, 13, 56.219, 98.625)]
    [InlineData(Easing.InElastic, 10.195, 11.105, -2.5)]
    [InlineData(Easing.OutElastic, 135, 114.419, 110.195)]
    [InlineData(Easing.InOutElastic, 10.034, 14.341, 110.391)]
    [InlineData(Easing.InQuart, 10.01, 14.101, 50.96)]
    [InlineData(Easing.OutQuart, 44.39, 100.849, 109.84)]
    [InlineData(Easing.InOutQuart, 10.08, 42.805, 108.72)]
    [InlineData(Easing.InQuint, 10.001, 11.845, 42.768)]
    [InlineData(Easing.OutQuint, 50.951, 104.967, 109.968)]
    [InlineData(Easing.InOutQuint, 10.016, 39.525, 109.488)]
    [InlineData(Easing.InSine, 11.231, 33.959, 79.098)]
    [InlineData(Easing.OutSine, 25.643, 74.945, 105.106)]
    [InlineData(Easing.InOutSine, 12.447, 52.178, 100.451)]
    [InlineData(Easing.InBack, 8.569, 0.161, 39.42)]
    [InlineData(Easing.OutBack, 50.883, 116.525, 114.645)]
    [InlineData(Easing.InOutBack, 6.248, 35.941, 119.256)]
    public void Easing_curves_have_the_expected_values(Easing curve, double early, double middle, double late)
    {
        Assert.Equal(early, GetValueAt(0.2f), 0.002);
        Assert.Equal(middle, GetValueAt(0.9f), 0.002);
        Assert.Equal(late, GetValueAt(1.6f), 0.002);

        double GetValueAt(float seconds)
        {
            var tween = new Tween();
            tween.Restart();
            StepSeconds(seconds);
            tween.GetEasedValue(10, 110, 2, curve); // returns the value at the start
            return tween.GetEasedValue(10, 110, 2, curve);
        }
    }

    [Fact]
    public void Easing_value_is_calculated_for_the_time_of_the_previous_call()
    {
        var animator = new Tween();
        animator.Restart();
        StepSeconds(0.5);
        Assert.Equal(0, animator.GetEasedValue(0, 1, 1));
        Assert.Equal(0.5f, animator.GetEasedValue(0, 1, 1), 4);
    }

    [Fact]
    public void Bezier_curve_limits_its_time_to_the_duration_without_dividing_by_it()
    {
        Vector3 position = EasingFunctions.GetBezierPoint(Vector3.Zero, Vector3.UnitX, 2 * Vector3.UnitX, 9, 1.75f);
        Assert.Equal(3.5f, position.X, 4);
    }
}

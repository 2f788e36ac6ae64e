/*
 * Runs curves through Tween.easeFunctions, which picks the equation by the number of the enum
 * value. A call takes the time from the scene clock, so each test restarts an animator, steps the
 * clock and then asks for a value. The first call after Restart returns the start value however
 * much time has passed, and the next one returns the value for the current time, so the tests call
 * twice. One test checks both ends of the curves, the other three moments in between.
 */
using Engine;
using Game;
using static Game.EASE_ANIMATION_TYPES;

namespace Tests.Given;

/// <summary>Checks the easing functions, most of which the game itself doesn't use.</summary>
public sealed class EasingTests : TestGame
{
    /// <summary>
    /// Taken from the enum itself, so a new curve is tested at both ends without a change here.
    /// </summary>
    public static TheoryData<EASE_ANIMATION_TYPES> Curves => [.. Enum.GetValues<EASE_ANIMATION_TYPES>()];

    [Theory]
    [MemberData(nameof(Curves))]
    public void Every_easing_curve_goes_from_its_start_to_its_end(EASE_ANIMATION_TYPES curve)
    {
        var animator = new Tween();
        animator.Restart();
        double startTime = Clock.SceneTime;
        StepSeconds(0.5);
        // Measured instead of assumed to be 0.5, so that the second call below falls exactly on
        // the end of the curve.
        float duration = (float)(Clock.SceneTime - startTime);
        Assert.Equal(10, GetNextValue(), 3);
        // One decimal is enough here, because the exact target is only required after the next
        // frame, when the animator also reports that it has finished.
        Assert.Equal(30, GetNextValue(), 1);
        Assert.False(animator.HasFinished);

        StepFrames();
        GetNextValue();
        Assert.Equal(30, GetNextValue());
        Assert.True(animator.HasFinished);
        Assert.Equal(7, new Tween().easeFunctions(3, 7, 0, (int)curve)); // without a duration, the end at once

        float GetNextValue() => animator.easeFunctions(10, 30, duration, (int)curve);
    }

    // Values at 0.2, 0.9 and 1.6 seconds of a curve from 10 to 110 in 2 seconds.
    // They were calculated from the equations, independently of the code.
    [Theory]
    [InlineData(Linear, 20, 55, 90)]
    [InlineData(Cubic_easeIn, 10.1, 19.113, 61.2)]
    [InlineData(Cubic_easeOut, 37.1, 93.362, 109.2)]
    [InlineData(Cubic_easeInOut, 10.4, 46.45, 106.8)]
    [InlineData(Expo_easeIn, 10.195, 12.21, 35)]
    [InlineData(Expo_easeOut, 60, 105.581, 109.609)]
    [InlineData(Expo_easeInOut, 10.195, 35, 109.219)]
    [InlineData(Circle_easeIn, 10.501, 20.697, 50)]
    [InlineData(Circle_easeOut, 53.589, 93.516, 107.98)]
    [InlineData(Circle_easeInOut, 11.01, 38.206, 105.826)]
    [InlineData(Quad_easeIn, 11, 30.25, 74)]
    [InlineData(Quad_easeOut, 29, 79.75, 106)]
    [InlineData(Quad_easeInOut, 12, 50.5, 102)]
    [InlineData(Bounce_easeIn, 11.188, 34.984, 79.75)]
    [InlineData(Bounce_easeOut, 17.562, 91.891, 104)]
    [InlineData(Bounce_easeInOut, 13, 56.219, 98.625)]
    [InlineData(Elastic_easeIn, 10.195, 11.105, -2.5)]
    [InlineData(Elastic_easeOut, 135, 114.419, 110.195)]
    [InlineData(Elastic_easeInOut, 10.034, 14.341, 110.391)]
    [InlineData(Quart_easeIn, 10.01, 14.101, 50.96)]
    [InlineData(Quart_easeOut, 44.39, 100.849, 109.84)]
    [InlineData(Quart_easeInOut, 10.08, 42.805, 108.72)]
    [InlineData(Quint_easeIn, 10.001, 11.845, 42.768)]
    [InlineData(Quint_easeOut, 50.951, 104.967, 109.968)]
    [InlineData(Quint_easeInOut, 10.016, 39.525, 109.488)]
    [InlineData(Sine_easeIn, 11.231, 33.959, 79.098)]
    [InlineData(Sine_easeOut, 25.643, 74.945, 105.106)]
    [InlineData(Sine_easeInOut, 12.447, 52.178, 100.451)]
    [InlineData(Back_easeIn, 8.569, 0.161, 39.42)]
    [InlineData(Back_easeOut, 50.883, 116.525, 114.645)]
    [InlineData(Back_easeInOut, 6.248, 35.941, 119.256)]
    public void Easing_curves_have_the_expected_values(EASE_ANIMATION_TYPES curve, double early, double middle, double late)
    {
        // For Quad_easeIn, 0.2 of 2 seconds is a progress of 0.1, so the value is 10 + 100 · 0.1²
        // = 11; 1.6 seconds give 10 + 100 · 0.8² = 74. Elastic and back curves may leave the range
        // from 10 to 110, such as 135 for Elastic_easeOut at 0.2.
        Assert.Equal(early, GetValueAt(0.2f), 0.002);
        Assert.Equal(middle, GetValueAt(0.9f), 0.002);
        Assert.Equal(late, GetValueAt(1.6f), 0.002);

        double GetValueAt(float seconds)
        {
            // A new animator per sample keeps the three times independent: each counts from its
            // own Restart.
            var tween = new Tween();
            tween.Restart();
            StepSeconds(seconds);
            tween.easeFunctions(10, 110, 2, (int)curve); // returns the value at the start
            return tween.easeFunctions(10, 110, 2, (int)curve);
        }
    }
}

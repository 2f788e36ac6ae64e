using System.Numerics;
using Engine;
using Game;

namespace Tests.Shell;

public sealed class EaseTests : TestGame
{
    public static TheoryData<int> Curves => [.. Enumerable.Range(0, 31)];

    [Theory]
    [MemberData(nameof(Curves))]
    public void Every_curve_goes_from_its_start_to_its_end(int curve)
    {
        var clock = new QEL_Animator();
        clock.resetAllValues();
        Assert.Equal(10, clock.easeFunctions(10, 30, 0.5f, curve), 3);

        clock.fAnimCurTime = 0.5f;
        Assert.Equal(30, clock.easeFunctions(10, 30, 0.5f, curve), 1);
        Assert.False(clock.bAnimFinished);

        clock.fAnimCurTime = 0.51f;
        Assert.Equal(30, clock.easeFunctions(10, 30, 0.5f, curve));
        Assert.True(clock.bAnimFinished);
        Assert.Equal(7, new QEL_Animator().easeFunctions(3, 7, 0, curve)); // no time: the end at once
    }

    // Half way between 0 and 100, and at a tenth, worked out by hand from the equations.
    [Theory]
    [InlineData(EASE_ANIMATION_TYPES.Linear, 50, 10)]
    [InlineData(EASE_ANIMATION_TYPES.Quad_easeOut, 75, 19)]
    [InlineData(EASE_ANIMATION_TYPES.Cubic_easeIn, 12.5, 0.1)]
    [InlineData(EASE_ANIMATION_TYPES.Quint_easeInOut, 50, 0.016)]
    [InlineData(EASE_ANIMATION_TYPES.Expo_easeIn, 3.125, 0.195)]
    [InlineData(EASE_ANIMATION_TYPES.Circle_easeOut, 86.603, 43.589)]
    [InlineData(EASE_ANIMATION_TYPES.Back_easeIn, -8.770, -1.431)]
    [InlineData(EASE_ANIMATION_TYPES.Bounce_easeOut, 76.563, 7.563)]
    [InlineData(EASE_ANIMATION_TYPES.Elastic_easeOut, 101.563, 125)]
    public void Curves_keep_their_shape(EASE_ANIMATION_TYPES curve, double half, double tenth)
    {
        Assert.Equal(half, Value(0.5f), 2);
        Assert.Equal(tenth, Value(0.1f), 2);

        float Value(float time) => new QEL_Animator { fAnimCurTime = time }.easeFunctions(0, 100, 1, (int)curve);
    }

    [Fact]
    public void A_value_belongs_to_the_time_of_the_call_before()
    {
        var clock = new QEL_Animator();
        clock.resetAllValues();
        StepSeconds(0.5);
        Assert.Equal(0, clock.easeFunctions(0, 1, 1, 0));
        Assert.Equal(0.5f, clock.easeFunctions(0, 1, 1, 0), 4);
    }

    [Fact]
    public void A_flight_in_space_holds_its_time_and_does_not_divide_it()
    {
        Vector3 over = QEL_Animator.Bezier_3D(Vector3.Zero, Vector3.UnitX, 2 * Vector3.UnitX, 9, 1.75f);
        Assert.Equal(3.5f, over.X, 4);
        Assert.Equal(2, QEL_Animator.Bezier_2D(Vector2.Zero, Vector2.UnitX, 2 * Vector2.UnitX, 1.5f).X);
    }
}

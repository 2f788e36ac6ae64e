/*
 * Compares single moments of the animations with values worked out by hand. The Tween tests step
 * the scene clock between calls, because the animator takes its progress from the time since
 * Restart. The two tests of drawing operations build a component, call the operation and inspect
 * the scene objects it leaves behind.
 */
using System.Numerics;
using Engine;
using Game;

namespace Tests.Given;

/// <summary>Checks animations and drawing operations that the game itself doesn't use.</summary>
public sealed class DrawingTests : TestGame
{
    /// <summary>
    /// The distance is 20 here. With an amplitude of 5, which is less, the full 20 counts: at 0.15
    /// the result is 30 + 20 · 2^-1.5 = 37.071, the first peak beyond the target.
    /// </summary>
    [Theory]
    [InlineData(0, 1, 5, 10)]
    [InlineData(0.15, 1, 5, 37.071)]
    [InlineData(0.075, 1, 40, 50.598)]   // an amplitude larger than the distance
    [InlineData(1, 1, 5, 30)]
    [InlineData(0, 0, 5, 30)]            // without a duration, the end at once
    public void Elastic_curve_of_any_amplitude_ends_at_its_target(float seconds, float duration, float amplitude, double expectedValue) =>
        Assert.Equal(expectedValue, EasingFunctions.easeOutElastic(seconds, 10, 30, duration, amplitude, 9), 0.002);

    [Fact]
    public void Picture_drops_in_and_wobbles_when_it_lands()
    {
        var animator = new Tween();
        animator.Restart();
        var restingArea = new Rect(100, 200, 60, 40);
        Rect GetNextArea() => animator.comingfrm_Top(restingArea, -100, 1, 10, 1, 0);
        Assert.Equal(restingArea with { Y = -100 }, GetNextArea());

        // The flag turns on during a call, so the area returned by the landing call may already be
        // deformed and is exempt from the check.
        while (!animator.bEndingAnimStart)
        {
            StepFrames();
            Rect fallingArea = GetNextArea();
            Assert.True(animator.bEndingAnimStart || fallingArea == restingArea with { Y = fallingArea.Y });
        }
        StepFrames(15);   // a quarter of its first swing
        animator.fEndAnimCurTime = 0.25f;
        Rect wobblingArea = GetNextArea();
        // The width shrinks by 5 and the height grows by 5, while the right edge stays at 100 + 60
        // = 105 + 55 = 160.
        Assert.Equal((105, 55, 45), (wobblingArea.X, wobblingArea.Width, wobblingArea.Height));

        StepSeconds(1);
        GetNextArea();
        // The call before this one passes the end of the wobble; only the next result has to be
        // the exact resting area.
        Assert.Equal(restingArea, GetNextArea());
        Assert.True(animator.HasFinished);
    }

    [Fact]
    public void Bezier_curve_ends_after_a_second() =>
        Assert.Equal(2, new Tween().Bezier_2D(Vector2.Zero, Vector2.UnitX, 2 * Vector2.UnitX, 1.5f).X);

    [Fact]
    public void Reward_icons_in_a_panel_have_the_given_scale()
    {
        RewardAnimation animation = CreateComponent<RewardAnimation>();
        animation.DrawCanvas_CollectionAnim(); // no icon flies yet
        Vector3 scale = new(0.5f, 2, 1);
        animation.SetCanvas_CollectionAnimData_WorldSpace(
            animation.Object, default, default, default, default, default, default, scale, scale, scale, 1, 0.2f, null, 35, 35, 2);
        Assert.All(RewardAnimation.GO_ChildObj, icon => Assert.Equal(scale, icon.LocalScale));
    }

    [Theory]
    [InlineData("100", 30)]
    [InlineData("1000000000", 80)] // limited to the width of the label
    public void Crossed_out_price_has_a_line_of_its_own_length(string price, float expectedLength)
    {
        Text label = CreateComponent<Text>();
        label.Size = new(80, 20);
        label.Value = "7";
        Screens.DrawStrikeWidthGameObj(label.Object, Color.White);
        label.Value = price;
        Screens.DrawStrikeWidthGameObj(label.Object, Color.White);
        // The line is first drawn for a one-character price. Assert.Single demands that the second
        // call resizes that line instead of adding another child.
        Assert.Equal(new Vector2(expectedLength, 0.9f), Assert.Single(label.Object.Children).Get<Image>()!.Size);
    }
}

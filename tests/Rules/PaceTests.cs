using Game;

namespace Tests.Rules;

public sealed class PaceTests
{
    [Theory]
    [InlineData(3, 0, 3)]
    [InlineData(3, 5, 3.5f)]
    [InlineData(3, 25, 4)]
    [InlineData(3, -5, 2.65f)]
    [InlineData(3, -25, 2.5f)] // never below the floor
    public void Levels_are_tuned_from_afar_within_limits(float speed, int factor, float tuned) =>
        Assert.Equal(tuned, RunSpeed.Tuned(speed, factor, floor: 2.5f), 1e-5f);

    [Theory]
    [InlineData(1, 150, 1.3f)]
    [InlineData(1.5f, 300, 1.6f)]
    public void A_chase_gets_faster_for_five_minutes(float from, float seconds, float to) => Assert.Equal(to, RunSpeed.Ramp(from, seconds), 1e-5f);

    // A street of 30; what lies there, how far ahead, and how long it is.
    [Theory]
    [InlineData(1, 20, 0.2f, false)] // he has only just come
    [InlineData(26, 20, 0.2f, false)] // it ends soon
    [InlineData(10, 20, 0.2f, true)]
    [InlineData(10, 8.1f, 0.2f, false)]
    [InlineData(10, -0.9f, 0.2f, false)] // at his feet
    [InlineData(10, -1.2f, 0.2f, true)]
    public void The_grab_wants_room(float along, float ahead, float size, bool free) =>
        Assert.Equal(free, CatchRoom.IsFree(along, 30, [(ahead, size, false), (2, 0.1f, true)]));
}

using Engine;
using Game;

namespace Tests.Screens;

public sealed class CharacterRingTests
{
    private const float Frame = 1 / 60f;

    private readonly CharacterRing ring = new();
    private float now;

    private void Touch(TouchPhase phase, float x, int frames = 1, bool inArea = true)
    {
        for (int i = 0; i < frames; i++, now += Frame) ring.UpdateAndDetectTap(phase, x, inArea, now, Frame);
    }

    private void Drag(float way, int frames, int start = 0)
    {
        ring.SetFrontCharacter(start);
        Touch(TouchPhase.Began, 400);
        for (int i = 1; i <= frames; i++) Touch(TouchPhase.Moved, 400 + way * i / frames);
        Touch(TouchPhase.Ended, 400 + way, 90);
    }

    [Theory]
    [InlineData(270, 0)]
    [InlineData(280, 0)]    // half-way, the even place wins
    [InlineData(300, 2)]
    [InlineData(320, 2)]
    [InlineData(510, 12)]
    public void Nearest_character_is_found_at_every_angle(float angle, int place) => Assert.Equal(place, CharacterRing.GetNearestCharacterIndex(angle));

    [Theory]
    [InlineData(-100, 40, 3, 3)]      // slowly and not far: back
    [InlineData(-200, 40, 3, 4)]      // far enough: the next one
    [InlineData(-60, 4, 3, 4)]        // a quick push moves on by one
    [InlineData(60, 4, 3, 2)]
    [InlineData(-60, 0, 3, 4)]        // so quick that no frame has seen the movement
    [InlineData(-2000, 40, 10, 12)]   // never beyond the last one
    [InlineData(2000, 40, 2, 0)]
    public void Drag_comes_to_rest_on_a_character(float way, int frames, int from, int to)
    {
        Drag(way, frames, from);
        Assert.Equal(CharacterRing.GetCharacterAngle(to), ring.Angle, 2);
    }

    [Fact]
    public void Instant_tap_and_cancelled_touch_do_not_turn_the_ring()
    {
        ring.SetFrontCharacter(4);
        ring.UpdateAndDetectTap(TouchPhase.Began, 400, true, now, Frame);
        ring.UpdateAndDetectTap(TouchPhase.Ended, 500, true, now, Frame); // no time has passed
        Touch(TouchPhase.Ended, 500, 60);
        Assert.Equal(CharacterRing.GetCharacterAngle(4), ring.Angle, 2);

        Touch(TouchPhase.Began, 400);
        Touch(TouchPhase.Moved, 370);
        Touch(TouchPhase.Cancelled, 370, 60);
        Assert.Equal(CharacterRing.GetCharacterAngle(4), ring.Angle, 2);
    }

    [Fact]
    public void Touch_that_begins_outside_does_not_turn_the_ring()
    {
        Touch(TouchPhase.Began, 10, inArea: false);
        Touch(TouchPhase.Moved, 300);
        Touch(TouchPhase.Moved, 100);
        Assert.Equal(CharacterRing.FirstCharacterAngle, ring.Angle);
    }

    [Fact]
    public void Arrow_turns_the_ring_by_one_character_in_two_thirds_of_a_second()
    {
        Assert.False(ring.TryTurnByCharacters(-1, now));
        Assert.True(ring.TryTurnByCharacters(1, now));
        Touch(TouchPhase.Ended, 0, 39);
        Assert.True(ring.IsTurningAutomatically);
        Touch(TouchPhase.Ended, 0, 3);
        Assert.Equal((CharacterRing.GetCharacterAngle(1), false), (ring.Angle, ring.IsTurningAutomatically));

    }

    [Fact]
    public void Each_press_of_an_arrow_counts_up_to_the_last_character()
    {
        ring.SetFrontCharacter(7);
        for (int press = 1; press <= 6; press++)
        {
            Assert.Equal(press <= 5, ring.TryTurnByCharacters(1, now));
            Touch(TouchPhase.Ended, 0, 12);
        }
        Touch(TouchPhase.Ended, 0, 42);
        Assert.Equal(CharacterRing.LastCharacterAngle, ring.Angle);
    }
}

using Engine;
using Game;

namespace Tests.Screens;

public sealed class CharacterRingTests
{
    private const float FrameSeconds = 1 / 60f;

    private readonly CharacterRingRotation ring = new();
    private double ringTime = 14 * 86400; // the game may have been open for two weeks

    private void UpdateRing(TouchPhase phase, float x, int frames = 1, bool isInArea = true)
    {
        for (int i = 0; i < frames; i++, ringTime += FrameSeconds) ring.UpdateAndDetectTap(phase, x, isInArea, ringTime, FrameSeconds);
    }

    private void DragAndRelease(float distance, int frames, int firstCharacter = 0)
    {
        ring.SetFrontCharacter(firstCharacter);
        UpdateRing(TouchPhase.Began, 400);
        for (int i = 1; i <= frames; i++) UpdateRing(TouchPhase.Moved, 400 + distance * i / frames);
        UpdateRing(TouchPhase.Ended, 400 + distance, 90);
    }

    [Theory]
    [InlineData(270, 0)]
    [InlineData(280, 0)]    // half-way, the even place wins
    [InlineData(300, 2)]
    [InlineData(320, 2)]
    [InlineData(510, 12)]
    public void Nearest_character_is_found_at_every_angle(float angle, int expectedIndex) =>
        Assert.Equal(expectedIndex, CharacterRingRotation.GetNearestCharacterIndex(angle));

    [Theory]
    [InlineData(-100, 40, 3, 3)]      // slowly and not far: back
    [InlineData(-200, 40, 3, 4)]      // far enough: the next one
    [InlineData(-60, 4, 3, 4)]        // a quick push moves on by one
    [InlineData(60, 4, 3, 2)]
    [InlineData(-60, 0, 3, 4)]        // so quick that no frame has seen the movement
    [InlineData(-2000, 40, 10, 12)]   // never beyond the last one
    [InlineData(2000, 40, 2, 0)]
    public void Drag_comes_to_rest_on_a_character(float distance, int frames, int firstCharacter, int expectedCharacter)
    {
        DragAndRelease(distance, frames, firstCharacter);
        Assert.Equal(CharacterRingRotation.GetCharacterAngleDegrees(expectedCharacter), ring.CameraAngleDegrees, 2);
    }

    [Fact]
    public void Instant_tap_and_cancelled_touch_do_not_turn_the_ring()
    {
        ring.SetFrontCharacter(4);
        ring.UpdateAndDetectTap(TouchPhase.Began, 400, true, ringTime, elapsedSeconds: 0);
        ring.UpdateAndDetectTap(TouchPhase.Ended, 500, true, ringTime, elapsedSeconds: 0);
        UpdateRing(TouchPhase.Ended, 500, 60);
        Assert.Equal(CharacterRingRotation.GetCharacterAngleDegrees(4), ring.CameraAngleDegrees, 2);

        UpdateRing(TouchPhase.Began, 400);
        UpdateRing(TouchPhase.Moved, 370);
        UpdateRing(TouchPhase.Cancelled, 370, 60);
        Assert.Equal(CharacterRingRotation.GetCharacterAngleDegrees(4), ring.CameraAngleDegrees, 2);
    }

    [Fact]
    public void Swipe_within_one_slow_frame_turns_the_ring_by_one_character()
    {
        const float slowFrameSeconds = 1 / 15f;
        ring.SetFrontCharacter(4);
        foreach ((TouchPhase phase, float x) in new[] { (TouchPhase.Began, 400f), (TouchPhase.Moved, 300f), (TouchPhase.Ended, 300f) })
            ring.UpdateAndDetectTap(phase, x, true, ringTime, slowFrameSeconds);
        UpdateRing(TouchPhase.Ended, 300, 60);
        Assert.Equal(CharacterRingRotation.GetCharacterAngleDegrees(5), ring.CameraAngleDegrees, 2);
    }

    [Fact]
    public void Touch_that_begins_outside_does_not_turn_the_ring()
    {
        UpdateRing(TouchPhase.Began, 10, isInArea: false);
        UpdateRing(TouchPhase.Moved, 300);
        UpdateRing(TouchPhase.Moved, 100);
        Assert.Equal(CharacterRingRotation.FirstCharacterAngleDegrees, ring.CameraAngleDegrees);
    }

    [Fact]
    public void Arrow_turns_the_ring_by_one_character_in_two_thirds_of_a_second()
    {
        Assert.False(ring.TryTurnByCharacters(-1, ringTime));
        Assert.True(ring.TryTurnByCharacters(1, ringTime));
        UpdateRing(TouchPhase.Ended, 0, 39);
        Assert.True(ring.IsTurningAutomatically);
        UpdateRing(TouchPhase.Ended, 0, 3);
        Assert.Equal((CharacterRingRotation.GetCharacterAngleDegrees(1), false), (ring.CameraAngleDegrees, ring.IsTurningAutomatically));

    }

    [Fact]
    public void Each_press_of_an_arrow_counts_up_to_the_last_character()
    {
        ring.SetFrontCharacter(7);
        for (int press = 1; press <= 6; press++)
        {
            Assert.Equal(press <= 5, ring.TryTurnByCharacters(1, ringTime));
            UpdateRing(TouchPhase.Ended, 0, 12);
        }
        UpdateRing(TouchPhase.Ended, 0, 42);
        Assert.Equal(CharacterRingRotation.LastCharacterAngleDegrees, ring.CameraAngleDegrees);
    }
}

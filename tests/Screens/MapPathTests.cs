using System.Numerics;
using Game;

namespace Tests.Screens;

public sealed class MapPathTests : TestGame
{
    private readonly MapPath way;

    // Created in the constructor, because the map opens its file in the test's own folder.
    public MapPathTests() => way = new MapAPI().Path;

    [Fact]
    public void Lap_has_the_expected_length_and_number_of_levels()
    {
        Assert.Equal(200, way.PlacesPerLap);
        Assert.Equal(284.76171875, way.LapLength, 0.001);
    }

    [Theory]
    [InlineData(1, 0, 0)]
    [InlineData(200, 0, 199)]
    [InlineData(201, 1, 0)]
    [InlineData(1000, 4, 199)]
    public void Each_level_has_its_own_place(int level, int lap, int place)
    {
        Assert.Equal((lap, place), way.GetPlace(level));
        Assert.Equal(level, way.GetLevel(lap, place));
    }

    [Fact]
    public void Every_spot_is_found_again_by_its_distance_in_all_laps()
    {
        foreach (int lap in (int[])[0, 1, 2, 9])
            for (int segment = 0; segment < way.PlacesPerLap; segment++)
                Assert.Equal(new(lap, segment), way.FindSegmentStart(way.GetDistanceToPassedPoint(new(lap, segment))));
    }

    [Fact]
    public void Path_continues_from_lap_to_lap_but_never_before_its_beginning()
    {
        MapPosition spot = way.GetPositionAfterMove(new(0, 199), 2);
        Assert.Equal((1, 0), (spot.Lap, spot.Segment));
        Assert.Equal((0, 199), (way.GetPositionAfterMove(spot, -2).Lap, way.GetPositionAfterMove(spot, -2).Segment));
        Assert.Equal(new(0, 0), way.GetPositionAfterMove(new(0, 1), -50));
        Assert.True(Vector3.Distance(way.GetWorldPosition(new(0, 199, way.GetSegmentLength(199))), way.GetWorldPosition(new(1, 0))) < 0.001f);
    }

    [Theory]
    [InlineData(0.1f, 0.05f, 1.5f)]
    [InlineData(-0.5f, 0.01f, 2)]      // the maximum speed
    [InlineData(0.3f, 0, 0)]           // released at once
    public void Map_slides_on_after_a_swipe_and_stops(float part, float seconds, float speed)
    {
        KineticScroll fling = KineticScroll.FromSwipe(part, seconds);
        Assert.Equal(speed, fling.Speed, 3);
        int frames = 0;
        for (; fling.IsMoving; frames++) fling = fling.GetSlowedDown(1);
        Assert.InRange(frames, speed > 0 ? 1 : 0, 112);
    }

    [Theory]
    [InlineData(7, "7")]
    [InlineData(42, "42")]
    [InlineData(301, "301")]
    [InlineData(1999, "1999")]
    public void Digits_of_a_level_number_are_side_by_side(int level, string digits)
    {
        (int Digit, float X)[] laid = DigitLayout.ArrangeDigits(level);
        Assert.Equal(digits, string.Concat(laid.Select(static one => one.Digit)));
        for (int i = 1; i < laid.Length; i++) Assert.InRange(laid[i - 1].X - laid[i].X, 0.05f, 0.12f);
    }
}

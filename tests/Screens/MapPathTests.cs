using System.Numerics;
using Game;

namespace Tests.Screens;

public sealed class MapWayTests : TestGame
{
    private readonly MapWay way;

    // Not before the test has a folder of its own, for the map opens its file there.
    public MapWayTests() => way = new MapAPI().Way;

    [Fact]
    public void A_lap_is_as_long_as_the_plan_says()
    {
        Assert.Equal(200, way.Places);
        Assert.Equal(284.76171875, way.Length, 0.001);
    }

    [Theory]
    [InlineData(1, 0, 0)]
    [InlineData(200, 0, 199)]
    [InlineData(201, 1, 0)]
    [InlineData(1000, 4, 199)]
    public void Each_level_has_its_place(int level, int lap, int place)
    {
        Assert.Equal((lap, place), way.PlaceOf(level));
        Assert.Equal(level, way.LevelAt(lap, place));
    }

    [Fact]
    public void Every_spot_is_found_again_by_how_far_it_is_in_all_laps()
    {
        foreach (int lap in (int[])[0, 1, 2, 9])
            for (int segment = 0; segment < way.Places; segment++)
                Assert.Equal(new(lap, segment), way.SpotAt(way.Travelled(new(lap, segment))));
    }

    [Fact]
    public void It_goes_on_over_the_seam_and_back_but_never_before_the_beginning()
    {
        MapSpot spot = way.Go(new(0, 199), 2);
        Assert.Equal((1, 0), (spot.Lap, spot.Segment));
        Assert.Equal((0, 199), (way.Go(spot, -2).Lap, way.Go(spot, -2).Segment));
        Assert.Equal(new(0, 0), way.Go(new(0, 1), -50));
        Assert.True(Vector3.Distance(way.Place(new(0, 199, way.Long(199))), way.Place(new(1, 0))) < 0.001f);
    }

    [Theory]
    [InlineData(0.1f, 0.05f, 1.5f)]
    [InlineData(-0.5f, 0.01f, 2)]      // never faster
    [InlineData(0.3f, 0, 0)]           // let go at once
    public void A_push_glides_on_and_ends(float part, float seconds, float speed)
    {
        Fling fling = Fling.Of(part, seconds);
        Assert.Equal(speed, fling.Speed, 3);
        int frames = 0;
        for (; fling.Glides; frames++) fling = fling.After(1);
        Assert.InRange(frames, speed > 0 ? 1 : 0, 112);
    }

    [Theory]
    [InlineData(7, "7")]
    [InlineData(42, "42")]
    [InlineData(301, "301")]
    [InlineData(1999, "1999")]
    public void Digits_stand_side_by_side(int level, string digits)
    {
        (int Digit, float X)[] laid = SignNumber.Lay(level);
        Assert.Equal(digits, string.Concat(laid.Select(static one => one.Digit)));
        for (int i = 1; i < laid.Length; i++) Assert.InRange(laid[i - 1].X - laid[i].X, 0.05f, 0.12f);
    }
}

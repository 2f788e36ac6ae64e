using Game;

namespace Tests.Screens;

public sealed class MapPathTests : TestGame
{
    private readonly MapPath mapPath;

    // Created in the constructor, because the map opens its file in the test's own folder.
    public MapPathTests()
    {
        Game.Screens screens = new PelloranGame().Screens;
        screens.CreateLevelMap();
        mapPath = screens.LevelMap.Path;
    }

    [Fact]
    public void Lap_of_the_map_has_the_expected_length_and_number_of_levels()
    {
        Assert.Equal(200, mapPath.SignsPerLap);
        Assert.Equal(284.76171875, mapPath.LapLength, 0.001);
    }

    [Theory]
    [InlineData(1, 0, 0)]
    [InlineData(200, 0, 199)]
    [InlineData(201, 1, 0)]
    [InlineData(1000, 4, 199)]
    public void Each_level_has_its_own_place_on_the_map(int level, int lap, int index)
    {
        Assert.Equal((lap, index), mapPath.GetLapAndSign(level));
        Assert.Equal(level, mapPath.GetLevelShownBySign(lap, index));
    }

    [Fact]
    public void Each_point_of_the_map_path_is_found_by_its_distance_in_all_laps()
    {
        foreach (int lap in (int[])[0, 1, 2, 9])
            for (int segment = 0; segment < mapPath.SignsPerLap; segment++)
                Assert.Equal(new(lap, segment), mapPath.FindSegmentStart(mapPath.GetDistanceToPassedPoint(new(lap, segment))));
    }

    [Fact]
    public void Map_path_continues_from_lap_to_lap_but_never_before_its_beginning()
    {
        MapPathPosition position = mapPath.GetPositionAfterMove(new(0, 199), 2);
        Assert.Equal((1, 0), (position.Lap, position.SegmentIndex));
        Assert.Equal((0, 199), (mapPath.GetPositionAfterMove(position, -2).Lap, mapPath.GetPositionAfterMove(position, -2).SegmentIndex));
        Assert.Equal(new(0, 0), mapPath.GetPositionAfterMove(new(0, 1), -50));
        AssertNear(mapPath.GetWorldPosition(new(0, 199, mapPath.GetSegmentLength(199))), mapPath.GetWorldPosition(new(1, 0)), 0.001f);
    }

    [Theory]
    [InlineData(0.1f, 0.05f, 1.5f)]
    [InlineData(-0.5f, 0.01f, 2)]      // the maximum speed
    [InlineData(0.3f, 0, 0)]           // released at once
    public void Map_slides_on_after_a_swipe_and_stops(float screenFraction, float swipeSeconds, float expectedSpeed)
    {
        KineticScroll scroll = KineticScroll.FromSwipe(screenFraction, swipeSeconds);
        Assert.Equal(expectedSpeed, scroll.Speed, 3);
        int frames = 0;
        for (; scroll.IsMoving; frames++) scroll = scroll.GetSlowedDown(1);
        Assert.InRange(frames, expectedSpeed > 0 ? 1 : 0, 112);
    }

    [Theory]
    [InlineData(7, "7")]
    [InlineData(42, "42")]
    [InlineData(301, "301")]
    [InlineData(1999, "1999")]
    public void Digits_of_a_level_number_are_side_by_side(int level, string expectedDigits)
    {
        (int Digit, float X)[] digitPositions = SignDigitLayout.CalculateDigitPositions(level);
        Assert.Equal(expectedDigits, string.Concat(digitPositions.Select(static digit => digit.Digit)));
        for (int i = 1; i < digitPositions.Length; i++) Assert.InRange(digitPositions[i - 1].X - digitPositions[i].X, 0.05f, 0.12f);
    }
}

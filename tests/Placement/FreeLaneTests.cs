using Game;

namespace Tests.Placement;

public sealed class FreeLaneTests
{
    private static List<StreetObject> CreateObjects(float? objectDistance, float laneOffset) =>
        objectDistance is { } distance ? [new() { StreetIndex = 7, DistanceFromStreetStart = distance, LaneOffset = laneOffset }] : [];

    // The object is placed at distance 20, with a coin and an item near it.
    [Theory]
    [InlineData(0.4f, 20.5f, 0.4f, null, 0, -0.4f)]
    [InlineData(0.4f, 21f, 0.4f, null, 0, 0.4f)]     // just far enough
    [InlineData(0.4f, 20.5f, 0, null, 0, 0.4f)]      // in another lane
    [InlineData(0, 19.5f, 0, null, 0, -0.4f)]
    [InlineData(0.4f, 20.5f, 0.4f, 19.5f, -0.4f, -0.4f)] // the item is compared with the lane that was requested first
    [InlineData(0, null, 0, 20.2f, 0, -0.4f)]
    public void Object_avoids_the_lanes_of_coins_and_items(
        float requestedLane, float? coinDistance, float coinLane, float? itemDistance, float itemLane, float expectedLane) =>
        Assert.Equal(expectedLane, LaneChooser.GetLaneOffsetAvoidingItems(requestedLane, 7, 20, CreateObjects(coinDistance, coinLane),
            CreateObjects(itemDistance, itemLane)));

    [Theory]
    [InlineData(null, null, 20f)]
    [InlineData(20.5f, null, 24.5f)]
    [InlineData(20.5f, 19.5f, 23.5f)]
    public void Object_in_an_alley_is_placed_behind_coins_and_items(float? coinDistance, float? itemDistance, float expectedDistance) =>
        Assert.Equal(expectedDistance, LaneChooser.GetDistanceBehindItems(7, 20, CreateObjects(coinDistance, 0), CreateObjects(itemDistance, 0)));

    // The number of random draws is checked too, because it must be the same for all racers.
    [Theory]
    [InlineData(StreetObjectKind.Bottle, 0.2f, new[] { 0, 1 }, 0.5f, 2)]
    [InlineData(StreetObjectKind.Ball, 0.3f, new[] { 0, 0 }, -0.4f, 2)]
    [InlineData(StreetObjectKind.JumpObstacle, 1.4f, new[] { 0, 2 }, 0, 2)] // fills the street
    [InlineData(StreetObjectKind.Blocker, 0.45f, new[] { 0, 1 }, 0, 2)]
    [InlineData(StreetObjectKind.SlideObstacle, 0.9f, new[] { 0, 1, 1 }, 0.25f, 3)] // never in the middle
    public void Obstacles_stay_within_the_street(
        StreetObjectKind kind, float sizeAcross, int[] randomNumbers, float expectedOffset, int expectedCount)
    {
        int usedCount = 0;
        Assert.Equal(expectedOffset, LaneChooser.GetRandomLaneOffset(kind, sizeAcross, 2, (_, _) => randomNumbers[usedCount++]), 0.001f);
        Assert.Equal(expectedCount, usedCount);
    }
}

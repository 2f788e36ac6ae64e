using Game;
using Tests.Run;
using static Game.Side;

namespace Tests.Hero;

public sealed class LaneTests : TownGame
{
    public LaneTests()
    {
        OpenHomeScreen();
        StartRun();
        StepSeconds(2);
    }

    [Theory]
    [InlineData(10, 20, 0, -0.4f, Left)]
    [InlineData(10, 20, 0, 0.4f, Right)]
    [InlineData(10, 20, 0.4f, 0, Left)]
    [InlineData(10, 20, -0.4f, 0, Right)]
    [InlineData(10, 20, -0.4f, -0.4f, Left)] // there is no lane on that side
    [InlineData(10, 20, 0.4f, 0.4f, Right)]
    [InlineData(10, 20, 0.4f, -0.4f, Left, Left)] // one after the other
    [InlineData(10, 20, 0, -0.4f, Left, Right)] // a change of lane isn't reversed half-way
    [InlineData(10, 20, -0.4f, 0, Left, Right)] // an impossible swipe doesn't block the next one
    [InlineData(10, 1.8f, 0, -0.4f, Left)] // near the end, without a street on that side
    [InlineData(10, 1.8f, 0, 0, Right)] // near the end, where the hero turns instead
    [InlineData(33, 20, 0, 0, Left)] // alleys have one lane
    public void Swipe_changes_the_lane_if_possible(int street, float distanceLeft, float laneBefore, float laneAfter, params Side[] sides)
    {
        RunUntilNearEnd(street, false, distanceLeft, laneBefore);
        foreach (Side side in sides) SwipeToSide(side);
        StepSeconds(0.45);
        Assert.Equal(laneAfter, Run.Lanes.LaneOffset);
    }

    [Fact]
    public void Change_of_lane_takes_a_fifth_of_a_second()
    {
        RunUntilNearEnd(10, false, 20);
        SwipeToSide(Left);
        Assert.Equal((0f, CharacterAnimation.LeftLaneChange), (Run.Lanes.LaneOffset, Hero.AnimationState));
        StepFrames(6);
        Assert.Equal(-0.2f, Run.Lanes.LaneOffset, 3);
        StepFrames(4);
        Assert.Equal(PlayerAction.Left, Run.RequestedAction.Kind);
        StepFrames();
        Assert.Equal((-0.4f, null), (Run.Lanes.LaneOffset, Run.RequestedAction.Kind));
        Assert.Equal(CharacterAnimation.Running, Hero.AnimationState);
    }

    [Theory]
    [InlineData(-0.4f)]
    [InlineData(0.4f)]
    public void Hero_returns_to_the_middle_in_an_alley(float laneOffset)
    {
        RunUntilNearEnd(17, false, 0.5f, laneOffset);
        while (Hero.Path.DistanceOnStreet is > 2 or < 1) StepFrames();
        Assert.Equal((33, 0f), (Hero.Path.CurrentStreetIndex, Run.Lanes.LaneOffset));
    }
}

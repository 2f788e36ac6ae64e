/*
 * Feeds touches to a map of ten levels, which lie on a diagonal with steps of 30 and 40, and
 * records the levels it reports in a list. The map gets that list's Add method as its callback
 * with each touch, so a touch that is no tap leaves the list unchanged.
 */
using System.Numerics;
using Engine;
using Game;

namespace Tests.Given;

public sealed class FlatMapTests : TestGame
{
    private readonly QEL_MapAPI map;
    private readonly List<int> tappedLevels = [];

    public FlatMapTests()
    {
        Vector2[] levelPositions = [.. Enumerable.Range(0, 10).Select(static place => new Vector2(30 * place, 40 * place))];
        map = new(new(0, 0, 320, 480), levelPositions, [], "point_locked", "point", 25, 10);
    }

    private void SendTouch(TouchPhase phase, float x, float y) => map.updateMap(new(x, y), phase, tappedLevels.Add);

    private void TapLevel(int level)
    {
        // Points are measured from the top and touches from the bottom, hence the subtraction; the
        // 5 puts the finger inside the point instead of on its corner.
        Vector2 position = new(map.fPointX[level] + 5, Screen.Height - map.fPointY[level] - 5);
        SendTouch(TouchPhase.Began, position.X, position.Y);
        SendTouch(TouchPhase.Ended, position.X, position.Y);
    }

    [Fact]
    public void Only_unlocked_levels_react_to_taps_and_a_drag_is_no_tap()
    {
        Assert.Equal(3, map.nNOOFLVLOBJ);
        TapLevel(0);
        // Level 1 is still locked, so this tap must not show up in the list.
        TapLevel(1);
        map.setUnlockedLevelPoint(1);
        TapLevel(1);
        Assert.Equal([0, 1], tappedLevels);

        // Nine drags of 800 would move the map by 7200, but it has to stop at 960, two heights of
        // its 480 area.
        for (int i = 0; i < 9; i++)
        {
            SendTouch(TouchPhase.Began, 300, 900);
            SendTouch(TouchPhase.Moved, 300, 100);
            SendTouch(TouchPhase.Ended, 300, 100);
        }
        Assert.Equal((960f, 2), (map.imgY, tappedLevels.Count)); // not beyond the last screen
    }

    [Fact]
    public void Stars_are_stored_for_their_level_in_any_order_of_arrival()
    {
        map.insertLevelStarData(5, 2);
        map.insertLevelStarData(2, 3);
        map.insertLevelStarData(5, 1);
        // The later count of 1 doesn't replace the 2 of level 5.
        Assert.Equal((2, 3, 0), (map.lstStarCount[5], map.lstStarCount[2], map.lstStarCount.GetValueOrDefault(0)));
    }
}

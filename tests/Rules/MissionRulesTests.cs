using Game;
using static Game.CatchingModeTypes;
using static Game.MissionTypes;

namespace Tests.Rules;

/// <summary>Checks when a mission is won or lost, and how many points and stars it gives.</summary>
public sealed class MissionRulesTests
{
    private const float Tolerance = 0.2f, OfChallenges = 0.5f;

    private static QEL_Missions Mission(MissionTypes kind, int target, CatchingModeTypes catching = CT_Time)
    {
        var mission = new QEL_Missions
        {
            nMissionType = (int)kind, nTargetCount = target, nCatchingInnerItemType = (int)catching, HeroStartEnergy = 80, WordTobeFind = "BRIDGE",
        };
        for (int row = 0; row < 2; row++) mission.nMultipleCollectionDatas[row, (int)MultipleCollectionDetails.MCD_Target] = target;
        return mission;
    }

    [Theory]
    [InlineData(MT_Collection, 10, 11, 0, 0, 0, MissionLoss.None)]
    [InlineData(MT_Collection, 10, 12, 0, 0, 0, MissionLoss.AtGate)]
    [InlineData(MT_Collection, 7, 8, 0, 0, 0, MissionLoss.None)]
    [InlineData(MT_Collection, 7, 9, 0, 0, 0, MissionLoss.AtGate)]
    [InlineData(MT_Challenges, 4, 5, 4, 0, 0, MissionLoss.None)]
    [InlineData(MT_Challenges, 4, 6, 0, 0, 0, MissionLoss.AtGate)]
    [InlineData(MT_Challenges, 4, 0, 5, 0, 0, MissionLoss.AtGate)]
    [InlineData(MT_Catching, 60, 0, 0, 60, 900, MissionLoss.None)]
    [InlineData(MT_Catching, 60, 0, 0, 60.1, 0, MissionLoss.TimeUp)]
    [InlineData(MT_WordFinding, -1, 0, 0, 89, 0, MissionLoss.None)]
    [InlineData(MT_WordFinding, -1, 0, 0, 89.5, 0, MissionLoss.TimeUp)]
    [InlineData(MT_BringBackHere, 1, 0, 0, 89.5, 0, MissionLoss.AtGate)]
    [InlineData(MT_MultipleCollection, 5, 5, 0, 0, 0, MissionLoss.None)]
    [InlineData(MT_MultipleCollection, 5, 6, 0, 0, 0, MissionLoss.AtGate)]
    [InlineData((MissionTypes)(-1), 0, 0, 0, 121, 0, MissionLoss.AtGate)]
    public void Each_kind_of_mission_is_lost_by_its_own_rule(MissionTypes kind, int target, int passed, int tries, double seconds, float metres, MissionLoss loss)
    {
        var now = new MissionProgress(0, passed, tries, [0, 0, 0], [passed, passed, 0], seconds, metres);
        Assert.Equal(loss, MissionGoal.GetLoss(Mission(kind, target), true, 90, now, Tolerance, OfChallenges));
    }

    [Fact]
    public void Catch_within_a_distance_is_lost_beyond_that_distance()
    {
        var now = new MissionProgress(0, 0, 0, [], [], 999, 500.1f);
        Assert.Equal(MissionLoss.TooFar, MissionGoal.GetLoss(Mission(MT_Catching, 500, CT_Dist), true, 90, now, Tolerance, OfChallenges));
        Assert.Equal(MissionLoss.None, MissionGoal.GetLoss(Mission(MT_Catching, 0, CT_Energy), true, 90, now, Tolerance, OfChallenges));
    }

    // Passed objects, seconds and distance of a run, then the expected points and stars. The lost item was 20 units away.
    [Theory]
    [InlineData(MT_Collection, 10, CT_Time, 10, 0, 0, 35000, 3)]
    [InlineData(MT_Collection, 10, CT_Time, 11, 0, 0, 32083.33f, 3)]
    [InlineData(MT_Collection, 10, CT_Time, 14, 0, 0, 23333.33f, 2)]
    [InlineData(MT_Collection, 0, CT_Time, 3, 0, 0, 35000, 3)]
    [InlineData(MT_Challenges, 4, CT_Time, 7, 0, 0, 17500, 2)]
    [InlineData(MT_Catching, 60, CT_Time, 0, 45, 0, 8750, 1)]
    [InlineData(MT_Catching, 500, CT_Dist, 0, 0, 100, 19600, 2)]
    [InlineData(MT_Catching, 0, CT_Energy, 0, 0, 0, 17500, 2)]
    [InlineData(MT_WordFinding, -1, CT_Time, 8, 0, 0, 23333.33f, 2)]
    [InlineData(MT_BringBackHere, 1, CT_Time, 0, 0, 78, 35000, 3)]
    [InlineData(MT_BringBackHere, 1, CT_Time, 0, 0, 500, 25000, 2)]
    [InlineData(MT_MultipleCollection, 5, CT_Time, 6, 0, 0, 29166.67f, 3)]
    public void Stars_depend_on_how_well_the_goal_was_reached(
        MissionTypes kind, int target, CatchingModeTypes catching, int passed, double seconds, float way, float performance, int stars)
    {
        var run = new MissionResult(passed, passed, [passed, passed, 0], seconds, way, 0.4f, 20);
        float worth = MissionScore.CalculatePerformance(Mission(kind, target, catching), run, Tolerance, OfChallenges);
        Assert.Equal(performance, worth, 0.05f);
        Assert.Equal(stars, MissionScore.GetStarCount(worth));
    }

    [Theory]
    [InlineData(35000, 0.9, 50000)]
    [InlineData(10000, 150, 17500)]
    [InlineData(10000, 1000, 10000)]
    public void Speed_only_adds_points(float performance, double seconds, int score) => Assert.Equal(score, MissionScore.CalculateScore(performance, seconds));
}

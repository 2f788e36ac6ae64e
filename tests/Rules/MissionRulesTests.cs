using Game;
using static Game.CatchingMode;
using static Game.MissionType;

namespace Tests.Rules;

/// <summary>Checks when a mission is won or lost, and how many points and stars it gives.</summary>
public sealed class MissionRulesTests
{
    private const float ItemTolerance = 0.2f, ChallengeTolerance = 0.5f;

    private static Mission CreateMission(MissionType missionType, int target, CatchingMode catchingMode = Time)
    {
        var mission = new Mission
        {
            Type = missionType, Target = target, CatchingMode = catchingMode, HeroStartEnergy = 80, Word = "BRIDGE",
        };
        for (int item = 0; item < 2; item++) mission.ItemDetails[item, (int)ItemDetail.Target] = target;
        return mission;
    }

    [Theory]
    [InlineData(Collection, 10, 11, 0, 0, 0, MissionLoss.None)]
    [InlineData(Collection, 10, 12, 0, 0, 0, MissionLoss.AtGate)]
    [InlineData(Collection, 7, 8, 0, 0, 0, MissionLoss.None)]
    [InlineData(Collection, 7, 9, 0, 0, 0, MissionLoss.AtGate)]
    [InlineData(Challenge, 4, 5, 4, 0, 0, MissionLoss.None)]
    [InlineData(Challenge, 4, 6, 0, 0, 0, MissionLoss.AtGate)]
    [InlineData(Challenge, 4, 0, 5, 0, 0, MissionLoss.AtGate)]
    [InlineData(Catch, 60, 0, 0, 60, 900, MissionLoss.None)]
    [InlineData(Catch, 60, 0, 0, 60.1, 0, MissionLoss.TimeUp)]
    [InlineData(Word, -1, 0, 0, 89, 0, MissionLoss.None)]
    [InlineData(Word, -1, 0, 0, 89.5, 0, MissionLoss.TimeUp)]
    [InlineData(BringBack, 1, 0, 0, 89.5, 0, MissionLoss.AtGate)]
    [InlineData(MultipleCollection, 5, 5, 0, 0, 0, MissionLoss.None)]
    [InlineData(MultipleCollection, 5, 6, 0, 0, 0, MissionLoss.AtGate)]
    [InlineData(MissionType.None, 0, 0, 0, 121, 0, MissionLoss.AtGate)]
    public void Each_kind_of_mission_is_lost_by_its_own_rule(
        MissionType missionType, int target, int passedCount, int attemptCount, double seconds, float distance, MissionLoss expectedLoss)
    {
        var progress = new ProgressSnapshot(0, passedCount, attemptCount, [0, 0, 0], [passedCount, passedCount, 0], seconds, distance);
        Assert.Equal(expectedLoss, MissionGoal.GetLoss(CreateMission(missionType, target), true, 90, progress, ItemTolerance, ChallengeTolerance));
    }

    [Fact]
    public void Catch_within_a_distance_is_lost_beyond_that_distance()
    {
        var progress = new ProgressSnapshot(0, 0, 0, [], [], 99, 500.1f);
        Assert.Equal(MissionLoss.TooFar,
            MissionGoal.GetLoss(CreateMission(Catch, 500, Distance), true, 90, progress, ItemTolerance, ChallengeTolerance));
        Assert.Equal(MissionLoss.None,
            MissionGoal.GetLoss(CreateMission(Catch, 0, EnergyLeft), true, 90, progress, ItemTolerance, ChallengeTolerance));
    }

    // The item that has to be brought back in some missions was 20 units away from the start.
    [Theory]
    [InlineData(Collection, 10, Time, 10, 0, 0, 35000, 3)]
    [InlineData(Collection, 10, Time, 11, 0, 0, 32083.33f, 3)]
    [InlineData(Collection, 10, Time, 14, 0, 0, 23333.33f, 2)]
    [InlineData(Collection, 0, Time, 3, 0, 0, 35000, 3)]
    [InlineData(Challenge, 4, Time, 7, 0, 0, 17500, 2)]
    [InlineData(Catch, 60, Time, 0, 45, 0, 8750, 1)]
    [InlineData(Catch, 500, Distance, 0, 0, 100, 19600, 2)]
    [InlineData(Catch, 0, EnergyLeft, 0, 0, 0, 17500, 2)]
    [InlineData(Word, -1, Time, 8, 0, 0, 23333.33f, 2)]
    [InlineData(BringBack, 1, Time, 0, 0, 78, 35000, 3)]
    [InlineData(BringBack, 1, Time, 0, 0, 500, 25000, 2)]
    [InlineData(MultipleCollection, 5, Time, 6, 0, 0, 29166.67f, 3)]
    public void Stars_depend_on_how_well_the_goal_was_reached(
        MissionType missionType, int target, CatchingMode catchingMode, int passedCount, double seconds, float distance, float expectedPerformance, int expectedStars)
    {
        var missionResult = new MissionResult(passedCount, passedCount, [passedCount, passedCount, 0], seconds, distance, 0.4f, 20);
        float performance = MissionScore.CalculatePerformancePoints(CreateMission(missionType, target, catchingMode), missionResult, ItemTolerance, ChallengeTolerance);
        Assert.Equal(expectedPerformance, performance, 0.05f);
        Assert.Equal(expectedStars, MissionScore.GetStarCount(performance));
    }

    [Theory]
    [InlineData(35000, 0.9, 50000)]
    [InlineData(10000, 150, 17500)]
    [InlineData(10000, 1000, 10000)]
    public void Fast_win_adds_points_and_a_slow_one_costs_none(float performance, double seconds, int expectedScore) =>
        Assert.Equal(expectedScore, MissionScore.CalculateScore(performance, seconds));
}

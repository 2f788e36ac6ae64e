using Game;
using static Game.MissionTypes;

namespace Tests.Rules;

public sealed class RunPayTests
{
    private const int CollectedCoins = 10, CollectedItemCoins = 200;
    private const MissionTypes Lesson = (MissionTypes)(-1);

    // The coins that a run pays for the first win, for a later win, for a loss before the first win, and for a loss after it.
    [Theory]
    [InlineData(MT_Collection, "", 10, 10, 10, 10)]
    [InlineData(MT_Collection, "coins", 210, 10, 210, 10)]
    [InlineData(MT_Challenges, "", 10, 10, 10, 0)]
    [InlineData(MT_Catching, "", 10, 10, 10, 0)]
    [InlineData(MT_BringBackHere, "", 10, 10, 10, 0)]
    [InlineData(MT_WordFinding, "", 10, 0, 10, 0)]
    [InlineData(MT_MultipleCollection, "", 10, 0, 10, 0)]
    [InlineData(Lesson, "lesson", 10, 0, 10, 0)]
    [InlineData(MT_Collection, "lesson coins", 210, 0, 210, 10)]
    [InlineData(MT_BringBackHere, "level13", 10, 0, 10, 0)]
    [InlineData(MT_Catching, "daily", 10, 0, 10, 0)]
    [InlineData(MT_Collection, "daily coins", 210, 10, 210, 10)]
    [InlineData(MT_BringBackHere, "daily level13", 10, 0, 10, 0)]
    [InlineData(MT_Collection, "race coins", 210, 210, 210, 210)]
    [InlineData(MT_Catching, "chase", 10, 10, 10, 10)]
    public void Coins_of_a_run_depend_on_its_kind_and_its_end(
        MissionTypes missionType, string conditions, int firstWin, int laterWin, int firstLoss, int laterLoss)
    {
        bool Has(string word) => conditions.Contains(word, StringComparison.Ordinal);
        var run = new RunKind
        {
            IsChase = Has("chase"), IsMission = !Has("chase"), IsRace = Has("race"), IsDailyChallenge = Has("daily"), IsLesson = Has("lesson"),
            MissionType = missionType,
            CollectionItem = Has("coins") ? CollectionItemTypes.Coins : CollectionItemTypes.Rings,
            LevelIndex = Has("level13") ? 13 : 30,
        };
        int CalculatePay(bool wasWonBefore, bool isWon) => RunReward.CalculateCoins(run, wasWonBefore, isWon, CollectedCoins, CollectedItemCoins);
        Assert.Equal((firstWin, laterWin, firstLoss, laterLoss),
            (CalculatePay(false, true), CalculatePay(true, true), CalculatePay(false, false), CalculatePay(true, false)));
    }
}

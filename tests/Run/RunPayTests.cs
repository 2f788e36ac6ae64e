using Game;
using static Game.MissionType;

namespace Tests.Run;

public sealed class RunPayTests
{
    private const int CollectedCoins = 10, CollectedItemCoins = 200;
    private const MissionType Lesson = MissionType.None;

    // The coins that a run pays for the first win, for a later win, for a loss before the first win, and for a loss after it.
    [Theory]
    [InlineData(Collection, "", 10, 10, 10, 10)]
    [InlineData(Collection, "coins", 210, 10, 210, 10)]
    [InlineData(Challenge, "", 10, 10, 10, 0)]
    [InlineData(Catch, "", 10, 10, 10, 0)]
    [InlineData(BringBack, "", 10, 10, 10, 0)]
    [InlineData(Word, "", 10, 0, 10, 0)]
    [InlineData(MultipleCollection, "", 10, 0, 10, 0)]
    [InlineData(Lesson, "lesson", 10, 0, 10, 0)]
    [InlineData(Collection, "lesson coins", 210, 0, 210, 10)]
    [InlineData(BringBack, "level13", 10, 0, 10, 0)]
    [InlineData(Catch, "daily", 10, 0, 10, 0)]
    [InlineData(Collection, "daily coins", 210, 10, 210, 10)]
    [InlineData(BringBack, "daily level13", 10, 0, 10, 0)]
    [InlineData(Collection, "race coins", 210, 210, 210, 210)]
    [InlineData(Catch, "chase", 10, 10, 10, 10)]
    public void Coins_of_a_run_depend_on_its_kind_and_its_end(
        MissionType missionType, string conditions, int firstWin, int laterWin, int firstLoss, int laterLoss)
    {
        bool Has(string word) => conditions.Contains(word, StringComparison.Ordinal);
        var runKind = new RunKind
        {
            Mode = Has("chase") ? RunMode.Chase : RunMode.Mission, IsRace = Has("race"), IsDailyChallenge = Has("daily"),
            MissionType = missionType,
            CollectionItem = Has("coins") ? CollectionItemType.Coin : CollectionItemType.Ring,
            LevelIndex = Has("lesson") ? 4 : Has("level13") ? 13 : 30,
        };
        int CalculatePay(bool wasWonBefore, bool isWon) => RunReward.CalculateCoins(runKind, wasWonBefore, isWon, CollectedCoins, CollectedItemCoins);
        Assert.Equal((firstWin, laterWin, firstLoss, laterLoss),
            (CalculatePay(false, true), CalculatePay(true, true), CalculatePay(false, false), CalculatePay(true, false)));
    }
}

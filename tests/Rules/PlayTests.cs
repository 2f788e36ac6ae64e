using Game;
using Tests.Run;
using static Game.CatchingMode;
using static Game.ChallengeType;
using static Game.MissionType;

namespace Tests.Rules;

/// <summary>Plays whole missions and chases with a simulated player.</summary>
public sealed class PlayTests : TownGame
{
    private static void PlayUntil(Func<bool> isFinished, int seed)
    {
        var bot = new SkilledBot(Game, seed);
        while (!isFinished())
        {
            bot.PlayFrame();
            StepFrames();
        }
    }

    // The variant of the mission and its target.
    [Theory]
    [InlineData(Collection, (int)CollectionItemType.Coin, 50)]
    [InlineData(Collection, (int)CollectionItemType.Ring, 8)]
    [InlineData(MultipleCollection, 2, 4)]
    [InlineData(Challenge, (int)Kick, 3)]
    [InlineData(Challenge, (int)Throw, 3)]
    [InlineData(Challenge, (int)Jump, 6)]
    [InlineData(Challenge, (int)Slide, 6)]
    [InlineData(Catch, (int)Time, 120)]
    [InlineData(Catch, (int)Distance, 1000)]
    [InlineData(Catch, (int)EnergyLeft, 0)]
    [InlineData(Word, 0, -1)]
    [InlineData(BringBack, 0, -1)]
    public void Simulated_player_can_win_each_kind_of_mission(MissionType missionType, int variant, int target)
    {
        var mission = new Mission
        {
            Type = missionType, Target = target, StarCount = -1, HeroStartEnergy = 100, RobberStartEnergy = 100, SpeedFactor = 0.9f,
            HasRobber = missionType == Catch || missionType == Challenge && variant < (int)Jump,
            CollectionItemType = missionType == Collection ? (CollectionItemType)variant : default,
            ItemPercent = 90, MinItemSpacing = 2, MissableItemFraction = 0.3f,
            ChallengeType = missionType == Challenge ? (ChallengeType)variant : default,
            ChallengeExtraWeight = 10, ChallengeExtraFactor = 5, MissableObstacleFraction = 0.5f,
            CatchingMode = missionType == Catch ? (CatchingMode)variant : default,
            Word = "TOWN", LettersPer20Meters = 4, MissingLetterPercent = 55,
            BringBackItemDistance = 40, ItemKindCount = missionType == MultipleCollection ? variant : 0,
            ObstaclePercent = 60, AttackerPercent = 40, PowerUpPercent = 80, HelpfulPowerUpFactor = 7, HarmfulPowerUpFactor = 3, CoinPercent = 30, ThrowableWeightFactor = 1,
        };
        for (int item = 0; item < mission.ItemKindCount; item++)
            foreach ((int detail, int value) in ((int, int)[])[(0, 1 + 3 * item), (1, 50), (2, target), (3, 3), (4, 90)])
                mission.ItemDetails[item, detail] = value;

        OpenHomeScreen();
        Assert.Contains(Enumerable.Range(1, 3), seed =>
        {
            StartRun(mission);
            PlayUntil(static () => Screens.CurrentScreen is GameScreen.MissionWon or GameScreen.GameOver, seed);
            return Screens.CurrentScreen == GameScreen.MissionWon;
        });
        Assert.InRange(Run.Score.StarCount, 1, 3);
    }

    [Fact]
    public void Simulated_player_catches_three_robbers_in_a_row()
    {
        OpenHomeScreen();
        Assert.Contains(Enumerable.Range(1, 5), TryCatchThreeRobbers);
        Assert.All(Town.Robbers.Statistics.Take(3), static robber => Assert.InRange(robber.CatchCount, 1, 5));
    }

    private static bool TryCatchThreeRobbers(int seed)
    {
        Screens.OpenHomeScreen();
        RunStarter.StartChase();
        PlayUntil(static () => Run.RobberIndex == 3 || Screens.CurrentScreen == GameScreen.GameOver, seed);
        return Run.RobberIndex == 3;
    }
}

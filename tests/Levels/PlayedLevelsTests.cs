using Game;
using Tests.Run;

namespace Tests.Levels;

/// <summary>Plays the lessons and the first levels of each kind with a simulated player.</summary>
public sealed class PlayedLevelsTests : TownGame
{
    private const int MaxAttempts = 5;

    [Fact]
    public void Simulated_player_wins_lessons_levels_and_challenges()
    {
        OpenHomeScreen();
        foreach (int levelIndex in (int[])[0, 1, 2, 3, 4, 6, 7, 8, 9, 10, 12, Constants.BringBackLessonLevelIndex, 14])
        {
            UnlockLevel(levelIndex + 1);
            Assert.True(TryWin(RunKind.ForMapLevel(levelIndex)), $"level {levelIndex}, {Run.MissionType}");
            Assert.Equal(levelIndex + 2, Profile.MapProgress.HighestUnlockedLevel);
        }

        Assert.True(Levels.DailyChallenges.TryLoadIfUnlocked());
        Assert.True(TryWin(RunKind.ForDailyChallenge(0)));
        Assert.True(Levels.DailyChallenges.All[0].IsWon);
    }

    [Theory]
    [InlineData(16)]
    [InlineData(21)]
    [InlineData(25)]
    [InlineData(29)]
    public void Player_who_never_hits_the_robber_gets_less_than_three_stars(int levelIndex)
    {
        OpenHomeScreen();
        UnlockLevel(levelIndex + 1);
        Mission level = Levels.PlayedLevels.GetOrCreate(levelIndex);
        level.SpeedFactor = MissionSpeed.MaxSpeedFactor;
        Levels.PlayedLevels.Store(levelIndex, level);
        var bot = new SkilledBot(Game) { ShouldAttackRobber = false };
        Assert.True(bot.TryWinMission(RunKind.ForMapLevel(levelIndex), () => StepFrames()));
        Assert.InRange(Run.Score.StarCount, 1, MissionScore.MaxStars - 1);
    }

    private static bool TryWin(RunKind kind)
    {
        var bot = new SkilledBot(Game);
        return Enumerable.Range(0, MaxAttempts).Any(_ => bot.TryWinMission(kind, () => StepFrames()));
    }
}

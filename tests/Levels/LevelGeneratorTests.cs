using Engine;
using Game;

namespace Tests.Levels;

public sealed class LevelGeneratorTests : TestGame
{
    private readonly SeededRandom random = new(3);
    private readonly QEL_LevelGenerator generator;

    public LevelGeneratorTests()
    {
        QEL_GameView.pMapObj = new();
        generator = new(random.Next);
    }

    [Fact]
    public void Levels_of_a_kind_get_harder_even_after_a_restart()
    {
        QEL_Missions first = generator.LevelGenerationDatas(-1, 1, 0);
        Assert.Equal(4, first.nTargetCount);
        Assert.Equal(80, first.HeroStartEnergy);
        Assert.Equal(70, first.nDynamicObjPlacingProb);
        Assert.Equal(1, first.nChallengesInnerItemType);
        Assert.Equal("0/0/0/0", first.incrementData);

        for (int round = 1; round <= 4; round++)
        {
            // A new generator works like a restart: it only knows what has been stored.
            QEL_Missions next = new QEL_LevelGenerator(random.Next).LevelGenerationDatas(-1, 1, 0);
            Assert.Equal(4 + round, next.nTargetCount);
            Assert.Equal(round, next.incrementData.Count(static flag => flag == '1'));
        }
        QEL_Missions afterFourSteps = generator.LevelGenerationDatas(-1, 1, 0);
        Assert.Equal(9, afterFourSteps.nTargetCount);
        Assert.Equal(1, afterFourSteps.incrementData.Count(static flag => flag == '1'));
        Assert.True(afterFourSteps is { HeroStartEnergy: <= 77, nDynamicObjPlacingProb: >= 73, nKickThrowAdjVal: <= 0.9f, fChallengeCrossedProb: <= 0.48f });
        Assert.Equal(4, generator.LevelGenerationDatas(-1, 1, 2).nTargetCount);
    }

    [Fact]
    public void Damaged_generator_state_restarts_its_kind_of_level()
    {
        generator.LevelGenerationDatas(-1, 5, 1);
        string stateKey = QEL_Constants.playerPref_LevelGeneration + "51";
        foreach (string damagedState in (string[])["", "Null", "{}",
            QEL_Preference.getInstance()._Get(stateKey, "").Replace("-", "x", StringComparison.Ordinal)])
        {
            QEL_Preference.getInstance()._Set(stateKey, damagedState);
            QEL_Missions level = new QEL_LevelGenerator(random.Next).LevelGenerationDatas(-1, 5, 1);
            Assert.Equal(12, level.nMultipleCollectionDatas[0, 2]);
            Assert.Equal("0/0/0/0", level.incrementData);
        }
    }

    [Theory]
    [InlineData(2, new[] { 1, 5 }, new[] { 4, 8 })]
    [InlineData(3, new[] { 1, 3, 5 }, new[] { 2, 4, 6 })]
    public void Item_kinds_are_not_repeated_within_a_level(int itemKindCount, int[] lowestKinds, int[] highestKinds)
    {
        for (int i = 0; i < 50; i++)
        {
            QEL_Missions level = generator.StarterLevelDatas(-1, 5, itemKindCount == 2 ? 0 : 1);
            for (int itemIndex = 0; itemIndex < itemKindCount; itemIndex++)
                Assert.InRange(level.nMultipleCollectionDatas[itemIndex, 0], lowestKinds[itemIndex], highestKinds[itemIndex]);
        }
    }

    [Fact]
    public void All_racers_get_the_same_level()
    {
        generator.LevelGenerationDatas(-1, 3, 4);
        QEL_Missions[] levels = [.. Enumerable.Range(0, 2)
            .Select(_ => new QEL_LevelGenerator(new SeededRandom(99).Next).LevelGenerationDatas_Multiplayer(-1, 3, 4))];
        Assert.Equal(Json.Serialize(levels[0]), Json.Serialize(levels[1]));
        Assert.All(levels[0].MP_WordTobeFind, static word => Assert.Equal(7, word.Length));
        Assert.Equal([3, 3, 3, 4, 4], generator.LevelGenerationDatas_Multiplayer(-1, 4, 0).MP_WordTobeFind.Select(static word => word.Length));
        Assert.Equal(0, generator.LevelGenerationDatas_Multiplayer(-1, 5, 0).nMissionType);
    }

    [Fact]
    public void Daily_challenge_is_two_steps_harder_than_the_last_of_its_kind()
    {
        Assert.Equal(5, generator.LevelGenerationDatas_DailyChallenge(0, 1, 0).nTargetCount);
        Assert.Equal(7, generator.LevelGenerationDatas_DailyChallenge(0, 1, 0).nTargetCount);

        // Challenges don't affect the player's own levels, but the first challenge of a kind starts from them.
        generator.LevelGenerationDatas(-1, 1, 1);
        Assert.Equal(6, generator.LevelGenerationDatas(-1, 1, 1).nTargetCount);
        Assert.Equal(8, generator.LevelGenerationDatas_DailyChallenge(0, 1, 1).nTargetCount);
        Assert.Equal(7, generator.LevelGenerationDatas(-1, 1, 1).nTargetCount);
    }

    [Theory]
    [InlineData(0, 1, 20, 50, 10, 30)] // 9.5 is rounded to the even 10; half of 50 is below the minimum
    [InlineData(0, 0, 10, 40, 5, 20)]
    public void Repeated_failures_make_a_level_easier(
        int missionKind, int variant, int sitePercent, int obstaclePercent, int easierSitePercent, int easierObstaclePercent)
    {
        QEL_Missions level = generator.StarterLevelDatas(-1, missionKind, variant);
        Assert.Equal(sitePercent, level.StaticObjPlacingDifficulty);
        Assert.Equal(obstaclePercent, level.nDynamicObjPlacingProb);
        generator.Level_Prob_Decrement(level);
        Assert.Equal(easierSitePercent, level.StaticObjPlacingDifficulty);
        Assert.Equal(easierObstaclePercent, level.nDynamicObjPlacingProb);
    }

    [Fact]
    public void Repeated_failures_reduce_bottles_but_do_not_weaken_the_robber()
    {
        QEL_Missions level = generator.StarterLevelDatas(-1, 1, 0);
        generator.Level_Prob_Decrement(level);
        Assert.Equal(0.6f, level.nKickThrowAdjVal);
        Assert.Equal(0.39f, level.fCollectionItem_MissingProb);

        level = generator.StarterLevelDatas(-1, 2, 1);
        generator.Level_Prob_Decrement(level);
        Assert.Equal(80, level.EnemyStartEnergy);
        Assert.Equal(3, level.nSpl_Neg_AdjVal);
    }

    [Theory]
    [InlineData(3, 16, 55, 10, 40)]
    [InlineData(30, 60, 100, 5, 20)] // values that were cut off at a limit can't be restored exactly
    [InlineData(int.MaxValue, 60, 100, 5, 20)]
    [InlineData(int.MinValue, 5, 20, 60, 100)]
    public void Remote_difficulty_factor_is_applied_and_removed_again(
        int factor, int sitePercent, int obstaclePercent, int restoredSitePercent, int restoredObstaclePercent)
    {
        QEL_Missions level = generator.StarterLevelDatas(-1, 0, 0);
        generator.RegenerateStarterLevelsWithRemoteValues(15, level, factor);
        Assert.Equal(sitePercent, level.StaticObjPlacingDifficulty);
        Assert.Equal(obstaclePercent, level.nDynamicObjPlacingProb);
        generator.ResetStarterLevelsWithRemoteValues(level, factor);
        Assert.Equal(restoredSitePercent, level.StaticObjPlacingDifficulty);
        Assert.Equal(restoredObstaclePercent, level.nDynamicObjPlacingProb);
        Assert.Equal(60, level.nTargetCount);
    }

    [Fact]
    public void Every_generated_level_can_be_stored_and_read_again()
    {
        var hero = new QEL_Hero();
        QEL_Preference.getInstance().SaveTogether(() => Enumerable.Range(5, 2600).ToList().ForEach(CheckLevel));

        void CheckLevel(int levelIndex)
        {
            (int missionKind, int variant) = hero.GetMissionKind(levelIndex);
            QEL_Missions level = levelIndex < 35 ? generator.StarterLevelDatas(levelIndex, missionKind, variant)
                : generator.LevelGenerationDatas(levelIndex, missionKind, variant);
            level.spdFactor = 1;
            for (int failureCount = 0; failureCount < 40; failureCount++)
            {
                // To save time, each level is checked only after some of these failures. Together, the levels cover all numbers of failures.
                if ((levelIndex + failureCount) % 7 == 0)
                    Assert.True(LevelSerializer.DeserializeLevel(LevelSerializer.Serialize(level)) is not null,
                        $"level {levelIndex} after {failureCount} failures: {Json.Serialize(level)}");
                generator.Level_Prob_Decrement(level);
            }
        }
    }

    [Theory]
    [InlineData("3,2~10,-1", new[] { 2, 9 }, new[] { 2, -1 })]
    [InlineData("3,2~x,1~4,1", new[] { 2 }, new[] { 2 })]
    [InlineData("0,2~-5,1~4,1", new[] { 3 }, new[] { 1 })]
    [InlineData("5", new int[0], new int[0])]
    public void Remote_difficulty_of_levels_is_read_up_to_the_first_error(string text, int[] expectedLevels, int[] expectedFactors) =>
        Assert.Equal(expectedLevels.Zip(expectedFactors), RemoteDifficulty.ParseLevelFactors(text));

    [Theory]
    [InlineData("1.2~0.8", 1.2f, 0.8f, 4)]
    [InlineData("1~1~1~0~7", 1, 1, 2)]
    [InlineData("2~-1~1~0", 2, 1, 4)]
    [InlineData("NaN~2", 1, 1, 4)]
    public void Remote_factors_of_the_chase_are_read_up_to_the_first_error(
        string text, float expectedSpeedFactor, float expectedObstacleFactor, int expectedHitsForFirstRobber)
    {
        QEL_Hero.CalculateHitsToFall();
        QEL_GameView.FirebaseDefaults = new() { ["chase_factor"] = text };
        QEL_GameView.AssignChaseDiffFactorFromRemote();
        Assert.Equal(expectedSpeedFactor, QEL_GameView.chaseSpeedFactor);
        Assert.Equal(expectedObstacleFactor, QEL_GameView.chaseObstacleFactor);
        Assert.Equal(expectedHitsForFirstRobber, QEL_Constants.Wanted_Throw_Count[0]);
    }
}

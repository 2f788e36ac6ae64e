/*
 * Checks how levels are generated, made harder or easier, stored and adjusted by remote values.
 * The generator keeps its progress for each kind of level in SaveData, so every generated level
 * changes what the next one of its kind looks like, even if another generator creates it. The
 * expected numbers therefore depend on the order of calls within a test. Further tests compare the
 * text tables with the level sequence and parse remote difficulty texts, which count up to their
 * first error.
 */
using Engine;
using Game;
using static Game.MissionType;

namespace Tests.Levels;

public sealed class LevelGeneratorTests : TestGame
{
    /// <summary>
    /// The fixed seed makes failures repeatable. Generators that a test creates from this same
    /// field continue its sequence instead of starting it again.
    /// </summary>
    private readonly SeededRandom random = new(3);
    private readonly LevelGenerator generator;

    public LevelGeneratorTests() => generator = new(random.Next);

    [Fact]
    public void Levels_of_a_kind_get_harder_even_after_a_restart()
    {
        Mission first = generator.GenerateLevel(new(Challenge, 0));
        Assert.Equal(4, first.Target);
        Assert.Equal(80, first.HeroStartEnergy);
        Assert.Equal(70, first.ObstaclePercent);
        Assert.Equal(ChallengeType.Throw, first.ChallengeType);
        // One flag for each of four groups of difficulty values; none has been raised yet.
        Assert.Equal("0/0/0/0", first.IncreasedDifficultyGroupFlags);

        for (int round = 1; round <= 4; round++)
        {
            // A new generator works like a restart: it only knows what has been stored.
            Mission next = new LevelGenerator(random.Next).GenerateLevel(new(Challenge, 0));
            // Every step raises the target by one and one more group, so round 4 ends with a
            // target of 8 and all four flags set.
            Assert.Equal(4 + round, next.Target);
            Assert.Equal(round, next.IncreasedDifficultyGroupFlags.Count(static flag => flag == '1'));
        }
        // The first generator created only the first level itself, yet it continues at 9, because
        // it reads the stored state too. All groups had been raised, so the flags begin again with
        // a single one.
        Mission afterFourSteps = generator.GenerateLevel(new(Challenge, 0));
        Assert.Equal(9, afterFourSteps.Target);
        Assert.Equal(1, afterFourSteps.IncreasedDifficultyGroupFlags.Count(static flag => flag == '1'));
        // Each group has been raised at least once by now, so every value must have moved from its
        // start, such as the energy from 80 to 77 or less.
        Assert.True(afterFourSteps is { HeroStartEnergy: <= 77, ObstaclePercent: >= 73, ThrowableWeightFactor: <= 0.9f, MissableObstacleFraction: <= 0.48f });
        // Another variant of the same mission type has its own progress and starts at 4.
        Assert.Equal(4, generator.GenerateLevel(new(Challenge, 2)).Target);
    }

    [Fact]
    public void Next_level_of_a_kind_is_never_easier()
    {
        for (int code = 0; code < LevelKind.MissionTypeCount * LevelKind.VariantsPerMissionType; code++)
        {
            LevelKind kind = LevelKind.FromCode(code);
            Mission[] levels = [.. Enumerable.Range(0, 6).Select(_ => generator.GenerateLevel(kind))];
            foreach (LevelColumn column in (LevelColumn[])[LevelColumn.Target, LevelColumn.ObstaclePercent, LevelColumn.BuildingSitePercent])
            {
                int[] values = Array.ConvertAll(levels, level => LevelColumns.GetValue(level, column));
                // Comparing with the sorted values allows equal neighbours: 4, 5, 5, 7 passes and
                // 4, 6, 5 fails.
                Assert.True(values.SequenceEqual(values.Order()), $"{column} in {kind}: {string.Join(", ", values)}");
            }
        }
    }

    [Fact]
    public void Missions_stay_winnable_after_hundreds_of_levels_of_their_kind()
    {
        Mission wordLevel = null!, coinLevel = null!;
        SaveData.SaveTogether(() =>
        {
            for (int i = 0; i < 400; i++) (wordLevel, coinLevel) = (generator.GenerateLevel(new(Word, 0)), generator.GenerateLevel(new(Collection, 0)));
        });
        // After 400 steps both values must have stopped at their limits instead of growing on.
        Assert.Equal(60, wordLevel.MissingLetterPercent);
        Assert.Equal(250, coinLevel.Target);
    }

    [Fact]
    public void Damaged_generator_state_restarts_its_kind_of_level()
    {
        // Stores a valid state first, so that the last case below has something to damage.
        generator.GenerateLevel(new(MultipleCollection, 1));
        string stateKey = Constants.LevelGeneratorStateKey + "51";
        foreach (string damagedState in (string[])["", "Null", "{}",
            SaveData.Get(stateKey, "").Replace("-", "x", StringComparison.Ordinal)])
        {
            // Has to be set again for each case, because generating a level replaces the damaged
            // state. The array with the cases was built before the loop began, so its last entry
            // comes from the valid state.
            SaveData.Set(stateKey, damagedState);
            Mission level = new LevelGenerator(random.Next).GenerateLevel(new(MultipleCollection, 1));
            Assert.Equal(12, level.ItemDetails[0, 2]);
            Assert.Equal("0/0/0/0", level.IncreasedDifficultyGroupFlags);
        }
    }

    // In these missions, the robber runs so close ahead that the player couldn't avoid an obstacle that he pulls down in an alley.
    [Fact]
    public void Missions_with_kicks_or_throws_do_not_begin_just_before_an_alley()
    {
        var startStreets = new StartStreets();
        startStreets.Load();
        for (int variant = 0; variant < LevelKind.VariantsPerMissionType; variant++)
        {
            LevelKind kind = new(Challenge, variant);
            // Predefined and generated levels come from different methods, so both are tried.
            foreach (Mission level in (Mission[])[generator.CreatePredefinedLevel(kind), generator.GenerateLevel(kind)])
                for (int i = 0; i < 100 && level.HasRobber; i++)
                {
                    // Writes the chosen street and direction into the level. The choice can differ
                    // from call to call, hence the 100 attempts.
                    startStreets.ChooseStreetFor(level);
                    NextStreet next = StreetMap.Town.GetNextStreet(level.StartStreetIndex, level.IsStartStreetReversed, Side.Straight);
                    Assert.False(StreetMap.IsAlley(next.StreetIndex), $"{kind} can begin on street {level.StartStreetIndex}");
                }
        }
    }

    // To change a mission, developers search for its number in this file.
    [Fact]
    public void Comments_in_the_level_tables_name_the_mission_of_each_kind()
    {
        LevelSequence levelSequence = new PelloranGame().Levels.LevelSequence;
        string[] lines = Content.LoadText("Info/LevelTables")!.Split('\n');
        // Missions are numbered from 1 and level indices from 0, so the first mission after the
        // lessons has the index LessonCount.
        for (int mission = Lesson.LessonCount + 1; mission <= levelSequence.PredefinedLevelCount; mission++)
        {
            LevelKind kind = levelSequence.GetLevelKind(mission - 1);
            int line = Array.IndexOf(lines, $"{kind.Type} {kind.Variant}");
            // The spaces around the number matter: without them, mission 1 would also be found in
            // a comment about mission 12.
            Assert.Contains($" mission {mission} ", lines[line + 1]);
        }
    }

    [Fact]
    public void Words_have_capital_letters_and_are_not_repeated()
    {
        string[] words = Content.LoadText("Info/Words")!.Split('\n', StringSplitOptions.RemoveEmptyEntries);
        // The pattern also rejects a carriage return at the end of a word, so the list must use
        // plain line feeds.
        Assert.All(words, static word => Assert.Matches("^[A-Z]{3,9}$", word));
        Assert.Distinct(words);
    }

    /// <summary>
    /// The ranges of the items do not overlap (1 to 4 and 5 to 8, or 1 to 2, 3 to 4 and 5 to 6), so
    /// items that stay within their own range cannot be of the same kind.
    /// </summary>
    [Theory]
    [InlineData(2, new[] { 1, 5 }, new[] { 4, 8 })]
    [InlineData(3, new[] { 1, 3, 5 }, new[] { 2, 4, 6 })]
    public void Item_kinds_are_not_repeated_within_a_level(int itemKindCount, int[] lowestKinds, int[] highestKinds)
    {
        for (int i = 0; i < 50; i++)
        {
            Mission level = generator.CreatePredefinedLevel(new(MultipleCollection, itemKindCount == 2 ? 0 : 1));
            for (int itemIndex = 0; itemIndex < itemKindCount; itemIndex++)
                Assert.InRange(level.ItemDetails[itemIndex, 0], lowestKinds[itemIndex], highestKinds[itemIndex]);
        }
    }

    [Fact]
    public void All_racers_get_the_same_level()
    {
        // Moves this player's own progress forward before the race.
        generator.GenerateLevel(new(Word, 4));
        Mission[] levels = [.. Enumerable.Range(0, 2)
            .Select(_ => new LevelGenerator(new SeededRandom(99).Next).GenerateRaceLevel(new(Word, 4)))];
        // Both generators use the seed 99, as racers would share it. Comparing the JSON covers all
        // serialized values at once, and it shows that creating the first race level did not
        // change the second.
        Assert.Equal(Json.Serialize(levels[0]), Json.Serialize(levels[1]));
        Assert.All(levels[0].RaceWords, static word => Assert.Equal(7, word.Length));
        Assert.Equal([3, 3, 3, 4, 4], generator.GenerateRaceLevel(new(BringBack, 0)).RaceWords.Select(static word => word.Length));
        // A race replaces the mission with several kinds of items by a plain collection.
        Assert.Equal(Collection, generator.GenerateRaceLevel(new(MultipleCollection, 0)).Type);
    }

    [Fact]
    public void Daily_challenge_is_two_steps_harder_than_the_last_of_its_kind()
    {
        Assert.Equal(5, generator.GenerateDailyChallenge(new(Challenge, 0)).Target);
        Assert.Equal(7, generator.GenerateDailyChallenge(new(Challenge, 0)).Target);

        // Challenges don't affect the player's own levels, but the first challenge of a kind starts from them.
        generator.GenerateLevel(new(Challenge, 1));
        // This is the second own level of the variant. The challenge then takes two steps from 6
        // to 8, while the next own level takes one step from 6 to 7.
        Assert.Equal(6, generator.GenerateLevel(new(Challenge, 1)).Target);
        Assert.Equal(8, generator.GenerateDailyChallenge(new(Challenge, 1)).Target);
        Assert.Equal(7, generator.GenerateLevel(new(Challenge, 1)).Target);

        // A kind of level that is new on the map continues from the challenges, until the game is closed.
        Assert.Equal(7, generator.GenerateLevel(new(Challenge, 0)).Target);
    }

    [Theory]
    [InlineData(Collection, 1, 20, 50, 10, 30)] // 9.5 is rounded to the even 10; half of 50 is below the minimum
    [InlineData(Collection, 0, 10, 40, 5, 20)]
    public void Repeated_failures_make_a_level_easier(
        MissionType missionType, int variant, int sitePercent, int obstaclePercent, int easierSitePercent, int easierObstaclePercent)
    {
        // The level is only a carrier here: the two percentages are overwritten, so changes to the
        // level tables do not affect the test. Half of 40 is accepted for variant 0, but variant 1
        // stops at 30.
        Mission level = generator.CreatePredefinedLevel(new(missionType, variant));
        (level.BuildingSitePercent, level.ObstaclePercent) = (sitePercent, obstaclePercent);
        generator.MakeEasier(level);
        Assert.Equal(easierSitePercent, level.BuildingSitePercent);
        Assert.Equal(easierObstaclePercent, level.ObstaclePercent);
    }

    [Fact]
    public void Repeated_failures_reduce_bottles_but_do_not_weaken_the_robber()
    {
        Mission level = generator.CreatePredefinedLevel(new(Challenge, 0));
        (level.ThrowableWeightFactor, level.MissableItemFraction) = (1.2f, 0.3f);
        generator.MakeEasier(level);
        Assert.Equal(0.6f, level.ThrowableWeightFactor);
        // This fraction grows, from 0.3 to 0.39, while the weight of the bottles is halved.
        Assert.Equal(0.39f, level.MissableItemFraction);

        level = generator.CreatePredefinedLevel(new(Catch, 1));
        level.RobberStartEnergy = 80;
        generator.MakeEasier(level);
        Assert.Equal(80, level.RobberStartEnergy);
    }

    [Theory]
    [InlineData(3, 16, 55, 10, 40)]
    [InlineData(30, 60, 100, 5, 20)] // values that were cut off at a limit can't be restored exactly
    [InlineData(int.MaxValue, 60, 100, 5, 20)]
    [InlineData(int.MinValue, 5, 20, 60, 100)]
    public void Remote_difficulty_factor_is_applied_and_removed_again(
        int factor, int sitePercent, int obstaclePercent, int restoredSitePercent, int restoredObstaclePercent)
    {
        // With the factor 3, each step adds 2 to the building sites and 5 to the obstacles: 10 + 6
        // = 16 and 40 + 15 = 55. With 30, the sums 70 and 190 are cut to 60 and 100, and removing
        // the factor ends at the lower limits 5 and 20.
        Mission level = generator.CreatePredefinedLevel(new(Collection, 0));
        (level.BuildingSitePercent, level.ObstaclePercent, level.Target) = (10, 40, 60);
        generator.ChangeObstaclesOfPredefinedLevel(level, factor);
        Assert.Equal(sitePercent, level.BuildingSitePercent);
        Assert.Equal(obstaclePercent, level.ObstaclePercent);
        // The cast must come before the minus sign, because the negated int.MinValue does not fit
        // into an int.
        generator.ChangeObstaclesOfPredefinedLevel(level, -(long)factor);
        Assert.Equal(restoredSitePercent, level.BuildingSitePercent);
        Assert.Equal(restoredObstaclePercent, level.ObstaclePercent);
        Assert.Equal(60, level.Target);
    }

    [Fact]
    public void Every_generated_level_can_be_stored_and_read_again()
    {
        var hero = new PelloranGame();
        SaveData.SaveTogether(() => Enumerable.Range(5, 2600).ToList().ForEach(CheckLevel));

        void CheckLevel(int levelIndex)
        {
            LevelKind kind = hero.Levels.LevelSequence.GetLevelKind(levelIndex);
            // The first indices use the predefined levels; from 35 on, each call also moves the
            // progress of its kind forward, so later levels are ever further from the start
            // values.
            Mission level = levelIndex < 35 ? generator.CreatePredefinedLevel(kind) : generator.GenerateLevel(kind);
            level.SpeedFactor = 1;
            for (int failureCount = 0; failureCount < 40; failureCount++)
            {
                // To save time, each level is checked only after some of these failures. Together, the levels cover all numbers of failures.
                if ((levelIndex + failureCount) % 7 == 0)
                    Assert.True(LevelSerializer.DeserializeLevel(LevelSerializer.Serialize(level)) is not null,
                        $"level {levelIndex} after {failureCount} failures: {Json.Serialize(level)}");
                // Comes after the check, so that a failure count of 0 tests the unchanged level.
                // Level 5, for instance, is checked after 2, 9, 16, 23, 30 and 37 failures.
                generator.MakeEasier(level);
            }
        }
    }

    /// <summary>
    /// The text counts levels from 1 and the result from 0, so "3,2" becomes level 2 with factor 2.
    /// Text that is not a number ends the reading, and "4,1" after it is lost. Level numbers below
    /// 1 are merely skipped, and "4,1" after them still counts.
    /// </summary>
    [Theory]
    [InlineData("3,2~10,-1", new[] { 2, 9 }, new[] { 2, -1 })]
    [InlineData("3,2~x,1~4,1", new[] { 2 }, new[] { 2 })]
    [InlineData("0,2~-5,1~4,1", new[] { 3 }, new[] { 1 })]
    [InlineData("5", new int[0], new int[0])]
    public void Remote_difficulty_of_levels_is_read_up_to_the_first_error(string text, int[] expectedLevels, int[] expectedFactors) =>
        Assert.Equal(expectedLevels.Zip(expectedFactors), RemoteDifficulty.ParseDifficultySteps(text));

    /// <summary>
    /// Factors that are not reached or not valid keep their default of 1. In the third row, -1 ends
    /// the reading, so the parts behind it leave the hits at 4, whereas the later parts of the
    /// second row lower them to 2.
    /// </summary>
    [Theory]
    [InlineData("1.2~0.8", 1.2f, 0.8f, 4)]
    [InlineData("1~1~1~0~7", 1, 1, 2)]
    [InlineData("2~-1~1~0", 2, 1, 4)]
    [InlineData("NaN~2", 1, 1, 4)]
    public void Remote_factors_of_the_chase_are_read_up_to_the_first_error(
        string text, float expectedSpeedFactor, float expectedObstacleFactor, int expectedHitsForFirstRobber)
    {
        PelloranGame game = PelloranGame.Current = new();
        RemoteDifficulty difficulty = game.Levels.RemoteDifficulty;
        // Calculated before the text is read, so the expected hits also show that reading affects
        // robbers whose hits are already known.
        game.Town.Robbers.CalculateRequiredHits(difficulty.ExtraHitsPerRobberInChase);
        difficulty.ReadChaseFactors(text);
        Assert.Equal((expectedSpeedFactor, expectedObstacleFactor), (difficulty.HeroSpeedFactorInChase, difficulty.ObstacleFactorInChase));
        Assert.Equal(expectedHitsForFirstRobber, game.Town.Robbers.GetRequiredHitCount(game.Run, 0, wasObjectThrown: true));
    }
}

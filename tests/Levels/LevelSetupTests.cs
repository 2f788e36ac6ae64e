/*
 * Checks what starting, repeating or restarting a mission sets up: the place, the difficulty, lost
 * items, energy and speed, and that no state of the run before remains. Several tests start a
 * level, which stores it in Levels.PlayedLevels, change the stored entry and start the level
 * again, because a repeated mission is set up from that entry. StartLevel goes straight to the
 * running state without stepping a frame, so the checks behind it see the run exactly as it was
 * set up. The comparison of two runs reads the fields of the game's objects by reflection and
 * turns them into text.
 */
using System.Collections;
using System.Globalization;
using System.Numerics;
using System.Reflection;
using Engine;
using Game;
using Tests.Run;

namespace Tests.Levels;

public sealed class LevelSetupTests : TownGame
{
    /// <summary>
    /// The level must have been started or stored before, otherwise there is nothing to find.
    /// </summary>
    private static Mission GetStoredLevel(int levelIndex) => Levels.PlayedLevels.Find(levelIndex)!;

    private static void ChangeStoredLevel(int levelIndex, Action<Mission> change)
    {
        Mission storedLevel = GetStoredLevel(levelIndex);
        change(storedLevel);
        // Stores the level explicitly, so it does not matter whether Find returns the stored
        // object or a copy.
        Levels.PlayedLevels.Store(levelIndex, storedLevel);
    }

    [Fact]
    public void Repeated_level_begins_at_the_same_place()
    {
        OpenHomeScreen();
        for (int levelIndex = PlainLevel + 1; levelIndex < 45; levelIndex++)
        {
            StartLevel(levelIndex);
            Mission storedLevel = GetStoredLevel(levelIndex);
            RunnerPath heroPath = Hero.Path;
            // Compared together with the values below, so that a failed comparison names the
            // level.
            string description = $"level {levelIndex}, {Run.MissionType}";
            if (levelIndex != Constants.BringBackLessonLevelIndex)
                Assert.Equal((description, GetExpectedStartWaypoint(storedLevel)), (description, storedLevel.StartWaypointNumber));
            // A star count of -1 means that the level has not been won yet.
            Assert.True(storedLevel is { FailedRunCount: 0, StarCount: -1, SpeedFactor: >= 0.65f and <= 1.25f }, description);
            int firstStreetIndex = heroPath.CurrentStreetIndex;
            Vector3? firstItemPosition = LostItemPosition;

            StartLevel(levelIndex);
            Assert.Equal((description, firstStreetIndex), (description, heroPath.CurrentStreetIndex));
            Assert.Equal((description, firstItemPosition), (description, LostItemPosition));
            Assert.Equal(Json.Serialize(storedLevel), Json.Serialize(GetStoredLevel(levelIndex)));
        }
    }

    /// <summary>
    /// Null in missions without a lost item, so the comparison of two starts then holds trivially.
    /// </summary>
    private static Vector3? LostItemPosition => Scene.FindTagged(Constants.BringBackItemTag)?.Position;

    // The hero starts near one end of the street. If he has to bring something back, he needs more room behind him.
    private static int GetExpectedStartWaypoint(Mission level)
    {
        bool isBringBackMission = level.Type == MissionType.BringBack;
        // A reversed hero starts at the far end: on a street with 40 waypoints at 37, or at 33 if
        // he has to bring something back.
        if (level.IsStartStreetReversed) return Hero.Path.WaypointCounts[level.StartStreetIndex] - (isBringBackMission ? 7 : 3);
        return isBringBackMission ? 7 : 2;
    }

    [Theory]
    [InlineData(1, -1, 75)]
    [InlineData(2, -1, 45)]
    [InlineData(4, -1, 45)]
    [InlineData(4, 1, 75)] // a level that was won stays as it is
    public void Level_gets_easier_after_every_second_failure(int failureCount, int starCount, int expectedObstaclePercent)
    {
        OpenHomeScreen();
        StartLevel(7);
        // The start that follows eases the level only if the count of failures is even and the
        // level was not won. It does so once per start, not once per failure: 4 failures give 45
        // just like 2.
        ChangeStoredLevel(7, level => (level.FailedRunCount, level.StarCount, level.ObstaclePercent) = (failureCount, starCount, 75));
        StartLevel(7);
        Assert.Equal(expectedObstaclePercent, GetStoredLevel(7).ObstaclePercent);
        Assert.Equal(expectedObstaclePercent, Run.SpawnChances.ObstacleChancePercent);
    }

    [Fact]
    public void Won_level_unlocks_the_next_although_the_game_was_killed_right_afterwards()
    {
        OpenHomeScreen();
        StartLevel(0);
        // Changes only the stored level and leaves out everything else that winning does, as if
        // the game had ended in between. The map's progress must then be worked out from the
        // stored level after the reset.
        ChangeStoredLevel(0, static level => level.StarCount = 2);
        Start.ResetGame();
        OpenHomeScreen();
        // The map counts levels from 1, so the level with index 0 is number 1 here and unlocks
        // number 2.
        Assert.Equal(2, Profile.MapProgress.HighestUnlockedLevel);
        Assert.Equal(2, Profile.MapProgress.GetStarCount(1));
    }

    [Fact]
    public void Remote_difficulty_applies_to_the_run_but_not_to_the_stored_level()
    {
        OpenHomeScreen();
        StartLevel(8);
        ChangeStoredLevel(8, static level => level.ObstaclePercent = 50);
        // Started again so that the run uses the 50 percent that was just stored.
        StartLevel(8);
        float usualSpeed = Hero.Path.Speed;
        Levels.RemoteDifficulty.ReadDifficultySteps("9,3~5,3"); // levels are counted from 1 there

        // The difficulty factor arrives during the run, so it must not affect this run.
        StoreLevelAfterRun();
        Assert.Equal(usualSpeed, Hero.Path.Speed);
        Assert.Equal(50, GetStoredLevel(8).ObstaclePercent);

        StartLevel(8);
        // The factor 3 adds 0.3 to the speed and 6 to the obstacles of this level.
        Assert.Equal(usualSpeed + 0.3f, Hero.Path.Speed);
        Assert.Equal(56, Run.Mission.ObstaclePercent);
        StoreLevelAfterRun();
        // Repeated on purpose: a second revert must change nothing, or the stored 50 percent would
        // drop to 44.
        StoreLevelAfterRun();
        Assert.Equal(usualSpeed, Hero.Path.Speed);
        Assert.Equal(50, GetStoredLevel(8).ObstaclePercent);

        StartLevel(4);
        // The text gives this level a factor too, but its speed stays the one that the test of the
        // lessons expects.
        Assert.Equal(3.25f, Hero.Path.Speed);
        Assert.Equal(30, Run.Mission.ObstaclePercent);
    }

    private static void StoreLevelAfterRun()
    {
        // Must come before the level is stored, otherwise the remote adjustment would become part
        // of the level and be added again at the next start.
        Run.RemoteLevelAdjustment.RevertAdjustment(Run.LevelIndex, Run.Mission);
        Levels.PlayedLevels.Store(Run.LevelIndex, Run.Mission);
    }

    [Fact]
    public void Lost_item_always_has_a_place_from_which_it_can_be_brought_back()
    {
        OpenHomeScreen();
        RunnerPath heroPath = Hero.Path;
        foreach (int streetIndex in Enumerable.Range(0, StreetMap.FirstAlleyIndex).Except([StreetMap.IntroPathIndex]))
            foreach (int distance in (int[])[30, 50, 70])
                foreach (bool isReversed in (bool[])[false, true])
                    Assert.NotEqual((streetIndex, Vector3.Zero),
                        (streetIndex,
                            Run.StreetFiller.CreateLostItemPlacer().PlaceItemAtDistance(streetIndex,
                                isReversed ? heroPath.WaypointCounts[streetIndex] - 7 : 7,
                        isReversed, distance)));
    }

    [Fact]
    public void Lost_item_is_where_the_player_can_get_three_stars()
    {
        OpenHomeScreen();
        StreetMap map = StreetMap.Town;
        foreach (int street in Enumerable.Range(0, StreetMap.FirstAlleyIndex).Except([StreetMap.IntroPathIndex]))
            foreach (bool isReversed in (bool[])[false, true])
            {
                // Every round stores a new level under the same index.
                Levels.PlayedLevels.Store(PlainLevel, new()
                {
                    Type = MissionType.BringBack, StarCount = -1, BringBackItemDistance = 40, SpeedFactor = 1,
                    StartStreetIndex = street, IsStartStreetReversed = isReversed, StartWaypointNumber = isReversed ? map.WaypointCounts[street] - 7 : 7,
                });
                // Objects stored for the street of the round before would otherwise still belong
                // to this level index.
                Levels.StoredMapLevels.DeleteStreetObjects(PlainLevel);
                Game.StartMissionWithoutDialog(PlainLevel);
                int itemStreet = Run.PlacedObjects.MissionItems[0].StreetIndex;
                var wayToItem = map.FindShortestWay(itemStreet, street, isReversed)!.Value;
                // The way back begins in the direction in which the hero reached the street of the
                // item.
                var wayBack = map.FindShortestWay(street, itemStreet, wayToItem.IsGoalStreetReversed)!.Value;
                // Counts the start street and the item's street in full, in addition to the ways
                // between them, so the hero gets no credit for a short cut within a street.
                float distanceRun = map.StreetLengths[street] + wayToItem.Distance + map.StreetLengths[itemStreet] + wayBack.Distance;
                MissionResult result = new(0, 0, [], 0, distanceRun, 1, Run.BringBackMission.ItemDistanceFromStart);
                Assert.Equal((street, 3), (street, MissionScore.GetStarCount(MissionScore.CalculatePerformancePoints(Run.Mission, result, 0, 0))));
            }
    }

    /// <summary>
    /// The speed factor 0.9 applies to all rows: 3.5 * 0.9 = 3.15 is the usual speed, coins use
    /// 3.75 * 0.9 = 3.375, and catching the robber is 5 or 10 percent faster than usual, depending
    /// on the mode. The start energy of 60 percent becomes 0.6, except in coin missions, which
    /// begin with full energy.
    /// </summary>
    [Theory]
    [InlineData(MissionType.Collection, CatchingMode.Time, 1, 3.375f)] // coins
    [InlineData(MissionType.Word, CatchingMode.Time, 0.6f, 3.15f)]
    [InlineData(MissionType.BringBack, CatchingMode.Time, 0.6f, 3.15f)]
    [InlineData(MissionType.Catch, CatchingMode.Time, 0.6f, 3.3075f)]
    [InlineData(MissionType.Catch, CatchingMode.EnergyLeft, 0.6f, 3.465f)]
    public void Each_kind_of_mission_has_its_own_start_energy_and_speed(
        MissionType missionType, CatchingMode catchingMode, float expectedEnergy, float expectedSpeed)
    {
        OpenHomeScreen();
        StartRun(new()
        {
            Type = missionType, CatchingMode = catchingMode, HasRobber = missionType == MissionType.Catch, Target = 1000, StarCount = -1,
            HeroStartEnergy = 60, RobberStartEnergy = 100, SpeedFactor = 0.9f, Word = "TOWN", MissingLetterPercent = 55, LettersPer20Meters = 4,
            ItemPercent = 1, BringBackItemDistance = 50,
        });
        Assert.Equal(expectedEnergy, HeroEnergy, 0.01f);
        // An obstacle could slow or stop the hero before his speed is measured.
        ClearStreets();
        StepSeconds(2); // until the hero runs at full speed
        Assert.Equal(expectedSpeed, Hero.Path.Speed, 0.01f);
    }

    [Fact]
    public void Lessons_start_with_their_own_settings()
    {
        OpenHomeScreen();
        StartLevel(0);
        Assert.Equal(0, Run.SpawnChances.ObstacleChancePercent);
        Assert.Equal(2.5f, Hero.Path.Speed);
        Assert.True(Run.EndGates.HasStreetGate);
        StartLevel(3);
        Assert.Equal(3.25f, Hero.Path.Speed);
        Assert.Equal(3.31f, Run.Robber.Path.Speed);
        Assert.False(Run.EndGates.HasStreetGate);
        StartLevel(4);
        Assert.Equal(3.25f, Hero.Path.Speed);
        Assert.Equal(75, Run.Mission.Target);
        Assert.Equal(0.8f, Run.Mission.SpeedFactor);
        // A destroyed model counts as no robber, just like a missing one.
        Assert.Null(Run.Robber.Model is { IsDestroyed: false } robber ? robber : null);
        // The places of the coins can differ between starts, so the check is repeated after each
        // restart. At a speed of 3.25, three seconds reach 9.75 along the street.
        for (int attempt = 0; attempt < 20; attempt++)
        {
            // within three seconds
            Assert.InRange(Run.PlacedObjects.MissionItems.Min(static coin => coin.DistanceFromStreetStart), 0, 3 * Hero.Path.Speed);
            RunStarter.StartMission(4);
        }
    }

    // Fields that don't depend on the run before: the start time, whether a video is available for a revive, the drawing speed, and a curve that is
    // created when it is needed.
    private static readonly string[] fieldsThatMayDiffer =
        ["startTime", "isReviveVideoLoaded", "viewDistance", "lastRunFrameRate", "<QualityText>k__BackingField", "legAnimationSpeeds"];

    [Theory]
    [InlineData(3)] // a lesson with a robber
    [InlineData(6)] // catch the robber
    [InlineData(7)] // hit the robber
    [InlineData(8)] // collect items
    public void New_run_starts_without_any_state_of_the_run_before(int levelIndex)
    {
        OpenHomeScreen();
        StartLevel(levelIndex);

        // After a restart the first run uses the stored level, like the second run.
        Start.ResetGame();
        OpenHomeScreen();
        StartLevel(levelIndex);
        Dictionary<string, string> firstState = ReadGameState();
        PressRandomKeys();
        StartLevel(levelIndex);
        Dictionary<string, string> secondState = ReadGameState();
        // Keys have the form type.field, and the exceptions are listed by field name alone, so an
        // exception applies to that field in every type that is read.
        string[] remainingState = [.. firstState.Keys
            .Where(name => !fieldsThatMayDiffer.Contains(name.Split('.')[1]) && firstState[name] != secondState[name])
            .Select(name => $"{name}: {firstState[name]}, then {secondState[name]}")];
        Assert.True(remainingState.Length == 0, string.Join('\n', remainingState));
    }

    private static void StartLevel(int levelIndex)
    {
        PelloranGame.RandomNumbers.ReseedDefaultGenerator(); // the numbers are the same each time, because they depend on the time of day
        RunStarter.StartMission(levelIndex);
        // These three calls replace the steps a player would take through the dialog. A test that
        // needs the dialog must call RunStarter itself.
        Run.CloseMissionDialog();
        Screens.ChangeScreen(GameScreen.InRun);
        Hero.Animate(CharacterAnimation.Running);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Run_never_begins_with_the_robber_of_the_last_run(bool repeatsMission)
    {
        OpenHomeScreen();
        StartRun(new() { Type = MissionType.Catch, CatchingMode = CatchingMode.EnergyLeft, HasRobber = true, RobberStartEnergy = 90, HeroStartEnergy = 90 });
        StepSeconds(2);
        // Makes sure that the old robber can be told from a new one, which has the scale 1.
        Assert.NotEqual(Vector3.One, Run.Robber.Model!.LocalScale); // a distant robber is enlarged
        // A daily level without a robber, so that any robber found after its start must be left
        // over.
        Levels.StoredDailyLevels.StoreLevel(0, new() { Type = MissionType.None, StartStreetIndex = StreetMap.HomeStreetIndex, StartWaypointNumber = 1, SpeedFactor = 1 });
        if (repeatsMission) RunStarter.RestartMission();
        else RunStarter.StartDailyChallenge(0);
        // Compares the number of robbers along with their scale: exactly one of normal size after
        // a restart, and none in the daily level.
        Assert.Equal(repeatsMission ? [Vector3.One] : [], Scene.FindAllTagged(Constants.RobberNamePrefix + 0).Select(static robber => robber.LocalScale));
    }

    private static void PressRandomKeys()
    {
        var random = new SeededRandom(5);
        // In 1800 frames, about 60 keys are released, each one of the first four values of Key.
        // The fixed seed repeats the same run each time.
        for (int i = 0; i < 60 * 30; i++)
        {
            if (random.Next(0, 30) == 0) Input.ReleaseKey((Key)random.Next(0, 4));
            StepFrames();
        }
    }

    private static Dictionary<string, string> ReadGameState()
    {
        // Because of DeclaredOnly, fields inherited from a base class are not read.
        const BindingFlags all = BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        Dictionary<string, string> values = [];
        // The rules of a run, such as the power-ups, get the run in their constructor.
        IEnumerable<object> rules = typeof(Game.Run).GetProperties(all)
            .Where(static property => property.PropertyType.GetConstructor(all, [typeof(Game.Run)]) is not null).Select(static property => property.GetValue(Run)!);
        object[] lastingObjects = [Game, Hero, Hero.Path, Town, Town.Attackers, Town.Robbers, Town.Porters, Town.ShownObstacles, Town.ShownPickups];
        foreach (object owner in (object[])[.. lastingObjects, Run, Run.PlacedObjects, typeof(Constants), .. rules])
        {
            // Constants is passed as a type instead of an object, so its fields are read without
            // an instance.
            Type type = owner as Type ?? owner.GetType();
            // Literal constants are left out because they cannot change between runs.
            foreach (FieldInfo field in type.GetFields(all))
                if (!field.IsLiteral) values[$"{type.Name}.{field.Name}"] = DescribeValue(ReadField(field, owner is Type ? null : owner));
        }
        return values;

        // Reads the field of a property through the property, because some properties create their object when they are first used.
        static object? ReadField(FieldInfo field, object? owner) =>
            field.Name.StartsWith('<') && field.DeclaringType!.GetProperty(field.Name[1..field.Name.IndexOf('>')], all) is { } property
                ? property.GetValue(owner) : field.GetValue(owner);
    }

    /// <summary>
    /// The first matching case wins, so the times must come before the general case for value
    /// types. If the clock shows 12.5, a field of 12.5 becomes "now", and runs that begin at
    /// different times compare as equal. A collection is described only by its count and any other
    /// object only by its presence.
    /// </summary>
    private static string DescribeValue(object? value) => value switch
    {
        null => "",
        Deadline { HasPassed: true } => "over",
        double or float when Convert.ToSingle(value, CultureInfo.InvariantCulture) == Clock.SceneSeconds => "now",
        string or ValueType => value.ToString()!,
        ICollection list => $"{list.Count} of them",
        _ => "there",
    };
}

using System.Numerics;
using Game;

namespace Tests.Race;

public sealed class RaceKindTests : RaceGame
{
    // The tasks of each kind of race. Jumps and slides share their levels, and the random seed of the room decides between them.
    private static readonly string[] tasksByMode =
    [
        "Kick", "Throw", "Jump Slide", "Jump Slide", "Coin", "Necklace Ring Pendant", "ChaseRace", "Word",
    ];

    [Fact]
    public void Every_level_of_a_kind_of_race_has_the_right_task()
    {
        OpenHomeScreen();
        int[,] levelsByMode = RaceManager.RaceChoice.LevelNumbersByRaceKind;
        for (int mode = 0; mode < tasksByMode.Length; mode++)
            for (int i = 0; i < levelsByMode.GetLength(1); i++)
                for (int roomSeed = 1; roomSeed < 4; roomSeed++)
                {
                    StartRaceLevel(levelsByMode[mode, i], roomSeed);
                    Assert.Contains(GetTask(Run.Mission), tasksByMode[mode].Split(' '));
                }
    }

    [Theory]
    [InlineData(7)] // kicks
    [InlineData(22)] // items
    public void Racers_leave_the_start_street_within_half_a_minute(int level)
    {
        OpenHomeScreen();
        for (int clockTime = 5000; clockTime < 5030; clockTime++)
        {
            StartRaceLevel(level, RaceChoice.ChooseStreetSeed(level, clockTime));
            Assert.InRange(StreetMap.Town.StreetLengths[Run.Mission.StartStreetIndex] / RunProgress.AssumedRaceSpeed, 0, 30);
        }
    }

    // Players with older versions meet these obstacles.
    [Fact]
    public void Obstacle_at_the_start_of_the_robber_stays_in_races()
    {
        const int kickLevel = 27;
        OpenHomeScreen();
        Assert.Contains(Enumerable.Range(1, 30), static roomSeed =>
        {
            StartRaceLevel(kickLevel, roomSeed);
            return Run.PlacedObjects.Obstacles.Exists(static obstacle => Vector3.Distance(obstacle.Position, Run.Robber.Model!.Position) < 0.3f);
        });
    }

    [Fact]
    public void Letter_that_occurs_twice_in_a_word_can_be_found_twice()
    {
        OpenHomeScreen();
        StartRaceLevel(10, roomSeed: 10); // the words are RAY, BIB, COT, SHOE and OVEN
        string[] words = Run.Mission.RaceWords;
        Assert.Contains(words, static word => word.Distinct().Count() < word.Length);
        Assert.All(string.Concat(words), static letter => Assert.True(Run.WordMission.MarkLetterAsFound(letter) >= 0));
        Assert.All(string.Concat(words), static letter => Assert.True(Run.WordMission.MarkLetterAsFound(letter) < 0));
    }

    [Fact]
    public void Letters_of_a_completed_word_count_twice()
    {
        OpenHomeScreen();
        StartRaceLevel(10, roomSeed: 10); // the first word is RAY
        Assert.Equal([1, 2, 6], "RAY".Select(static letter =>
        {
            _ = Run.WordMission.MarkLetterAsFound(letter);
            RaceManager.RaceRun.Score.AddLetter();
            return RaceManager.RaceRun.Score.LetterPoints;
        }));
    }

    [Theory]
    [InlineData(9)] // jumps: the text "+1" flies
    [InlineData(15)] // coins
    [InlineData(8)] // items
    public void Only_one_text_or_picture_flies_to_the_counter_for_each_point(int level)
    {
        OpenHomeScreen();
        StartRaceLevel(level, roomSeed: 1);
        CollectedKind kind = Run.IsCoinMission ? CollectedKind.MissionCoin
            : Run.IsMissionOfType(MissionType.Collection) ? CollectedKind.Item : CollectedKind.Point;
        Run.Report(new CollectedObject(kind, Hero.Model.Position));
        Assert.Single(Screens.IconFlights.All);
    }

    [Fact]
    public void Words_of_a_race_begin_below_each_other()
    {
        OpenHomeScreen();
        StartRaceLevel(10, roomSeed: 10); // the words have three and four letters
        RaceManager.RaceRun.PrepareRaceDisplay();
        var beginnings = Enumerable.Range(0, 5).Select(static word => RaceManager.Display.MarkLetterAsFound(word, 0).Object.Position.X);
        Assert.Single(beginnings.Select(static x => MathF.Round(x)).Distinct());
    }

    [Theory]
    [InlineData("45~45~45", 45, 45)]
    [InlineData("0~120~180", 90, 180)]
    [InlineData("90~120~601", 90, 180)]
    public void Invalid_race_lengths_are_replaced_by_the_usual_ones(string setting, int minSeconds, int maxSeconds)
    {
        ServerSettings["mp_game_time"] = setting;
        PrepareRace(0, 9, raceSeconds: 10);
        for (int race = 0; race < 100; race++) Assert.InRange(RaceManager.RaceChoice.ChooseDurationSeconds(), minSeconds, maxSeconds);
    }

    [Fact]
    public void All_kinds_of_races_still_appear_if_the_first_percentages_of_the_server_are_invalid()
    {
        ServerSettings["mp_mode_prob"] = "17~22~x";
        PrepareRace(0, 9, raceSeconds: 10);
        int[] levels = [.. Enumerable.Range(0, 500).Select(static _ => RaceManager.RaceChoice.ChooseLevelNumber())];
        int[,] levelsByKind = RaceManager.RaceChoice.LevelNumbersByRaceKind;
        for (int kind = 0; kind < levelsByKind.GetLength(0); kind++)
            Assert.Contains(levels, level => Enumerable.Range(0, levelsByKind.GetLength(1)).Any(i => levelsByKind[kind, i] == level));
    }

    // Starts a race without other players. The seed of the room decides about words and streets.
    private static void StartRaceLevel(int level, int roomSeed)
    {
        RaceManager.CurrentRace.BeginRace(roomSeed);
        PelloranGame.RandomNumbers.SeedRaceGenerators(roomSeed);
        RunStarter.StartRaceLevel(level);
    }

    private static string GetTask(Mission mission) => mission.Type switch
    {
        MissionType.Challenge => $"{mission.ChallengeType}",
        MissionType.Collection => $"{mission.CollectionItemType}",
        var type => $"{type}",
    };
}

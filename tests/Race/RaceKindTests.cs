using Game;

namespace Tests.Race;

public sealed class RaceKindTests : ScreenGame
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
        RaceManager.CurrentRace.bMultiPlayerMode = true;
        int[,] levelsByMode = RaceManager.RaceChoice.LevelNumbersByRaceKind;
        for (int mode = 0; mode < tasksByMode.Length; mode++)
            for (int i = 0; i < levelsByMode.GetLength(1); i++)
                for (int roomSeed = 1; roomSeed < 4; roomSeed++)
                    Assert.Contains(GetTask(levelsByMode[mode, i], roomSeed), tasksByMode[mode].Split(' '));
    }

    [Fact]
    public void Letter_that_occurs_twice_in_a_word_can_be_found_twice()
    {
        OpenHomeScreen();
        RaceManager.CurrentRace.bMultiPlayerMode = true;
        PelloranGame.RandomNumbers.SeedRaceGenerators(4);
        Game.StartMissionWithoutDialog(RunKind.ForRace(RunMode.Mission, 10));
        Run.RaceRun.PrepareRaceDisplay();
        Run.Mission.RaceWords = ["BOOK", "", "", "", ""];
        Run.WordMission.CurrentLetters = WordLetters.CreateLetterLayout("BOOK", true);
        RaceManager.Display.ShowWords();
        Assert.Equal([true, true, false, true, true, false], "OOOKBK".Select(static letter => Run.RaceRun.TryAddLetter(letter, default)));
    }

    [Theory]
    [InlineData("45~45~45", 45, 45)]
    [InlineData("0~120~180", 90, 180)]
    [InlineData("90~120~601", 90, 180)]
    public void Invalid_race_lengths_are_replaced_by_the_usual_ones(string setting, int minSeconds, int maxSeconds)
    {
        OpenHomeScreen();
        Screens.sMP_GameTime = setting;
        for (int race = 0; race < 100; race++) Assert.InRange(RaceManager.RaceChoice.ChooseDurationSeconds(), minSeconds, maxSeconds);
    }

    [Fact]
    public void All_kinds_of_races_still_appear_if_the_first_percentages_of_the_server_are_invalid()
    {
        OpenHomeScreen();
        Screens.sMp_ModeProbData = "17~22~x";
        int[] levels = [.. Enumerable.Range(0, 500).Select(static _ => RaceManager.RaceChoice.ChooseLevelNumber())];
        int[,] levelsByKind = RaceManager.RaceChoice.LevelNumbersByRaceKind;
        for (int kind = 0; kind < levelsByKind.GetLength(0); kind++)
            Assert.Contains(levels, level => Enumerable.Range(0, levelsByKind.GetLength(1)).Any(i => levelsByKind[kind, i] == level));
    }

    private static string GetTask(int level, int roomSeed)
    {
        PelloranGame.RandomNumbers.SeedRaceGenerators(roomSeed);
        if (PelloranGame.Current.Levels.LevelSequence.GetRaceMissionType(level) == MissionType.ChaseRace) return "ChaseRace";
        Game.LevelIndexState = level;
        Run.RaceRun.CreateMissionForRaceLevel();
        Mission mission = Run.Mission;
        return mission.Type switch
        {
            MissionType.Challenge => $"{mission.ChallengeType}",
            MissionType.Collection => $"{mission.CollectionItemType}",
            var type => $"{type}",
        };
    }
}

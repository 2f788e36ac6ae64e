using Game;

namespace Tests.Race;

public sealed class RaceKindTests : ScreenGame
{
    // The tasks of each kind of race. Jumps and slides share their levels, and the random seed of the room decides between them.
    private static readonly string[] tasksByMode =
    [
        "CT_Kick", "CT_Throw", "CT_Jump CT_Slide", "CT_Jump CT_Slide", "Coins", "Necklaces Rings Pendants", "MP_MT_EndlessRun", "MT_WordFinding",
    ];

    [Fact]
    public void Every_level_of_a_kind_of_race_has_the_right_task()
    {
        OpenHomeScreen();
        QEL_GameView.RaceData.bMultiPlayerMode = true;
        int[,] levelsByMode = QEL_GameView.RaceData.MP_ModeLevelData;
        for (int mode = 0; mode < tasksByMode.Length; mode++)
            for (int i = 0; i < levelsByMode.GetLength(1); i++)
                for (int roomSeed = 1; roomSeed < 4; roomSeed++)
                    Assert.Contains(GetTask(levelsByMode[mode, i], roomSeed), tasksByMode[mode].Split(' '));
    }

    [Fact]
    public void Letter_that_occurs_twice_in_a_word_can_be_found_twice()
    {
        OpenHomeScreen();
        QEL_GameView.RaceData.bMultiPlayerMode = true;
        QEL_GameView.pMultiplayerManager.SeedRandomStreams(4);
        Hero.StartMissionWithoutDialog(10);
        Hero.MP_SetLeveData_SetLevelImg();
        Hero.pMissionData.MP_WordTobeFind = ["BOOK", "", "", "", ""];
        Hero.pCharArray = WordLetters.CreateLetters("BOOK", true);
        Hero.MP_FillWord();
        Assert.Equal([true, true, false, true, true, false], "OOOKBK".Select(static letter => QEL_Hero.TryAddRaceLetter(letter, default)));
    }

    [Theory]
    [InlineData("45~45~45", 45, 45)]
    [InlineData("0~120~180", 90, 180)]
    [InlineData("90~120~601", 90, 180)]
    public void Invalid_race_lengths_are_replaced_by_the_usual_ones(string setting, int minSeconds, int maxSeconds)
    {
        OpenHomeScreen();
        QEL_GameView.sMP_GameTime = setting;
        for (int race = 0; race < 100; race++) Assert.InRange(QEL_GameView.pMultiplayerManager.MP_GameTimingVal(), minSeconds, maxSeconds);
    }

    private static string GetTask(int level, int roomSeed)
    {
        QEL_GameView.pMultiplayerManager.SeedRandomStreams(roomSeed);
        if (QEL_GameView.getMP_MissionType(level) == (int)MissionTypes.MP_MT_EndlessRun) return "MP_MT_EndlessRun";
        Hero.nMissionID = level;
        Hero.MP_LevelLoad();
        QEL_Missions mission = Hero.pMissionData;
        return (MissionTypes)mission.nMissionType switch
        {
            MissionTypes.MT_Challenges => $"{(ChallengesTypes)mission.nChallengesInnerItemType}",
            MissionTypes.MT_Collection => $"{(CollectionItemTypes)mission.nCollectionInnerItemType}",
            var type => $"{type}",
        };
    }
}

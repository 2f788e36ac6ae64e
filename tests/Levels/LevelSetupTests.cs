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
    private const int LevelInfo = (int)SavingDataType.SDT_LevelInfo;

    private static QEL_Missions GetStoredLevel(int levelIndex) => Hero.retrive_Saved_LevelData(levelIndex, LevelInfo)!;

    private static void ChangeStoredLevel(int levelIndex, Action<QEL_Missions> change)
    {
        QEL_Missions storedLevel = GetStoredLevel(levelIndex);
        change(storedLevel);
        Hero.Save_LevelData(levelIndex, LevelInfo, storedLevel, false);
    }

    [Fact]
    public void Repeated_level_begins_at_the_same_place()
    {
        OpenHomeScreen();
        for (int levelIndex = PlainLevel + 1; levelIndex < 45; levelIndex++)
        {
            StartLevel(levelIndex);
            QEL_Missions storedLevel = GetStoredLevel(levelIndex);
            QEL_PathInfo pathInfo = Hero.PlayerObj;
            string description = $"level {levelIndex}, {Hero.CurrentMissionType}";
            if (levelIndex != QEL_Constants.nBB_Demo_LevelID)
                Assert.Equal((description, GetExpectedStartWaypoint(storedLevel)), (description, storedLevel.nStartPointID));
            Assert.True(storedLevel is { nRetryCount: 0, nLevelStarCount: -1, spdFactor: >= 0.65f and <= 1.25f }, description);
            int firstStreetIndex = pathInfo.currentPathIndex;
            Vector3? firstItemPosition = Hero.BB_CollectionItem?.Position;

            StartLevel(levelIndex);
            Assert.Equal((description, firstStreetIndex), (description, pathInfo.currentPathIndex));
            Assert.Equal((description, firstItemPosition), (description, Hero.BB_CollectionItem?.Position));
            Assert.Equal(Json.Serialize(storedLevel), Json.Serialize(GetStoredLevel(levelIndex)));
        }
    }

    // The hero starts near one end of the street. If he has to bring something back, he needs more room behind him.
    private static int GetExpectedStartWaypoint(QEL_Missions level)
    {
        bool isBringBackMission = level.nMissionType == (int)MissionTypes.MT_BringBackHere;
        if (level.bTravRev) return Hero.PlayerObj.pointCount[level.nStartPathID] - (isBringBackMission ? 7 : 3);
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
        ChangeStoredLevel(7, level => (level.nRetryCount, level.nLevelStarCount) = (failureCount, starCount));
        StartLevel(7);
        Assert.Equal(expectedObstaclePercent, GetStoredLevel(7).nDynamicObjPlacingProb);
        Assert.Equal(expectedObstaclePercent, QEL_Constants.nDynamicObj_PlacingProb);
    }

    [Fact]
    public void Won_level_unlocks_the_next_although_the_game_was_killed_right_afterwards()
    {
        OpenHomeScreen();
        StartLevel(0);
        ChangeStoredLevel(0, static level => level.nLevelStarCount = 2);
        Start.ResetGame();
        OpenHomeScreen();
        Assert.Equal(2, QEL_GameView.pMapObj.getUnlockedLevel());
        Assert.Equal(2, QEL_GameView.pMapObj.getLevelStarDetails(1));
    }

    [Fact]
    public void Remote_difficulty_applies_to_the_run_but_not_to_the_stored_level()
    {
        OpenHomeScreen();
        StartLevel(8);
        float usualSpeed = Hero.PlayerObj.speed;
        QEL_GameView.difficultyLevels.AddRange([8, 4]);
        QEL_GameView.difficultyFactor.AddRange([3, 3]);

        // The difficulty factor arrives during the run, so it must not affect this run.
        Hero.Save_LevelData(8, LevelInfo, Hero.pMissionData, true);
        Assert.Equal(usualSpeed, Hero.PlayerObj.speed);
        Assert.Equal(50, GetStoredLevel(8).nDynamicObjPlacingProb);

        StartLevel(8);
        Assert.Equal(usualSpeed + 0.3f, Hero.PlayerObj.speed);
        Assert.Equal(56, Hero.pMissionData.nDynamicObjPlacingProb);
        Hero.Save_LevelData(8, LevelInfo, Hero.pMissionData, true);
        Hero.Save_LevelData(8, LevelInfo, Hero.pMissionData, true);
        Assert.Equal(usualSpeed, Hero.PlayerObj.speed);
        Assert.Equal(50, GetStoredLevel(8).nDynamicObjPlacingProb);

        StartLevel(4);
        Assert.Equal(3.25f, Hero.PlayerObj.speed);
        Assert.Equal(30, Hero.pMissionData.nDynamicObjPlacingProb);
    }

    [Fact]
    public void Lost_item_always_has_a_place_from_which_it_can_be_brought_back()
    {
        OpenHomeScreen();
        QEL_PathInfo pathInfo = Hero.PlayerObj;
        foreach (int streetIndex in Enumerable.Range(0, QEL_Constants.singleLanePathStartID).Except([StreetMap.IntroPathIndex]))
            foreach (int distance in (int[])[30, 50, 70])
                foreach (bool isReversed in (bool[])[false, true])
                    Assert.NotEqual((streetIndex, Vector3.Zero),
                        (streetIndex, pathInfo.findPos_Based_AbsoluteDist(streetIndex, isReversed ? pathInfo.pointCount[streetIndex] - 7 : 7,
                        isReversed, distance)));
    }

    [Fact]
    public void Lessons_start_with_their_own_settings()
    {
        OpenHomeScreen();
        StartLevel(0);
        Assert.Equal(0, QEL_Constants.nDynamicObj_PlacingProb);
        Assert.Equal(2.5f, Hero.PlayerObj.speed);
        Assert.NotNull(Hero.missionEndWall);
        StartLevel(3);
        Assert.Equal(3.25f, Hero.PlayerObj.speed);
        Assert.Equal(3.31f, QEL_AIPlayer.AI_PlayerObj!.speed);
        Assert.True(Hero.missionEndWall is null);
        StartLevel(4);
        Assert.Equal(3.25f, Hero.PlayerObj.speed);
        Assert.Equal(75, Hero.pMissionData.nTargetCount);
        Assert.Equal(0.8f, Hero.pMissionData.spdFactor);
        Assert.Null(QEL_AIPlayer.AI_Player is { IsDestroyed: false } robber ? robber : null);
        for (int attempt = 0; attempt < 20; attempt++)
        {
            // within three seconds
            Assert.InRange(Hero.PlayerObj.pObj.missionObj_PlacedDetails.Min(static coin => coin.fDistFrmStrtPnt), 0, 3 * Hero.PlayerObj.speed);
            QEL_GameView.mission_ButtonEvents(4);
        }
    }

    // Fields that may differ between two runs: the player's coins, the speed stored when a
    // power-up begins, the position where a street was last measured, and the drawing speed.
    private static readonly string[] fieldsThatMayDiffer =
    [
        "QEL_Constants.nTotNoOfCoins", "QEL_Hero.fSpd_Inc_PrevSpd", "QEL_Hero.fSpd_Dec_PrevSpd",
        "QEL_PathInfo.posFrFndngRot", "QEL_PathInfo.prevPosFrFndngRot", "QEL_Hero.lastRunFrameRate", "QEL_Hero.currCull",
    ];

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
        string[] remainingState = [.. firstState.Keys.Except(fieldsThatMayDiffer).Where(fieldName => firstState[fieldName] != secondState[fieldName])
            .Select(name => $"{name}: {firstState[name]}, then {secondState[name]}")];
        Assert.True(remainingState.Length == 0, string.Join('\n', remainingState));
    }

    private static void StartLevel(int levelIndex)
    {
        Hero.sysRandom = new(7);
        QEL_GameView.mission_ButtonEvents(levelIndex);
        QEL_Hero.bMissionIntro = true;
        QEL_GameView.setScreenMode(ScreenModes.Screen_GameScreen);
        HeroAnimation = Human_Animation_Types.Human_Anim_Running;
    }

    private static void PressRandomKeys()
    {
        var random = new SeededRandom(5);
        for (int i = 0; i < 60 * 30; i++)
        {
            if (random.Next(0, 30) == 0) Input.ReleaseKey((Key)random.Next(0, 4));
            StepFrames();
        }
    }

    private static Dictionary<string, string> ReadGameState()
    {
        const BindingFlags all = BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        Dictionary<string, string> values = [];
        foreach (object owner in (object[])[Hero, Hero.PlayerObj, Hero.PlayerObj.pObj, typeof(QEL_Constants)])
        {
            Type type = owner as Type ?? owner.GetType();
            foreach (FieldInfo field in type.GetFields(all))
                if (!field.IsLiteral) values[$"{type.Name}.{field.Name}"] = DescribeValue(field.GetValue(owner is Type ? null : owner));
        }
        return values;
    }

    private static string DescribeValue(object? value) => value switch
    {
        null => "",
        Deadline { HasPassed: true } => "over",
        double or float when Convert.ToSingle(value, CultureInfo.InvariantCulture) == QEL_Hero.GameTime => "now",
        string or ValueType => value.ToString()!,
        ICollection list => $"{list.Count} of them",
        _ => "there",
    };
}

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
    private const int Record = (int)SavingDataType.SDT_LevelInfo;

    private static QEL_Missions Stored(int level) => Hero.retrive_Saved_LevelData(level, Record)!;

    private static void Change(int level, Action<QEL_Missions> change)
    {
        QEL_Missions stored = Stored(level);
        change(stored);
        Hero.Save_LevelData(level, Record, stored, false);
    }

    [Fact]
    public void Repeated_level_begins_at_the_same_place()
    {
        OpenHomeScreen();
        for (int level = PlainLevel + 1; level < 45; level++)
        {
            Begin(level);
            QEL_Missions made = Stored(level);
            QEL_PathInfo p = Hero.PlayerObj;
            bool bringBack = made.nMissionType == (int)MissionTypes.MT_BringBackHere;
            string what = $"level {level}, {Hero.CurrentMissionType}";
            if (level != QEL_Constants.nBB_Demo_LevelID)
                Assert.Equal((what, made.bTravRev ? p.pointCount[made.nStartPathID] - (bringBack ? 7 : 3) : bringBack ? 7 : 2), (what, made.nStartPointID));
            Assert.Equal((what, 0, -1, true), (what, made.nRetryCount, made.nLevelStarCount, made.spdFactor is >= 0.65f and <= 1.25f));
            (int, Vector3?) first = (p.currentPathIndex, Hero.BB_CollectionItem?.Position);

            Begin(level);
            Assert.Equal((what, first), (what, (p.currentPathIndex, Hero.BB_CollectionItem?.Position)));
            Assert.Equal(Json.Serialize(made), Json.Serialize(Stored(level)));
        }
    }

    [Theory]
    [InlineData(1, -1, 75)]
    [InlineData(2, -1, 45)]
    [InlineData(4, -1, 45)]
    [InlineData(4, 1, 75)] // a level that was won stays as it is
    public void Level_gets_easier_after_every_second_failure(int failures, int stars, int obstacles)
    {
        OpenHomeScreen();
        Begin(7);
        Change(7, level => (level.nRetryCount, level.nLevelStarCount) = (failures, stars));
        Begin(7);
        Assert.Equal((obstacles, obstacles), (Stored(7).nDynamicObjPlacingProb, QEL_Constants.nDynamicObj_PlacingProb));
    }

    [Fact]
    public void Won_level_unlocks_the_next_although_the_game_was_killed_right_afterwards()
    {
        OpenHomeScreen();
        Begin(0);
        Change(0, static level => level.nLevelStarCount = 2);
        Start.ResetGame();
        OpenHomeScreen();
        Assert.Equal((2, 2), (QEL_GameView.pMapObj.getUnlockedLevel(), QEL_GameView.pMapObj.getLevelStarDetails(1)));
    }

    [Fact]
    public void Remote_difficulty_applies_to_the_run_but_not_to_the_stored_level()
    {
        OpenHomeScreen();
        Begin(8);
        float speed = Hero.PlayerObj.speed;
        QEL_GameView.difficultyLevels.AddRange([8, 4]);
        QEL_GameView.difficultyFactor.AddRange([3, 3]);

        // This run began before the factor arrived.
        Hero.Save_LevelData(8, Record, Hero.pMissionData, true);
        Assert.Equal((speed, 50), (Hero.PlayerObj.speed, Stored(8).nDynamicObjPlacingProb));

        Begin(8);
        Assert.Equal((speed + 0.3f, 56), (Hero.PlayerObj.speed, Hero.pMissionData.nDynamicObjPlacingProb));
        Hero.Save_LevelData(8, Record, Hero.pMissionData, true);
        Hero.Save_LevelData(8, Record, Hero.pMissionData, true);
        Assert.Equal((speed, 50), (Hero.PlayerObj.speed, Stored(8).nDynamicObjPlacingProb));

        Begin(4);
        Assert.Equal((3.25f, 30), (Hero.PlayerObj.speed, Hero.pMissionData.nDynamicObjPlacingProb));
    }

    [Fact]
    public void Lost_item_always_has_a_place_from_which_it_can_be_brought_back()
    {
        OpenHomeScreen();
        QEL_PathInfo p = Hero.PlayerObj;
        foreach (int street in Enumerable.Range(0, QEL_Constants.singleLanePathStartID).Except([StreetMap.IntroPathIndex]))
            foreach (int away in (int[])[30, 50, 70])
                foreach (bool reversed in (bool[])[false, true])
                    Assert.NotEqual((street, Vector3.Zero), (street, p.findPos_Based_AbsoluteDist(street, reversed ? p.pointCount[street] - 7 : 7, reversed, away)));
    }

    [Fact]
    public void Lessons_start_with_their_own_settings()
    {
        OpenHomeScreen();
        Begin(0);
        Assert.Equal((0, 2.5f), (QEL_Constants.nDynamicObj_PlacingProb, Hero.PlayerObj.speed));
        Assert.NotNull(Hero.missionEndWall);
        Begin(3);
        Assert.Equal((3.25f, 3.31f, true), (Hero.PlayerObj.speed, QEL_AIPlayer.AI_PlayerObj!.speed, Hero.missionEndWall is null));
        Begin(4);
        Assert.Equal((3.25f, 75, 0.8f), (Hero.PlayerObj.speed, Hero.pMissionData.nTargetCount, Hero.pMissionData.spdFactor));
        Assert.Null(QEL_AIPlayer.AI_Player is { IsDestroyed: false } robber ? robber : null);
        for (int again = 0; again < 20; again++)
        {
            Assert.InRange(Hero.PlayerObj.pObj.missionObj_PlacedDetails.Min(static coin => coin.fDistFrmStrtPnt), 0, 3 * Hero.PlayerObj.speed); // within three seconds
            QEL_GameView.mission_ButtonEvents(4);
        }
    }

    // Fields that may differ between two runs: the player's coins, the speed stored when a
    // power-up begins, the position where a street was last measured, and the drawing speed.
    private static readonly string[] mayDiffer =
    [
        "QEL_Constants.nTotNoOfCoins", "QEL_Hero.fSpd_Inc_PrevSpd", "QEL_Hero.fSpd_Dec_PrevSpd",
        "QEL_PathInfo.posFrFndngRot", "QEL_PathInfo.prevPosFrFndngRot", "QEL_Hero.lastRunFrameRate", "QEL_Hero.currCull",
    ];

    [Theory]
    [InlineData(3)] // a lesson with a robber
    [InlineData(6)] // catch the robber
    [InlineData(7)] // hit the robber
    [InlineData(8)] // collect items
    public void New_run_starts_without_any_state_of_the_run_before(int level)
    {
        OpenHomeScreen();
        Begin(level);

        // After a restart the first run uses the stored level, like the second run.
        Start.ResetGame();
        OpenHomeScreen();
        Begin(level);
        Dictionary<string, string> first = Fields();
        Run();
        Begin(level);
        Dictionary<string, string> second = Fields();
        string[] left = [.. first.Keys.Except(mayDiffer).Where(name => first[name] != second[name]).Select(name => $"{name}: {first[name]}, then {second[name]}")];
        Assert.True(left.Length == 0, string.Join('\n', left));
    }

    private static void Begin(int level)
    {
        Hero.sysRandom = new(7);
        QEL_GameView.mission_ButtonEvents(level);
        QEL_Hero.bMissionIntro = true;
        QEL_GameView.setScreenMode((int)ScreenModes.Screen_GameScreen);
        QEL_AnimStatesCntrler.nHeroAnimState = (int)Human_Animation_Types.Human_Anim_Running;
    }

    private static void Run()
    {
        var dice = new SeededRandom(5);
        for (int i = 0; i < 60 * 30; i++)
        {
            if (dice.Next(0, 30) == 0) Input.ReleaseKey((Key)dice.Next(0, 4));
            Step();
        }
    }

    private static Dictionary<string, string> Fields()
    {
        const BindingFlags all = BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        Dictionary<string, string> values = [];
        foreach (object of in (object[])[Hero, Hero.PlayerObj, Hero.PlayerObj.pObj, typeof(QEL_Constants)])
        {
            Type type = of as Type ?? of.GetType();
            foreach (FieldInfo field in type.GetFields(all))
                if (!field.IsLiteral) values[$"{type.Name}.{field.Name}"] = Text(field.GetValue(of is Type ? null : of));
        }
        return values;
    }

    private static string Text(object? value) => value switch
    {
        null => "",
        Deadline { HasPassed: true } => "over",
        double or float when Convert.ToSingle(value, CultureInfo.InvariantCulture) == QEL_Hero.GameTime => "now",
        string or ValueType => value.ToString()!,
        ICollection list => $"{list.Count} of them",
        _ => "there",
    };
}

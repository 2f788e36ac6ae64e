/*
 * Checks the members through which programs control runs, chases, robbers, placed objects, stored
 * levels and the speed of the runner. Most tests open the home screen or start a chase, set a
 * static field or call a given method, and then compare the state of the game. Much of that state
 * is static, so the tests first set a flag to the opposite of the expected value wherever a reset
 * has to be visible.
 */
using System.Numerics;
using Engine;
using Game;
using Tests.Characters;

namespace Tests.Given;

public sealed class RunTests : ChaseGame
{
    // Programs that use the old names compare these times with the time of the scene, which continues during a pause.
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Given_times_of_a_run_are_delayed_by_a_pause(bool isChase)
    {
        if (isChase) StartChase();
        else
        {
            OpenHomeScreen();
            StartRun();
        }
        Run.ActivePowerUps.Start(PowerUpKind.Magnet);
        // Taken before the pause, so that each value can be compared with its own later value.
        double[] timesBefore = GetGivenTimes();
        PauseDialogControl.OpenPauseDialog();
        // The pause is measured in scene time, from the opened dialog to the end of the resume
        // countdown, so the countdown counts as part of it.
        double pauseStart = Clock.SceneTime;
        StepSeconds(130);
        PauseDialogControl.StartResumeCountdown();
        while (Run.IsPaused) StepFrames();
        double pauseSeconds = Clock.SceneTime - pauseStart;
        // Zip pairs each later time with the earlier one. All must have moved by the length of the
        // pause, with a tolerance of 0.15 seconds.
        Assert.All(GetGivenTimes().Zip(timesBefore), times => Assert.Equal(pauseSeconds, times.First - times.Second, 0.15));

        // The last value is the time of the last placement. The game places power-ups of a chase and letters of a mission by time.
        double[] GetGivenTimes() =>
        [
            QEL_Constants.fMagnetPowerStartTime, Run.ActivePowerUps.InOrderTaken[0].fStrtTime,
            isChase ? Game.dChaseModeStrtTime : Game.dMissionStrtTime,
            isChase ? QEL_Constants.splPowers_Chase_LastPlacedTime : QEL_Constants.fWF_OriginalCharPlacedTime,
        ];
    }

    [Fact]
    public void Programs_can_prepare_the_robbery_and_the_robber_before_the_run()
    {
        OpenHomeScreen();
        Game.ChasingMode_AIPlayerInfoSel(2, StreetMap.HomeStreetIndex, 0);
        Game.ReStartGame();
        // The reference is kept because the test later asks this same object whether it has been
        // destroyed.
        SceneObject robber = Robber.AI_Player!;
        Assert.Equal((2, false, false), (Game.nAIPlayerIndex, robber.IsDestroyed, PelloranGame.bRobbingSceneFinished));
        PelloranGame.bRobbingSceneFinished = true;
        Game.nGameMode = (int)RunMode.Mission;
        Game.setLevelData(7);
        Assert.Equal((true, true), (robber.IsDestroyed, PelloranGame.bRobbingSceneFinished));

        // Set to true first, so that the assertion proves that choosing a robber resets it.
        PelloranGame.bAIplayerStart = true;
        Game.ChasingMode_AIPlayerInfoSel(1, StreetMap.HomeStreetIndex, 0);
        Assert.False(PelloranGame.bAIplayerStart);
        Game.Chase_RobbScene_DataSel();
        Assert.Equal(-1, Game.nAIPlayerIndex);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Given_ways_home_leave_neither_a_robber_nor_a_daily_challenge(bool opensHomeScreen)
    {
        StartChase();
        // Set by hand, because the chase was not started as a daily challenge and the reset would
        // otherwise not be visible.
        Screens.bDailyChallenge = true;
        if (opensHomeScreen) Screens.homeScreenButtonEvents();
        else Screens.resetHeroAndAIPlayer();
        Assert.Equal((-1, false), (Game.nAIPlayerIndex, Screens.bDailyChallenge));
    }

    [Fact]
    public void Program_can_choose_and_place_the_next_robber_of_a_chase()
    {
        StartChase();
        // The index is chosen before the call, which must keep it and create the robber with the
        // profile of that index.
        Game.nAIPlayerIndex = 4;
        Game.NextAIPlayerSAelection(StreetMap.HomeStreetIndex, 0, Vector3.Zero);
        SceneObject robber = Robber.AI_Player!;
        Assert.Equal((4, Town.Robbers.Profiles[4].Name), (Game.nAIPlayerIndex, robber.Name));

        // The program moves the robber itself. The initialization that follows must not put it
        // back at a position of its own.
        robber.Position = new(3, 0, 3);
        robber.Get<Robber>()!.init_AiPlayerDatas(StreetMap.HomeStreetIndex, 0);
        Assert.Equal(new(3, 0, 3), robber.Position);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Given_clean_up_also_removes_the_stolen_bag(bool clearsStreets)
    {
        StartChase();
        // Without this check, the test would also pass if the chase had never created a bag.
        Assert.NotNull(Game.Endless_Bag);
        if (clearsStreets) Game.PlayerObj.DestroyAllTypesofObjects(false, false);
        else Game.destroyUnwantedSceneObjects();
        Assert.Null(Game.Endless_Bag);
    }

    [Fact]
    public void Given_method_shows_only_objects_that_were_placed_during_the_run()
    {
        OpenHomeScreen();
        StartRun();
        // Both objects have the same Id and differ in their placement kind. Only the dynamic one
        // may end up in the list, and its angle of 90 around Y must have become 0.
        List<StreetObject> streetObjects =
        [
            new() { Placement = PlacementKind.Static, Id = 100, StreetIndex = 3 },
            new() { Placement = PlacementKind.Dynamic, Id = 100, StreetIndex = StreetMap.HomeStreetIndex, Angles = new(0, 90, 90) },
        ];
        QEL_ObjPlacing.objDestruction();
        QEL_ObjPlacing.objPlaceAtRuntime(ref streetObjects);
        Assert.Equal(0, Assert.Single(QEL_ObjPlacing.dynObjList).EulerAngles.Y);
    }

    [Fact]
    public void Stored_levels_are_hidden_until_the_race_ends()
    {
        OpenHomeScreen();
        Game.Save_LevelData(PlainLevel, 1, new() { Type = MissionType.None, SpeedFactor = 1.2f }, false);
        Game.RaceManager.CurrentRace.BeginRace(streetSeed: 1);
        RunStarter.StartRaceLevel(0);
        Assert.Null(Game.retrive_Saved_LevelData(PlainLevel, 1));
        // While the race lasts, the speed is 0.85 and not the factor 1.2 that was stored above.
        Assert.Equal(0.85f, Game.Mission_Spd_Adjustments(PlainLevel + 1));
        Game.RaceManager.CurrentRace.EndRace();
        Assert.NotNull(Game.retrive_Saved_LevelData(PlainLevel, 1));
    }

    // The runner should move by 0.05 on a straight part of length 2. First the distance before the correction, then after it.
    [Theory]
    [InlineData(0.0504f, 0.0504f)]     // close enough
    [InlineData(0.046f, 0.05f)]        // corrected by 0.002, then 0.004, then back by 0.002
    [InlineData(0.057f, 0.051f)]       // corrected back and forth, eight times at most
    public void Speed_is_kept_by_small_corrections(float requestedDistance, float correctedDistance)
    {
        // The four points lie on the Z axis, 2 apart, and the runner starts at b, the origin. The
        // Z coordinate of the new position therefore equals the distance moved, and one expected
        // number checks both.
        Vector3 a = new(0, 0, -2), b = Vector3.Zero, c = new(0, 0, 2), d = new(0, 0, 4);
        float distance = requestedDistance;
        // The distance is passed by reference and comes back corrected, together with the
        // position.
        Vector3 position = PelloranGame.VelocityOptimization(1, b, b + requestedDistance * Vector3.UnitZ, 0.05f, ref distance, a, b, c, d);
        Assert.Equal((correctedDistance, correctedDistance), (MathF.Round(position.Z, 4), MathF.Round(distance, 4)));
    }
}

using System.Numerics;
using Engine;
using Game;
using Tests.Characters;
using Wire;

namespace Tests.Given;

/// <summary>Checks the values that only programs with the old names change.</summary>
public sealed class ControlTests : ChaseGame
{
    [Fact]
    public void Program_can_wait_for_a_tap_on_the_dialog_before_a_mission()
    {
        OpenHomeScreen();
        RunStarter.StartMission(PlainLevel);
        Screens.bShowMissionTapToContinue = true;
        StepFrames();
        Assert.True(Screens.bShowMissionTapToContinue);
        Tap(new(320, 480));
        Assert.False(Screens.bShowMissionTapToContinue);
        Assert.Equal(GameScreen.MissionInfo, Screens.CurrentScreen); // the dialog is still appearing, so the tap doesn't close it

        Screens.bShowMissionTapToContinue = true;
        RunStarter.StartMission(PlainLevel);
        Assert.False(Screens.bShowMissionTapToContinue);

        StepSeconds(2);
        Screens.bShowMissionTapToContinue = true;
        Tap(new(320, 480));
        Assert.False(Screens.bShowMissionTapToContinue);
        StepSeconds(2);
        Assert.Equal(GameScreen.InRun, Screens.CurrentScreen);
    }

    [Fact]
    public void Program_can_read_and_add_actions_of_the_player()
    {
        OpenHomeScreen();
        Run.PlayerInput.AddAction(PlayerAction.Up);
        int[] added = [.. Enumerable.Repeat((int)PlayerAction.Tap, 20)]; // more than the queue has room for
        foreach (int action in added) PelloranGame.userInputQueue.Enqueue(action);
        Run.PlayerInput.AddAction(PlayerAction.Left);
        Assert.Equal([3, .. added, 1], PelloranGame.userInputQueue.Select(static action => action));
        Assert.Equal(PlayerAction.Up, Run.PlayerInput.TakeAction());
        Assert.Equal(PlayerAction.Tap, Run.PlayerInput.TakeAction());
    }

    [Theory]
    [InlineData(false, false, true)]
    [InlineData(true, false, false)]
    [InlineData(false, true, false)]
    public void No_free_spin_is_added_while_a_program_shows_an_offer_or_an_update(bool isOfferOpen, bool isUpdateOpen, bool isSpinExpected)
    {
        OpenHomeScreen();
        Profile.WheelSpins.Remove(Profile.WheelSpins.Count);
        Screens.bLuckywheelAddingAnimEnabled = false;
        (Screens.bInappAlert, Screens.bGameUpdateAlert) = (isOfferOpen, isUpdateOpen);
        SystemTime.Now += TimeSpan.FromDays(1);
        StepFrames();
        Assert.Equal((isSpinExpected, isSpinExpected), (Profile.WheelSpins.Count == 1, Screens.bLuckywheelAddingAnimEnabled));

        Game.bCanAdd_Spin();
        Assert.Equal((1, !isOfferOpen && !isSpinExpected), (Profile.WheelSpins.Count, Screens.bLuckywheelAddingAnimEnabled));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Won_mission_unlocks_nothing_while_a_program_shows_an_update(bool isUpdateOpen)
    {
        OpenHomeScreen();
        Game.StartMissionWithoutDialog(Lesson.LessonCount - 1);
        Screens.bGameUpdateAlert = isUpdateOpen;
        Screens.inst.gameMissionsLeveUpItems(Lesson.LessonCount - 1, 3, 100, (int)RunMode.Mission);
        Assert.Equal((3, !isUpdateOpen), (Profile.MapProgress.GetStarCount(Lesson.LessonCount), Profile.UnlockedFeatures.AreLessonsFinished));
    }

    [Fact]
    public void Program_can_replace_how_results_are_saved()
    {
        OpenHomeScreen();
        GamePlatform.IsSignedIn = true;
        Assert.NotNull(Screens.pMissionLevelComplitedInfo);
        List<(int Level, int StarCount, int Mode)> results = [];
        Screens.pMissionLevelComplitedInfo = (level, starCount, _, mode) => results.Add((level, starCount, mode));
        WinMission();
        Assert.Equal([(PlainLevel, Run.Mission.StarCount, (int)RunMode.Mission)], results);
        Screens.pMissionLevelComplitedInfo = null;
        WinMission();
        Assert.Null(Screens.pMissionLevelComplitedInfo);
        Assert.Equal((1, 0), (results.Count, CountReportedMissionScores()));
        Screens.pMissionLevelComplitedInfo = Screens.inst.gameMissionsLeveUpItems;
        WinMission();
        Assert.Equal((1, 1), (results.Count, CountReportedMissionScores()));

        static int CountReportedMissionScores() => GamePlatform.ReportedScores.Count(static report => report.Board == LeaderboardIds.Mission);
        static void WinMission()
        {
            StartRun();
            Run.RunEnd.EndMissionWithWin();
            StepSeconds(5);
        }
    }

    [Fact]
    public void Program_can_choose_the_pictures_of_the_levels_on_the_map()
    {
        OpenHomeScreen();
        Assert.Equal(Levels.LevelSequence.GetMapPicture(7, Levels.PlayedLevels), (MapPicture)PelloranGame.pGetMissionInfo!(7));
        PelloranGame.pGetMissionInfo = static _ => 3;
        Screens.HomeScreen.OpenMissions();
        StepFrames();
        Assert.Equal("lexiquest_mbtn", Scene.Find("1_mbtn")!.Get<MeshRenderer>()!.Material?.Name);
    }

    [Fact]
    public void Program_can_pass_on_remote_settings_that_it_has_requested()
    {
        OpenHomeScreen();
        Web.NetworkOverride = static (_, _, _) => """{"mp_leag_coin": "70~80"}""";
        WebReply reply = Web.Get("https://here");
        StepFrames(2);
        Screens.fetchComplete(reply);
        Assert.Equal([70, 80], RaceManager.PlayerLeague.EntryFeesByLeague[..2]);
    }

    [Fact]
    public void Program_can_set_the_ids_for_its_provider_of_adverts()
    {
        OpenScene(Scene.LoadWithoutModels("Game"));
        (Screens.inst.sAndInterID, Screens.inst.sAndRewardID) = ("picture", "video");
        StepFrames();
        Assert.Equal(("picture", "video"), (Online.Adverts.andInterAdID, Online.Adverts.andRewardedAdID));
    }

    [Theory]
    [InlineData(false, false, false)]
    [InlineData(true, false, false)]
    [InlineData(false, true, false)]
    [InlineData(false, false, true)]
    public void Ring_of_characters_stands_still_while_a_program_shows_a_dialog(bool isFriendListOpen, bool isCreditsDialogOpen, bool areSettingsOpen)
    {
        OpenHomeScreen();
        (Screens.bFBbtnClick, Screens.bHS_about) = (true, true); // without effect, because the menu isn't open yet
        TapAndWait("menu_Icon");
        Assert.Equal((false, false), (Screens.bFBbtnClick, Screens.bHS_about));
        (Screens.bFBbtnClick, Screens.bHS_about, Screens.bHS_settings) = (isFriendListOpen, isCreditsDialogOpen, areSettingsOpen);
        Swipe(new(400, 700), new(-250, 0));
        StepSeconds(1);
        Assert.Equal(isFriendListOpen || isCreditsDialogOpen || areSettingsOpen, Screens.CharacterCarousel.IsFirstCharacterInFront);
    }

    [Fact]
    public void Spinner_of_a_program_disappears_when_the_player_leaves_the_shop()
    {
        OpenHomeScreen();
        TapAndWait("CoinPill");
        Game.setActivitySpinner(true);
        StepFrames();
        Assert.NotNull(Scene.Find("Busy/Spinner"));
        Screens.ShopScreen.Close();
        StepFrames();
        Assert.Null(Scene.Find("Busy/Spinner"));
    }

    // The game links its own scene objects with their records. Programs only put both at the same place.
    [Fact]
    public void Pick_ups_of_a_program_belong_to_the_records_at_the_same_places()
    {
        OpenHomeScreen();
        StartRun();
        ClearStreets();
        StreetObject magnet = new() { Id = (int)PowerUpKind.Magnet, Position = new(0, 0, 500) };
        Run.PlacedObjects.PowerUps.Add(magnet);
        Assert.Equal((false, true), (TouchMagnet().IsVisible, TouchMagnet().IsVisible)); // the second one at this place doesn't count
        Assert.Empty(Run.PlacedObjects.PowerUps);

        StreetObject coin = new() { StreetIndex = Hero.Path.CurrentStreetIndex, DistanceFromStreetStart = Hero.Path.DistanceOnStreet + 1, Position = Hero.Model.Position + 500 * WorldSpace.Up };
        Run.PlacedObjects.Coins.Add(coin);
        ObjectTemplates.Coin_PlacingList.Add(new("coin") { Position = coin.Position });
        StepFrames(2);
        Assert.Empty(ObjectTemplates.Coin_PlacingList); // it flies to the magnet

        SceneObject TouchMagnet()
        {
            SceneObject touchedObject = new($"{magnet.Id}") { Tag = Constants.PowerUpTag, Position = magnet.Position };
            BoxCollider collider = new();
            touchedObject.Add(collider);
            Game._OnTriggerEnter(collider);
            return touchedObject;
        }
    }

    [Theory]
    [InlineData("701", true)]
    [InlineData("crate", false)]
    public void Hero_holds_an_object_of_a_program_if_he_can_throw_it(string name, bool isHeld)
    {
        OpenHomeScreen();
        StartRun();
        ObjectTemplates.dynObjList.Add(new(name));
        PlacedObjects.PickedObj_InstanceID = ObjectTemplates.dynObjList.Count - 1;
        PelloranGame.bThrwObjPicked = true;
        StepFrames();
        Assert.Equal((isHeld, isHeld ? 30 : 1), (PelloranGame.bThrwObjPicked, ObjectTemplates.dynObjList[^1].LocalScale.X));
    }

    [Fact]
    public void Program_can_stop_the_robber()
    {
        StartChase();
        FollowRobber(1);
        Robber.bPauseAIPlayer = true;
        Vector3 position = RobberModel.Position;
        FollowRobber(0.2);
        AssertNear(position, RobberModel.Position, 0.01f);
        Robber.bPauseAIPlayer = false;
        FollowRobber(0.2);
        Assert.True(Vector3.Distance(position, RobberModel.Position) > 0.2f);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Program_can_prevent_the_next_turn(bool isTurnPrevented)
    {
        OpenHomeScreen();
        RunUntilNearEnd(LongStreetIndex, isReversed: false, distanceLeft: 2.5f);
        Game.bSplTurning = isTurnPrevented;
        while (Hero.Path is { HasReachedStreetEnd: false, CurrentStreetIndex: LongStreetIndex } path && path.StreetLengths[LongStreetIndex] - path.DistanceOnStreet > 1) StepFrames();
        Assert.Equal(!isTurnPrevented, Run.Route.CanTurn);
        while (Hero.Path.IsInJunction || Hero.Path.CurrentStreetIndex == LongStreetIndex) StepFrames();
        Assert.False(Game.bSplTurning);
    }

    [Fact]
    public void Screens_have_their_old_numbers_and_music()
    {
        OpenHomeScreen();
        Screens.setScreenMode((int)ScreenModes.Screen_Settings); // the game itself shows its settings over another screen
        Assert.Equal((11, ScreenMusic.Menu), (Screens.nScreenMode, Screens.CurrentScreenProperties.Music));
        Assert.Equal(
            [ScreenModes.Screen_Menu, ScreenModes.Screen_NotEnoughKeys, ScreenModes.Screen_None, ScreenModes.Screen_MultiPlayerGameOver],
            new[] { GameScreen.CharacterMenu, GameScreen.NotEnoughKeys, GameScreen.None, GameScreen.RaceOver }.Select(static screen => (ScreenModes)screen));

        RaceManager.CurrentRace.bMultiPlayerMode = true;
        Screens.setScreenMode((int)GameScreen.RobberCaught); // a race continues at once
        Assert.Equal((GameScreen.None, GameScreen.RobberCaught), (Screens.CurrentScreen, Screens.PreviousScreen));
    }

    [Fact]
    public void Chances_of_building_sites_are_zero_until_the_game_has_started()
    {
        Assert.Equal((0, 0), ReadChances());
        OpenHomeScreen();
        Assert.Equal((20, 40), ReadChances());

        static (int, int) ReadChances() => (QEL_Constants.nValfrStaticObjEnablingInPath, QEL_Constants.nValArrForEachStaticObjEnableProbability[2]);
    }

    [Fact]
    public void Program_can_read_the_seconds_of_the_countdown_that_it_ends()
    {
        StartChase();
        Screens.pauseButtonEvents();
        Screens.ResumeButtonEvents();
        StepSeconds(1.5);
        Game.countDownChange();
        Assert.Equal((2, false), (Screens.nCountDownNum, PelloranGame.bPauseButton));
    }

    // The offer of a revive waits until the player returns to the street.
    [Fact]
    public void Revive_is_not_offered_until_the_player_returns_from_a_screen_of_a_program()
    {
        StartChase();
        Run.Falls.LoseRunByFall(FallAnimation.Bumping);
        Screens.setScreenMode((int)ScreenModes.Screen_About);
        StepSeconds(8);
        Assert.Equal((int)ScreenModes.Screen_About, Screens.nScreenMode);
        Screens.setScreenMode((int)GameScreen.InRun);
        StepSeconds(1);
        Assert.Equal(GameScreen.Revive, Screens.CurrentScreen);
    }
}

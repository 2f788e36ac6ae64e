using System.Numerics;
using Engine;
using Game;
using Tests.Run;
using Tests.Town;
using Shapes = Engine.Physics;

namespace Tests.Screens;

public sealed class MapTests : TownGame
{
    private static LevelMap Map => Screens.LevelMap;

    private static int LevelInView => Screens.MapCamera.LevelInView;

    private static Vector2 GetSignPosition(int level)
    {
        Vector3 screenPosition = Camera.Main!.WorldToScreen(Map.FindVisibleSign(level)!.Position + new Vector3(0, 0.4f, 0));
        return new(screenPosition.X, screenPosition.Y);
    }

    private void OpenMap(int nextLevel)
    {
        OpenHomeScreen();
        if (nextLevel > 1) UnlockLevel(nextLevel);
        HomeScreen.OpenMissions();
        StepSeconds(2);
    }

    [Fact]
    public void Next_level_after_a_win_starts_with_its_sign_in_view()
    {
        const int Levels = 450;
        const float LongFrame = 0.1f;

        OpenHomeScreen();
        RunStarter.StartMission(0);
        for (int wonLevel = 1; wonLevel <= Levels; wonLevel++)
        {
            Profile.MapProgress.StoreStarCount(wonLevel, 1 + wonLevel % 3);
            RunStarter.ContinueAfterMission();
            bool wasSignInView = false;
            for (int frames = 0; Screens.CurrentScreen == GameScreen.Map; frames++)
            {
                Assert.True(frames < 30, $"level {wonLevel + 1} does not begin");
                Frame.Step(LongFrame);
                Assert.Null(Scene.Find("BackBtn")); // the button would lead nowhere
                wasSignInView |= Map.FindVisibleSign(wonLevel + 1) is { } sign && Camera.Main!.IsOnScreen(sign.Position)
                    && Camera.Main.IsOnScreen(sign.Position + new Vector3(0, 0.6f, 0));
            }
            Assert.True(wasSignInView, $"the sign of level {wonLevel + 1} was never in view");
            Assert.Equal((wonLevel, GameScreen.MissionInfo), (Run.LevelIndex, Screens.CurrentScreen));
        }
    }

    [Fact]
    public void Sign_of_the_next_level_never_changes_its_size_suddenly()
    {
        OpenHomeScreen();
        RunStarter.StartMission(0);
        for (int wonLevel = 1; wonLevel <= 3; wonLevel++)
        {
            Profile.MapProgress.StoreStarCount(wonLevel, 3);
            RunStarter.ContinueAfterMission();
            for (float previousSize = 0; Screens.CurrentScreen == GameScreen.Map; StepFrames())
            {
                if (Map.FindVisibleSign(wonLevel + 1) is not { } sign) continue;
                float size = sign.LocalScale.X;
                if (previousSize > 0) Assert.InRange(size / previousSize, 0.87f, 1.03f); // it shrinks by 12% before the level starts
                previousSize = size;
            }
        }
    }

    [Fact]
    public void Signs_of_neighbouring_levels_are_visible_and_face_the_player()
    {
        const float Slanted = 35;

        OpenMap(1);
        for (int level = 2; level <= 202; level++)
        {
            UnlockLevel(level);
            Map.ResetSigns();
            Screens.MapCamera.StartFlightToLastChosenLevel();
            StepSeconds(1);
            for (int visibleLevel = level - 1; visibleLevel <= level + 1; visibleLevel++)
            {
                SceneObject sign = Map.FindVisibleSign(visibleLevel)!;
                Assert.True(IsReachable(sign), $"before level {level} the player can't see the sign of level {visibleLevel}");
                float slant = (-sign.Up).GetAngleDegreesTo((Town.CameraObject.Position - sign.Position) with { Y = 0 });
                Assert.True(visibleLevel > level || slant < Slanted,
                    $"before level {level} the sign of level {visibleLevel} is turned away by {slant}");
            }
        }
    }

    // Whether at least half of a sign's plate is visible and can be tapped, with neither a house nor another sign in front of it.
    private static bool IsReachable(SceneObject sign)
    {
        Camera camera = Camera.Main!;
        float width = sign.Get<BoxCollider>()!.Size.X * sign.LocalScale.X;
        Vector3 plateCenter = sign.Position + new Vector3(0, width, 0);
        return ((float[])[-0.4f, -0.2f, 0, 0.2f, 0.4f]).Count(sideOffset =>
        {
            Vector3 point = plateCenter + camera.Object.Right * width * sideOffset, screenPoint = camera.WorldToScreen(point);
            return camera.IsOnScreen(point) && Shapes.Raycast(camera.GetRayThrough(new(screenPoint.X, screenPoint.Y)))?.Object == sign
                && !Walls.Town.HasWallBetween(camera.Object.Position, point);
        }) > 2;
    }

    [Fact]
    public void Next_button_after_a_lost_old_level_leads_to_the_level_after_it()
    {
        OpenHomeScreen();
        UnlockLevel(30);
        RunStarter.StartMission(9);
        RunStarter.ContinueAfterMission();
        StepSeconds(6);
        Assert.Equal((10, GameScreen.MissionInfo), (Run.LevelIndex, Screens.CurrentScreen));
    }

    [Fact]
    public void Leaving_a_race_does_not_unlock_the_level_with_its_number()
    {
        const int level = 12;
        OpenMap(level);
        Screens.TestRaceLevel = level - 1;
        RaceManager.StartTestRace();
        RaceManager.CurrentRace.EndRace();
        RunStarter.StartTappedMapLevel(level);
        Assert.Equal((level, GameScreen.MissionInfo), (Profile.MapProgress.HighestUnlockedLevel, Screens.CurrentScreen));
    }

    [Fact]
    public void Level_can_be_started_on_the_map_while_its_stars_cannot_be_read()
    {
        OpenHomeScreen();
        UnlockLevel(6);
        Profile.MapProgress.StarDatabase.DropTable<SQL_LevelStarCount>(); // simulates a disk that doesn't respond
        HomeScreen.OpenMissions();
        StepSeconds(2);
        Assert.NotEmpty(LoggedErrors);
        Assert.All(LoggedErrors, static error => Assert.Contains("Can't read the stars", error, StringComparison.Ordinal));
        LoggedErrors.Clear();
        RunStarter.StartTappedMapLevel(5);
        Assert.Equal(GameScreen.MissionInfo, Screens.CurrentScreen);
    }

    [Fact]
    public void Level_whose_run_never_ended_is_skipped()
    {
        const int level = 12;
        OpenMap(level);
        Levels.PlayedLevels.OnRunPrepared(level - 1);
        RunStarter.StartTappedMapLevel(level);
        Assert.Equal(level + 1, Profile.MapProgress.HighestUnlockedLevel);
        Assert.Equal((true, false), (Screens.HomeScreen.IsVisible, Screens.MapScreen.IsVisible));
    }

    [Fact]
    public void Tap_must_begin_and_end_on_the_same_sign()
    {
        OpenMap(12);
        Vector2 nextSignPosition = GetSignPosition(12), previousSignPosition = GetSignPosition(11);
        SceneObject sign = Map.FindVisibleSign(12)!;
        Vector3 normalScale = sign.LocalScale;

        Touch(TouchPhase.Began, nextSignPosition);
        Assert.True(sign.LocalScale.X < normalScale.X);
        Touch(TouchPhase.Ended, previousSignPosition);
        Touch(TouchPhase.Began, nextSignPosition);
        Touch(TouchPhase.Cancelled, nextSignPosition);
        Assert.Equal((normalScale, false, GameScreen.Map), (sign.LocalScale, Map.IsSignPressed, Screens.CurrentScreen));

        Tap(GetSignPosition(13)); // locked
        Assert.Equal(GameScreen.Map, Screens.CurrentScreen);
        Tap(nextSignPosition);
        Assert.Equal((11, GameScreen.MissionInfo), (Run.LevelIndex, Screens.CurrentScreen));
    }

    [Fact]
    public void Map_can_be_dragged_between_laps_but_not_to_locked_levels()
    {
        OpenMap(203);
        for (int i = 0; i < 20; i++) Swipe(new(320, 800), new(0, -500)); // moves forward
        Assert.True(IsReachable(Map.FindVisibleSign(203)!), "the player has left the highest unlocked level behind");
        for (int i = 0; i < 100 && LevelInView > 197; i++)
        {
            Swipe(new(320, 200), new(0, 500));
            StepSeconds(0.5);
        }
        Assert.InRange(LevelInView, 182, 197);
        Assert.NotNull(Map.FindVisibleSign(LevelInView));

        // A short tap doesn't move the map.
        StepSeconds(3);
        Vector3 cameraPosition = Town.CameraObject.Position;
        Tap(new(320, 900));
        StepSeconds(1);
        Assert.Equal(cameraPosition, Town.CameraObject.Position);
    }

    [Fact]
    public void Camera_never_looks_steeply_down_while_the_map_moves_back()
    {
        const float steepest = -0.4f;

        OpenMap(30);
        for (int i = 0; i < 6; i++)
        {
            Swipe(new(320, 200), new(0, 500));
            for (int frame = 0; frame < 60; frame++)
            {
                StepFrames();
                Assert.InRange(Town.CameraObject.Forward.Y, steepest, 0);
            }
        }
        Assert.InRange(LevelInView, 2, 29);
    }

    [Fact]
    public void Arrow_keys_and_mouse_wheel_move_from_level_to_level()
    {
        OpenMap(9);
        PressKey(Key.Down);      // shows the selected level
        PressKey(Key.Down);
        StepSeconds(1);
        Input.TurnMouseWheel(new(320, 480), -1);
        StepFrames();
        StepSeconds(1);
        PressKey(Key.Enter);
        Assert.Equal((6, GameScreen.MissionInfo), (Run.LevelIndex, Screens.CurrentScreen));
    }

    [Fact]
    public void Mouse_wheel_continues_from_the_dragged_position_of_the_map()
    {
        OpenMap(40);
        for (int i = 0; i < 10; i++) Swipe(new(320, 200), new(0, 500));
        StepSeconds(3);
        int levelInView = LevelInView;
        Assert.InRange(levelInView, 2, 35);
        Input.TurnMouseWheel(new(320, 480), 1);
        StepSeconds(3);
        Assert.Equal(levelInView, LevelInView);
    }

    [Theory]
    [InlineData(1, GameScreen.MissionInfo)] // a hint points at the first level
    [InlineData(9, GameScreen.Map)]
    public void First_enter_on_the_map_only_shows_the_selected_level_unless_a_hint_does(int level, GameScreen nextScreen)
    {
        OpenMap(level);
        PressKey(Key.Enter);
        StepSeconds(1);
        Assert.Equal(nextScreen, Screens.CurrentScreen);
        PressKey(Key.Enter);
        StepSeconds(1);
        Assert.Equal(level - 1, Run.LevelIndex);
    }

    [Fact]
    public void Key_cannot_start_a_level_before_the_map_has_reached_it()
    {
        OpenMap(300);
        for (int i = 0; i < 60; i++) PressKey(Key.Down);
        PressKey(Key.Enter);
        StepSeconds(0.2);
        Assert.Equal(GameScreen.Map, Screens.CurrentScreen);
        StepSeconds(8);
        PressKey(Key.Enter);
        StepSeconds(1);
        Assert.Equal((240, GameScreen.MissionInfo), (Run.LevelIndex, Screens.CurrentScreen));
    }

    [Fact]
    public void Dialog_over_the_map_blocks_taps_and_swipes()
    {
        OpenMap(12);
        Vector3 cameraPosition = Town.CameraObject.Position;
        Vector2 signPosition = GetSignPosition(12);
        Touch(TouchPhase.Began, signPosition);
        Screens.NoInternetDialog.Show();
        Touch(TouchPhase.Ended, signPosition);
        Assert.False(Map.IsSignPressed);
        StepSeconds(0.5);
        Tap(signPosition);
        for (int i = 0; i < 10; i++) Swipe(new(320, 200), new(0, 500));
        Assert.Equal((GameScreen.Map, cameraPosition), (Screens.CurrentScreen, Town.CameraObject.Position));

        PressKey(Key.Back);
        StepSeconds(1.5);
        Tap(GetSignPosition(12));
        Assert.Equal(GameScreen.MissionInfo, Screens.CurrentScreen);
    }

    [Fact]
    public void Map_opens_at_an_unlocked_level_although_a_higher_one_was_selected()
    {
        OpenHomeScreen();
        UnlockLevel(5);
        Profile.MapProgress.LastChosenLevel = 50;
        HomeScreen.OpenMissions();
        StepSeconds(2);
        Tap(GetSignPosition(5));
        Assert.Equal((4, GameScreen.MissionInfo), (Run.LevelIndex, Screens.CurrentScreen));
    }
}

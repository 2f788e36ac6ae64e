using System.Numerics;
using Engine;
using Game;
using Tests.Run;

namespace Tests.Town;

/// <summary>Checks the camera behind a hero on a street without a town.</summary>
public sealed class CameraTests : TestGame
{
    private readonly SceneObject heroModel, cameraObject;
    private Game.Run run = null!;

    public CameraTests() => (heroModel, cameraObject) = (new("Runner"), new("Eye"));

    private FollowCamera PlaceCameraBehindHero(string streetPoints, int waypoint)
    {
        Streets.Create(streetPoints);
        GameTables.Load();
        PelloranGame game = new();
        game.Hero.Load();
        RunnerPath heroPath = game.Hero.Path;
        heroPath.EnterStreetInDirection(0, waypoint, false);
        heroPath.MoveAlongStreet(5);
        heroModel.Position = cameraObject.Position = heroPath.GetWaypoint(0, waypoint);
        GameIntro.IsOver = true;
        var camera = new FollowCamera(cameraObject) { HeroModel = heroModel };
        run = game.Run;
        run.Start(hasMissionDialog: false);
        run.Robbery.End();
        camera.PlaceBehind(heroModel);
        StepFrames();
        return camera;
    }

    [Fact]
    public void Camera_settles_one_unit_behind_the_hero_and_looks_over_his_head()
    {
        FollowCamera camera = PlaceCameraBehindHero("0,0 0,5 0,10 0,15 0,20", 1);
        run.Lanes.LaneChange.PlaceInLane(1);
        heroModel.Position += WorldSpace.Right;
        for (int i = 0; i < 300; i++) camera.Update(run);

        AssertNear(heroModel.Position + new Vector3(0, 0.765f, -1), cameraObject.Position, 1e-3f);
        float expectedPitch = MathF.Atan((0.765f - 0.72f) / 1) / WorldSpace.RadiansPerDegree;
        Assert.Equal(expectedPitch, cameraObject.EulerAngles.X, 0.1f);
        Assert.Equal(0, MathF.Sin(cameraObject.EulerAngles.Y * WorldSpace.RadiansPerDegree), 0.01f);
    }

    // If a street bends to the right, the camera turns by 3 degrees per frame at most. If it bends to the left, it turns at once.
    [Theory]
    [InlineData(4)]
    [InlineData(-4)]
    public void Camera_turns_slowly_to_the_right_and_quickly_to_the_left(float bend)
    {
        FollowCamera camera = PlaceCameraBehindHero($"0,0 0,5 {bend},6 {2 * bend},7 {3 * bend},8 {4 * bend},9", 1);
        const float smoothingFactor = 0.04f;
        camera.Update(run);
        if (bend < 0)
        {
            Assert.InRange(camera.TurnToStreetDegrees, -90 * smoothingFactor, -20 * smoothingFactor);
            return;
        }
        Assert.Equal(3 * smoothingFactor, camera.TurnToStreetDegrees, 1e-4f);
        camera.Update(run);
        Assert.Equal(6 * smoothingFactor, camera.TurnToStreetDegrees, 1e-4f);
    }
}

/// <summary>Checks the camera in the real town.</summary>
public sealed class CameraInTownTests : TownGame
{
    [Fact]
    public void Intro_flight_has_an_even_speed_and_passes_through_nothing()
    {
        OpenScene("Game");
        StepFrames(3);
        var walls = Walls.Town;
        Vector3 lastPosition = Town.CameraObject.Position;
        StepFrames();
        while (!GameIntro.IsOver)
        {
            Vector3 position = Town.CameraObject.Position;
            // The camera flies 2.5 units per second. The tolerance allows for a bend that is too small to see.
            Assert.Equal(2.5f / 60, Vector3.Distance(lastPosition, position), 0.0005f);
            Assert.False(walls.HasWallBetween(lastPosition, position), $"something stands at {position}");
            foreach (Vector3 direction in new[] { WorldSpace.Forward, WorldSpace.Right, -WorldSpace.Right, WorldSpace.Up })
                Assert.False(walls.HasWallBetween(position, position + direction * 0.15f), $"it passes too closely at {position}");
            lastPosition = position;
            StepFrames();
        }
    }

    [Fact]
    public void Camera_moves_behind_the_hero_and_rises_during_the_robbery()
    {
        OpenHomeScreen();
        GameIntro introTarget = Scene.Find("CamIntroTarget")!.Get<GameIntro>()!;
        Vector3 firstPosition = introTarget.Object.Position;
        StepSeconds(1);
        Assert.Equal((firstPosition, 0.6f), (introTarget.Object.Position, Town.CameraObject.Position.Y));

        RunStarter.StartChase();
        while (!Run.Robbery.IsCameraFollowing) StepFrames();
        StepSeconds(0.25);
        Assert.Equal(0.7f, Town.CameraObject.Position.Y, 0.01f);
        while (!Run.Robbery.IsOver) StepFrames();
        Assert.Equal(0.8f, Town.CameraObject.Position.Y, 0.01f);
        Assert.Equal(3, introTarget.RobberyPathPointIndex);
        AssertNear(new(0.72f, 0.052f, -68.788f), introTarget.Object.Position, 0.05f);

        Town.ResetHomeSquare(Run);
        Assert.Equal((0, firstPosition), (introTarget.RobberyPathPointIndex, introTarget.Object.Position));
    }

    [Theory]
    [InlineData(16 / 9f, 2 / 3f)]
    [InlineData(2 / 3f, 16 / 9f)]
    public void Hero_stays_in_view_when_the_window_changes_while_the_panel_of_the_home_screen_is_hidden(float aspectBefore, float aspectAfter)
    {
        Screen.FitToWindow(aspectBefore);
        OpenHomeScreen();
        Screens.HomeScreen.Hide();
        Screen.FitToWindow(aspectAfter);
        StepSeconds(1.5);

        Vector3 feet = Camera.Main!.WorldToScreen(Hero.Model.Position);
        Vector3 head = Camera.Main.WorldToScreen(Hero.Model.Position + new Vector3(0, 0.487f, 0));
        Assert.InRange(feet.X, 0.05f * Screen.Width, 0.95f * Screen.Width + Screen.SideMargin);
        Assert.InRange(head.Y, feet.Y, Screen.Height);
        Assert.Equal(aspectAfter > 1, (head.Y - feet.Y) / Screen.Height > 0.55f); // only a wide window shows the hero from close by
    }

    [Theory]
    [InlineData(9 / 21f)]
    [InlineData(9 / 16f)]
    [InlineData(2 / 3f)]
    public void Hero_is_in_the_picture_during_the_robbery(float aspectRatio)
    {
        OpenHomeScreen();
        Screen.FitToWindow(aspectRatio);
        RunStarter.StartChase();
        while (!Run.Robbery.IsOver)
        {
            StepFrames();
            Vector3 arm = Hero.Model.Position + new Vector3(0.12f, 0.3f, 0);
            Assert.InRange(Camera.Main!.WorldToScreen(arm).X, 0, Screen.Width);
        }
    }

    [Fact]
    public void Companion_never_hides_the_hero()
    {
        OpenHomeScreen();
        RunStarter.StartChase();
        while (!Run.Robbery.IsBagSnatched) StepFrames();
        StepSeconds(0.3f);
        while (!Run.Robbery.IsOver)
        {
            StepFrames();
            Vector3 cameraPosition = Town.CameraObject.Position, toHero = Hero.Model.Position - cameraPosition, toCompanion = Town.Companion.Model!.Position - cameraPosition;
            float angle = (toHero with { Y = 0 }).GetAngleDegreesTo(toCompanion with { Y = 0 });
            Assert.True(toCompanion.Length() > toHero.Length() || angle > 8, $"only {angle} degrees lie between them");
        }
    }

    // The camera looks down while the hero slides, and follows him into another lane.
    [Theory]
    [InlineData(Key.Down, 0.4)]
    [InlineData(Key.Left, 0.1)]
    public void Camera_keeps_still_during_a_pause(Key key, double secondsBeforePause)
    {
        OpenHomeScreen();
        StartRun();
        PressKey(key);
        StepSeconds(secondsBeforePause);
        PressKey(Key.Back);
        Assert.Equal(GameScreen.Pause, Screens.CurrentScreen);
        SceneObject camera = Town.CameraObject;
        (Vector3, Quaternion, float) before = (camera.Position, camera.Rotation, Camera.Main!.FieldOfView);
        StepSeconds(1);
        Assert.Equal(before, (camera.Position, camera.Rotation, Camera.Main.FieldOfView));
    }

    // At the end of the robbery in the first lessons, the camera follows the hero and rises for half a second.
    [Fact]
    public void Camera_finishes_its_rise_during_a_pause_in_the_robbery_and_keeps_the_hero_in_view()
    {
        OpenHomeScreen();
        RunStarter.StartMission(Lesson.ThrowLevelIndex);
        RunStarter.StartMissionAfterDialog();
        while (!Run.Robbery.IsCameraFollowing) StepFrames();
        PressKey(Key.Back);
        StepSeconds(1);
        Assert.Equal(GameScreen.Pause, Screens.CurrentScreen);
        Assert.Equal(0.8f, Town.CameraObject.Position.Y, 0.001f);
        Assert.True(Town.Camera.IsOnScreen(Hero.Model.Position));
    }

    [Theory]
    [InlineData(null)] // a chase with several catches
    [InlineData(Lesson.CatchRobberLevelIndex)]
    public void Hero_and_camera_never_jump_from_the_start_of_a_run_to_its_end(int? level)
    {
        SystemTime.Now += TimeSpan.FromSeconds(1); // gives the game random numbers with which the simulated player wins the lesson
        OpenHomeScreen();
        if (level is { } lesson) RunStarter.StartMission(lesson);
        else RunStarter.StartChase();
        var bot = new SkilledBot(Game, 1);
        StepFrames(3);
        for (int frame = 0; frame < 13000 && Screens.CurrentScreen != GameScreen.MissionWon; frame++)
        {
            Vector3 heroBefore = Hero.Model.Position;
            Vector3 cameraBefore = Town.CameraObject.Position;
            if (Run.IsChase) ProtectHero();
            if (frame % 1500 == 1400 && Run.IsChase) RobberEnergy = 0.03f;
            bot.PlayFrame();
            StepFrames();
            string moment = $"in frame {frame}, {Run.Phase}, on {Hero.Path.CurrentStreetIndex}";
            Assert.True(Vector3.Distance(heroBefore, Hero.Model.Position) < 0.16f, $"the hero jumps {moment}");
            Assert.True(Vector3.Distance(cameraBefore, Town.CameraObject.Position) < 0.25f, $"the camera jumps {moment}");
        }
    }

    // 6.2 is the highest speed of a chase, at which the camera is most likely to touch the corners of alleys. A part of the wall is then missing in the picture.
    [Theory]
    [InlineData(60, 3.5f)]
    [InlineData(60, 6.2f)]
    [InlineData(12, 3.5f)]
    public void No_house_hides_the_hero_or_touches_the_camera_on_any_street_or_junction(int framesPerSecond, float heroSpeed)
    {
        OpenHomeScreen();
        StartRun();
        var walls = Walls.Town;
        Assert.True(walls.HasWallBetween(new(0.7f, 0.5f, -50), new(4, 0.5f, -50)));

        var faults = new List<string>();
        for (int street = 0; street < StreetMap.Town.StreetLines.Length; street++)
            foreach (bool isReversed in new[] { false, true })
                foreach (Side side in StreetMap.Sides)
                    if (street != StreetMap.IntroPathIndex && Hero.Path.GetNextStreetIndex(street, isReversed, side) is >= 0 and var nextStreet)
                    {
                        RunFromMiddleOfStreet(street, isReversed, side);
                        if (Hero.Path.CurrentStreetIndex != nextStreet) faults.Add($"from {street} to {Hero.Path.CurrentStreetIndex}, not {nextStreet}");
                    }
        Assert.True(faults.Count == 0, string.Join("; ", faults));

        void RunFromMiddleOfStreet(int street, bool isReversed, Side side)
        {
            Game.StartMissionWithoutDialog(PlainLevel);
            RunnerPath heroPath = Hero.Path;
            heroPath.SetStart(street, heroPath.WaypointCounts[street] / 2 - (isReversed ? 0 : 1));
            Run.PlaceHeroAtStart();
            Run.Route.UpdateNextStreetIndices();
            Town.CameraControl.FollowCamera!.PlaceBehind(Hero.Model);
            Run.Speed.SetMissionSpeed(heroSpeed);
            // Use the lane on the inner side of the junction, where the houses are nearest.
            if (street < StreetMap.FirstAlleyIndex)
                Run.Lanes.LaneChange.PlaceInLane(side switch { Side.Left => Lane.Left, Side.Right => Lane.Right, _ => Lane.Middle });

            bool turnRequested = side == Side.Straight;
            for (int frame = 0; heroPath.CurrentStreetIndex == street || heroPath.IsInJunction || heroPath.DistanceOnStreet < 5; frame++)
            {
                if (!turnRequested && Run.Route.CanTurn)
                {
                    Input.ReleaseKey(side == Side.Left ? Key.Left : Key.Right);
                    turnRequested = true;
                }
                Frame.Step(1f / framesPerSecond);
                Vector3 cameraPosition = Town.CameraObject.Position, feet = Hero.Model.Position;
                if (walls.HasWallBetween(cameraPosition, feet + WorldSpace.Up * 0.4f) || walls.HasWallBetween(cameraPosition, feet + WorldSpace.Up * 0.25f))
                {
                    faults.Add($"the hero is hidden on {heroPath.CurrentStreetIndex} near {feet}");
                    return;
                }
                Vector3 beside = 0.1f * Town.CameraObject.Right;
                if (walls.HasWallBetween(cameraPosition - beside, cameraPosition + beside))
                {
                    faults.Add($"the camera touches a wall on {heroPath.CurrentStreetIndex} near {cameraPosition}");
                    return;
                }
                if (frame < 60 * 60 && !Run.IsOver) continue;
                faults.Add($"the hero does not leave street {street}");
                return;
            }
        }
    }
}

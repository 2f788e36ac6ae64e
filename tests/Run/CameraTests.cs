using System.Numerics;
using Engine;
using Game;
using Keys = Engine.Key;

namespace Tests.Run;

/// <summary>Checks the camera behind a hero on a street without a town.</summary>
public sealed class CameraTests : TestGame
{
    private readonly SceneObject runner, eye;

    public CameraTests() => (runner, eye) = (new("Runner"), new("Eye"));

    private CamFollow Behind(string street, int waypoint)
    {
        QEL_PathInfo p = Streets.Create(street);
        p.PathInitWithParam(0, waypoint, false);
        p.fDistFrmStrtPnt = 5;
        runner.Position = eye.Position = p.GetWaypoint(0, waypoint);
        GameIntro.bIntroOver = QEL_Hero.bStrtButton = QEL_Hero.bRobbingSceneFinished = true;
        var camera = new CamFollow(eye) { camTarget = runner, pHero = new QEL_Hero { PlayerObj = p } };
        camera.PlaceBehind(runner);
        Step();
        return camera;
    }

    [Fact]
    public void Camera_settles_one_unit_behind_the_hero_and_looks_over_his_head()
    {
        CamFollow camera = Behind("0,0 0,5 0,10 0,15 0,20", 1);
        camera.pHero.offset_Laneoffset = 1;
        runner.Position += WorldSpace.Right;
        for (int i = 0; i < 300; i++) camera._LateUpdate();

        Assert.True(Vector3.Distance(runner.Position + new Vector3(0, 0.765f, -1), eye.Position) < 1e-3f, $"{eye.Position}");
        float down = MathF.Atan((0.765f - 0.72f) / 1) / WorldSpace.RadiansPerDegree;
        Assert.Equal(down, eye.Angles.X, 0.1f);
        Assert.Equal(0, MathF.Sin(eye.Angles.Y * WorldSpace.RadiansPerDegree), 0.01f);
    }

    // If a street bends to the right, the camera turns by 3 degrees per frame at most. If it bends to the left, it turns at once.
    [Theory]
    [InlineData(4)]
    [InlineData(-4)]
    public void Camera_turns_slowly_to_the_right_and_quickly_to_the_left(float bend)
    {
        CamFollow camera = Behind($"0,0 0,5 {bend},6 {2 * bend},7 {3 * bend},8 {4 * bend},9", 1);
        camera._LateUpdate();
        float wanted = camera.fAngleNeedtoRotate;
        Assert.Equal(0.04f * wanted, camera.fAvgAngleToRotate, 1e-4f);
        if (bend < 0)
        {
            Assert.True(wanted < -20, $"{wanted}");
            return;
        }
        Assert.Equal(3, wanted);
        camera._LateUpdate();
        Assert.Equal(3.12f, camera.fAngleNeedtoRotate, 1e-4f);
    }
}

/// <summary>Checks the cameras that the game offers besides its own.</summary>
public sealed class OtherCameraTests : TestGame
{
    [Fact]
    public void Smooth_camera_comes_to_rest_behind_its_target_and_looks_at_it()
    {
        var target = new SceneObject("Target") { Position = new(5, 1, 2), Angles = new(0, 90, 0) };
        SmoothFollow2 camera = Add<SmoothFollow2>();
        camera.target = target;
        StepSeconds(5);
        Assert.True(Vector3.Distance(new(2, 4, 2), camera.Object.Position) < 0.01f, $"{camera.Object.Position}");
        Assert.True(Vector3.Distance((target.Position - camera.Object.Position).Normalized(), camera.Object.Forward) < 0.01f);
    }

    // The hero has run east along z = 0, in the right lane. Each step of his trail is half a unit long.
    [Fact]
    public void Trail_camera_follows_the_heros_steps_and_forgets_the_old_ones()
    {
        QEL_Hero hero = new SceneObject("Hero") { Tag = "Player" }.Add<QEL_Hero>();
        Errors.Clear(); // the hero reports errors without a town
        hero.IsEnabled = false;
        (hero.PlayerObj, hero.offset_Laneoffset, hero.nextExpectedPos) = (Streets.Create("0,0 10,0 20,0"), 0.4f, new(10, 0, -0.4f));
        for (int i = 0; i <= 20; i++)
            QEL_Hero.pQelCamPos.Add(new(new(i * 0.5f, 0, 0), default, 0.5f, 0, 1, default, Vector3.Zero, WorldSpace.Right, default, false, 0));
        GameIntro.bIntroOver = QEL_Hero.bStrtButton = QEL_Hero.bRobbingSceneFinished = true;

        QEL_CamFollow camera = Add<QEL_CamFollow>();
        StepSeconds(1);
        Assert.Equal(new(8.5f, 0, -0.4f), camera.CamPos);
        Assert.Equal(0.65f, camera.Object.Position.Y, 0.01f);
        Assert.True(Vector3.Distance(camera.CamPos, QEL_CamFollow.CamCurPos) < 0.5f, $"{QEL_CamFollow.CamCurPos}");
        Assert.Equal(4, QEL_Hero.pQelCamPos.Count);
    }
}

/// <summary>Checks the camera in the real town.</summary>
public sealed class CameraInTownTests : TownGame
{
    [Fact]
    public void Intro_flight_has_an_even_speed_and_passes_through_nothing()
    {
        Open("Game");
        Step(3);
        var walls = Walls.OfTown;
        Vector3 last = Hero._MainCam.Position;
        Step();
        while (!GameIntro.bIntroOver)
        {
            Vector3 now = Hero._MainCam.Position;
            // The camera flies 2.5 units per second. The tolerance allows for a bend that is too small to see.
            Assert.Equal(2.5f / 60, Vector3.Distance(last, now), 0.0005f);
            Assert.False(walls.Between(last, now), $"something stands at {now}");
            foreach (Vector3 beside in new[] { WorldSpace.Forward, WorldSpace.Right, -WorldSpace.Right, WorldSpace.Up })
                Assert.False(walls.Between(now, now + beside * 0.15f), $"it passes too closely at {now}");
            last = now;
            Step();
        }
    }

    [Fact]
    public void Camera_moves_behind_the_hero_and_rises_during_the_robbery()
    {
        OpenHomeScreen();
        GameIntro point = Scene.Find("CamIntroTarget")!.Get<GameIntro>()!;
        Vector3 first = point.Object.Position;
        StepSeconds(1);
        Assert.Equal((first, 0.6f), (point.Object.Position, Hero._MainCam.Position.Y));

        QEL_Hero.bCamStartFollow = true;
        StepSeconds(0.25);
        Assert.Equal(0.7f, Hero._MainCam.Position.Y, 0.01f);
        StepSeconds(2);
        Assert.Equal((3, 0.8f), (point.currentCamJointIdx, Hero._MainCam.Position.Y));
        Assert.True(Vector3.Distance(new(0.72f, 0.052f, -68.788f), point.Object.Position) < 0.05f);

        Hero.Chase_RobbScene_DataSel();
        Assert.Equal((0, first), (point.currentCamJointIdx, point.Object.Position));
    }

    [Theory]
    [InlineData(16 / 9f, 2 / 3f)]
    [InlineData(2 / 3f, 16 / 9f)]
    public void Hero_stays_in_view_when_the_window_changes_while_the_panel_of_the_home_screen_is_hidden(float before, float after)
    {
        Screen.FitToWindow(before);
        OpenHomeScreen();
        QEL_GameView.HomeScreenCanvas.IsActive = false;
        Screen.FitToWindow(after);
        StepSeconds(1.5);

        Vector3 feet = Camera.Main!.WorldToScreen(Hero.player.Position);
        Vector3 head = Camera.Main.WorldToScreen(Hero.player.Position + new Vector3(0, 0.487f, 0));
        Assert.InRange(feet.X, 0.05f * Screen.Width, 0.95f * Screen.Width + Screen.SideMargin);
        Assert.InRange(head.Y, feet.Y, Screen.Height);
        Assert.Equal(after > 1, (head.Y - feet.Y) / Screen.Height > 0.55f); // only a wide window shows the hero from close by
    }

    [Fact]
    public void Victim_of_the_robbery_never_hides_the_hero()
    {
        OpenHomeScreen();
        QEL_GameView.Chase_ButtonEvents();
        while (!QEL_Hero.bBagInHeroinHand) Step();
        StepSeconds(0.3f);
        while (!QEL_Hero.bRobbingSceneFinished)
        {
            Step();
            Vector3 eye = Hero._MainCam.Position, hero = Hero.player.Position - eye, victim = Hero.Heroine!.Position - eye;
            float apart = (hero with { Y = 0 }).AngleTo(victim with { Y = 0 });
            Assert.True(victim.Length() > hero.Length() || apart > 8, $"only {apart} degrees lie between them");
        }
    }

    [Theory]
    [InlineData(null)] // a chase with several catches
    [InlineData(Lesson.CatchRobber)]
    public void Hero_and_camera_never_jump_from_the_start_of_a_run_to_its_end(int? level)
    {
        OpenHomeScreen();
        QEL_GameView.HomeScreenCanvas.IsActive = false;
        Hero.sysRandom = new(1);
        if (level is { } lesson) QEL_GameView.mission_ButtonEvents(lesson);
        else QEL_GameView.Chase_ButtonEvents();
        var player = new SkilledBot(Hero, 1);
        Step(3);
        for (int frame = 0; frame < 13000 && QEL_GameView.CurrentScreen != ScreenModes.Screen_MissionCompleted; frame++)
        {
            (Vector3 hero, Vector3 eye) = (Hero.player.Position, Hero._MainCam.Position);
            if (Hero.IsInChase) (Hero.bInvisibleMode, Hero.PlayerObj.nEnergyMeter) = (true, 1);
            if (frame % 1500 == 1400 && QEL_AIPlayer.AI_PlayerObj is { } robber) robber.nEnergyMeter = 0.03f;
            player.PlayFrame();
            Step();
            string when = $"in frame {frame}, {Hero.Phase}, on {Hero.PlayerObj.currentPathIndex}";
            Assert.True(Vector3.Distance(hero, Hero.player.Position) < 0.16f, $"the hero jumps {when}");
            Assert.True(Vector3.Distance(eye, Hero._MainCam.Position) < 0.25f, $"the camera jumps {when}");
        }
    }

    [Theory]
    [InlineData(60)]
    [InlineData(12)]
    public void No_house_hides_the_hero_from_the_camera_on_any_street_or_junction(int framesPerSecond)
    {
        OpenHomeScreen();
        StartRun();
        var walls = Walls.OfTown;
        Assert.True(walls.Between(new(0.7f, 0.5f, -50), new(4, 0.5f, -50)));

        QEL_PathInfo p = Hero.PlayerObj;
        var wrong = new List<string>();
        for (int street = 0; street < p.StreetCount; street++)
            foreach (bool back in new[] { false, true })
                for (int side = 0; side < 3; side++)
                    if (street != StreetMap.IntroPathIndex && p.getAdjPathID(street, back, side) is >= 0 and var next)
                    {
                        RunFromTheMiddleOf(street, back, side);
                        if (p.currentPathIndex != next) wrong.Add($"from {street} to {p.currentPathIndex}, not {next}");
                    }
        Assert.True(wrong.Count == 0, string.Join("; ", wrong));

        void RunFromTheMiddleOf(int street, bool back, int side)
        {
            Hero.setLevelData(Hero.nMissionID);
            (p.nGameStrtPath, p.nGameStrtPoint) = (street, p.pointCount[street] / 2 - (back ? 0 : 1));
            Hero.PlaceHeroAtStart();
            Hero.nHeroAdjPath = [.. Enumerable.Range(0, 3).Select(way => p.getAdjPathID(street, back, way))];
            Hero.pQelCamControl.pCamFollow!.PlaceBehind(Hero.player);
            // Use the lane on the inner side of the junction, where the houses are nearest.
            if (street < QEL_Constants.singleLanePathStartID)
                Hero.fprevOffet = Hero.offset_Laneoffset = Hero.fDestinationLaneOffset = side switch { 1 => -0.4f, 2 => 0.4f, _ => 0 };

            bool requested = side == 0;
            for (int frame = 0; p.currentPathIndex == street || p.bMovingFinishdInPath || p.fDistFrmStrtPnt < 5; frame++)
            {
                if (!requested && Hero.bTurning)
                {
                    Input.ReleaseKey(side == 1 ? Keys.Left : Keys.Right);
                    requested = true;
                }
                Frame.Step(1f / framesPerSecond);
                Vector3 eye = Hero._MainCam.Position, feet = Hero.player.Position;
                if (walls.Between(eye, feet + WorldSpace.Up * 0.4f) || walls.Between(eye, feet + WorldSpace.Up * 0.25f))
                {
                    wrong.Add($"the hero is hidden on {p.currentPathIndex} near {feet}");
                    return;
                }
                if (frame < 60 * 60 && !QEL_Hero.bGameOver) continue;
                wrong.Add($"the hero does not leave street {street}");
                return;
            }
        }
    }
}

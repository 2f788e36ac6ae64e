using System.Numerics;
using Engine;
using Game;
using Keys = Engine.Key;

namespace Tests.Run;

/// <summary>The camera behind a hero who stands on a street without a town.</summary>
public sealed class CameraTests : TestGame
{
    private readonly SceneObject runner, eye;

    public CameraTests() => (runner, eye) = (new("Runner"), new("Eye"));

    private CamFollow Behind(string street, int waypoint)
    {
        QEL_PathInfo p = Streets.Lay(street);
        p.PathInitWithParam(0, waypoint, false);
        p.fDistFrmStrtPnt = 5;
        runner.Position = eye.Position = p.Waypoint(0, waypoint);
        GameIntro.bIntroOver = QEL_Hero.bStrtButton = QEL_Hero.bRobbingSceneFinished = true;
        var camera = new CamFollow(eye) { camTarget = runner, pHero = new QEL_Hero { PlayerObj = p } };
        camera.StandBehind(runner);
        return camera;
    }

    [Fact]
    public void It_settles_one_unit_behind_him_and_looks_over_his_head()
    {
        CamFollow camera = Behind("0,0 0,5 0,10 0,15 0,20", 1);
        camera.pHero.offset_Laneoffset = 1;
        runner.Position += Space.Right;
        for (int i = 0; i < 300; i++) camera._LateUpdate();

        Assert.True(Vector3.Distance(runner.Position + new Vector3(0, 0.765f, -1), eye.Position) < 1e-3f, $"{eye.Position}");
        float down = MathF.Atan((0.765f - 0.72f) / 1) / Space.RadiansPerDegree;
        Assert.Equal(down, eye.Angles.X, 0.1f);
        Assert.Equal(0, MathF.Sin(eye.Angles.Y * Space.RadiansPerDegree), 0.01f);
    }

    // A street that bends to the right is turned to by 3 degrees a frame at most, one to the left at once.
    [Theory]
    [InlineData(4)]
    [InlineData(-4)]
    public void It_turns_softly_to_the_right_and_quickly_to_the_left(float bend)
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

/// <summary>The camera in the real town.</summary>
public sealed class CameraInTownTests : TownGame
{
    [Fact]
    public void The_first_flight_is_even_and_goes_through_nothing()
    {
        SceneLoad town = Scene.Load("Game");
        while (!town.Done) MainThread.RunPosted();
        Step(3);
        var walls = new Walls(Scene.Find("Terrian")!);
        Vector3 last = Hero._MainCam.Position;
        Step();
        while (!GameIntro.bIntroOver)
        {
            Vector3 now = Hero._MainCam.Position;
            // 2.5 units a second; the line has a bend too small to see.
            Assert.Equal(2.5f / 60, Vector3.Distance(last, now), 0.0005f);
            Assert.False(walls.Between(last, now), $"something stands at {now}");
            foreach (Vector3 beside in new[] { Space.Ahead, Space.Right, -Space.Right, Space.Up })
                Assert.False(walls.Between(now, now + beside * 0.15f), $"it passes too closely at {now}");
            last = now;
            Step();
        }
    }

    [Fact]
    public void No_house_comes_between_camera_and_hero_on_any_street_or_corner()
    {
        ComeHome();
        SetOff();
        var walls = new Walls(Scene.Find("Terrian")!);
        Assert.True(walls.Between(new(0.7f, 0.5f, -50), new(4, 0.5f, -50)));

        QEL_PathInfo p = Hero.PlayerObj;
        var wrong = new List<string>();
        for (int street = 0; street < p.PathCount; street++)
            foreach (bool back in new[] { false, true })
                for (int side = 0; side < 3; side++)
                    if (street != StreetMap.IntroPath && p.getAdjPathID(street, back, side) is >= 0 and var next)
                    {
                        RunFromTheMiddleOf(street, back, side);
                        if (p.currentPathIndex != next) wrong.Add($"from {street} to {p.currentPathIndex}, not {next}");
                    }
        Assert.True(wrong.Count == 0, string.Join("; ", wrong));

        void RunFromTheMiddleOf(int street, bool back, int side)
        {
            Hero.setLevelData(Hero.nMissionID);
            (p.nGameStrtPath, p.nGameStrtPoint) = (street, p.pointCount[street] / 2 - (back ? 0 : 1));
            Hero.standAtStart();
            Hero.nHeroAdjPath = [.. Enumerable.Range(0, 3).Select(way => p.getAdjPathID(street, back, way))];
            Hero.pQelCamControl.pCamFollow!.StandBehind(Hero.player);
            // The lane on the inner side of the corner, where the houses are nearest.
            if (street < QEL_Constants.singleLanePathStartID)
                Hero.fprevOffet = Hero.offset_Laneoffset = Hero.fDestinationLaneOffset = side switch { 1 => -0.4f, 2 => 0.4f, _ => 0 };

            bool asked = side == 0;
            for (int frame = 0; p.currentPathIndex == street || p.bMovingFinishdInPath || p.fDistFrmStrtPnt < 5; frame++)
            {
                if (!asked && Hero.bTurning)
                {
                    Input.Release(side == 1 ? Keys.Left : Keys.Right);
                    asked = true;
                }
                Step();
                Vector3 eye = Hero._MainCam.Position, feet = Hero.player.Position;
                if (walls.Between(eye, feet + Space.Up * 0.4f) || walls.Between(eye, feet + Space.Up * 0.25f))
                {
                    wrong.Add($"he is hidden on {p.currentPathIndex} near {feet}");
                    return;
                }
                if (frame < 60 * 60 && !QEL_Hero.bGameOver) continue;
                wrong.Add($"he does not get on from {street}");
                return;
            }
        }
    }
}

using System.Numerics;
using Engine;
using Game;
using Tests.Run;

namespace Tests.Given;

/// <summary>Checks the cameras that only programs with the old names use.</summary>
public sealed class CameraTests : TestGame
{
    [Fact]
    public void Smooth_camera_comes_to_rest_behind_its_target_and_looks_at_it()
    {
        var target = new SceneObject("Target") { Position = new(5, 1, 2), EulerAngles = new(0, 90, 0) };
        SmoothFollow2 camera = CreateComponent<SmoothFollow2>();
        camera.target = target;
        StepSeconds(5);
        AssertNear(new(2, 4, 2), camera.Object.Position, 0.01f);
        AssertNear((target.Position - camera.Object.Position).Normalized(), camera.Object.Forward, 0.01f);
    }

    // The hero has run east along z = 0, in the right lane. Each step of his trail is half a unit long.
    [Fact]
    public void Trail_camera_follows_the_heros_steps_and_forgets_the_old_ones()
    {
        PelloranGame game = new SceneObject("Hero") { Tag = "Player" }.Add<PelloranGame>();
        LoggedErrors.Clear(); // the hero reports errors without a town
        game.IsEnabled = false;
        game.HeroPathState = Streets.Create("0,0 10,0 20,0");
        game.Run.Lanes.LaneChange.PlaceInLane(0.4f);
        game.nextExpectedPos = new(10, 0, -0.4f);
        for (int i = 0; i <= 20; i++)
            PelloranGame.pQelCamPos.Add(new(new(i * 0.5f, 0, 0), default, 0.5f, 0, 1, default, Vector3.Zero, WorldSpace.Right, default, false, 0));
        GameIntro.IsOver = true;
        game.Run.Start(hasMissionDialog: false);
        game.Run.Robbery.End();

        QEL_CamFollow camera = CreateComponent<QEL_CamFollow>();
        StepSeconds(1);
        Assert.Equal(new(8.5f, 0, -0.4f), camera.CamPos);
        Assert.Equal(0.65f, camera.Object.Position.Y, 0.01f);
        AssertNear(camera.CamPos, QEL_CamFollow.CamCurPos, 0.5f);
        Assert.Equal(4, PelloranGame.pQelCamPos.Count);
    }
}

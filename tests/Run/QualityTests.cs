using System.Numerics;
using Engine;
using Game;

namespace Tests.Run;

public sealed class QualityTests : TownGame
{
    // Mode before, average of the run, minutes in that mode, mode after.
    [Theory]
    [InlineData(0, 60, 0, 0)]
    [InlineData(0, 58.5, 0, 1)]
    [InlineData(0, 45, 0, 1)]
    [InlineData(0, 44.9, 0, 2)]
    [InlineData(1, 53, 0, 1)]
    [InlineData(1, 52, 0, 2)]
    [InlineData(1, 60, 2.9, 1)]
    [InlineData(1, 60, 3.1, 0)]
    [InlineData(2, 60, 2.9, 2)]
    [InlineData(2, 60, 3.1, 1)]
    public void A_run_changes_the_quality_down_at_once_and_up_after_three_minutes(int before, double fps, double minutes, int after) =>
        Assert.Equal((Game3dModelUsageMode)after, QEL_Hero.QualityAfter((Game3dModelUsageMode)before, (float)fps, (float)minutes * 60));

    [Fact]
    public void A_run_of_under_a_second_says_nothing()
    {
        ComeHome();
        (Hero.nTotFps, Hero.nTotSec) = (0, 0);
        Hero.FpsBased3dModelUsage_Calc();
        Assert.Equal((int)Game3dModelUsageMode.High, Hero.n3dModelUsageMode);
    }

    [Fact]
    public void Another_quality_begins_with_the_next_run()
    {
        ComeHome();
        SetOff();
        StepSeconds(3);
        (Hero.nTotFps, Hero.nTotSec) = (800, 20);
        QEL_Hero.bGameOver = true;
        (Vector3 hero, Vector3 eye, int quality) = (Hero.player.Position, Hero._MainCam.Position, Surroundings.Quality);
        QEL_GameView.setScreenMode((int)ScreenModes.Screen_GameOverScreen);
        Step();
        Assert.Equal((hero, quality), (Hero.player.Position, Surroundings.Quality));
        Assert.True(Vector3.Distance(eye, Hero._MainCam.Position) < 0.1f, "the camera leaves him");

        Hero.setLevelData(5);
        Assert.Equal((2, 17f), (Surroundings.Quality, Hero.MainCam_Component.Far));
    }

    // Frames of the first second on the home screen, thresholds from afar, the quality they lead to.
    [Theory]
    [InlineData(19, 32, 50, 2)]
    [InlineData(31, 32, 50, 2)]
    [InlineData(32, 32, 50, 1)]
    [InlineData(49, 32, 50, 1)]
    [InlineData(50, 32, 50, 0)]
    [InlineData(19, 10, 80, 2)]
    [InlineData(20, 10, 80, 1)]
    [InlineData(54, 10, 80, 1)]
    [InlineData(55, 10, 80, 0)]
    public void The_first_second_picks_the_quality_and_lets_the_online_work_begin(int frames, int low, int medium, int quality)
    {
        ComeHome();
        Assert.Equal((true, 0), (QEL_Hero.calculatedFPS, Hero.n3dModelUsageMode));
        (QEL_Hero.fps_low, QEL_Hero.fps_medium, QEL_Hero.calculatedFPS) = (low, medium, false);
        (Hero.bFpsBased3dModelUsage_FirstTime, Hero.nDispFrames_3dModelUsage) = (true, frames);
        Hero.fTimeForFpsBased3dModelUsage = QEL_Hero.Now;
        Hero.CountDownAnimation();
        Assert.False(QEL_Hero.calculatedFPS);

        (Hero.nDispFrames_3dModelUsage, Hero.fTimeForFpsBased3dModelUsage) = (frames, QEL_Hero.Now - 1.01f);
        Hero.CountDownAnimation();
        Assert.Equal((true, quality), (QEL_Hero.calculatedFPS, Hero.n3dModelUsageMode));
        Assert.Equal(quality switch { 0 => 37, 1 => 25, _ => 17 }, Hero.MainCam_Component.Far);
    }

    // On its way ahead, how far the eye has gone after it is to see 17 units instead of 37, and how far it still draws.
    [Theory]
    [InlineData(0, 37)]
    [InlineData(-5, 37)]
    [InlineData(5, 32)]
    [InlineData(7, 17)]    // another picture
    public void A_slower_machine_takes_nothing_out_of_the_picture(float way, float reach)
    {
        var eye = new SceneObject("eye").Add<Camera>();
        eye.Far = 37;
        eye.Settle();
        eye.Far = 17;
        eye.Object.Position += way * eye.Object.Ahead;
        eye.Settle();
        Assert.Equal(reach, eye.Reach, 3);
    }

    // Menus ask for 30 frames a second, runs for 60.
    [Fact]
    public void A_short_run_is_not_judged_by_the_frames_of_the_menu_before_it()
    {
        ComeHome();
        Assert.Equal(30, Clock.FramesPerSecond);
        for (int i = 0; i < 45; i++) Frame.Step(1 / 30f);
        SetOff();
        Assert.Equal(60, Clock.FramesPerSecond);
        StepSeconds(3);
        QEL_GameView.setScreenMode((int)ScreenModes.Screen_GameOverScreen);
        Assert.Equal(0, Hero.n3dModelUsageMode);
    }

    [Theory]
    [InlineData(1, 2)]
    [InlineData(1.5, 0)]
    public void A_screen_of_40_Hz_is_not_taken_for_a_slow_machine(double counts, int quality)
    {
        ComeHome();
        SetOff();
        Screen.FrameCounts = counts;
        for (int i = 0; i < 40 * 4; i++) Frame.Step(1 / 40f);
        Screen.FrameCounts = 1;
        QEL_GameView.setScreenMode((int)ScreenModes.Screen_GameOverScreen);
        Assert.Equal(quality, Hero.n3dModelUsageMode);
    }

    [Theory]
    [InlineData(0.5, 92)]
    [InlineData(0.55, 92)]
    [InlineData(0.5625, 80)]
    [InlineData(0.7, 80)]
    [InlineData(0.75, 76)]
    [InlineData(0.8, 80)]
    public void Narrow_windows_see_more(double aspect, double degrees) => Assert.Equal(degrees, QEL_Hero.FieldOfView((float)aspect));
}

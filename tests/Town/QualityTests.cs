using System.Numerics;
using Engine;
using Game;
using Tests.Run;

namespace Tests.Town;

public sealed class QualityTests : TownGame
{
    private static void StepAtFrameRate(int frameRate, double seconds)
    {
        for (int frame = 0; frame < frameRate * seconds; frame++) Frame.Step(1f / frameRate);
    }

    // Quality before, average frame rate of the run, minutes with this quality, quality afterwards.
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
    public void Quality_drops_at_once_and_rises_after_three_minutes(int qualityBefore, double frameRate, double minutes, int expectedQuality) =>
        Assert.Equal((QualityLevel)expectedQuality,
            GraphicsQuality.GetNextQuality((QualityLevel)qualityBefore, (float)frameRate, (float)minutes * 60));

    [Fact]
    public void Run_shorter_than_a_second_changes_neither_the_quality_nor_the_measured_frame_rate()
    {
        OpenHomeScreen();
        StartRun();
        StepSeconds(3);
        Screens.ChangeScreen(GameScreen.GameOver);
        Game.StartMissionWithoutDialog(PlainLevel);
        string textBefore = Town.GraphicsQuality.QualityText;
        StepAtFrameRate(20, seconds: 0.9);
        Screens.ChangeScreen(GameScreen.GameOver);
        Assert.Equal((QualityLevel.High, textBefore), (Town.GraphicsQuality.ChosenQuality, Town.GraphicsQuality.QualityText));
    }

    [Fact]
    public void New_quality_takes_effect_with_the_next_run()
    {
        OpenHomeScreen();
        StartRun();
        StepAtFrameRate(40, seconds: 4);
        Run.EnterLostPhase(forbidsRevive: false);
        Vector3 heroPosition = Hero.Model.Position;
        Vector3 cameraPosition = Town.CameraObject.Position;
        int detailBefore = Atmosphere.DetailReductionLevel;
        Screens.ChangeScreen(GameScreen.GameOver);
        StepFrames();
        Assert.Equal((heroPosition, detailBefore), (Hero.Model.Position, Atmosphere.DetailReductionLevel));
        Assert.True(Vector3.Distance(cameraPosition, Town.CameraObject.Position) < 0.1f, "the camera must stay with the hero");

        Game.StartMissionWithoutDialog(PlainLevel);
        Assert.Equal((2, 17f), (Atmosphere.DetailReductionLevel, Town.Camera.FarPlaneDistance));
    }

    // Frames in the first second on the home screen, remote thresholds for low and medium quality, resulting quality.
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
    public void First_second_chooses_the_quality_and_then_allows_online_requests(
        int frameCount, int lowThreshold, int mediumThreshold, int expectedQuality)
    {
        StartWithoutIntroFlight();
        Town.GraphicsQuality.SetFrameRateThresholds(lowThreshold, mediumThreshold);
        Town.GraphicsQuality.RestartHomeScreenFrameRateMeasurement();
        StepAtFrameRate(frameCount, seconds: 1);
        Assert.Equal((false, QualityLevel.High), (Town.GraphicsQuality.IsFrameRateMeasured, Town.GraphicsQuality.ChosenQuality));
        StepAtFrameRate(frameCount, seconds: 0.1);
        Assert.Equal((true, (QualityLevel)expectedQuality), (Town.GraphicsQuality.IsFrameRateMeasured, Town.GraphicsQuality.ChosenQuality));
        Assert.Equal(expectedQuality switch { 0 => 37, 1 => 25, _ => 17 }, Town.Camera.FarPlaneDistance);
    }

    [Theory]
    [InlineData(30, 2)]
    [InlineData(48, 1.25)]
    public void First_second_on_a_slow_screen_keeps_the_full_quality(int refreshRate, double correction)
    {
        StartWithoutIntroFlight();
        Screen.FrameRateCorrectionFactor = correction;
        Town.GraphicsQuality.RestartHomeScreenFrameRateMeasurement();
        StepAtFrameRate(refreshRate, seconds: 1.1);
        Screen.FrameRateCorrectionFactor = 1;
        Assert.Equal((true, QualityLevel.High), (Town.GraphicsQuality.IsFrameRateMeasured, Town.GraphicsQuality.ChosenQuality));
    }

    // How far the camera has moved forward since its range was reduced from 37 to 17 units, and how far it still draws.
    [Theory]
    [InlineData(0, 37)]
    [InlineData(-5, 37)]
    [InlineData(5, 32)]
    [InlineData(7, 17)]    // a new view
    public void Reduced_range_removes_nothing_that_is_already_visible(float cameraMovement, float expectedDistance)
    {
        var camera = new SceneObject("eye").Add<Camera>();
        camera.FarPlaneDistance = 37;
        camera.UpdateDrawDistance();
        camera.FarPlaneDistance = 17;
        camera.Object.Position += cameraMovement * camera.Object.Forward;
        camera.UpdateDrawDistance();
        Assert.Equal(expectedDistance, camera.DrawDistance, 3);
    }

    [Fact]
    public void Slow_machine_still_shows_the_clock_tower_on_the_home_screen()
    {
        OpenHomeScreen();
        Town.GraphicsQuality.SwitchToLowQuality();
        Screens.ChangeScreen(GameScreen.Map);
        StepFrames();
        Town.Camera.UpdateDrawDistance();
        Assert.Equal(17, Town.Camera.DrawDistance);

        Screens.ChangeScreen(GameScreen.Home);
        StepFrames();
        Town.Camera.UpdateDrawDistance();
        const float towerZ = -50.2f;
        Assert.True(Town.Camera.DrawDistance > towerZ - Town.Camera.Object.Position.Z + 2);
    }

    // Menus run at 30 frames per second, runs at 60.
    [Fact]
    public void Short_run_is_not_judged_by_the_frame_rate_of_the_menu_before_it()
    {
        OpenHomeScreen();
        Assert.Equal(30, Clock.TargetFrameRate);
        StepAtFrameRate(30, seconds: 1.5);
        StartRun();
        Assert.Equal(60, Clock.TargetFrameRate);
        StepSeconds(3);
        Screens.ChangeScreen(GameScreen.GameOver);
        Assert.Equal(QualityLevel.High, Town.GraphicsQuality.ChosenQuality);
    }

    [Theory]
    [InlineData(1, 2)]
    [InlineData(1.5, 0)]
    public void Screen_with_40_Hz_is_not_mistaken_for_a_slow_computer(double frameRateCorrection, int expectedQuality)
    {
        OpenHomeScreen();
        StartRun();
        Screen.FrameRateCorrectionFactor = frameRateCorrection;
        StepAtFrameRate(40, seconds: 4);
        Screen.FrameRateCorrectionFactor = 1;
        Screens.ChangeScreen(GameScreen.GameOver);
        Assert.Equal((QualityLevel)expectedQuality, Town.GraphicsQuality.ChosenQuality);
    }

    [Theory]
    [InlineData(0.5, 92)]
    [InlineData(0.55, 92)]
    [InlineData(0.5625, 80)]
    [InlineData(0.7, 80)]
    [InlineData(0.75, 76)]
    [InlineData(0.8, 80)]
    public void Narrow_windows_have_a_wider_field_of_view(double aspect, double expectedDegrees) =>
        Assert.Equal(expectedDegrees, CameraControl.GetFieldOfViewDegrees((float)aspect));
}

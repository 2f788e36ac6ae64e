using Engine;
using Game;
using Tests.Run;
using Button = Engine.Key;

namespace Tests.Alerts;

public sealed class MissionResultTests : TownGame
{
    private const int SecondLevel = 1, EleventhLevel = 10;

    private static SceneObject Result => QEL_GameView.MissionEndCanvas;

    private static void End(ScreenModes how, int mission, int stars = 0)
    {
        OpenHomeScreen();
        StartRun();
        (Hero.nMissionID, Hero.nStar_Current, Hero.nScore_Current) = (mission, stars, 12345);
        Hero.pMissionData.nLevelStarCount = -1;
        QEL_GameView.setScreenMode((int)how);
        Step();
    }

    private static void TapOn(string widget) => Tap(Result.GetWidget<Widget>(widget).GetScreenPosition());

    [Theory]
    [InlineData(3, 0.2, "1")]
    [InlineData(3, 0.6, "12")]
    [InlineData(3, 1, "123")]
    [InlineData(2, 1, "12")]
    [InlineData(0, 1, "")]
    public void Stars_of_a_won_mission_appear_one_after_another(int earned, double seconds, string there)
    {
        End(ScreenModes.Screen_MissionCompleted, SecondLevel, earned);
        StepSeconds(seconds);
        Assert.Equal(there, string.Concat("123".Where(static n => Result.GetWidget($"Star{n}").IsVisible)));
    }

    [Fact]
    public void Score_of_a_won_mission_counts_up_to_its_value()
    {
        End(ScreenModes.Screen_MissionCompleted, SecondLevel, 1);
        Text score = Result.GetWidget<Text>("ScoreMissionCompleted");
        StepSeconds(0.5);
        Assert.InRange(int.Parse(score.Value), 5000, 7500);
        StepSeconds(0.6);
        Assert.Equal("12345", score.Value);
    }

    [Theory]
    [InlineData(MissionTypes.MT_WordFinding, -1, 30)]
    [InlineData(MissionTypes.MT_WordFinding, 3, 0)]
    [InlineData(MissionTypes.MT_Catching, 1, 30)]
    public void Player_receives_the_coins_that_the_mission_result_shows(MissionTypes kind, int starsBefore, int coins)
    {
        OpenHomeScreen();
        StartRun();
        Hero.pMissionData = new() { nMissionType = (int)kind, nLevelStarCount = starsBefore, WordTobeFind = "TOWN", nTargetCount = 60 };
        (QEL_Constants.nNoOfCollectedCoins, QEL_Constants.nTotNoOfCoins) = (30, 1000);
        Hero.ScoreCalc_Missions();
        QEL_GameView.setScreenMode(ScreenModes.Screen_MissionCompleted);
        Step();
        Assert.Equal(1000 + coins, QEL_Constants.nTotNoOfCoins);
        Assert.Equal((coins > 0, $"{coins}"), (MissionEndManager.Msn_WatchVideoCoinCntImg.IsVisible, MissionEndManager.Msn_WatchVideoCoinCnt.Value));
    }

    [Theory]
    [InlineData(1000, 0, 3)]
    [InlineData(999, 999, 2)]
    public void Skipping_a_level_costs_1000_coins_once(int coins, int left, int open)
    {
        OpenHomeScreen();
        StartRun();
        (Hero.nMissionID, Hero.pMissionData.nLevelStarCount) = (SecondLevel, -1);
        QEL_GameView.pMapObj.levUnlockPoints(SecondLevel);
        QEL_Constants.nTotNoOfCoins = coins;
        foreach (int failures in (int[])[4, 5])
        {
            Hero.pMissionData.nRetryCount = failures;
            Result.IsActive = false;
            QEL_GameView.setScreenMode((int)ScreenModes.Screen_GameOverScreen);
            Step();
            Assert.Equal(failures == 5, Result.GetWidget("SkipBtn").IsVisible);
        }
        TapOn("SkipBtn");
        TapOn("SkipBtn");

        Assert.Equal((left, open), (QEL_Constants.nTotNoOfCoins, QEL_GameView.pMapObj.getUnlockedLevel()));
        Assert.Equal(coins != left, QEL_GameView.MapScreenCanvas.IsVisible);
        Assert.Equal(coins == left, Result.IsVisible && Result.GetWidget("BGNotEnoughAlert").IsVisible);

        // The hero is drawn in front of the result, but not in front of its dialog.
        Assert.Equal(coins == left, IsInFrontOfFigures(Result.GetWidget<Image>("BGNotEnoughAlert/Card")));
    }

    [Theory]
    [InlineData(EleventhLevel - 2, "NextMsn", true)]
    [InlineData(EleventhLevel - 1, "NextMsn", false)]
    [InlineData(EleventhLevel - 1, "Retry", true)]
    [InlineData(EleventhLevel, "Retry", false)]
    public void Mission_needs_a_life_from_the_eleventh_level_on(int mission, string button, bool goesOn)
    {
        End(ScreenModes.Screen_MissionCompleted, mission);
        Hero.pQEl_LifeCalc.nCurLifeCount = 0;
        Hero.pQEl_LifeCalc.setLastLifeAddedTime();
        TapOn(button);
        Step();
        Assert.Equal((goesOn, !goesOn), (QEL_GameView.MissionInfoCanvas.IsVisible || QEL_GameView.MapScreenCanvas.IsVisible, Result.IsVisible && QEL_GameView.NoMoreLivesCanvas.IsVisible));

        // The result is shown again after the dialog has closed.
        if (goesOn) return;
        StepSeconds(0.5);
        Key(Button.Back);
        StepSeconds(1.2);
        Assert.Equal((true, false), (Result.IsVisible, QEL_GameView.NoMoreLivesCanvas.IsVisible));
    }

    [Theory]
    [InlineData(2 / 3f)]
    [InlineData(16 / 9f)]
    public void Main_button_of_the_result_repeats_the_level_after_a_failure(float window)
    {
        End(ScreenModes.Screen_MissionCompleted, SecondLevel);
        Screen.FitToWindow(window);
        var place = Result.GetWidget<Widget>("NextMsn").GetScreenPosition();
        Screen.FitToWindow(window > 1 ? 2 / 3f : 16 / 9f);
        Result.IsActive = false;
        QEL_GameView.setScreenMode((int)ScreenModes.Screen_GameOverScreen);
        Step();
        Screen.FitToWindow(window); // the buttons keep the places that they have exchanged
        Step();
        Tap(place);
        Assert.Equal((SecondLevel, true, false), (Hero.nMissionID, QEL_GameView.MissionInfoCanvas.IsVisible, Result.IsVisible));
    }

    [Theory]
    [InlineData(ScreenModes.Screen_MissionCompleted, 1.6f, 6)]
    [InlineData(ScreenModes.Screen_MissionCompleted, 21 / 9f, 6)]
    [InlineData(ScreenModes.Screen_GameOverScreen, 16 / 9f, 5)]
    public void In_a_wide_window_the_hero_is_large_on_the_result_and_nothing_covers_him(ScreenModes how, float window, int buttons)
    {
        End(how, SecondLevel, 3);
        Screen.FitToWindow(window);
        StepSeconds(1);

        Camera camera = QEL_GameView.pOnGUI_3dObj_Camera.Get<Camera>()!;
        SceneObject figure = QEL_GameView.pOnGui_3dObj_Hero![Hero.nHeroIndex];
        Assert.Equal(buttons, AssertNothingOverlaps(Result, camera, [figure]));
        Assert.InRange(0.487f * figure.Scale.Y / (2 * camera.OrthographicHalfHeight), 0.6f, 0.8f);
    }
}

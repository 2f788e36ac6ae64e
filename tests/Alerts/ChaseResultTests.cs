using Engine;
using Game;
using Tests.Run;

namespace Tests.Alerts;

public sealed class ChaseResultTests : TownGame
{
    private static SceneObject Result => QEL_GameView.ChaseEndCanvas;

    private static void End(int robber = 0, bool lastCaught = false)
    {
        OpenHomeScreen();
        QEL_GameView.HomeScreenCanvas.IsActive = false;
        QEL_GameView.Chase_ButtonEvents();
        (Hero.nAIPlayerIndex, Hero.b10thEnemyCaught) = (robber, lastCaught);
        QEL_GameView.setScreenMode((int)ScreenModes.Screen_GameOverScreen);
        Step();
    }

    private static string On(string name) =>
        string.Concat(Enumerable.Range(0, 10).Where(i => Result.GetWidget<Image>($"AI_Faces/{name}{i}").IsEnabled));

    [Theory]
    [InlineData(0, false, "")]
    [InlineData(3, false, "012")]
    [InlineData(9, false, "012345678")]
    [InlineData(9, true, "0123456789")]
    public void Chase_result_crosses_out_the_faces_of_caught_robbers(int robber, bool lastCaught, string crossed)
    {
        End(robber, lastCaught);
        Assert.Equal("0", On("AI_"));
        StepSeconds(0.5);
        Assert.InRange(On("AI_").Length, 3, 4);
        StepSeconds(1.5);
        Assert.Equal(("0123456789", crossed), (On("AI_"), On("CaughtCross_")));
        Screen.FitToWindow(16 / 9f);
        Step();
        Assert.NotNull(Result.GetWidget<Image>("AI_Faces/AI_0").Picture);

        Result.IsActive = false;
        Result.IsActive = true;
        Step();
        Assert.Equal("0", On("AI_"));
    }

    [Fact]
    public void Last_robber_is_counted_once_in_the_list_of_catches()
    {
        End(9, lastCaught: true);
        Hero.pQEL_CaughtDet[9].nCaughtCount = 1;
        ChaseEndManager board = Result.Get<ChaseEndManager>()!;
        board.LB_CaughtBtn();
        board.AssignDataForFriendsScroll();
        Step();
        Assert.Equal("CAUGHT: 1", board.OrigFrndObj!.Parent!.Children[9].GetWidget<Text>("Name1").Value);
    }

    [Theory]
    [InlineData(4, true)]
    [InlineData(5, false)]
    public void Chase_needs_a_life_from_the_sixth_one_on(int chases, bool runs)
    {
        End();
        Hero.pQEl_LifeCalc.nCurLifeCount = 0;
        Hero.pQEl_LifeCalc.setLastLifeAddedTime();
        Hero.nChaseTotAttemps = chases;
        Tap(Result.GetWidget<Widget>("RetryBtn").GetScreenPosition());
        Step();
        Assert.Equal((runs, !runs, !runs), (QEL_Hero.bStrtButton && QEL_GameView.nScreenMode == (int)ScreenModes.Screen_None, Result.IsVisible, QEL_GameView.NoMoreLivesCanvas.IsVisible));
    }

    [Theory]
    [InlineData(0, "3 : 00", "NO MORE LIVES")]
    [InlineData(24, "3 : 00", "LIVES LEFT")]
    [InlineData(25, "Lives full", "LIVES LEFT")]
    public void Lives_dialog_shows_when_the_next_life_is_added(int lives, string waits, string title)
    {
        OpenHomeScreen();
        Hero.pQEl_LifeCalc.nCurLifeCount = lives;
        Hero.pQEl_LifeCalc.fLastLifeAddedTime = Hero.pQEl_LifeCalc.getSeconds_sinceReferenceTime();
        QEL_GameView.NoMoLiveAlertScreen();
        Step();
        NoMoreLives alert = QEL_GameView.NoMoreLivesCanvas.Get<NoMoreLives>()!;
        Assert.Equal((waits, title), ((alert.TimeTxt.IsEnabled ? alert.TimeTxt : alert.MasterObj.GetWidget<Text>("AllThere")).Value, alert.RemainingLivesTxt.Value));

        Assert.NotEqual(alert.TimeTxt.IsEnabled, alert.MasterObj.GetWidget("AllThere").IsVisible);

        // The home screen hides its buttons while the dialog is open, and shows them again afterwards.
        Widget missions = QEL_GameView.HomeScreenCanvas.GetWidget<Widget>("Missions");
        Assert.False(missions.Object.IsVisible);
        alert.CloseNoMoreLives(true);
        StepSeconds(1.1);
        Assert.True(missions.Object.IsVisible);
    }
}

/*
 * Plays chases to their end and checks the screen that follows, and also the dialog that sells or
 * counts down lives. ShowChaseResult opens the home screen, starts a chase, records the wanted
 * number of catches and then loses the run, because a chase result needs a finished run. The tests
 * read widgets by name from ResultPanel. They act on the game's shared profile and screens, so
 * amounts are set after the game is open, and frames are stepped before the widgets are read.
 */
using Engine;
using Game;

namespace Tests.Results;

public sealed class ChaseResultTests : ResultGame
{
    private static SceneObject ResultPanel => Screens.ChaseResultScreen.Object;

    // Opens the result of a chase in which the hero has caught this many of the ten robbers.
    private static void ShowChaseResult(int caughtRobberCount = 0)
    {
        OpenHomeScreen();
        StartChase();
        for (int i = 0; i < caughtRobberCount; i++)
        {
            // A catch is saved before the next robber is created. After the tenth one there is no
            // next robber, so the chase is marked as complete instead. With a count of 3, three
            // catches are saved and a fourth robber is running when the chase is lost.
            Run.RobberCatch.SaveCatch();
            if (Run.IsLastRobber) Run.MarkLastRobberCaught();
            else Run.CreateNextRobber(StreetMap.HomeStreetIndex, waypointNumber: 1);
        }
        LoseRun();
    }

    /// <summary>
    /// Returns the digits of the enabled images in ascending order, so "012" means that images 0, 1
    /// and 2 are on, and the length of the text is their number.
    /// </summary>
    private static string GetEnabledImageNumbers(string namePrefix) =>
        string.Concat(Enumerable.Range(0, 10).Where(i => ResultPanel.GetWidget<Image>($"AI_Faces/{namePrefix}{i}").IsEnabled));

    [Theory]
    [InlineData(0, "")]
    [InlineData(3, "012")]
    [InlineData(9, "012345678")]
    [InlineData(10, "0123456789")]
    public void Chase_result_crosses_out_the_faces_of_caught_robbers(int caughtRobberCount, string expectedCrosses)
    {
        ShowChaseResult(caughtRobberCount);
        // The faces appear over time: one at first, three or four after half a second and all ten
        // after two seconds. The crosses are compared only then.
        Assert.Equal("0", GetEnabledImageNumbers("AI_"));
        StepSeconds(0.5);
        Assert.InRange(GetEnabledImageNumbers("AI_").Length, 3, 4);
        StepSeconds(1.5);
        Assert.Equal("0123456789", GetEnabledImageNumbers("AI_"));
        Assert.Equal(expectedCrosses, GetEnabledImageNumbers("CaughtCross_"));
        Screen.FitToWindow(16 / 9f);
        StepFrames();
        Assert.NotNull(ResultPanel.GetWidget<Image>("AI_Faces/AI_0").Picture);

        // Hiding and showing the panel must restart the animation from the first face, not leave
        // all ten enabled.
        ResultPanel.IsActive = false;
        ResultPanel.IsActive = true;
        StepFrames();
        Assert.Equal("0", GetEnabledImageNumbers("AI_"));
    }

    [Fact]
    public void Last_robber_is_counted_once_in_the_list_of_catches()
    {
        ShowChaseResult(caughtRobberCount: 10);
        Screens.ChaseResultScreen.OpenRobbersTab();
        StepFrames();
        // Row 9 belongs to the tenth robber, for whom both SaveCatch and MarkLastRobberCaught have
        // run. If both of them counted, the row would show 2.
        Assert.Equal("CAUGHT: 1", ResultPanel.GetWidget("Board/ResultBoard/List/Rows").Children[9].GetWidget<Text>("Name1").Value);
    }

    [Fact]
    public void Keyboard_cursor_stays_on_the_tab_that_it_has_opened()
    {
        ShowChaseResult();
        Screens.ChaseResultScreen.OpenFriendsTab();
        for (int i = 0; i < 4; i++)
        {
            PressKey(Key.Up);
            StepSeconds(0.5);
        }
        for (int i = 0; i < 2; i++)
        {
            // The second press checks that the cursor is still on the tab after the first press
            // has opened it.
            PressKey(Key.Enter);
            StepSeconds(0.5);
            Assert.Equal("CaughtTab", TapDispatcher.LastTouchedButton?.Name);
        }
    }

    [Theory]
    [InlineData(4, true)]
    [InlineData(5, false)]
    public void Chase_needs_a_life_from_the_sixth_one_on(int chaseCount, bool canStart)
    {
        ShowChaseResult();
        // The life is taken away after the first chase has started, so that only the retry can
        // fail for lack of one. The loop can raise the chase count but not lower it: 4 makes the
        // retry the fifth chase, 5 makes it the sixth.
        SetAmount(Currency.Life, 0);
        while (Profile.Records.ChaseCount < chaseCount) Profile.Records.CountChase();
        TapWidget(ResultPanel.GetWidget("RetryBtn"));
        StepFrames();
        Assert.Equal(canStart, Run.HasStarted && Screens.CurrentScreen == GameScreen.None);
        Assert.Equal(!canStart, ResultPanel.IsVisible);
        Assert.Equal(!canStart, Screens.LivesDialog.IsVisible);
    }

    [Theory]
    [InlineData(0, "3 : 00", "NO MORE LIVES")]
    [InlineData(24, "3 : 00", "LIVES LEFT")]
    [InlineData(25, "Lives full", "LIVES LEFT")]
    public void Lives_dialog_shows_when_the_next_life_is_added(int lifeCount, string expectedTime, string expectedTitle)
    {
        OpenHomeScreen();
        SetAmount(Currency.Life, lifeCount);
        LivesDialog.Open();
        StepFrames();
        LivesDialog dialog = Screens.LivesDialog;
        Text shownText = dialog.NextLifeCountdownText.IsEnabled
            ? dialog.NextLifeCountdownText : dialog.AnimatedDialogWidget.GetWidget<Text>("AllThere");
        Assert.Equal(expectedTime, shownText.Value);
        Assert.Equal(expectedTitle, dialog.TitleText.Value);

        // Exactly one of the two texts may be shown, the countdown or the note that all lives are
        // there.
        Assert.NotEqual(dialog.NextLifeCountdownText.IsEnabled, dialog.AnimatedDialogWidget.GetWidget("AllThere").IsVisible);

        // The home screen hides its buttons while the dialog is open, and shows them again afterwards.
        Widget missions = Screens.HomeScreen.Object.GetWidget<Widget>("Missions");
        Assert.False(missions.Object.IsVisible);
        dialog.Close();
        StepSeconds(1.1);
        Assert.True(missions.Object.IsVisible);
    }
}

using Engine;
using Game;
using Tests.Results;

namespace Tests.Dialogs;

/// <summary>Tests rules that apply to several dialogs, and dialogs without a file of their own.</summary>
public sealed class DialogTests : ResultGame
{
    [Theory]
    [EveryLanguage]
    public void No_text_of_a_dialog_is_cut_off(string language)
    {
        List<string> cutOffTexts = [];
        void CheckTexts(string dialogName)
        {
            StepSeconds(0.6);
            cutOffTexts.AddRange(FindCutOffTexts(dialogName));
            PressKey(Key.Back);
            StepSeconds(1.2);
        }

        Device.LanguageName = language;
        Web.NetworkOverride = static (_, _, _) => null;
        OpenHomeScreen();
        StartOffers(hours: 55);
        foreach (GreetingDialog startupDialog in (GreetingDialog[])[GreetingDialog.GDPR, GreetingDialog.AvatarSelect,
            GreetingDialog.AllShare, GreetingDialog.GooglePlay])
        {
            ShowStartupDialog(startupDialog);
            CheckTexts($"{startupDialog}");
        }
        foreach (Achievement achievement in AchievementReporter.AllAchievements)
        {
            Profile.AchievementAnnouncements.Add(AchievementType.None, achievement.Text);
            StepFrames();
            cutOffTexts.AddRange(FindCutOffTexts(achievement.TextKey));
            PressKey(Key.Back);
        }
        GamesService.ShowAchievements();
        CheckTexts("achievements");
        GamesService.ShowLeaderboard(null);
        CheckTexts("leaderboards of the games service");
        LivesDialog.Open();
        CheckTexts("no more lives");

        void CheckResult(string resultName)
        {
            StepSeconds(2);
            foreach (float aspectRatio in (ReadOnlySpan<float>)[16 / 9f, 2 / 3f])
            {
                Screen.FitToWindow(aspectRatio);
                StepFrames();
                cutOffTexts.AddRange(FindCutOffTexts($"{resultName} {aspectRatio}"));
            }
        }
        StartRun();
        WinRun();
        CheckResult("mission won");
        StartRun();
        LoseRun();
        CheckResult("mission lost");
        StartChase();
        LoseRun();
        CheckResult("chase lost");
        foreach (SuggestedActivity dialog in Enum.GetValues<SuggestedActivity>())
        {
            Screens.ActivitySuggestionDialog.Open(dialog);
            CheckTexts($"{dialog}");
        }
        Screens.UpgradeSuggestionDialog.Show();
        CheckTexts("out of energy");

        for (int stars = 0; stars <= 5; stars++)
        {
            Online.Adverts.ApplyServerSettings("1 3 2 1 1"); // the last number lets the game explain the page for ratings
            Screens.RatingRequest.AskForRating();
            StepSeconds(2.5);
            if (stars > 0) TapWidget(Screens.RatingDialog.Object.GetWidget($"AskRateItBg/{stars}"));
            cutOffTexts.AddRange(FindCutOffTexts($"{stars} stars"));
            if (stars == 1) TapWidget(Screens.RatingDialog.Object.GetWidget("AskRateItBg/Feedback"));
            CheckTexts("feedback");
        }
        Assert.True(cutOffTexts.Count == 0, string.Join('\n', cutOffTexts));
    }

    [Theory]
    [InlineData("SettingsBtn", "menu_Icon")]
    [InlineData("LifeIcon", "menu_Icon")]
    [InlineData("LifeIcon", "LifeIcon")] // opens the same dialog again
    public void Tap_right_after_closing_a_dialog_reaches_the_screen_below(string dialogButton, string nextButton)
    {
        OpenHomeScreen();
        TapAndWait(dialogButton);
        SceneObject dialog = TopmostDialog!;
        TapWidget("CloseBtn");
        StepSeconds(0.1);
        Assert.Equal(dialog, TopmostDialog); // the dialog is still moving
        TapAndWait(nextButton);
        Assert.Equal(nextButton == dialogButton ? dialog : Screens.CharacterMenuScreen.Object, TopmostDialog);
    }

    [Fact]
    public void Connection_lost_dialog_ignores_the_back_key_until_the_player_has_seen_it()
    {
        OpenHomeScreen();
        bool IsOpenAfterBackKey()
        {
            PressKey(Key.Back);
            StepSeconds(1.5);
            return Scene.Find("MultiPlayerConnectionLost") is not null;
        }
        RaceManager.ShowConnectionLostDialog();
        Assert.True(IsOpenAfterBackKey());
        Assert.False(IsOpenAfterBackKey());
    }

    [Theory]
    [InlineData(0, "AtHome")] // beside the companion, until the robber comes
    [InlineData(6, "GetsReady")]
    public void Hero_gets_ready_to_run_while_the_mission_dialog_closes(int levelIndex, string expectedState)
    {
        OpenHomeScreen();
        RunStarter.StartMission(levelIndex);
        StepSeconds(1);
        TapWidget(Screens.MissionGoalDialog.Object.GetWidget("TapArea"));
        StepSeconds(0.5);
        Assert.True(Hero.Animator.IsInState(expectedState));
        StepSeconds(0.7);
        Assert.Equal(levelIndex > 0, Hero.Animator.IsInState("IdleToRun"));
    }

    [Fact]
    public void Tap_hint_of_the_mission_dialog_does_not_appear_after_an_early_tap()
    {
        OpenHomeScreen();
        RunStarter.StartMission(0);
        StepSeconds(0.4);
        TapWidget(Screens.MissionGoalDialog.Object.GetWidget("TapArea"));
        for (; Screens.CurrentScreen == GameScreen.MissionInfo; StepFrames())
            Assert.False(Screens.MissionGoalDialog.Object.GetWidget("TapToContinue").IsVisible);
        Assert.Equal(GameScreen.InLesson, Screens.CurrentScreen);
    }
}

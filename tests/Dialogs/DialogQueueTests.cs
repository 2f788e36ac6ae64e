/*
 * Checks the order and timing of dialogs that the game opens by itself on the results of runs and
 * on the home screen. A typical test ends a run, requests one or more dialogs, plays some seconds,
 * and compares OpenDialogNames with the expected text. PressBackAndGetOpenDialogs then closes the
 * front dialog and shows which one follows. Other tests leave the result early and check that the
 * request survives until the next run. The backdrops behind dialogs are checked through the quads
 * that the user interface draws.
 */
using Engine;
using Game;
using Tests.Results;

namespace Tests.Dialogs;

/// <summary>Dialogs that open without being requested appear one at a time.</summary>
public sealed class DialogQueueTests : ResultGame
{
    /// <summary>
    /// The dialogs are looked up again at each use, so the list stays valid after Start.ResetGame.
    /// </summary>
    private static (string Name, SceneObject Dialog)[] AllDialogs =>
    [
        ("stars", Screens.RatingDialog.Object), ("achievement", Screens.AchievementDialog.Object), ("friends", Screens.InviteDialog.Object),
        ("greeting", Screens.GreetingScreen.Object), ("shop", Screens.UpgradeSuggestionDialog.Object), ("suggestion", Screens.ActivitySuggestionDialog.Object),
        ("version", HomeScreen.Object.GetWidget("UpdateAlert")), ("races", HomeScreen.Object.GetWidget("MultiPlayerUnlockedAlert")),
        ("challenges", HomeScreen.Object.GetWidget("DailyChallengeUnlockedAlert")),
    ];

    /// <summary>
    /// Names of several open dialogs are joined with spaces, so comparing with a single name also
    /// proves that no other dialog of the list is open.
    /// </summary>
    private static string OpenDialogNames => string.Join(' ', AllDialogs.Where(static entry => entry.Dialog.IsVisible).Select(static entry => entry.Name));

    private static string AchievementDescription =>
        Screens.AchievementDialog.Object.GetWidget<Text>("ParentObj/AchievementBg/A_Description").Value;

    /// <summary>
    /// The 1.5 seconds leave time for the next waiting dialog to open.
    /// </summary>
    private static string PressBackAndGetOpenDialogs()
    {
        PressKey(Key.Back);
        StepSeconds(1.5);
        return OpenDialogNames;
    }

    // Opens the result of a run in which the hero has run out of energy for the fifth time. The dialog that leads to the shop is due.
    private static void LoseFifthRun(RunMode runMode)
    {
        OpenHomeScreen();
        GamePlatform.IsSignedIn = true;
        // Four failures are entered beforehand, and LoseRun adds the fifth. A mission carries the
        // count in its data, whereas for a chase each retry is reported.
        if (runMode == RunMode.Mission) StartRun(new() { Type = MissionType.None, FailedRunCount = 4, StarCount = -1 });
        else
        {
            for (int i = 0; i < 4; i++) Screens.Suggestions.OnChaseRetried();
            StartChase();
        }
        LoseRun(isOutOfEnergy: true);
    }

    // Leaves the result before a dialog can open, and checks that none opens before the next run.
    private static void StartNextRunQuickly()
    {
        // Half a second is shorter than the delay before a dialog opens on a result.
        StepSeconds(0.5);
        Screens.MissionResultScreen.PlayNextLevel();
        // Checks each frame for six seconds, so that even a dialog that opens only briefly is
        // noticed.
        for (double endTime = Clock.SceneTime + 6; Clock.SceneTime < endTime; StepFrames()) Assert.Equal("", OpenDialogNames);
        Assert.Equal(GameScreen.MissionInfo, Screens.CurrentScreen);

        RunStarter.StartMissionAfterDialog();
    }

    // The buttons behind a dialog don't react. If they stayed bright, they would look broken.
    [Theory]
    [InlineData("stars")]
    [InlineData("achievement")]
    [InlineData("friends")]
    [InlineData("greeting")]
    [InlineData("shop")]
    [InlineData("suggestion")]
    public void Dialog_darkens_the_buttons_behind_it(string dialogName)
    {
        OpenHomeScreen();
        Assert.Equal(0, CountBackdrops());
        // Activates the dialog directly, without a request, since only its backdrop matters here.
        AllDialogs.Single(entry => entry.Name == dialogName).Dialog.IsActive = true;
        StepSeconds(1.5);
        Assert.Equal(1, CountBackdrops());
    }

    [Fact]
    public void Second_dialog_on_top_does_not_darken_the_town_twice()
    {
        OpenHomeScreen();
        Screens.InviteDialog.Show();
        Screens.InviteDialog.OpenFriendsList();
        StepSeconds(1.5);
        Assert.Equal(1, CountBackdrops());
        float lightFraction = GetLightBehindBackdrops();
        Screens.NickNameDialog.Show(); // its own backdrop is more transparent
        StepSeconds(1.5);
        Assert.Equal(2, CountBackdrops());
        // The light passing through several backdrops is the product of their shares: two with an
        // opacity of 128 of 255 let through about 0.5 each and 0.25 together. The second dialog
        // must not lower this product, so the backdrops have to make up for each other.
        Assert.Equal(lightFraction, GetLightBehindBackdrops(), 0.01f);
    }

    private static int CountBackdrops() => GetBackdropQuads().Count;

    // Returns how much light passes through all backdrops: 1 if there is none, and 0 behind an opaque one.
    private static float GetLightBehindBackdrops() => GetBackdropQuads().Aggregate(1f, static (light, quad) => light * (1 - (quad.ColorBytes >> 24) / 255f));

    private static List<Quad> GetBackdropQuads()
    {
        // Brings the quads up to date, as the lists are read directly and not after drawing.
        UserInterface.UpdateQuadLists();
        // A quad counts as a backdrop if it reaches from the screen's origin or before to its far
        // corner or beyond. This relies on the home screen having no other quad of that size,
        // which Dialog_darkens_the_buttons_behind_it checks first.
        return [.. UserInterface.QuadLists.SelectMany(static quadList => quadList.Quads.ToArray()).Where(static quad =>
            quad.A.Position is { X: <= 0, Y: <= 0 } && quad.C.Position.X >= Screen.Width && quad.C.Position.Y >= Screen.Height)];
    }

    [Theory]
    [InlineData(RunMode.Chase)]
    [InlineData(RunMode.Mission)]
    public void Rating_dialog_comes_before_achievements_and_replaces_the_shop_hint_after_a_run(RunMode runMode)
    {
        LoseFifthRun(runMode);
        Screens.RatingRequest.AskForRating();
        AchievementReporter.ReportProgress(AchievementType.RobbersCaught, 1);
        // Nothing may open in the first 1.5 seconds, and the rating must be there after 3.
        // Achievements follow when it is closed, and the empty text at the end shows that the shop
        // dialog, though due, is left out.
        StepSeconds(1.5);
        Assert.Equal("", OpenDialogNames);
        StepSeconds(1.5);
        Assert.Equal("stars", OpenDialogNames);
        Assert.Equal("achievement", PressBackAndGetOpenDialogs());
        Assert.Equal("", PressBackAndGetOpenDialogs());
    }

    [Fact]
    public void Rating_dialog_waits_until_a_dialog_opened_by_the_player_is_closed()
    {
        LoseFifthRun(RunMode.Mission);
        Screens.RatingRequest.AskForRating();
        Screens.MissionResultScreen.InviteFriends();
        // Without the friends dialog, the rating would have opened within these three seconds.
        StepSeconds(3);
        Assert.Equal("friends", OpenDialogNames);
        Assert.Equal("stars", PressBackAndGetOpenDialogs());
    }

    [Fact]
    public void Rating_dialog_waits_while_the_player_taps_through_the_result()
    {
        LoseFifthRun(RunMode.Chase);
        Screens.RatingRequest.AskForRating();
        // The eight taps take 5.6 seconds, longer than the rating dialog waits on an untouched
        // result. It stays away only if each tap starts the wait anew; after the last one, it
        // opens between 0.7 and 1.4 seconds later.
        for (int tapIndex = 0; tapIndex < 8; tapIndex++)
        {
            TapWidget(Screens.ChaseResultScreen.Object.GetWidget(tapIndex % 2 == 0 ? "CaughtTab" : "TopChaseTab"));
            StepSeconds(0.7);
            Assert.Equal("", OpenDialogNames);
        }
        StepSeconds(0.7);
        Assert.Equal("stars", OpenDialogNames);
    }

    [Fact]
    public void Rating_dialog_never_covers_the_screen_that_the_player_opens_after_the_result()
    {
        LoseFifthRun(RunMode.Mission);
        Screens.RatingRequest.AskForRating();
        StepSeconds(0.5);
        Screens.MissionResultScreen.GoBack();
        Assert.Equal(GameScreen.Map, Screens.CurrentScreen);
        // Longer than the delay on the result, so a request that was still running would show
        // itself on the map.
        StepSeconds(4);
        Assert.Equal("", OpenDialogNames);
    }

    [Fact]
    public void Postponed_rating_dialog_appears_after_the_next_run_and_is_counted_once()
    {
        OpenHomeScreen();
        StartRun();
        WinRun();
        Screens.RatingRequest.AskForRatingAndCountRequest();
        StartNextRunQuickly();
        WinRun();
        // Asks again while the postponed request is still waiting. Both must end in one dialog and
        // a count of 1.
        Screens.RatingRequest.AskAfterMission(5);
        StepSeconds(2);
        Assert.Equal("stars", OpenDialogNames);
        Assert.Equal(1, Screens.RatingRequest.RequestCount);
    }

    [Fact]
    public void Only_the_highest_achievement_of_each_kind_is_shown_after_a_run()
    {
        OpenHomeScreen();
        GamePlatform.IsSignedIn = true;
        StartChase();
        // The first and third robber are achievements of the same kind, so only the third may be
        // shown. The score below is of another kind and gets its own dialog.
        foreach (int robberNumber in (int[])[1, 3]) AchievementReporter.ReportProgress(AchievementType.RobbersCaught, robberNumber);
        AchievementReporter.ReportProgress(AchievementType.ChaseScore, 1_200_000);
        Assert.Equal("", OpenDialogNames);

        LoseRun();
        StepSeconds(1.5);
        List<string> shownDescriptions = [];
        // The limit of 9 ends the loop if Back doesn't close the dialog.
        while (OpenDialogNames == "achievement" && shownDescriptions.Count < 9)
        {
            shownDescriptions.Add(AchievementDescription);
            PressBackAndGetOpenDialogs();
        }
        // Translates the shown texts back to their keys, which makes the comparison independent of
        // the language. Single fails if a text belongs to no achievement or to several.
        Assert.Equal(["Catch_thirdRobber", "Cross_1M_Chase"],
            shownDescriptions.Select(static description => AchievementReporter.AllAchievements.Single(achievement => achievement.Text == description).TextKey));
        Assert.Equal(GameScreen.GameOver, Screens.CurrentScreen);
    }

    private static void WinTwentiethLevel()
    {
        OpenHomeScreen();
        GamePlatform.IsSignedIn = true;
        // Levels are counted from 0 here, so 19 is the twentieth.
        Game.StartMissionWithoutDialog(19);
        WinRun();
    }

    [Fact]
    public void Achievement_of_a_won_mission_is_shown_on_its_result()
    {
        WinTwentiethLevel();
        // The dialog has to open between 1 and 2.5 seconds after the win.
        StepSeconds(1);
        Assert.Equal("", OpenDialogNames);
        StepSeconds(1.5);
        Assert.Equal("achievement", OpenDialogNames);
        Assert.Equal(Texts.Get("Complete20Missions"), AchievementDescription);
    }

    [Fact]
    public void Achievement_is_shown_after_the_next_run_if_the_player_leaves_the_result_quickly()
    {
        WinTwentiethLevel();
        // The achievement must outlast the skipped result and appear even though the next run is
        // lost.
        StartNextRunQuickly();
        LoseRun();
        StepSeconds(2);
        Assert.Equal("achievement", OpenDialogNames);
    }

    // In all cases, the game starts for the second time, so that the dialog about inviting friends is due, and a newer version is available.
    [Theory]
    [InlineData(1, "friends")]
    [InlineData(8, "races")]
    [InlineData(11, "challenges")]
    public void Home_screen_opens_one_dialog_per_start_and_postpones_the_others(int unlockedLevel, string firstDialog)
    {
        // The values must be stored before the home screen opens, because they decide which
        // dialogs are due. The race announcement is pending only in the case of level 8.
        foreach ((string key, int value) in ((string, int)[])[
            (ScreenConstants.HasStartedGameBeforeKey, 1), (ScreenConstants.AdvertsAllowedKey, 1), (Constants.LessonsCompletedKey, 1),
            (Constants.HasPlayedChaseKey, 1), (Constants.ChaseAnnouncedKey, 1), (MapProgress.HighestUnlockedLevelKey, unlockedLevel),
            (Constants.RaceAnnouncementPendingKey, unlockedLevel == 8 ? 1 : 0)]) SaveData.Set(key, value);
        SaveData.Set(ScreenConstants.NewestGameVersionKey, "99.0.0");
        OpenHomeScreen();
        Assert.Equal(firstDialog, OpenDialogNames);
        // Closing the first dialog must not bring up another one during the same start.
        Assert.Equal("", PressBackAndGetOpenDialogs());

        Start.ResetGame();
        OpenHomeScreen();
        // On the next start, a postponed dialog gets its turn: the friends dialog if an unlocking
        // was announced first, otherwise the one about the new version.
        Assert.Equal(firstDialog == "friends" ? "version" : "friends", OpenDialogNames);
    }
}

using System.Numerics;
using Engine;
using Game;
using Tests.Run;

namespace Tests.Screens;

public sealed class ChallengeScreenTests : TownGame
{
    private static SceneObject ChallengeList => Screens.DailyChallengesScreen.Object.GetWidget("DailyChallengesScroll/Contents");

    private void OpenScreenWithChallenges(int challengeCount)
    {
        OpenHomeScreen();
        UnlockLevel(12);
        for (int i = 0; i < challengeCount; i++)
        {
            Levels.DailyChallenges.TryLoadIfUnlocked();
            SystemTime.Now += TimeSpan.FromSeconds(86401);
        }
        SystemTime.Now -= TimeSpan.FromSeconds(10);
        HomeScreen.OpenDailyChallenges();
        StepFrames(2);
    }

    private static void TapTab(int tabIndex)
    {
        TapWidget(ChallengeList.GetWidget($"{tabIndex}"));
        StepFrames();
    }

    private static bool IsPartVisible(int tabIndex, string partName) => ChallengeList.GetWidget($"{tabIndex}/{partName}").IsVisible;

    [Fact]
    public void Each_challenge_has_a_tab_and_the_next_one_shows_a_countdown()
    {
        OpenScreenWithChallenges(2);
        Assert.Equal(3, ChallengeList.Children.Count);
        Assert.True(IsPartVisible(0, "Play") && IsPartVisible(1, "Play") && !IsPartVisible(2, "Play") && !IsPartVisible(0, "NextTabOpenTime"));
        Assert.Equal("00:00:09", ChallengeList.GetWidget<Text>("2/NextTabOpenTime/Next_DC_Time").Value);
        TapTab(2);
        Assert.Equal(GameScreen.DailyChallenges, Screens.CurrentScreen);
        Assert.False(ChallengeList.GetWidget<Button>("2").AcceptsTaps); // keyboard navigation skips it

        SystemTime.Now += TimeSpan.FromSeconds(10);
        StepFrames(2);
        Assert.Equal(4, ChallengeList.Children.Count);
        Assert.Equal(3, Levels.DailyChallenges.All.Count);
    }

    [Fact]
    public void Arrow_keys_scroll_the_list_down_to_the_countdown()
    {
        OpenScreenWithChallenges(12);
        foreach (Key key in (Key[])[.. Enumerable.Repeat(Key.Up, 13), .. Enumerable.Repeat(Key.Down, 15)])
        {
            PressKey(key);
            StepSeconds(0.3);
        }
        Assert.True(TapDispatcher.CanTap(ChallengeList.GetWidget<Button>("12")));
    }

    [Fact]
    public void Challenges_are_described_in_the_current_language()
    {
        OpenScreenWithChallenges(12);
        string[] GetDescriptions() => [.. Enumerable.Range(0, 12)
            .Select(static tabIndex => ChallengeList.GetWidget<Text>($"{tabIndex}/ChallengeName").Value)];
        string[] englishDescriptions = GetDescriptions();
        Assert.Equal(Levels.DailyChallenges.All.Select(static challenge => challenge.GoalText), englishDescriptions);

        Screens.DailyChallengesScreen.Hide();
        SaveData.Set(Constants.LanguageIndexKey, "4");
        Run.Language.Load();
        StepFrames();
        Screens.DailyChallengesScreen.Show();
        Assert.Empty(englishDescriptions.Intersect(GetDescriptions()));
    }

    [Theory]
    [EveryLanguage]
    public void Long_descriptions_fit_in_their_tabs(string language)
    {
        Device.LanguageName = language;
        OpenScreenWithChallenges(1);
        foreach (string description in (string[])[Texts.Get("Torc"), Texts.Get("Carcanet"), Texts.SlideUnderObstaclesTemplate,
            Texts.HitRobberWithBowlingPins, Texts.CatchRobberInMetersTemplate.Replace("999", "2500", StringComparison.Ordinal)])
        {
            ChallengeList.GetWidget<Text>("0/ChallengeName").Value = description;
            AssertNoTextIsCutOff("daily challenges");
        }
    }

    [Fact]
    public void Lost_list_of_challenges_shows_only_the_countdown_to_the_next_one()
    {
        OpenScreenWithChallenges(1);
        Screens.DailyChallengesScreen.Hide();
        SaveData.Delete(Constants.DailyChallengesKey);
        Levels.DailyChallenges.TryLoadIfUnlocked();
        Screens.DailyChallengesScreen.Show();
        StepFrames(2);
        Assert.True(Assert.Single(ChallengeList.Children).IsVisible && IsPartVisible(0, "NextTabOpenTime") && !IsPartVisible(0, "Play"));
        TapTab(0);
        Assert.Equal(GameScreen.DailyChallenges, Screens.CurrentScreen);

        SystemTime.Now += TimeSpan.FromSeconds(20);
        StepFrames(2);
        Assert.True(IsPartVisible(0, "Play") && !IsPartVisible(0, "NextTabOpenTime") && IsPartVisible(1, "NextTabOpenTime"));
    }

    [Fact]
    public void Prize_of_a_challenge_is_paid_once()
    {
        OpenScreenWithChallenges(1);
        DailyChallenge challenge = Levels.DailyChallenges.All[0];
        (challenge.PrizeType, challenge.PrizeAmount, challenge.IsWon) = (DailyPrizeType.Life, 5, true);
        Screens.DailyChallengesScreen.Hide();
        Screens.DailyChallengesScreen.Show();
        StepFrames();
        TapTab(0);
        TapTab(0);
        Assert.Equal(30, Wallet.Lives.LifeCount);
        Assert.True(IsPartVisible(0, "Claimed"));

        // After the animation of the prize, the same tap starts the challenge again.
        StepSeconds(2);
        TapTab(0);
        Assert.Equal(30, Wallet.Lives.LifeCount);
        Assert.True(Run.IsDailyChallenge);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Challenge_is_suggested_only_while_it_can_be_won(bool isWon)
    {
        Web.NetworkOverride = static (_, _, _) => null;
        OpenHomeScreen();
        UnlockLevel(12);
        Levels.DailyChallenges.TryLoadIfUnlocked();
        Levels.DailyChallenges.BeginChallenge(0);
        if (isWon) Levels.DailyChallenges.MarkPlayedChallengeAsWon();
        Screens.MailBoxDialog.Show();
        StepFrames();
        Assert.Equal(isWon, Scene.Find("MailBoxCanvas/MasterObj/FriendsListScroll/Contents/DailychallengeTile") is null);

        Profile.WheelSpins.Remove(Profile.WheelSpins.Count);
        SystemTime.Now += TimeSpan.FromHours(1);
        Screens.Suggestions.SuggestActivity(Run);
        Assert.Equal(!isWon, Screens.ActivitySuggestionDialog.Object.GetWidget("MasterObj/DailyChallenges").IsVisible);
    }

    [Fact]
    public void Cars_are_silent_after_the_player_returns_from_the_challenge_dialog()
    {
        OpenScreenWithChallenges(1);
        TapTab(0);
        StepSeconds(1);
        Town.ShownObstacles.Show([new() { Id = ObstacleKind.Vehicles[0].Id, Placement = PlacementKind.Dynamic }], Run.RequestedThrowables);
        SoundSource engine = Town.ShownObstacles.SceneObjects[^1].Get<SoundSource>()!;
        Assert.True(engine.IsPlaying);
        PressKey(Key.Back);
        StepSeconds(1);
        Assert.Equal(GameScreen.DailyChallenges, Screens.CurrentScreen);
        Assert.False(engine.IsPlaying);
    }

    [Fact]
    public void List_of_challenges_keeps_its_position_until_the_player_goes_home()
    {
        OpenScreenWithChallenges(12);
        ChallengeList.LocalPosition += new Vector3(0, -300, 0);
        float scrollPosition = ChallengeList.LocalPosition.Y;
        int visibleTabIndex = Enumerable.Range(0, 12).First(static tabIndex => ChallengeList.GetWidget($"{tabIndex}").Position.Y < 500);
        TapTab(visibleTabIndex);
        Assert.Equal(GameScreen.MissionInfo, Screens.CurrentScreen);
        Screens.OpenDailyChallenges();
        StepFrames(2);
        Assert.Equal(scrollPosition, ChallengeList.LocalPosition.Y, 1);

        Screens.DailyChallengesScreen.GoBack();
        HomeScreen.OpenDailyChallenges();
        StepFrames(2);
        Assert.True(ChallengeList.LocalPosition.Y > scrollPosition + 100);
    }
}

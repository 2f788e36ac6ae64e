using System.Numerics;
using Engine;
using Game;
using Tests.Run;
using Arrow = Engine.Key;

namespace Tests.Levels;

public sealed class ChallengeScreenTests : TownGame
{
    private static SceneObject List => DailyChallengeScreenEvents.ParentForDailyChallengeCloneTab;

    private void OpenWith(int challenges)
    {
        OpenHomeScreen();
        QEL_GameView.pMapObj.levUnlockPoints(11);
        for (int i = 0; i < challenges; i++)
        {
            Hero.bCanPlayDailyChallenges();
            Calendar.Now += TimeSpan.FromSeconds(86401);
        }
        Calendar.Now -= TimeSpan.FromSeconds(10);
        QEL_GameView.HomeScreenCanvas.Get<HomeScreenManager>()!.HS_dailyCHallenge();
        Step(2);
    }

    private static void Tap(int tab)
    {
        Vector3 at = List.GetWidget($"{tab}").Position;
        Tap(new Vector2(at.X, at.Y));
        Step();
    }

    private static bool Shows(int tab, string part) => List.GetWidget($"{tab}/{part}").IsVisible;

    [Fact]
    public void Each_challenge_has_a_tab_and_the_next_one_shows_a_countdown()
    {
        OpenWith(2);
        Assert.Equal(3, List.Children.Count);
        Assert.True(Shows(0, "Play") && Shows(1, "Play") && !Shows(2, "Play") && !Shows(0, "NextTabOpenTime"));
        Assert.Equal("00:00:09", List.GetWidget<Text>("2/NextTabOpenTime/Next_DC_Time").Value);
        Tap(2);
        Assert.Equal((int)ScreenModes.Screen_DailyChallenge, QEL_GameView.nScreenMode);
        Assert.False(List.GetWidget<Button>("2").AcceptsTaps); // keyboard navigation skips it

        Calendar.Now += TimeSpan.FromSeconds(10);
        Step(2);
        Assert.Equal((4, 3), (List.Children.Count, Hero.pQEL_DailyChallenge.Count));
    }

    [Fact]
    public void Arrow_keys_scroll_the_list_down_to_the_countdown()
    {
        OpenWith(12);
        foreach (Arrow key in (Arrow[])[.. Enumerable.Repeat(Arrow.Up, 13), .. Enumerable.Repeat(Arrow.Down, 15)])
        {
            Key(key);
            StepSeconds(0.3);
        }
        Assert.True(TapDispatcher.CanTap(List.GetWidget<Button>("12")));
    }

    [Fact]
    public void Challenges_are_described_in_the_current_language()
    {
        OpenWith(12);
        string[] Words() => [.. Enumerable.Range(0, 12).Select(static tab => List.GetWidget<Text>($"{tab}/ChallengeName").Value)];
        string[] english = Words();
        Assert.Equal(Hero.pQEL_DailyChallenge.Select(static one => one.sDescription), english);

        QEL_GameView.DailyChallengeScreenCanvas.IsActive = false;
        QEL_Preference.getInstance()._Set(QEL_Constants.playerPref_Language_Idx, "4");
        Hero.MultiLanguageDataSel();
        Step();
        QEL_GameView.DailyChallengeScreenCanvas.IsActive = true;
        Assert.Empty(english.Intersect(Words()));
    }

    [Fact]
    public void Lost_list_of_challenges_shows_only_the_countdown_to_the_next_one()
    {
        OpenWith(1);
        QEL_GameView.DailyChallengeScreenCanvas.IsActive = false;
        Hero.pQEL_DailyChallenge = [];
        QEL_GameView.DailyChallengeScreenCanvas.IsActive = true;
        Step(2);
        Assert.True(Assert.Single(List.Children).IsVisible && Shows(0, "NextTabOpenTime") && !Shows(0, "Play"));
        Tap(0);
        Assert.Equal(ScreenModes.Screen_DailyChallenge, QEL_GameView.CurrentScreen);

        Calendar.Now += TimeSpan.FromSeconds(20);
        Step(2);
        Assert.True(Shows(0, "Play") && !Shows(0, "NextTabOpenTime") && Shows(1, "NextTabOpenTime"));
    }

    [Fact]
    public void Prize_of_a_challenge_is_paid_once()
    {
        OpenWith(1);
        Hero.pQEL_DailyChallenge[0] = new(1, "", (int)DailyChallenge_RewardType.Life, 5) { bFinished = true };
        QEL_GameView.DailyChallengeScreenCanvas.IsActive = false;
        QEL_GameView.DailyChallengeScreenCanvas.IsActive = true;
        Step();
        Tap(0);
        Tap(0);
        Assert.Equal((30, true), (Hero.pQEl_LifeCalc.nCurLifeCount, Shows(0, "Claimed")));

        // When the prize has flown to its counter, the same tap starts the challenge again.
        StepSeconds(2);
        Tap(0);
        Assert.Equal((30, true), (Hero.pQEl_LifeCalc.nCurLifeCount, QEL_GameView.bDailyChallenge));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Mailbox_offers_a_challenge_only_while_it_can_be_won(bool won)
    {
        Web.NetworkOverride = static (_, _, _) => null;
        OpenHomeScreen();
        QEL_GameView.pMapObj.levUnlockPoints(11);
        Hero.bCanPlayDailyChallenges();
        Hero.pQEL_DailyChallenge[0].bFinished = won;
        Hero.save_DailyChallenge_Details();
        QEL_GameView.SetVisible(QEL_GameView.MailBoxCanvas, true);
        Step();
        Assert.Equal(won, QEL_GameView.MailBoxCanvas.Get<MailBoxCanvasScript>()!.DailychallengeTile is null);
    }

    [Fact]
    public void Cars_are_silent_after_the_player_returns_from_the_challenge_dialog()
    {
        OpenWith(1);
        Tap(0);
        StepSeconds(1);
        SceneObject car = QEL_ObjPlacing._Car_Cop[0];
        car.IsActive = true;
        car.Get<SoundSource>()!.Play();
        Key(Arrow.Back);
        StepSeconds(1);
        Assert.Equal((ScreenModes.Screen_DailyChallenge, false), (QEL_GameView.CurrentScreen, car.Get<SoundSource>()!.IsPlaying));
    }

    [Fact]
    public void List_of_challenges_keeps_its_position_until_the_player_goes_home()
    {
        OpenWith(12);
        List.LocalPosition += new Vector3(0, -300, 0);
        float left = List.LocalPosition.Y;
        int inSight = Enumerable.Range(0, 12).First(static tab => List.GetWidget($"{tab}").Position.Y < 500);
        Tap(inSight);
        Assert.Equal((int)ScreenModes.Screen_MissionInfoScreen, QEL_GameView.nScreenMode);
        QEL_GameView.OpenDailyChallenges();
        Step(2);
        Assert.Equal(left, List.LocalPosition.Y, 1);

        QEL_GameView.DailyChallengeScreenCanvas.Get<DailyChallengeScreenEvents>()!.HS_DailyChallengeBack(true);
        QEL_GameView.HomeScreenCanvas.Get<HomeScreenManager>()!.HS_dailyCHallenge();
        Step(2);
        Assert.True(List.LocalPosition.Y > left + 100);
    }
}

using Engine;
using Game;

namespace Tests.Alerts;

public sealed class ResultLeaderboardTests : ScreenGame
{
    private static FriendEntry CreateFriend(string id, int score) => new() { Id = id, Name = id, Score = $"{score}" };

    private static FriendEntry.LeaderBoard_Global CreateWorldEntry(string id, int score, int rank) =>
        new() { Id = id, Name = id, Score = score, Rank = rank };

    private static void ShowResult(GameScreen resultScreen, RunMode runMode = RunMode.Mission)
    {
        OpenHomeScreen();
        HideHomeScreen();
        Game.RunModeState = runMode;
        Screens.ChangeScreen(resultScreen);
        StepSeconds(0.3);
        Game.playerID = "me";
        Profile.Records.TotalMissionScoreState = 700;
    }

    // Returns the rows of the leaderboard, for example "1 ANNA 900, 2 ME 700". The first three players have a crown instead of a number.
    private static string GetLeaderboardText(SceneObject resultPanel)
    {
        IEnumerable<SceneObject> rows = resultPanel.GetWidget("Board/ResultBoard/List/Rows").Children.Where(static row => row.IsActive);
        return string.Join(", ", rows.Select(static row =>
        {
            string rank = row.GetWidget<Image>("Crown1") is { IsEnabled: true } crown ? crown.Picture!.Name[^1..] : row.GetWidget<Text>("Rank1").Value;
            return $"{rank} {row.GetWidget<Text>("Name1").Value} {row.GetWidget<Text>("Score1").Value}";
        }));
    }

    private static void TapOn(SceneObject resultPanel, string widgetPath)
    {
        TapWidget(resultPanel.GetWidget(widgetPath));
        StepFrames();
    }

    [Fact]
    public void Mission_result_shows_new_leaderboards_with_the_current_score()
    {
        ShowResult(GameScreen.MissionWon);
        SceneObject resultPanel = Screens.MissionResultScreen.Object;
        Game.FriendsList_Mission = [CreateFriend("Anna", 900), CreateFriend("Ben", 600), CreateFriend("Cem", 600), CreateFriend("me", 10)];
        Game.Mission_Global = [CreateWorldEntry("Zoe", 9000, 1), CreateWorldEntry("", 8000, 2), CreateWorldEntry("me", 10, 1742)];
        MissionResultScreen.OnetimeCall = true;
        StepFrames(2);
        Assert.Equal("1 ZOE 9000, 2 PLAYER_2 8000, 1742 ME 700", GetLeaderboardText(resultPanel));
        TapOn(resultPanel, "FriendsTab");
        Assert.Equal("1 ANNA 900, 2 ME 700, 3 BEN 600, 4 CEM 600", GetLeaderboardText(resultPanel));
    }

    [Fact]
    public void Chase_result_sorts_the_leaderboard_by_the_current_score()
    {
        ShowResult(GameScreen.GameOver, RunMode.Chase);
        SceneObject resultPanel = Screens.ChaseResultScreen.Object;
        Profile.Records.ChaseHighScoreState = 8500;
        Game.Chase_Global = [CreateWorldEntry("Zoe", 9000, 1), CreateWorldEntry("Yan", 8000, 2), CreateWorldEntry("Xia", 8000, 3),
            CreateWorldEntry("me", 10, 4)];
        ChaseResultScreen.OneTimecall = true;
        resultPanel.Get<ChaseResultScreen>()!.OpenBestPlayersTab();
        StepFrames(2);
        Assert.Equal("1 ZOE 9000, 4 ME 8500, 2 YAN 8000, 3 XIA 8000", GetLeaderboardText(resultPanel));
    }

    [Theory]
    [InlineData(false, RequestStatus.Failed, "NO INTERNET")]
    [InlineData(true, RequestStatus.Failed, "CONNECTION FAILED")]
    [InlineData(true, RequestStatus.Done, "GO FOR IT!")]
    public void Empty_leaderboard_shows_the_reason(bool isOnline, RequestStatus requestStatus, string expectedMessage)
    {
        if (isOnline) Web.NetworkOverride = static (_, _, _) => null;
        ShowResult(GameScreen.MissionWon);
        SceneObject resultPanel = Screens.MissionResultScreen.Object;
        if (resultPanel.GetWidget<Button>("WorldTab").AcceptsTaps) TapOn(resultPanel, "WorldTab");
        Online.ServerRequests.SetStatus(requestStatus, ServerRequestKind.MissionLeaderboard);
        StepFrames();
        Text message = resultPanel.GetWidget<Text>("Board/ResultBoard/Connection");
        Assert.True(message.IsEnabled);
        Assert.Equal(expectedMessage, message.Value.ToUpperInvariant());
    }

    [Fact]
    public void Retry_button_of_an_empty_leaderboard_requests_only_that_leaderboard()
    {
        var requests = new List<string>();
        Web.NetworkOverride = (_, form, _) =>
        {
            if (form.Count > 0) requests.Add(string.Join(' ', form.Keys));
            return null;
        };
        Server.SetCurrent("https://here", "", isLocal: true);
        ShowResult(GameScreen.GameOver);
        SceneObject resultPanel = Screens.MissionResultScreen.Object;
        ServerRequests.nFstSvrPostSuccess = 1;
        Online.ServerRequests.SetStatus(RequestStatus.Failed, ServerRequestKind.MissionLeaderboard);
        StepFrames();
        requests.Clear();
        TapWidget(MissionResultScreen.MsnLB_RetryBtn!);
        StepSeconds(0.2);
        Assert.Single(requests);
    }
}

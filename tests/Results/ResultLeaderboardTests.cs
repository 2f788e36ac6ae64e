/*
 * Checks which scores a finished run reports and what the leaderboard on the result screen shows.
 * The tests put serialized answers of the server straight into the friends list or the world list,
 * step frames so that the rows are rebuilt, and compare the rows as one text. The player's own row
 * is the interesting one: the answers contain an outdated score for him, and the screen has to
 * replace it with the one from his profile.
 */
using Engine;
using Game;
using Wire;

namespace Tests.Results;

public sealed class ResultLeaderboardTests : ResultGame
{
    private static string PlayerId => Online.Identity.PlayerId;

    private static void WinMission()
    {
        OpenHomeScreen();
        StartRun();
        WinRun();
    }

    // Returns the rows of the leaderboard, for example "1 ANNA 900, 2 ME 700". The first three players have a crown instead of a number.
    private static string GetLeaderboardText(SceneObject resultPanel)
    {
        // Skips inactive rows, which would otherwise add leftover entries to the text.
        IEnumerable<SceneObject> rows = resultPanel.GetWidget("Board/ResultBoard/List/Rows").Children.Where(static row => row.IsActive);
        return string.Join(", ", rows.Select(static row =>
        {
            // The last character of the crown's picture name is the rank. Without an enabled
            // crown, the rank comes from the text.
            string rank = row.GetWidget<Image>("Crown1") is { IsEnabled: true } crown ? crown.Picture!.Name[^1..] : row.GetWidget<Text>("Rank1").Value;
            return $"{rank} {row.GetWidget<Text>("Name1").Value} {row.GetWidget<Text>("Score1").Value}";
        }));
    }

    private static void TapOn(SceneObject resultPanel, string widgetPath)
    {
        TapWidget(resultPanel.GetWidget(widgetPath));
        StepFrames();
    }

    [Theory]
    [InlineData(LeaderboardIds.Mission)]
    [InlineData(LeaderboardIds.Chase)]
    public void Score_of_a_run_is_sent_to_the_leaderboard_of_its_kind(string leaderboardId)
    {
        OpenHomeScreen();
        GamePlatform.IsSignedIn = true;
        // A chase score exists in both cases, so a mission that also reported it would fail the
        // comparison, which allows one report and no more.
        Profile.Records.AddChaseScore(8500);
        if (leaderboardId == LeaderboardIds.Chase)
        {
            StartChase();
            LoseRun();
        }
        else
        {
            StartRun();
            WinRun();
        }
        int expectedScore = leaderboardId == LeaderboardIds.Chase ? 8500 : Profile.Records.TotalMissionScore;
        Assert.Equal([(leaderboardId, expectedScore)], GamePlatform.ReportedScores);
    }

    [Fact]
    public void Mission_result_shows_new_leaderboards_with_the_current_score()
    {
        WinMission();
        int score = Profile.Records.TotalMissionScore;
        SceneObject resultPanel = Screens.MissionResultScreen.Object;
        // The answer gives the player 10 points, but his row must show the mission total, which
        // also moves him above the two friends with 600. These two keep their order from the
        // answer.
        Online.Friends.ReadLeaderboard(FriendsLeaderboard.Serialize([
            new("a", "Anna", 0, 90000), new("b", "Ben", 0, 600), new("c", "Cem", 0, 600), new(PlayerId, "Me", 0, 10)]));
        Online.Leaderboards.Missions.ReceiveGlobalPlayers(WorldLeaderboard.Serialize([
            new("z", 900000, 1, "Zoe"), new("y", 800000, 2, ""), new(PlayerId, 10, 1742, "Me")]));
        StepFrames(2);
        // A player without a name is shown with his rank, and the player keeps the rank 1742 from
        // the answer, although his score is newer.
        Assert.Equal($"1 ZOE 900000, 2 PLAYER_2 800000, 1742 ME {score}", GetLeaderboardText(resultPanel));
        TapOn(resultPanel, "FriendsTab");
        Assert.Equal($"1 ANNA 90000, 2 ME {score}, 3 BEN 600, 4 CEM 600", GetLeaderboardText(resultPanel));
    }

    [Fact]
    public void Chase_result_sorts_the_leaderboard_by_the_current_score()
    {
        OpenHomeScreen();
        Profile.Records.AddChaseScore(8500);
        StartChase();
        LoseRun();
        SceneObject resultPanel = Screens.ChaseResultScreen.Object;
        Online.Leaderboards.Chase.ReceiveGlobalPlayers(WorldLeaderboard.Serialize([
            new("z", 9000, 1, "Zoe"), new("y", 8000, 2, "Yan"), new("x", 8000, 3, "Xia"), new(PlayerId, 10, 4, "Me")]));
        Screens.ChaseResultScreen.OpenBestPlayersTab();
        StepFrames(2);
        // With 8500 instead of 10 points, the player's row moves above the two with 8000, but it
        // still shows the rank 4 that the server has sent.
        Assert.Equal("1 ZOE 9000, 4 ME 8500, 2 YAN 8000, 3 XIA 8000", GetLeaderboardText(resultPanel));
    }

    [Fact]
    public void List_begins_with_its_first_row_after_another_list_was_scrolled()
    {
        OpenHomeScreen();
        // Thirty friends with high scores put the player at the end of a list that is too long for
        // the screen, so it has to scroll to show him.
        Online.Friends.ReadLeaderboard(FriendsLeaderboard.Serialize(
            [.. Enumerable.Range(0, 30).Select(static i => new FriendRecord($"{i}", "Anna", 90000, 0)), new(PlayerId, "Me", 0, 0)]));
        StartChase();
        LoseRun();
        Widget rows = Screens.ChaseResultScreen.Object.GetWidget<Widget>("Board/ResultBoard/List/Rows");
        Screens.ChaseResultScreen.OpenFriendsTab();
        StepFrames(2);
        Assert.True(rows.AnchoredPosition.Y > 0); // scrolled to the player, who is the last one
        Screens.ChaseResultScreen.OpenBestPlayersTab(); // still empty, because the server hasn't answered yet
        StepFrames(2);
        // Both tabs share the same rows widget, so the scroll position of the friends would carry
        // over if it weren't reset.
        Assert.Equal(0, rows.AnchoredPosition.Y);
    }

    [Theory]
    [InlineData(false, RequestStatus.Failed, "NO INTERNET")]
    [InlineData(true, RequestStatus.Failed, "CONNECTION FAILED")]
    [InlineData(true, RequestStatus.Done, "GO FOR IT!")]
    public void Empty_leaderboard_shows_the_reason(bool isOnline, RequestStatus requestStatus, string expectedMessage)
    {
        if (isOnline) Web.NetworkOverride = static (_, _, _) => null;
        WinMission();
        SceneObject resultPanel = Screens.MissionResultScreen.Object;
        // The tab is tapped if it accepts taps, so that the world list is the one shown when its
        // request status is set.
        if (resultPanel.GetWidget<Button>("WorldTab").AcceptsTaps) TapOn(resultPanel, "WorldTab");
        // The status is set by hand after the result has opened, so the message depends on it and
        // not on a real request. Offline, the missing connection is named instead of the failed
        // request.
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
            // Keeps the field names of requests that send a form, and ignores those without one.
            if (form.Count > 0) requests.Add(string.Join(' ', form.Keys));
            return null;
        };
        Server.SetCurrent("https://here", "", isLocal: true);
        WinMission();
        Online.ServerRequests.MarkPlayerKnownToServer();
        Online.ServerRequests.SetStatus(RequestStatus.Failed, ServerRequestKind.MissionLeaderboard);
        StepFrames();
        // Opening the result may send requests of its own. They are dropped here, so that the list
        // holds just what the tap causes.
        requests.Clear();
        TapWidget(Screens.MissionResultScreen.Object.GetWidget("Board/ResultBoard/RetryBtn"));
        StepSeconds(0.2);
        Assert.Single(requests);
    }
}

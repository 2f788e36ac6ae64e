using Engine;
using Game;

namespace Tests.Alerts;

public sealed class ResultLeaderboardTests : ScreenGame
{
    private const int MissionWorld = 1, Done = 0, Failed = 2;

    private static QEL_FriendsList Friend(string id, int score) => new() { fbid = id, name = id, score = $"{score}" };

    private static QEL_FriendsList.LeaderBoard_Global Best(string id, int score, int rank) => new() { UID = id, Name = id, Score = score, Rank = rank };

    private static void End(ScreenModes how, GameModeType game = GameModeType.GMT_Missions)
    {
        OpenHomeScreen();
        QEL_GameView.SetVisible(QEL_GameView.HomeScreenCanvas, false);
        Hero.nGameMode = (int)game;
        QEL_GameView.setScreenMode(how);
        StepSeconds(0.3);
        (Hero.playerID, Hero.nTotScore_Mission) = ("me", 700);
    }

    // Returns the rows of the leaderboard, for example "1 ANNA 900, 2 ME 700". The first three players have a crown instead of a number.
    private static string Shown(SceneObject result) => string.Join(", ", result.GetWidget("Board/ResultBoard/List/Rows").Children.Where(static row => row.IsActive).Select(static row =>
    {
        string crown = row.GetWidget<Image>("Crown1") is { IsEnabled: true } image ? image.Picture!.Name[^1..] : row.GetWidget<Text>("Rank1").Value;
        return $"{crown} {row.GetWidget<Text>("Name1").Value} {row.GetWidget<Text>("Score1").Value}";
    }));

    private static void TapOn(SceneObject result, string widget)
    {
        Tap(result.GetWidget<Widget>(widget).GetScreenPosition());
        Step();
    }

    [Fact]
    public void Mission_result_shows_new_leaderboards_with_the_current_score()
    {
        End(ScreenModes.Screen_MissionCompleted);
        SceneObject result = QEL_GameView.MissionEndCanvas;
        Hero.FriendsList_Mission = [Friend("Anna", 900), Friend("Ben", 600), Friend("Cem", 600), Friend("me", 10)];
        Hero.Mission_Global = [Best("Zoe", 9000, 1), Best("", 8000, 2), Best("me", 10, 1742)];
        MissionEndManager.OnetimeCall = true;
        Step(2);
        Assert.Equal("1 ZOE 9000, 2 PLAYER_2 8000, 1742 ME 700", Shown(result));
        TapOn(result, "FriendsTab");
        Assert.Equal("1 ANNA 900, 2 ME 700, 3 BEN 600, 4 CEM 600", Shown(result));
    }

    [Fact]
    public void Chase_result_sorts_the_leaderboard_by_the_current_score()
    {
        End(ScreenModes.Screen_GameOverScreen, GameModeType.GMT_EndlessRun);
        SceneObject result = QEL_GameView.ChaseEndCanvas;
        Hero.nHigh_Score_Chase = 8500;
        Hero.Chase_Global = [Best("Zoe", 9000, 1), Best("Yan", 8000, 2), Best("Xia", 8000, 3), Best("me", 10, 4)];
        ChaseEndManager.OneTimecall = true;
        result.Get<ChaseEndManager>()!.LB_TopChaseBtn();
        Step(2);
        Assert.Equal("1 ZOE 9000, 4 ME 8500, 2 YAN 8000, 3 XIA 8000", Shown(result));
    }

    [Theory]
    [InlineData(false, Failed, "NO INTERNET")]
    [InlineData(true, Failed, "CONNECTION FAILED")]
    [InlineData(true, Done, "GO FOR IT!")]
    public void Empty_leaderboard_shows_the_reason(bool online, int status, string why)
    {
        if (online) Web.NetworkOverride = static (_, _, _) => null;
        End(ScreenModes.Screen_MissionCompleted);
        SceneObject result = QEL_GameView.MissionEndCanvas;
        if (result.GetWidget<Button>("WorldTab").AcceptsTaps) TapOn(result, "WorldTab");
        QEL_ServerStatus.setStatus(MissionWorld, status);
        Step();
        Text message = result.GetWidget<Text>("Board/ResultBoard/Connection");
        Assert.Equal((true, why), (message.IsEnabled, message.Value.ToUpperInvariant()));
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
        End(ScreenModes.Screen_GameOverScreen);
        SceneObject result = QEL_GameView.MissionEndCanvas;
        QEL_ServerStatus.nFstSvrPostSuccess = 1;
        QEL_ServerStatus.setStatus(MissionWorld, Failed);
        Step();
        requests.Clear();
        Tap(MissionEndManager.MsnLB_RetryBtn!.Get<Widget>()!.GetScreenPosition());
        StepSeconds(0.2);
        Assert.Single(requests);
    }
}

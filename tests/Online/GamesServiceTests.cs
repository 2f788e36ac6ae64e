/*
 * Drives achievement reporting, the race leaderboard and the games service screen against
 * GamePlatform, whose static sign-in flag and dictionaries the tests fill and read directly. The
 * base constructor starts a fresh game for each test, so a test signs the player in itself when it
 * needs that. Loading runs over several frames, so the tests step the game between a request and
 * the check of its result.
 */
using Engine;
using Game;
using Wire;

namespace Tests.Online;

public sealed class GamesServiceTests : FriendsGame
{
    /// <summary>
    /// A score reaches the thresholds at or below it, the highest first: 2,500,000 gives 2M, 1M,
    /// 500K and 100K, while 99,999 is one short of the lowest. The number of won missions must
    /// match exactly, so 20 gives an achievement and 21 none. Throws depend on the object too: 50
    /// bottles count, 50 balls don't.
    /// </summary>
    [Theory]
    [InlineData(AchievementType.ChaseScore, 2_500_000, null, "Cross_2M_Chase,Cross_1M_Chase,Cross_500K_Chase,Cross_100K_Chase")]
    [InlineData(AchievementType.ChaseScore, 99_999, null, "")]
    [InlineData(AchievementType.MissionScore, 5_000_000, null, "Cross_5M_Mission,Cross_1M_Mission")]
    [InlineData(AchievementType.MissionsWon, 20, null, "Complete20Missions")]
    [InlineData(AchievementType.MissionsWon, 21, null, "")]
    [InlineData(AchievementType.ThrowsAndKicks, 50, StreetObjectKind.Bottle, "Throws_50")]
    [InlineData(AchievementType.ThrowsAndKicks, 50, StreetObjectKind.Ball, "")]
    [InlineData(AchievementType.Upgrades, 4, null, "")]
    [InlineData((AchievementType)7, 1, null, "")]
    public void Milestone_reaches_the_right_achievements(AchievementType type, int value, StreetObjectKind? usedObject, string expectedKeys) =>
        Assert.Equal(expectedKeys,
            string.Join(',', AchievementReporter.FindReachedAchievements(type, value, usedObject).Select(static one => one.TextKey)));

    [Fact]
    public void Achievement_counts_once_and_only_if_the_player_is_signed_in()
    {
        // This report is dropped because the player is signed out. It must not be remembered as
        // done, or the same report after the sign-in would have no effect.
        AchievementReporter.ReportProgress(AchievementType.ThrowsAndKicks, 50, StreetObjectKind.Bottle);
        Assert.Empty(GamePlatform.AchievementPercentById);
        GamePlatform.IsSignedIn = true;
        AchievementReporter.ReportProgress(AchievementType.ThrowsAndKicks, 50, StreetObjectKind.Bottle);
        Assert.Equal(100, GamePlatform.AchievementPercentById["ach_throw_50"]);
        // Emptying the platform's record shows that the game itself remembers the achievement.
        // Otherwise the third report would enter it again.
        GamePlatform.AchievementPercentById.Clear();
        AchievementReporter.ReportProgress(AchievementType.ThrowsAndKicks, 50, StreetObjectKind.Bottle);
        Assert.Empty(GamePlatform.AchievementPercentById);
        Assert.Equal(31, AchievementReporter.AllAchievements.Select(static one => one.Id).Distinct().Count());
    }

    /// <summary>
    /// Up to eight rows are shown. A player beyond rank 6 gets the top three and up to two
    /// neighbors on each side: rank 7 gives 1 to 3 and 5 to 9, and rank 20 has nobody below it.
    /// Rank 0 stands for a player without a row.
    /// </summary>
    [Theory]
    [InlineData(0, "1 2 3 4 5 6 7 8")]
    [InlineData(6, "1 2 3 4 5 6 7 8")]
    [InlineData(7, "1 2 3 5 6 7 8 9")]
    [InlineData(20, "1 2 3 18 19 20")]
    public void Leaderboard_shows_the_best_players_and_those_around_the_player(int rank, string expectedRanks)
    {
        GamePlatform.IsSignedIn = true;
        // With rank 0 no index matches, so there is no row for "me" and the own entry must keep
        // rank 0.
        List<LeaderboardRow> rows = [.. Enumerable.Range(1, 20).Select(i => new LeaderboardRow(i == rank ? "me" : $"p{i}", i, 1000 - i))];
        GamePlatform.RowsByLeaderboardId["points"] = rows;
        foreach (LeaderboardRow row in rows) GamePlatform.PlayerNamesById[row.PlayerId] = "A very long name " + row.PlayerId;

        int completedCount = 0;
        RaceLeaderboard.SetPlayersLoadedHandler(() => completedCount++);
        RaceLeaderboard.LoadLeaderboardPlayers("points");
        StepFrames(6);
        Assert.Equal((expectedRanks, 1, rank),
            (string.Join(' ', RaceLeaderboard.LeaderboardPlayers.Values.Select(static row => row.Rank)), completedCount, RaceLeaderboard.OwnLeaderboardEntry.Rank));
        // Names are cut to ten characters, and the player's own row gets a fixed text instead of
        // the name.
        Assert.All(RaceLeaderboard.LeaderboardPlayers.Values, row => Assert.Equal(row.Id == "me" ? "*You*" : "A very lon", row.Name));

        GamePlatform.PlayerNamesById.Clear(); // the next request ends early, and the displayed rows stay
        RaceLeaderboard.LoadLeaderboardPlayers("points");
        StepFrames(6);
        // The count is still 1, so the handler isn't called for a load that ended early.
        Assert.Equal((expectedRanks, 1), (string.Join(' ', RaceLeaderboard.LeaderboardPlayers.Values.Select(static row => row.Rank)), completedCount));
    }

    [Fact]
    public void Leaderboard_begins_at_its_top_even_after_the_achievements_were_scrolled()
    {
        GamePlatform.IsSignedIn = true;
        GamePlatform.RowsByLeaderboardId[LeaderboardIds.Chase] = [new("best", 1, 1000)];
        GamesServiceScreen.ShowAchievements();
        StepSeconds(1);
        ScrollView list = Scene.Find("ServiceCanvas")!.FindInChildren<ScrollView>()!;
        Input.TurnMouseWheel(list.GetScreenPosition(), -20);
        StepFrames();
        GamesServiceScreen.ShowLeaderboard(null);
        StepSeconds(1);
        // The same scroll view holds the achievements and the leaderboard, so the old scroll
        // offset could carry over and move this only row out of sight.
        Text score = list.Object.FindAllInChildren<Text>().First(static text => text.Value == "1000");
        Assert.InRange(score.GetScreenPosition().Y - list.GetScreenPosition().Y, 0, list.Size.Y * Canvas.PixelsPerUnit / 2);
    }

    [Fact]
    public void Lost_connection_is_not_reported_as_a_missing_sign_in()
    {
        GamePlatform.IsSignedIn = true;
        GamesServiceScreen.ShowLeaderboard(null);
        StepSeconds(1);
        Web.NetworkOverride = null;
        Server.RemoveCurrent();
        GamePlatform.IsSignedIn = false; // without a connection, the player counts as signed out
        // Tapping the tab requests another leaderboard. Connection and sign-in are both missing
        // now, so the connection must be checked first to get the right message.
        TapWidget(Scene.Find("ServiceCanvas/MasterObj/Missions")!);
        SceneObject screen = Scene.Find("ServiceCanvas/MasterObj")!;
        Assert.Equal(("No internet", "RETRY"), (screen.GetWidget<Text>("State").Value, screen.GetWidget<Text>("Retry/RetryTxt").Value));
    }
}

/*
 * Checks that stars and score of a won level survive databases that cannot be written, and that a
 * level is not paid twice. Win plays a level through the hero's own methods and steps the game
 * long enough for the results to be handled. The tests then read the stars from the map, where a
 * level is stored under its number plus one, and the total score from the hero.
 */
using Engine;
using Game;

namespace Tests.Foundation;

public sealed class WonLevelTests : ScreenGame
{
    [Fact]
    public void Level_won_after_the_disk_is_full_counts_at_once_and_only_once()
    {
        OpenHomeScreen();
        // SQLite refuses all writes on a connection with this setting, but still reads. Both
        // databases get it, so the win has to count without them.
        Hero.pQelSavelevelData.sqlliteConn.ExecuteStatement("pragma query_only = 1");
        QEL_GameView.pMapObj.sqlliteConn.ExecuteStatement("pragma query_only = 1");
        Win(Lesson.Coins);
        (int stars, int score) = (QEL_GameView.pMapObj.getLevelStarDetails(Lesson.Coins + 1), Hero.nTotScore_Mission);
        Assert.InRange(stars, 1, MissionScore.MaxStars);
        Win(Lesson.Coins);
        Assert.Equal((stars, score), (QEL_GameView.pMapObj.getLevelStarDetails(Lesson.Coins + 1), Hero.nTotScore_Mission));
        Errors.Clear();
    }

    [Theory]
    [InlineData(0, true)]
    [InlineData(MissionScore.MaxScore, false)]
    public void Level_won_in_another_installation_is_not_paid_again(int scoreThere, bool more)
    {
        const int level = 7, total = 5000;
        OpenHomeScreen();
        // Level 7 needs eight entries, because the scores start at level 0.
        string scores = string.Concat(Enumerable.Repeat($"{scoreThere}~", level + 1));
        CloudData.LoadedDataSplit($"{level + 1}?25?0?0?{total}{new string('?', 19)}{scores}");
        QEL_GameView.HomeScreenCanvas.Get<HomeScreenManager>()!.HS_CloudData_Retrive();
        Win(level);
        // With a score of 0 there, the win adds to the 5000. With the highest score there is
        // nothing left to gain, so the total stays.
        Assert.Equal(more, Hero.nTotScore_Mission > total);
    }

    private void Win(int level)
    {
        Hero.StartMissionWithoutDialog(level);
        StepSeconds(1);
        Hero.setData_MissionCompleted();
        StepSeconds(8);
    }

    [Fact]
    public void Level_won_while_the_disk_is_full_is_saved_as_soon_as_there_is_room()
    {
        string[] logs = [.. new[] { "LevelInfo.db", MapAPI.sDBName }.Select(static name => Path.Combine(PlayerFiles.FolderPath, name + "-wal"))];
        foreach (string log in logs) Directory.CreateDirectory(log); // simulates a full disk: the databases can't create these files
        int[] levels = [Lesson.Coins, Lesson.Coins + 1];
        OpenHomeScreen();
        Array.ForEach(levels, Win);
        int[] won = Stars();
        Assert.All(won, static count => Assert.InRange(count, 1, MissionScore.MaxStars));

        for (int start = 0; start < 3; start++)
        {
            Start.ResetGame();
            // The first start still finds the disk full and must keep the wins in the preferences.
            // The second one has room and moves them to the databases. The third must find them
            // there, with no "wonLevel" left.
            if (start == 1) foreach (string log in logs) Directory.Delete(log);
            OpenHomeScreen();
            Assert.Equal(won, Stars());
            Assert.Equal(start == 0, Preferences.HasValue("wonLevel"));
        }
        Assert.All(Errors, static error => Assert.Contains("memory", error, StringComparison.Ordinal));
        Errors.Clear();

        // Reads the stars of both levels from both stores, which gives four numbers.
        int[] Stars() => [.. levels.Select(static level => QEL_GameView.pMapObj.getLevelStarDetails(level + 1)),
            .. levels.Select(static level => Hero.retrive_Saved_LevelData(level, (int)SavingDataType.SDT_LevelInfo)!.nLevelStarCount)];
    }
}

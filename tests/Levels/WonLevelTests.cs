using Engine;
using Game;

namespace Tests.Levels;

public sealed class WonLevelTests : ScreenGame
{
    [Fact]
    public void Level_won_after_the_disk_is_full_counts_at_once_and_only_once()
    {
        OpenHomeScreen();
        Levels.StoredMapLevels.Database.ExecuteStatement("pragma query_only = 1");
        Profile.MapProgress.StarDatabase.ExecuteStatement("pragma query_only = 1");
        WinLevel(Lesson.CoinsLevelIndex);
        int starCount = Profile.MapProgress.GetStarCount(Lesson.CoinsLevelIndex + 1);
        int totalScore = Profile.Records.TotalMissionScore;
        Assert.InRange(starCount, 1, MissionScore.MaxStars);
        WinLevel(Lesson.CoinsLevelIndex);
        Assert.Equal(starCount, Profile.MapProgress.GetStarCount(Lesson.CoinsLevelIndex + 1));
        Assert.Equal(totalScore, Profile.Records.TotalMissionScore);
        LoggedErrors.Clear();
    }

    [Fact]
    public void Stars_that_could_not_be_stored_are_stored_at_the_next_start()
    {
        OpenHomeScreen();
        Profile.MapProgress.StarDatabase.ExecuteStatement("pragma query_only = 1"); // simulates a disk that becomes full after the level was stored
        WinLevel(Lesson.CoinsLevelIndex);
        int starCount = Profile.MapProgress.GetStarCount(Lesson.CoinsLevelIndex + 1);
        Assert.InRange(starCount, 1, MissionScore.MaxStars);
        LoggedErrors.Clear();
        for (int startIndex = 0; startIndex < 2; startIndex++)
        {
            Start.ResetGame();
            OpenHomeScreen();
            Assert.Equal(starCount, Profile.MapProgress.GetStarCount(Lesson.CoinsLevelIndex + 1));
        }
        Assert.False(Preferences.HasValue("wonLevel"));
    }

    private void WinLevel(int levelIndex)
    {
        Game.StartMissionWithoutDialog(levelIndex);
        StepSeconds(1);
        Run.RunEnd.EndMissionWithWin();
        StepSeconds(8);
    }

    [Fact]
    public void Level_won_while_the_disk_is_full_is_saved_as_soon_as_there_is_room()
    {
        string[] writeAheadLogs = [.. new[] { "LevelInfo.db", MapProgress.StarDatabaseFileName }.Select(static name => Path.Combine(PlayerFiles.FolderPath, name + "-wal"))];
        // simulates a full disk: the databases can't create these files
        foreach (string writeAheadLog in writeAheadLogs) Directory.CreateDirectory(writeAheadLog);
        int[] levelIndices = [Lesson.CoinsLevelIndex, Lesson.CoinsLevelIndex + 1];
        OpenHomeScreen();
        Array.ForEach(levelIndices, WinLevel);
        int[] starCounts = GetStarCounts();
        Assert.All(starCounts, static count => Assert.InRange(count, 1, MissionScore.MaxStars));

        for (int startIndex = 0; startIndex < 3; startIndex++)
        {
            Start.ResetGame();
            if (startIndex == 1) foreach (string log in writeAheadLogs) Directory.Delete(log);
            OpenHomeScreen();
            Assert.Equal(starCounts, GetStarCounts());
            Assert.Equal(startIndex == 0, Preferences.HasValue("wonLevel"));
        }
        Assert.All(LoggedErrors, static error => Assert.Contains("memory", error, StringComparison.Ordinal));
        LoggedErrors.Clear();

        int[] GetStarCounts() => [.. levelIndices.Select(static levelIndex => Profile.MapProgress.GetStarCount(levelIndex + 1)),
            .. levelIndices.Select(static level => Levels.PlayedLevels.Find(level)!.StarCount)];
    }
}

using Engine;
using Game;

namespace Tests.Foundation;

public sealed class WonLevelTests : ScreenGame
{
    [Fact]
    public void What_he_wins_while_the_disk_is_full_is_his_once_there_is_room()
    {
        string[] logs = [.. new[] { "LevelInfo.db", MapAPI.sDBName }.Select(static name => Path.Combine(Store.Folder, name + "-wal"))];
        foreach (string log in logs) Directory.CreateDirectory(log); // as if there were no room for it
        int[] levels = [Lesson.Coins, Lesson.Coins + 1];
        ComeHome();
        foreach (int level in levels)
        {
            Hero.beginAtOnce(level);
            StepSeconds(1);
            Hero.setData_MissionCompleted();
            StepSeconds(8);
        }
        int[] won = stars();
        Assert.All(won, static count => Assert.InRange(count, 1, MissionScore.BestStars));

        for (int start = 0; start < 3; start++)
        {
            Start.Fresh();
            if (start == 1) foreach (string log in logs) Directory.Delete(log);
            ComeHome();
            Assert.Equal(won, stars());
            Assert.Equal(start == 0, Preferences.Has("wonLevel"));
        }
        Assert.All(Errors, static error => Assert.Contains("memory", error, StringComparison.Ordinal));
        Errors.Clear();

        int[] stars() => [.. levels.Select(static level => QEL_GameView.pMapObj.getLevelStarDetails(level + 1)),
            .. levels.Select(static level => Hero.retrive_Saved_LevelData(level, (int)SavingDataType.SDT_LevelInfo)!.nLevelStarCount)];
    }
}

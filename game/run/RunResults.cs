using Engine;
using Wire;

namespace Game;

/// <summary>Stores the result of a run, and sends its score to the leaderboards of the games service.</summary>
internal static class RunResults
{
    /// <summary>Saves the stars of a mission, and sends the score of a mission or chase. Returns when all data are on the disk.</summary>
    public static void SaveStarsAndReportScore(Run run, int starCount, int score)
    {
        if (ExternalControl.ResultHandler is { } handler)
        {
            handler(run, starCount, score);
            return;
        }
        if (run.IsMission) SaveStars(run, run.LevelIndex, starCount);
        ReportScore(run.Mode, score);
    }

    public static void SaveStars(Run run, int levelIndex, int starCount)
    {
        run.Profile.MapProgress.StoreStarCount(levelIndex + 1, starCount);
        if (!ExternalControl.IsUpdateDialogOpen) run.Profile.UnlockedFeatures.UnlockFeatureAfterMission(run.Kind);
    }

    /// <summary>Sends the score to the leaderboard for missions or chases, and saves all data.</summary>
    public static void ReportScore(RunMode mode, int score)
    {
        try { ReportBestScore(mode == RunMode.Mission ? LeaderboardIds.Mission : LeaderboardIds.Chase, score); }
        catch (Exception exception)
        {
            // Continue, because the result has to be saved even if the leaderboard fails.
            Log.Error($"Can't send the score to the leaderboard ({exception.Message}). The result is saved without it.");
        }
        SaveData.Save();
    }

    // Sends a score to a leaderboard if it is better than the last sent one. Without a sign-in, the score stays unsent and can be sent later.
    private static void ReportBestScore(string leaderboardId, int score)
    {
        if (!GamesService.IsActivated || !GamesService.IsSignedIn() || score <= SaveData.Get(leaderboardId, 0)) return;

        GamesService.ReportScore(leaderboardId, score);
        SaveData.Set(leaderboardId, score);
    }
}

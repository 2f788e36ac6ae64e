using Engine;

namespace Game;

// Deletes the player's data, so that the game starts as if for the first time.
public sealed partial class Screens
{
    // Files that the game has created, including backups and logs. Other files in the folder aren't deleted.
    private static readonly string[] gameFilePatterns =
    [
        "preferences.json*", "player.key*", "LevelInfo.db*", "DCinfo.db*", MapProgress.StarDatabaseFileName + "*", "events-engine.txt", "events-app.txt",
        "reminders.json*", "window.txt*", "Info/GeneratedLevels.txt", "Info/GeneratedLevelInfo.txt",
        "server/players.db*", "server/events.txt*", "server/feedback.txt*",
    ];

    /// <summary>Deletes the player's data and ends the process at once, because a normal quit would save the data again.</summary>
    internal void DeletePlayerDataAndExit()
    {
        DeletePlayerData();
        Environment.Exit(0);
    }

    internal void DeletePlayerData()
    {
        Database starDatabase = game.Profile.MapProgress.StarDatabase;
        SaveData.DeleteAll();
        starDatabase.DeleteAllRows<SQL_LevelStarCount>();
        starDatabase.DropTable<SQL_LevelStarCount>();
        game.Levels.StoredMapLevels.DropTable();
        game.Levels.StoredDailyLevels.DropTable();
        starDatabase.Dispose();
        game.Levels.StoredMapLevels.Database.Dispose();
        game.Levels.StoredDailyLevels.Database.Dispose();

        foreach (string pattern in gameFilePatterns)
        {
            string folder = Path.Combine(PlayerFiles.FolderPath, Path.GetDirectoryName(pattern)!);
            if (!Directory.Exists(folder)) continue;
            foreach (string file in Directory.GetFiles(folder, Path.GetFileName(pattern))) DeleteAndLogErrors(() => File.Delete(file));
            if (folder != PlayerFiles.FolderPath && !Directory.EnumerateFileSystemEntries(folder).Any())
                DeleteAndLogErrors(() => Directory.Delete(folder));
        }
    }

    private static void DeleteAndLogErrors(Action deletion)
    {
        try { deletion(); }
        catch (Exception exception) when (AtomicFile.IsFileAccessError(exception))
        {
            Log.Warning($"Can't delete all of the player's files: {exception.Message}");
        }
    }
}

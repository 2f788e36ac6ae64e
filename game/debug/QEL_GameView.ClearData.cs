using Engine;

namespace Game;

// Back to the first start.
public sealed partial class QEL_GameView
{
    // Each with what belongs to it: a spare, a log, what was damaged. The folder may hold anybody's files; the others stay.
    private static readonly string[] ownFiles =
    [
        "preferences.json*", "player.key*", "LevelInfo.db*", "DCinfo.db*", MapAPI.sDBName + "*", "events-engine.txt", "events-app.txt",
        "reminders.json*", "window.txt*", "Info/GeneratedLevels.txt", "Info/GeneratedLevelInfo.txt",
        "server/players.db*", "server/events.txt*", "server/feedback.txt*",
    ];

    /// <summary>Forgets the player and ends the game at once: whatever would still be saved is not.</summary>
    public void clearData()
    {
        forgetPlayer();
        Environment.Exit(0);
    }

    internal static void forgetPlayer()
    {
        QEL_Preference.getInstance()._deleteAll();
        pMapObj.deleteMapData();
        pHero.pQelSavelevelData.dropTable();
        pHero.pSaveDC_Datas.dropTable();
        foreach (Database open in (ReadOnlySpan<Database>)[pMapObj.sqlliteConn, pHero.pQelSavelevelData.sqlliteConn, pHero.pSaveDC_Datas.pSql]) open.Dispose();

        foreach (string own in ownFiles)
        {
            string folder = Path.Combine(Store.Folder, Path.GetDirectoryName(own)!);
            if (!Directory.Exists(folder)) continue;
            foreach (string file in Directory.GetFiles(folder, Path.GetFileName(own))) delete(() => File.Delete(file));
            if (folder != Store.Folder && !Directory.EnumerateFileSystemEntries(folder).Any()) delete(() => Directory.Delete(folder));
        }
    }

    private static void delete(Action work)
    {
        try { work(); }
        catch (Exception slip) when (WholeFile.Refused(slip)) { Log.Warning($"not everything can be forgotten: {slip.Message}"); }
    }
}

public sealed partial class MapAPI
{
    public void deleteMapData()
    {
        sqlliteConn.DeleteAll<SQL_LevelStarCount>();
        sqlliteConn.Drop<SQL_LevelStarCount>();
    }
}
